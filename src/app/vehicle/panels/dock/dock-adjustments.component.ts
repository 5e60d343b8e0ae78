/*
 * Derives what the dock shows of a price from the appraisal store: which final price counts, what
 * the pickup costs and when the offer ends. Appraisal, pricing and status are selected as separate
 * signals, and the computed values build on them, so they follow the store without any call from
 * here. The inputs only adjust what is displayed and do not enter into these calculations.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CountdownTimerComponent } from '@app/ui/display/countdown-timer.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import { OfferType, PICKUP_FEE } from '@app/vehicle/record/model/codes';
import { AppraisalPricingStateService } from '@app/vehicle/record/sections/appraisal-pricing-state.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { endOfRaise } from '@app/vehicle/record/pricing/dealer-value';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { DockListComponent } from './dock-list.component';
import { MathStackMainAdjustmentsComponent } from './math-stack-main-adjustments.component';
import { MathStackPriceDisplayComponent } from './math-stack-price-display.component';
import { OemOfferComponent } from './oem-offer.component';
import { OfferDockListComponent } from './offer-dock-list.component';

/**
 * The appraisal signal below carries these fields and no others. What the computed values or the
 * functions they call read from it has to be listed here, or it will be undefined.
 */
const OFFER_FIELDS = [
  'id',
  'dealer',
  'advancedBidExpireDate',
  'expireDate',
  'hasUploadedPhotoIncentive',
  'oemGtpPrice',
  'offerType',
  'transportation_pickup',
  'uploadedPhotoIncentive',
] as const;

/** How the price of the open appraisal comes about: from the base price to what is offered. */
@Component({
  selector: 'dock-adjustments',
  imports: [
    BrontIconComponent,
    CountdownTimerComponent,
    DockListComponent,
    MathStackMainAdjustmentsComponent,
    MathStackPriceDisplayComponent,
    OemOfferComponent,
    OfferDockListComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './dock-adjustments.component.html',
  styleUrl: './dock-adjustments.component.scss',
})
export class DockAdjustmentsComponent {
  readonly showTradeDeskAdjustment = input(true, { transform: flagOr(true) });
  readonly pricingLabelOverride = input<string | null>(null);
  /** Without it the prices that follow from it are left out, too. */
  readonly showBasePrice = input(true, { transform: flagOr(true) });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly pricingService = inject(AppraisalPricingStateService);
  /**
   * With no appraisal in the store pick returns an empty object, so the readers below find
   * undefined fields instead of failing on null.
   */
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) =>
    pick(appraisal, OFFER_FIELDS),
  );
  protected readonly pricing = this.appraisalStore.selectSignal(({ pricing }) => pricing);
  protected readonly status = this.appraisalStore.selectSignal(({ status }) => status);

  protected readonly isBodyVisible = signal(false);
  /**
   * Decides whether a pickup is charged for at all: other types of offer never get a
   * transportation cost here.
   */
  private readonly isLiquidation = computed(
    () => this.appraisal().offerType === OfferType.LIQUIDATE,
  );
  protected readonly hasDealerIncrease = computed(() => this.status().hasIncreasedOffer);
  /**
   * Negative, since it is taken off the price. Null means that there is no such cost: the offer is
   * no liquidation, or no pickup was asked for.
   */
  protected readonly transportationCost = computed(() =>
    this.isLiquidation() && this.appraisal().transportation_pickup ? -PICKUP_FEE : null,
  );
  /**
   * Either a raise by the dealer or a pickup fee is enough to switch to targetTradeDisplay; with
   * neither, the instant offer stands. A liquidation with pickup but no raise therefore already
   * shows the target price. No sum is formed here: both prices come ready from the store.
   */
  protected readonly finalPrice = computed(() => {
    const { instantOfferDisplay, targetTradeDisplay } = this.pricing();
    const isChanged = this.hasDealerIncrease() || this.transportationCost();
    return isChanged ? targetTradeDisplay : instantOfferDisplay;
  });
  /**
   * The end of a raise takes precedence; the appraisal's own expireDate is used only if endOfRaise
   * gives null or undefined.
   */
  protected readonly expirationDate = computed(() => {
    const appraisal = this.appraisal();
    return endOfRaise(appraisal) ?? AppraisalUtils.getExpDate(appraisal.expireDate);
  });

  protected logPricing(): void {
    this.pricingService.logState();
  }
}
