import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { BASE_TABS, DASHBOARD_SECTIONS } from './dashboard-sections';
import { MarketplaceAutomationDashboardBuyingComponent } from './marketplace-automation-dashboard-buying.component';
import { MarketplaceAutomationDashboardRulesComponent } from './marketplace-automation-dashboard-rules.component';
import { MarketplaceAutomationDashboardSellingComponent } from './marketplace-automation-dashboard-selling.component';
import { MarketplaceAutomationDashboardTriggeredProspectsListComponent } from './marketplace-automation-dashboard-triggered-prospects-list.component';

/** The rules, what they triggered and the offers of both sides; phones show one section at a time. */
@Component({
  selector: 'marketplace-automation-dashboard',
  imports: [
    MarketplaceAutomationDashboardBuyingComponent,
    MarketplaceAutomationDashboardRulesComponent,
    MarketplaceAutomationDashboardSellingComponent,
    MarketplaceAutomationDashboardTriggeredProspectsListComponent,
    SimpleHorizontalTabsComponent,
  ],
  templateUrl: './marketplace-automation-dashboard.component.html',
  styleUrl: './marketplace-automation-dashboard.component.scss',
})
export class MarketplaceAutomationDashboardBodyComponent {
  protected readonly Section = DASHBOARD_SECTIONS;

  private readonly dealer = inject(VexaService).user?.profile.dealer;
  private readonly level = this.dealer?.enable_dealer_marketplace_automation;
  protected readonly sellingEnabled = MarketplaceAutomationAccessRules.hasSellAccess(this.level);
  protected readonly buyingEnabled =
    MarketplaceAutomationAccessRules.hasBuyAccess(this.level) &&
    !!this.dealer?.is_marketplace_automation_buying_active;

  protected readonly tabs = BASE_TABS.filter(
    ({ id }) =>
      (id !== DASHBOARD_SECTIONS.SELLING || this.sellingEnabled) &&
      (id !== DASHBOARD_SECTIONS.BUYING || this.buyingEnabled),
  );
  protected readonly selectedTab = signal<string>(
    this.sellingEnabled ? DASHBOARD_SECTIONS.SELLING : DASHBOARD_SECTIONS.BUYING,
  );

  /** Null when they couldn't be loaded. */
  protected readonly kpis = signal<OfferKpis | null | undefined>(undefined);
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.fetchKpis();
  }

  protected fetchKpis(): void {
    this.kpis.set(undefined);
    this.api
      .fetchOfferKpis()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (kpis) => this.kpis.set(kpis), error: () => this.kpis.set(null) });
  }

  protected setSelectedTab(id: string | number | null): void {
    this.selectedTab.set(String(id));
  }
}
