/*
 * Turns column definitions and records into what heads and rows need, and passes clicks on to the
 * parent and column moves to the grid store. The displayed ids are resolved to definitions first,
 * and cell classes, drag flags, tracks and least width are computed from these. From the scroll
 * position it also estimates which rows and columns to draw first. The DrawingQueue is provided
 * here, so each table has its own for the cells that wait.
 */
import { Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { ColumnDefinition, GridTableOptions } from '../../model/config';
import { GridRecord, recordId } from '../../model/record';
import { SortInstruction, SortingDirection } from '../../model/sorting';
import type { SwipeDirection } from '../../model/swipe-direction';
import type { GridColumn, GridStore } from '../../store/grid-store';
import { ColumnDragDirective } from './column-drag.directive';
import { columnTracks, countWithin, leastTableWidth } from './column-tracks';
import { DrawingQueue } from './drawing-queue';
import type { RecordCheck } from './generic-cell.component';
import { GenericHeaderCellComponent } from './generic-header-cell.component';
import { GenericRowComponent } from './generic-row.component';
import { toTableColumn } from './table-column';

/** So few that a phone soon answers the next press. Those below them follow. */
const PHONE_ROWS = 4;

/** The records of a page as rows, under a head that sorts and reorders the columns. */
@Component({
  selector: 'generic-table',
  imports: [
    ColumnDragDirective,
    GenericHeaderCellComponent,
    GenericRowComponent,
    RowKeysDirective,
    TranslatePipe,
  ],
  templateUrl: './generic-table.component.html',
  styleUrl: './generic-table.component.scss',
  providers: [DrawingQueue],
})
export class GenericTableComponent {
  readonly grid = input.required<GridStore>();
  readonly options = input.required<GridTableOptions>();
  readonly allColumns = input.required<readonly GridColumn[]>();
  readonly displayedColumns = input.required<readonly string[]>();
  readonly records = input.required<readonly GridRecord[]>();
  readonly selectedRecords = input<Record<string, boolean>>({});
  readonly swipeDirections = input<Record<string, SwipeDirection | null>>({});
  readonly currentSorting = input<SortInstruction | null>();
  readonly headerRowVisible = input(true);
  readonly verticalCellBorderVisible = input(false);
  readonly recordsLoading = input(false);
  readonly isMobile = input<boolean | null>(false);

  readonly onColumnHeadClicked = output<string>();
  readonly onRecordClicked = output<GridRecord>();
  readonly onRecordChecked = output<RecordCheck>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * The order is that of displayedColumns; an id without a definition yields an empty array, which
   * flatMap drops.
   */
  protected readonly columns = computed(() => {
    const definitions = new Map(this.allColumns().map(({ id, colDef }) => [id, colDef]));
    return this.displayedColumns().flatMap((id) => definitions.get(id) ?? []);
  });
  protected readonly tableColumns = computed(() => {
    const { truncateCells } = this.options();
    return this.columns().map((column) => toTableColumn(column, truncateCells));
  });
  protected readonly draggable = computed(() =>
    this.columns().map(({ dragEnabled }) => this.options().draggableColumns && dragEnabled),
  );
  protected readonly tracks = computed(() => columnTracks(this.columns()));
  protected readonly leastWidth = computed(() => leastTableWidth(this.columns()));
  protected readonly rows = computed(() =>
    this.records().map((record) => ({ id: recordId(record), record })),
  );
  /** The rows and columns that the user sees now. Other records will begin at the top. */
  protected readonly inSight = computed(() => {
    if (this.options().isDrawnAtOnce) return { hasRow: () => true, columnCount: Infinity };
    const { length } = this.rows();
    // Positions are read from the DOM, which signals don't track: scrolling alone doesn't
    // recompute this, but new rows, columns or options do.
    const box = this.host.parentElement;
    const { scrollTop = 0, clientHeight = 0, scrollLeft = 0, clientWidth = 0 } = box ?? {};
    // The share of the height scrolled past, as a row index: 200 rows with 4000 of 8000 px
    // scrolled give 100. The 1 keeps a host without height from dividing by zero.
    const first = Math.floor((length * scrollTop) / (this.host.offsetHeight || 1));
    const least = parseFloat(this.options().bodyRowHeight);
    // On phones the place that somebody comes back to depends on all rows above it.
    const isBack = this.isMobile() && !this.host.querySelector('generic-row');
    // Coming back to 800 px with rows of 40 px counts 20 rows above, which makes 24 with
    // PHONE_ROWS.
    const above = isBack ? this.grid().scrollTop / least : 0;
    // Off phones, 600 px with rows of 40 px give 15 + 1 = 16; the extra row covers one cut by the
    // edge.
    const below = this.isMobile() ? PHONE_ROWS : (clientHeight || innerHeight) / least + 1;
    const count = Math.ceil(above + below);
    // Rows at the top and rows at the scroll position both count: with first at 100 and count at
    // 16, these are 0 to 15 and 100 to 115.
    const hasRow = (index: number) => index < count || (index >= first && index < first + count);
    const right = scrollLeft + (clientWidth || innerWidth);
    return { hasRow, columnCount: countWithin(right, this.columns()) };
  });

  /**
   * Without the check for a key, a column that has none would match when nothing is sorted, since
   * undefined equals undefined.
   */
  protected isSortedBy({ isSortable, apiSortKey }: ColumnDefinition): boolean {
    return isSortable && !!apiSortKey && apiSortKey === this.currentSorting()?.property;
  }

  /**
   * No sorting at all reads as ascending, so the answer means something only for a column that
   * isSortedBy accepts.
   */
  protected spokenSorting(): 'ascending' | 'descending' {
    const isDescending = this.currentSorting()?.direction === SortingDirection.Descending;
    return isDescending ? 'descending' : 'ascending';
  }

  protected headClass({ dataType, headerCellClass }: ColumnDefinition): string {
    return `head-cell ${dataType} ${headerCellClass ?? ''}`;
  }

  protected clickCell(column: ColumnDefinition, record: GridRecord): void {
    if (ColumnDefinition.isCheckbox(column) || isTextSelected()) return;
    if (this.isMobile() && this.options().mobileRowClickHandledByChildComponent) return;
    this.onRecordClicked.emit(record);
  }

  protected openByKey({ target, currentTarget }: Event, record: GridRecord): void {
    // Keys pressed in a control inside the row bubble up to it and must not open the record.
    if (target === currentTarget) this.onRecordClicked.emit(record);
  }

  /**
   * Places count the displayed columns, while the store is given indexes in allColumns. With a, b,
   * c shown as a, c, place 1 becomes index 2; a place without a column becomes -1.
   */
  protected moveColumn(drop: { from: number; to: number }): void {
    const indexOf = (place: number) =>
      this.allColumns().findIndex(({ id }) => id === this.columns()[place]?.id);
    this.grid().moveColumn(indexOf(drop.from), indexOf(drop.to));
  }
}

/** Somebody marks a text to copy it, and wants no record opened. */
function isTextSelected(): boolean {
  // A mere click leaves a caret or no selection, so only marked text counts.
  return getSelection()?.type === 'Range';
}
