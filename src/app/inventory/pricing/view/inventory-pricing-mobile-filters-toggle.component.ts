/*
 * Shows how many filters are active as a clickable text that opens or closes the grid's filters.
 * The count is asked for even at zero, so there is something to click before a filter is set. From
 * 768 pixels up it hides itself.
 */
import { Component, inject } from '@angular/core';
import { GridActiveFilterCountDisplayComponent } from '@app/ui/grid/view/filters/grid-active-filter-count-display.component';
import { InventoryPricingGrid } from '../market/inventory-pricing-grid';

@Component({
  selector: 'inventory-pricing-mobile-filters-toggle',
  imports: [GridActiveFilterCountDisplayComponent],
  template: `
    <grid-active-filter-count-display
      displayCountOnZero
      isClickable
      [grid]="grid"
      [styles]="{ color: 'var(--color-blue)', 'font-size': '12px' }"
      (textClicked)="grid.toggleFilters()"
    />
  `,
  styles: `
    @media (min-width: 768px) {
      :host {
        display: none;
      }
    }
  `,
})
export class InventoryPricingMobileFiltersToggleComponent {
  protected readonly grid = inject(InventoryPricingGrid);
}
