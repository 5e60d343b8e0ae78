/*
 * Shows the sold vehicles of the market with a checkbox, a choice of period and their metrics, and
 * ties these to a grid filter. The filter's value is a pair, the active flag first and the days
 * second: `onValueReceivedFromGridState` parses it into `controls`, and `change` sends it out as
 * two strings. `change` leaves `controls` alone, so the inputs follow what the grid state sends
 * back. Nothing is drawn until there are pricing data and a first filter value.
 */
import { Component, inject, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { stringToBoolean } from '@app/core/common/flags';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { FilterValue } from '@app/ui/grid/model/search';
import { SoldPeriodChoices } from './inventory-pricing-ids';
import { InventoryPricingMetricsComponent } from './inventory-pricing-metrics.component';
import { VehiclePricingFilterComponent } from './vehicle-pricing-filter.component';
import { VehiclePricingService } from './vehicle-pricing.service';

interface SoldControls {
  isActive: boolean | null;
  periodLength: number;
}

const DEFAULT_PERIOD = 90;

@Component({
  selector: 'inventory-pricing-sold-filter',
  imports: [InventoryPricingMetricsComponent, SelectInputComponent, VehiclePricingFilterComponent],
  template: `
    @let state = pricing();
    @if (state.pricingData; as data) {
      @if (controls(); as controls) {
        <vehicle-pricing-filter
          label="sold"
          [count]="state.hasError ? 0 : (data.sold_market_stats?.count ?? 0)"
          [isChecked]="controls.isActive"
          [disabled]="gridLoading()"
          (onChange)="change({ isActive: $event })"
        >
          <select-input
            aria-label="vehiclePricing.soldPeriod"
            [options]="SoldPeriodChoices"
            [value]="controls.periodLength"
            [selectStyle]="{ 'border-color': BrontideColor.GrayChateau }"
            [disabled]="gridLoading() || !controls.isActive"
            (onValueChange)="change({ periodLength: $event ?? DEFAULT_PERIOD })"
          />
          @if (!state.hasError) {
            <inventory-pricing-metrics [metrics]="data.sold_market_stats" />
          }
        </vehicle-pricing-filter>
      }
    }
  `,
})
export class InventoryPricingSoldFilterComponent extends BaseGridFilterDirective {
  protected readonly pricing = inject(VehiclePricingService).view;
  protected readonly controls = signal<SoldControls | null>(null);
  protected readonly BrontideColor = BrontideColor;
  protected readonly DEFAULT_PERIOD = DEFAULT_PERIOD;
  protected readonly SoldPeriodChoices = SoldPeriodChoices;

  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    // `flat` lets a single value and an array be read alike. ['true', '60'] gives 60 days; a lone
    // 'true' leaves `days` undefined, which becomes NaN and then the default of 90.
    const [isActive, days] = [value].flat();
    this.controls.set({
      isActive: stringToBoolean(isActive),
      periodLength: Number(days) || DEFAULT_PERIOD,
    });
  }

  protected change(changed: Partial<SoldControls>): void {
    const controls = this.controls();
    // Before the grid has sent a first value there is no pair to complete, so the change is
    // dropped.
    if (!controls) return;
    // The filter takes both values at once, so the change is laid over the current pair: ticking
    // the box with 60 days chosen emits ['true', '60'].
    const { isActive, periodLength } = { ...controls, ...changed };
    this.emitChange([String(isActive), String(periodLength)]);
  }
}
