import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { GuidebookAdjusterComponent } from '../controls/guidebook-adjuster.component';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { ValueTableComponent } from '../controls/value-table.component';
import { CurrencyOrNaPipe } from '../price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '../price-bar/parts/number-or-na.pipe';
import { GuidebookEquipmentComponent } from './guidebook-equipment.component';

/** What the books' pages are made of. */
export const TABLE_PAGE_IMPORTS = [
  LabelPipe,
  CurrencyOrNaPipe,
  GuidebookAdjusterComponent,
  GuidebookEquipmentComponent,
  GuidebookErrorBannerComponent,
  LoaderComponent,
  MaskedSelectComponent,
  NumberOrNaPipe,
  TranslatePipe,
  ValueTableComponent,
];
