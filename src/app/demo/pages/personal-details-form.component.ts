/*
 * Defines a personal details form by extending the shared form base. The subclass supplies one
 * thing, buildForm, which turns starting values into a group of controls with their validators;
 * the base class provides the form builder and the field helper it uses. The control names are the
 * keys of PersonalDetails, so a new field has to be added to both.
 */
import { Component } from '@angular/core';
import { Validators } from '@angular/forms';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { PhoneInputComponent } from '@app/ui/forms/inputs/phone-input.component';
import { ContactPositionSelectComponent } from '@app/ui/forms/inputs/selects/contact-position-select.component';
import { TimezoneSelectComponent } from '@app/ui/forms/inputs/selects/timezone-select.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';

/**
 * The shape of the form's value. Each field can be null, which stands for a field without a value.
 */
export interface PersonalDetails {
  firstName: string | null;
  lastName: string | null;
  phone: string | null;
  /**
   * Holds a number, unlike the four text fields around it, so it is not the wording of the title.
   */
  jobTitle: number | null;
  timezone: string | null;
}

/** Shows how a form is made of the form base and the fields. */
@Component({
  selector: 'personal-details-form',
  imports: [
    ConfirmCancelButtonsComponent,
    ContactPositionSelectComponent,
    FormControlContainerComponent,
    PhoneInputComponent,
    TextInputComponent,
    TimezoneSelectComponent,
  ],
  templateUrl: './personal-details-form.component.html',
  styles: `
    .fields {
      display: grid;
      gap: var(--space-4);
      margin-bottom: var(--space-6);
    }

    span {
      display: block;
      margin-bottom: var(--space-1);
    }
  `,
})
export class PersonalDetailsFormComponent extends BaseFormComponent<PersonalDetails> {
  /**
   * The starting value is partial: a key that is left out reaches field() as undefined, and its
   * control is still created.
   */
  protected override buildForm(value: Partial<PersonalDetails>): FlatFormGroup<PersonalDetails> {
    // Both name controls share this list. Validators.maxLength counts the text as typed, spaces
    // included: 30 characters pass and 31 fail. The job title and timezone below get no validators
    // here.
    const isName = [CustomValidators.requiredAfterValueTrimmed(), Validators.maxLength(30)];
    return this.fb.group({
      firstName: this.field(value.firstName, ...isName),
      lastName: this.field(value.lastName, ...isName),
      phone: this.field(value.phone, CustomValidators.phone()),
      jobTitle: this.field(value.jobTitle),
      timezone: this.field(value.timezone),
    });
  }
}
