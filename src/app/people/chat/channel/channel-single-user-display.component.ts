/*
 * Shows one chat user with picture, name and a second row that joins the type of the conversation
 * with the user's presence. Both inputs are signals, so the row is worked out again when either
 * changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { ChatUser } from '../store/chat-user';
import { TYPE_LABELS } from '../store/enriched-channel';
import { ChatUserIconComponent } from './chat-user-icon.component';

/** The one person on the other side. */
@Component({
  selector: 'channel-single-user-display',
  imports: [ChatUserIconComponent],
  template: `
    @if (user(); as user) {
      <chat-user-icon
        diameter="36px"
        fontSize="20px"
        [user]="user"
        [image]="user.attributes?.profile_picture"
        [isOnline]="user.isOnline"
      />
      <div class="texts">
        <strong>{{ user.friendlyName }}</strong>
        <span data-qa="chat-other-person">{{ secondRow() }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      height: 50px;
      padding: 0 var(--space-4);
    }

    .texts {
      display: grid;
      gap: 2px;
      min-width: 0;
    }

    strong,
    span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    strong {
      font-size: var(--text-large);
    }

    span {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }
  `,
})
export class ChannelSingleUserDisplayComponent {
  /**
   * Without a user the template draws nothing inside the host, which still keeps its height of
   * 50px.
   */
  readonly user = input<ChatUser | null>();
  readonly conversationType = input<string | null>();

  private readonly translation = inject(TranslationService);

  /**
   * Each key is translated first and the texts are joined afterwards, so an empty translation
   * takes its separator with it. Translations "A" and "B" give "A - B", while an empty first one
   * leaves "B".
   */
  protected readonly secondRow = computed(() => {
    // Unknown presence counts as offline.
    const presence = `chat.onlineDisplay.${this.user()?.isOnline ? 'online' : 'offline'}`;
    const keys = [TYPE_LABELS[this.conversationType() ?? ''], presence];
    return joinNonEmpty(
      keys.map((key) => this.translation.translate(key)),
      ' - ',
    );
  });
}
