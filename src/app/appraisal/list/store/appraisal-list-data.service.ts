/*
 * Turns the grid's search controls into a query, fetches the rows and their total as two separate
 * requests, and merges both into one response. A search runs from search() through fetchRecords()
 * and buildSearchProps(), which also publishes the title of the list. Archiving starts from the
 * grid's actions and passes through setArchived() and move(), which share a map of the ids under
 * way; a move that is taken ends in a new search. Export builds its query in the same way, and
 * counts the list before it asks for the file.
 */
import { Injectable, inject } from '@angular/core';
import { ArchiveService } from '@app/appraisal/reports/archive.service';
import { ReportsService } from '@app/appraisal/reports/reports.service';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ScreenType } from '@app/core/state/window-state';
import { TranslationService } from '@app/core/translation/translation.service';
import { urlQueryParams } from '@app/core/utils/urls';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import { type GridRecord, recordId } from '@app/ui/grid/model/record';
import { GenericFilter, Pager, SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AppraisalListColumn } from '@app/vehicle/rows/columns';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import {
  BehaviorSubject,
  Observable,
  catchError,
  combineLatest,
  filter,
  forkJoin,
  lastValueFrom,
  map,
  of,
  startWith,
  takeUntil,
} from 'rxjs';
import { AppraisalListAction } from '../model/actions';
import { AppraisalListFilter } from '../model/filters';
import { AppraisalListSearchParams, AppraisalListSearchProps } from '../model/search-params';
import { AppraisalListGridService } from './appraisal-list-grid.service';
import { transformRecords } from './rows';
import { getColunns, getFilters, getSortDir } from './search-record';
import { SourceChoice, toSourceChoices } from './source-choices';

/** Fetches the appraisals of the open list, and does what the user asks for with them. */
@Injectable({ providedIn: 'root' })
export class AppraisalListDataService extends BaseListDataService {
  override readonly defaultSortKey = 'id';
  /** Handed on to the columns of prices, as agreed with their callers; nothing depends on it. */
  readonly isDealerMode = false;

  /** Null before the first search. */
  readonly filters$ = new BehaviorSubject<AppraisalListSearchParams | null>(null);
  /** The name of the list as a key. */
  readonly title$ = new BehaviorSubject<string | null>(null);

  private readonly grid = inject(AppraisalListGridService);
  private readonly archiveService = inject(ArchiveService);
  private readonly reportsService = inject(ReportsService);
  private readonly tolvanService = inject(TolvanService);
  private readonly brontideService = inject(BrontideService);
  private readonly changeSender = inject(ChangeSender);
  private readonly vexaService = inject(VexaService);
  private readonly appraisalService = inject(AppraisalService);
  private readonly appraisalDataService = inject(AppraisalDataService);
  private readonly appraisalEvents = inject(AppraisalEvents);
  private readonly navService = inject(NavService);
  private readonly sidebarService = inject(SidebarService);
  private readonly notificationService = inject(NotificationService);
  private readonly translationService = inject(TranslationService);

  /** On their way into the archive or out of it: a second press sends nothing. */
  private readonly moving = new Map<string, boolean>();

  override init(): void {
    // Checked before super.init(), so that a repeated init() adds no second subscription, which
    // would export the list twice for one confirmation.
    if (!this.didInit) {
      this.takeUntilDestroyed(this.grid.exportConfirmed$).subscribe((controls) => {
        void this.exportList(controls);
      });
    }
    super.init();
  }

  // Searching

  /** A page whose list isn't known shows nothing, rather than a wrong list. */
  override search(controls: SearchControls): void {
    // An empty list type counts as unknown too. This holds for a search by term as well, although
    // buildSearchProps() then puts ALL in place of the list.
    if (listTypeOf(controls)) super.search(controls);
  }

