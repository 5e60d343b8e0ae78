/*
 * Feeds the year, make, model and trim filters of the wholesale inventory search. Each fetch is
 * narrowed by the choices before it: makes by years, models by years and makes, trims by all
 * three.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { YmmtSelections } from '@app/ui/grid/model/vehicle-filters';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { MaWholesaleInventoryGridService } from './ma-wholesale-inventory-grid.service';

/** The vehicles that other dealerships sell. */
@Injectable({ providedIn: 'root' })
export class MaWholesaleYmmtStore extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(MaWholesaleInventoryGridService);
  private readonly api = inject(MarketplaceAutomationApiService);

  override fetchYearsFromApi = () => this.api.fetchWholesaleYearChoices();
  /**
   * The range object becomes a pair in fixed order: `{ min: 2018, max: 2021 }` is sent as `[2018,
   * 2021]`.
   */
  override fetchMakesFromApi = ({ yearRange: { min, max } }: YmmtSelections) =>
    this.api.fetchWholesaleMakeChoices([min, max]);
  override fetchModelsFromApi = ({ yearRange: { min, max }, makes }: YmmtSelections) =>
    this.api.fetchWholesaleModelChoices([min, max], makes);
  /**
   * Takes one object, where the calls for makes and models take separate arguments.
   */
  override fetchTrimsFromApi = ({ yearRange: { min, max }, makes, models }: YmmtSelections) =>
    this.api.fetchWholesaleTrimChoices({ yearRange: [min, max], makes, models });
}
