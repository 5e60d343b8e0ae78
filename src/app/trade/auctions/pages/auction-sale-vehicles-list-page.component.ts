/*
 * Shows the vehicles of one sale, found by the sale id in the route and the date in the query. A
 * change of that address runs openSale, which asks the search service to fetch the sale. The
 * outcome sets two signals: isOpened lets the service's selected sale through to the list, and
 * hasFailed turns the loading state into one with a retry.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { distinctUntilChanged, map, merge } from 'rxjs';
import { AuctionVehicleNavService } from '../appraisal/auction-vehicle-nav.service';
import type { AuctionSale } from '../model/auction-sale';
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
    @for (sale of shown(); track sale.id + ' ' + sale.sale_date) {
      <auction-vehicles-list [sale]="sale" />
    } @empty {
      <auction-vehicles-list-header-row
        [saleName]="chosen()?.nameDisplay ?? 'auctions'"
        [date]="chosen()?.prettyDate"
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
      overflow: hidden;
      width: 100%;
      height: 100vh;
      padding: 20px 20px 0;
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
  protected readonly chosen = signal<AuctionSale['_ext'] | null>(null);

  /** The sale seen last stays out of sight while this one loads. Each has a list of its own. */
  protected readonly shown = computed(() => {
    // An array of one or none suits the template's loop. As it tracks by id and date, another sale
    // gets a new list component instead of a new input on the old one, and an empty array brings
    // up the header and the loading state.
    const sale = this.isOpened() ? this.selectedSale() : null;
    return sale ? [sale] : [];
  });

  constructor() {
    super(ComponentName.AuctionSaleVehiclesListPageComponent);
    // The loading and not-found pages turn this on; a plain list of vehicles turns it off.
    inject(AuctionAppraisalStateService).setDisplay(false);
    inject(AuctionVehicleNavService).init();
    this.searchService.onSaleVehiclesPageInit();
    // Whoever goes back past the search for sales comes from one list straight to another.
    const { params, queryParams } = this.route;
    // Both streams emit on subscription, and one navigation can change both. Joined into one text
    // with repeats dropped, the address loads its sale once. The getters can be used here because
    // the router updates the snapshot before it emits.
    const address$ = merge(params, queryParams).pipe(
      map(() => `${this.saleId} ${this.saleDate}`),
      distinctUntilChanged(),
    );
    this.takeUntilDestroyed(address$).subscribe(() => void this.openSale());
  }

  private get saleId(): number {
    // Route parameters are text, while openSale compares this with numeric ids by ===.
    return Number.parseInt(this.route.snapshot.params[AuctionRouteParam.SALE_ID], 10);
  }

  private get saleDate(): string | undefined {
    return this.route.snapshot.queryParams[AuctionRouteParam.SALE_DATE];
  }

  protected async openSale(): Promise<void> {
    const { saleId, saleDate } = this;
    const { sales } = this.searchService.getState();
    // Sales already in the service's state supply the header's name and date during the load. If
    // this one isn't among them, the header falls back to 'auctions'.
    this.chosen.set(sales.find(({ id }) => id === saleId)?._ext ?? null);
    this.hasFailed.set(false);
    this.isOpened.set(false);
    const loaded = await this.searchService.fetchSale(saleId, saleDate);
    // Both signals stay untouched here, as writing them would undo what a later call of openSale
    // has set.
    if (loaded === 'overtaken') return;
    this.isOpened.set(loaded === 'loaded');
    this.hasFailed.set(loaded === 'failed');
  }
}
