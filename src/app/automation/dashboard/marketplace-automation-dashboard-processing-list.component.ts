/*
 * Short list of purchases in processing. The limit, the toggle and the retry are inherited; this
 * class adds the columns and the source.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import {
  BaseOfferShortcutListComponent,
  offerShortcutListParts,
} from './base-offer-shortcut-list.component';
import { BUYING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** Purchases on their way. */
@Component({
  selector: 'marketplace-automation-dashboard-processing-list',
  imports: offerShortcutListParts,
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
})
export class MarketplaceAutomationDashboardProcessingListComponent extends BaseOfferShortcutListComponent {
  protected readonly listType = 'BUYERS';
  protected readonly title = 'marketplaceAutomation.dashboard.processing.title';
  protected readonly columns = BUYING_COLUMNS;

  constructor() {
    super();
    // Starts the fetch as soon as the component is created, once `super()` has set up the signals
    // that it fills.
    this.load(
      inject(MarketplaceAutomationApiService).fetchBuyingProcessingList(),
      toShortcutListRow,
    );
  }
}
