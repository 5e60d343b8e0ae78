/*
 * Adapts the general price range filter to the inventory list. It keeps no state: its inputs pass
 * through unchanged, and the one thing it adds is the grid service that the inner filter works
 * with.
 */
import { Component, inject, input } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { PriceRangeSelectFilterComponent } from '@app/ui/grid/filters/price-range-select-filter.component';
import type { GenericFilterType } from '@app/ui/grid/model/search';
import { InventoryGridStateService } from '../inventory-grid-state.service';

/** How many photos a vehicle has, chosen from two lists. No panel places it so far. */
@Component({
  selector: 'inventory-photos-filter',
  imports: [PriceRangeSelectFilterComponent],
  template: `
    <price-range-select-filter
      [filterId]="filterId()"
      [filterType]="filterType()"
      [lowerLimit]="lowerLimit()"
      [upperLimit]="upperLimit()"
      [delta]="delta()"
      [upperRangeExtraChoice]="upperRangeExtraChoice()"
      [showDollarSign]="showDollarSign()"
      [gridStateService]="grid"
    />
  `,
})
export class InventoryPhotosFilterComponent {
  /**
   * The id and the type have no sensible default, so a template that leaves them out does not
   * compile.
   */
  readonly filterId = input.required<string>();
  readonly filterType = input.required<GenericFilterType>();
  /**
   * Left unbound, the limits and the step arrive at the inner filter as undefined; no default is
   * filled in here.
   */
  readonly lowerLimit = input<number | null>();
  readonly upperLimit = input<number | null>();
  readonly delta = input<number | null>();
  readonly upperRangeExtraChoice = input<Choice | null>(null);
  readonly showDollarSign = input<boolean | null>();

  /**
   * Provided in root, so this is the same instance that others get by injecting it.
   */
  protected readonly grid = inject(InventoryGridStateService);
}
