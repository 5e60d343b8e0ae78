/*
 * The form for a scanner's id, attribution and owner, used both to add a scanner and to edit one.
 * It builds the controls from a given value, trims the id on the way out, and follows the chosen
 * owner to tell whether that account is archived. The overridden methods are hooks of the base
 * form, and this class sends no request itself. The store supplies the scanners that the owner
 * check looks through.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { Validators } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flag } from '@app/ui/input-transforms';
import { type KestrinDeviceFormValue, kestrinAttributionChoices } from './kestrin-device';
import { KestrinStore } from './kestrin.store';

/**
 * Its null id fails the required check on the owner, so the form is invalid while this entry is
 * chosen.
 */
const nobody: Choice = { id: null, label: 'kestrin.deviceForm.user.placeholder' };

@Component({
  selector: 'kestrin-device-form',
  imports: [
    ConfirmCancelButtonsComponent,
    FormControlContainerComponent,
    SelectInputComponent,
    TextButtonComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './kestrin-device-form.component.html',
  styleUrl: './kestrin-device-form.component.scss',
})
export class KestrinDeviceFormComponent extends BaseFormComponent<KestrinDeviceFormValue> {
  readonly isNewDevice = input(false, { transform: flag });

  readonly removeClicked = output();

  protected readonly state = inject(KestrinStore).selectSignal((state) => state);
  protected readonly attributionChoices = kestrinAttributionChoices;
  protected readonly nobody = nobody;

  /**
   * Repeats the form's owner as a signal, because a computed value follows signals and not form
   * controls.
   */
  private readonly ownerId = signal<number | null>(null);
  /** Somebody who has left the dealership may still own a scanner. */
  protected readonly isOwnerArchived = computed(() => {
    const { devices } = this.state();
    // The archived flag is read from a scanner that the chosen account owns. If account 9 is
    // archived and owns scanner 4, choosing 9 gives true. Scanners without an account are passed
    // over, so no choice gives false.
    const device = devices.find(({ account }) => account && account.id === this.ownerId());
    return !!device?.account?.is_archived;
  });

  protected override get place(): string {
    return `scanner ${this.initialFormValue()?.deviceId}`;
  }

  protected override buildForm(
    value: Partial<KestrinDeviceFormValue>,
  ): FlatFormGroup<KestrinDeviceFormValue> {
    const deviceId = this.field(value.deviceId, Validators.required, Validators.maxLength(50));
    // The id of a registered scanner is fixed. Angular leaves a disabled control out of the
    // group's value and skips its checks.
    if (!this.isNewDevice()) deviceId.disable();
    return this.fb.group({
      deviceId,
      attribution: this.field(value.attribution),
      ownerId: this.field(value.ownerId, Validators.required),
    });
  }

  /** A blank that was pasted along makes no other scanner of it. */
  protected override getAdjustedFormValue(value: KestrinDeviceFormValue): KestrinDeviceFormValue {
    // ' KX-9 ' becomes 'KX-9'. An id that is missing from the value becomes null.
    return { ...value, deviceId: value.deviceId?.trim() ?? null };
  }

  protected override onFormStateChange({ formValue }: FormState<KestrinDeviceFormValue>): void {
    this.ownerId.set(formValue?.ownerId ?? null);
  }
}
