/*
 * Control button that opens and closes the filters, and shows by a highlight or a count that some
 * are in use.
 */
import { Component } from '@angular/core';
import { GRID_CONTROL_BUTTON, GridControlButtonBase } from './grid-control-button.base';

@Component({
  selector: 'grid-filters-toggle-button',
  imports: [GRID_CONTROL_BUTTON],
  templateUrl: './grid-control-button.component.html',
})
export class GridFiltersToggleButtonComponent extends GridControlButtonBase {
  readonly iconName = 'filter_list';
  readonly tooltip = 'filters';

  isVisible(): boolean {
    return !this.elements().buttons.filter.allHidden;
  }

  override isActive(): boolean {
    return this.elements().selectWindows.filters.any;
  }

  /** Filters that the user chose either fill the button or are counted on it. */
  override isHighlighted(): boolean {
    return !this.hasBadge() && this.gridState().hasActiveFilters;
  }

  override notificationCount(): number | null {
    // With the badge on, three tags give 3 and none give 0; null means that the badge is switched
    // off.
    return this.hasBadge() ? this.gridState().activeFilterTags.length : null;
  }

  private hasBadge(): boolean {
    // Missing options count as no badge, which leaves the highlight to report active filters.
    return !!this.gridState().options?.controls.showActiveFilterCountNotificationBadge;
  }

  protected executeCustomClickEvent(): void {
    this.grid().toggleFilters();
  }
}
