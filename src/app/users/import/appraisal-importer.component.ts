/*
 * Runs the import form on top of the state held in `ImportService`; the component keeps no copy of
 * the form's values. On init it seeds that state from its inputs and the logged-in user, then the
 * template reads it through the `state` signal. Changes go back as partial form data, and
 * submitting is passed on to the service once the state allows it.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import { AppraisalAttribution } from '@app/appraisal/record/codes';
import { AppraisalDispositionChoice } from '@app/appraisal/record/disposition-choice';
import { DateInputComponent } from '@app/forms/inputs/date-input.component';
import { FileInputComponent } from '@app/forms/inputs/file-input.component';
import { SelectInputComponent } from '@app/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/forms/inputs/text-input.component';
import { TolvanUserCreds } from '@app/session/tolvan/endpoints';
import { TolvanService } from '@app/session/tolvan/tolvan.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { environment } from '@app/shell/platform/environment';
import { ExternalLinkDirective } from '@app/shell/platform/external-link.directive';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { toStringOrNull } from '@app/shell/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AppraisalAttributionChoice } from './appraisal-attribution-choice';
import { ImportDestination, type ImportFormData } from './import-state';
import { ImportService } from './import.service';
import { UploaderSectionComponent } from './uploader-section.component';

/** Chooses a file of vehicles and what is to become of them. */
@Component({
  selector: 'appraisal-importer',
  imports: [
    DateInputComponent,
    ErrorsListComponent,
    ExternalLinkDirective,
    FileInputComponent,
    PillButtonComponent,
    SelectInputComponent,
    TextInputComponent,
    ToggleButtonsComponent,
    TranslatePipe,
    TranslationComponent,
    UploaderSectionComponent,
  ],
  templateUrl: './appraisal-importer.component.html',
  styleUrl: './appraisal-importer.component.scss',
})
export class AppraisalImporterComponent implements OnInit {
  /** What is not given here comes from the logged-in user. */
  readonly tolvanUserCreds = input<TolvanUserCreds | null>();
  /**
   * A region may come as a number or as text; `ngOnInit` brings both to text or null before they
   * enter the state.
   */
  readonly userRegion = input<number | string | null>();
  readonly userFullName = input<string | null>();
  readonly notifyEmail = input<string | null>();

  private readonly importService = inject(ImportService);
  private readonly tolvan = inject(TolvanService);
  /**
   * Read once, when the component is created. The filter of `attributions` and the defaults in
   * `ngOnInit` both work with this one reference.
   */
  private readonly user = inject(VexaService).user;

  protected readonly state = this.importService.selectSignal((state) => state);
  /**
   * Templates see only members of the class, so the enums are repeated as fields here and below.
   */
  protected readonly Attribution = AppraisalAttribution;
  protected readonly Destination = ImportDestination;
  protected readonly NavyAndWhite = ToggleButtonsConfig.NavyAndWhite;
  protected readonly documentation = `${environment.website.help}/imports`;
  protected readonly destinationChoices = this.importService.getDestinationChoices();
  protected readonly requirements = this.importService.getRequirements();
  protected readonly dispositionChoices = AppraisalDispositionChoice.getAll();
  /**
   * The service-drive choice stays only if the user's dealer has it enabled. Without a user the
   * condition is undefined, which drops that choice too, while the others remain. The list is
   * built once and doesn't react to later changes.
   */
  protected readonly attributions = AppraisalAttributionChoice.getAllImportChoices().filter(
    ({ id }) =>
      id !== AppraisalAttribution.SERVICE_DRIVE || this.user?.profile.dealer.enable_service_drive,
  );

  /**
   * Signal inputs have no bound value yet in the constructor, so the state is seeded here, where
   * the parent's values are set.
   */
  ngOnInit(): void {
    const { profile, email } = this.user ?? {};
    // `??` falls back on null and undefined alone, so a region of 0 given as an input is kept and
    // not replaced by the profile's. An input that was left out is undefined and takes the user's
    // value. Without a user either, the name and the email end as null. The credentials are built
    // from the session's auth parameters if none were passed.
    this.importService.resetState({
      userRegion: toStringOrNull(this.userRegion() ?? profile?.region),
      userFullName: this.userFullName() ?? profile?.contact_name ?? null,
      notifyEmail: this.notifyEmail() ?? email ?? null,
      creds: this.tolvanUserCreds() ?? TolvanUserCreds.create(this.tolvan.authParamsDict()),
    });
  }

  /**
   * The handlers for the file go through here as well. Callers pass just the fields that change,
   * such as `{ file }`.
   */
  protected setFormData(partial: Partial<ImportFormData>): void {
    this.importService.setFormData(partial);
  }

  protected handleFileSelected(file: File): void {
    this.setFormData({ file });
  }

  /**
   * Resets the errors before the file becomes null, so messages about the removed file don't
   * outlast it.
   */
  protected handleFileCleared(): void {
    this.importService.resetErrors();
    this.setFormData({ file: null });
  }

  /**
   * Looks at the state at the moment of the call, so a second submit while the first is still
   * loading starts nothing.
   */
  protected handleSubmit(): void {
    const { formValid, isLoading } = this.state();
    if (formValid && !isLoading) this.importService.submitFile();
  }
}
