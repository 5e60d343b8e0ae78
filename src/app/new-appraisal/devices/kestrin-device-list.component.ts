/*
 * Backs a screen that brings together a device table, a form to create a device and a form to
 * update one. The class keeps no device data of its own. It reads the store as a single signal and
 * injects the service, both of them protected so that the template can reach them. Its two methods
 * change nothing in the store: one opens a link, the other writes to the debug log.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/shell/base/base-component';
import { environment } from '@app/shell/platform/environment';
import { openUrl } from '@app/shell/platform/open';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { KestrinCreateDeviceFormComponent } from './kestrin-create-device-form.component';
import { KestrinDeviceService } from './kestrin-device.service';
import { KestrinDeviceTableComponent } from './kestrin-device-table.component';
import { KestrinUpdateDeviceFormComponent } from './kestrin-update-device-form.component';
import { KestrinStore } from './kestrin.store';

@Component({
  selector: 'kestrin-device-list',
  imports: [
    BrontIconComponent,
    KestrinCreateDeviceFormComponent,
    KestrinDeviceTableComponent,
    KestrinUpdateDeviceFormComponent,
    PillButtonComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './kestrin-device-list.component.html',
  styleUrl: './kestrin-device-list.component.scss',
})
export class KestrinDeviceListComponent extends BaseComponent {
  private readonly store = inject(KestrinStore);
  protected readonly service = inject(KestrinDeviceService);

  protected readonly lightBlue = PillButtonFlavorKey.lightBlueBg;
  /**
   * Selects the state whole, so the template can read different parts of it from one signal.
   */
  protected readonly state = this.store.selectSignal((state) => state);

  protected purchaseScanners(): void {
    openUrl(environment.links.scannerPurchase);
  }

  /**
   * Takes the state as it is at the moment of the call, so the log entry is a snapshot.
   */
  protected logStore(): void {
    this.debugLog('KestrinStore', this.store.getState());
  }
}
