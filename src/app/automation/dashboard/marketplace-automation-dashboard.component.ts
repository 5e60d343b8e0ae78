/*
 * Decides which sides of the market a dealer sees, builds the tabs to match and fetches the
 * figures for the tiles. The sides are worked out once from the session, and tabs and initial
 * selection follow from them. The figures are fetched separately at construction and held in
 * `kpis`, where undefined means loading, null means failed and an object means loaded.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { MarketSectionComponent } from './market-section.component';
import { BUYING_SIDE, SELLING_SIDE } from './market-sides';
import { MarketplaceAutomationDashboardRulesComponent } from './marketplace-automation-dashboard-rules.component';
import { MarketplaceAutomationDashboardTriggeredProspectsListComponent } from './marketplace-automation-dashboard-triggered-prospects-list.component';

const PROSPECTS = 'prospects';

/** The rules, what they triggered and the offers of both sides; phones show one section at a time. */
@Component({
  selector: 'marketplace-automation-dashboard',
  imports: [
    MarketSectionComponent,
    MarketplaceAutomationDashboardRulesComponent,
    MarketplaceAutomationDashboardTriggeredProspectsListComponent,
    SimpleHorizontalTabsComponent,
  ],
  templateUrl: './marketplace-automation-dashboard.component.html',
  styleUrl: './marketplace-automation-dashboard.component.scss',
})
export class MarketplaceAutomationDashboardBodyComponent {
  protected readonly PROSPECTS = PROSPECTS;

  /**
   * Read once at construction, so a later change of the user isn't noticed. Without a user,
   * `dealer` and `level` are both undefined.
   */
  private readonly dealer = inject(VexaService).user?.profile.dealer;
  private readonly level = this.dealer?.enable_dealer_marketplace_automation;
  /**
   * Buying needs both the access level and the active flag, selling the access level alone. The
   * fields below read this one as they are initialised, so it must stay above them.
   */
  protected readonly sides = [
    ...(MarketplaceAutomationAccessRules.hasSellAccess(this.level) ? [SELLING_SIDE] : []),
    ...(MarketplaceAutomationAccessRules.hasBuyAccess(this.level) &&
    this.dealer?.is_marketplace_automation_buying_active
      ? [BUYING_SIDE]
      : []),
  ];
  /**
   * The rules tab is always there and comes first; a dealer with both sides gets three tabs.
   */
  protected readonly tabs = [
    { id: PROSPECTS, label: 'marketplaceAutomation.dashboard.rules.title' },
    ...this.sides.map(({ id }) => ({ id, label: `marketplaceAutomation.dashboard.${id}.title` })),
  ];
  /**
   * Starts on a side of the market and not on the rules tab: selling if available, otherwise
   * buying.
   */
  protected readonly selectedTab = signal<string>((this.sides[0] ?? BUYING_SIDE).id);

  /** Null when they couldn't be loaded. */
  protected readonly kpis = signal<OfferKpis | null | undefined>(undefined);
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    // Field initialisers have all run by now, so `api` and `destroyRef` are set although they are
    // declared last.
    this.fetchKpis();
  }

  protected fetchKpis(): void {
    // Returns to the loading state, so that a repeated call also clears an earlier failure.
    this.kpis.set(undefined);
    // `destroyRef` is passed explicitly because this method may run outside an injection context,
    // where `takeUntilDestroyed` without it would throw.
    this.api
      .fetchOfferKpis()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (kpis) => this.kpis.set(kpis), error: () => this.kpis.set(null) });
  }

  protected setSelectedTab(id: string | number | null): void {
    // Tab ids may be numbers, while the selection is kept as a string to compare with the ids
    // above.
    this.selectedTab.set(String(id));
  }
}
