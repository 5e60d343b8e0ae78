/*
 * Fills a dashboard list with purchases that are being processed. It is the buying counterpart of
 * the most attractive sales: the same base class, template and row mapper, but its own request,
 * texts and columns. The request is made on creation and isn't tied to any input.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { MarketplaceAutomationApiService } from '../api/marketplace-automation-api.service';
import { BaseOfferShortcutListComponent } from './base-offer-shortcut-list.component';
import { ExpirationValueComponent } from './expiration-value.component';
import { MarketplaceAutomationDashboardListHeaderComponent } from './marketplace-automation-dashboard-list-header.component';
import { BUYING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** Purchases on their way. */
@Component({
  selector: 'marketplace-automation-dashboard-processing-list',
  imports: [
    BrontIconComponent,
    ExpirationValueComponent,
    LoaderComponent,
    MarketplaceAutomationDashboardListHeaderComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
})
export class MarketplaceAutomationDashboardProcessingListComponent extends BaseOfferShortcutListComponent {
  /**
   * Belongs together with the buying columns and the buying request below; a change of side has to
   * touch all of them.
   */
  protected readonly listType = 'BUYERS';
  protected readonly title = 'marketplaceAutomation.dashboard.processing.title';
  protected readonly source = 'marketplaceAutomation.dashboard.source.purchases';
  protected readonly columns = BUYING_COLUMNS;

  constructor() {
    super();
    // Field initializers run right after super returns, so the settings above are in place when
    // load is called. If the base constructor made this call itself, it would still find them
    // undefined.
    this.load(
      inject(MarketplaceAutomationApiService).fetchBuyingProcessingList(),
      toShortcutListRow,
    );
  }
}
