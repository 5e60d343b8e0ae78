/*
 * Builds the form for one invitation and hands its submission, link and cancelling over to
 * `DrivewayStore`. `buildForm` turns a starting value into controls with their rules, and
 * `handleSubmit` lets the store save and send only what is valid. The store also says whether this
 * invitation is being saved or was sent, and which id it has. The question about unsaved changes
 * depends on that state, compared with the address of the page.
 */
import { Component, inject } from '@angular/core';
import { AbstractControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { InputMaskPattern, ValidationPatterns } from '@app/core/common/patterns';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { digitsOnly } from '@app/core/utils/texts';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { CustomValidatorKey, CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { PhoneInputComponent } from '@app/ui/forms/inputs/phone-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import type { DrivewayInvite } from './driveway-invite';
import { DrivewayInviteHelper, MAX_NAME_LENGTH } from './driveway-invite-helper';
import { DrivewayLinkGeneratorComponent } from './driveway-link-generator.component';
import { DrivewayRequirePhotosFieldComponent } from './driveway-require-photos-field.component';
import { DrivewayStore } from './driveway.store';

/** In their order, each with its name in the texts. The customer needs one of the contacts only. */
const FIELDS: readonly { key: string; text: string; isContact?: boolean }[] = [
  { key: 'first_name', text: 'firstName' },
  { key: 'last_name', text: 'lastName' },
  { key: 'cell_phone', text: 'mobileNumber', isContact: true },
  { key: 'email', text: 'email', isContact: true },
  { key: 'message', text: 'message' },
];

/** Where an invitation is written. Errors wait for the first attempt to send it. */
@Component({
  selector: 'driveway-invite-form',
  imports: [
    AbSectionLabelComponent,
    ConfirmCancelButtonsComponent,
    DrivewayLinkGeneratorComponent,
    DrivewayRequirePhotosFieldComponent,
    FormControlContainerComponent,
    PhoneInputComponent,
    SimpleSpinnerComponent,
    TextAreaComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './driveway-invite-form.component.html',
  styleUrl: './driveway-invite-form.component.scss',
})
export class DrivewayInviteFormComponent extends BaseFormComponent<DrivewayInvite, FormGroup> {
  private readonly store = inject(DrivewayStore);
  private readonly navService = inject(NavService);

  protected readonly state = this.store.selectSignal((state) => ({
    isSaving: state.isSavingRecord,
    isSent: state.sentSuccessVisible,
    id: state.selectedId,
    wasSent: !!state.selectedRecord?.last_sent_at,
  }));
  protected readonly fields = FIELDS;
  protected readonly phoneMask = InputMaskPattern.PhoneNumber;

  constructor() {
    super();
    asksWhileUnsaved({
      // Without the second condition, the store's own navigation after a save would be met by the
      // question about unsaved changes.
      isPending: () => this.hasChanges && !this.isMovingOn(),
      isSaving: () => this.state().isSaving,
      forget: () => this.resetFormToInitialValue(),
    });
  }

  /** Once it is saved, it leads on to an address of its own, and waiting here would hold it up. */
  private isMovingOn(): boolean {
    // The store sets the id of a created invitation before it navigates. With `selectedId` at "57"
    // and the address still at "new", the two differ and the page may be left. `isSent` covers the
    // return to another page, where the id needn't have changed.
    const { id, isSent } = this.state();
    return isSent || id !== this.navService.routeParams['inviteId'];
  }

  protected get linkGeneratorVisible(): boolean {
    // The message isn't looked at, so a link can be made before one is written. Without a form
    // state yet, the answer is false.
    return DrivewayInviteHelper.isValidFormValue(this.formState?.formValue);
  }

  /**
   * `_data` gets no control, so the form's value lacks it; the store adds it again from the
   * initial value before it saves.
   */
  protected override buildForm(value: Partial<DrivewayInvite>): FormGroup {
    const noNumbers = Validators.pattern(ValidationPatterns.NoNumbers);
    const isName = [Validators.maxLength(MAX_NAME_LENGTH), noNumbers];
    return this.fb.group(
      {
        first_name: this.field(
          value.first_name,
          CustomValidators.requiredAfterValueTrimmed(),
          ...isName,
        ),
        last_name: this.field(value.last_name, ...isName),
        cell_phone: this.field(digitsOnly(value.cell_phone) || null, CustomValidators.phone()),
        email: this.field(value.email, CustomValidators.email()),
        message: this.field(value.message, Validators.required, Validators.maxLength(1000)),
        require_photos: this.field(value.require_photos ?? false),
        appraisal: this.field(value.appraisal),
      },
      { validators: phoneOrEmail },
    );
  }

  protected generateLink(): void {
    this.noteSent();
    // The store reads the values from its own form state, creates the invitation without sending
    // it and then moves to its address.
    void this.store.generateLink();
  }

  override handleSubmit(): void {
    super.handleSubmit();
    // Checked after the base class has handled the submission. A missing form state counts as
    // invalid, and nothing is sent.
    if (this.formState?.isValid) void this.store.sendInvite();
  }

  override handleCancel(): void {
    super.handleCancel();
    // A new invitation whose link was made has an id by now, so cancelling it leads to the list of
    // invitations and no longer to the appraisals.
    if (this.store.isNew) this.store.closeModal();
    else void this.navService.goToDrivewayInvitesList();
  }
}

/**
 * Sits on the group because it compares two controls, so the error is found on the group and on
 * neither field. Null and an empty text both count as missing.
 */
function phoneOrEmail(group: AbstractControl): ValidationErrors | null {
  const { cell_phone, email } = group.value;
  return cell_phone || email
    ? null
    : { [CustomValidatorKey.SOME_CONTACT_METHOD_REQUIRED]: 'formError.someContactMethodRequired' };
}
