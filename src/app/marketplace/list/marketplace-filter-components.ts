import { MakeFilterComponent } from '@app/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/grid/filters/price-range-select-filter.component';
import { YearFilterComponent } from '@app/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/grid/list/component-dictionary';

/** The grid's own filters do, with the services that the list provides. */
export const marketplaceFilterComponents: ComponentDictionary = {
  MarketplaceYearFilterComponent: YearFilterComponent,
  MarketplaceMakeFilterComponent: MakeFilterComponent,
  MarketplaceModelFilterComponent: ModelFilterComponent,
  MarketplacePriceFilterComponent: PriceRangeSelectFilterComponent,
  MarketplaceOdometerFilterComponent: OdometerRangeSelectFilterComponent,
};
