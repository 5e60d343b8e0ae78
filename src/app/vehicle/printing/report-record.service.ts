/*
 * Gathers what a report says besides its panels: disclaimer, logo, listing or offer, and the marks
 * of the history reports. `recordOf` answers at once from what is known now, while the two load
 * methods first wait for replies and then return their part. Replies to `loadHistories` are kept
 * in `asked`, from which `recordOf` reads them, so its histories stay empty until that method has
 * finished for the open vehicle. Each wait goes through `orNull`, which turns a late or failed
 * reply into null.
 */
import { Injectable, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { isValidVin } from '@app/core/platform/vin';
import {
  type AutocheckReport,
  type CarfaxReport,
  VehicleService,
} from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import { pick } from 'lodash-es';
import { type Observable, catchError, filter, firstValueFrom, of, timeout } from 'rxjs';
import { DealerReportConfig } from './dealer-report-config';
import { isKeptFromCustomer, offerOf } from './report-offer';
import {
  NO_HISTORIES,
  type ReportHistories,
  type ReportRecord,
  listingForReport,
} from './report-record';

/** A report goes out without what others don't tell by then. */
export const PATIENCE = 10_000;

type DealerPart = Pick<ReportRecord, 'disclaimer' | 'logoUrl'>;

/**
 * The replies together with the VIN they were asked for. Without it, the marks of one vehicle
 * could show up on the report of the next.
 */
interface AskedHistories {
  vin: string;
  carfax: CarfaxReport | null;
  autocheck: AutocheckReport | null;
}

/** Makes the record of the open appraisal's report. Read in a `computed`, it follows every change. */
@Injectable({ providedIn: 'root' })
export class ReportRecordService {
  private readonly vehicles = inject(VehicleService);
  private readonly translation = inject(TranslationService);
  private readonly corvaskService = inject(CorvaskStateService);
  private readonly user = inject(VexaService).currentUser;
  private readonly sight = inject(SightService);
  private readonly store = inject(AppraisalStore);
  private readonly appraisal = this.store.selectSignal((state) => state.appraisal);
  private readonly pricing = this.store.selectSignal((state) => state.pricing);
  private readonly market = inject(MarketplaceContext).selectSignal((state) => state);
  private readonly corvask = this.corvaskService.selectSignal((state) => state);
  private readonly dealerReportConfig = inject(DealerReportConfig);
  /**
   * `requireSync` makes this throw on creation unless `config$` emits as soon as it is subscribed
   * to. In return the signal is never undefined, and `dealerPart` can destructure it unchecked.
   */
  private readonly dealerConfig = toSignal(this.dealerReportConfig.config$, { requireSync: true });
  private readonly asked = signal<AskedHistories | null>(null);

  /**
   * A dealer report in a buyer's context gets the listing, if there is one and the sight is of
   * dealing, and no offer. A consumer report counts as the buyer's only if the sight is also
   * another's. In the remaining cases the listing is null, and the offer needs `show_pricebar`, an
   * open appraisal and, for a consumer, one that isn't kept from the customer.
   */
  recordOf(type: ReportType): ReportRecord {
    const { isBuyerContext, listing } = this.market();
    const appraisal = this.appraisal();
    const profile = this.user()?.profile;
    // What dealers pay is none of the customer's business, nor the seller's offer to him the buyer's.
    const isForBuyer = isBuyerContext && (type === 'dealer' || this.sight.isOthers());
    const showsOffer = !isForBuyer && !!profile?.show_pricebar;
    return {
      ...this.dealerPart(),
      listing: isForBuyer && this.sight.ofDealing() && listing ? listingForReport(listing) : null,
      offer:
        showsOffer && appraisal && !(type === 'consumer' && isKeptFromCustomer(appraisal))
          ? offerOf(appraisal, this.pricing(), type, this.translation)
          : null,
      histories: this.histories(),
    };
  }

  /**
   * After ten seconds without word from `known$` it goes on with whatever the configuration holds
   * by then, so it may return nulls but doesn't reject over the delay.
   */
  async loadDealerPart(): Promise<DealerPart> {
    await orNull(this.dealerReportConfig.known$);
    return this.dealerPart();
  }

  /** Readers of a link may not ask, so the marks are part of the record. */
  async loadHistories(): Promise<ReportHistories> {
    const profile = this.user()?.profile;
    const vin = this.reportedVin();
    if (!vin) return NO_HISTORIES;
    // Asked side by side, the three share one wait of at most PATIENCE instead of adding up to
    // three. The third result is dropped on purpose: `marksOf` takes the scan from its own state.
    const [carfax, autocheck] = await Promise.all([
      profile?.carfax_connected ? orNull(this.vehicles.getCarfax(vin)) : null,
      profile?.autocheck_allowed ? orNull(this.vehicles.getAutocheck(vin)) : null,
      this.showsCorvask() ? this.loadCorvask() : null,
    ]);
    const asked = { vin, carfax, autocheck };
    // The scan's mark is that of the open vehicle, which may be another one by now.
    if (vin !== this.reportedVin()) return { ...this.marksOf(asked), corvask: null };
    // Only replies for the vehicle still open are kept. Setting the signal is what makes a
    // `computed` around `recordOf` show the marks.
    this.asked.set(asked);
    return this.marksOf(asked);
  }

  private dealerPart(): DealerPart {
    const { useDisclaimer, disclaimer, dealerThumbnailUrl } = this.dealerConfig();
    return {
      disclaimer: (useDisclaimer && disclaimer) || null,
      logoUrl: dealerThumbnailUrl || null,
    };
  }

  /**
   * A fetch starts only if no response is there. The filter skips states without one, so the wait
   * ends with the first response and not with the state as it is before the fetch.
   */
  private loadCorvask(): Promise<unknown> {
    if (!this.corvask().response) this.corvaskService.fetchKestrinReport();
    return orNull(this.corvaskService.state$.pipe(filter(({ response }) => !!response)));
  }

  private histories(): ReportHistories {
    const asked = this.asked();
    return asked && asked.vin === this.reportedVin() ? this.marksOf(asked) : NO_HISTORIES;
  }

  /**
   * Fields are picked by name, so the rest of a report stays behind, and a null reply stays null.
   * The scan comes from the current state and not from the argument, which is why `loadHistories`
   * blanks it once the vehicle has changed.
   */
  private marksOf({ carfax, autocheck }: AskedHistories): ReportHistories {
    const { hasReport, response } = this.corvask();
    return {
      carfax: carfax && pick(carfax, ['status', 'carfaxIcon', 'description', 'vhrStatus']),
      autocheck: autocheck && {
        ...pick(autocheck, ['status', 'vhrStatus']),
        data: autocheck.data && pick(autocheck.data, ['autocheck_valid']),
      },
      corvask:
        this.showsCorvask() && response
          ? { hasReport, response: pick(response, ['status', 'color']) }
          : null,
    };
  }

  /** Only reports from the United States have marks. */
  private reportedVin(): string | null {
    const vin = this.appraisal()?.vin;
    return vin && isValidVin(vin) && this.user()?.profile.dealer.country === Country.USA
      ? vin
      : null;
  }

  /**
   * Only dealers with the Tavren branding go without the scan, and even they see it in a buyer's
   * context. Without a user the branding is undefined, which counts as another branding.
   */
  private showsCorvask(): boolean {
    const branding = this.user()?.profile.dealer.branding;
    return branding !== DealerBranding.Tavren || this.market().isBuyerContext;
  }
}

/**
 * Takes the first value and unsubscribes, so a stream that stays open will do. Null stands for
 * three cases: no value within PATIENCE, an error, and a stream that completes empty, which
 * `firstValueFrom` would reject without the default.
 */
export const orNull = <T>(reply$: Observable<T>): Promise<T | null> =>
  firstValueFrom(
    reply$.pipe(
      timeout(PATIENCE),
      catchError(() => of(null)),
    ),
    { defaultValue: null },
  );
