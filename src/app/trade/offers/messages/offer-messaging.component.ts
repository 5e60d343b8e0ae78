/*
 * Shows the thread with a customer and hands what is typed to the message service. Messages, texts
 * and the message being edited all live in that service, and the template reads them through one
 * signal. The constructor also registers the unsent texts with storeOutlastsSession.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { pick } from 'lodash-es';
import type { OfferMessage } from './offer-message';
import { OfferMessageService } from './offer-message.service';

/** The messages to the customer, with a field for the next one. */
@Component({
  selector: 'offer-messaging',
  imports: [
    DateInFormPipe,
    PillButtonComponent,
    TextAreaComponent,
    TextButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './offer-messaging.component.html',
  styleUrl: './offer-messaging.component.scss',
})
export class OfferMessagingComponent extends BaseComponent {
  protected readonly offerMessageService = inject(OfferMessageService);
  protected readonly state = this.offerMessageService.selectSignal((state) => state);

  constructor() {
    super();
    storeOutlastsSession({
      // Leaves out messages and isLoading, which come from requests and not from the user. The
      // edited message goes along with the texts, as updatedMessage means nothing without it.
      now: () => pick(this.state(), 'currentlyEditingMessage', 'formValue'),
      take: (typed) => this.offerMessageService.setState(typed),
    });
  }

  protected submitNewMessage(newMessage: string | null): void {
    // Has to come first: postNewMessage takes no text but reads formValue.newMessage from the
    // state.
    this.offerMessageService.updateFormValue({ newMessage });
    void this.offerMessageService.postNewMessage();
  }

  protected logMessage(message: OfferMessage): void {
    this.debugLog(message);
  }
}
