import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { sameStill } from '@app/core/utils/still';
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
  /** A new one for each price that is set here. */
  private lastSave = {};

  constructor() {
    super(VehiclePricingState.create());
    inject(UserScope).onEnd(() => {
      this.lastSave = {};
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
    const setAgain = () => this.setFigure(figure, value);
    this.setListPrice(listPriceFor[figure](pricingData, value), setAgain);
  }

  /** Shown at once, and sent at once: the saves of a vehicle go out in their order. */
  private setListPrice(wanted: number | null, onOtherCost?: () => void): void {
    const item = this.items.getInventoryItem();
    if (wanted === null || !Number.isFinite(wanted) || !item || item.read_only) return;
    const price = Math.round(wanted);
    // A slip of the finger would offer the vehicle for nothing.
    if (price < 1 || price > HIGHEST_PRICE) this.items.tellFailure('vehiclePricing.priceLimits');
    else if (price !== item.retail_price) void this.save(price, onOtherCost);
  }

  private async save(retail_price: number, onOtherCost?: () => void): Promise<void> {
    this.lastSave = {};
    const isLast = sameStill(() => this.lastSave);
    const isSameItem = this.items.sameItem();
    const cost = this.state.pricingData?.total_cost;
    this.setState({ isLoading: true });
    const isSaved = await this.items.save({ retail_price }, 'vehiclePricing.priceNotSaved');
    if (!isLast() || !isSameItem()) return;
    if (isSaved) this.data.searchAgain();
    else this.setState({ isLoading: this.data.isLoading });
    // The answer tells what colleagues have spent on the vehicle meanwhile.
    if (isSaved && this.state.pricingData?.total_cost !== cost) onOtherCost?.();
  }
}
