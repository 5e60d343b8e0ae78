import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AppraisalMobileCellComponent } from '@app/vehicle/rows/appraisal-mobile-cell.component';
import { AppraisalVhrStatusComponent } from '@app/vehicle/rows/appraisal-vhr-status.component';
import { DealershipGroupTypeaheadFilterComponent } from '../filters/dealership-group-typeahead-filter.component';
import { DealershipTypeaheadFilterComponent } from '../filters/dealership-typeahead-filter.component';
import { AppraisalCompactDetailsComponent } from './appraisal-compact-details.component';
import { AppraisalDispositionComponent } from './appraisal-disposition.component';
import { AppraisalMobileRowComponent } from './appraisal-mobile-row.component';
import { AppraisalPropertiesComponent } from './appraisal-properties.component';
import { AppraisalStatusCellComponent } from './appraisal-status-cell.component';
import { AppraisalTagsCellComponent } from './appraisal-tags-cell.component';
import { AppraisalTypeComponent } from './appraisal-type.component';
import { AppraisalValueComponent } from './appraisal-value.component';
import { CurrencyValueComponent } from './currency-value.component';
import { ExistingCustomerCellComponent } from './existing-customer-cell.component';
import { SourceLogoComponent } from './source-logo.component';

/** What the list draws at once and its configuration calls by name. */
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

  // The quick filters of the header.
  DealershipGroupTypeaheadFilterComponent,
  DealershipTypeaheadFilterComponent,
};
