/*
 * Sends the requests of marketplace automation and reshapes some of the replies. Paths come from
 * `Endpoints`, and requests leave through `brontideService`, largely by way of the private `page`,
 * `get` and `post`; the offer counts are delegated to a service of their own. Pages and filter
 * choices come back as promises, records and the actions on them as observables. Year, make and
 * model choices run through a helper for their kind into `choices`, which reads the reply under
 * the same name that it sent as `param`.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService, PagedReply } from '@app/core/session/brontide/brontide.service';
import type { QueryParams } from '@app/core/session/http/request';
import { LocaleService } from '@app/core/translation/locale.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import {
  OfferCounts,
  OfferCountsService,
} from '@app/shell/sidebar/secondary-nav/offer-counts.service';
import { Observable, firstValueFrom, map, tap } from 'rxjs';
import { MaFilterParam } from '../model/codes';
import { MarketplaceAutomationEndpoints as Endpoints } from './endpoints';
import type {
  AutomationOffer,
  LastBid,
  ManualBid,
  NewManualBid,
  OfferKpis,
  OfferPotential,
  RawManualBid,
  RawOffer,
  RawWholesaleItem,
  ShortcutOffer,
  TriggeredProspect,
} from './replies';

type Id = number | string;
type Year = number | string | null | undefined;
/**
 * Either end may be null or undefined, which leaves the range open on that side.
 */
export type YearPair = readonly [min: Year, max: Year];

/**
 * One entry of a filter. For years, makes, models and trims both fields hold the same text;
 * dealers have a separate id.
 */
export interface TextChoice {
  id: string;
  label: string;
}

/** The client of marketplace automation. Failures reach the caller as they come. */
@Injectable({ providedIn: 'root' })
export class MarketplaceAutomationApiService {
  private readonly brontideService = inject(BrontideService);
  private readonly offerCounts = inject(OfferCountsService);
  private readonly locale = inject(LocaleService);

  // Offers

  fetchSellers(query: QueryParams = {}): Promise<PagedReply<RawOffer>> {
    return this.page(Endpoints.selling(), query);
  }

  fetchBuyers(query: QueryParams = {}): Promise<PagedReply<RawOffer>> {
    return this.page(Endpoints.buying(), query);
  }

  /** The sidebar asks for them too: both share the first reply. */
  getOfferCounts(): Observable<OfferCounts> {
    return this.offerCounts.getOfferCounts();
  }

  fetchSellerById(offerId: Id): Observable<AutomationOffer> {
    return this.get(Endpoints.sellingById(offerId));
  }

  /**
   * Calls `getJson` directly because `get` takes no headers. The language is read at each call, so
   * a change of locale counts from the next request on.
   */
  fetchBuyerById(offerId: Id): Observable<AutomationOffer> {
    return this.brontideService.getJson({
      endpoint: Endpoints.buyingById(offerId),
      headersOverrides: { 'Accept-Language': this.locale.requestHeaderLanguage },
    });
  }

  acceptOffer(offerId: Id, bookTrim: string | null): Observable<AutomationOffer> {
    return this.post(Endpoints.acceptOffer(offerId), { book_trim: bookTrim });
  }

  /**
   * Posts without a body, as does withdrawing a bid: the id in the path says it all.
   */
  cancelOffer(offerId: Id): Observable<AutomationOffer> {
    return this.post(Endpoints.cancelOffer(offerId));
  }

  completeSale(offerId: Id, crLink: string): Observable<AutomationOffer> {
    return this.post(Endpoints.completeSale(offerId), { cr_link: crLink });
  }

  getDsaDetails(potentialId: Id): Observable<OfferPotential> {
    return this.get(Endpoints.dsaDetails(potentialId));
  }

  // Dashboard

  fetchOfferKpis(): Observable<OfferKpis> {
    return this.get(Endpoints.offerKpis());
  }

  fetchTriggeredProspectsList(): Observable<TriggeredProspect[]> {
    return this.get(Endpoints.triggeredProspectsList());
  }

