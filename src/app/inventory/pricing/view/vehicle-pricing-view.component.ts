/*
 * Holds the flags for what the pricing step shows, and starts the streams it depends on. The
 * constructor subscribes to the repeated search and then waits, once, until the item's appraisal
 * is settled. Only then is `isReady` set, and nothing in the class takes it back. With a loaded
 * appraisal, guidebook prices are passed on to the pricing service for as long as the component
 * lives.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { filter, map, switchMap } from 'rxjs';
import { GuidebookPricesService } from '../market/guidebook-prices.service';
import { inventoryPricingComponents } from '../market/inventory-pricing-components';
import { InventoryPricingDataService } from '../market/inventory-pricing-data.service';
import { InventoryPricingGrid } from '../market/inventory-pricing-grid';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { InventoryPricingListComponent } from './inventory-pricing-list.component';
import { InventoryPricingMobileFiltersToggleComponent } from './inventory-pricing-mobile-filters-toggle.component';
import { VehiclePricingErrorComponent } from './vehicle-pricing-error.component';
import { VehiclePricingFiltersComponent } from './vehicle-pricing-filters.component';
import { VehiclePricingHeaderComponent } from './vehicle-pricing-header.component';
import { VehiclePricingPlotSelectorsComponent } from './vehicle-pricing-plot-selectors.component';
import { VehiclePricingPlotComponent } from './vehicle-pricing-plot.component';
import { VehiclePricingRetailListPriceComponent } from './vehicle-pricing-retail-list-price.component';
import { VehiclePricingRetailPositionComponent } from './vehicle-pricing-retail-position.component';
import { VehiclePricingWholesalePositionComponent } from './vehicle-pricing-wholesale-position.component';

/** The step in which a vehicle gets its list price, by what its competitors cost. */
@Component({
  selector: 'vehicle-pricing-view',
  imports: [
    BrontIconComponent,
    CustomCurrencyPipe,
    InventoryPricingListComponent,
    InventoryPricingMobileFiltersToggleComponent,
    SimpleSpinnerComponent,
    TranslatePipe,
    VehiclePricingErrorComponent,
    VehiclePricingFiltersComponent,
    VehiclePricingHeaderComponent,
    VehiclePricingPlotComponent,
    VehiclePricingPlotSelectorsComponent,
    VehiclePricingRetailListPriceComponent,
    VehiclePricingRetailPositionComponent,
    VehiclePricingWholesalePositionComponent,
  ],
  templateUrl: './vehicle-pricing-view.component.html',
  styleUrl: './vehicle-pricing-view.component.scss',
  providers: [
    provideGrid({
      store: InventoryPricingGrid,
      dataService: InventoryPricingDataService,
      components: inventoryPricingComponents,
    }),
  ],
})
export class VehiclePricingViewComponent extends BaseComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly guidebooks = inject(GuidebookPricesService);
  private readonly items = inject(InventoryItemService);
  private readonly pricing = inject(VehiclePricingService);

  /**
   * The plot and the position panels read the same `view` from the service, so they need no inputs
   * to agree with this component.
   */
  protected readonly state = this.pricing.view;
  protected readonly collapsed = signal(false);
  /** The market is asked with the appraisal's prices, for as far as there are any. */
  protected readonly isReady = signal(false);

  protected readonly showFilters = computed(() => this.state().desktopFiltersExpanded);
  /**
   * Data alone is not enough: together with an error it counts as none.
   */
  protected readonly hasVehicleData = computed(
    () => !!this.state().pricingData && !this.state().hasError,
  );
  /**
   * A missing count or missing statistics weigh the same as a count of 0. `hasVehicleData` keeps
   * an error, or a reply that hasn't come, from passing for an empty market. One sold vehicle is
   * enough to make this false.
   */
  protected readonly noVehiclesFound = computed(() => {
    const { current_market_stats, sold_market_stats } = this.state().pricingData ?? {};
    return this.hasVehicleData() && !current_market_stats?.count && !sold_market_stats?.count;
  });

  constructor() {
    super();
    // Subscribed for what the stream does by itself; its values are not used here.
    this.takeUntilDestroyed(this.pricing.searchesAgain$).subscribe();
    // Without an `appraisal_id`, or after an error, there is nothing to wait for. Otherwise the
    // store has to have loaded the item's own appraisal: if the item names 7 and the store still
    // holds 5, nothing passes. Another item makes `switchMap` start the wait afresh. The result is
    // true only for an item with an appraisal in a store that has loaded.
    const settled$ = this.items.inventoryItem$.pipe(
      switchMap(({ appraisal_id }) =>
        this.appraisalStore.state$.pipe(
          filter(
            ({ appraisal, hasLoaded, hasError }) =>
              !appraisal_id || hasError || (hasLoaded && sameId(appraisal?.id, appraisal_id)),
          ),
          map(({ hasLoaded }) => !!appraisal_id && hasLoaded),
        ),
      ),
    );
    // Taking one result keeps `followGuidebooks` from running again and adding a second
    // subscription. `isReady` is set in either case, so a missing or failed appraisal doesn't hold
    // up the step.
    this.takeUntilDestroyed(this.takeOne(settled$)).subscribe((hasAppraisal) => {
      this.isReady.set(true);
      if (hasAppraisal) this.followGuidebooks();
    });
  }

  protected toggleCollapsed(): void {
    this.collapsed.update((isCollapsed) => !isCollapsed);
  }

  /**
   * Unlike the wait above, this hands on each later set of prices too, until the component is
   * destroyed.
   */
  private followGuidebooks(): void {
    this.takeUntilDestroyed(this.guidebooks.prices$).subscribe((prices) =>
      this.pricing.setGuidebookPrices(prices),
    );
  }
}
