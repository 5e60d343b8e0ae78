import { signal } from '@angular/core';
import { LocalSession } from '@app/core/platform/local-session';
import { logError } from '@app/core/session/http/errors';
import { omitKeys, parseJson } from '@app/core/utils/records';
import type { Observable, Subscription } from 'rxjs';
import {
  type ReportColumn,
  type ReportExtras,
  type ReportFilterValues,
  type ReportParams,
  type ReportReply,
  type ReportSort,
  ReportSortDirection,
} from './report-records';

type DataOperation<Row> = (params: ReportParams) => Observable<ReportReply<Row>>;

/** Rows as the table shows them: `last` is one past the last visible one. */
export interface RowWindow {
  first: number;
  last: number;
}

/** The rows of one report, loaded page after page while the user scrolls. */
export class ServerPagedReport<Row> {
  readonly rowsPerPage = 50;
  readonly params: ReportParams;

  private readonly rows = signal<readonly Row[]>([]);
  private readonly total = signal<number | undefined>(undefined);
  private readonly loading = signal(false);
  private readonly fetching = signal(false);
  private readonly failed = signal(false);
  private readonly pageFailed = signal(false);
  /** What the last first page answered besides its rows. */
  readonly extras = signal<ReportExtras>({});

  readonly getRows = this.rows.asReadonly();
  readonly getTotalRecords = this.total.asReadonly();
  readonly isLoading = this.loading.asReadonly();
  readonly fetchingInProcess = this.fetching.asReadonly();
  readonly didFail = this.failed.asReadonly();
  /** Rows further down are missing. */
  readonly didPageFail = this.pageFailed.asReadonly();

  private request?: Subscription;
  private wantedPage = 0;

  constructor(
    private readonly dataFn: DataOperation<Row>,
    readonly name: string,
    sort_col = 'id',
    sort_dir: ReportSortDirection = ReportSortDirection.Desc,
  ) {
    this.params = { filters: {}, sort_col, sort_dir, page: 0 };
  }

  filterUpdate(filters: ReportFilterValues): void {
    this.reset();
    this.setFilters(filters);
    this.getServerData();
  }

  setFilters(filters: Partial<ReportFilterValues>): void {
    this.params.filters = filters;
  }

  sortBy({ sort_col, sort_dir }: ReportSort): void {
    this.reset();
    Object.assign(this.params, { sort_col, sort_dir });
    this.getServerData();
  }

  getSortData(): ReportSort {
    const { sort_col, sort_dir } = this.params;
    return { sort_col, sort_dir };
  }

  reset(): void {
    this.close();
    this.fetching.set(false);
    this.pageFailed.set(false);
    this.rows.set([]);
    this.params.page = 0;
    this.wantedPage = 0;
  }

  /** Ends a request whose reply nobody waits for any more. */
  close(): void {
    this.request?.unsubscribe();
  }

  getServerData(): void {
    this.close();
    this.loading.set(true);
    this.failed.set(false);
    this.request = this.dataFn({ ...this.params }).subscribe({
      next: (reply) => {
        this.rows.set(reply.data);
        this.total.set(reply.recordsFiltered);
        this.extras.set(omitKeys(reply, ['data', 'recordsFiltered']));
        this.loading.set(false);
      },
      error: (error) => {
        logError(error);
        this.failed.set(true);
        this.loading.set(false);
      },
    });
    // Earlier versions kept the columns there.
    LocalSession.removeItem(this.name);
  }

  /** Called at every scroll. Nothing is fetched while the table shows its first screenful. */
  fetchPage({ last }: RowWindow, { offset }: { offset: number }): void {
    if (!offset) return;
    const lastPage = Math.ceil((this.total() ?? 0) / this.rowsPerPage) - 1;
    this.wantedPage = Math.min(Math.floor(last / this.rowsPerPage) + 1, lastPage);
    this.fetchNextPage();
  }

  saveColumns(columns: readonly ReportColumn[]): void {
    LocalSession.setItem(this.columnsKey, JSON.stringify(columns));
  }

  getSavedColumns(): unknown {
    return parseJson(LocalSession.getItem(this.columnsKey));
  }

  clearColumnCache(): void {
    LocalSession.removeItem(this.columnsKey);
  }

  private get columnsKey(): string {
    return `${this.name}-columns`;
  }

  /** The list grows in order, until it reaches the page that the user has scrolled to. */
  fetchNextPage(): void {
    const page = this.params.page + 1;
    if (this.loading() || this.fetching() || page > this.wantedPage) return;
    this.fetching.set(true);
    this.pageFailed.set(false);
    this.request = this.dataFn({ ...this.params, page }).subscribe({
      next: ({ data }) => {
        this.params.page = page;
        this.rows.update((rows) => [...rows, ...data]);
        this.fetching.set(false);
        this.fetchNextPage();
      },
      error: (error) => {
        // The next scroll asks again, or else the user.
        logError(error);
        this.fetching.set(false);
        this.pageFailed.set(true);
      },
    });
  }
}
