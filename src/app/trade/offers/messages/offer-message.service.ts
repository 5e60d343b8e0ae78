/*
 * Holds the messages of the open appraisal's offer and the texts being written, and sends new and
 * changed messages. The state starts afresh when the offer code changes, and a reply that arrives
 * after such a change is not shown. Posting and editing both go through send, which delivers the
 * message, can look in the thread whether it arrived, and merges the result into the state.
 * Components read the state and write texts back through updateFormValue, startEditing and
 * resetForm.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { CrudOperation } from '@app/core/common/constants';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { OfferMessage, OfferMessageProps } from './offer-message';
import { OfferMessageApiService } from './offer-message-api.service';

export interface OfferMessageFormValue {
  newMessage: string | null;
  updatedMessage: string | null;
}

export interface OfferMessageState {
  submitNewMessageDisabled: boolean;
  /** The newest first. */
  messages: readonly OfferMessage[];
  isLoading: boolean;
  formValue: OfferMessageFormValue;
  currentlyEditingMessage: OfferMessage | null;
}

/**
 * Makes a new object each time, so that no two states share one form value.
 */
const emptyForm = (): OfferMessageFormValue => ({ newMessage: null, updatedMessage: null });

const createState = (): OfferMessageState => ({
  submitNewMessageDisabled: true,
  messages: [],
  isLoading: false,
  formValue: emptyForm(),
  currentlyEditingMessage: null,
});

/** What the dealership writes to the customer about the offer behind the open appraisal. */
@Injectable({ providedIn: 'root' })
export class OfferMessageService extends BaseStore<OfferMessageState> {
  private readonly api = inject(OfferMessageApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly unsentEntries = inject(UnsentEntriesService);
  private readonly delivery = inject(DeliveryService);
  private readonly notificationService = inject(NotificationService);
  private readonly run = inject(CtaRunService);

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    // Another customer's messages are none of this one's.
    this.appraisalStore
      .select$(({ appraisal }) => appraisal?.originOfferCode)
      .subscribe(() => this.setState(createState()));
  }

  /**
   * Empty for an appraisal without an offer. The calls to the offer service then fail with "code
   * is required." before a request is made.
   */
  get offerCode(): string | null | undefined {
    return this.appraisalStore.getAppraisal().originOfferCode;
  }

  get dealerUuid(): string | null | undefined {
    return this.appraisalStore.getAppraisal().dealeruuid;
  }

  /**
   * Derives the lock of the submit button, so no method here sets it by hand. With "Hello" and
   * nothing loading it is false; with a null or empty text, or during a request, it is true.
   */
  protected override fieldsThatFollow({
    formValue,
    isLoading,
  }: OfferMessageState): Partial<OfferMessageState> {
    return { submitNewMessageDisabled: !formValue.newMessage || isLoading };
  }

  updateFormValue(partial: Partial<OfferMessageFormValue>): void {
    this.setState({ formValue: { ...this.state.formValue, ...partial } });
  }

  /**
   * Opening an edit drops the text of a new message. Passing null closes the edit and empties both
   * texts.
   */
  startEditing(message: OfferMessage | null): void {
    this.setState({
      currentlyEditingMessage: message,
      formValue: { newMessage: null, updatedMessage: message?.message ?? null },
    });
  }

  resetForm(): void {
    this.setState({ currentlyEditingMessage: null, formValue: emptyForm() });
  }

  /**
   * An unchanged text only closes the edit, without a request.
   */
  async submitEdit(): Promise<void> {
    const { currentlyEditingMessage: message, formValue } = this.state;
    if (!message) return;
    if (formValue.updatedMessage === message.message) this.resetForm();
    else await this.editMessage(message.id, formValue.updatedMessage);
  }

  async fetchMessages(): Promise<void> {
    const isSameOffer = sameStill(() => this.offerCode);
    this.setState({ isLoading: true });
    // Null stands for a failed read, including one refused for want of an offer code. An empty
    // array is a real answer and replaces the list.
    const messages = await this.api.getActiveMessages(this.thread).catch(() => null);
    // The change of offer has already reset the state; isLoading may by now belong to the next
    // offer's request.
    if (!isSameOffer()) return;
    // Spreading null adds nothing, so after a failure the messages already shown stay.
    this.setState({ ...(messages && { messages }), isLoading: false });
    if (!messages) this.notificationService.showErrorMessageOnAppraisal('offerMessages.notRead');
  }

