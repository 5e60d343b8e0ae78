/*
 * Builds the reactive form for one user's details and turns its raw value into the one handed on,
 * with a preview added. A slice of the UserManagementService state supplies the region and
 * dealership choices and tells whether the user is archived. That same flag picks the label of the
 * archive button and the method the button calls, so the two agree.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormTextFieldComponent } from '@app/people/users/form-text-field.component';
import type { UserFormValue } from '@app/people/users/model/user-management-state';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { ContactPositionSelectComponent } from '@app/ui/forms/inputs/selects/contact-position-select.component';
import { UserRoleSelectComponent } from '@app/ui/forms/inputs/selects/user-role-select.component';
import { flag } from '@app/ui/input-transforms';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { ContactFormValue } from '@app/ui/records/contact-form-value';
import { UserArchivingService } from '../store/user-archiving.service';
import { UserManagementService } from '../store/user-management.service';

/**
 * `_preview` is worked out from the other fields and has no control. Each remaining key of
 * UserFormValue needs one, so a field added to that type doesn't compile until buildForm has a
 * control for it.
 */
type Field = Exclude<keyof UserFormValue, '_preview'>;
type Group = FormGroup<{ [Name in Field]: FormControl<UserFormValue[Name]> }>;

const NAME_LENGTH = 50;

/** Edits a user in place. The store hears of every change, and the page's bar saves. */
@Component({
  selector: 'user-management-form',
  imports: [
    AbDescriptionComponent,
    AbSectionLabelComponent,
    ContactPositionSelectComponent,
    FormControlContainerComponent,
    FormTextFieldComponent,
    MultiSelectInputComponent,
    PillButtonComponent,
    TranslationComponent,
    UserRoleSelectComponent,
  ],
  templateUrl: './user-management-form.component.html',
  styleUrls: ['../../account/my-profile/person-form.scss', './user-management-form.component.scss'],
})
export class UserManagementFormComponent extends BaseFormComponent<UserFormValue, Group> {
  /**
   * buildForm reads this to lock or open the role, so it counts with the value it has when the
   * form is built.
   */
  readonly isVexaUser = input(false, { transform: flag });

  private readonly archiving = inject(UserArchivingService);
  protected readonly dialogs = inject(DialogService);
  /**
   * The archived flag comes from `selectedUser`, the regions from `selectedUserFull`. The two are
   * held apart, so the regions can still be undefined while the flag is known.
   */
  private readonly state = inject(UserManagementService).selectSignal((state) => ({
    isArchived: !!state.selectedUser?.archived,
    regions: state.selectedUserFull?.profile.regions_with_membership,
    dealerships: state.currentUserGroupDealerships,
  }));

  protected readonly archiveLabel = computed(() =>
    this.state().isArchived ? 'common.unarchive' : 'common.archive',
  );
  /**
   * Ids become strings for the select: a region with id 7 and name North gives { id: '7', label:
   * 'North' }. Without a loaded user the list is empty.
   */
  protected readonly regionChoices = computed(() =>
    (this.state().regions ?? []).map(({ id, name }) => ({ id: String(id), label: name })),
  );
  protected readonly dealershipChoices = computed(() => this.state().dealerships ?? []);

  protected buildForm(value: Partial<UserFormValue>): Group {
    const { phone, requiredAfterValueTrimmed } = CustomValidators;
    const maxLength = Validators.maxLength(NAME_LENGTH);
    // Who was invited has no name yet; who has one would be locked out without it.
    const name = (text: string | null | undefined) =>
      this.field(text, maxLength, ...(text ? [requiredAfterValueTrimmed()] : []));
    // Angular leaves a disabled control out of the group's `value` and out of its validity, so a
    // locked field is shown but can't block saving. Only getRawValue still includes it.
    const locked = <T>(content: T | null | undefined) =>
      new FormControl<T | null>({ value: content ?? null, disabled: true });
    return new FormGroup({
      firstName: name(value.firstName),
      lastName: name(value.lastName),
      jobTitle: new FormControl(value.jobTitle ?? null),
      email: locked(value.email),
      phone: this.field<string>(value.phone, Validators.required, phone()),
      // Nobody gives a role to themselves.
      role: this.isVexaUser() ? locked(value.role) : this.field(value.role),
      regionIds: locked(value.regionIds),
      dealershipIds: locked(value.dealershipIds),
    });
  }

  /**
   * The preview is written after the spread, so it replaces a `_preview` that the value already
   * carries.
   */
  protected override getAdjustedFormValue(value: UserFormValue): UserFormValue {
    return { ...value, _preview: ContactFormValue.getPreview(value) };
  }

  /**
   * The direction is chosen at the click. Neither promise is awaited, as the service asks its
   * question and reports a refusal by itself.
   */
  protected handleArchive(): void {
    if (this.state().isArchived) void this.archiving.unarchiveSelectedUser();
    else void this.archiving.archiveSelectedUser();
  }
}
