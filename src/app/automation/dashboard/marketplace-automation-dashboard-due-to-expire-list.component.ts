/*
 * Short list of accepted sales with their deadlines, made by giving the common offer list its
 * title, columns and source.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import {
  BaseOfferShortcutListComponent,
  offerShortcutListParts,
} from './base-offer-shortcut-list.component';
import { SELLING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** Accepted sales whose time runs out. */
@Component({
  selector: 'marketplace-automation-dashboard-due-to-expire-list',
  imports: offerShortcutListParts,
  templateUrl: './offer-shortcut-list.component.html',
  styleUrl: './shortcut-list.scss',
})
export class MarketplaceAutomationDashboardDueToExpireListComponent extends BaseOfferShortcutListComponent {
  protected readonly listType = 'SELLERS';
  protected readonly title = 'marketplaceAutomation.dashboard.dueToExpire.title';
  protected readonly columns = SELLING_COLUMNS;
  /**
   * Replaces the base's `false`, which puts the `has-deadline` class on the host element.
   */
  protected override readonly hasDeadline = true;

  constructor() {
    super();
    // `load` writes to signals that the base class creates, so it has to follow `super()`.
    // `inject` works here because a constructor is an injection context.
    this.load(
      inject(MarketplaceAutomationApiService).fetchSellingAcceptedList(),
      toShortcutListRow,
    );
  }
}
