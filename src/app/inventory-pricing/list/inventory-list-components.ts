import { AppraisalVhrStatusComponent } from '@app/appraisal-list/cells/appraisal-vhr-status.component';
import { AppraisalTagsFilterComponent } from '@app/appraisal-list/filters/appraisal-tags-filter.component';
import { CheckboxFilterComponent } from '@app/grid/filters/checkbox-filter.component';
import { MakeFilterComponent } from '@app/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/grid/filters/odometer-range-select-filter.component';
import { PriceRangeSelectFilterComponent } from '@app/grid/filters/price-range-select-filter.component';
import { YearFilterComponent } from '@app/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/grid/list/component-dictionary';
import { InventoryListCertifiedComponent } from '../cells/inventory-list-certified.component';
import { InventoryListPhotoComponent } from '../cells/inventory-list-photo.component';
import { InventoryMobileRowComponent } from '../cells/inventory-mobile-row.component';
import { InventoryTagsCellComponent } from '../cells/inventory-tags-cell.component';
import { InventoryAnalyticsSubtypeFilterComponent } from '../filters/inventory-analytics-subtype-filter.component';
import { InventoryAnalyticsTypeFilterComponent } from '../filters/inventory-analytics-type-filter.component';
import { InventoryAnalyticsValuesFilterComponent } from '../filters/inventory-analytics-values-filter.component';
import { InventoryPendingTransactionsFilterComponent } from '../filters/inventory-pending-transactions-filter.component';
import { InventoryPhotosCountFilterComponent } from '../filters/inventory-photos-count-filter.component';
import { InventoryPhotosStatusFilterComponent } from '../filters/inventory-photos-status-filter.component';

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
  InventoryPhotosStatusFilterComponent,

  // Those of the grid and of the appraisal lists do, with the services that this list provides.
  InventoryCertifiedFilterComponent: CheckboxFilterComponent,
  InventoryMakeFilterComponent: MakeFilterComponent,
  InventoryModelFilterComponent: ModelFilterComponent,
  InventoryOdometerFilterComponent: OdometerRangeSelectFilterComponent,
  InventoryRetailPriceFilterComponent: PriceRangeSelectFilterComponent,
  InventoryTagsFilterComponent: AppraisalTagsFilterComponent,
  InventoryYearFilterComponent: YearFilterComponent,
};
