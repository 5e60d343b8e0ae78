/*
 * Draws a report as a virtually scrolled grid in which every row of the total has a place, loaded
 * or not. Scrolling emits the window of rows in sight, and the rows that the page then loads come
 * back through the inputs. Sort, selection and activation are likewise only emitted; the table
 * keeps no copy of them. On its first drawing it scrolls once to firstRow.
 */
import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { GridPhotoComponent } from '@app/ui/grid/view/table/grid-photo.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { take } from 'rxjs';
import type { ReportSort } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import type { RowWindow } from '../model/server-paged-report';
import { SortableHeaderComponent } from './sortable-header.component';
import type { CellValue, TableColumn } from './table-column';

/**
 * In pixels. The number of rows in sight is worked out from it, so the drawn rows must really be
 * this high.
 */
const ROW_HEIGHT = 48;
/**
 * The minimum of 0 lets a column become narrower than its content, so that long texts don't push
 * the grid beyond its width.
 */
const WIDTHS = { wide: 'minmax(0, 3fr)', narrow: '60px' };

export interface PageEvent {
  window: RowWindow;
  offset: number;
}

/** Is as high as all rows of the report; those not loaded yet stay empty. */
@Component({
  selector: 'report-table',
  imports: [
    NumberDisplayPipe,
    GridCheckboxComponent,
    GridPhotoComponent,
    LabelPipe,
    RowKeysDirective,
    ScrollingModule,
    SortableHeaderComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './report-table.component.html',
  styleUrl: './report-table.component.scss',
})
export class ReportTableComponent<Row extends ReportRow> {
  readonly columns = input.required<readonly TableColumn<Row>[]>();
  readonly rows = input.required<readonly Row[]>();
  readonly total = input<number>();
  readonly sortData = input.required<ReportSort>();
  readonly hasCheckboxes = input(false, { transform: flag });
  readonly hasRowAction = input(false, { transform: flag });
  readonly selected = input<readonly Row[]>([]);
  /** Where the table begins when it is drawn. */
  readonly firstRow = input(0);
  readonly openedId = input<number | null>(null);

  readonly page = output<PageEvent>();
  readonly onSort = output<ReportSort>();
  readonly onActivate = output<Row>();
  readonly onSelect = output<readonly Row[]>();

  private readonly viewport = viewChild(CdkVirtualScrollViewport);

  protected readonly ROW_HEIGHT = ROW_HEIGHT;
  /**
   * Fills up to the total with null. With a total of 3 and one loaded row, the list is that row,
   * null, null. Without a total, only the loaded rows count.
   */
  protected readonly items = computed(() => {
    const rows = this.rows();
    return Array.from({ length: this.total() ?? rows.length }, (_, index) => rows[index] ?? null);
  });
  /**
   * With checkboxes, a wide, a number and a text column this gives '30px minmax(0, 3fr) minmax(0,
   * 1fr) minmax(0, 1.6fr)'. A given width wins over the kind.
   */
  protected readonly template = computed(() => {
    const widths = this.columns().map(({ width, kind }) =>
      width ? WIDTHS[width] : `minmax(0, ${kind === 'number' ? 1 : 1.6}fr)`,
    );
    return [...(this.hasCheckboxes() ? ['30px'] : []), ...widths].join(' ');
  });
  /**
   * Compares numbers only, so the selection must consist of rows from this list. An empty table
   * doesn't count as fully selected.
   */
  protected readonly areAllSelected = computed(
    () => this.rows().length > 0 && this.selected().length === this.rows().length,
  );

  constructor() {
    // Kept for the inner afterNextRender, which runs in a subscription, outside the injection
    // context, and would throw without it.
    const injector = inject(Injector);
    afterNextRender(() => {
      const [viewport, first] = [this.viewport(), this.firstRow()];
      if (!viewport || !first) return;
      // It is as high as its rows once the first of them are drawn.
      const scroll = () => viewport.scrollToIndex(first);
      // Only the first drawn range counts; later ones come from scrolling, and following them
      // would pull the user back to the first row.
      const drawing = viewport.renderedRangeStream.pipe(take(1));
      drawing.subscribe(() => afterNextRender(scroll, { injector }));
    });
  }

  /** Its first texts: a vehicle's year, make and model. */
  protected nameOf(row: Row): string {
    // Columns without a kind are taken as texts; one marked 'text' explicitly is passed over.
    const texts = this.columns().filter(({ kind }) => !kind);
    return texts
      .slice(0, 3)
      .flatMap(({ read }) => this.asList(read(row)))
      .join(' ');
  }

  /**
   * With 600 pixels, 12.5 rows are rounded up to 13; from row 30 on, the window is 30 to 43 and
   * the offset 2. At least one row is assumed, as a viewport without height would otherwise mean a
   * division by zero.
   */
  protected reportPage(first: number, viewport: CdkVirtualScrollViewport): void {
    const visible = Math.max(1, Math.ceil(viewport.getViewportSize() / ROW_HEIGHT));
    this.page.emit({
      window: { first, last: first + visible },
      offset: Math.floor(first / visible),
    });
  }

  protected toggleAll(): void {
    this.onSelect.emit(this.areAllSelected() ? [] : this.rows());
  }

  protected toggle(row: Row): void {
    // Rows are compared as objects, so a row loaded anew is not the one selected before. A newly
    // chosen row goes to the end of the list.
    const others = this.selected().filter((one) => one !== row);
    this.onSelect.emit(this.selected().includes(row) ? others : [...others, row]);
  }

  protected activate(row: Row | null): void {
    // Places not loaded yet hold null and can't be activated.
    if (row && this.hasRowAction()) this.onActivate.emit(row);
  }

  /** Rows share their elements while scrolling, so a picture that loads comes back. */
  protected showIfLoaded({ target, type }: Event): void {
    (target as HTMLElement).style.visibility = type === 'load' ? '' : 'hidden';
  }

  protected asList(value: CellValue): readonly UiText[] {
    return (Array.isArray(value) ? value : [value]) as readonly UiText[];
  }
}
