/*
 * Wires the shared device form to the editing of an existing scanner. The store supplies the
 * starting values and takes back the changed flag and the cancelling, while submitting and
 * removing go to the service, which works on the device selected in the store.
 */
import { Component, inject } from '@angular/core';
import { KestrinDeviceFormComponent } from './kestrin-device-form.component';
import { KestrinDeviceService } from './kestrin-device.service';
import { KestrinStore } from './kestrin.store';

@Component({
  selector: 'kestrin-update-device-form',
  imports: [KestrinDeviceFormComponent],
  template: `
    <kestrin-device-form
      [initialFormValue]="value()"
      (hasChangesUpdated)="store.setState({ hasFormChanges: $event })"
      (onCancel)="store.cancelEditDevice()"
      (onSubmit)="service.updateSelectedDevice($event)"
      (removeClicked)="service.confirmThenRemoveSelectedDevice()"
    />
  `,
})
export class KestrinUpdateDeviceFormComponent {
  protected readonly service = inject(KestrinDeviceService);
  protected readonly store = inject(KestrinStore);
  protected readonly value = this.store.selectSignal((state) => state.selectedDeviceFormValue);
}
