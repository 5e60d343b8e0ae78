/*
 * Shows the first few active filters as removable tags in a single row. When there are more, a
 * clickable count follows that opens or closes the filters through the store.
 */
import { Component, computed, input } from '@angular/core';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import type { GridStore } from '../../store/grid-store';
import { GridActiveFilterCountDisplayComponent } from './grid-active-filter-count-display.component';

/**
 * With five tags, three are drawn and the count reads (5): it covers all active filters, not just
 * the two left out.
 */
const MOST = 3;

/** By what the records are narrowed, in one line while the filters are closed. */
@Component({
  selector: 'grid-filter-strip',
  imports: [FilterTagComponent, GridActiveFilterCountDisplayComponent],
  template: `
    @for (tag of tags().slice(0, MOST); track $index) {
      <filter-tag
        maxWidth="160px"
        [label]="tag.label"
        [isFixed]="grid().isDefaultTag(tag)"
        (removeClicked)="grid().clearFilterValuesByTag(tag)"
      />
    }
    @if (tags().length > MOST) {
      <grid-active-filter-count-display
        isClickable
        [grid]="grid()"
        (textClicked)="grid().toggleFilters()"
      />
    }
  `,
  styles: `
    :host {
      --tag-margin: 0;

      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-width: 0;
    }

    filter-tag {
      min-width: 0;
    }

    grid-active-filter-count-display {
      flex: none;
      color: var(--color-blue);
    }
  `,
})
export class GridFilterStripComponent {
  readonly grid = input.required<GridStore>();

  /**
   * A template sees members of its class, not constants of the module, so the limit is repeated
   * here.
   */
  protected readonly MOST = MOST;
  protected readonly tags = computed(() => this.grid().view().activeFilterTags);
}
