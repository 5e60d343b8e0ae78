/*
 * Wraps the requests about auctions and turns most replies into the models that the rest of the
 * code uses. Lanes, runs, years, makes, models, states and companies all come from one filter
 * endpoint, which is told the field whose values are wanted and the parameters that narrow them.
 * Single requests go through get and end as promises, while the recently viewed sales stay an
 * observable with raw results. Odometer readings are converted with the units that the vehicle
 * service holds at the time of the call.
 */
import { Injectable, inject } from '@angular/core';
import { Choice, ChoiceUtils } from '@app/core/common/choices';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { toApiDate } from '@app/core/utils/dates';
import { GridUtils, SearchControls } from '@app/ui/grid/model/search';
import { AuctionVehicle, RawAuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { Observable, firstValueFrom, map } from 'rxjs';
import { AuctionSale, RawAuctionSale } from '../model/auction-sale';
import { AuctionVehicleFilterKey } from '../model/codes';
import { AuctionRunGroup } from '../model/run-group';
import { AuctionYmmtChoiceUtils, YmmtMatch, YmmtMatchChoice } from '../model/similar-vehicles';
import { AuctionEndpoints } from './endpoints';

export type TextChoice = Choice<string, string>;

/**
 * The sales are still raw here; whoever takes the reply has to transform them, unlike the result
 * of fetchSale.
 */
export interface RecentSalesReply {
  results: RawAuctionSale[];
  count: number;
}

/** Asks the back end for sales, their lanes and vehicles, and for what filters can offer. */
@Injectable({ providedIn: 'root' })
export class AuctionsApiService {
  private readonly brontideService = inject(BrontideService);
  private readonly vexaService = inject(VexaService);

  /** The back end remembers who asked: the sale is among the recent ones from then on. */
  async fetchSale(saleId: number, saleDate?: string | null): Promise<AuctionSale> {
    const sale = AuctionSale.transformOne(
      await this.get<RawAuctionSale | null>(AuctionEndpoints.Sale(saleId), { sale_date: saleDate }),
      this.vexaService.odometerUnits,
    );
    // An empty reply becomes an error, so callers get either a sale or a rejection, never null.
    if (!sale) throw new Error(`The back end has no sale ${saleId}.`);
    return sale;
  }

  async updateSaleViewCount(saleId: number, saleDate?: string | null): Promise<void> {
    const body = { id: saleId, sale_date: saleDate };
    const endpoint = AuctionEndpoints.SalesRecent();
    // Posting returns an observable, and firstValueFrom is what subscribes to it; the reply itself
    // is dropped.
    await firstValueFrom(this.brontideService.postJson({ endpoint, body }));
  }

  async fetchVehicle(vehicleId: number): Promise<AuctionVehicle> {
    return AuctionVehicle.fromRaw(
      await this.get<RawAuctionVehicle>(AuctionEndpoints.Vehicle(vehicleId)),
      this.vexaService.odometerUnits,
    );
  }

  fetchLanes(auctionId: string, saleDate: string): Promise<string[]> {
    const sale = { auction_id: auctionId, sale_date: saleDate };
    // Asks which lane numbers occur among the vehicles of this sale on this date.
    return this.fetchValues(AuctionVehicleFilterKey.LANE_NUMBER, sale);
  }

  async fetchRuns(auctionId: string, lane: string, saleDate: string): Promise<AuctionRunGroup[]> {
    const params = { auction_id: auctionId, sale_date: saleDate, lane_number: lane };
    const runs = await this.fetchValues(AuctionVehicleFilterKey.RUN_NUMBER, params);
    // The single run numbers of the lane are gathered into groups, which are what callers get to
    // choose from.
    return AuctionRunGroup.toRunGroups(runs);
  }

  /**
   * The parameters carry the choices made so far; isGlobal tells whether they reach across all
   * auctions or stay within a sale.
   */
  fetchYears(params: QueryParams, isGlobal: boolean): Promise<TextChoice[]> {
    return this.fetchVehicleChoices(AuctionVehicleFilterKey.YEAR, params, isGlobal);
  }

  fetchMakes(params: QueryParams, isGlobal: boolean): Promise<TextChoice[]> {
    return this.fetchVehicleChoices(AuctionVehicleFilterKey.MAKE, params, isGlobal);
  }

  fetchModels(params: QueryParams, isGlobal: boolean): Promise<TextChoice[]> {
    return this.fetchVehicleChoices(AuctionVehicleFilterKey.MODEL, params, isGlobal);
  }

  async fetchVehiclesListStateFilterChoices(): Promise<TextChoice[]> {
    // Sent without parameters, so the states offered don't depend on a sale or on other filters.
    return ChoiceUtils.fromStrings(await this.fetchValues(AuctionVehicleFilterKey.STATE));
  }

  async fetchCompanyFilterChoices(): Promise<TextChoice[]> {
    return ChoiceUtils.fromStrings(await this.fetchValues(AuctionVehicleFilterKey.COMPANY));
  }

  fetchRecentlyViewedSales(controls: SearchControls): Observable<RecentSalesReply> {
    const { pagination, sorting, searchTerm } = controls;
    return this.brontideService
      .paginatedGet<RawAuctionSale>({
        endpoint: AuctionEndpoints.SalesRecent(),
        queryParams: {
          limit: pagination.pageSize,
          offset: pagination.recordIndex,
          ordering: GridUtils.getDjangoSorting(sorting),
          search: searchTerm,
        },
      })
      .pipe(map(({ results, count }) => ({ results, count })));
  }

  async searchYmmt(term: string): Promise<YmmtMatchChoice[]> {
    const matches = await this.get<YmmtMatch[]>(AuctionEndpoints.VehiclesAutocomplete(), { term });
    return matches.map(AuctionYmmtChoiceUtils.toStringChoice);
  }

  /** Across all auctions only vehicles that are still to be sold count. */
  private async fetchVehicleChoices(
    key: AuctionVehicleFilterKey,
    params: QueryParams,
    isGlobal: boolean,
  ): Promise<TextChoice[]> {
    // Within a single sale no bound is added, so a sale of an earlier day still offers its
    // choices.
    const today = isGlobal ? { sale_date__gte: toApiDate(new Date()) } : {};
    // The bound is spread last and replaces a sale_date__gte that the parameters may already hold.
    return ChoiceUtils.fromStrings(await this.fetchValues(key, { ...params, ...today }));
  }

  private async fetchValues(
    filter: AuctionVehicleFilterKey,
    params: QueryParams = {},
  ): Promise<string[]> {
    // The filter key comes after the parameters, so they can't change which field is asked for.
    const values = await this.get<(string | number)[]>(AuctionEndpoints.Filters(), {
      ...params,
      filter,
    });
    // Values can be numbers, such as the year 2019, and become text because choices have string
    // ids.
    return values.map(String);
  }

  private get<T>(endpoint: string, queryParams: QueryParams = {}): Promise<T> {
    // Takes the first emission and then unsubscribes; a failed request rejects the promise.
    return firstValueFrom(this.brontideService.getJson<T>({ endpoint, queryParams }));
  }
}
