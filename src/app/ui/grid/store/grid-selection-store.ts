/*
 * Keeps the ticked rows, the open row and refreshed records in the grid state, and passes action
 * events on to whoever subscribed. Ticking, ticking all and clearing meet in setSelection, which
 * brings count, "all" flag and row actions up to date together. Actions run through one private
 * subject: triggerGridAction feeds it and actionEvents$ filters it by grid, action and record.
 * Refreshing cells is such a subscription too, one that replaces the touched records in the state.
 * The subjects replay nothing, so subscribers must be there before an event is sent.
 */
import { Injectable } from '@angular/core';
import { assertRequired } from '@app/core/utils/values';
import type { GridAction, GridActionEvent } from '@app/ui/forms/base/actions';
import { Observable, Subject, filter, takeUntil } from 'rxjs';
import type { GridConfig } from '../model/config';
import { GridRecord, markRecordChanged, recordId } from '../model/record';
import { SwipeDirection, nextSwipeDirection } from '../model/swipe-direction';
import type { GridState } from './grid-state';
import { GridStateStore } from './grid-state-store';

export interface CellRefresh {
  record: GridRecord;
  event: GridActionEvent;
}

/** Which action events a subscriber wants; the parts left out take any. */
export interface ActionEventFilter {
  gridId: string;
  actionId?: string | null;
  /**
   * Compared as text, so 12 finds an event for "12".
   */
  recordId?: string | number | null;
  /**
   * False takes only events without the mark, as a missing mark counts as false; null takes both
   * kinds.
   */
  cellRefresh?: boolean | null;
}

/** The rows that are ticked, drawn open or changed, and what can be done with them. */
@Injectable()
export abstract class GridSelectionStore extends GridStateStore {
  readonly selectedRecordCount$ = new Subject<number>();
  readonly cellRefreshEvent$ = new Subject<CellRefresh>();
  private readonly actions = new Subject<GridActionEvent>();

  onRowChecked({ id, isSelected }: { id: string | number | null; isSelected: boolean }): void {
    // Only null and undefined are turned away; the id 0 is a valid one.
    if (id == null) return;
    // An unticked row stays in the record with false, which is why readers test the value and not
    // just the key.
    this.setSelection({ ...this.state.selectedRecords, [id]: isSelected });
  }

  selectAllRecords(isSelected: boolean): void {
    // Records without an id cannot be ticked this way. The result replaces the former selection,
    // so ids outside the present records drop out.
    const ids = this.state.records.map(recordId).filter((id) => id !== null);
    this.setSelection(Object.fromEntries(ids.map((id) => [id, isSelected])));
  }

  clearSelectedRecords(): void {
    this.setSelection({});
  }

  private setSelection(selectedRecords: Record<string, boolean>): void {
    const { records } = this.state;
    // With { 7: true, 8: false } this is 1.
    const selectedCount = Object.values(selectedRecords).filter(Boolean).length;
    const isSelected = (record: GridRecord) => !!selectedRecords[recordId(record) ?? ''];
    // Without the length check an empty list would count as fully selected, since every() is true
    // for no records.
    const allRecordsSelected = records.length > 0 && records.every(isSelected);
    const selection = { selectedRecords, selectedCount, allRecordsSelected };
    // Worked out from the state with the new selection already in it, because an override may
    // choose the actions by what is ticked.
    const availableRowActions = this.recalculateAvailableRowActions({
      ...this.state,
      ...selection,
    });
    this.setState({ ...selection, availableRowActions });
    // Sent after the state is set, so a subscriber that reads the state finds the matching
    // selection.
    this.selectedRecordCount$.next(selectedCount);
  }

  /** The actions offered for the selection of the given state. */
  recalculateAvailableRowActions(_state: GridState | null): GridAction[] {
    // A copy, so that changing the returned list leaves the configuration alone.
    return [...(this.gridConfig?.rowActions ?? [])];
  }

  /** The records that an action takes of the selection. */
  getSelectedRecordIdsForAction(_gridId: string, _actionId: string, state: GridState): string[] {
    // Ids come back as text even if the rows were ticked with numbers, because they are object
    // keys.
    return Object.keys(state.selectedRecords).filter((id) => state.selectedRecords[id]);
  }

  hasAvailableRowActions$(): Observable<boolean> {
    return this.select$(
      ({ selectedCount, availableRowActions }) =>
        selectedCount > 0 && availableRowActions.length > 0,
    );
  }

  triggerActionWithSelectedRecords(gridId: string, actionId: string): void {
    const recordIds = this.getSelectedRecordIdsForAction(gridId, actionId, this.state);
    this.triggerGridAction({ gridId, actionId, recordIds });
  }

  triggerGridAction(event: GridActionEvent): void {
    this.actions.next(event);
  }

  actionEvents$(wanted: ActionEventFilter): Observable<GridActionEvent> {
    assertRequired(wanted, 'props is required.');
    assertRequired(wanted.gridId, 'props.gridId is required.');
    const { gridId, actionId, recordId: id, cellRefresh } = wanted;
    return this.actions.pipe(
      filter((event) => event.gridId === gridId),
      filter((event) => actionId == null || event.actionId === actionId),
      filter((event) => id == null || event.recordIds.map(String).includes(String(id))),
      filter((event) => cellRefresh == null || !!event.cellRefresh === cellRefresh),
    );
  }

  /**
   * The subscription lasts until end$ emits; its mere completion does not end it.
   */
  subscribeToCellRefreshEvents(
    end$: Observable<unknown>,
    gridId: string,
    reducer: GridConfig['eventReducer'],
  ): void {
    this.actionEvents$({ gridId, cellRefresh: true })
      .pipe(takeUntil(end$))
      .subscribe((event) => this.refreshRecords(event, reducer));
  }

  private refreshRecords(event: GridActionEvent, reducer: GridConfig['eventReducer']): void {
    const ids = event.recordIds.map(String);
    const records = this.state.records.map((record) => {
      if (!ids.includes(recordId(record) ?? '')) return record;
      const refreshed = reducer(record, event);
      // If the reducer returned the same object, its identity shows no change, so the record is
      // marked instead.
      if (refreshed === record) markRecordChanged(record);
      return refreshed;
    });
    const changed = records.filter((record) => ids.includes(recordId(record) ?? ''));
    // An event for records that are not in this list leaves the state untouched.
    if (!changed.length) return;
    // These go out before the new list is in the state, so a listener should take the record from
    // the event.
    for (const record of changed) this.cellRefreshEvent$.next({ record, event });
    this.setState({ records });
  }

  /** One row at most stays open. */
  onSwipe(direction: SwipeDirection | null, id: string | number): void {
    const table = this.gridConfig?.options.table;
    if (!table) return;
    if (table.multipleSwipeRowsAllowed) throw new Error('Multiple swipe rows not implemented.');
    const next = nextSwipeDirection(this.state.swipeDirections[id], direction, table);
    // The whole map is replaced, which closes any other row: with row 5 open, a swipe on row 8
    // leaves an entry for 8 alone.
    this.setState({ swipeDirections: { [id]: next } });
  }
}
