/*
 * Lets the user switch between the current and the sold vehicles, but only while the list is
 * grouped by days on the market. That grouping is read from the grid store through the base class,
 * so the buttons come and go as it changes. The choice is emitted as a list of one, the form in
 * which filters pass on their values.
 */
import { Component, computed } from '@angular/core';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { InventoryAnalyticsSubtype, InventoryAnalyticsType } from '../inventory-analytics';
import { BaseAnalyticsFilterDirective } from './base-analytics-filter.directive';

/** The days on the market of the vehicles in stock, or of those sold. */
@Component({
  selector: 'inventory-analytics-subtype-filter',
  imports: [ToggleButtonsComponent],
  template: `
    @if (isShown()) {
      <toggle-buttons
        [config]="config"
        [options]="choices"
        [value]="selected()"
        [disabled]="gridLoading()"
        (onValueChange)="emitChange([$event])"
      />
    }
  `,
})
export class InventoryAnalyticsSubtypeFilterComponent extends BaseAnalyticsFilterDirective {
  protected readonly config = ToggleButtonsConfig.DarkGreyAndWhite;
  /**
   * The ids serve as labels too: `current` and `sold`.
   */
  protected readonly choices = Object.values(InventoryAnalyticsSubtype).map((id) => ({
    id,
    label: id,
  }));
  protected readonly isShown = computed(
    () => this.analyticsType() === InventoryAnalyticsType.DAYS_ON_MARKET,
  );
  /**
   * Anything but `current`, no value included, shows as sold. This only marks a button and emits
   * nothing.
   */
  protected readonly selected = computed(() => {
    const { CURRENT, SOLD } = InventoryAnalyticsSubtype;
    return this.value() === CURRENT ? CURRENT : SOLD;
  });
}
