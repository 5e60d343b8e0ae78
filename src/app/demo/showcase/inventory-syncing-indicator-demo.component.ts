import { Component } from '@angular/core';
import { InventorySyncingIndicatorComponent } from '@app/trade/actions/inventory-push/inventory-syncing-indicator.component';

@Component({
  selector: 'inventory-syncing-indicator-demo',
  imports: [InventorySyncingIndicatorComponent],
  template: `
    <h2>Inventory Syncing Indicator</h2>
    <inventory-syncing-indicator width="310px" inventoryProvider="homenet" [date]="date" />
  `,
})
export default class InventorySyncingIndicatorDemoComponent {
  protected readonly date = new Date().toISOString();
}
