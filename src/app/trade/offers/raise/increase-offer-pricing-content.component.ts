/*
 * Collects the amount, the number of days and the consent for a raise, and leads on to the message
 * step. Every input goes to the shared IncreaseOfferService, which works out the new total, the
 * expiry date and whether the form is valid; this component only displays the results. Nothing is
 * sent from here, and cancelling or going back leaves the entered values in the service.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { GroundedCountdownTimerComponent } from '@app/vehicle/panels/dock/grounded-countdown-timer.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { IncreaseOfferService } from './increase-offer.service';
import { WholeNumberRowComponent } from './whole-number-row.component';

/** First step of raising an offer: how much more the customer gets, and for how long. */
@Component({
  selector: 'increase-offer-pricing-content',
  imports: [
    AgreeToTermsComponent,
    CustomCurrencyPipe,
    FormErrorComponent,
    GroundedCountdownTimerComponent,
    MultiPageSidebarFlowComponent,
    WholeNumberRowComponent,
  ],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="next"
      [navTotalSteps]="2"
      [navCurrentStepIndex]="0"
      [submitDisabled]="!state().pricingFormValid || !!obstacle()"
      (onConfirm)="ctaNav.setViewById(CtaViewId.IncreaseOfferMessage)"
      (onNavPrevious)="ctaNav.goToDefaultView()"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      <section class="current">
        <h3>{{ state().text.offer }}</h3>
        <div class="price">{{ pricing().targetTrade | customCurrency: false }}</div>
        <grounded-countdown-timer />
        <small>{{ state().text.expiredMessage }}</small>
      </section>
      <whole-number-row
        label="increaseOfferAmount"
        [value]="state().amount"
        (changed)="increaseOfferService.onAmountChanged($event)"
      />
      <div class="row total">
        {{ state().text.updatedOffer }}
        <strong>{{ state().updatedOffer | customCurrency: false }}</strong>
      </div>
      <whole-number-row
        isDays
        label="increaseOfferExpires"
        [value]="state().numDays"
        (changed)="increaseOfferService.onDaysChanged($event)"
      />
      <agree-to-terms
        [isChecked]="state().agreeToTerms"
        [text]="state().text.agreement"
        (onChange)="increaseOfferService.setPartialState({ agreeToTerms: $event })"
      />
      <form-error [t]="obstacle()" />
    </multi-page-sidebar-flow>
  `,
  styleUrl: './raise.scss',
})
export class IncreaseOfferPricingContentComponent extends BaseComponent {
  /**
   * Gives the template access to the imported constant for its move to the message step.
   */
  protected readonly CtaViewId = CtaViewId;
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly increaseOfferService = inject(IncreaseOfferService);
  /**
   * Blocks the next button and is shown as the error below the form. It can appear while the form
   * is open, even when all entries are valid.
   */
  protected readonly obstacle = this.increaseOfferService.obstacle;
  protected readonly state = this.increaseOfferService.selectSignal((state) => state);
  /**
   * The current offer comes from the appraisal store, not from the form state, so it stays at the
   * present target trade while updatedOffer shows the sum with the amount.
   */
  protected readonly pricing = inject(AppraisalStore).selectSignal(({ pricing }) => pricing);

  constructor() {
    super();
    // Comes before setText(), which fills in a subject only where there is none, so a subject that
    // was put back by then is kept.
    this.increaseOfferService.outlastSession();
    // The form state starts with empty texts, so the headings and the agreement would stay blank
    // without this call.
    this.increaseOfferService.setText();
  }
}
