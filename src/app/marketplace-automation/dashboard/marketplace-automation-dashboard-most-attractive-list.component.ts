/*
 * Fills a dashboard list with pending sales. The class only supplies settings and a request, while
 * loading is left to BaseOfferShortcutListComponent and the markup to a template shared with the
 * processing list. Creating the component is enough to start the request.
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
import { SELLING_COLUMNS, toShortcutListRow } from './shortcut-list-row';

/** Sales that bring the most. */
@Component({
  selector: 'marketplace-automation-dashboard-most-attractive-list',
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
export class MarketplaceAutomationDashboardMostAttractiveListComponent extends BaseOfferShortcutListComponent {
  /**
   * These four fields hold what sets this list apart from the others that use the template. The
   * title and the source are translation keys, not finished texts.
   */
  protected readonly listType = 'SELLERS';
  protected readonly title = 'marketplaceAutomation.dashboard.mostAttractive.title';
  protected readonly source = 'marketplaceAutomation.dashboard.source.pendingSales';
  protected readonly columns = SELLING_COLUMNS;

  constructor() {
    super();
    // The inject call works here because a constructor runs in an injection context; moved to a
    // later hook, it would throw. Nothing is sorted in this class, so the ranking has to come from
    // elsewhere.
    this.load(inject(MarketplaceAutomationApiService).fetchSellingPendingList(), toShortcutListRow);
  }
}
