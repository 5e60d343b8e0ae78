import { Component } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import type { InventoryPricingDataService } from '../market/inventory-pricing-data.service';
import type { InventoryPricingGrid } from '../market/inventory-pricing-grid';

/** The competing vehicles. Its searches also bring the figures around it. */
@Component({
  selector: 'inventory-pricing-list',
  imports: [GenericGridComponent],
  template: `
    <generic-grid
      [gridConfig]="config"
      [includeChatPadding]="false"
      (onRecordsUpdated)="onRecordsUpdated($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      margin: 0 calc(-1 * var(--space-4));
    }

    @media (max-width: 767px) {
      :host {
        margin: 0 calc(-1 * var(--space-3));
      }
    }
  `,
})
export class InventoryPricingListComponent extends BaseListComponent<
  InventoryPricingGrid,
  InventoryPricingDataService
> {
  protected readonly config = this.gridStore.buildGridConfig({});
}
