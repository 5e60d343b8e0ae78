/*
 * Short list of pending sales, shown in the order the service returns them, as nothing here or in
 * the base sorts them.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import {
  BaseOfferShortcutListComponent,
  offerShortcutListParts,
} from './base-offer-shortcut-list.component';
import { SELLING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** Sales that bring the most. */
@Component({
  selector: 'marketplace-automation-dashboard-most-attractive-list',
  imports: offerShortcutListParts,
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
})
export class MarketplaceAutomationDashboardMostAttractiveListComponent extends BaseOfferShortcutListComponent {
  protected readonly listType = 'SELLERS';
  protected readonly title = 'marketplaceAutomation.dashboard.mostAttractive.title';
  protected readonly columns = SELLING_COLUMNS;

  constructor() {
    super();
    // Runs after `super()`, which creates the signals that `load` writes to. The injection has to
    // happen during construction.
    this.load(inject(MarketplaceAutomationApiService).fetchSellingPendingList(), toShortcutListRow);
  }
}
