import { AbDescriptionComponent } from './ab-description.component';
import { AbSectionLabelComponent } from './ab-section-label.component';
import { AbTitleComponent } from './ab-title.component';
import { AbValueDisplayComponent } from './ab-value-display.component';

/** The text pieces of detail panels, for `imports` in one word. */
export const AbLabelsModule = [
  AbDescriptionComponent,
  AbSectionLabelComponent,
  AbTitleComponent,
  AbValueDisplayComponent,
] as const;
