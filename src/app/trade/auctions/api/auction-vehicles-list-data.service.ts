/*
 * Loads pages of auction vehicles for the sale selected in the search service and keeps the loaded
 * rows in step with the appraisals made from them. A fetch first checks its parameters: if they
 * are complete it asks for vehicles, otherwise it loads the lanes and runs and gives an empty
 * page. Row clicks record the vehicle and the current address before the appraisal opens. Events
 * about archiving, conversion and creation change the rows in place, without another request.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ValidationResult } from '@app/core/common/validation-result';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import type { QueryParams } from '@app/core/session/http/request';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { GridRecord } from '@app/ui/grid/model/record';
import { SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import {
  AuctionRecordAppraisal,
  AuctionVehicle,
  RawAuctionVehicle,
} from '@app/vehicle/record/model/auction-vehicle';
import { Auction_Status } from '@app/vehicle/record/model/codes';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { Observable, filter, firstValueFrom, from, map } from 'rxjs';
import { AuctionRecordAppraisalService } from '../appraisal/auction-record-appraisal.service';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AuctionEndpoints } from './endpoints';
import { vehicleFilterParams } from './vehicle-query';

/** Fetches the vehicles of the open sale, and opens them as appraisals. */
@Injectable({ providedIn: 'root' })
export class AuctionVehiclesListDataService extends BaseListDataService {
  override readonly hasFilteredSearch = false;
  protected readonly searchService = inject(AuctionsSearchService);
  private readonly brontideService = inject(BrontideService);
  private readonly vexaService = inject(VexaService);
  protected readonly router = inject(Router);
  protected readonly appraisalState = inject(AuctionAppraisalStateService);
  protected readonly recordAppraisals = inject(AuctionRecordAppraisalService);

  /**
   * Name of the list whose records are held now, null until startFor is first called.
   */
  private list: string | null = null;

  constructor() {
    super();
    const { archivedChanged$, auctionConverted$ } = inject(AppraisalEvents);
    this.takeUntilDestroyed(archivedChanged$).subscribe(({ ids, archived }) =>
      archived ? this.markRecordsAsArchived(ids) : this.markRecordsAsUnArchived(ids),
    );
    this.takeUntilDestroyed(auctionConverted$).subscribe((id) =>
      this.setRecordAuctionStatusToAppraisalFor(id),
    );
    // Matches by the vehicle's own id, since the row has no such appraisal yet; the other two
    // subscriptions look for the appraisal's id.
    this.takeUntilDestroyed(this.recordAppraisals.appraisalCreated$).subscribe((created) =>
      this.updateRecords(
        ({ id }) => id === created.id,
        () => ({ appraisal: created.appraisal }),
      ),
    );
  }

  /** Lists that follow one another here don't show each other's vehicles. */
  startFor(list: string): void {
    // Starting the same list again keeps its records; only a different name clears them.
    if (this.list !== list) this.clearRecords();
    this.list = list;
  }

