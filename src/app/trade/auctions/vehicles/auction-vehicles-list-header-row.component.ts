/*
 * Shows the sale's name and date above its vehicles, with the grid's controls and a back button
 * that stays visible on desktop too. Name and date come in as finished texts, while the grid store
 * is injected.
 */
import { Component, inject, input } from '@angular/core';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionSearchTab } from '../model/search-tabs';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** Which sale the vehicles belong to, and the way back to the search for sales. */
@Component({
  selector: 'auction-vehicles-list-header-row',
  imports: [GridHeaderRowComponent],
  template: `
    <grid-header-row
      [title]="saleName()"
      [description]="date()"
      [grid]="grid"
      [buttonType]="HeaderButtonType.BACK"
      [buttonHiddenDesktop]="false"
      [mobileMiddleColumnStyle]="{ 'text-align': 'center' }"
      (onBackClick)="goBack()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AuctionVehiclesListHeaderRowComponent {
  readonly saleName = input<string | null>();
  readonly date = input<string | null>();

  protected readonly grid = inject(AuctionSaleVehiclesGridStore);
  protected readonly HeaderButtonType = HeaderButtonType;
  private readonly searchService = inject(AuctionsSearchService);

  /**
   * Goes to the sales search tab in every case, whatever page the user came from. The result of
   * the navigation isn't awaited.
   */
  protected goBack(): void {
    void this.searchService.navigateToSearchTab(AuctionSearchTab.SalesSearch.id);
  }
}
