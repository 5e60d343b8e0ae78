/*
 * Short list of completed purchases, which differs from the processing one in its title and
 * source.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import {
  BaseOfferShortcutListComponent,
  offerShortcutListParts,
} from './base-offer-shortcut-list.component';
import { BUYING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** The latest purchases. */
@Component({
  selector: 'marketplace-automation-dashboard-purchased-list',
  imports: offerShortcutListParts,
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
})
export class MarketplaceAutomationDashboardPurchasedListComponent extends BaseOfferShortcutListComponent {
  protected readonly listType = 'BUYERS';
  protected readonly title = 'marketplaceAutomation.dashboard.purchased.title';
  protected readonly columns = BUYING_COLUMNS;

  constructor() {
    super();
    // The mapper is passed along with the request, so a retry turns the new records into rows the
    // same way.
    this.load(inject(MarketplaceAutomationApiService).fetchBuyingCompleteList(), toShortcutListRow);
  }
}
