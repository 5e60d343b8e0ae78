import { MakeFilterComponent } from '@app/ui/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/ui/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/ui/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/ui/grid/filters/price-range-select-filter.component';
import { YearFilterComponent } from '@app/ui/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';

/** The grid's own filters do, with the services that the list provides. */
export const marketplaceFilterComponents: ComponentDictionary = {
  MarketplaceYearFilterComponent: YearFilterComponent,
  MarketplaceMakeFilterComponent: MakeFilterComponent,
  MarketplaceModelFilterComponent: ModelFilterComponent,
  MarketplacePriceFilterComponent: PriceRangeSelectFilterComponent,
  MarketplaceOdometerFilterComponent: OdometerRangeSelectFilterComponent,
};
