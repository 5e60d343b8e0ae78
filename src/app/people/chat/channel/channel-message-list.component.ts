import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { userFirstName } from '../store/chat-user';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import { MessageComponent } from './message.component';
import { OfferPickupFeeMessageComponent } from './offer-pickup-fee-message.component';
import { SupportBotMessageComponent } from './support-bot-message.component';

/** A reader this near to the end still sees the last line. */
const NEAR_END = 24;
/** So many of the latest messages are drawn first, and so many more for whoever reads further up. */
const PORTION = 50;
/** This near to the beginning of what is drawn the next ones come. */
const NEAR_BEGINNING = 300;

/**
 * The open conversation, its end first. Whoever stands at its end stays there whatever comes,
 * and has read it; whoever reads further up is left there.
 */
@Component({
  selector: 'channel-message-list',
  imports: [
    MessageComponent,
    OfferPickupFeeMessageComponent,
    SupportBotMessageComponent,
    TranslatePipe,
  ],
  template: `
    <div>
      @if (channel(); as channel) {
        @if (firstDrawn() === 0) {
          @if (consultantName(); as name) {
            <p>{{ 'placedInChatWith' | translate: { name } }}</p>
          }
          @if (channel.isInventoryConsultantChat) {
            <support-bot-message messageBody="chat.supportBot.message" [loading]="isConnecting()" />
          }
          <offer-pickup-fee-message
            [appraisalId]="channel.attributes?.tolvan_id"
            [hasTransportationPickup]="channel.attributes?.appraisal_has_transportation_pickup"
          />
        }
        @for (message of messages(); track message.sid) {
          <message [message]="message" [userIsOnline]="isOnline(message.author)" />
        }
      }
    </div>
  `,
  host: {
    role: 'log',
    tabindex: '0',
    'data-qa': 'chat-messages',
    '(scroll)': 'followReader()',
    '(window:focus)': 'hasFocus.set(true)',
    '(window:blur)': 'hasFocus.set(isFocused())',
  },
  styles: `
    :host {
      display: block;
      flex: 1;
      overflow: hidden auto;
      min-height: 0;
      padding: var(--space-4);
    }

    p {
      margin: 0 0 var(--space-4);
      color: var(--color-gray);
      text-align: center;
    }
  `,
})
export class ChannelMessageListComponent {
  private readonly store = inject(ChatStore);
  private readonly chatService = inject(ChatService);
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly usersByIdentity = this.store.selectSignal((state) => state.usersByIdentity);

  protected readonly channel = this.store.currentChannel;
  protected readonly consultantName = computed(() => userFirstName(this.channel()?.tradeDeskUser));
  /** Somebody has asked, and nobody from the trade desk is there yet. */
  protected readonly isConnecting = computed(
    () => !!this.channel()?.messages.length && !this.channel()?.tradeDeskUser,
  );

  /** Begins anew with another conversation, and when earlier messages of the same one come. */
  protected readonly firstDrawn = linkedSignal({
    source: computed(() => this.channel()?.messages[0]?.sid),
    computation: () => Math.max(0, (untracked(this.channel)?.messages.length ?? 0) - PORTION),
  });
  protected readonly messages = computed(
    () => this.channel()?.messages.slice(this.firstDrawn()) ?? [],
  );

  private readonly isMarking = this.store.selectSignal(
    (state) => state.isSettingMessagesReadOnCurrentChannel,
  );
  private readonly isAtEnd = signal(true);
  protected readonly hasFocus = signal(this.isFocused());
  /** The newest message, while somebody has it before him who hasn't read it yet. */
  private readonly justShown = computed(() => {
    const channel = this.channel();
    const isSeen = this.isAtEnd() && this.hasFocus() && channel?.hasUnreadMessages;
    return isSeen ? channel.messages.at(-1)?.sid : null;
  });
  private lastMarked?: string | null;
  private lastTop = 0;

  constructor() {
    effect(() => {
      // The browser tells of a reader's way up a frame late; the message may be faster.
      if (this.justShown()) untracked(() => this.followReader());
      const shown = this.justShown();
      // What couldn't be marked isn't tried again until there is a reason to.
      if (this.isMarking() || shown === this.lastMarked) return;
      this.lastMarked = shown;
      if (shown) untracked(() => this.markAsRead());
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.goToEnd();
      if (!window.ResizeObserver) return;
      const sizes = new ResizeObserver(() => this.isAtEnd() && this.goToEnd());
      for (const element of [this.list, ...this.list.children]) sizes.observe(element);
      destroyRef.onDestroy(() => sizes.disconnect());
    });
  }

  goToEnd(): void {
    this.isAtEnd.set(true);
    this.list.scrollTo({ top: this.list.scrollHeight, behavior: 'instant' });
    this.lastTop = this.list.scrollTop;
  }

  /** Only the reader leaves the end, by going up: messages that come at once don't take it away. */
  protected followReader(): void {
    const { scrollTop, scrollHeight, clientHeight } = this.list;
    const isAtEnd = scrollHeight - scrollTop - clientHeight < NEAR_END;
    if (isAtEnd || scrollTop < this.lastTop) this.isAtEnd.set(isAtEnd);
    this.lastTop = scrollTop;
    if (scrollTop < NEAR_BEGINNING && this.firstDrawn() > 0) this.drawEarlier();
  }

  /** What the reader sees stays where it is. */
  private drawEarlier(): void {
    const below = this.list.scrollHeight - this.list.scrollTop;
    this.firstDrawn.update((first) => Math.max(0, first - PORTION));
    afterNextRender(
      () => {
        this.list.scrollTop = this.list.scrollHeight - below;
        this.lastTop = this.list.scrollTop;
      },
      { injector: this.injector },
    );
  }

  protected isFocused(): boolean {
    return document.hasFocus();
  }

  private markAsRead(): void {
    void this.chatService.conditionallySetAllMessagesConsumed(this.channel());
  }

  protected isOnline(identity: string | null): boolean {
    return !!this.usersByIdentity()[identity ?? '']?.isOnline;
  }
}
