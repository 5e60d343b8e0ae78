import type { ComponentDictionary } from '@app/ui/dialogs/dynamic-renderer.component';
import { CheckboxFilterComponent } from '../filters/checkbox-filter.component';
import { MakeFilterComponent } from '../filters/make-filter.component';
import { ModelFilterComponent } from '../filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '../filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '../filters/price-range-select-filter.component';
import { RadiusLocationFilterComponent } from '../filters/radius-location-filter.component';
import { YearFilterComponent } from '../filters/year-filter.component';

/** The filters that every list may name without handing them in. */
export const GRID_COMPONENTS: ComponentDictionary = {
  CheckboxFilterComponent,
  MakeFilterComponent,
  ModelFilterComponent,
  OdometerRangeSelectFilterComponent,
  PriceRangeSelectFilterComponent,
  RadiusLocationFilterComponent,
  YearFilterComponent,
};
