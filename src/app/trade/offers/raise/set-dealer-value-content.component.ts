/*
 * Binds the form for a dealer value to two places: value, days and agreement live in
 * SetDealerValueStateService, while the e-mail address is written straight into the open
 * appraisal. The state service derives whether the bid may go out, so the constructor feeds it the
 * address's validity and, with an empty partial state, makes it derive anew when the pricing
 * changes. Typed values pass through a debounce that has to be flushed before a bid and cancelled
 * before leaving. Cancelling also undoes the address, which resetting the state service would not.
 */
import { Component, OnDestroy, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { dateFromToday } from '@app/core/utils/dates';
import { isValidEmail, nestedKey } from '@app/core/utils/texts';
import { timeRemainingDisplay } from '@app/core/utils/time-remaining';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { endOfDay } from 'date-fns';
import { debounce, pick } from 'lodash-es';
import { SetDealerValueStateService } from './set-dealer-value-state.service';
import { WholeNumberRowComponent } from './whole-number-row.component';

/** Where the dealership offers more for the open vehicle than it is worth by the book. */
@Component({
  selector: 'set-dealer-value-content',
  imports: [
    AgreeToTermsComponent,
    BrontTooltipComponent,
    CustomCurrencyPipe,
    FormErrorComponent,
    MultiPageSidebarFlowComponent,
    TextInputComponent,
    TimerDisplayComponent,
    TranslationComponent,
    WholeNumberRowComponent,
  ],
  templateUrl: './set-dealer-value-content.component.html',
  styleUrl: './raise.scss',
})
export class SetDealerValueContentComponent extends BaseComponent implements OnDestroy {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaNav = inject(CtaNavService);
  private readonly stateService = inject(SetDealerValueStateService);

  protected readonly tooltipIconStyle = { color: BrontideColor.Blue };
  protected readonly terms = new Translatable('setDealerValue.whatisDealerValue.terms', {
    dealer: inject(VexaService).user?.profile.dealer.name,
  });

  protected readonly state = this.stateService.selectSignal((state) => state);
  protected readonly pricing = this.appraisalStore.selectSignal(({ pricing }) => pricing);
  protected readonly email = this.appraisalStore.selectSignal(({ appraisal }) => appraisal?.email);
  protected readonly isSubmitting = inject(CtaLoadingService).anyAreLoading;
  protected readonly tooltipText = computed(() => {
    const { pricebarTargetTradeTranslationString, targetTradeTranslationString } = this.pricing();
    const label = pricebarTargetTradeTranslationString || targetTradeTranslationString;
    return new Translatable('setDealerValue.whatisDealerValue.tooltip', {
      targetTradeTranslationString: label && nestedKey(label),
    });
  });
  /** The last day counts. */
  protected readonly formattedTimeRemaining = computed(() => {
    // With 1 day the time runs to the end of tomorrow; null and 0 give no display.
    const { bidExpirationDays: days } = this.state();
    return days ? timeRemainingDisplay(endOfDay(dateFromToday({ days })).toISOString()) : null;
  });

  /**
   * The same expression that initialize loads into dealerValue, so an untouched form compares as
   * equal.
   */
  private readonly present = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.user_offer_price ?? null,
  );
  /** The form begins with the value that stands already: no mistake until it is to be sent again. */
  protected readonly isTooLow = computed(() => {
    // With a stored value of 18,000 that misses the minimum, opening the form shows no error; it
    // appears once the agreement is ticked or the value becomes, say, 18,500. An empty field is
    // not reported as too low.
    const { dealerValue, didAgreeToTerms, meetsMinimumDealerValue } = this.state();
    const isEntered = didAgreeToTerms || dealerValue !== this.present();
    return dealerValue !== null && isEntered && !meetsMinimumDealerValue;
  });

  private initialEmail = this.appraisalStore.getAppraisal().email;
  private hasTypedEmail = false;
  /**
   * Waits until typing has paused for 750 ms, so that half-typed numbers aren't judged.
   */
  protected readonly takeDealerValue = debounce(
    (value: number | null) => this.stateService.setDealerValue(value),
    750,
  );

  constructor() {
    super();
    // Comes before the kept entries are taken: it clears the days and reloads the value, and would
    // wipe them if it ran later.
    this.stateService.initialize();
    // The agreement is left out of what is kept, so it has to be given again.
    storeOutlastsSession({
      now: () => ({
        ...pick(this.state(), 'dealerValue', 'bidExpirationDays'),
        email: this.email(),
      }),
      take: ({ email, ...typed }) => {
        this.stateService.setPartialState(typed);
        // Goes the same way as typing, so that cancelling can bring back the former address.
        if (email) this.emailChanged(email);
      },
    });
    const email$ = this.appraisalStore.selectString$(({ appraisal }) => appraisal?.email);
    this.takeUntilDestroyed(email$).subscribe((email) =>
      this.stateService.setPartialState({ isValidEmail: isValidEmail(email) }),
    );
    // The least value follows the offer.
    this.takeUntilDestroyed(this.appraisalStore.pricing$).subscribe(() =>
      this.stateService.setPartialState({}),
    );
  }

  override ngOnDestroy(): void {
    // The state service lives on after the view, so a pending value would still reach it.
    this.takeDealerValue.cancel();
    super.ngOnDestroy();
  }

  protected emailChanged(text: string): void {
    // A colleague may have corrected it since the view was opened.
    if (!this.hasTypedEmail) this.initialEmail = this.email();
    // From here on the store holds typed text, which must not be taken for the original address
    // when the next key is pressed.
    this.hasTypedEmail = true;
    this.appraisalStore.setPartialAppraisal({ email: text });
  }

  protected bidExpirationDaysChanged(days: number | null): void {
    this.stateService.setBidExpirationDays(days);
  }

  protected onAgreeToTermsChanged(didAgree: boolean): void {
    this.stateService.setAgreeToTerms(didAgree);
  }

  /** What the fields show is what gets sent. */
  protected placeBid(): void {
    // A press 300 ms after typing 21,500 would otherwise be judged by the former value.
    this.takeDealerValue.flush();
    void this.stateService.placeBid();
  }

  protected cancelSetDealerValue(): void {
    // Without this the pending value would land after the reset and refill the state.
    this.takeDealerValue.cancel();
    if (this.hasTypedEmail) {
      this.appraisalStore.setPartialAppraisal({ email: this.initialEmail });
    }
    this.stateService.reset();
    this.ctaNav.goToDefaultView();
  }
}
