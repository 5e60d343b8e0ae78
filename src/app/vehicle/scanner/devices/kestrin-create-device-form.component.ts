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
      (onCancel)="service.setCreateFormVisibility(false)"
      (onSubmit)="service.confirmThenCreateDevice($event)"
    />
  `,
})
export class KestrinCreateDeviceFormComponent {
  protected readonly service = inject(KestrinDeviceService);
  protected readonly value = inject(KestrinStore).selectSignal((state) => state.newDeviceFormValue);
}
