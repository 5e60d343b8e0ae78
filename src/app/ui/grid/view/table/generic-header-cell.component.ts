/*
 * Chooses between three heads by data type and flags: the select-all box for a checkbox column, a
 * button for a sortable one, and otherwise the bare label. The checkbox test comes first, so a
 * sortable checkbox column gets no sort button. No sorting state is kept here: the button only
 * emits, and the arrow follows the inputs.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { CellDataType } from '../../model/config';
import { SortingDirection } from '../../model/sorting';
import type { GridStore } from '../../store/grid-store';
import { SelectAllRecordsCheckboxComponent } from './select-all-records-checkbox.component';
import { SortingIndicatorComponent } from './sorting-indicator.component';

/** The head of a column, in tables of grids and in others. */
@Component({
  selector: 'generic-header-cell',
  imports: [SelectAllRecordsCheckboxComponent, SortingIndicatorComponent, TranslationComponent],
  template: `
    @if (isCheckbox()) {
      @if (grid(); as grid) {
        <select-all-records-checkbox [grid]="grid" />
      }
    } @else if (isSortable()) {
      <button type="button" class="label" (click)="onSortChange.emit()">
        <span class="text"><translation [t]="label()" /></span>
        @if (isSorted()) {
          <sorting-indicator class="arrow" [direction]="sortingDirection()" />
        }
      </button>
    } @else if (label()) {
      <span class="text"><translation [t]="label()" /></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      flex: 1;
      align-self: stretch;
      justify-content: inherit;
      min-width: 0;
    }

    /* All of the head sorts; the arrow has a place of its own. */
    .label {
      display: flex;
      flex: 1;
      align-items: center;
      align-self: stretch;
      justify-content: inherit;
      min-width: 0;
      padding-right: 12px;
      cursor: pointer;
    }

    .text {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
    }

    .arrow {
      width: 12px;
      margin-right: -12px;
    }
  `,
  host: { '[style.width]': 'width()', '[style.min-width]': 'minWidth()' },
})
export class GenericHeaderCellComponent {
  /** Only for the head of the selection column. */
  readonly grid = input<GridStore | null>();
  /**
   * Bound to the host's inline style; null takes the property away and leaves the flex rules to
   * size the head.
   */
  readonly width = input<string | null>();
  readonly minWidth = input<string | null>();
  readonly allRecordsSelected = input(false, { transform: flag });
  readonly dataType = input<CellDataType | null>();
  /**
   * Without a label an unsortable head stays empty, while a sortable one still draws its button.
   */
  readonly label = input<UiText>();
  readonly isSortable = input(false, { transform: flag });
  readonly isSorted = input(false, { transform: flag });
  /**
   * Has an effect only on a head that is both sortable and sorted; a checkbox head ignores it.
   */
  readonly sortingDirection = input<SortingDirection | null>();

  /**
   * Carries neither column nor direction, so the listener has to know which head it is bound to.
   */
  readonly onSortChange = output();

  protected readonly isCheckbox = computed(() => this.dataType() === CellDataType.checkbox);
}
