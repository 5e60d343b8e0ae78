/*
 * Offers a list's sort choices in a header menu. The choices come from the column definitions and
 * the marked one from the store's sorting state, so a pick only has to be sent to the store.
 */
import { Component, computed, input } from '@angular/core';
import { GridUtils, SortChoice } from '../../model/search';
import type { GridStore } from '../../store/grid-store';
import { HeaderMenuComponent } from './header-menu.component';

/** Sorts a list from its header. */
@Component({
  selector: 'grid-header-sorting-dropdown',
  imports: [HeaderMenuComponent],
  template: `
    <header-menu
      icon="sort"
      label="grid.sorting.label"
      qa="grid-header-sorting-dropdown-trigger"
      [choices]="choices()"
      [selectedId]="selectedId()"
      (chosen)="sort($event)"
    />
  `,
})
export class GridHeaderSortingDropdownComponent {
  readonly grid = input.required<GridStore>();

  protected readonly choices = computed(() =>
    GridUtils.getSortChoices(this.grid().gridConfig?.columnDefinitions),
  );
  protected readonly selectedId = computed(() =>
    GridUtils.getSortCol(this.grid().view().controls.sorting),
  );

  /**
   * The user picks no direction here: it comes with the choice, and picking the marked entry again
   * sends that same initial direction.
   */
  protected sort({ id, data }: SortChoice): void {
    this.grid().sortByApiSortKey(id, data.initialDirection);
  }
}