  /** Without a lane and its runs there is nothing to ask for yet. Their choice searches by itself. */
  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    const params = this.extractQueryParamsFromControls(controls);
    // The check is the overridable one, so a subclass with other required parameters also decides
    // here whether to wait.
    const isReady = this.checkForMissingQueryParams(params).isValid;
    return isReady ? this.fetchVehicles(controls) : this.waitForRunList(controls);
  }

  private waitForRunList({ pagination }: SearchControls): Observable<SearchResponse> {
    return from(this.searchService.fetchRunList()).pipe(
      // Whoever has gone on to another lane meanwhile has nothing to wait for here.
      filter((loaded) => loaded !== 'overtaken'),
      map((loaded) => {
        if (loaded === 'failed')
          throw new Error('The lanes or runs of the sale could not be loaded.');
        // An empty page with a count of 0 ends this fetch properly. An overtaken load emits
        // nothing at all and just completes.
        return { records: [], pager: this.updatePagination(pagination, 0) };
      }),
    );
  }

  async executeSearch(controls: SearchControls): Promise<SearchResponse> {
    // Nothing waits for a run list here: with parameters missing, validation throws and the
    // promise rejects.
    return firstValueFrom(this.fetchVehicles(controls));
  }

  private fetchVehicles(controls: SearchControls): Observable<SearchResponse> {
    const queryParams = this.extractQueryParamsFromControls(controls);
    // Throws before any request is made, so a list can't be asked for without its sale.
    this.validateQueryParams(queryParams);
    return this.brontideService
      .paginatedGet<RawAuctionVehicle>({ endpoint: AuctionEndpoints.Vehicles(), queryParams })
      .pipe(
        map(({ results, count }) => ({
          records: results.map((raw) =>
            AuctionVehicle.fromRaw(raw, this.vexaService.odometerUnits),
          ),
          pager: this.updatePagination(controls.pagination, count),
        })),
      );
  }

  /** A term looks everywhere: the filters are out of sight meanwhile. */
  protected searchParams({ filters, searchTerm, sorting, pagination }: SearchControls) {
    // With a term, the vehicle filters are left out altogether, lane and runs included; order and
    // paging apply either way. An empty term counts as none.
    return {
      ...(searchTerm
        ? { search: searchTerm }
        : vehicleFilterParams(filters, this.vexaService.odometerUnits)),
      ordering: this.getDjangoSorting(sorting),
      limit: pagination.pageSize,
      offset: pagination.recordIndex,
    };
  }

  extractQueryParamsFromControls(controls: SearchControls): QueryParams {
    const { auctionId, selectedSaleDate } = this.searchService;
    const sale = { auction_id: auctionId, sale_date: selectedSaleDate };
    // The sale comes last in the spread, so the search parameters can't replace its auction or
    // date.
    return { ...this.searchParams(controls), ...sale };
  }

  validateQueryParams(params: QueryParams | null): void {
    if (!params) throw new Error('queryParams is required.');
    const { isValid, messages } = this.checkForMissingQueryParams(params);
    if (!isValid) throw new Error(`A list of auction vehicles is ${messages[0]?.key}`);
  }

  checkForMissingQueryParams(params: QueryParams): ValidationResult {
    // A term searches the whole sale, so lane and runs are required only without one. With a lane
    // but no runs, the result is 'missing run_min'.
    const place = params['search'] ? [] : ['lane_number', 'run_min', 'run_max'];
    // The test is for falsy values, so null, an empty string and the number 0 all count as
    // missing. Only the first gap is reported.
    const missing = ['auction_id', 'sale_date', ...place].find((key) => !params[key]);
    return missing ? new ValidationResult().fail(`missing ${missing}`) : new ValidationResult();
  }

  override handleRowClick(record: GridRecord): Promise<void> {
    const vehicle = record as AuctionVehicle;
    // The address is stored before opening starts, while the router still points at the list.
    this.appraisalState.onRowClick(this.router.url, vehicle);
    return this.recordAppraisals.open(vehicle);
  }

  // The appraisals made from the vehicles

  setRecordAuctionStatusToAppraisalFor(appraisalId: number | string): void {
    this.updateAppraisals([appraisalId], { auction_status: Auction_Status.APPRAISAL });
  }

  markRecordsAsArchived(appraisalIds: readonly (number | string)[]): void {
    this.updateAppraisals(appraisalIds, { archived: true });
  }

  markRecordsAsUnArchived(appraisalIds: readonly (number | string)[]): void {
    this.updateAppraisals(appraisalIds, { archived: false });
  }

  private updateAppraisals(
    appraisalIds: readonly (number | string)[],
    change: AuctionRecordAppraisal,
  ): void {
    // Ids arrive as numbers or strings, so both sides are compared as text: 7 matches '7'. A row
    // without an appraisal becomes 'undefined' and matches no real id.
    const ids = appraisalIds.map(String);
    this.updateRecords(
      ({ appraisal }) => ids.includes(String(appraisal?.id)),
      ({ appraisal }) => ({ appraisal: { ...appraisal, ...change } }),
    );
  }
}
