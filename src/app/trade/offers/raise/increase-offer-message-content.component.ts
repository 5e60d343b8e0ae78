/*
 * Lets the dealer write the e-mail that goes with a raised offer, and starts the sending. What is
 * typed goes straight into the shared IncreaseOfferService, which also holds the amount and days
 * from the pricing step, so moving between the two steps loses nothing. Subject and own message
 * can be edited; the fixed paragraphs and the sender lines are only displayed, and the service
 * joins them to the message when it sends. Confirming adds the raise to the target trade and hands
 * the total to the service.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { sum } from '@app/core/utils/numbers';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextareaWithImmutableTextComponent } from '@app/ui/forms/inputs/textarea-with-immutable-text.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { senderLines } from './increase-offer-letter';
import { IncreaseOfferService } from './increase-offer.service';

/** Second step of raising an offer: the e-mail that tells the customer. */
@Component({
  selector: 'increase-offer-message-content',
  imports: [
    CustomCurrencyPipe,
    FormErrorComponent,
    LabelPipe,
    MultiPageSidebarFlowComponent,
    TextAreaComponent,
    TextareaWithImmutableTextComponent,
    TranslatePipe,
  ],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="send"
      [navTotalSteps]="2"
      [navCurrentStepIndex]="1"
      [submitDisabled]="isLoading() || !!obstacle()"
      (onConfirm)="send()"
      (onNavPrevious)="ctaNav.setViewById(CtaViewId.IncreaseOfferPricing)"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      <h3>{{ state().text.updatedOffer }}: {{ state().updatedOffer | customCurrency: false }}</h3>
      <p>
        {{ 'increaseOfferExpiresWithDate' | translate: { date: state().expirationDateMmDdYy } }}
      </p>
      <p>
        {{ state().text.emailToDisplay }}<br />
        {{ state().text.emailAddressDisplay }}
      </p>
      <p>{{ 'subject' | label }}</p>
      <text-area
        aria-label="subject"
        [value]="state().emailSubject"
        [inputStyle]="{ height: '56px' }"
        (onKeyup)="increaseOfferService.setPartialState({ emailSubject: $event })"
      />
      <textarea-with-immutable-text
        [placeholder]="state().text.emailMessagePlaceholder"
        [value]="state().emailMessage"
        (onKeyup)="increaseOfferService.setPartialState({ emailMessage: $event })"
      >
        <p>{{ state().text.staticMessageOne }}</p>
        <p>
          {{ state().text.inspectionMessageOne }}
          <strong>{{ state().text.ymmt }}</strong>
          {{ state().text.inspectionMessageTwo }}
        </p>
        @if (user()?.profile?.dealer; as dealer) {
          <div>___</div>
          @for (line of senderLines(dealer); track line) {
            <div>{{ line }}</div>
          }
        }
      </textarea-with-immutable-text>
      <form-error [t]="obstacle()" />
    </multi-page-sidebar-flow>
  `,
  styles: `
    h3,
    strong {
      font-family: var(--font-medium);
    }

    p {
      margin: var(--space-2) 0;
      overflow-wrap: anywhere;
      white-space: normal;
    }

    textarea-with-immutable-text {
      margin: var(--space-3) 0;
    }
  `,
})
export class IncreaseOfferMessageContentComponent extends BaseComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly increaseOfferService = inject(IncreaseOfferService);
  protected readonly ctaNav = inject(CtaNavService);
  /**
   * Templates can reach only members of their class, so the imported CtaViewId and senderLines are
   * repeated as fields.
   */
  protected readonly CtaViewId = CtaViewId;
  protected readonly senderLines = senderLines;

  /**
   * Selects the whole state, so the heading, the expiry date and the texts all follow the service.
   */
  protected readonly state = this.increaseOfferService.selectSignal((state) => state);
  protected readonly obstacle = this.increaseOfferService.obstacle;
  /**
   * Sending is blocked while any action is loading, not just this one.
   */
  protected readonly isLoading = inject(CtaLoadingService).anyAreLoading;
  protected readonly user = inject(VexaService).currentUser;

  /**
   * Registers the typed fields with outlastSession() before texts are built. The texts are then
   * built on each emission of the customer state, because the addressee's name and address are
   * part of them. The subscription ends with the component, so a closed step stops rewriting the
   * shared texts.
   */
  constructor() {
    super();
    this.increaseOfferService.outlastSession();
    this.takeUntilDestroyed(inject(CustomerInfoStateService).state$).subscribe(() =>
      this.increaseOfferService.setText(),
    );
  }

  /**
   * Reads the target trade at the moment of the press and adds the amount: 10,000 and 500 give a
   * total of 10,500. The promise is not awaited, since the service tells the user the outcome
   * itself.
   */
  protected send(): void {
    const { targetTrade } = this.appraisalStore.getState().pricing;
    // pricingFormValid covers amount, days and consent together. Consent is not among the fields
    // that outlast a session, so a restored form is sent back to the pricing step until the box is
    // ticked again.
    const { amount, pricingFormValid } = this.state();
    // A link may lead here past the first step.
    if (!pricingFormValid) return this.ctaNav.setViewById(CtaViewId.IncreaseOfferPricing);
    void this.increaseOfferService.increaseOffer(sum([targetTrade, amount]));
  }
}
