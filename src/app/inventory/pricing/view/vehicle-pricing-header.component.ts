/*
 * Shows the heading of the competitors' list with the button for its filters beside it. At 767
 * pixels and below the button is hidden; those are the widths at which the mobile filters toggle
 * shows itself.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridFiltersToggleButtonComponent } from '@app/ui/grid/view/controls/grid-filters-toggle-button.component';
import { InventoryPricingGrid } from '../market/inventory-pricing-grid';

@Component({
  selector: 'vehicle-pricing-header',
  imports: [GridFiltersToggleButtonComponent, TranslatePipe],
  template: `
    <div class="toggle"><grid-filters-toggle-button [grid]="grid" /></div>
    <h2>{{ 'inventoryPricingList.label' | translate }}</h2>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 40px;
    }

    h2 {
      font: var(--text-title) / 20px var(--font-medium);
    }

    @media (max-width: 767px) {
      .toggle {
        display: none;
      }
    }
  `,
})
export class VehiclePricingHeaderComponent {
  /**
   * The button works on this injected grid, so the header keeps no filter state.
   */
  protected readonly grid = inject(InventoryPricingGrid);
}
