/*
 * Puts together the selling part of the dashboard: four stage tiles with the most attractive and
 * the expiring sales. Like its buying counterpart it gets the figures from the parent and reports
 * a retry back to it. Clicks need no choice of list here, since every stage leads to the sellers
 * list.
 */
import { Component, inject, input, output } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import { MaShortcutList } from '@app/trade/automated-offers/model/codes';
import { ALL_OFFERS } from '../lists/list-query';
import { tile } from './dashboard-sections';
import { MarketSectionComponent } from './market-section.component';
import { MarketplaceAutomationDashboardDueToExpireListComponent } from './marketplace-automation-dashboard-due-to-expire-list.component';
import { MarketplaceAutomationDashboardMostAttractiveListComponent } from './marketplace-automation-dashboard-most-attractive-list.component';

/**
 * The keys select the figures, and the second arguments complete the translation keys: 'sold' ends
 * up as 'marketplaceAutomation.dashboard.kpi.sold'.
 */
const KPI_LIST = [
  tile(MaShortcutList.SELLER_PENDING, 'acceptOffers'),
  tile(MaShortcutList.SELLER_ACCEPTED, 'inspectAndConfirm'),
  tile(MaShortcutList.SELLER_PROCESSING, 'processing'),
  tile(MaShortcutList.SELLER_COMPLETE, 'sold'),
];

@Component({
  selector: 'marketplace-automation-dashboard-selling',
  imports: [
    MarketSectionComponent,
    MarketplaceAutomationDashboardDueToExpireListComponent,
    MarketplaceAutomationDashboardMostAttractiveListComponent,
  ],
  template: `
    <market-section
      name="marketplaceAutomation.dashboard.selling.title"
      [kpiList]="KPI_LIST"
      [kpis]="kpis()"
      (onSourceClick)="handleSourceClick()"
      (kpisRetried)="kpisRetried.emit()"
    >
      <marketplace-automation-dashboard-most-attractive-list />
      <marketplace-automation-dashboard-due-to-expire-list />
    </market-section>
  `,
})
export class MarketplaceAutomationDashboardSellingComponent {
  /**
   * Null stands for a failed load and undefined for one that hasn't ended.
   */
  readonly kpis = input<OfferKpis | null>();

  readonly kpisRetried = output();

  private readonly navService = inject(NavService);
  protected readonly KPI_LIST = KPI_LIST;

  /**
   * Takes no argument because the destination is the same for all four stages.
   */
  protected handleSourceClick(): void {
    void this.navService.goToMarketplaceAutomationSellersListWithQueryParams(ALL_OFFERS);
  }
}
