/*
 * Shows the grid's filter sidebar once the grid is ready, and copies the open or closed state of
 * the filters into the pricing service. That state flows one way: the grid leads, and the
 * service's two flags are brought into line with it.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GridControlsFiltersSidebarComponent } from '@app/ui/grid/view/filters/grid-controls-filters-sidebar.component';
import { InventoryPricingGrid } from '../market/inventory-pricing-grid';
import { VehiclePricingService } from '../market/vehicle-pricing.service';

/** The filters of the competitors' list, beside the plot that follows them too. */
@Component({
  selector: 'vehicle-pricing-filters',
  imports: [GridControlsFiltersSidebarComponent],
  template: `
    @if (isInitialized()) {
      <grid-controls-filters-sidebar
        [grid]="grid"
        [filterSections]="grid.gridConfig?.filterSections"
        [filtersVisible]="windows().sidebarDetached"
      />
    }
  `,
})
export class VehiclePricingFiltersComponent {
  protected readonly grid = inject(InventoryPricingGrid);
  private readonly pricing = inject(VehiclePricingService);
  private readonly expanded = this.pricing.selectSignal((state) => ({
    desktop: state.desktopFiltersExpanded,
    mobile: state.mobileFiltersExpanded,
  }));

  /**
   * Undefined until the grid reports that it is ready, which keeps the sidebar out of the template
   * until then.
   */
  protected readonly isInitialized = toSignal(this.grid.initializationCompleted$);
  protected readonly windows = computed(() => this.grid.view().elements.selectWindows.filters);

  constructor() {
    // The grid opens and closes its filters; the view makes room for them.
    effect(() => {
      const { sidebarDetached, dropdown } = this.windows();
      const { desktop, mobile } = this.expanded();
      // These calls toggle, so each must run only on a difference. If the sidebar is open and the
      // flag is false, one call makes it true; the effect then runs again, as it reads the flag,
      // and finds them equal.
      if (desktop !== sidebarDetached) this.pricing.toggleDesktopFilters();
      if (mobile !== dropdown) this.pricing.toggleMobileFilters();
    });
  }
}