  fetchSellingPendingList(): Observable<ShortcutOffer[]> {
    return this.get(Endpoints.sellingAttractiveListPending());
  }

  fetchSellingAcceptedList(): Observable<ShortcutOffer[]> {
    return this.get(Endpoints.sellingAttractiveListAccepted());
  }

  fetchBuyingProcessingList(): Observable<ShortcutOffer[]> {
    return this.get(Endpoints.buyingAttractiveListProcessing());
  }

  fetchBuyingCompleteList(): Observable<ShortcutOffer[]> {
    return this.get(Endpoints.buyingAttractiveListComplete());
  }

  // Other dealerships' vehicles and the bids on them

  fetchWholesaleInventoryItems(query: QueryParams = {}): Promise<PagedReply<RawWholesaleItem>> {
    return this.page(Endpoints.wholesaleInvRecords(), query);
  }

  fetchWholesaleManualBids(query: QueryParams = {}): Promise<PagedReply<RawManualBid>> {
    return this.page(Endpoints.wholesaleDirect(), query);
  }

  /** The appraisal that stands for the vehicle; the back end makes one when there is none. */
  createOrRetrieveAppraisalIdFromInventoryId(inventoryId: Id): Observable<number> {
    return this.post<{ appraisal_id: number }>(Endpoints.wholesaleInvAppraisalId(inventoryId)).pipe(
      map(({ appraisal_id }) => appraisal_id),
    );
  }

  /**
   * The promise form of the method above. `firstValueFrom` subscribes at once, so calling this
   * starts the request even if nobody awaits it, and a failure rejects the promise.
   */
  generateAppraisalId(inventoryId: Id): Promise<number> {
    return firstValueFrom(this.createOrRetrieveAppraisalIdFromInventoryId(inventoryId));
  }

  fetchLastBidAmountByInventoryId(inventoryId: Id): Observable<LastBid> {
    return this.get(Endpoints.lastBid(inventoryId));
  }

  fetchWholesaleBid(bidId: Id): Observable<ManualBid> {
    return this.get(Endpoints.wholesaleBidDetails(bidId));
  }

  postManualBid(bid: NewManualBid): Observable<ManualBid> {
    return this.post(Endpoints.wholesaleDirect(), bid);
  }

  withdrawWholesaleBid(bidId: Id): Observable<ManualBid> {
    return this.post(Endpoints.wholesaleBidWithdraw(bidId));
  }

  // What the filters offer

  fetchSellerYearChoices = () => this.yearChoices(Endpoints.sellingFilters());
  /**
   * These fetchers are arrow functions in fields, so they keep `this` when handed to a filter as
   * bare references. The trim and dealer fetchers below are ordinary methods and must be called on
   * the service.
   */
  fetchBuyerYearChoices = () => this.yearChoices(Endpoints.buyingFilters());
  fetchWholesaleYearChoices = () => this.yearChoices(Endpoints.wholesaleInvFilters());

  fetchSellerMakeChoices = (years: YearPair) => this.makeChoices(Endpoints.sellingFilters(), years);
  fetchBuyerMakeChoices = (years: YearPair) => this.makeChoices(Endpoints.buyingFilters(), years);
  fetchWholesaleMakeChoices = (years: YearPair) =>
    this.makeChoices(Endpoints.wholesaleInvFilters(), years);

  fetchSellerModelChoices = (years: YearPair, makes: readonly string[]) =>
    this.modelChoices(Endpoints.sellingFilters(), years, makes);
  fetchBuyerModelChoices = (years: YearPair, makes: readonly string[]) =>
    this.modelChoices(Endpoints.buyingFilters(), years, makes);
  fetchWholesaleModelChoices = (years: YearPair, makes: readonly string[]) =>
    this.modelChoices(Endpoints.wholesaleInvFilters(), years, makes);

