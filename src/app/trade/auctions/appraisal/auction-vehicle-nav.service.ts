/*
 * Works out which vehicle comes before and after the open one in a sale's filtered list, and opens
 * it on request. A change of vehicle, lane or run leads to a recalculation, which searches pages
 * of the list one at a time and runs again after each answer until the neighbours are known or the
 * pages end. The kept pages belong to one question, made of sale, date, filters, search term and
 * sorting; when it changes they are dropped, and answers to the old one are ignored. On the detail
 * page of a vehicle, a change of lane or run moves on to the first match instead.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { samePage } from '@app/core/utils/still';
import { urlQueryParams } from '@app/core/utils/urls';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { Pager, SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { merge } from 'rxjs';
import { AuctionVehiclesListDataService } from '../api/auction-vehicles-list-data.service';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionRouteParam } from '../model/codes';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AuctionRecordAppraisalService } from './auction-record-appraisal.service';
import {
  AuctionVehicleLinks,
  NO_LINKS,
  addResponse,
  evaluateSearchResponses,
  vehiclesOf,
} from './nav-evaluation';

const PAGE_SIZE = 100;
/**
 * Captures the vehicle id: "/auctions/sale/12/vehicles/345" gives "345", while the list's address
 * without a last number doesn't match.
 */
const DETAIL_ROUTE = /^\/auctions\/sale\/\d+\/vehicles\/(\d+)/;

export type NavArrow = 'previous' | 'next';

export interface AuctionVehicleNavState {
  links: AuctionVehicleLinks;
  /**
   * Lets one search run at a time for the current question.
   */
  isSearching: boolean;
  /** Neighbouring pages of the sale's list. */
  searchResponses: SearchResponse[];
}

const createState = (): AuctionVehicleNavState => ({
  links: NO_LINKS,
  isSearching: false,
  searchResponses: [],
});

/** The way from one vehicle of a sale to the one sold before or after it. */
@Injectable({ providedIn: 'root' })
export class AuctionVehicleNavService extends BaseStore<AuctionVehicleNavState> {
  readonly links$ = this.select$(({ links }) => links);

  private readonly navService = inject(NavService);
  private readonly searchService = inject(AuctionsSearchService);
  private readonly saleVehiclesGrid = inject(AuctionSaleVehiclesGridStore);
  private readonly dataService = inject(AuctionVehiclesListDataService);
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  private readonly recordAppraisals = inject(AuctionRecordAppraisalService);
  private readonly unsentEntries = inject(UnsentEntriesService);

  /** The arrow that was pressed by keyboard to come here. */
  arrowByKey: NavArrow | null = null;