  async postNewMessage(): Promise<void> {
    const props = { ...this.thread, messageText: this.state.formValue.newMessage };
    // Checked ahead of send, so that a missing code or text rejects to the caller and isn't
    // handled as a failed delivery.
    this.api.validateProps(props, CrudOperation.CREATE);
    let known = new Set<OfferMessage['id']>();
    await this.send({
      what: `message ${props.messageText}`,
      call: () => {
        // Noted only when the call is made, not when the user submits, so that messages fetched in
        // between count as known.
        known = new Set(this.state.messages.map(({ id }) => id));
        return this.api.postMessage(props);
      },
      // The text alone isn't enough: if the thread already holds "Hello" with id 9 and "Hello" is
      // sent again, only a message with an id other than 9 proves that the new one arrived.
      isDone: ({ id, message }) => !known.has(id) && message === props.messageText,
      toChange: (posted) => ({
        messages: [posted, ...this.state.messages],
        formValue: emptyForm(),
      }),
    });
  }

  /**
   * An id not in the list, or a text equal to the present one, ends here without a request. Ids
   * may be numbers or strings, hence sameId for comparing them.
   */
  async editMessage(id: OfferMessage['id'], messageText: string | null): Promise<void> {
    const message = this.state.messages.find((other) => sameId(other.id, id));
    if (!message || message.message === messageText) return;
    await this.send({
      what: `message ${id} ${messageText}`,
      call: () => this.api.editMessage({ ...this.thread, messageId: id, messageText }),
      isDone: (other) => sameId(other.id, id) && other.message === messageText,
      toChange: (edited) => ({
        messages: this.state.messages.map((other) => (sameId(other.id, id) ? edited : other)),
        currentlyEditingMessage: null,
      }),
    });
  }

  private get thread(): OfferMessageProps {
    return { code: this.offerCode, dealerUuid: this.dealerUuid };
  }

  /** A failure leaves thread and texts as they were; of another offer's reply nothing is shown. */
  private send({ what, call, isDone, toChange }: Sending): Promise<void> {
    const type = CtaType.SendCustomerRequest;
    // Held from the start, so that hasArrived searches the thread the message was meant for even
    // when another appraisal is open by then.
    const { thread } = this;
    const isSameOffer = sameStill(() => this.offerCode);
    const post = async (id: number): Promise<void> => {
      const show = (message: OfferMessage): void => {
        if (isSameOffer()) this.setState(toChange(message));
      };
      this.setState({ isLoading: true });
      const refusal = await this.delivery.send(what, id, {
        call,
        // A reply with the message means success: it is merged into the state, and null says that
        // nothing was refused.
        refusalOf: (message) => {
          show(message);
          return null;
        },
        // Reads the thread and takes a message that fits isDone as proof of arrival. It is then
        // shown just as a direct reply would be.
        hasArrived: async () => {
          const found = (await this.api.getActiveMessages(thread)).find(isDone);
          if (found) show(found);
          return !!found;
        },
      });
      // Stands before the check of the offer, so the user hears of a failure even after moving on.
      // An empty refusal falls back to the general text.
      if (refusal !== null) this.run.tell('Error', refusal || 'offerMessages.notSent', id);
      // From here on, isLoading and the unsent entries belong to the appraisal now open. Clearing
      // them would free its button during its own request, or forget what was just typed there.
      if (!isSameOffer()) return;
      this.setState({ isLoading: false });
      if (refusal === null) this.unsentEntries.forget();
    };
    // Colleagues write to the same customer.
    return this.run.once(type, post, { lookAgain: () => this.fetchMessages() });
  }
}

/**
 * What send needs for one message: how to send it, how to recognise it in the thread, and which
 * state follows from it.
 */
interface Sending {
  /** Another text is another message. */
  what: string;
  call(): Promise<OfferMessage>;
  isDone(message: OfferMessage): boolean;
  toChange(message: OfferMessage): Partial<OfferMessageState>;
}
