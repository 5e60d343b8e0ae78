/*
 * Supplies the year, make and model filters of the two offer lists with choices from the API. Both
 * stores work alike and differ in the grid they are connected to and in the endpoints they ask,
 * those of sellers or of buyers. The choices narrow step by step: years are fetched without
 * conditions, makes for the chosen years, and models for the years and makes.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { YmmtSelections } from '@app/ui/grid/model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { MaBuyingGridService } from './ma-buying-grid.service';
import { MaSellingGridService } from './ma-selling-grid.service';

/** The vehicles that stand in the list of sales. */
@Injectable({ providedIn: 'root' })
export class MaSellingYmmtStore extends BaseGridConnectedYmmtStore {
  /**
   * Neither offer list has a trim filter, and no source for trims is given here.
   */
  protected override readonly _autoFetchTrims = false;
  protected readonly gridStore = inject(MaSellingGridService);
  private readonly api = inject(MarketplaceAutomationApiService);

  override fetchYearsFromApi = () => this.api.fetchSellerYearChoices();
  /**
   * The range is passed on as a pair, so the order of min and max matters.
   */
  override fetchMakesFromApi = ({ yearRange: { min, max } }: YmmtSelections) =>
    this.api.fetchSellerMakeChoices([min, max]);
  override fetchModelsFromApi = ({ yearRange: { min, max }, makes }: YmmtSelections) =>
    this.api.fetchSellerModelChoices([min, max], makes);
}

/** The vehicles that stand in the list of purchases. */
@Injectable({ providedIn: 'root' })
export class MaBuyingYmmtStore extends BaseGridConnectedYmmtStore {
  protected override readonly _autoFetchTrims = false;
  /**
   * Has to be the grid of the same side as the endpoints below, or the choices wouldn't fit the
   * list.
   */
  protected readonly gridStore = inject(MaBuyingGridService);
  private readonly api = inject(MarketplaceAutomationApiService);

  override fetchYearsFromApi = () => this.api.fetchBuyerYearChoices();
  override fetchMakesFromApi = ({ yearRange: { min, max } }: YmmtSelections) =>
    this.api.fetchBuyerMakeChoices([min, max]);
  override fetchModelsFromApi = ({ yearRange: { min, max }, makes }: YmmtSelections) =>
    this.api.fetchBuyerModelChoices([min, max], makes);
}
