import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { sameStill } from '@app/core/utils/still';
import { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { Subject, combineLatest, filter, skip, tap } from 'rxjs';
import { InventoryPricingDataService } from './inventory-pricing-data.service';
import { listPriceFor } from './retail-figures';
import {
  type GuidebookPrices,
  type PricebarItemFlags,
  VehiclePricingPlotPricebarItems,
  VehiclePricingState,
} from './vehicle-pricing-state';

/** The list price that gives the wanted figure at this cost. */
type PriceAt = (totalCost?: number | null) => number | null;

/** What the field of the list price takes. */
const HIGHEST_PRICE = 999_999;

/**
 * The pricing of the open vehicle. Whatever figure the user sets becomes a list price, and only
 * `setListPrice` writes it; all other figures follow from the price and the market.
 */
@Injectable({ providedIn: 'root' })
export class VehiclePricingService extends BaseStore<VehiclePricingState> {
  /** What the step's components draw from: one copy for all, the plot's points are many. */
  readonly view = this.selectSignal((state) => state);
  /** The plot has another width. */
  readonly sliderMoved$ = new Subject<void>();

  private readonly data = inject(InventoryPricingDataService);
  private readonly items = inject(InventoryItemService);
  private readonly own$ = this.items.selectObject$(({ invItem }) => ({
    retail_price: invItem?.retail_price ?? null,
    total_cost: toNumberOrNull(invItem?.total_cost),
    mileage: invItem?.odometer ?? null,
    style: invItem?.style,
  }));
  private readonly appraised$ = inject(AppraisalStore).selectObject$(({ pricing }) =>
    pick(pricing, ['targetTrade', 'targetAuction', 'targetRetail']),
  );
  /** While somebody follows it: what a colleague has changed has another place in the market. */
  readonly searchesAgain$ = combineLatest([this.own$, this.appraised$]).pipe(
    skip(1),
    // A price that is being saved here is searched for afterwards.
    filter(() => this.state.isLoading === this.data.isLoading),
    tap(() => this.data.searchAgain()),
  );
  /** By vehicle: a new one for each price that is set here. */
  private readonly lastSaves = new Map<string, object>();

  constructor() {
    super(VehiclePricingState.create());
    inject(UserScope).onEnd(() => {
      this.lastSaves.clear();
      this.resetForNewUser();
    });
    this.takeUntilDestroyed(this.items.vin$).subscribe(() =>
      this.setState(VehiclePricingState.create()),
    );
    // An answer to an earlier price takes back no later one.
    const pricing$ = combineLatest([this.data.pricingData$, this.own$]);
    this.takeUntilDestroyed(pricing$).subscribe(([market, own]) =>
      this.setState({ pricingData: market && { ...market, ...own }, hasLoaded: !!market }),
    );
    this.takeUntilDestroyed(this.data.searchStep$).subscribe((step) =>
      this.setState({ isLoading: step === 'running', hasError: step === 'failed' }),
    );
  }

  toggleDesktopFilters(): void {
    this.setState({ desktopFiltersExpanded: !this.state.desktopFiltersExpanded });
  }

  toggleMobileFilters(): void {
    this.setState({ mobileFiltersExpanded: !this.state.mobileFiltersExpanded });
  }

  showRetaileData(showRetailData: boolean): void {
    this.setState({ showRetailData });
  }

  showWholesaleData(showWholesaleData: boolean): void {
    this.setState({ showWholesaleData });
  }

  setPricebookItemActive(item: VehiclePricingPlotPricebarItems, isActive: boolean): void {
    const { pricebookItemsActive } = this.state;
    this.setState({ pricebookItemsActive: { ...pricebookItemsActive, [item]: isActive } });
  }

  /** A book is on offer as soon as it has a value. */
  setGuidebookPrices(guidebookPrices: GuidebookPrices): void {
    const books = Object.entries(guidebookPrices).map(([item, price]) => [item, !!price]);
    const enabled: PricebarItemFlags = Object.fromEntries(books);
    this.setState({
      guidebookPrices,
      enabledPricebookItems: { ...this.state.enabledPricebookItems, ...enabled },
    });
  }

  updateSliderPosition(): void {
    this.sliderMoved$.next();
  }

  setRetailListPriceFromPriceEntry(price: number | null): void {
    this.setListPrice(price);
  }

  setListPriceToRecommendedPrice(): void {
    this.setListPrice(this.state.pricingData?.retail_price_recommendation ?? null);
  }

  setProfit(profit: number | null): void {
    this.setFigure('profit', profit);
  }

  setProjectedDom(days: number | null): void {
    this.setFigure('projectedDom', days);
  }

  setPriceRank(rank: number | null): void {
    this.setFigure('priceRank', rank);
  }

  setAdjustedPercentageMarket(percent: number | null): void {
    this.setFigure('percentageOfMarket', percent);
  }

  setAdjustedPercentageToRanking(percent: number | null): void {
    this.setFigure('percentageToRanking', percent);
  }

  /** An emptied field sets nothing. */
  private setFigure(figure: keyof typeof listPriceFor, value: number | null): void {
    const { pricingData } = this.state;
    if (!pricingData || value === null) return;
    const priceAt: PriceAt = (total_cost) =>
      listPriceFor[figure]({ ...pricingData, total_cost }, value);
    this.setListPrice(priceAt(pricingData.total_cost), priceAt);
  }

  /** Shown at once, and sent at once: the saves of a vehicle go out in their order. */
  private setListPrice(
    wanted: number | null,
    priceAt?: PriceAt,
    item = this.items.getInventoryItem(),
  ): void {
    if (wanted === null || !Number.isFinite(wanted) || !item || item.read_only) return;
    const price = Math.round(wanted);
    // A slip of the finger would offer the vehicle for nothing.
    if (price < 1 || price > HIGHEST_PRICE) {
      this.items.tellFailure('vehiclePricing.priceLimits', item);
    } else if (price !== item.retail_price) void this.save(item, price, priceAt);
  }

  private async save(item: InventoryItem, retail_price: number, priceAt?: PriceAt): Promise<void> {
    this.lastSaves.set(item.vin, {});
    const isLast = sameStill(() => this.lastSaves.get(item.vin));
    if (this.items.isOpen(item)) this.setState({ isLoading: true });
    const saved = await this.items.save({ retail_price }, 'vehiclePricing.priceNotSaved', item);
    if (!isLast()) return;
    if (this.items.isOpen(item)) {
      if (saved) this.data.searchAgain();
      else this.setState({ isLoading: this.data.isLoading });
    }
    if (!saved || !priceAt) return;
    // The answer tells what colleagues have spent on the vehicle meanwhile.
    const wanted = priceAt(toNumberOrNull(saved.total_cost));
    this.setListPrice(wanted, priceAt, InventoryItem.fromJson({ ...item, retail_price }));
  }
}
