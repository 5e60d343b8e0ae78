import { AppraisalTagsFilterComponent } from '@app/appraisal/list/filters/appraisal-tags-filter.component';
import { CheckboxFilterComponent } from '@app/ui/grid/filters/checkbox-filter.component';
import { FixedChoicesFilterComponent } from '@app/ui/grid/filters/fixed-choices-filter.component';
import { MakeFilterComponent } from '@app/ui/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/ui/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/ui/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/ui/grid/filters/price-range-select-filter.component';
import { YearFilterComponent } from '@app/ui/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AppraisalVhrStatusComponent } from '@app/vehicle/rows/appraisal-vhr-status.component';
import { InventoryListCertifiedComponent } from './cells/inventory-list-certified.component';
import { InventoryListPhotoComponent } from './cells/inventory-list-photo.component';
import { InventoryMobileRowComponent } from './cells/inventory-mobile-row.component';
import { InventoryTagsCellComponent } from './cells/inventory-tags-cell.component';
import { InventoryAnalyticsSubtypeFilterComponent } from './filters/inventory-analytics-subtype-filter.component';
import { InventoryAnalyticsTypeFilterComponent } from './filters/inventory-analytics-type-filter.component';
import { InventoryAnalyticsValuesFilterComponent } from './filters/inventory-analytics-values-filter.component';
import { InventoryPendingTransactionsFilterComponent } from './filters/inventory-pending-transactions-filter.component';
import { InventoryPhotosCountFilterComponent } from './filters/inventory-photos-count-filter.component';
import { InventoryPhotosFilterComponent } from './filters/inventory-photos-filter.component';

/** The cells and filters that the list's configuration calls by name. */
export const inventoryListComponents: ComponentDictionary = {
  AppraisalVhrStatusComponent,
  InventoryListCertifiedComponent,
  InventoryListPhotoComponent,
  InventoryMobileRowComponent,
  InventoryTagsCellComponent,

  InventoryAnalyticsSubtypeFilterComponent,
  InventoryAnalyticsTypeFilterComponent,
  InventoryAnalyticsValuesFilterComponent,
  InventoryPendingTransactionsFilterComponent,
  InventoryPhotosCountFilterComponent,
  InventoryPhotosFilterComponent,

  // Those of the grid and of the appraisal lists do, with the services that this list provides.
  InventoryCertifiedFilterComponent: CheckboxFilterComponent,
  InventoryMakeFilterComponent: MakeFilterComponent,
  InventoryModelFilterComponent: ModelFilterComponent,
  InventoryOdometerFilterComponent: OdometerRangeSelectFilterComponent,
  InventoryPhotosStatusFilterComponent: FixedChoicesFilterComponent,
  InventoryRetailPriceFilterComponent: PriceRangeSelectFilterComponent,
  InventoryTagsFilterComponent: AppraisalTagsFilterComponent,
  InventoryYearFilterComponent: YearFilterComponent,
};
