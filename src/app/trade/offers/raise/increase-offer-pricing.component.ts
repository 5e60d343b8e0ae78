/*
 * Shows the current offer and takes the amount, days and consent for a raise, without buttons or
 * navigation of its own. The three handlers pass each change to the shared IncreaseOfferService,
 * and the view then reads the new total back from its state. Whether the entries are valid is
 * decided there too, as pricingFormValid, which an embedding view has to check for itself.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { GroundedCountdownTimerComponent } from '@app/vehicle/panels/dock/grounded-countdown-timer.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { IncreaseOfferService } from './increase-offer.service';
import { WholeNumberRowComponent } from './whole-number-row.component';

/** How much more the customer is offered, and for how long. */
@Component({
  selector: 'increase-offer-pricing',
  imports: [
    AgreeToTermsComponent,
    CustomCurrencyPipe,
    GroundedCountdownTimerComponent,
    WholeNumberRowComponent,
  ],
  template: `
    <section class="current">
      <h3>{{ increaseOfferState().text.offer }}</h3>
      <div class="price">{{ appraisalPricingState().targetTrade | customCurrency: false }}</div>
      <grounded-countdown-timer />
      <small>{{ increaseOfferState().text.expiredMessage }}</small>
    </section>
    <whole-number-row
      label="increaseOfferAmount"
      [value]="increaseOfferState().amount"
      (changed)="onAmountChanged($event)"
    />
    <div class="row total">
      {{ increaseOfferState().text.updatedOffer }}
      <strong>{{ increaseOfferState().updatedOffer | customCurrency: false }}</strong>
    </div>
    <whole-number-row
      isDays
      label="increaseOfferExpires"
      [value]="increaseOfferState().numDays"
      (changed)="onDaysChanged($event)"
    />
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

  /**
   * Follows the whole form state, including updatedOffer, which the service derives and which is
   * never set from here.
   */
  protected readonly increaseOfferState = this.increaseOfferService.selectSignal((state) => state);
  /**
   * Supplies the offer as it stands now, before the entered amount is added.
   */
  protected readonly appraisalPricingState = inject(AppraisalStore).selectSignal(
    ({ pricing }) => pricing,
  );

  /**
   * Fills the texts, which are empty in a new form state.
   */
  constructor() {
    super();
    this.increaseOfferService.setText();
  }

  /**
   * Null stands for an entry that is no number. It is passed on as it is, and the form then counts
   * as invalid.
   */
  protected onAmountChanged(amount: number | null): void {
    this.increaseOfferService.onAmountChanged(amount);
  }

  /**
   * The service rounds the days and accepts 1 to 99; other values leave the expiry date empty.
   */
  protected onDaysChanged(days: number | null): void {
    this.increaseOfferService.onDaysChanged(days);
  }

  /**
   * Consent is stored like any other field, and withdrawing it makes the form invalid again.
   */
  protected onAgreeToTermsChanged(agreeToTerms: boolean): void {
    this.increaseOfferService.setPartialState({ agreeToTerms });
  }
}
