/*
 * Shows the sorting dropdown and, where the grid's view asks for it, the filter button in the
 * header of a list on narrow screens. The list id selects a grid store class, the injector
 * supplies its instance, and the controls work on that store. On wide screens the template stops
 * at the first condition and doesn't look up a store.
 */
import { Component, Injector, Type, computed, inject, input } from '@angular/core';
import { MarketplaceAutomationListId as ListId } from '@app/core/common/list-ids';
import { WindowService } from '@app/core/state/window.service';
import type { GridStore } from '@app/ui/grid/store/grid-store';
import { GridFiltersToggleButtonComponent } from '@app/ui/grid/view/controls/grid-filters-toggle-button.component';
import { GridHeaderSortingDropdownComponent } from '@app/ui/grid/view/controls/grid-header-sorting-dropdown.component';
import { MaWholesaleInventoryGridService } from '../wholesale/ma-wholesale-inventory-grid.service';
import { MaWholesaleManualBidsGridService } from '../wholesale/ma-wholesale-manual-bids-grid.service';
import { MaBuyingGridService } from './ma-buying-grid.service';
import { MaSellingGridService } from './ma-selling-grid.service';

/**
 * Partial, so a list id without an entry simply gets no buttons.
 */
const GRIDS: Partial<Record<ListId, Type<GridStore>>> = {
  [ListId.BUYING]: MaBuyingGridService,
  [ListId.SELLING]: MaSellingGridService,
  [ListId.WHOLESALE_INVENTORY_SEARCH]: MaWholesaleInventoryGridService,
  [ListId.WHOLESALE_MANUAL_BIDS]: MaWholesaleManualBidsGridService,
};

/** The controls of a list that have no place over its records on small screens. */
@Component({
  selector: 'ma-list-header-buttons',
  imports: [GridFiltersToggleButtonComponent, GridHeaderSortingDropdownComponent],
  template: `
    @if (isNarrow() && grid(); as grid) {
      <grid-header-sorting-dropdown [grid]="grid" />
      @if (grid.view().elements.buttons.filter.mobile) {
        <grid-filters-toggle-button noMargin [grid]="grid" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class MaListHeaderButtonsComponent {
  /**
   * May be missing or null, in which case nothing is rendered.
   */
  readonly listId = input<ListId | null>();

  private readonly injector = inject(Injector);
  protected readonly isNarrow = inject(WindowService).isMobileLandscapeDown;
  /** An address may name no list. */
  protected readonly grid = computed(() => {
    const id = this.listId();
    const store = id && GRIDS[id];
    // Fetched through the injector on demand rather than injected as a field, so this component
    // doesn't create the stores of lists that aren't open.
    return store ? this.injector.get(store) : null;
  });
}
