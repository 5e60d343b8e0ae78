/*
 * Sorts a grid by two select fields, one for the key and one for the direction, both fed from the
 * store and writing back to it. They appear once the grid has completed its initialization, and
 * the second only while a sorting exists. The entry for no sorting is the default option just
 * until a key is chosen; after that the user can change the sorting here but not remove it.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { GridUtils, SortingDirection } from '../../model/search';
import type { GridStore } from '../../store/grid-store';

/** Sorts a list that has no column heads. */
@Component({
  selector: 'grid-sorting',
  imports: [SelectInputComponent, TranslationComponent],
  template: `
    <translation t="grid.sorting.label" />
    @if (grid()?.initializationCompleted) {
      <select-input
        aria-label="grid.sorting.label"
        [iconColor]="BrontideColor.Black"
        [defaultOption]="current() ? null : unsorted"
        [options]="choices()"
        [value]="current()?.property ?? null"
        [disabled]="recordsLoading()"
        (onChange)="sortBy($event)"
      />
      @if (current(); as sorting) {
        <select-input
          class="direction"
          aria-label="grid.sorting.direction"
          [iconColor]="BrontideColor.Black"
          [options]="directions()"
          [value]="sorting.direction"
          [disabled]="recordsLoading()"
          (onChange)="setDirection($event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      white-space: nowrap;
    }

    translation,
    .direction {
      flex: none;
    }
  `,
})
export class GridSortingComponent {
  /**
   * May be missing, in which case only the label is drawn and the handlers do nothing.
   */
  readonly grid = input<GridStore | null>();
  readonly recordsLoading = input(false, { transform: flag });

  protected readonly BrontideColor = BrontideColor;
  /** The back end's own order. */
  protected readonly unsorted = { id: null, label: 'grid.sorting.none' };
  protected readonly choices = computed(() =>
    GridUtils.getSortChoices(this.grid()?.gridConfig?.columnDefinitions),
  );
  /**
   * Only the first sorting counts here; an empty list gives undefined, which hides the direction
   * field.
   */
  protected readonly current = computed(() => this.grid()?.view().controls.sorting[0]);
  protected readonly directions = computed(() => {
    const property = this.current()?.property;
    const columns = this.grid()?.gridConfig?.columnDefinitions;
    // A column may bring its own words for the directions, found by the key it is sorted by. Each
    // direction falls back by itself, so a column that names just one gets the general text for
    // the other.
    const labels = columns?.find(({ apiSortKey }) => apiSortKey === property)?.directionLabels;
    return Object.values(SortingDirection).map((id) => ({
      id,
      label: labels?.[id] ?? `grid.sorting.direction.${id}`,
    }));
  });

  protected sortBy(key: string | null): void {
    const choice = this.choices().find(({ id }) => id === key);
    // A null key, as the entry for no sorting has, is ignored. A key without a matching choice is
    // still sent, with an undefined direction.
    if (key) this.grid()?.sortByApiSortKey(key, choice?.data.initialDirection);
  }

  protected setDirection(direction: string | null): void {
    // Looking the text up among the known directions gives it back its type, and drops null or an
    // unknown value.
    const chosen = this.directions().find(({ id }) => id === direction);
    if (chosen) this.grid()?.setSortDirection(chosen.id);
  }
}
