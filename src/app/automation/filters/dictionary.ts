import { FixedChoicesFilterComponent } from '@app/ui/grid/filters/fixed-choices-filter.component';
import { MakeFilterComponent } from '@app/ui/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/ui/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/ui/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/ui/grid/filters/price-range-select-filter.component';
import { YearFilterComponent } from '@app/ui/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { MaDoiFilterComponent } from './ma-doi-filter.component';
import { MaOfferPercentageFilterComponent } from './ma-offer-percentage-filter.component';
import { MaWholesaleDealerFilterComponent } from './ma-wholesale-dealer-filter.component';
import { MaWholesaleRadiusFilterComponent } from './ma-wholesale-radius-filter.component';
import { MaWholesaleTrimFilterComponent } from './ma-wholesale-trim-filter.component';

/** By the names of the lists' panels. A filter works on the list in which it stands. */
export const maFilterComponents: ComponentDictionary = {
  MaSellingOfferStatusFilterComponent: FixedChoicesFilterComponent,
  MaSellingOfferPercentageFilterComponent: MaOfferPercentageFilterComponent,
  MaSellingDoiFilterComponent: MaDoiFilterComponent,
  MaSellingYearFilterComponent: YearFilterComponent,
  MaSellingMakeFilterComponent: MakeFilterComponent,
  MaSellingModelFilterComponent: ModelFilterComponent,

  MaBuyingOfferStatusFilterComponent: FixedChoicesFilterComponent,
  MaBuyingYearFilterComponent: YearFilterComponent,
  MaBuyingMakeFilterComponent: MakeFilterComponent,
  MaBuyingModelFilterComponent: ModelFilterComponent,

  MaWholesaleYearFilterComponent: YearFilterComponent,
  MaWholesaleMakeFilterComponent: MakeFilterComponent,
  MaWholesaleModelFilterComponent: ModelFilterComponent,
  MaWholesaleTrimFilterComponent,
  MaWholesaleMileageFilterComponent: OdometerRangeSelectFilterComponent,
  MaWholesalePriceFilterComponent: PriceRangeSelectFilterComponent,
  MaWholesaleDoiFilterComponent: MaDoiFilterComponent,
  MaWholesaleDealerFilterComponent,
  MaWholesaleRadiusFilterComponent,
};
