/*
 * Loads the price points of one vehicle and turns them into rows for the grid. setGid chooses the
 * vehicle and has to come before a search, which ends in fetchRecords: it saves the sorting, asks
 * the server for the rows in that order and maps the reply. The sorting is kept in local storage,
 * so the next list can begin with it.
 */
import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { throwIf } from '@app/core/utils/values';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import {
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortingDirection,
} from '@app/ui/grid/model/search';
import { EMPTY, Observable, map } from 'rxjs';
import type { PricePoints } from '../model/replies';
import { createTradeRecord } from './trade-record';

type Gid = number | string | null | undefined;

const STORAGE_KEY = 'trade-list-sorting';
const BY_DATE: SortInstruction[] = [{ property: 'date', direction: SortingDirection.Descending }];

/** What vehicles of the open trim were sold for of late. */
@Injectable({ providedIn: 'root' })
export class TradeListService extends BaseListDataService {
  override readonly defaultSortKey = 'date';

  private readonly tolvanService = inject(TolvanService);
  private readonly vexaService = inject(VexaService);
  private gid: Gid;

  setGid(gid: Gid): void {
    this.gid = gid;
  }

  getData(gid: Gid): Observable<PricePoints> {
    throwIf(!gid, 'gid is required.');
    return this.tolvanService.getRequest(`vehiclePricePoints/${gid}`);
  }

  fetchRawData(gid: Gid, sorting: readonly SortInstruction[]): Observable<PricePoints> {
    throwIf(!gid, 'gid is required.');
    // The direction is that of the first instruction: descending is sent as 1, anything else as 2,
    // an empty sorting included.
    return this.tolvanService.getRequest(`vehiclePricePoints/${gid}`, {
      sort_col: this.getSortCol(sorting),
      sort_dir: sorting[0]?.direction === SortingDirection.Descending ? 1 : 2,
    });
  }

  getInitialSorting(): SortInstruction[] {
    return this.getSavedSorting() ?? BY_DATE;
  }

  getSavedSorting(): SortInstruction[] | null {
    // Unreadable JSON and a storage that throws both end in null. A missing entry is parsed as
    // 'null' and then fails isSorting.
    try {
      const saved: unknown = JSON.parse(localStorage.getItem(STORAGE_KEY) ?? 'null');
      return isSorting(saved) ? saved : null;
    } catch {
      return null;
    }
  }

  persistSortingPreference(sorting: readonly SortInstruction[]): void {
    localStorage.setItem(STORAGE_KEY, JSON.stringify(sorting, null, 2));
  }

  protected override fetchRecords({ sorting }: SearchControls): Observable<SearchResponse> {
    // EMPTY completes without a value, so there is no request, no response and no saved sorting.
    if (!this.gid) return EMPTY;
    this.persistSortingPreference(sorting);
    return this.fetchRawData(this.gid, sorting).pipe(
      map(({ vehicles = [] }) => {
        // Read for each reply, so the rows take the unit that holds when they arrive.
        const unit = this.vexaService.odometerUnits;
        return { pager: null, records: vehicles.map((point) => createTradeRecord(point, unit)) };
      }),
    );
  }
}

/**
 * Storage can hold any JSON, so each entry must have a property and a direction. An empty list is
 * refused, which lets the date take over.
 */
const isSorting = (value: unknown): value is SortInstruction[] =>
  Array.isArray(value) &&
  value.length > 0 &&
  value.every((entry: Partial<SortInstruction> | null) => entry?.property && entry.direction);
