/*
 * Forwards what happens on a phone row for its current record: swipes and actions go to the
 * GridStore, opening goes to the list's data service, and a handler does nothing when the record
 * or id it needs is absent.
 */
import { Directive, computed, inject } from '@angular/core';
import { BaseListDataService } from '../../list/base-list-data-service';
import { GridRecord, recordId } from '../../model/record';
import { swipeDirectionFromGesture } from '../../model/swipe-direction';
import { GridStore } from '../../store/grid-store';
import { BaseGridCellComponent } from '../table/base-grid-cell.component';

/** Base of the lists' phone rows: what their `mobile-row-shell` reports reaches the grid. */
@Directive()
export abstract class BaseMobileRowDirective<
  Row extends object = GridRecord,
> extends BaseGridCellComponent<Row> {
  protected readonly grid = inject(GridStore);
  protected readonly dataService = inject(BaseListDataService);

  /**
   * Stays empty without a config, a record or isActionFor: the optional call then yields
   * undefined, which filter drops.
   */
  protected readonly actions = computed(() => {
    const { rowActions = [], isActionFor } = this.grid.gridConfig ?? {};
    const record = this.record();
    return rowActions.filter(({ id }) => record && isActionFor?.(record, id));
  });

  protected handleSwipe({ direction }: { direction: number }): void {
    const id = recordId(this.record());
    if (id) this.grid.onSwipe(swipeDirectionFromGesture(direction), id);
  }

  protected handleAction(actionId: string): void {
    const id = recordId(this.record());
    const gridId = this.grid.gridConfig?.id;
    // The store takes a list of ids; a single row sends just its own.
    if (id && gridId) this.grid.triggerGridAction({ gridId, actionId, recordIds: [id] });
  }

  protected openRecord(): void {
    const record = this.record();
    if (record) void this.dataService.handleRowClick(record);
  }
}