  /** What the kept pages were searched for. */
  private question: object | null = null;

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => {
      // A search still under way compares its question with this one, so its answer is dropped and
      // doesn't reach the next user.
      this.question = null;
      this.resetForNewUser();
    });
  }

  /** The bar of an appraisal begins with what is there already. */
  override init(): void {
    // The service outlives the bars that call this. Subscribing again would run each recalculation
    // several times, so later calls only refresh the links.
    if (this.didInit) return this.recalculateLinks();
    super.init();
    const vehicleId$ = this.appraisalState.select$(() => this.vehicleId);
    this.takeUntilDestroyed(vehicleId$).subscribe(() => this.recalculateLinks());
    const { laneTriggered$, runTriggered$ } = this.saleVehiclesGrid;
    this.takeUntilDestroyed<unknown>(merge(laneTriggered$, runTriggered$)).subscribe(() =>
      this.weAreOnVehicleDetailRoute ? this.goToFirstVehicle() : this.recalculateLinks(),
    );
  }

  /** Null in the lists, where nobody steps from one vehicle to the next. */
  private get vehicleId(): number | null {
    const { displayAuctionNav, record } = this.appraisalState.getState();
    return (displayAuctionNav || this.weAreOnVehicleDetailRoute) && record?.id ? record.id : null;
  }

  get weAreOnVehicleDetailRoute(): boolean {
    return DETAIL_ROUTE.test(this.navService.url);
  }

  get saleDate(): string | null {
    // A date in the address wins over the one selected in the search.
    const { [AuctionRouteParam.SALE_DATE]: date } = urlQueryParams(this.navService.url);
    return date ?? this.searchService.selectedSaleDate;
  }

  navigateToPrevious(): void {
    void this.openVehicle(this.state.links.previous);
  }

  navigateToNext(): void {
    void this.openVehicle(this.state.links.next);
  }

  /**
   * Nothing ends with a single bar: pages and subscriptions stay for the next one.
   */
  tearDown(): void {}

  /**
   * Forms a loop with searchThenRecalc. If the open vehicle is the last of the first 100, its
   * previous link is set at once, the next page is fetched and added, and the second round finds
   * the next link there.
   */
  private recalculateLinks(): void {
    const { vehicleId } = this;
    const { auctionId } = this.searchService;
    if (!vehicleId || !auctionId || !this.saleVehiclesGrid.hasRunValues) {
      return void this.setState({ links: NO_LINKS });
    }
    // Must come before the pages are read, since it may empty them.
    this.dropOtherPages();
    const pages = this.state.searchResponses;
    if (!pages.length) return void this.searchThenRecalc(this.modifiedControls());
    const found = evaluateSearchResponses(pages, vehicleId);
    // Set before a further search, so that an arrow already known can be used meanwhile.
    this.setState({ links: found?.links ?? NO_LINKS });
    const lastPage = pages.at(-1)?.pager;
    // One page per round: when both sides are missing the earlier page comes first, and the round
    // after it asks for the later one. A vehicle that is in no kept page is looked for onwards
    // until the last page.
    if (found?.prevSearchRequired) this.searchPage(Pager._getPrevPage(pages[0]?.pager));
    else if (found ? found.nextSearchRequired : !Pager._isLastPage(lastPage)) {
      this.searchPage(Pager._getNextPage(lastPage));
    }
  }

  /** Another sale, other runs, filters or another order have other neighbours. */
  private dropOtherPages(): void {
    const { auctionId, selectedSaleDate } = this.searchService;
    const { filters, searchTerm, sorting } = this.modifiedControls();
    const question = { auctionId, selectedSaleDate, filters, searchTerm, sorting };
    // Compared by content, because the object is built anew at each call.
    if (isEqualDeep(question, this.question)) return;
    this.question = question;
    // The flag is released although an old search may still be running. Otherwise the new question
    // would have to wait for an answer that nobody uses.
    this.setState({ searchResponses: [], links: NO_LINKS, isSearching: false });
  }

  private modifiedControls(): SearchControls {
    // A copy with a larger page size; the grid's own controls stay as the user set them.
    const { controls } = this.saleVehiclesGrid.getState();
    return { ...controls, pagination: { ...controls.pagination, pageSize: PAGE_SIZE } };
  }

  private searchPage(pagination: Pager | null): void {
    if (pagination) void this.searchThenRecalc({ ...this.modifiedControls(), pagination });
  }

  private async searchThenRecalc(controls: SearchControls): Promise<void> {
    // Nothing is lost by returning: the running search recalculates when it ends and asks for what
    // is still missing.
    if (this.state.isSearching) return;
    const { question } = this;
    this.setState({ isSearching: true });
    try {
      const page = await this.dataService.executeSearch(controls);
      // Identity is enough here, as dropOtherPages puts a new object in place only when the
      // content differs.
      if (question !== this.question) return;
      const searchResponses = addResponse(this.state.searchResponses, page);
      // The flag has to be down before the recalculation, or the search for a further page would
      // be refused.
      this.setState({ searchResponses, isSearching: false });
      this.recalculateLinks();
    } catch (error) {
      console.error('Failed to find the neighbouring vehicles', describeFailure(error));
      // After a change of question the flag belongs to the newer search and is left alone. The
      // pages kept so far remain, and the next recalculation tries again.
      if (question === this.question) this.setState({ isSearching: false });
    }
  }

  /** On the page of one vehicle: other runs show their first one, unless it is among them. */
  private async goToFirstVehicle(): Promise<void> {
    if (!this.saleVehiclesGrid.hasRunValues) return;
    const { id: saleId } = this.searchService.getState().selectedSale ?? {};
    // Taken before the search, so that a user who has gone to another page meanwhile isn't pulled
    // away from it.
    const isStillHere = samePage(this.navService);
    try {
      const { records } = await this.dataService.executeSearch(this.modifiedControls());
      if (!isStillHere()) return;
      const vehicles = records as AuctionVehicle[];
      const shownId = DETAIL_ROUTE.exec(this.navService.url)?.[1];
      if (!shownId || !saleId) return;
      const shown = vehicles.find(({ id }) => String(id) === shownId);
      // The vehicle on display stays if the new runs contain it; otherwise the first one is taken.
      // An empty result changes nothing.
      const vehicle = shown ?? vehicles[0];
      if (!vehicle?.id) return;
      this.searchService.setSelectedVehicle(vehicle);
      if (shown) return this.recalculateLinks();
      await this.searchService.navigateToVehicleDetail(saleId, vehicle.id, this.saleDate);
    } catch (error) {
      console.error('Failed to find the first vehicle', describeFailure(error));
    }
  }

  /** The list's own record, which then shows what became of it; else the one found here. */
  private async openVehicle(vehicleId: number | null): Promise<void> {
    if (!vehicleId) return;
    const listed = this.dataService.searchResponse$.value;
    // The list's response stands first, so that its own object is found before the copy in a kept
    // page.
    const pages = [...(listed ? [listed] : []), ...this.state.searchResponses];
    const vehicle = vehiclesOf(pages).find(({ id }) => id === vehicleId);
    // The question about unsent entries comes before any state changes: whoever stays keeps the
    // vehicle and its links as they are.
    if (!vehicle || !(await this.unsentEntries.mayLeaveVehicle())) return;
    const { displayAuctionNav, url } = this.appraisalState.getState();
    // While the bar is on display the list's address is kept through all steps, so the way back
    // still leads there. This must precede open, which reads that address from the state.
    this.appraisalState.onRowClick((displayAuctionNav && url) || this.navService.url, vehicle);
    void this.recordAppraisals.open(vehicle);
  }
}
