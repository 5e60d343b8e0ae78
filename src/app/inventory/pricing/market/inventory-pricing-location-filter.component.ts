import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { RadiusLocationFilterComponent } from '@app/ui/grid/filters/radius-location-filter.component';
import type { GenericFilterType } from '@app/ui/grid/model/search';
import { InventoryPricingGrid } from './inventory-pricing-grid';

/** How far away a vehicle still competes. The controls inside keep the value. */
@Component({
  selector: 'inventory-pricing-location-filter',
  imports: [RadiusLocationFilterComponent, TranslatePipe],
  template: `
    <h3>{{ 'range' | translate }}</h3>
    <radius-location-filter
      [filterId]="filterId()"
      [filterType]="filterType()"
      [gridStore]="grid"
      [maxRadius]="ALL_RADIUS"
      [countryVisible]="false"
    />
  `,
  styles: `
    h3 {
      margin-bottom: var(--space-2);
      font: var(--text-normal) / 16px var(--font-medium);
    }
  `,
})
export class InventoryPricingLocationFilterComponent {
  readonly filterId = input.required<string>();
  readonly filterType = input.required<GenericFilterType>();

  protected readonly grid = inject(InventoryPricingGrid);
  protected readonly ALL_RADIUS = LocationFilterUtils.ALL_RADIUS;
}
