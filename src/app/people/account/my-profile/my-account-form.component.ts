/*
 * Defines the controls and validation rules of the form for a user's own account.
 * BaseFormComponent is the general part, and buildForm supplies what is particular here: it turns
 * a possibly incomplete account value into a typed group. The names and the phone must be filled
 * in, while job title and role may stay empty.
 */
import { Component, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { UserRoles } from '@app/core/common/roles';
import type { JobTitle } from '@app/core/session/model/user-codes';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormTextFieldComponent } from '@app/people/users/form-text-field.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { ContactPositionSelectComponent } from '@app/ui/forms/inputs/selects/contact-position-select.component';
import { UserRoleSelectComponent } from '@app/ui/forms/inputs/selects/user-role-select.component';
import { flag } from '@app/ui/input-transforms';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import type { AccountFormValue } from '../store/my-account.store';

/**
 * Every control can hold null, since a field missing from the account starts out that way.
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
 * Applies to first and last name separately: 50 characters pass, 51 do not.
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
    FormTextFieldComponent,
    TranslationComponent,
    UserRoleSelectComponent,
  ],
  templateUrl: './my-account-form.component.html',
  styleUrl: './person-form.scss',
})
export class MyAccountFormComponent extends BaseFormComponent<AccountFormValue, Group> {
  readonly isSaving = input(false, { transform: flag });

  protected buildForm(value: Partial<AccountFormValue>): Group {
    // Without them the application would ask for them before anything else.
    const { phone, requiredAfterValueTrimmed } = CustomValidators;
    // Both names share these validators, which is possible because they keep no state of their
    // own.
    const name = [requiredAfterValueTrimmed(), Validators.maxLength(NAME_LENGTH)];
    // The e-mail is shown but cannot be edited. Angular leaves a disabled control out of the
    // group's value and its validation, so code that needs the address has to use getRawValue.
    return new FormGroup({
      firstName: this.field<string>(value.firstName, ...name),
      lastName: this.field<string>(value.lastName, ...name),
      jobTitle: new FormControl(value.jobTitle ?? null),
      email: new FormControl({ value: value.email ?? null, disabled: true }),
      phone: this.field<string>(value.phone, requiredAfterValueTrimmed(), phone()),
      role: this.field<UserRoles>(value.role),
    });
  }
}
