/*
 * Draws the selling half of the dashboard: tiles for the steps of a sale, then the most attractive
 * sales and those about to expire. The parent's figures enter through kpis, and tiles joins them
 * with the fixed kpiList. A click on a tile comes back as an event and opens the sellers list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavService } from '@app/shell/navigation/nav.service';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import type { OfferKpis } from '../api/replies';
import { MaShortcutList } from '../model/codes';
import { extendedKpis, tile } from './dashboard-sections';
import { MarketplaceAutomationDashboardMostAttractiveListComponent } from './marketplace-automation-dashboard-most-attractive-list.component';
import { MarketplaceAutomationDashboardDueToExpireListComponent } from './marketplace-automation-dashboard-due-to-expire-list.component';
import { MarketplaceAutomationDashboardKpiTileComponent } from './marketplace-automation-dashboard-kpi-tile.component';

/**
 * One entry for each step of a sale, from the pending offer to the completed one. The second
 * argument names the tile's text. Buying has no counterpart to the accepted step.
 */
const kpiList = [
  tile(MaShortcutList.SELLER_PENDING, 'acceptOffers'),
  tile(MaShortcutList.SELLER_ACCEPTED, 'inspectAndConfirm'),
  tile(MaShortcutList.SELLER_PROCESSING, 'processing'),
  tile(MaShortcutList.SELLER_COMPLETE, 'sold'),
];

@Component({
  selector: 'marketplace-automation-dashboard-selling',
  imports: [
    MarketplaceAutomationDashboardMostAttractiveListComponent,
    MarketplaceAutomationDashboardDueToExpireListComponent,
    MarketplaceAutomationDashboardKpiTileComponent,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'marketplaceAutomation.dashboard.selling.title' | translate }}</h2>
    <div class="tiles">
      @for (tile of tiles(); track tile.key) {
        <marketplace-automation-dashboard-kpi-tile
          [title]="tile.translationKey"
          [count]="tile.count"
          [amount]="tile.amount"
          (onSourceClick)="handleSourceClick()"
        />
      }
    </div>
    <marketplace-automation-dashboard-most-attractive-list />
    <marketplace-automation-dashboard-due-to-expire-list />
  `,
  styleUrl: './market-section.scss',
})
export class MarketplaceAutomationDashboardSellingComponent {
  /**
   * Optional, so the section can be drawn before there are any figures.
   */
  readonly kpis = input<OfferKpis | null>();

  private readonly nav = inject(NavService);
  /**
   * Reads the input inside computed, so new figures from the parent update the tiles without a
   * subscription.
   */
  protected readonly tiles = computed(() => extendedKpis(kpiList, this.kpis()));

  /**
   * Takes no argument: whichever tile is clicked, the user sees the sellers list without a preset
   * step. The promise of the navigation is deliberately not awaited.
   */
  protected handleSourceClick(): void {
    void this.nav.goToMarketplaceAutomationSellersList();
  }
}
