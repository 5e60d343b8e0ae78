/*
 * Opens the device list in a dialog and loads what it needs as soon as the component is created.
 * The unsaved flag comes from the shared store, where the form inside the list reports its
 * changes.
 */
import { Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { KestrinDeviceListComponent } from './kestrin-device-list.component';
import { KestrinDeviceService } from './kestrin-device.service';
import { KestrinStore } from './kestrin.store';

/** The dialog in which the dealership's scanners are managed. */
@Component({
  selector: 'kestrin-devices-modal',
  imports: [KestrinDeviceListComponent, ModalContainerComponent],
  template: `
    <modal-container
      photoUrl="assets/images/logos/kestrin-logo.svg"
      underlinedTitleRow
      [hasConfirmButton]="false"
      [isUnsaved]="hasChanges()"
      (onClose)="dialog.close()"
    >
      <kestrin-device-list />
    </modal-container>
  `,
})
export class KestrinDevicesModalComponent {
  protected readonly dialog = inject<MatDialogRef<KestrinDevicesModalComponent>>(MatDialogRef);

  protected readonly hasChanges = inject(KestrinStore).selectSignal(
    ({ hasFormChanges }) => hasFormChanges,
  );

  constructor() {
    const service = inject(KestrinDeviceService);
    // Both requests start side by side and nothing here waits for them, so the dialog is on screen
    // before the data arrives.
    void service.fetchDevices();
    void service.fetchOwnerChoices();
    // afterClosed emits however the dialog is closed, so the service's closing step doesn't depend
    // on the close button.
    this.dialog.afterClosed().subscribe(() => service.onDeviceModalClose());
  }
}
