import { CheckboxFilterComponent } from '@app/ui/grid/filters/checkbox-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/ui/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/ui/grid/filters/price-range-select-filter.component';
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { LocalMarketChoicesFilterComponent } from './local-market-choices-filter.component';
import { LocalMarketColorFilterComponent } from './local-market-color-filter.component';
import { LocalMarketDomFilterComponent } from './local-market-dom-filter.component';

/** The filters of the page's list, by the names that its configuration uses. */
export const localMarketFilters: ComponentDictionary = {
  LocalMarketColorFilterComponent,
  LocalMarketDomFilterComponent,
  LocalMarketTrimFilterComponent: LocalMarketChoicesFilterComponent,
  LocalMarketOptionsFilterComponent: LocalMarketChoicesFilterComponent,
  LocalMarketYearsFilterComponent: LocalMarketChoicesFilterComponent,

  // The grid's own do, with the inputs that the configuration gives.
  LocalMarketPriceFilterComponent: PriceRangeSelectFilterComponent,
  LocalMarketOdometerFilterComponent: OdometerRangeSelectFilterComponent,
  LocalMarketOneOwnerFilterComponent: CheckboxFilterComponent,
  LocalMarketCleanTitleFilterComponent: CheckboxFilterComponent,
  LocalMarketNewVehicleFilterComponent: CheckboxFilterComponent,
  LocalMarketUsedVehicleFilterComponent: CheckboxFilterComponent,
  LocalMarketExcludeUnpricedVehiclesFilterComponent: CheckboxFilterComponent,
};
