/*
 * Shows and edits the e-mail about a raised offer without any buttons of its own: it neither sends
 * nor navigates, so whatever embeds it has to do that through the shared IncreaseOfferService.
 * Each keystroke in the subject or message is written to that service, and the view reads
 * everything back from the same state. The paragraphs below the message are display only.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextareaWithImmutableTextComponent } from '@app/ui/forms/inputs/textarea-with-immutable-text.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { senderLines } from './increase-offer-letter';
import { IncreaseOfferService } from './increase-offer.service';

/** The e-mail that tells the customer of the raised offer. */
@Component({
  selector: 'increase-offer-message',
  imports: [
    CustomCurrencyPipe,
    TextAreaComponent,
    TextareaWithImmutableTextComponent,
    LabelPipe,
    TranslatePipe,
  ],
  template: `
    <h3>
      {{ increaseOfferState().text.updatedOffer }}:
      {{ increaseOfferState().updatedOffer | customCurrency: false }}
    </h3>
    <p>
      {{
        'increaseOfferExpiresWithDate'
          | translate: { date: increaseOfferState().expirationDateMmDdYy }
      }}
    </p>
    <p>
      {{ increaseOfferState().text.emailToDisplay }}<br />
      {{ increaseOfferState().text.emailAddressDisplay }}
    </p>
    <p>{{ 'subject' | label }}</p>
    <text-area
      aria-label="subject"
      [value]="increaseOfferState().emailSubject"
      [inputStyle]="{ height: '56px' }"
      (onKeyup)="increaseOfferService.setPartialState({ emailSubject: $event })"
    />
    <textarea-with-immutable-text
      [placeholder]="increaseOfferState().text.emailMessagePlaceholder"
      [value]="increaseOfferState().emailMessage"
      (onKeyup)="increaseOfferService.setPartialState({ emailMessage: $event })"
    >
      <p>{{ increaseOfferState().text.staticMessageOne }}</p>
      <p>
        {{ increaseOfferState().text.inspectionMessageOne }}
        <strong>{{ increaseOfferState().text.ymmt }}</strong>
        {{ increaseOfferState().text.inspectionMessageTwo }}
      </p>
      @if (user()?.profile?.dealer; as dealer) {
        <div>___</div>
        @for (line of senderLines(dealer); track line) {
          <div>{{ line }}</div>
        }
      }
    </textarea-with-immutable-text>
  `,
  styles: `
    :host {
      display: block;
    }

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
export class IncreaseOfferMessageComponent extends BaseComponent {
  /**
   * The template writes to this service directly. emailMessage receives the dealer's own words
   * alone; the fixed paragraphs are added when the letter is put together, so they must not be
   * stored with it.
   */
  protected readonly increaseOfferService = inject(IncreaseOfferService);
  /**
   * Held as a field so that the template can call it. The letter that is sent uses the same
   * function, which keeps the signature on screen equal to the one in the e-mail.
   */
  protected readonly senderLines = senderLines;

  protected readonly increaseOfferState = this.increaseOfferService.selectSignal((state) => state);
  /**
   * The signature block is left out as long as there is no user or no dealer in the profile.
   */
  protected readonly user = inject(VexaService).currentUser;

  /**
   * Builds the texts anew whenever the customer state emits, so that a changed name or address
   * shows up here. setText() keeps a subject that is already filled in, so this doesn't overwrite
   * typing. The subscription ends with the component.
   */
  constructor() {
    super();
    this.takeUntilDestroyed(inject(CustomerInfoStateService).state$).subscribe(() =>
      this.increaseOfferService.setText(),
    );
  }
}
