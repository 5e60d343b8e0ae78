/*
 * Works out what the marketplace automation panel can show: which lists the user may open, the
 * offer counts and whether a given part of the address is current. Access and dealership are
 * computed from the current user signal, so they follow a change of user. The counts are asked for
 * once, when the component is built, and the path follows the router.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import {
  MarketplaceAutomationAccessProps,
  MarketplaceAutomationAccessRules,
} from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { urlPath } from '@app/core/utils/urls';
import { MaConfigStatusTagComponent } from '@app/ui/display/ma-config-status-tag.component';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { filter, map } from 'rxjs';
import { OfferCounts, OfferCountsService } from './offer-counts.service';
import { SidebarSecondaryNavDividerComponent } from './sidebar-secondary-nav-divider.component';
import { SidebarSecondaryNavHeaderComponent } from './sidebar-secondary-nav-header.component';
import { SidebarSecondaryNavLabelComponent } from './sidebar-secondary-nav-label.component';
import { SidebarSecondaryNavRowComponent } from './sidebar-secondary-nav-row.component';

/** The lists of marketplace automation that the user may open, with their open offers. */
@Component({
  selector: 'sidebar-secondary-nav-marketplace-automation',
  imports: [
    NumberDisplayPipe,
    MaConfigStatusTagComponent,
    SidebarSecondaryNavDividerComponent,
    SidebarSecondaryNavHeaderComponent,
    SidebarSecondaryNavLabelComponent,
    SidebarSecondaryNavRowComponent,
    TranslatePipe,
  ],
  templateUrl: './sidebar-secondary-nav-marketplace-automation.component.html',
})
export class SidebarSecondaryNavMarketplaceAutomationComponent extends BaseComponent {
  private readonly router = inject(Router);
  private readonly vexaService = inject(VexaService);
  protected readonly navService = inject(NavService);

  protected readonly loadingCounts = signal(true);
  protected readonly counts = signal<OfferCounts | null>(null);
  /**
   * Buying 3 and selling 4 give 7; while the counts are null both default to 0, and so does the
   * sum. The direct count isn't part of it.
   */
  protected readonly overviewCount = computed(() => {
    const { selling_count = 0, buying_count = 0 } = this.counts() ?? {};
    return selling_count + buying_count;
  });

  /**
   * Two rules take more than the access level: the rules engine also needs the user role, and
   * vehicle search the whole access record.
   */
  protected readonly accessibleItems = computed(() => {
    const access = MarketplaceAutomationAccessProps.fromProfile(
      this.vexaService.currentUser()?.profile,
    );
    const { accessLevel, userRole } = access;
    return {
      buyersList: MarketplaceAutomationAccessRules.canAccessBuyingList(accessLevel),
      sellersList: MarketplaceAutomationAccessRules.canAccessSellingList(accessLevel),
      rulesList: MarketplaceAutomationAccessRules.canAccessRulesEngine(accessLevel, userRole),
      wholesaleInventorySearchList: MarketplaceAutomationAccessRules.canAccessVehicleSearch(access),
      wholesaleManualBidsList:
        MarketplaceAutomationAccessRules.canAccessManualBidsList(accessLevel),
    };
  });

  protected readonly dealer = computed(() => this.vexaService.currentUser()?.profile.dealer);
  /**
   * Depends on the dealership's flag alone, which is undefined while there is no dealership.
   */
  protected readonly isBuyingStatusVisible = computed(() =>
    MarketplaceAutomationAccessRules.buyingConfigTagVisible(
      this.dealer()?.enable_dealer_marketplace_automation,
    ),
  );

  /**
   * The router's events tell only of later navigations, so the initial value supplies the page
   * already open when the panel is built.
   */
  private readonly path = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map((event) => urlPath(event.url)),
    ),
    { initialValue: urlPath(this.router.url) },
  );

  constructor() {
    super();
    // An error leaves the counts null, and the sum at 0, but still ends the loading state; an
    // answer ends it through complete, after the counts are set. Remembered counts arrive
    // synchronously, within this constructor.
    this.takeUntilDestroyed(inject(OfferCountsService).getOfferCounts()).subscribe({
      next: (counts) => this.counts.set(counts),
      error: () => this.loadingCounts.set(false),
      complete: () => this.loadingCounts.set(false),
    });
  }

  /**
   * Matches anywhere in the path: below 'marketplace-automation/rules-engine/rules', both
   * 'rules-engine' and 'marketplace-automation' are on, so the part must be specific enough for
   * one row.
   */
  protected isOn(part: string): boolean {
    return this.path().includes(part);
  }
}
