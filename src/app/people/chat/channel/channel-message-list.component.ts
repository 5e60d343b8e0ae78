import { Component, ElementRef, afterNextRender, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { userFirstName } from '../store/chat-user';
import { ChatStore } from '../store/chat.store';
import { MessageComponent } from './message.component';
import { OfferPickupFeeMessageComponent } from './offer-pickup-fee-message.component';
import { SupportBotMessageComponent } from './support-bot-message.component';

/** The open conversation from its beginning; it opens at the newest message. */
@Component({
  selector: 'channel-message-list',
  imports: [
    MessageComponent,
    OfferPickupFeeMessageComponent,
    SupportBotMessageComponent,
    TranslatePipe,
  ],
  template: `
    @if (channel(); as channel) {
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
      @for (message of channel.messages; track message.sid) {
        <message [message]="message" [userIsOnline]="isOnline(message.author)" />
      }
    }
  `,
  host: { role: 'log', tabindex: '0', 'data-qa': 'chat-messages' },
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
  private readonly usersByIdentity = this.store.selectSignal((state) => state.usersByIdentity);

  protected readonly channel = this.store.selectSignal(
    ({ channelData }) => channelData?.currentChannel,
  );
  protected readonly consultantName = computed(() => userFirstName(this.channel()?.tradeDeskUser));
  /** Somebody has asked, and nobody from the trade desk is there yet. */
  protected readonly isConnecting = computed(
    () => !!this.channel()?.messages.length && !this.channel()?.tradeDeskUser,
  );

  constructor() {
    const list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => list.scrollTo({ top: list.scrollHeight, behavior: 'instant' }));
  }

  protected isOnline(identity: string | null): boolean {
    return !!this.usersByIdentity()[identity ?? '']?.isOnline;
  }
}
