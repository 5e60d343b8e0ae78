import { Component, computed, inject, input } from '@angular/core';
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { isValidVin } from '@app/core/platform/vin';
import type { AutocheckReport, CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { parseDate } from '@app/core/utils/dates';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AutocheckBadgeComponent } from '@app/vehicle/history/badges/autocheck-badge.component';
import { CarfaxBadgeComponent } from '@app/vehicle/history/badges/carfax-badge.component';
import { CorvaskBadgeComponent } from '@app/vehicle/history/badges/corvask-badge.component';
import { getCurrentDealerAdjustmentValue } from '@app/vehicle/record/pricing/dealer-value';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import type { CorvaskReportState } from '@app/vehicle/scanner/types';
import { format } from 'date-fns';
import type { ReportType } from '../report-type';
import { CrMarketplaceListingDetailsComponent } from './cr-marketplace-listing-details.component';
import { offerLabelOf, originalOfferLabelOf } from './offer-texts';

/** The vehicle, and what the report says it is worth. */
@Component({
  selector: 'cr-vehicle-dealer',
  imports: [
    AutocheckBadgeComponent,
    BrontIconComponent,
    CarfaxBadgeComponent,
    CorvaskBadgeComponent,
    CrMarketplaceListingDetailsComponent,
  ],
  templateUrl: './cr-vehicle-dealer.component.html',
  styleUrl: './cr-vehicle-dealer.component.scss',
})
export class CrVehicleDealerComponent {
  readonly reportType = input.required<ReportType>();
  readonly marketplaceListing = input<ExtendedListing | null>();
  readonly autocheckData = input<AutocheckReport | null>();
  readonly carfaxData = input<CarfaxReport | null>();
  readonly corvaskState = input<CorvaskReportState | null>();
  /** Without a session no badge can ask for its report. */
  readonly onlyGivenHistories = input(false, { transform: flag });

  private readonly store = inject(AppraisalStore);
  private readonly translation = inject(TranslationService);
  private readonly user = inject(VexaService).currentUser;
  private readonly profile = computed(() => this.user()?.profile);
  private readonly odometerState = inject(OdometerStateService).selectSignal((state) => state);
  private readonly pricing = this.store.selectSignal(({ pricing }) => pricing);
  private readonly isBuyer = inject(MarketplaceContext).selectSignal(
    ({ isBuyerContext }) => isBuyerContext,
  );

  protected readonly vehicle = this.store.selectSignal(({ vehicle }) => vehicle);
  protected readonly appraisal = this.store.selectSignal(({ appraisal }) => appraisal);
  protected readonly odometer = computed(() => {
    const { value, units } = this.odometerState();
    return `${numberDisplay(value)} ${units}`;
  });

  private readonly mayAskCorvask = computed(
    () => this.profile()?.dealer.branding !== DealerBranding.Tavren || this.isBuyer(),
  );
  protected readonly showsBadges = computed(
    () => this.profile()?.dealer.country === Country.USA && isValidVin(this.appraisal()?.vin),
  );
  protected readonly showsCorvask = computed(
    () => this.mayAskCorvask() && this.isAtHand(this.corvaskState()),
  );
  protected readonly allowsCarfax = computed(
    () => !!this.profile()?.carfax_connected && this.isAtHand(this.carfaxData()),
  );
  protected readonly allowsAutocheck = computed(
    () => !!this.profile()?.autocheck_allowed && this.isAtHand(this.autocheckData()),
  );
  protected readonly pipeVisible = computed(
    () =>
      this.showsCorvask() ||
      this.allowsCarfax() ||
      this.allowsAutocheck() ||
      this.vehicle()?.exportable === 1,
  );

  protected readonly showPricing = computed(() => !!this.profile()?.show_pricebar);
  protected readonly offerLabel = computed(() =>
    offerLabelOf(
      this.appraisal(),
      this.pricing().targetTradeTranslationString,
      this.reportType(),
      (key) => this.translation.translate(key),
    ),
  );
  protected readonly offer = computed(() => {
    const { user_offer_price, user_offer_price_enabled, advanceBid } = this.appraisal() ?? {};
    if (user_offer_price_enabled && !advanceBid) {
      return user_offer_price == null ? '' : dollarDisplay(user_offer_price);
    }
    const price = this.pricing().targetTradeOrDealerOffer;
    return price ? dollarDisplay(price) : this.translation.translate('na');
  });

  /** The customer needn't know what the vehicle was worth before. */
  protected readonly original = computed(() => {
    const { originalOffer, targetTradeTranslationString } = this.pricing();
    const label = originalOfferLabelOf(this.appraisal(), targetTradeTranslationString, (key) =>
      this.translation.translate(key),
    );
    return this.reportType() === 'dealer' && label && originalOffer
      ? `${label} ${dollarDisplay(originalOffer)}`
      : null;
  });

  /** Only the customer is told how much the dealership has added, and until when. */
  protected readonly increase = computed(() => {
    const appraisal = this.appraisal();
    const { targetTradeOrDealerOffer, targetTrade, instantOffer } = this.pricing();
    const isRaised = !!targetTradeOrDealerOffer && (appraisal?.advanceBid ?? 0) > 0;
    if (!appraisal || !isRaised || this.reportType() === 'dealer') return null;
    const text = (key: string) => this.translation.translate(key);
    const until = parseDate(appraisal.advancedBidExpireDate);
    return [
      text('dealerIncrease'),
      dollarDisplay(getCurrentDealerAdjustmentValue(appraisal, targetTrade)),
      text('from'),
      dollarDisplay(instantOffer ?? 0),
      ...(until ? [`${text('expires')}: ${format(until, 'MM/dd/yyyy')}`] : []),
    ].join(' ');
  });

  private isAtHand(report: object | null | undefined): boolean {
    return !this.onlyGivenHistories() || !!report;
  }
}
