/*
 * Connects a filter to the one grid, among several, that its mode input names.
 */
import { Directive, inject, input } from '@angular/core';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { AuctionGridResolver } from '../grids/auction-grid-resolver';
import type { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import type { AuctionSearchMode } from '../model/codes';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** Base of the filters that stand beside each of the lists of auction vehicles. */
@Directive()
export abstract class BaseAuctionGridFilterDirective extends BaseGridFilterDirective {
  readonly mode = input<AuctionSearchMode | null>();

  protected override readonly isSentWhileLoading = true;

  protected readonly searchService = inject(AuctionsSearchService);
  private readonly gridResolver = inject(AuctionGridResolver);

  /**
   * Resolved anew at each read, so it follows a change of mode. Inputs aren't bound yet in a
   * constructor, so read it from ngOnInit onwards.
   */
  override get grid(): AuctionSaleVehiclesGridStore {
    return this.resolveGridByMode();
  }

  resolveGridByMode(): AuctionSaleVehiclesGridStore {
    const grid = this.gridResolver.resolveGrid(this.mode());
    // Stops with the filter's id in the message, rather than let a filter work without a grid.
    if (!grid) throw new Error(`The filter ${this.filterId()} needs its mode: mode is required.`);
    return grid;
  }
}
