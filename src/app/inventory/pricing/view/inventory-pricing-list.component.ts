/*
 * Shows the competing vehicles in a generic grid, with a row of sorting, refresh and column
 * controls laid over its top on narrow windows. The grid store inherited from the base list
 * supplies the grid's configuration and is also handed to the three controls, so all of them act
 * on the same state. When the grid reports updated records, the inherited handler takes them. The
 * controls appear at 854 pixels and below, and at 767 and below the column button goes again.
 */
import { Component } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { GridColumnSelectorsToggleButtonComponent } from '@app/ui/grid/view/controls/grid-column-selectors-toggle-button.component';
import { GridHeaderSortingDropdownComponent } from '@app/ui/grid/view/controls/grid-header-sorting-dropdown.component';
import { GridRefreshButtonComponent } from '@app/ui/grid/view/controls/grid-refresh-button.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import type { InventoryPricingDataService } from '../market/inventory-pricing-data.service';
import type { InventoryPricingGrid } from '../market/inventory-pricing-grid';

/** The competing vehicles. Its searches also bring the figures around it. */
@Component({
  selector: 'inventory-pricing-list',
  imports: [
    GenericGridComponent,
    GridColumnSelectorsToggleButtonComponent,
    GridHeaderSortingDropdownComponent,
    GridRefreshButtonComponent,
  ],
  template: `
    <!-- Other lists have these in their header. -->
    <div class="controls">
      <grid-header-sorting-dropdown [grid]="gridStore" />
      <grid-refresh-button [grid]="gridStore" />
      <grid-column-selectors-toggle-button [grid]="gridStore" />
    </div>
    <generic-grid
      [gridConfig]="config"
      [includeChatPadding]="false"
      (onRecordsUpdated)="onRecordsUpdated($event)"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      margin: 0 calc(-1 * var(--space-4));
    }

    .controls {
      display: none;
    }

    @media (max-width: 854px) {
      .controls {
        position: absolute;
        z-index: 1;
        top: 0;
        right: var(--space-2);
        display: flex;
        align-items: center;
        height: 40px;
      }
    }

    @media (max-width: 767px) {
      :host {
        margin: 0 calc(-1 * var(--space-3));
      }

      grid-column-selectors-toggle-button {
        display: none;
      }
    }
  `,
})
export class InventoryPricingListComponent extends BaseListComponent<
  InventoryPricingGrid,
  InventoryPricingDataService
> {
  /**
   * Field initialisers run after the base class has been constructed, so the inherited store can
   * be used here. The empty object means that this list adds no settings of its own to the grid.
   */
  protected readonly config = this.gridStore.buildGridConfig({});
}
