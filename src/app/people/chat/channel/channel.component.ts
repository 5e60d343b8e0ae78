/*
 * Puts together the open conversation: its people, messages, typing line and reply field. A
 * submitted text first takes the list to its end and then goes to the chat service, while drafts
 * are kept in the store by channel name. A message that isn't taken comes back to the field it was
 * sent from, or else appears in an error.
 */
import { Component, computed, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import { ChannelInputComponent } from './channel-input.component';
import { ChannelMessageListComponent } from './channel-message-list.component';
import { ChannelTypingIndicatorComponent } from './channel-typing-indicator.component';
import { ChannelUserListComponent } from './channel-user-list.component';

/** The open conversation. */
@Component({
  selector: 'channel',
  imports: [
    ChannelInputComponent,
    ChannelMessageListComponent,
    ChannelTypingIndicatorComponent,
    ChannelUserListComponent,
    SimpleSpinnerComponent,
  ],
  template: `
    <!-- Another conversation gets views of its own: nothing typed here may go there. -->
    @for (channel of opened(); track channel.name) {
      <channel-user-list />
      @if (inputDisabled()) {
        <simple-spinner hasOverlay isCenteredInContainer [diameter]="30" />
      }
      <channel-message-list #messages />
      <channel-typing-indicator [typingList]="channel.typing" [users]="channel.users" />
      <channel-input
        #reply
        [disabled]="inputDisabled()"
        [text]="store.drafts.get(channel.name) ?? ''"
        (textChange)="store.write(channel.name, $event)"
        (textSubmitted)="messages.goToEnd(); send($event, reply)"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      height: 100%;
    }
  `,
})
export class ChannelComponent {
  private readonly chatService = inject(ChatService);
  protected readonly store = inject(ChatStore);
  private readonly notificationService = inject(NotificationService);
  private readonly channel = this.store.currentChannel;

  /**
   * A list of one or none, so that the template can track it by name: a new object for the same
   * channel keeps the views and the typed text.
   */
  protected readonly opened = computed(() => {
    const channel = this.channel();
    return channel ? [channel] : [];
  });
  protected readonly inputDisabled = this.store.selectSignal(
    (state) => state.isLoadingSelectedChannel,
  );

  /**
   * Takes the field as an argument because another conversation may be open once the answer comes.
   * The field has already been emptied by then.
   */
  protected async send(text: string, reply: ChannelInputComponent): Promise<void> {
    const outcome = await this.chatService.sendMessageOnCurrentChannel(text);
    if (outcome.kind === 'taken') return;
    const isRefused = outcome.kind === 'refused';
    // The order matters: restore has to run for every outcome that gets this far, and with
    // isRefused first it would be skipped for the uncertain ones. A refused text that is back in
    // its field needs no error; an uncertain one is reported even when restored.
    if (reply.restore(text) && isRefused) return;
    const key = isRefused ? 'chat.channelInput.notSent' : 'chat.channelInput.maybeSent';
    this.notificationService.showError(new Translatable(key, { text }));
  }
}
