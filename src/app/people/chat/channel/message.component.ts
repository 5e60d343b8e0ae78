/*
 * Prepares one chat message for its template: whose it is, and which price it brings. Both answers
 * are computed from the message input, the first also from the current identity in the chat store,
 * so they follow a change of either. The remaining inputs carry display options.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { flag } from '@app/ui/input-transforms';
import { ChatMessage, hasAdjustment } from '../store/chat-message';
import { ChatStore } from '../store/chat.store';
import { ChatUserIconComponent } from './chat-user-icon.component';
import { MessageLoadingIndicatorComponent } from './message-loading-indicator.component';
import { MessageTimestampComponent } from './message-timestamp.component';

/** One message, with the price that it brings. The user's own ones stand at the right. */
@Component({
  selector: 'message',
  imports: [
    ChatUserIconComponent,
    MessageLoadingIndicatorComponent,
    MessageTimestampComponent,
    TranslatePipe,
  ],
  templateUrl: './message.component.html',
  styleUrl: './message.component.scss',
  host: { '[class.mine]': 'isMyMessage()' },
})
export class MessageComponent {
  readonly message = input<ChatMessage | null>();
  readonly loading = input(false, { transform: flag });
  readonly userIsOnline = input(false, { transform: flag });
  readonly userOnlineIndicatorHidden = input(false, { transform: flag });
  readonly overrideIcon = input<IconStyle | null>();
  readonly timeStampHidden = input(false, { transform: flag });

  private readonly userIdentity = inject(ChatStore).selectSignal(
    ({ currentUser }) => currentUser.identity,
  );

  /**
   * Sets the host's 'mine' class. Without a message it is false, even if no identity is known yet.
   */
  protected readonly isMyMessage = computed(() => {
    const message = this.message();
    return !!message && message.author === this.userIdentity();
  });
  /**
   * Null unless the message carries an adjustment. With an adjustment of '-500' and an offer_value
   * of 950 the text shows $950, the new offer and not the difference. The wrapping object is
   * truthy whatever the text in it.
   */
  protected readonly newPrice = computed(() => {
    const message = this.message();
    if (!message || !hasAdjustment(message)) return null;
    return { value: dollarDisplay(message.attributes.offer_value, 0) };
  });
}
