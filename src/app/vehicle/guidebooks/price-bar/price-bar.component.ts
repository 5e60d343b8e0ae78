/*
 * Loads the user's items, turns them into `slots`, and announces when their values are in. An
 * ordinary bar also writes its items and the values reported to `keep` into `PricebarService`; a
 * print bar sends no requests and takes both from there, so the record must be filled before it
 * starts. Everything drawn derives from `items`, whose positions tie a slot, its reported value
 * and its printed value together.
 */
import {
  Component,
  DestroyRef,
  OnInit,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { MissingAmounts } from '@app/vehicle/record/opening/missing-amounts';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { GuidebookService } from '../books/guidebook.service';
import { BookPriceComponent } from '../items/book-price.component';
import type { PricebarPrintValues } from '../items/print-values';
import { TavrenMarketPriceComponent } from '../items/tavren-market-price.component';
import { isBookName } from '../model/books';
import { type DealerValue, dealerValueOf } from './dealer-values';
import { PricebarItemComponent } from './parts/pricebar-item.component';
import { PricebarApiService } from './pricebar-api.service';
import type { PricebarItem, PricebarMetadata } from './pricebar-item';
import { PricebarService } from './pricebar.service';
import { chosenForReport } from './report-choice';

const RETAIL = 'retail';
const TARGET_AUCTION = 'target-auction';
const TARGET_TRADE = 'target-trade';
const MARKET_REPORT = 'tavren-market-report';
/**
 * Positions count from 0, so the fifth item, at index 4, is the first that phones leave out.
 */
const POSITIONS_ON_PHONES = 4;

/** The values that the user has chosen to see on every appraisal, in the user's order. */
@Component({
  selector: 'price-bar',
  imports: [
    BookPriceComponent,
    BrontIconComponent,
    PricebarItemComponent,
    SimpleSpinnerComponent,
    TavrenMarketPriceComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './price-bar.component.html',
  styleUrl: './price-bar.component.scss',
  host: {
    '[class.single]': 'slots()?.length === 1',
    '[class.empty]': 'slots()?.length === 0',
    '[class.without-trims]': 'hideTrims()',
  },
})
export class PriceBarComponent implements OnInit {
  /** In a condition report, "cr", the user chooses which values show. */
  readonly type = input<'appraisal' | 'cr'>('appraisal');
  /** Shows the values that `PricebarService` holds and asks for none. */
  readonly isPrint = input(false, { transform: flag });
  readonly navigation = input(true, { transform: flagOr(true) });
  readonly readOnly = input(false, { transform: flag });
  /** Beside the full pages of the guidebooks, which choose the trim themselves. */
  readonly hideTrims = input(false, { transform: flag });

  /** All values that show are in. */
  readonly onLoad = output<true>();

  private readonly api = inject(PricebarApiService);
  private readonly printed = inject(PricebarService);
  private readonly authService = inject(AuthService);
  private readonly navService = inject(NavService);
  private readonly vexaService = inject(VexaService);
  private readonly user = this.vexaService.currentUser;
  private readonly guidebookService = inject(GuidebookService);
  private readonly store = inject(AppraisalStore);
  private readonly pricing = this.store.selectSignal(({ pricing }) => pricing);
  private readonly hasBadHistory = inject(VehicleHistoryStateService).selectSignal(
    ({ values }) => !!values.badVhr,
  );
  private readonly access = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  private readonly isBuyer = inject(MarketplaceContext).isBuyerContext;
  private readonly seesOffer = inject(SightService).ofOffer;
  private readonly missing = inject(MissingAmounts);
  /**
   * True while the mileage or the claim has been asked for and hasn't come.
   */
  protected readonly isChanging = computed(() =>
    [this.missing.odometer, this.missing.claim].some(({ state }) => state() === 'asked'),
  );
  /**
   * Null until the items are in, which keeps `slots` undefined and apart from an empty bar. It
   * stays null after a failed load, so `onLoad` isn't emitted then.
   */
  private readonly items = signal<PricebarItem[] | null>(null);
  protected readonly hasLoadError = signal(false);

  protected readonly vin = this.store.selectSignal(({ appraisal }) =>
    AppraisalUtils.vinOrGeneratedVin(appraisal),
  );
  protected readonly isReadOnly = computed(() => this.readOnly() || this.access().isReadOnly);
  protected readonly slots = computed(() =>
    this.items()?.flatMap((item, index) => {
      // `index` is the position in `items`, not among the slots. If item 0 is hidden, the first
      // slot has index 1, and its printed value is still found under 1.
      const { name, market, condition } = item;
      const value = this.isChosen(name) ? this.valueOf(name) : undefined;
      // The empty list makes `flatMap` drop the item without a gap.
      if (!value) return [];
      const isBadVhr = name === TARGET_AUCTION && this.isMarkedForHistory();
      const printed = this.isPrint() ? this.printedAt(index) : null;
      return {
        ...value,
        name,
        book: isBookName(name) ? name : null,
        market,
        condition,
        index,
        isBadVhr,
        // A report is the same for whoever reads it.
        isDesktopOnly: this.type() !== 'cr' && index >= POSITIONS_ON_PHONES,
        printed,
        open: this.pageOf(name),
      };
    }),
  );
  protected readonly hasBooks = computed(() => !!this.slots()?.some(({ book }) => book));
  /**
   * Needs a bad history and the user's setting; a target of exactly 0 gets no mark.
   */
  private readonly isMarkedForHistory = computed(
    () =>
      this.hasBadHistory() &&
      this.pricing().targetAuction !== 0 &&
      !!this.user()?.profile.settings.enable_vehicle_history,
  );

  /**
   * May hold a position twice, as a book can report again; only its presence counts.
   */
  private readonly loadedBooks = signal<readonly number[]>([]);
  /**
   * Waits for each book and the market report, since the other prices come from the store. With
   * books at 0 and 2, `[0]` isn't enough and `[0, 2, 2]` is. A loaded bar with neither is complete
   * at once.
   */
  private readonly isComplete = computed(() => {
    if (this.isPrint()) return !!this.slots();
    const books = this.slots()?.filter(({ book, name }) => book || name === MARKET_REPORT);
    return !!books?.every(({ index }) => this.loadedBooks().includes(index));
  });

  constructor() {
    // The computed flag changes only when its result does, so a repeated report from a book
    // doesn't emit again.
    effect(() => {
      if (this.isComplete()) this.onLoad.emit(true);
    });
    // The flag lives in a shared service and would go on silencing notifications after a report is
    // closed.
    inject(DestroyRef).onDestroy(() => {
      this.guidebookService.suppressNotifications = false;
      // Nobody tells it of the next mileage.
      if (!this.isPrint()) this.printed.setState(null);
    });
  }

  ngOnInit(): void {
    // Here and not in the constructor, where the inputs aren't set yet.
    this.guidebookService.suppressNotifications = this.type() === 'cr';
    if (this.isPrint()) this.items.set(this.printed.getState()?.pricebarItems ?? []);
    else void this.load();
  }

  protected keep(values: PricebarPrintValues): void {
    const { index } = values;
    // The loose comparison lets position 0 through; values without a position can't be filed.
    if (index == null) return;
    this.loadedBooks.update((books) => [...books, index]);
    // A print bar only counts the value and leaves the record as it was.
    if (this.isPrint()) return;
    const pricebarItems = this.items() ?? [];
    // Earlier values are spread in first, so a report for position 2 keeps the one for 0 and
    // replaces an older one for 2.
    this.printed.setState({ ...this.printed.getState(), pricebarItems, [index]: values });
  }

  protected reload(): void {
    // With an expired session a reload wouldn't bring the values, so the user is logged out with
    // that reason.
    if (this.authService.isAuthenticated()) location.reload();
    else this.authService.logout(SessionExpiredReason.TIMEOUT);
  }

  private printedAt(index: number): PricebarPrintValues {
    // A position without a record yields just its index, so the slot still gets an object and not
    // null.
    return this.printed.getState()?.[index] ?? { index };
  }

  /**
   * The right to see the offer comes first and holds in a report too. Beyond that an appraisal
   * shows each item, and a report only those marked for this user as buyer or not.
   */
  private isChosen(name: string): boolean {
    if (name === TARGET_TRADE && !this.seesOffer()) return false;
    return this.type() !== 'cr' || !!chosenForReport(this.user()?.profile, this.isBuyer())[name];
  }

  /**
   * Undefined removes the item from the bar. Books and the market report have a caption but no
   * price here, because their amounts don't come from the pricing state.
   */
  private valueOf(name: string): DealerValue | undefined {
    if (isBookName(name)) return { label: `pricebar.${name}`, price: undefined };
    if (name === MARKET_REPORT) return { label: 'tavrenMarketReport', price: undefined };
    return dealerValueOf(name, this.pricing());
  }

  /** The page behind a value, where the user may see it. */
  private pageOf(name: string): (() => unknown) | null {
    // The order matters: retail and the market report are settled before the check for a VIN and
    // available books, so they can open without either. The dealership's targets lead to the
    // guidebooks.
    if (!this.navigation()) return null;
    if (name === RETAIL) {
      const mayOpen = this.user()?.profile.market_view;
      return mayOpen ? () => this.openValuation('local-market') : null;
    }
    if (name === MARKET_REPORT) return () => this.openValuation('trade');
    if (!this.vin() || !this.guidebookService.booksAreAvailable()) return null;
    return isBookName(name)
      ? () => this.navService.goToGuideBook(name)
      : () => this.openValuation('guidebooks');
  }

  private openValuation(view: 'guidebooks' | 'local-market' | 'trade'): void {
    void this.navService.goToValuation(
      view,
      this.navService.addMarketplaceQueryParamsIfCurrentRouteHasListingId(
        this.navService.currentBackUrlEncodedQueryParam,
      ),
    );
  }

  private async load(): Promise<void> {
    try {
      // Both requests run side by side, and if either fails, no items are set.
      const [items, metadata] = await Promise.all([
        this.api.fetchLoggedInUserPricebar(),
        this.api.fetchLoggedInUserMetaData(),
      ]);
      // Has to come before the filter, which keeps only names that are still in the metadata.
      this.leaveOutForeignEditions(metadata);
      const pricebarItems = items.filter(({ name }) => name !== 'none' && name in metadata);
      // Replaces the whole record, so no values of an earlier load remain, and does so before
      // `items` lets the books draw and report.
      this.printed.setState({ pricebarItems });
      this.items.set(pricebarItems);
    } catch (error) {
      logError(error);
      this.hasLoadError.set(true);
    }
  }

  /** The editor of the price bar shares the record and so doesn't offer them either. */
  private leaveOutForeignEditions(metadata: PricebarMetadata): void {
    if (this.vexaService.isTavrenUser) delete metadata[RETAIL];
    if (!this.user()?.profile.enable_tavren_market_report) delete metadata[MARKET_REPORT];
  }
}
