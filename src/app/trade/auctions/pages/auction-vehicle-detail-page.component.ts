/*
 * Prints chosen fields of one auction vehicle as text, above the navigation to its neighbours. The
 * constructor readies the grid and the search service, then openSaleAndVehicle works in a fixed
 * order: vehicle first, then the grid's starting point, then the sale, and last the subscription
 * to the vehicle id in the route. The vehicle isn't returned by the fetch but read from the shared
 * appraisal state, which the displayed name and lines follow.
 */
import { Component, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { firstValueFrom } from 'rxjs';
import { AuctionVehicleNavigationComponent } from '../appraisal/auction-vehicle-navigation.component';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionRouteParam } from '../model/codes';
import { AuctionsSearchService } from '../store/auctions-search.service';

/**
 * The const assertion keeps the names as literal types, so that they can index the vehicle. Their
 * order is that of the lines on the page.
 */
const FIELDS = ['id', 'year', 'make', 'model', 'trim', 'vin', 'lane_number', 'run_number'] as const;

/** A vehicle of a sale as the back end has it, for whoever looks into its data. */
@Component({
  selector: 'auction-vehicle-detail-page',
  imports: [AuctionVehicleNavigationComponent],
  template: `
    <div class="content">
      <button type="button" (click)="goToVehiclesList()">&lt;&lt; BACK TO VEHICLES</button>
      @for (line of lines(); track $index) {
        <pre>{{ line }}</pre>
      }
      <h1>{{ name() }}</h1>
    </div>
    <auction-vehicle-navigation />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      width: 100%;
      height: 100dvh;
    }

    .content {
      flex: 1;
      overflow: auto;
      padding: var(--space-4);
    }

    pre {
      margin: var(--space-2) 0;
      white-space: pre-wrap;
    }

    button {
      color: var(--color-blue);
      cursor: pointer;
    }
  `,
})
export class AuctionVehicleDetailPageComponent extends BasePageComponent {
  private readonly searchService = inject(AuctionsSearchService);
  private readonly dataService = inject(AppraisalDataService);
  private readonly grid = inject(AuctionSaleVehiclesGridStore);
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  private readonly vehicle = this.appraisalState.selectSignal(({ record }) => record);

  protected readonly name = computed(() => {
    const { year, make, model } = this.vehicle() ?? {};
    return joinNonEmpty([year, make, model], ' ');
  });
  /**
   * JSON.stringify returns undefined for an absent field, which becomes an empty text, while null
   * is printed as null. A make of Ford reads: vehicle?.make: "Ford".
   */
  protected readonly lines = computed(() =>
    FIELDS.map((field) => `vehicle?.${field}: ${JSON.stringify(this.vehicle()?.[field]) ?? ''}`),
  );

  constructor() {
    super(ComponentName.AuctionVehicleDetailPageComponent);
    // The grid may have been set up before this page opened, and is then left as it is. Otherwise
    // it has to be set up here, ahead of startFrom.
    if (!this.grid.initializationCompleted) this.grid.initialize(this.grid.buildGridConfig());
    this.searchService.init();
    void this.openSaleAndVehicle();
  }

  /** The sale then opens at the vehicle's own lane. */
  private async openSaleAndVehicle(): Promise<void> {
    // Its start leaves what was open before.
    await firstValueFrom(this.dataService.initializationCompleted$);
    // Awaited so that the record is in the state when the next lines read it and hand it to the
    // grid.
    await this.searchService.fetchVehicle(this.vehicleId);
    const { record } = this.appraisalState.getState();
    // Has to precede fetchSale for the sale to open at this lane. Without a record the sale is
    // still fetched, just with no starting point.
    if (record) this.grid.startFrom(record);
    await this.searchService.fetchSale(this.saleId, this.saleDate);
    // The page may have been left during the awaits, and nothing should be subscribed for it after
    // that.
    if (this.destroyed$.closed) return;
    // By default the router keeps the component when only a parameter changes, so the constructor
    // doesn't run again for a neighbour. This subscription fetches it instead, while the sale
    // stays.
    this.routeParamByKey$(AuctionRouteParam.VEHICLE_ID).subscribe((id) => {
      if (id) void this.searchService.fetchVehicle(Number.parseInt(id, 10));
    });
  }

  private get vehicleId(): number {
    return Number.parseInt(this.route.snapshot.params[AuctionRouteParam.VEHICLE_ID], 10);
  }

  private get saleId(): number {
    return Number.parseInt(this.route.snapshot.params[AuctionRouteParam.SALE_ID], 10);
  }

  private get saleDate(): string | undefined {
    return this.route.snapshot.queryParams[AuctionRouteParam.SALE_DATE];
  }

  protected goToVehiclesList(): void {
    // Id and date are read at the click, so the way back leads to the sale that the address names
    // by then.
    void this.searchService.navigateToSaleVehiclesList(this.saleId, this.saleDate);
  }
}
