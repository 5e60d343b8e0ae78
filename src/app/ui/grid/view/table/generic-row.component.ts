/*
 * Draws a record's cells in up to two steps, so that a long table needn't build all of them at
 * once. On init a row in sight gets its first columns while the rest wait in the DrawingQueue; a
 * row out of sight starts empty and waits as a whole. The signal drawnColumns holds how many may
 * be drawn, and the cells follow it. Clicks are caught on the row and traced back to a column by
 * position.
 */
import {
  Component,
  ElementRef,
  OnDestroy,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import type { ColumnDefinition } from '../../model/config';
import type { GridRecord } from '../../model/record';
import type { SwipeDirection } from '../../model/swipe-direction';
import { cellText } from './cell-text';
import { DrawingQueue } from './drawing-queue';
import { GenericCellComponent, RecordCheck } from './generic-cell.component';
import type { TableColumn } from './table-column';

/** One record of a table. */
@Component({
  selector: 'generic-row',
  imports: [GenericCellComponent],
  template: `
    @for (cell of cells(); track cell.column.id) {
      @let column = cell.column;
      @if (column.isPlain) {
        <div role="gridcell" [attr.class]="column.class" [style]="column.style">
          {{ cell.text }}
        </div>
      } @else {
        <div role="gridcell" [attr.class]="column.class" [style]="column.style">
          <generic-cell
            [class]="column.definition.bodyCellClass"
            [style]="column.definition.bodyCellStyle"
            [columnDefinition]="column.definition"
            [record]="record()"
            [isSelected]="isSelected()"
            [swipeDirection]="swipeDirection()"
            (onChecked)="checked.emit($event)"
          />
        </div>
      }
    }
  `,
  styleUrls: ['./generic-row.component.scss', './cell-classes.scss'],
  host: {
    role: 'row',
    '[attr.aria-busy]': 'cells().length ? null : true',
    '(click)': 'click($event)',
  },
})
export class GenericRowComponent implements OnInit, OnDestroy {
  readonly columns = input.required<readonly TableColumn[]>();
  readonly record = input.required<GridRecord>();
  readonly isSelected = input(false);
  readonly swipeDirection = input<SwipeDirection | null>(null);
  readonly isInSight = input(true);
  /** So many cells are drawn as soon as the row is seen; the others may wait. */
  readonly columnsInSight = input(Infinity);

  readonly checked = output<RecordCheck>();
  readonly cellClicked = output<ColumnDefinition>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly texts = inject(TranslationService);
  private readonly queue = inject(DrawingQueue);

  private readonly drawnColumns = signal(0);
  /**
   * An arrow function, because the queue gets it as a bare callback and it must keep its own
   * "this".
   */
  private readonly drawAll = () => this.drawnColumns.set(Infinity);

  /**
   * Plain columns get their text here; the others get null and leave the value to generic-cell.
   */
  protected readonly cells = computed(() =>
    this.columns()
      .slice(0, this.drawnColumns())
      .map((column) => ({
        column,
        text: column.isPlain ? cellText(column.definition, this.record(), this.texts) : null,
      })),
  );

  ngOnInit(): void {
    // With 12 columns and columnsInSight at 5, five cells are drawn now, and 5 < 12 queues the
    // rest. Out of sight the count stays 0.
    if (this.isInSight()) this.drawnColumns.set(this.columnsInSight());
    if (this.drawnColumns() < this.columns().length) this.queue.add(this.host, this.drawAll);
    // Columns that the user adds later come, too.
    else this.drawAll();
  }

  /**
   * Leaves no drawing pending for a row that goes before its turn has come.
   */
  ngOnDestroy(): void {
    this.queue.remove(this.host);
  }

  /** One listener for the row: thousands of cells need none of their own. */
  protected click({ target }: Event): void {
    // Cells stand in column order from the first on, so the index fits columns() even while only
    // some are drawn. A click beside the cells gives -1, which finds no column.
    const index = [...this.host.children].findIndex((cell) => cell.contains(target as Node));
    const column = this.columns()[index];
    if (column) this.cellClicked.emit(column.definition);
  }
}
