/*
 * Edits the user's language, time zone and zip code. The value's interface sets the fields, the
 * group type derives its controls from it, and buildForm creates them with a zip code rule that
 * depends on the user's country. The action bar gets its choices from the form's state, and
 * cancelling puts the first values back.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { BaseFormComponent } from '@app/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/forms/base/form-control-container.component';
import type { FormState } from '@app/forms/base/form-state';
import { LanguageSelectComponent } from '@app/forms/inputs/selects/language-select.component';
import { TimezoneSelectComponent } from '@app/forms/inputs/selects/timezone-select.component';
import { TextInputComponent } from '@app/forms/inputs/text-input.component';
import { type GridAction, GridActions } from '@app/grid/model/actions';
import type { LanguageId } from '@app/session/model/user-codes';
import { VexaService } from '@app/session/vexa/vexa.service';
import { ValidationPatterns } from '@app/shell/common/patterns';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';

export interface LocationAndLanguageFormValue {
  timezone: string | null;
  /** Of the region whose prices the user sees. */
  zipcode: string | null;
  language: LanguageId | null;
}

/**
 * Derived from the value, so a field added to the interface must also get a control in buildForm,
 * or the types no longer match.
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
  private readonly vexa = inject(VexaService);

  protected buildForm(value: Partial<LocationAndLanguageFormValue>): Group {
    const { ZipCodeCanada, ZipCodeUnitedStates } = ValidationPatterns;
    // Chosen once, when the form is built; a later change of country doesn't reach an existing
    // form. The pattern validator accepts an empty field.
    const pattern = this.vexa.isCanadaUser ? ZipCodeCanada : ZipCodeUnitedStates;
    return new FormGroup({
      language: this.field<LanguageId>(value.language),
      timezone: this.field<string>(value.timezone),
      zipcode: this.field<string>(value.zipcode, Validators.pattern(pattern)),
    });
  }

  /**
   * The two actions come and go together. A changed and valid form offers both; an untouched one,
   * or one with a malformed zip code, offers none.
   */
  protected override calculateAvailableActions({
    hasChanges,
    isValid,
  }: FormState<LocationAndLanguageFormValue>): GridAction[] {
    return hasChanges && isValid ? [GridActions.Cancel, GridActions.Update] : [];
  }

  /**
   * Undoes the edits in place and doesn't leave the page.
   */
  override handleCancel(): void {
    this.resetFormToInitialValue();
  }
}
