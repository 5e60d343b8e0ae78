/*
 * Adapts the badge to the grid: it takes the record of the cell and hands over its type, or null
 * without a record.
 */
import { Component } from '@angular/core';
import { BaseLocalMarketCell } from './base-local-market-cell';
import { LocalMarketVehicleTypeBadgeComponent } from './local-market-vehicle-type-badge.component';

@Component({
  selector: 'local-market-vehicle-type',
  imports: [LocalMarketVehicleTypeBadgeComponent],
  template: `<local-market-vehicle-type-badge [type]="record()?.inventory_type ?? null" />`,
})
export class LocalMarketVehicleTypeComponent extends BaseLocalMarketCell {}
