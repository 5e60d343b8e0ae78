/*
 * A form for language, time zone and postal code, built on the shared base form, which calls the
 * hooks overridden here. The base keeps the values and their initial state; this class supplies
 * the controls, the postal code rule and the buttons on offer. It also registers with the guard
 * for unsaved forms, which can drop the changes the same way Cancel does.
 */
import { Component, inject, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ValidationPatterns } from '@app/core/common/patterns';
import type { LanguageId } from '@app/core/session/model/user-codes';
import { TimezoneService } from '@app/core/session/vexa/timezone.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { type GridAction, GridActions } from '@app/ui/forms/base/actions';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import { LanguageSelectComponent } from '@app/ui/forms/inputs/selects/language-select.component';
import { TimezoneSelectComponent } from '@app/ui/forms/inputs/selects/timezone-select.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flag } from '@app/ui/input-transforms';

/**
 * Null stands for a field that isn't set.
 */
export interface LocationAndLanguageFormValue {
  timezone: string | null;
  /** Of the region whose prices the user sees. */
  zipcode: string | null;
  language: LanguageId | null;
}

/**
 * One control for each field of the value, with the same type. A field added to the interface
 * therefore fails to compile until buildForm has a control for it.
 */
type Group = FormGroup<{
  [Field in keyof LocationAndLanguageFormValue]: FormControl<LocationAndLanguageFormValue[Field]>;
}>;

@Component({
  selector: 'location-and-language-form',
  imports: [
    FloatingActionsBarComponent,
    FormControlContainerComponent,
    LanguageSelectComponent,
    ListStateComponent,
    TextInputComponent,
    TimezoneSelectComponent,
    TranslationComponent,
  ],
  templateUrl: './location-and-language-form.component.html',
  styleUrl: './location-and-language-form.component.scss',
})
export class LocationAndLanguageFormComponent extends BaseFormComponent<
  LocationAndLanguageFormValue,
  Group
> {
  readonly isSaving = input(false, { transform: flag });

  private readonly vexaService = inject(VexaService);
  protected readonly timezones = inject(TimezoneService);
  /**
   * Failure is inferred: not loading and yet not loaded means that no list of time zones is there
   * to choose from.
   */
  protected readonly haveTimezonesFailed = this.timezones.selectSignal(
    ({ isLoading, hasLoaded }) => !isLoading && !hasLoaded,
  );

  /**
   * The callbacks are arrow functions so that they read the state of the form when they are
   * called, not when it is constructed.
   */
  constructor() {
    super();
    asksWhileUnsaved({
      isPending: () => this.hasChanges,
      isSaving: this.isSaving,
      forget: () => this.handleCancel(),
    });
  }

  /**
   * The country is read once, when the group is built, so the pattern doesn't follow a later
   * change of user. Validators.pattern accepts an empty value, which keeps the postal code
   * optional.
   */
  protected buildForm(value: Partial<LocationAndLanguageFormValue>): Group {
    const { ZipCodeCanada, ZipCodeUnitedStates } = ValidationPatterns;
    const pattern = this.vexaService.isCanadaUser ? ZipCodeCanada : ZipCodeUnitedStates;
    return new FormGroup({
      language: this.field<LanguageId>(value.language),
      timezone: this.field<string>(value.timezone),
      zipcode: this.field<string>(value.zipcode, Validators.pattern(pattern)),
    });
  }

  /**
   * Cancel and Update come and go together. A form that is changed but invalid offers neither, and
   * so does one that is valid but unchanged.
   */
  protected override calculateAvailableActions({
    hasChanges,
    isValid,
  }: FormState<LocationAndLanguageFormValue>): GridAction[] {
    return hasChanges && isValid ? [GridActions.Cancel, GridActions.Update] : [];
  }

  /**
   * Serves the guard for unsaved forms as well, so a reset here has to leave no changes behind.
   */
  override handleCancel(): void {
    this.resetFormToInitialValue();
  }
}
