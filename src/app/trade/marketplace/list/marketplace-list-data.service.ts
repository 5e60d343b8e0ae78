/*
 * Turns the grid's search controls into a query for one list, extends the rows that come back and
 * hands them to the grid with an updated pager. The list type is read from the filters at each
 * fetch and remembered, because both the query and a later row click need it. The totals for the
 * tabs run beside this in a request and a subject of their own, and are emptied when the user's
 * scope ends.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { GridRecord } from '@app/ui/grid/model/record';
import { GenericFilter, SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { BehaviorSubject, Observable, Subscription, map, of } from 'rxjs';
import { MarketplaceEndpoints } from '../api/marketplace-endpoints';
import { MarketplaceFilterId, MarketplaceQueryParam } from '../model/codes';
import { MarketplaceListRecord, type MarketplaceListRow } from '../model/marketplace-list-record';
import { MarketplaceActionsService } from '../store/marketplace-actions.service';

/** How many listings each list holds, by list type. */
export type MarketplaceListTotals = Readonly<Record<string, number>>;

/** Fetches the listings of one list and opens them. */
@Injectable({ providedIn: 'root' })
export class MarketplaceListDataService extends BaseListDataService {
  /**
   * Private so that only this service can change the figures; others read `totals$`, which starts
   * with an empty object.
   */
  private readonly totals = new BehaviorSubject<MarketplaceListTotals>({});
  readonly totals$ = this.totals.asObservable();

  private readonly brontideService = inject(BrontideService);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly actionsService = inject(MarketplaceActionsService);

  /**
   * The list of the latest fetch, null before the first one. A clicked row is opened as coming
   * from this list.
   */
  private listType: string | null = null;
  /**
   * Starts as an empty subscription, so it can be unsubscribed before a first request exists.
   */
  private totalsRequest = Subscription.EMPTY;

  constructor() {
    super();
    // Dropping the request before clearing matters: a late answer could otherwise bring back the
    // figures of the user who has left.
    inject(UserScope).onEnd(() => {
      this.totalsRequest.unsubscribe();
      this.totals.next({});
    });
  }

  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    const { LIST_TYPE, YEAR } = MarketplaceFilterId;
    // Set before the check of the years, so it is up to date even when no request follows.
    this.listType = GenericFilter._stringValue(LIST_TYPE, controls.filters);
    const [from, to] = GenericFilter._values(YEAR, controls.filters);
    // A range such as 2015 to 2012 can't match, so it is answered with an empty page and no
    // request. With one end null or empty the check is passed over, and equal years are a valid
    // range.
    if (from && to && Number(from) > Number(to)) {
      const { pageSize } = controls.pagination;
      return of({
        records: [],
        pager: { pageSize, total: 0, pageIndex: 0, recordIndex: 0 },
      });
    }
    const queryParams = this.queryOf(controls);
    return this.brontideService
      .paginatedGet<MarketplaceListRow>({ endpoint: MarketplaceEndpoints.Listing(), queryParams })
      .pipe(
        map(({ results, count }) => ({
          records: (results ?? []).map((row) => this.extend(row)),
          pager: this.updatePagination(controls.pagination, count),
        })),
      );
  }

  /**
   * The range filters hold their values as a pair, lower end first. Null stands for an open end
   * and is left out of the address.
   */
  private queryOf({ filters, searchTerm, sorting, pagination }: SearchControls): QueryParams {
    const { YEAR, MAKE, MODEL, PRICE, MILEAGE } = MarketplaceFilterId;
    const range = (id: string) => GenericFilter._values(id, filters);
    // `['Ford', '', 'Honda']` becomes 'Ford,Honda'. With nothing left to join, the empty string
    // turns into null, so the parameter is dropped rather than sent empty.
    const joined = (id: string) => range(id).filter(Boolean).join(',') || null;
    const [yearFrom, yearTo] = range(YEAR);
    const [priceFrom, priceTo] = range(PRICE);
    const [odometerFrom, odometerTo] = range(MILEAGE);
    return {
      year__gte: yearFrom,
      year__lte: yearTo,
      make__in: joined(MAKE),
      model__in: joined(MODEL),
      price__gte: priceFrom,
      price__lte: priceTo,
      odometer__lte: odometerTo,
      odometer__gte: odometerFrom,
      search: searchTerm ?? '',
      state: this.listType,
      account_id: this.profileId,
      ordering: this.getOrdering(sorting),
      limit: pagination.pageSize,
      offset: pagination.recordIndex,
    };
  }

  /**
   * Makes the ordering available outside the class; a sort key of several parts, such as
   * `status,-expired`, becomes `-status,expired` when descending.
   */
  getOrdering(sorting: SearchControls['sorting']): string | null {
    return this.getDjangoSorting(sorting);
  }

  private extend(row: MarketplaceListRow): MarketplaceListRecord {
    return MarketplaceListRecord.toExtended(row, this.vexaService.odometerUnits, this.profileId);
  }

  /**
   * Read anew at each use, so a query goes by the user of that moment; null when nobody is signed
   * in.
   */
  private get profileId(): number | null {
    return this.vexaService.user?.profile.id ?? null;
  }

  /** The figures on the tabs; they stay as they are when the request fails. */
  fetchTotals(): void {
    // An earlier request still under way is dropped, so its older figures can't arrive last and
    // replace newer ones.
    this.totalsRequest.unsubscribe();
    this.totalsRequest = this.brontideService
      .getJson<MarketplaceListTotals>({
        endpoint: MarketplaceEndpoints.StateTotals(),
        queryParams: { account_id: this.profileId },
      })
      .subscribe({ next: (totals) => this.totals.next(totals), error: () => undefined });
  }

  /**
   * The cast relies on the rows having come through `extend`, which gives them the `ext` read
   * below.
   */
  override handleRowClick(record: GridRecord): void {
    const listing = record as MarketplaceListRecord;
    const appraisalId = MarketplaceListRecord.appraisalId(listing);
    // The detail page is addressed by appraisal and listing together, so a row without an
    // appraisal does nothing when clicked.
    if (!appraisalId) return;
    const { isExpired, userIsSeller } = listing.ext;
    void this.navService.goToMarketplaceListingDetail(appraisalId, listing.id, {
      [MarketplaceQueryParam.fromMarketplaceList]: this.listType,
      ctaView: this.actionsService.getCtaViewByStatus(listing.status, isExpired, userIsSeller),
    });
  }
}
