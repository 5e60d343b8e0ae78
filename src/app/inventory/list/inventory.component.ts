/*
 * Fills the page with the inventory list and adds no logic of its own beyond its constructor. That
 * passes the page's component name to the base class, then turns off the display flag of the
 * auction appraisal state, which happens again each time the page is created.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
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
    inject(AuctionAppraisalStateService).setDisplay(false);
  }
}
