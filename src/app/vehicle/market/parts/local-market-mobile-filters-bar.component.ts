/*
 * Puts the count of active filters and the view toggles in one row for small screens. A click on
 * the count toggles the filters of the injected grid store, while the view key is only passed
 * through to the toggles.
 */
import { Component, inject, input } from '@angular/core';
import { GridActiveFilterCountDisplayComponent } from '@app/ui/grid/view/filters/grid-active-filter-count-display.component';
import { LocalMarketGridStore } from '../grid/local-market-grid.store';
import type { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketViewToggleButtonsComponent } from './local-market-view-toggle-buttons.component';

@Component({
  selector: 'local-market-mobile-filters-bar',
  imports: [GridActiveFilterCountDisplayComponent, LocalMarketViewToggleButtonsComponent],
  template: `
    <grid-active-filter-count-display
      displayCountOnZero
      isClickable
      [grid]="grid"
      [styles]="{ color: 'var(--color-blue)', 'font-size': '12px' }"
      (textClicked)="grid.toggleFilters()"
    />
    <local-market-view-toggle-buttons [viewKey]="viewKey()" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class LocalMarketMobileFiltersBarComponent {
  readonly viewKey = input.required<LocalMarketViewKey>();

  /**
   * This component provides no store of its own, so it has to stand below one that does. The count
   * and the toggling both work on this instance.
   */
  protected readonly grid = inject(LocalMarketGridStore);
}
