/*
 * Turns the copy behind an old link into the present form of a report. It puts the old data into
 * the stores that the app itself works with, lets the copy service take a fresh copy from there,
 * and then replaces the parts that must come from the old link. Whatever appraisal was open in
 * those stores is overwritten.
 */
import { Injectable, inject } from '@angular/core';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import type { DealerCrConfig } from './dealer-report-config';
import { type ReportCopy, factoryOptionsForReport, showsFactoryOptions } from './report-copy';
import { ReportCopyService } from './report-copy.service';
import type { ReportHistories } from './report-record';

/** What links held before: the vehicle's whole tables, and nothing of a listing. */
export interface EarlierCopy extends Pick<
  ReportCopy,
  | 'type'
  | 'appraisal'
  | 'vehicle'
  | 'pricing'
  | 'fullVhrAdjustment'
  | 'pricebar'
  | 'user'
  | 'factoryOptions'
  | 'market'
> {
  /**
   * Any setting may be absent; renewing turns such gaps into null.
   */
  dealerConfig: Partial<DealerCrConfig>;
  histories: ReportHistories;
}

/** Links that were sent long ago still open, with what a report shows today. */
@Injectable({ providedIn: 'root' })
export class EarlierCopies {
  private readonly copies = inject(ReportCopyService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly appraisals = inject(AppraisalDataService);
  private readonly pricebar = inject(PricebarService);

  renew(earlier: EarlierCopy): ReportCopy {
    const { appraisal, histories, market, dealerConfig, factoryOptions } = earlier;
    const { profile } = earlier.user;
    // All the stores are filled before the copy is taken, because take() is handed nothing but the
    // report's type.
    this.pricebar.setState(earlier.pricebar);
    this.appraisalStore.reset({ appraisal });
    this.appraisals.setAdjustmentData(earlier.vehicle, { readOnly: true });
    this.appraisalStore.setPartialStateFromPrintedConditionReportCache({
      pricing: createPricingState(earlier.pricing),
      fullVhrAdjustment: earlier.fullVhrAdjustment,
    });
    const copy = this.copies.take(earlier.type);
    // A buyer's link held the seller's offer in place of the listing's price.
    const isOfSender = appraisal.dealer === profile.dealer.name;
    // The order matters: the fields after the spread win over the fresh copy. Of its record only
    // the offer is kept.
    return {
      ...copy,
      market,
      factoryOptions:
        factoryOptions && showsFactoryOptions(profile)
          ? factoryOptionsForReport(factoryOptions)
          : null,
      record: {
        disclaimer: (dealerConfig.useDisclaimer && dealerConfig.disclaimer) || null,
        logoUrl: dealerConfig.dealerThumbnailUrl || null,
        listing: null,
        offer: isOfSender ? copy.record.offer : null,
        histories,
      },
    };
  }
}
