import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import { GenericFilter, type SearchControls, type SearchResponse } from '@app/ui/grid/model/search';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  BehaviorSubject,
  EMPTY,
  type Observable,
  concat,
  defer,
  forkJoin,
  of,
  switchMap,
} from 'rxjs';
import type { InventoryPricingData, InventoryPricingQuery } from './inventory-pricing-data';
import { InventoryPricingFilterId as Id } from './inventory-pricing-ids';
import { InventoryPricingRecord } from './inventory-pricing-record';
import { LocalMarketDataApiService } from './local-market-data-api.service';
import { wholesaleOffer } from './wholesale-offer';

export type PricingSearchStep = 'none' | 'running' | 'done' | 'failed';

/** Finds the vehicles that compete with the open one, and what they say of its price. */
@Injectable({ providedIn: 'root' })
export class InventoryPricingDataService extends BaseListDataService {
  /** Null until a search for the open vehicle has succeeded. */
  readonly pricingData$ = new BehaviorSubject<InventoryPricingData | null>(null);
  readonly searchStep$ = new BehaviorSubject<PricingSearchStep>('none');

  protected override readonly failureMessage = 'Error fetching pricing data';

  private readonly api = inject(LocalMarketDataApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly items = inject(InventoryItemService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  constructor() {
    super();
    // One vehicle's market must never price another.
    this.takeUntilDestroyed(this.items.vin$).subscribe(() => this.forgetSearch());
  }

  /** The same search once more, such as for another list price. */
  searchAgain(): void {
    if (this.controls) void this.search(this.controls);
  }

  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    this.searchStep$.next('running');
    const query = this.buildPayload(controls);
    return forkJoin([
      this.api.fetchListRecords({ ...query, dealer_data: true }),
      this.api.fetchPricingData(query),
    ]).pipe(
      switchMap(([page, pricingData]) => {
        const pager = this.updatePagination(controls.pagination, page.count);
        const domLabel = this.translation.label('dom');
        const records = (page.results ?? []).map((raw) =>
          InventoryPricingRecord.fromRaw(raw, this.vexaService.odometerUnits, domLabel),
        );
        // The rows go first: the figures are drawn over a list that is complete.
        return concat(
          of({ pager, records }),
          defer(() => this.publish(pricingData)),
        );
      }),
    );
  }

  buildPayload({ filters, pagination, sorting }: SearchControls): InventoryPricingQuery {
    const item = this.items.getInventoryItem();
    const appraisal = this.appraisalStore.getState();
    const [radius, , postalCode] = GenericFilter._stringValues(Id.LOCATION, filters);
    const [isSoldOn, days] = GenericFilter._stringValues(Id.SOLD, filters);
    const isSold = isSoldOn === 'true';
    const price = item?.retail_price ?? null;
    const cost = item?.total_cost ?? null;
    return {
      radius: toNumberOrNull(radius),
      postal_code: postalCode || null,
      country: this.vexaService.userDealerCountry ?? null,
      current_market: GenericFilter._booleanValue(Id.FOR_SALE, filters),
      sold_market: isSold || null,
      sold_market_days: isSold ? toNumberOrNull(days) : null,
      year: item?.year ?? null,
      make: item?.make ?? null,
      model: item?.model ?? null,
      style: item?.style ?? null,
      mileage: item?.odometer ?? null,
      total_cost: cost,
      retail_price: price,
      retail_profit: price === null || cost === null ? null : price - cost,
      target_auction: appraisal.pricing.targetAuction,
      target_trade: wholesaleOffer(appraisal),
      target_retail: appraisal.pricing.targetRetail,
      limit: pagination.pageSize,
      offset: pagination.recordIndex,
      ordering: this.getDjangoSorting(sorting),
    };
  }

  protected override fail(error: unknown): void {
    super.fail(error);
    this.searchStep$.next('failed');
  }

  protected override forgetSearch(): void {
    super.forgetSearch();
    this.pricingData$.next(null);
    this.searchStep$.next('none');
  }

  private publish(pricingData: InventoryPricingData) {
    this.pricingData$.next(pricingData);
    this.searchStep$.next('done');
    return EMPTY;
  }
}
