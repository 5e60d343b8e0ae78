import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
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

interface ListPriceChange {
  vin: string;
  price: number;
}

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
  private readonly itemApi = inject(InventoryItemApi);
  private readonly items = inject(InventoryItemService);
  private readonly notificationService = inject(NotificationService);
  private saving = Promise.resolve();
  /** The price that was set last, until the vehicle has it. */
  private wanted: ListPriceChange | null = null;

  constructor() {
    super(VehiclePricingState.create());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    const vin$ = this.items.select$(({ invItem }) => invItem?.vin);
    this.takeUntilDestroyed(vin$).subscribe(() => this.setState(VehiclePricingState.create()));
    this.takeUntilDestroyed(this.data.pricingData$).subscribe((pricingData) => {
      this.setState({ pricingData, hasLoaded: !!pricingData });
      // An answer to an earlier price takes back no later one.
      const { wanted } = this;
      if (wanted && wanted.vin === this.items.getInventoryItem()?.vin) this.showPrice(wanted.price);
    });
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
    if (pricingData && value !== null) this.setListPrice(listPriceFor[figure](pricingData, value));
  }

  /** Shown at once. One save follows the other, or an older price could arrive last. */
  private setListPrice(wanted: number | null): void {
    const item = this.items.getInventoryItem();
    if (wanted === null || !Number.isFinite(wanted) || !item || item.read_only) return;
    const change = { vin: item.vin, price: Math.max(0, Math.round(wanted)) };
    this.wanted = change;
    this.showPrice(change.price);
    this.saving = this.saving.then(() => this.save(change));
  }

  private async save(change: ListPriceChange): Promise<void> {
    const { vin, price: retail_price } = change;
    const isLast = () => this.wanted === change;
    if (!isLast() && this.wanted?.vin === vin) return;
    const isOpen = () => this.items.getInventoryItem()?.vin === vin;
    const before = isOpen() ? this.items.getInventoryItem()?.retail_price : undefined;
    try {
      if (retail_price === before) return;
      if (!isOpen()) return void (await this.itemApi.patchInventoryItem({ retail_price }, vin));
      this.setState({ isLoading: true });
      await this.items.patchInventoryItem({ retail_price });
      if (isOpen()) this.data.searchAgain();
    } catch (error) {
      logError(error);
      this.notificationService.showErrorMessageOnInventory('vehiclePricing.priceNotSaved');
      if (!isOpen()) return;
      this.items.setPartialInvItem({ retail_price: before });
      if (isLast()) this.showPrice(before ?? null);
      this.setState({ isLoading: this.data.isLoading });
    } finally {
      if (isLast()) this.wanted = null;
    }
  }

  private showPrice(retail_price: number | null): void {
    const { pricingData } = this.state;
    if (pricingData) this.setState({ pricingData: { ...pricingData, retail_price } });
  }
}
