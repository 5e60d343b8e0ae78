/*
 * Lets the dealer set the raise, the number of days it lasts and the agreement to the terms,
 * beside the current price and its countdown. The component stores none of these values. Each
 * input passes its change to the raise service, whose state comes back through a signal and
 * refreshes the fields and the updated offer. The current price comes from the appraisal store
 * instead.
 */
import { Component, inject } from '@angular/core';
import { GroundedCountdownTimerComponent } from '@app/appraisal-panels/dock/grounded-countdown-timer.component';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { TextInputComponent } from '@app/forms/inputs/text-input.component';
import { BaseComponent } from '@app/shell/base/base-component';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { IncreaseOfferService } from './increase-offer.service';

/** How much more the customer is offered, and for how long. */
@Component({
  selector: 'increase-offer-pricing',
  imports: [
    AgreeToTermsComponent,
    CustomCurrencyPipe,
    GroundedCountdownTimerComponent,
    TextInputComponent,
    TranslationComponent,
  ],
  template: `
    <section class="current">
      <h3>{{ increaseOfferState().text.offer }}</h3>
      <div class="price">{{ appraisalPricingState().targetTrade | customCurrency: false }}</div>
      <grounded-countdown-timer />
      <small>{{ increaseOfferState().text.expiredMessage }}</small>
    </section>
    <div class="row">
      <translation t="increaseOfferAmount" />
      <text-input
        aria-label="increaseOfferAmount"
        isNumbersOnly
        [inputStyle]="alignRight"
        [maxLength]="6"
        [value]="increaseOfferState().amount"
        (onChange)="onAmountChanged($event)"
      />
    </div>
    <div class="row total">
      {{ increaseOfferState().text.updatedOffer }}
      <strong>{{ increaseOfferState().updatedOffer | customCurrency: false }}</strong>
    </div>
    <div class="row">
      <translation t="increaseOfferExpires" />
      <span class="days">
        <text-input
          aria-label="increaseOfferExpires"
          isNumbersOnly
          [inputStyle]="alignRight"
          [inputStyle]="alignRight"
          [maxLength]="2"
          [value]="increaseOfferState().numDays"
          (onChange)="onDaysChanged($event)"
        />
        <translation t="days" />
      </span>
    </div>
    <agree-to-terms
      [isChecked]="increaseOfferState().agreeToTerms"
      [text]="increaseOfferState().text.agreement"
      (onChange)="onAgreeToTermsChanged($event)"
    />
  `,
  styleUrl: './raise.scss',
})
export class IncreaseOfferPricingComponent extends BaseComponent {
  private readonly increaseOfferService = inject(IncreaseOfferService);

  protected readonly alignRight = { textAlign: 'right' };
  protected readonly increaseOfferState = this.increaseOfferService.selectSignal((state) => state);
  /**
   * Selects only the pricing part, since the template needs nothing else from the appraisal store.
   */
  protected readonly appraisalPricingState = inject(AppraisalStore).selectSignal(
    ({ pricing }) => pricing,
  );

  /**
   * The template reads its wording from the service's state, so the text is set here, before the
   * first render. The service field can be used because field initializers run as soon as the
   * super call returns.
   */
  constructor() {
    super();
    this.increaseOfferService.setText();
  }

  /**
   * Passes the text on as typed and converts nothing here. The input allows six characters, so
   * 999999 is the largest whole number that can be entered.
   */
  protected onAmountChanged(text: string): void {
    this.increaseOfferService.onAmountChanged(text);
  }

  /**
   * Works like the amount, but with two characters, so at most 99 days can be typed.
   */
  protected onDaysChanged(text: string): void {
    this.increaseOfferService.onDaysChanged(text);
  }

  /**
   * Writes the flag straight into the service's state, whereas the amount and the days go through
   * handlers of their own.
   */
  protected onAgreeToTermsChanged(agreeToTerms: boolean): void {
    this.increaseOfferService.setPartialState({ agreeToTerms });
  }
}
