import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AbLabelsModule } from './ab-labels-module';
import { ContactBrowserContainerComponent } from './contact-browser-container.component';
import { ContactBrowserRowFromConfigComponent } from './contact-browser-row-from-config.component';
import { ContactBrowserRowComponent } from './contact-browser-row.component';
import { ContactBrowserSearchComponent } from './contact-browser-search.component';
import { ContactDetailHeaderTitleRowComponent } from './contact-detail-header-title-row.component';

/** All that a list-and-detail screen is made of, for `imports` in one word. */
export const ContactBrowserModule = [
  ContactBrowserContainerComponent,
  ContactBrowserRowComponent,
  ContactBrowserRowFromConfigComponent,
  ContactBrowserSearchComponent,
  ContactDetailHeaderTitleRowComponent,
  NoRecordsDisplayComponent,
  ...AbLabelsModule,
] as const;
