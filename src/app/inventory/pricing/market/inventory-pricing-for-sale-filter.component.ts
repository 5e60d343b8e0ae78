import { Component, inject } from '@angular/core';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { InventoryPricingMetricsComponent } from './inventory-pricing-metrics.component';
import { VehiclePricingFilterComponent } from './vehicle-pricing-filter.component';
import { VehiclePricingService } from './vehicle-pricing.service';

@Component({
  selector: 'inventory-pricing-for-sale-filter',
  imports: [InventoryPricingMetricsComponent, VehiclePricingFilterComponent],
  template: `
    @let state = pricing();
    @if (state.pricingData; as data) {
      <vehicle-pricing-filter
        label="forSale"
        [count]="state.hasError ? 0 : (data.current_market_stats?.count ?? 0)"
        [isChecked]="data.current_market"
        [disabled]="!data.sold_market || state.isLoading"
        (onChange)="emitChange([$event])"
      >
        @if (!state.hasError) {
          <inventory-pricing-metrics [metrics]="data.current_market_stats" />
        }
      </vehicle-pricing-filter>
    }
  `,
})
export class InventoryPricingForSaleFilterComponent extends BaseGridFilterDirective {
  protected readonly pricing = inject(VehiclePricingService).view;
}
