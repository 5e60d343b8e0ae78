/*
 * Loads the user's chosen items together with the metadata of those on offer, and pairs them with
 * the prices of the open appraisal. Loading happens once, at construction; after that the slots
 * are recomputed when the pricing, the user, the vehicle history or the navigation flag changes.
 * The slots are undefined until the items have arrived, while an empty list means that there is
 * nothing to show, and the host's classes rely on that difference. A failed load sets the error
 * flag and leaves the items null.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { VehicleHistoryStateService } from '@app/appraisal/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { AuthService } from '@app/session/auth/auth.service';
import { SessionExpiredReason } from '@app/session/auth/auth-types';
import { logError } from '@app/session/http/errors';
import { VexaService } from '@app/session/vexa/vexa.service';
import { NavService } from '@app/shell/navigation/nav.service';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import { PricebarApiService } from '../config/pricebar-api.service';
import type { PricebarItem, PricebarMetadata } from '../config/pricebar-item';
import { PricebarItemComponent } from '../parts/pricebar-item.component';
import { dealerValueOf } from './dealer-values';

const RETAIL = 'retail';
const TARGET_AUCTION = 'target-auction';
const MARKET_REPORT = 'tavren-market-report';

/** The values that the user has chosen to see on every appraisal, in the user's order. */
@Component({
  selector: 'price-bar',
  imports: [
    BrontIconComponent,
    PricebarItemComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './price-bar.component.html',
  styleUrl: './price-bar.component.scss',
  host: { '[class.single]': 'slots()?.length === 1', '[class.empty]': 'slots()?.length === 0' },
})
export class PriceBarComponent {
  readonly navigation = input(true, { transform: flagOr(true) });

  private readonly api = inject(PricebarApiService);
  private readonly auth = inject(AuthService);
  private readonly navService = inject(NavService);
  private readonly vexaService = inject(VexaService);
  private readonly user = this.vexaService.currentUser;
  private readonly pricing = inject(AppraisalStore).selectSignal(({ pricing }) => pricing);
  private readonly hasBadHistory = inject(VehicleHistoryStateService).selectSignal(
    ({ values }) => !!values.badVhr,
  );

  /**
   * Null until a load has succeeded, and still null after a failed one.
   */
  private readonly items = signal<PricebarItem[] | null>(null);
  protected readonly hasLoadError = signal(false);

  /**
   * An empty list from the callback drops an item that has no value. The index is the position
   * among the loaded items, so it can have gaps: if the second of three has no value, the slots
   * carry 0 and 2.
   */
  protected readonly slots = computed(() =>
    this.items()?.flatMap(({ name }, index) => {
      const value = dealerValueOf(name, this.pricing());
      if (!value) return [];
      const isBadVhr = name === TARGET_AUCTION && this.isMarkedForHistory();
      return { ...value, index, isBadVhr, opensMarket: name === RETAIL && this.opensMarket() };
    }),
  );

  /**
   * Only a target of exactly 0 is exempt; null counts like a price. The slots can refer to this
   * signal although it is declared later, because a computed runs when it is first read.
   */
  private readonly isMarkedForHistory = computed(
    () =>
      this.hasBadHistory() &&
      this.pricing().targetAuction !== 0 &&
      !!this.user()?.profile.settings.enable_vehicle_history,
  );
  private readonly opensMarket = computed(
    () => this.navigation() && !!this.user()?.profile.market_view,
  );

  constructor() {
    // The promise can be dropped because load handles its own failures.
    void this.load();
  }

  protected openLocalMarket(): void {
    void this.navService.goToValuation(
      'local-market',
      this.navService.addMarketplaceQueryParamsIfCurrentRouteHasListingId(
        this.navService.currentBackUrlEncodedQueryParam,
      ),
    );
  }

  /**
   * Loading happens only at construction, so another attempt takes a reload of the page. Once the
   * session is gone the user is logged out instead, with the timeout as the reason.
   */
  protected reload(): void {
    if (this.auth.isAuthenticated()) location.reload();
    else this.auth.logout(SessionExpiredReason.TIMEOUT);
  }

  private async load(): Promise<void> {
    try {
      // Both answers are needed before anything is shown, so the requests run side by side and one
      // failure fails the load.
      const [items, metadata] = await Promise.all([
        this.api.fetchLoggedInUserPricebar(),
        this.api.fetchLoggedInUserMetaData(),
      ]);
      // Has to come before the filter, which takes the remaining keys as the list of what may be
      // shown.
      this.leaveOutForeignEditions(metadata);
      // A null name is looked up as the key "null" and so drops out with the other names that the
      // metadata lacks.
      this.items.set(items.filter(({ name }) => name !== 'none' && name in metadata));
    } catch (error) {
      logError(error);
      this.hasLoadError.set(true);
    }
  }

  /** The editor of the price bar shares the record and so doesn't offer them either. */
  private leaveOutForeignEditions(metadata: PricebarMetadata): void {
    if (this.vexaService.isTavrenUser) delete metadata[RETAIL];
    // A missing user counts as one without the report.
    if (!this.user()?.profile.enable_tavren_market_report) delete metadata[MARKET_REPORT];
  }
}
