/*
 * Derives the texts that several cells show from the one record that the grid cell base holds.
 * Each text is a computed signal over record(), so it follows when the cell is given another
 * listing. Subclasses read these signals in their templates and leave the formatting to
 * MarketListingDisplay.
 */
import { Directive, computed } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { MarketCheckListing } from '../store/market-listing';
import { MarketListingDisplay } from '../store/market-listing-display';

/** Base of the cells that draw a listing. */
@Directive()
export abstract class BaseLocalMarketCell extends BaseGridCellComponent<MarketCheckListing> {
  readonly yearMakeModel = computed(() => MarketListingDisplay._yearMakeModel(this.record()));
  readonly model = computed(() => MarketListingDisplay._model(this.record()));
  readonly style = computed(() => MarketListingDisplay._style(this.record()));
  readonly price = computed(() => MarketListingDisplay._priceDisplay(this.record()));
  readonly cityState = computed(() =>
    joinNonEmpty(
      [
        MarketListingDisplay._dealerCity(this.record()),
        MarketListingDisplay._dealerState(this.record()),
      ],
      ', ',
    ),
  );
}
