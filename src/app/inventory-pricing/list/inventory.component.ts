/*
 * Fills the height of the window with the inventory list. Creating the page also switches off the
 * display flag of the auction appraisal state, which this page doesn't otherwise use.
 */
import { Component, inject } from '@angular/core';
import { AuctionAppraisalStateService } from '@app/auctions/appraisal/auction-appraisal-state.service';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { InventoryListComponent } from './inventory-list.component';

/** The page of the dealership's vehicles. */
@Component({
  selector: 'inventory-report',
  imports: [InventoryListComponent],
  template: `<inventory-list />`,
  styles: `
    :host {
      display: flex;
      width: 100%;
      height: 100vh;
    }
  `,
})
export class InventoryComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.InventoryComponent);
    // Injected on the spot, since the service is needed for this one call.
    inject(AuctionAppraisalStateService).setDisplay(false);
  }
}