  /**
   * Emits the rows as soon as they arrive, with a provisional pager or none, and again when the
   * count is there. If the count comes first, combineLatest waits for the rows and emits once. A
   * failed count leaves the rows standing, while a failure of the rows goes on to the subscriber.
   */
  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    const props = this.buildSearchProps(controls);
    this.filters$.next(props.filters);
    const { isTavrenUser, odometerUnits } = this.vexaService;
    const records$ = this.reportsService
      .fetchAppraisals(props)
      .pipe(map(({ data }) => transformRecords(data, isTavrenUser, odometerUnits)));
    // The rows don't wait for their number.
    const total$ = this.fetchTotal(props).pipe(startWith('under way' as const));
    return combineLatest([records$, total$]).pipe(
      map(([records, total]) => ({
        records,
        pager: pagerWith(total, controls.pagination, records.length),
      })),
    );
  }

  /**
   * An error is logged and becomes the value 'unknown', because combineLatest and forkJoin would
   * otherwise fail as a whole over one count. 'under way' doesn't come from here: fetchRecords()
   * puts it in front.
   */
  private fetchTotal(props: AppraisalListSearchProps): Observable<Total> {
    return this.reportsService.fetchAppraisalsCount(props).pipe(
      map(({ recordsFiltered }) => recordsFiltered),
      catchError((error: unknown) => {
        logError(error);
        return of('unknown' as const);
      }),
    );
  }

  /** How many appraisals of a dealership, or of a group of them, each of these lists holds. */
  countLists(
    listTypes: readonly string[],
    dealership: Partial<AppraisalListSearchParams>,
  ): Observable<Record<string, number | null>> {
    // The null comes after the spread, so it also overrides a timeSelect passed in with the
    // dealership.
    const filters = AppraisalListSearchParams.create({ ...dealership, timeSelect: null });
    // Only the count is read, so a page of one id is enough. Not using buildSearchProps() here
    // leaves title$ as the open list has set it.
    const list = { filters, pageIndex: 0, pageSize: 1, sort_dir: 0, sort_col: 'id', columns: 'id' };
    const totalOf = (listType: string) =>
      this.fetchTotal({ ...list, listType } as AppraisalListSearchProps).pipe(
        map((total) => (typeof total === 'number' ? total : null)),
      );
    // Emits once, when the last count is in, for instance { active: 12, archived: null } if the
    // second one failed; null tells a failure from an empty list. Without list types it completes
    // with no value.
    return forkJoin(Object.fromEntries(listTypes.map((type) => [type, totalOf(type)])));
  }

  /**
   * Besides returning the query this changes title$, also when it is called for an export.
   */
  buildSearchProps(controls: SearchControls): AppraisalListSearchProps {
    const { pagination, searchTerm, sorting } = controls;
    // A term looks for the appraisal wherever it is.
    const listType = searchTerm ? AppraisalListType.ALL.id : (listTypeOf(controls) ?? '');
    this.title$.next(searchTerm ? 'searchTitle' : AppraisalListType._findLabelById(listType));
    return {
      pageIndex: pagination.pageIndex,
      pageSize: pagination.pageSize,
      filters: getFilters(controls),
      sort_dir: getSortDir(sorting),
      sort_col: this.getSortCol(sorting) ?? this.defaultSortKey,
      listType,
      columns: getColunns(this.grid.getState().displayedColumns),
    };
  }

  filtersUpdated$(): Observable<AppraisalListSearchParams> {
    return this.filters$.pipe(filter((filters) => filters !== null));
  }

  // Rows

  override handleRowClick({ id }: Partial<AppraisalRow>): void {
    if (!id) return;
    this.appraisalDataService.reset();
    this.sidebarService.slideOut();
    void this.navService.goToAppraisalDetail(id);
  }

  /**
   * All five subscriptions end when until emits. The service is provided in root and outlives a
   * page, so the caller has to pass something that emits when its grid goes away. Ids become
   * strings here because the map of moving ids is keyed by strings.
   */
  subscribeToGridActions(until: Observable<unknown>, gridId: string): void {
    const { ARCHIVE, UNARCHIVE } = AppraisalListAction;
    this.grid
      .actionEvents$({ gridId, actionId: ARCHIVE.id })
      .pipe(takeUntil(until))
      .subscribe(({ recordIds }) => this.archiveSelectedAppraisals(recordIds.map(String)));
    this.grid
      .actionEvents$({ gridId, actionId: UNARCHIVE.id })
      .pipe(takeUntil(until))
      .subscribe(({ recordIds }) => this.unarchiveSelectedAppraisals(recordIds.map(String)));
    // What was entered may arrive after the list for which its appraisal was left.
    this.appraisalEvents.saved$.pipe(takeUntil(until)).subscribe((id) => {
      // The answer to a search still running may date from before the save, so that search is
      // repeated without a look at the rows. Otherwise only an appraisal on the loaded page is
      // worth a new search.
      if (this.controls && (this.isLoading || this.isListed(id))) this.search(this.controls);
    });
    this.appraisalEvents.prospectStarted$
      .pipe(takeUntil(until))
      .subscribe(() => this.searchAgain());
    this.grid.refetchTriggered$
      .pipe(takeUntil(until))
      .subscribe(() => this.appraisalService.fetchDashboardData());
  }

  private isListed(id: number): boolean {
    const records = this.searchResponse$.value?.records ?? [];
    return records.some((record) => Number(record.id) === id);
  }

  archiveSelectedAppraisals(ids: string[]): void {
    this.setArchived(ids, true);
  }

  unarchiveSelectedAppraisals(ids: string[]): void {
    this.setArchived(ids, false);
  }

  /**
   * Leaves out ids already moving in the same direction. While 7 is being archived, archiving 7
   * and 8 sends only 8, but unarchiving 7 goes out, since its entry says true and not false.
   */
  private setArchived(selected: string[], archived: boolean): void {
    const ids = selected.filter((id) => this.moving.get(id) !== archived);
    if (!ids.length) return;
    void this.move(ids, archived);
  }

  private async move(selected: string[], archived: boolean): Promise<void> {
    // Has to happen before the await, or a second press in the meantime would find no entries.
    for (const id of selected) this.moving.set(id, archived);
    // An id that isn't on the loaded page gives a row with nothing but the id. The numeric id
    // follows the spread and so replaces the one of the record.
    const rows = selected.map((id) => ({ ...this.rowOf(id), id: Number(id) }));
    const outcome = await this.archiveService.move(rows, archived);
    // Released before the outcome is looked at, so that a move that was refused can be tried
    // again.
    for (const id of selected) this.moving.delete(id);
    // Message and event go by the ids in the reply, not by the selection: three selected and one
    // in the reply give the singular message. An empty reply leads to a new search without a
    // message.
    if (outcome.kind !== 'taken') this.tell(textOfFailure(outcome, 'appraisalList.notSaved'));
    else if (outcome.reply.length) this.onArchivedChanged(outcome.reply.map(String), archived);
    else this.searchAgain();
  }

  private rowOf(id: string): GridRecord | undefined {
    return this.searchResponse$.value?.records.find((record) => recordId(record) === id);
  }

  private tell(failure: string): void {
    this.notificationService.showErrorMessageOnAppraisal(failure);
  }

  protected override forgetSearch(): void {
    super.forgetSearch();
    this.moving.clear();
  }

  private onArchivedChanged(ids: string[], archived: boolean): void {
    const message = archived ? 'archivedAppraisal' : 'unarchivedAppraisal';
    this.notificationService.showSuccessMessageOnAppraisal(
      ids.length > 1 ? `${message}s` : message,
    );
    this.searchAgain();
    this.appraisalService.fetchDashboardData();
    this.appraisalEvents.archivedChanged$.next({ ids, archived });
  }

  private searchAgain(): void {
    if (this.controls) this.search(this.controls);
  }

  // Sources and export

  async fetchSourceChoices(): Promise<SourceChoice[]> {
    const inUse = await this.tolvanService.fetchSources();
    return toSourceChoices(inUse, (key) => this.translate(key));
  }

  /** The back end writes the file and sends it to the user. */
  async exportList(controls: SearchControls): Promise<void> {
    // Another list may be open by the time this one is counted.
    const list_parameters = this.buildQueryParamsForExport(controls);
    // Only a number or 'unknown' can arrive here, so anything but a number means the count failed,
    // and no export is requested.
    const size = await lastValueFrom(this.fetchTotal(this.buildSearchProps(controls)));
    if (typeof size !== 'number') return this.tell('appraisalList.notExported');
    const body = {
      list_parameters,
      account_id: this.vexaService.user?.profile.id,
      list_size: size,
    };
    const endpoint = BrontideEndpoints.AppraisalExport();
    const outcome = await this.changeSender.send({
      send: () => this.brontideService.postJson({ endpoint, body }),
    });
    if (outcome.kind === 'taken') return;
    this.tell(textOfFailure(outcome, 'appraisalList.notExported'));
  }

  buildQueryParamsForExport(controls: SearchControls): Record<string, string> {
    const props = this.buildSearchProps(controls);
    // The one column of phones makes no file.
    const isPhone = this.grid.getState().displayedColumns.includes(AppraisalListColumn.MOBILE_ROW);
    const columns = isPhone
      ? getColunns(this.grid.columnChoice.columnsOn(ScreenType.DESKTOP))
      : props.columns;
    const query = this.reportsService.buildAppraisalListQueryParams(
      { ...props, columns },
      TolvanEndpoints.appraisalsList(),
    );
    // The query is built for the page on display; start is taken out and the other parameters are
    // passed on as they are.
    const { start: _start, ...params } = urlQueryParams(query);
    return params;
  }

  translate(key: string): string {
    return this.translationService.translate(key);
  }
}

