import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { LocalMarketCarfaxStatusComponent } from './local-market-carfax-status.component';
import { LocalMarketColorRatingComponent } from './local-market-color-rating.component';
import { LocalMarketMobileCellComponent } from './local-market-mobile-cell.component';
import { LocalMarketMobileRowComponent } from './local-market-mobile-row.component';
import { LocalMarketNoResultsComponent } from './local-market-no-results.component';
import { LocalMarketVehicleTypeComponent } from './local-market-vehicle-type.component';
import { LocalMarketYearMakeModelStyleComponent } from './local-market-year-make-model-style.component';

/** What the lists draw, by the names that their configurations use. */
export const localMarketCells: ComponentDictionary = {
  LocalMarketCarfaxStatusComponent,
  LocalMarketColorRatingComponent,
  LocalMarketMobileCellComponent,
  LocalMarketMobileRowComponent,
  LocalMarketNoResultsComponent,
  LocalMarketVehicleTypeComponent,
  LocalMarketYearMakeModelStyleComponent,
};
