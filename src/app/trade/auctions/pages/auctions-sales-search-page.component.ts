/*
 * Lets the user pick a state and a day and open one of the sales found. The page keeps no data of
 * its own: it reads the state of the search service as a signal, and its handlers pass each choice
 * back to that service, which searches or navigates. Results reach the template through the same
 * signal.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { AuctionSale } from '../model/auction-sale';
import { AuctionSalesControls } from '../model/sales-controls';
import { AuctionSearchTab } from '../model/search-tabs';
import { AuctionSaleListItemComponent } from '../sales/auction-sale-list-item.component';
import { AuctionSalesHeaderComponent } from '../sales/auction-sales-header.component';
import { AuctionsSalesNavigationTabsComponent } from '../sales/auctions-sales-navigation-tabs.component';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** The sales of a state on one of the next days. */
@Component({
  selector: 'auctions-sales-search-page',
  imports: [
    AuctionSaleListItemComponent,
    AuctionSalesHeaderComponent,
    AuctionsSalesNavigationTabsComponent,
    ListStateComponent,
    SelectInputComponent,
    SimpleSpinnerComponent,
    TranslatePipe,
  ],
  templateUrl: './auctions-sales-search-page.component.html',
  styleUrl: './auctions-sales-search-page.component.scss',
})
export class AuctionsSalesSearchPageComponent extends BasePageComponent {
  protected readonly searchService = inject(AuctionsSearchService);
  /**
   * The selector returns the whole state, so the template can read any part of it through one
   * signal.
   */
  protected readonly state = this.searchService.selectSignal((state) => state);

  protected readonly tabId = AuctionSearchTab.SalesSearch.id;
  /**
   * The null id means that no state is chosen; handleStateSelect accepts null too.
   */
  protected readonly placeholder = {
    id: null,
    label: 'auctions.sales.filters.state.placeholder',
  };

  constructor() {
    super(ComponentName.AuctionsSalesSearchPageComponent);
    void this.searchService.onSalesSearchPageLanding();
  }

  /** Another state begins with today. */
  protected handleStateSelect(stateAbbreviation: string | null): void {
    // A fresh set of controls is made from the state alone, so a day picked earlier is not carried
    // over.
    const controls = AuctionSalesControls.create({ stateAbbreviation });
    void this.searchService.setControlsAndSearch(controls);
  }

  /**
   * Passes the day by itself, unlike the handler for states, which passes a full set of controls.
   */
  protected handleDaySelect(dateYyyyMmDd: string | null): void {
    void this.searchService.setControlsAndSearch({ dateYyyyMmDd });
  }

  protected navigateToSale({ id, sale_date }: AuctionSale): void {
    // A sale without an id has no list of vehicles to open, so the click does nothing.
    if (!id) return;
    this.searchService.onSaleSelectedFromList(id);
    void this.searchService.navigateToSaleVehiclesList(id, sale_date);
  }
}