type Total = number | 'under way' | 'unknown';

/** Null as long as the total can't be told. */
function pagerWith(total: Total, pager: Pager, rows: number): Pager | null {
  if (typeof total === 'number') return { ...pager, total, isUncounted: false };
  const { pageSize, recordIndex } = pager;
  // With recordIndex 100, a page size of 50 and 20 rows the end is 120, and as the page is short,
  // that is the total.
  const end = recordIndex + rows;
  const isUnderWay = total === 'under way';
  // A short page tells where the list ends; after a full one another may follow.
  if (rows < pageSize && (rows > 0 || !recordIndex || !isUnderWay)) {
    // An empty page further on settles nothing while the count is under way: at recordIndex 100 it
    // gives null, but once the count has failed it gives 100. An empty first page gives 0 in both
    // cases.
    return { ...pager, total: end, isUncounted: false };
  }
  // If the count failed after a full page, recordIndex 100 and 50 rows give at least 151, one more
  // than was seen, so that a further page remains possible. A higher total already in the pager is
  // kept.
  return isUnderWay ? null : { ...pager, total: Math.max(end + 1, pager.total), isUncounted: true };
}

function listTypeOf({ filters }: SearchControls): string | null {
  return GenericFilter._stringValue(AppraisalListFilter.LIST_TYPE, filters);
}
