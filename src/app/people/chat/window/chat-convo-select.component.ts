/*
 * Lists the conversations that share one vehicle and opens the one that is clicked. The list is
 * taken from the store once, when the component starts, so rows neither move nor vanish under the
 * pointer while the user chooses. A click sets the current channel and then switches the window to
 * the channel view.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { isSingular } from '@app/core/common/count-text';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ChatViewMode } from '../store/chat-codes';
import { ChatEventService } from '../store/chat-event.service';
import { ChatStore } from '../store/chat.store';
import { byLastMessage, type EnrichedChannel } from '../store/enriched-channel';
import { ChatConvoRowComponent } from './chat-convo-row.component';

/** The choice among several conversations about one vehicle, as they were when it opened. */
@Component({
  selector: 'chat-convo-select',
  imports: [ChatConvoRowComponent, TranslationComponent],
  template: `
    <p data-qa="chat-conversation-count"><translation [t]="countText()" /></p>
    @for (channel of channels(); track channel.sid) {
      <button type="button" data-qa="chat-convo-row" (click)="handleClick(channel)">
        <chat-convo-row [channel]="channel" />
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden auto;
      height: 100%;
      padding: 0 var(--space-4) var(--space-4);
    }

    p {
      margin: var(--space-4) 0;
      text-align: center;
    }

    button {
      display: block;
      width: 100%;
      border-top: 1px solid var(--color-iron);
      text-align: left;

      &:last-child {
        border-bottom: 1px solid var(--color-iron);
      }
    }
  `,
})
export class ChatConvoSelectComponent implements OnInit {
  readonly tolvanId = input<number | string | null>();

  private readonly store = inject(ChatStore);
  private readonly events = inject(ChatEventService);

  protected readonly channels = signal<EnrichedChannel[]>([]);
  /**
   * The number picks the ending of the translation key and also goes into the text as `count`.
   */
  protected readonly countText = computed(() => {
    const count = this.channels().length;
    const form = isSingular(count) ? 'singular' : 'plural';
    return new Translatable(`chat.conversationCount.${form}`, { count });
  });

  /**
   * Read here and not in the constructor, because the `tolvanId` input has no value until then. A
   * later change of the input does not reload the list.
   */
  ngOnInit(): void {
    const alike = this.store.getAlikeChannels({ tolvanId: this.tolvanId() });
    this.channels.set(alike.sort(byLastMessage));
  }

  protected handleClick({ sid }: EnrichedChannel): void {
    // The channel is set before the view changes, the same order in which the header's back button
    // clears it.
    this.events.setCurrentChannelBySid(sid);
    this.store.setViewMode(ChatViewMode.CHANNEL_MODE);
  }
}
