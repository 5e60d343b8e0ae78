import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { describeFailure } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { BehaviorSubject, EMPTY, ObservableInput, Subscription, defer, from } from 'rxjs';
import type { GridRecord } from '../model/record';
import {
  GridUtils,
  Pager,
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortInstructionUtils,
  SortingDirection,
} from '../model/search';

type Sorting = readonly SortInstruction[] | null | undefined;

/**
 * Fetches the records of one list. A list says in `fetchRecords` how its back end is asked; the
 * rest, such as late answers and failures, is done here.
 */
export abstract class BaseListDataService extends BaseService {
  /** Null while there is nothing to show yet. */
  readonly searchResponse$ = new BehaviorSubject<SearchResponse | null>(null);
  /** What the search under way, or else the last one, asked for. */
  readonly controls$ = new BehaviorSubject<SearchControls | null>(null);
  readonly loading$ = new BehaviorSubject(false);

  /** Sorts when the controls don't. */
  readonly defaultSortKey: string | null = null;
  /** Whether the filters hold together with a search term. */
  readonly hasFilteredSearch: boolean = true;
  /** The refusal that the list's own component for an empty list explains. */
  readonly explainedHttpCode: number | null = null;
  /** What the console says of a search that failed. */
  protected readonly failureMessage: string = 'Failed to load the list';

  private running = Subscription.EMPTY;

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.forgetSearch());
  }

  get controls(): SearchControls | null {
    return this.controls$.value;
  }

  setControls(controls: SearchControls | null): void {
    this.controls$.next(controls);
  }

  get isLoading(): boolean {
    return this.loading$.value;
  }

  setLoading(isLoading: boolean): void {
    this.loading$.next(isLoading);
  }

  /** A new search takes the place of one that still runs. */
  search(controls: SearchControls): void | Promise<void> {
    this.running.unsubscribe();
    this.setControls(controls);
    this.setLoading(true);
    this.running = defer(() => from(this.fetchRecords(controls))).subscribe({
      next: (response) => this.receive(response),
      error: (error) => this.fail(error),
      complete: () => this.setLoading(false),
    });
  }

  /**
   * Asks the back end for what the controls describe. May answer more than once, such as with the
   * records first and the total afterwards.
   */
  protected fetchRecords(_controls: SearchControls): ObservableInput<SearchResponse> {
    return EMPTY;
  }

  private receive(response: SearchResponse): void {
    this.setLoading(false);
    this.setSearchResponse(response);
  }

  /** The rows of the search before must not stand under the controls of this one. */
  protected fail(error: unknown): void {
    console.error(this.failureMessage, describeFailure(error));
    const httpCode = error instanceof HttpErrorResponse ? error.status : 0;
    const pager = this.controls && this.updatePagination(this.controls.pagination, 0);
    this.receive({ records: [], pager, httpCode });
  }

  protected forgetSearch(): void {
    this.running.unsubscribe();
    this.setLoading(false);
    this.setControls(null);
    this.clearRecords();
  }

  setSearchResponse(response: SearchResponse | null): void {
    this.searchResponse$.next(response);
  }

  clearRecords(): void {
    this.setSearchResponse(null);
  }

  /** Gives records that the list holds other fields, whether or not it is open. */
  updateRecords(
    match: (record: GridRecord) => boolean,
    change: (record: GridRecord) => GridRecord,
  ): void {
    const response = this.searchResponse$.value;
    if (!response?.records.some(match)) return;
    const records = response.records.map((record) =>
      match(record) ? { ...record, ...change(record) } : record,
    );
    this.setSearchResponse({ ...response, records });
  }

  getSortCol(sorting: Sorting, fallback = this.defaultSortKey): string | null {
    return GridUtils.getSortCol(sorting, fallback);
  }

  getSortingDirection(sorting: Sorting): SortingDirection | null {
    return SortInstructionUtils.firstDirection(sorting);
  }

  getDjangoSorting(sorting: Sorting): string | null {
    return GridUtils.getDjangoSorting(sorting);
  }

  updatePagination(pager: Pager, total: number): Pager {
    return { ...pager, total };
  }

  /** Opens the record, in lists that have something to open. */
  handleRowClick(_record: GridRecord): void | Promise<void> {}
}
