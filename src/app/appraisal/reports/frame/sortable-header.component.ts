/*
 * Shows a column's label as a button with an arrow for the current sort, and asks for another sort
 * on a click. The direction is derived from sortData, which the parent owns, so the arrow turns
 * only when the parent passes the new sort back in.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SortingDirection } from '@app/ui/grid/model/search';
import { SortingIndicatorComponent } from '@app/ui/grid/view/table/sorting-indicator.component';
import { type ReportSort, ReportSortDirection } from '../model/report-records';

const { None, Asc, Desc } = ReportSortDirection;
/**
 * No arrow for an unsorted column; the others translate the report's numbers into the direction
 * that the indicator understands.
 */
const ARROWS = {
  [None]: null,
  [Asc]: SortingDirection.Ascending,
  [Desc]: SortingDirection.Descending,
};

/** The head of a column that sorts the report. */
@Component({
  selector: 'sortable-header',
  imports: [SortingIndicatorComponent, TranslationComponent],
  template: `
    <button type="button" (click)="sort()">
      <translation [t]="label()" />
      @if (arrow(); as arrow) {
        <sorting-indicator [direction]="arrow" />
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }

    button {
      display: inline-flex;
      flex-wrap: wrap;
      gap: 0 2px;
      align-items: center;
      max-width: 100%;
      cursor: pointer;
    }

    @media (pointer: coarse) {
      button {
        min-width: 40px;
        min-height: 40px;
      }
    }

    /* What is wider than its column hangs over at the left, above the line of its neighbour. */
    :host-context(.number),
    :host-context(.number) button {
      justify-content: flex-end;
    }

    :host(.sorted) {
      color: var(--color-blue);

      translation {
        text-decoration: underline;
      }
    }
  `,
  host: { '[class.sorted]': 'direction() !== None' },
})
export class SortableHeaderComponent {
  readonly label = input.required<string>();
  /**
   * Compared with sort_col and sent back as such, so it has to be the key that the report sorts
   * by, not the label.
   */
  readonly column = input.required<string>();
  readonly sortData = input.required<ReportSort>();

  readonly onSort = output<ReportSort>();

  /**
   * Host and template expressions reach only members of the class, so the constant is repeated
   * here for the sorted class.
   */
  protected readonly None = None;
  /**
   * At most the column named in sort_col has a direction; for the others it is None, even while
   * the report is sorted.
   */
  protected readonly direction = computed(() => {
    const { sort_col, sort_dir } = this.sortData();
    return sort_col === this.column() ? sort_dir : None;
  });
  protected readonly arrow = computed(() => ARROWS[this.direction()]);

  protected sort(): void {
    // Ascending turns to descending, anything else to ascending. On a column sorted with 0 a click
    // emits 1, the next one 0 again; the way back to unsorted is not offered.
    const sort_dir = this.direction() === Asc ? Desc : Asc;
    this.onSort.emit({ sort_col: this.column(), sort_dir });
  }
}
