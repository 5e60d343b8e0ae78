/*
 * Takes a copy of the open appraisal's report from the stores, and puts such a copy back into them
 * for a reader. `take` runs synchronously and leaves `factoryOptions` null; the price bar it
 * copies may lack answers, so PrinterService replaces it with the result of `loadPricebar` before
 * storing the copy. Both go by the same choice of prices from `chosenFor`. `layOut` is the way
 * back and writes into the same shared stores that `take` reads.
 */
import {
  ApplicationRef,
  EnvironmentInjector,
  Injectable,
  createComponent,
  inject,
} from '@angular/core';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { deepClone } from '@app/core/utils/records';
import { assertRequired } from '@app/core/utils/values';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import { LocalMarketDataService } from '@app/vehicle/market/store/local-market-data.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import {
  type ReportCopy,
  appraisalForReport,
  awaitsBooks,
  pricebarForReport,
  pricingForReport,
  userForReport,
  vehicleForReport,
} from './report-copy';
import { PATIENCE, ReportRecordService } from './report-record.service';
import { shownAmounts } from './report-sections';
import { ReportSectionsService } from './report-sections.service';
import { lastValueFrom, map, merge, skip, skipWhile, takeUntil, takeWhile, timer } from 'rxjs';

/** Copies the report of the open appraisal, and lays a copy out again for whoever has its link. */
@Injectable({ providedIn: 'root' })
export class ReportCopyService {
  private readonly vexaService = inject(VexaService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly records = inject(ReportRecordService);
  private readonly sections = inject(ReportSectionsService);
  private readonly disclosures = inject(DisclosuresStore);
  private readonly obd = inject(ObdStateService);
  private readonly pricebar = inject(PricebarService);
  private readonly market = inject(LocalMarketDataService);
  private readonly marketplace = inject(MarketplaceContext);
  private readonly app = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);

  /** Whole and at once: the user may go on working. */
  take(type: ReportType): ReportCopy {
    const { user } = this.vexaService;
    const { appraisal, vehicle, pricing, fullVhrAdjustment } = this.appraisalStore.getState();
    // Checked before anything is read from them, so a report asked for too early throws instead of
    // going out half empty.
    assertRequired(user, 'A report needs a user.');
    assertRequired(appraisal, 'A report needs an appraisal.');
    assertRequired(vehicle, 'A report needs a vehicle.');

    const { profile } = user;
    const { options } = profile.config.cr;
    // Empty for a consumer's report, which then carries no pricing fields, no VHR adjustment and
    // no price bar items.
    const chosen = this.chosenFor(type);
    // Three conditions must hold: a dealer's report, a profile with the market view, and the
    // report option for the local market.
    const showsMarket = type === 'dealer' && profile.market_view && options.localMarket;
    const reported = appraisalForReport(this.appraisalStore.getCompleteAppraisal(), {
      isDetail: this.disclosures.getState().mode.isDetail,
      scan: options.obdDtcInformation ? this.obd.getState() : null,
      shown: shownAmounts(options.itemizedAdjustmentValues),
    });
    // The helpers pick fields but keep references to nested objects in the stores. Without the
    // deep clone, edits made while the report is still being completed would show up in it.
    return deepClone<ReportCopy>({
      type,
      record: this.records.recordOf(type),
      appraisal: reported,
      vehicle: vehicleForReport(vehicle, reported, options.itemizedAdjustmentValues),
      sections: this.sections.take(profile),
      pricing: pricingForReport(pricing, chosen),
      fullVhrAdjustment: chosen['target-auction'] ? fullVhrAdjustment : null,
      pricebar: pricebarForReport(this.pricebar.getState(), chosen),
      user: userForReport(user),
      factoryOptions: null,
      market: showsMarket ? this.market.getDataForPrintedCr() : null,
    });
  }

  /**
   * Readers can't ask the guidebooks, and these may still be on their way. They tell a price bar: where
   * the page has none, one out of sight.
   */
  loadPricebar(type: ReportType): Promise<ReportCopy['pricebar']> {
    // A price bar of its own is needed only if none has filled the state yet and the report shows
    // at least one price.
    const isAsked = !!this.pricebar.getState() || !Object.keys(this.chosenFor(type)).length;
    const { environmentInjector } = this;
    const bar = isAsked ? null : createComponent(PriceBarComponent, { environmentInjector });
    // A component made by hand gets no change detection until its view is attached to the
    // application, and without that it would not run like one on a page.
    if (bar) this.app.attachView(bar.hostView);
    // The first id emitted is passed over, so only a later one ends the wait.
    const otherAppraisal$ = this.appraisalStore.appraisalId$.pipe(skip(1));
    // With its own bar, empty states are skipped until that bar has reported. Each state is cut to
    // the chosen prices first, so a book that isn't printed holds nothing up. The inclusive
    // `takeWhile` also lets through the first state in which all books have answered; without
    // `true` that complete state would be lost.
    const pricebar$ = this.pricebar.state$.pipe(
      skipWhile((state) => !!bar && !state),
      map((state) => pricebarForReport(state, this.chosenFor(type))),
      takeWhile(awaitsBooks, true),
      takeUntil(merge(otherAppraisal$, timer(PATIENCE))),
    );
    // When time runs out or another appraisal opens, the last state so far is used, or null if
    // there was none. The hidden bar is destroyed however the wait ends, errors included.
    return lastValueFrom(pricebar$, { defaultValue: null }).finally(() => bar?.destroy());
  }

  /**
   * Maps price bar names to whether they are printed. An empty map means no prices at all, which
   * `loadPricebar` relies on to tell that no bar is needed.
   */
  private chosenFor(type: ReportType): Readonly<Record<string, boolean>> {
    const profile = this.vexaService.user?.profile;
    const { isBuyerContext } = this.marketplace.getState();
    const showsPrices = type === 'dealer' && profile?.show_pricebar;
    return showsPrices ? chosenForReport(profile, isBuyerContext) : {};
  }

  /** The sections are drawn as they were: nothing is worked out anew. */
  layOut({ appraisal, vehicle, pricing, fullVhrAdjustment, ...copy }: ReportCopy): void {
    this.pricebar.setState(copy.pricebar);
    // A copy without market data leaves the market store untouched.
    if (copy.market) this.market.setDataForPrintedCr(copy.market);
    this.appraisalStore.reset({ appraisal });
    this.sections.fill(copy.sections);
    this.obd.setTranslationsAndUpdateState(appraisal.obd2, appraisal.lastScanDate);
    this.appraisalStore.setPartialStateFromPrintedConditionReportCache({
      vehicle,
      pricing: createPricingState(pricing),
      fullVhrAdjustment,
      hasLoaded: true,
    });
  }
}
