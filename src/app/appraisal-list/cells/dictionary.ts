import type { ComponentDictionary } from '@app/grid/list/component-dictionary';
import { CheckboxFilterComponent } from '@app/grid/filters/checkbox-filter.component';
import { MakeFilterComponent } from '@app/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/grid/filters/odometer-range-select-filter.component';
import { YearFilterComponent } from '@app/grid/filters/year-filter.component';
import { AppraisalAgeFilterComponent } from '../filters/appraisal-age-filter.component';
import { AppraisalDispositionFilterComponent } from '../filters/appraisal-disposition-filter.component';
import { AppraisalOriginFilterComponent } from '../filters/appraisal-origin-filter.component';
import { AppraisalSourceFilterComponent } from '../filters/appraisal-source-filter.component';
import { AppraisalTagsFilterComponent } from '../filters/appraisal-tags-filter.component';
import { DealershipGroupTypeaheadFilterComponent } from '../filters/dealership-group-typeahead-filter.component';
import { DealershipSelectFilterComponent } from '../filters/dealership-select-filter.component';
import { DealershipTypeaheadFilterComponent } from '../filters/dealership-typeahead-filter.component';
import { SalespersonFilterComponent } from '../filters/salesperson-filter.component';
import { SwitchFilterComponent } from '../filters/switch-filter.component';
import { AppraisalCompactDetailsComponent } from './appraisal-compact-details.component';
import { AppraisalDispositionComponent } from './appraisal-disposition.component';
import { AppraisalMobileCellComponent } from './appraisal-mobile-cell.component';
import { AppraisalMobileRowComponent } from './appraisal-mobile-row.component';
import { AppraisalPropertiesComponent } from './appraisal-properties.component';
import { AppraisalStatusCellComponent } from './appraisal-status-cell.component';
import { AppraisalTagsCellComponent } from './appraisal-tags-cell.component';
import { AppraisalTypeComponent } from './appraisal-type.component';
import { AppraisalValueComponent } from './appraisal-value.component';
import { AppraisalVhrStatusComponent } from './appraisal-vhr-status.component';
import { CurrencyValueComponent } from './currency-value.component';
import { ExistingCustomerCellComponent } from './existing-customer-cell.component';
import { SourceLogoComponent } from './source-logo.component';

/** The cells and filters that the list's configuration calls by name. */
export const appraisalListComponents: ComponentDictionary = {
  SourceLogoComponent,
  AppraisalPropertiesComponent,
  AppraisalVhrStatusComponent,
  AppraisalMobileCellComponent,
  AppraisalCompactDetailsComponent,
  AppraisalMobileRowComponent,
  AppraisalValueComponent,
  AppraisalDispositionComponent,
  AppraisalTypeComponent,
  CurrencyValueComponent,
  ExistingCustomerCellComponent,
  AppraisalStatusCellComponent,
  AppraisalTagsCellComponent,

  AppraisalAgeFilterComponent,
  AppraisalDispositionFilterComponent,
  AppraisalOriginFilterComponent,
  AppraisalSourceFilterComponent,
  AppraisalTagsFilterComponent,
  DealershipGroupTypeaheadFilterComponent,
  DealershipSelectFilterComponent,
  DealershipTypeaheadFilterComponent,
  SalespersonFilterComponent,
  LumbraFilterComponent: SwitchFilterComponent,
  CrmOnlyFilterComponent: SwitchFilterComponent,

  // The grid's own do, with the services that the list provides.
  AppraisalArchivedFilterComponent: CheckboxFilterComponent,
  ServiceLaneFilterComponent: CheckboxFilterComponent,
  AppraisalYearFilterComponent: YearFilterComponent,
  AppraisalMakeFilterComponent: MakeFilterComponent,
  AppraisalModelFilterComponent: ModelFilterComponent,
  AppraisalOdometerFilterComponent: OdometerRangeSelectFilterComponent,
};
