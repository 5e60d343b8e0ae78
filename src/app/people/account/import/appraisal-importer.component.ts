/*
 * Connects the import form to ImportService, which holds all of its state. Construction empties
 * that state and registers the form with the helpers for unsent fields and for leaving the page;
 * ngOnInit then adds who is importing. From there on each edit goes through setFormData into the
 * service, and the template reads the result back through the state signal. Submitting hands over
 * to the service, which reads the form from its own state.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { FileInputComponent } from '@app/ui/forms/inputs/file-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AppraisalAttribution } from '@app/vehicle/record/model/codes';
import { AppraisalDispositionChoice } from '@app/vehicle/record/model/disposition-choice';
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
  readonly userRegion = input<number | string | null>();
  readonly userFullName = input<string | null>();
  readonly notifyEmail = input<string | null>();

  private readonly importService = inject(ImportService);
  /**
   * Read once when the component is created, as are the choices below, so rights that change later
   * show up with the next instance.
   */
  private readonly user = inject(VexaService).user;

  protected readonly state = this.importService.selectSignal((state) => state);
  protected readonly Attribution = AppraisalAttribution;
  protected readonly Destination = ImportDestination;
  protected readonly NavyAndWhite = ToggleButtonsConfig.NavyAndWhite;
  protected readonly documentation = `${environment.website.help}/imports`;
  protected readonly destinationChoices = this.importService.getDestinationChoices();
  protected readonly requirements = this.importService.getRequirements();
  protected readonly dispositionChoices = AppraisalDispositionChoice.getAll();
  /**
   * Service drive is offered if the dealer has it enabled. Without a user the optional chain gives
   * undefined, and the choice is left out.
   */
  protected readonly attributions = AppraisalAttributionChoice.getAllImportChoices().filter(
    ({ id }) =>
      id !== AppraisalAttribution.SERVICE_DRIVE || this.user?.profile.dealer.enable_service_drive,
  );

  constructor() {
    // The service is provided in root and still holds the form of the last visit, its file
    // included.
    this.importService.resetState();
    // Has to come after resetState, which would wipe out whatever take puts back.
    storeOutlastsSession({
      now: () => this.state().formData,
      take: (typed) => this.setFormData(typed),
    });
    // A chosen file is what counts as unsaved; notes or other fields alone do not hold the user
    // back.
    asksWhileUnsaved({
      isPending: () => !!this.state().formData.file,
      isSaving: () => this.state().isLoading,
    });
  }

  /**
   * Inputs bound by a parent are not set yet in the constructor, so this waits for ngOnInit.
   * startAs leaves formData alone, so fields put back by then survive.
   */
  ngOnInit(): void {
    this.importService.startAs({
      userRegion: this.userRegion(),
      userFullName: this.userFullName(),
      notifyEmail: this.notifyEmail(),
      creds: this.tolvanUserCreds(),
    });
  }

  protected setFormData(partial: Partial<ImportFormData>): void {
    this.importService.setFormData(partial);
  }

  protected handleFileSelected(file: File): void {
    this.setFormData({ file });
  }

  /**
   * Errors on display belong to the file that is being removed, so they go with it.
   */
  protected handleFileCleared(): void {
    this.importService.resetErrors();
    this.setFormData({ file: null });
  }

  /**
   * submitFile does not check either condition itself. isLoading stays true from the start of an
   * upload to its outcome, so a second click in that time does nothing.
   */
  protected handleSubmit(): void {
    const { formValid, isLoading } = this.state();
    if (formValid && !isLoading) this.importService.submitFile();
  }
}
