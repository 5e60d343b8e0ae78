/*
 * Connects the shared device form to the adding of a scanner. The form starts from a value in the
 * store and reports there whether it has changes, while cancel and submit go to the service, which
 * asks before it sends.
 */
import { Component, inject } from '@angular/core';
import { KestrinDeviceFormComponent } from './kestrin-device-form.component';
import { KestrinDeviceService } from './kestrin-device.service';
import { KestrinStore } from './kestrin.store';

@Component({
  selector: 'kestrin-create-device-form',
  imports: [KestrinDeviceFormComponent],
  template: `
    <kestrin-device-form
      isNewDevice
      [initialFormValue]="value()"
      (hasChangesUpdated)="store.setState({ hasFormChanges: $event })"
      (onCancel)="service.setCreateFormVisibility(false)"
      (onSubmit)="service.confirmThenCreateDevice($event)"
    />
  `,
})
export class KestrinCreateDeviceFormComponent {
  protected readonly service = inject(KestrinDeviceService);
  protected readonly store = inject(KestrinStore);
  /**
   * Replaced by the service whenever the form is shown or hidden.
   */
  protected readonly value = this.store.selectSignal((state) => state.newDeviceFormValue);
}
