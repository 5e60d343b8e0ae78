/*
 * Puts together the buying part of the dashboard: three stage tiles and the lists of processing
 * and purchased offers. The figures are received from the parent and not fetched here. A clicked
 * stage is translated into the list that holds its offers, which is then opened with the
 * `ALL_OFFERS` query.
 */
import { Component, inject, input, output } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import { MaShortcutList } from '@app/trade/automated-offers/model/codes';
import { ALL_OFFERS } from '../lists/list-query';
import { tile } from './dashboard-sections';
import { MarketSectionComponent } from './market-section.component';
import { MarketplaceAutomationDashboardProcessingListComponent } from './marketplace-automation-dashboard-processing-list.component';
import { MarketplaceAutomationDashboardPurchasedListComponent } from './marketplace-automation-dashboard-purchased-list.component';

/**
 * Built once for the module and shared by all instances, so it must not be changed in place.
 */
const KPI_LIST = [
  tile(MaShortcutList.BUYER_DIRECT, 'direct'),
  tile(MaShortcutList.BUYER_PROCESSING, 'processing'),
  tile(MaShortcutList.BUYER_COMPLETE, 'purchased'),
];

@Component({
  selector: 'marketplace-automation-dashboard-buying',
  imports: [
    MarketSectionComponent,
    MarketplaceAutomationDashboardProcessingListComponent,
    MarketplaceAutomationDashboardPurchasedListComponent,
  ],
  template: `
    <market-section
      name="marketplaceAutomation.dashboard.buying.title"
      [kpiList]="KPI_LIST"
      [kpis]="kpis()"
      (onSourceClick)="handleSourceClick($event)"
      (kpisRetried)="kpisRetried.emit()"
    >
      <marketplace-automation-dashboard-processing-list />
      <marketplace-automation-dashboard-purchased-list />
    </market-section>
  `,
})
export class MarketplaceAutomationDashboardBuyingComponent {
  /**
   * Undefined until the parent has a result.
   */
  readonly kpis = input<OfferKpis | null>();

  /**
   * Passes the wish to load the figures again up to the parent, which owns them.
   */
  readonly kpisRetried = output();

  private readonly navService = inject(NavService);
  protected readonly KPI_LIST = KPI_LIST;

  /** Manual bids have a list of their own. */
  protected handleSourceClick(tile: MaShortcutList): void {
    const { BUYING, WHOLESALE_MANUAL_BIDS } = MarketplaceAutomationListId;
    // `BUYER_DIRECT` opens the manual bids; `BUYER_PROCESSING` and `BUYER_COMPLETE` both open the
    // buying list.
    const listId = tile === MaShortcutList.BUYER_DIRECT ? WHOLESALE_MANUAL_BIDS : BUYING;
    void this.navService.goToMarketplaceAutomationList(listId, ALL_OFFERS);
  }
}
