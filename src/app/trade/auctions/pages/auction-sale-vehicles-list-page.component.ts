import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionVehicleNavService } from '../appraisal/auction-vehicle-nav.service';
import { AuctionRouteParam } from '../model/codes';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AuctionVehiclesListHeaderRowComponent } from '../vehicles/auction-vehicles-list-header-row.component';
import { AuctionVehiclesListComponent } from '../vehicles/auction-vehicles-list.component';

@Component({
  selector: 'auction-sale-vehicles-list-page',
  imports: [
    AuctionVehiclesListComponent,
    AuctionVehiclesListHeaderRowComponent,
    ListStateComponent,
  ],
  template: `
    @if (sale(); as sale) {
      <auction-vehicles-list [sale]="sale" />
    } @else {
      <auction-vehicles-list-header-row
        [saleName]="chosen?.nameDisplay ?? 'auctions'"
        [date]="chosen?.prettyDate"
      />
      <list-state
        isEmpty
        [isLoading]="!hasFailed()"
        [hasFailed]="hasFailed()"
        (retried)="openSale()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      box-sizing: border-box;
      overflow: hidden;
      width: 100%;
      height: 100vh;
      padding: 20px;
    }

    @media (max-width: 854px) {
      :host {
        padding: 0;
      }
    }
  `,
})
export class AuctionSaleVehiclesListPageComponent extends BasePageComponent {
  private readonly searchService = inject(AuctionsSearchService);
  private readonly isOpened = signal(false);
  protected readonly hasFailed = signal(false);
  private readonly selectedSale = this.searchService.selectSignal(
    ({ selectedSale }) => selectedSale,
  );

  /** Whoever comes from the search for sales reads at once where he is. */
  protected readonly chosen = this.searchService
    .getState()
    .sales.find(({ id }) => id === this.saleId)?._ext;

  /** The sale seen last stays out of sight while this one loads. */
  protected readonly sale = computed(() => (this.isOpened() ? this.selectedSale() : null));

  constructor() {
    super(ComponentName.AuctionSaleVehiclesListPageComponent);
    inject(AuctionAppraisalStateService).setDisplay(false);
    inject(AuctionVehicleNavService).init();
    this.searchService.onSaleVehiclesPageInit();
    void this.openSale();
  }

  private get saleId(): number {
    return Number.parseInt(this.route.snapshot.params[AuctionRouteParam.SALE_ID], 10);
  }

  protected async openSale(): Promise<void> {
    const saleDate: string | undefined =
      this.route.snapshot.queryParams[AuctionRouteParam.SALE_DATE];
    this.hasFailed.set(false);
    this.isOpened.set(await this.searchService.fetchSale(this.saleId, saleDate));
    this.hasFailed.set(!this.isOpened());
  }
}
