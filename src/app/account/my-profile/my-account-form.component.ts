/*
 * Builds the form in which users edit their own name, job title, phone and role, with the email
 * shown but locked. The base class is typed with the value and the group of controls, and this
 * class fills in how one becomes the other. Values may be partial, so a form can be built before
 * all of them are known.
 */
import { Component, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { AbDescriptionComponent } from '@app/address-book/labels/ab-description.component';
import { AbSectionLabelComponent } from '@app/address-book/labels/ab-section-label.component';
import { BaseFormComponent } from '@app/forms/base/base-form.component';
import { CustomValidators } from '@app/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/forms/base/form-control-container.component';
import { PhoneInputComponent } from '@app/forms/inputs/phone-input.component';
import { ContactPositionSelectComponent } from '@app/forms/inputs/selects/contact-position-select.component';
import { UserRoleSelectComponent } from '@app/forms/inputs/selects/user-role-select.component';
import { TextInputComponent } from '@app/forms/inputs/text-input.component';
import type { JobTitle } from '@app/session/model/user-codes';
import type { UserRoles } from '@app/shell/common/roles';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { flag } from '@app/ui/input-transforms';
import type { AccountFormValue } from '../store/my-account.store';

/**
 * Has to match the controls in buildForm name by name. Each may hold null, which stands for a
 * field without a value.
 */
type Group = FormGroup<{
  firstName: FormControl<string | null>;
  lastName: FormControl<string | null>;
  jobTitle: FormControl<JobTitle | null>;
  email: FormControl<string | null>;
  phone: FormControl<string | null>;
  role: FormControl<UserRoles | null>;
}>;

/**
 * Holds for the first and the last name separately: 50 characters pass, 51 make the field invalid.
 */
const NAME_LENGTH = 50;

@Component({
  selector: 'my-account-form',
  imports: [
    AbDescriptionComponent,
    AbSectionLabelComponent,
    ContactPositionSelectComponent,
    FloatingActionsBarComponent,
    FormControlContainerComponent,
    PhoneInputComponent,
    TextInputComponent,
    TranslationComponent,
    UserRoleSelectComponent,
  ],
  templateUrl: './my-account-form.component.html',
  styleUrl: './person-form.scss',
})
export class MyAccountFormComponent extends BaseFormComponent<AccountFormValue, Group> {
  /**
   * Set by the parent; an input can't be written from inside this class.
   */
  readonly isSaving = input(false, { transform: flag });

  protected buildForm(value: Partial<AccountFormValue>): Group {
    const maxLength = Validators.maxLength(NAME_LENGTH);
    // The disabled email is left out of the group's value and its validation; only getRawValue()
    // includes it. Job title and email are created directly and turn a missing value into null, so
    // an empty object gives a locked, empty email. The other fields come from the inherited
    // helper.
    return new FormGroup({
      firstName: this.field<string>(value.firstName, maxLength),
      lastName: this.field<string>(value.lastName, maxLength),
      jobTitle: new FormControl(value.jobTitle ?? null),
      email: new FormControl({ value: value.email ?? null, disabled: true }),
      phone: this.field<string>(value.phone, CustomValidators.phone()),
      role: this.field<UserRoles>(value.role),
    });
  }
}
