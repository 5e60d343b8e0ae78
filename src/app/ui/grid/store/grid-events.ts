import { assertRequired } from '@app/core/utils/values';
import type { GridActionEvent } from '@app/ui/forms/base/actions';
import { Observable, Subject, filter } from 'rxjs';
import type { GridRecord } from '../model/record';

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
