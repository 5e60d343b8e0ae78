import { CheckboxFilterComponent } from '@app/ui/grid/filters/checkbox-filter.component';
import { FixedChoicesFilterComponent } from '@app/ui/grid/filters/fixed-choices-filter.component';
import { MakeFilterComponent } from '@app/ui/grid/filters/make-filter.component';
import { ModelFilterComponent } from '@app/ui/grid/filters/model-filter.component';
import { OdometerRangeSelectFilterComponent } from '@app/ui/grid/filters/odometer-range-select-filter.component';
import { YearFilterComponent } from '@app/ui/grid/filters/year-filter.component';
import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AppraisalAgeFilterComponent } from './appraisal-age-filter.component';
import { AppraisalDispositionFilterComponent } from './appraisal-disposition-filter.component';
import { AppraisalSourceFilterComponent } from './appraisal-source-filter.component';
import { AppraisalTagsFilterComponent } from './appraisal-tags-filter.component';
import { DealershipSelectFilterComponent } from './dealership-select-filter.component';
import { SalespersonFilterComponent } from './salesperson-filter.component';
import { SwitchFilterComponent } from './switch-filter.component';

/** The filters of the list's panels, by the names that its configuration uses. */
export const appraisalListFilters: ComponentDictionary = {
  AppraisalAgeFilterComponent,
  AppraisalDispositionFilterComponent,
  AppraisalSourceFilterComponent,
  AppraisalTagsFilterComponent,
  DealershipSelectFilterComponent,
  SalespersonFilterComponent,
  LumbraFilterComponent: SwitchFilterComponent,
  CrmOnlyFilterComponent: SwitchFilterComponent,

  // The grid's own do, with the services that the list provides.
  AppraisalOriginFilterComponent: FixedChoicesFilterComponent,
  AppraisalArchivedFilterComponent: CheckboxFilterComponent,
  ServiceLaneFilterComponent: CheckboxFilterComponent,
  AppraisalYearFilterComponent: YearFilterComponent,
  AppraisalMakeFilterComponent: MakeFilterComponent,
  AppraisalModelFilterComponent: ModelFilterComponent,
  AppraisalOdometerFilterComponent: OdometerRangeSelectFilterComponent,
};
