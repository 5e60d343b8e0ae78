/*
 * Draws the buying half of the dashboard: a heading, tiles with figures, and two lists. The
 * figures come in from the parent through kpis and are joined with the fixed kpiList to make the
 * tiles. The lists receive nothing from here, so their content doesn't depend on that input.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavService } from '@app/shell/navigation/nav.service';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import type { OfferKpis } from '../api/replies';
import { MaShortcutList } from '../model/codes';
import { extendedKpis, tile } from './dashboard-sections';
import { MarketplaceAutomationDashboardProcessingListComponent } from './marketplace-automation-dashboard-processing-list.component';
import { MarketplaceAutomationDashboardPurchasedListComponent } from './marketplace-automation-dashboard-purchased-list.component';
import { MarketplaceAutomationDashboardKpiTileComponent } from './marketplace-automation-dashboard-kpi-tile.component';

/**
 * Built once when the module loads and shared by all instances. It names the shortcuts only;
 * counts and amounts are added in tiles.
 */
const kpiList = [
  tile(MaShortcutList.BUYER_DIRECT, 'direct'),
  tile(MaShortcutList.BUYER_PROCESSING, 'processing'),
  tile(MaShortcutList.BUYER_COMPLETE, 'purchased'),
];

@Component({
  selector: 'marketplace-automation-dashboard-buying',
  imports: [
    MarketplaceAutomationDashboardProcessingListComponent,
    MarketplaceAutomationDashboardPurchasedListComponent,
    MarketplaceAutomationDashboardKpiTileComponent,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'marketplaceAutomation.dashboard.buying.title' | translate }}</h2>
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
    <marketplace-automation-dashboard-processing-list />
    <marketplace-automation-dashboard-purchased-list />
  `,
  styleUrl: './market-section.scss',
})
export class MarketplaceAutomationDashboardBuyingComponent {
  /**
   * May be null or undefined, for instance before the figures have arrived, and is passed on to
   * extendedKpis as it is.
   */
  readonly kpis = input<OfferKpis | null>();

  private readonly nav = inject(NavService);
  /**
   * Computed again only when kpis changes, and tracked by key in the template so that tiles are
   * kept when their numbers change.
   */
  protected readonly tiles = computed(() => extendedKpis(kpiList, this.kpis()));

  /**
   * Every tile leads to the same buyers list; the shortcut that was clicked isn't passed along.
   */
  protected handleSourceClick(): void {
    void this.nav.goToMarketplaceAutomationBuyersList();
  }
}
