import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { GuidebookWidgetKeyValuesComponent } from './guidebook-widget-key-values.component';
import { GuidebookWidgetStandardEquipmentComponent } from './guidebook-widget-standard-equipment.component';
import { GuidebookWidgetTrimSelectorComponent } from './guidebook-widget-trim-selector.component';
import { GuidebookWidgetValuationTableComponent } from './guidebook-widget-valuation-table.component';
import { GuidebookWidgetVehicleOptionsComponent } from './guidebook-widget-vehicle-options.component';
import { GuidebookWidgetZipcodeFieldComponent } from './guidebook-widget-zipcode-field.component';
import { GuidebookWidgetComponent } from './guidebook-widget.component';

/** What the books' cards are made of. */
export const TABLE_WIDGET_IMPORTS = [
  GuidebookErrorBannerComponent,
  GuidebookWidgetComponent,
  GuidebookWidgetKeyValuesComponent,
  GuidebookWidgetStandardEquipmentComponent,
  GuidebookWidgetTrimSelectorComponent,
  GuidebookWidgetValuationTableComponent,
  GuidebookWidgetVehicleOptionsComponent,
  GuidebookWidgetZipcodeFieldComponent,
  LoaderComponent,
  TranslatePipe,
];
