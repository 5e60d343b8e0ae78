import { CheckboxFilterComponent } from '@app/grid/filters/checkbox-filter.component';
import { MakeFilterComponent } from '@app/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/grid/filters/odometer-range-select-filter.component';
import { YearFilterComponent } from '@app/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/grid/list/component-dictionary';
import { AppraisalAgeFilterComponent } from './appraisal-age-filter.component';
import { AppraisalDispositionFilterComponent } from './appraisal-disposition-filter.component';
import { AppraisalOriginFilterComponent } from './appraisal-origin-filter.component';
import { AppraisalSourceFilterComponent } from './appraisal-source-filter.component';
import { AppraisalTagsFilterComponent } from './appraisal-tags-filter.component';
import { DealershipSelectFilterComponent } from './dealership-select-filter.component';
import { SalespersonFilterComponent } from './salesperson-filter.component';
import { SwitchFilterComponent } from './switch-filter.component';

/** The filters of the list's panels, by the names that its configuration uses. */
export const appraisalListFilters: ComponentDictionary = {
  AppraisalAgeFilterComponent,
  AppraisalDispositionFilterComponent,
  AppraisalOriginFilterComponent,
  AppraisalSourceFilterComponent,
  AppraisalTagsFilterComponent,
  DealershipSelectFilterComponent,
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
