/*
 * Lets the user check the consumer's name and phone before a text message asks for photos. The
 * opened values are kept untouched in initialFormValue while edits go into the formValue signal,
 * from which validity and the refusal of the phone are computed. On submit both versions go to
 * ConsumerPhotoRequestService, which works out what was changed. Whatever comes back is shown as a
 * notification, and the dialog closes either way.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { PhoneInputComponent } from '@app/ui/forms/inputs/phone-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ConsumerPhotoRequestForm } from './consumer-photo-request-form';
import { ConsumerPhotoRequestService, NOT_SENT } from './consumer-photo-request.service';

/** Closes with whether the request went out. */
@Component({
  selector: 'consumer-photo-request-modal',
  imports: [
    FormErrorComponent,
    ModalContainerComponent,
    PhoneInputComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './consumer-photo-request-modal.component.html',
  styles: `
    .field {
      display: grid;
      gap: 4px;
      margin-top: var(--space-3);
      font-size: var(--text-small);
    }
  `,
})
export class ConsumerPhotoRequestModalComponent {
  private readonly data = inject<{ formValue?: ConsumerPhotoRequestForm }>(MAT_DIALOG_DATA);
  private readonly dialog = inject(MatDialogRef<ConsumerPhotoRequestModalComponent, boolean>);
  private readonly requests = inject(ConsumerPhotoRequestService);
  private readonly notificationService = inject(NotificationService);

  protected readonly names = [
    { key: 'firstName', qa: 'first-name' },
    { key: 'lastName', qa: 'last-name' },
  ] as const;
  /**
   * Must stand above formValue, as fields are initialised in order. Without dialog data, create
   * falls back to nulls in all three fields.
   */
  private readonly initialFormValue = ConsumerPhotoRequestForm.create(this.data?.formValue);
  protected readonly formValue = signal(this.initialFormValue);
  protected readonly isValid = computed(() => this.requests.isValidPhone(this.formValue().phone));
  protected readonly isLoading = signal(false);
  /** Nobody is corrected while he types the first digits. */
  private readonly isPhoneEntered = signal(true);
  protected readonly isPhoneRefused = computed(
    () => this.isPhoneEntered() && !!this.formValue().phone && !this.isValid(),
  );

  protected readonly hasChanged = outlastsSession({ form: this.formValue });

  /**
   * After leavePhone('') a newly typed 614 is not refused, since isPhoneEntered is false;
   * leavePhone('614') sets it, and the number is refused for being too short.
   */
  protected leavePhone(phone: string): void {
    this.setField('phone', phone);
    this.isPhoneEntered.set(!!phone);
  }

  protected setField(field: keyof ConsumerPhotoRequestForm, value: string): void {
    // A new object is made each time, so initialFormValue keeps the opened values to compare with.
    // A cleared field becomes null, the same as one that was never filled.
    this.formValue.update((form) => ({ ...form, [field]: value || null }));
  }

  protected async handleSubmit(): Promise<void> {
    // The flag is set before the first await, so a second click during sending ends here.
    if (!this.isValid() || this.isLoading()) return;
    this.isLoading.set(true);
    const form = this.formValue();
    // A rejection is logged and turned into NOT_SENT, so below there are just two cases: null for
    // sent, or a text to show.
    const failure = await this.requests
      .updateOfferAndSendText(form, this.hasChanged(), this.initialFormValue)
      .catch((error: unknown) => {
        logError(error);
        return NOT_SENT;
      });
    if (failure) this.notificationService.showErrorMessageOnAppraisal(failure);
    else {
      const message = 'consumerPhotoRequest.alert.send.success';
      this.notificationService.showSuccessMessageOnAppraisal(message);
    }
    // isLoading is not reset, because the dialog closes on failure too, then with false.
    this.close(!failure);
  }

  protected close(hasSent = false): void {
    this.dialog.close(hasSent);
  }
}