  /**
   * Narrows by all three earlier filters. With no makes or models chosen, `join` gives an empty
   * text, and the parameter is still part of the query.
   */
  fetchWholesaleTrimChoices(chosen: {
    yearRange: YearPair;
    makes: readonly string[];
    models: readonly string[];
  }): Promise<TextChoice[]> {
    // The back end's name here is `style`, not `MaFilterParam.TRIM`. The rows are read by that
    // name too: `{ style: 'LX' }` becomes the choice with id and label `LX`.
    return this.choices(Endpoints.wholesaleInvFilters(), 'style', {
      ...yearQuery(chosen.yearRange),
      make: chosen.makes.join(),
      model: chosen.models.join(),
    });
  }

  /**
   * Bypasses `choices`, which would use one value for both id and label: here the uuid identifies
   * the dealer and the name is shown.
   */
  async fetchWholesaleDealerChoices(searchText: string): Promise<TextChoice[]> {
    const dealers = await firstValueFrom(
      this.brontideService.getJson<{ dealer_uuid: string; dealer_name: string }[]>({
        endpoint: Endpoints.wholesaleInvFilters(),
        queryParams: { param: MaFilterParam.DEALERSHIP_NAME, dealer_search: searchText },
      }),
    );
    return dealers.map(({ dealer_uuid, dealer_name }) => ({ id: dealer_uuid, label: dealer_name }));
  }

  private async yearChoices(endpoint: string): Promise<TextChoice[]> {
    const choices = await this.choices(endpoint, MaFilterParam.YEAR);
    // Ids are texts, and text order equals numeric order as long as the years have four digits:
    // '2008' comes before '2019'. Sorting in place is harmless to the reply, as `choices` builds a
    // new array for each call.
    return choices.sort((a, b) => (a.id < b.id ? -1 : 1));
  }

  private makeChoices(endpoint: string, years: YearPair): Promise<TextChoice[]> {
    return this.choices(endpoint, MaFilterParam.MAKE, yearQuery(years));
  }

  private modelChoices(
    endpoint: string,
    years: YearPair,
    makes: readonly string[],
  ): Promise<TextChoice[]> {
    // Several makes travel as one text with commas: `['Ford', 'Honda']` is sent as `Ford,Honda`.
    return this.choices(endpoint, MaFilterParam.MODEL, { ...yearQuery(years), make: makes.join() });
  }

  /** Kept for a while by the response cache, as the list and each of its filters ask for them. */
  private async choices<Param extends string>(
    endpoint: string,
    param: Param,
    query: QueryParams = {},
  ): Promise<TextChoice[]> {
    // On an error `tap` calls `forget` before the promise rejects, so that the next request isn't
    // answered with the kept failure. `forget` gets the path alone, without the query.
    const reply = await firstValueFrom(
      this.brontideService
        .getJson<Record<Param, string | number>[] | null>({
          endpoint,
          queryParams: { param, ...query },
        })
        .pipe(tap({ error: () => this.brontideService.forget(endpoint) })),
    );
    // A null reply counts as no choices. Numbers become texts, so the year 2019 gives id and label
    // '2019'.
    return (reply ?? []).map((record) => ({
      id: String(record[param]),
      label: String(record[param]),
    }));
  }

  /**
   * Resolves with one page, the one that the query asks for; this method doesn't go on to further
   * pages.
   */
  private page<T>(endpoint: string, queryParams: QueryParams): Promise<PagedReply<T>> {
    return firstValueFrom(this.brontideService.paginatedGet<T>({ endpoint, queryParams }));
  }

  private get<T>(endpoint: string): Observable<T> {
    return this.brontideService.getJson<T>({ endpoint });
  }

  /**
   * Without a `body` argument the request carries `undefined` there.
   */
  private post<T>(endpoint: string, body?: unknown): Observable<T> {
    return this.brontideService.postJson<T>({ endpoint, body });
  }
}

/** An open end travels as an empty text. */
function yearQuery([min, max]: YearPair): QueryParams {
  // `??` replaces null alone, so a numeric 0 would stay. `['2015', null]` gives `year_min: 2015`
  // and `year_max: ''`.
  return { year_min: toNumberOrNull(min) ?? '', year_max: toNumberOrNull(max) ?? '' };
}
