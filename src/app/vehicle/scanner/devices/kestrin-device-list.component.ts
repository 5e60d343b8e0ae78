/*
 * Brings together the scanner table, the forms to add and to edit a scanner, and the buttons and
 * spinner around them. The template reads the store's state through one signal and calls the
 * service for actions, so this class decides little itself. Its own methods open the purchase page
 * and write the state to the debug log.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { KestrinCreateDeviceFormComponent } from './kestrin-create-device-form.component';
import { KestrinDeviceTableComponent } from './kestrin-device-table.component';
import { KestrinDeviceService } from './kestrin-device.service';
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
  /**
   * Can be private because the template reads the state through the signal below. The service is
   * called from the template, so it has to be protected.
   */
  private readonly store = inject(KestrinStore);
  protected readonly service = inject(KestrinDeviceService);

  /**
   * A template reaches only members of its class, so the imported constant needs a field.
   */
  protected readonly lightBlue = PillButtonFlavorKey.lightBlueBg;
  protected readonly state = this.store.selectSignal((state) => state);

  protected purchaseScanners(): void {
    openUrl(environment.links.scannerPurchase);
  }

  protected logStore(): void {
    this.debugLog('KestrinStore', this.store.getState());
  }
}
