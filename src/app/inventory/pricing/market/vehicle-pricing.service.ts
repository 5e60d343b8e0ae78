import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { Subject } from 'rxjs';
import { InventoryPricingDataService } from './inventory-pricing-data.service';
import { listPriceFor } from './retail-figures';
import {
  type GuidebookPrices,
  type PricebarItemFlags,
  VehiclePricingPlotPricebarItems,
  VehiclePricingState,
} from './vehicle-pricing-state';

/**
 * The pricing of the open vehicle. Whatever figure the user sets becomes a list price, and only
 * `setListPrice` writes it; all other figures follow from the price and the market.
 */
@Injectable({ providedIn: 'root' })
export class VehiclePricingService extends BaseStore<VehiclePricingState> {
  /** Longer than anybody hesitates in the middle of a price. */
  static readonly INPUT_FIELD_CHANGE_DELAY = 1000;

  /** What the step's components draw from: one copy for all, the plot's points are many. */
  readonly view = this.selectSignal((state) => state);
  /** The plot has another width. */
  readonly sliderMoved$ = new Subject<void>();

  private readonly data = inject(InventoryPricingDataService);
  private readonly items = inject(InventoryItemService);
  private readonly notificationService = inject(NotificationService);
  private saving = Promise.resolve();

  constructor() {
    super(VehiclePricingState.create());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    const vin$ = this.items.select$(({ invItem }) => invItem?.vin);
    this.takeUntilDestroyed(vin$).subscribe(() => this.setState(VehiclePricingState.create()));
    this.takeUntilDestroyed(this.data.pricingData$).subscribe((pricingData) =>
      this.setState({ pricingData, hasLoaded: !!pricingData }),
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

  setRetailListPriceFromPriceEntry(price: number): void {
    this.setListPrice(price);
  }

  setListPriceToRecommendedPrice(): void {
    this.setListPrice(this.state.pricingData?.retail_price_recommendation ?? null);
  }

  setProfit(profit: number): void {
    this.setFigure('profit', profit);
  }

  setProjectedDom(days: number): void {
    this.setFigure('projectedDom', days);
  }

  setPriceRank(rank: number): void {
    this.setFigure('priceRank', rank);
  }

  setAdjustedPercentageMarket(percent: number): void {
    this.setFigure('percentageOfMarket', percent);
  }

  setAdjustedPercentageToRanking(percent: number): void {
    this.setFigure('percentageToRanking', percent);
  }

  private setFigure(figure: keyof typeof listPriceFor, value: number): void {
    const { pricingData } = this.state;
    if (pricingData) this.setListPrice(listPriceFor[figure](pricingData, value));
  }

  /** One save after the other, or an older price could arrive last. */
  private setListPrice(wanted: number | null): void {
    if (wanted === null || !Number.isFinite(wanted)) return;
    const price = Math.max(0, Math.round(wanted));
    const isStillOpen = this.items.sameItem();
    this.saving = this.saving.then(() => (isStillOpen() ? this.savePrice(price) : undefined));
  }

  private async savePrice(price: number): Promise<void> {
    const item = this.items.getInventoryItem();
    const before = item?.retail_price ?? null;
    if (!item || item.read_only || price === before) return;
    const isStillOpen = this.items.sameItem();
    this.showPrice(price);
    this.setState({ isLoading: true });
    try {
      await this.items.patchInventoryItem({ retail_price: price });
      if (isStillOpen()) this.data.searchAgain();
    } catch (error) {
      logError(error);
      if (!isStillOpen()) return;
      this.items.setPartialInvItem({ retail_price: before });
      this.showPrice(before);
      this.setState({ isLoading: this.data.isLoading });
      this.notificationService.showErrorMessageOnInventory('vehiclePricing.priceNotSaved');
    }
  }

  private showPrice(retail_price: number | null): void {
    const { pricingData } = this.state;
    if (pricingData) this.setState({ pricingData: { ...pricingData, retail_price } });
  }
}
