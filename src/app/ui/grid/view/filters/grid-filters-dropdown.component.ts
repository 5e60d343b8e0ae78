/*
 * Creates the filter drop-down while the store's view says it is open, and destroys it on closing.
 * As filtersVisible is fixed inside, the store alone opens and closes it.
 */
import { Component, computed, input } from '@angular/core';
import type { GridStore } from '../../store/grid-store';
import { GridControlsFiltersDropdownComponent } from './grid-controls-filters-dropdown.component';

/** The filter window under a control bar; it exists while it is open. */
@Component({
  selector: 'grid-filters-dropdown',
  imports: [GridControlsFiltersDropdownComponent],
  template: `
    @if (isVisible()) {
      <grid-controls-filters-dropdown
        filtersVisible
        [grid]="grid()"
        [filterSections]="grid().gridConfig?.filterSections"
      />
    }
  `,
})
export class GridFiltersDropdownComponent {
  readonly grid = input.required<GridStore>();

  /**
   * Follows the same store that the drop-down's close button calls.
   */
  protected readonly isVisible = computed(
    () => this.grid().view().elements.selectWindows.filters.dropdown,
  );
}
