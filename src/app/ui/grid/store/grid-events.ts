import { assertRequired } from '@app/core/utils/values';
import type { GridActionEvent } from '@app/ui/forms/base/actions';
import { Observable, Subject, filter } from 'rxjs';
import type { GridConfig } from '../model/config';
import { GridRecord, recordId } from '../model/record';

export interface CellRefresh {
  record: GridRecord;
  event: GridActionEvent;
}

/** Which action events a subscriber wants; the parts left out take any. */
export interface ActionEventFilter {
  gridId: string;
  actionId?: string | null;
  recordId?: string | number | null;
  cellRefresh?: boolean | null;
}

/** What is done with the records of lists, told to whoever carries it out or shows it. */
export class GridEvents {
  private readonly events = new Subject<GridActionEvent>();

  trigger(event: GridActionEvent): void {
    this.events.next(event);
  }

  matching(wanted: ActionEventFilter): Observable<GridActionEvent> {
    assertRequired(wanted, 'props is required.');
    assertRequired(wanted.gridId, 'props.gridId is required.');
    const { gridId, actionId, recordId, cellRefresh } = wanted;
    return this.events.pipe(
      filter((event) => event.gridId === gridId),
      filter((event) => actionId == null || event.actionId === actionId),
      filter((event) => recordId == null || event.recordIds.map(String).includes(String(recordId))),
      filter((event) => cellRefresh == null || !!event.cellRefresh === cellRefresh),
    );
  }
}

/** The records once the event has changed those that it is about. */
export function refreshRecords(
  records: readonly GridRecord[],
  event: GridActionEvent,
  reducer: GridConfig['eventReducer'],
): { records: GridRecord[]; changed: GridRecord[] } {
  const ids = event.recordIds.map(String);
  const changed: GridRecord[] = [];
  const refreshed = records.map((record) => {
    if (!ids.includes(recordId(record) ?? '')) return record;
    const next = reducer(record, event);
    changed.push(next);
    return next;
  });
  return { records: refreshed, changed };
}
