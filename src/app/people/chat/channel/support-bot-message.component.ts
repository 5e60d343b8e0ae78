/*
 * Shows a message from the assistant through the ordinary message component, without online dot
 * and time. The message is built once at the start, while the loading state is passed on live.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import type { TextInput } from '@app/core/translation/translation.service';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import type { ChatMessage } from '../store/chat-message';
import { ChatUtils } from './chat-utils';
import { MessageComponent } from './message.component';

const GREETING = 'chat.supportBot.message';

/** Says one thing for as long as it is shown. */
@Component({
  selector: 'support-bot-message',
  imports: [MessageComponent],
  template: `
    <message
      userOnlineIndicatorHidden
      timeStampHidden
      [message]="message()"
      [loading]="loading()"
      [overrideIcon]="icon"
    />
  `,
})
export class SupportBotMessageComponent implements OnInit {
  readonly isOnline = input(true, { transform: flagOr(true) });
  readonly loading = input(false, { transform: flag });
  /**
   * Without a body from the parent the assistant gives the greeting.
   */
  readonly messageBody = input(GREETING, { transform: or<TextInput>(GREETING) });

  private readonly chatUtils = inject(ChatUtils);
  protected readonly icon = this.chatUtils.getSupportBotIcon();
  protected readonly message = signal<ChatMessage | null>(null);

  /**
   * Waits for this hook because the parent's inputs aren't set yet in the constructor. Later
   * changes of isOnline or messageBody don't rebuild the message.
   */
  ngOnInit(): void {
    this.message.set(this.chatUtils.createSupportBotMessage(this.isOnline(), this.messageBody()));
  }
}
