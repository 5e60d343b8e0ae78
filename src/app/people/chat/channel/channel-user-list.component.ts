/*
 * Chooses between two ways of showing the people in the open conversation: one person inline, or a
 * dropdown with all members. The conversation comes from the store, and presence is looked up by
 * identity in the store's users. The members are copies with that presence laid over their own,
 * which stays in use where the lookup has none.
 */
import { Component, computed, inject } from '@angular/core';
import { ChannelUsersDisplayPosition } from '../store/chat-codes';
import { ChatStore } from '../store/chat.store';
import { ChannelDropdownUserDisplayComponent } from './channel-dropdown-user-display.component';
import { ChannelSingleUserDisplayComponent } from './channel-single-user-display.component';

/** Says who is on the other side of the open conversation. */
@Component({
  selector: 'channel-user-list',
  imports: [ChannelDropdownUserDisplayComponent, ChannelSingleUserDisplayComponent],
  template: `
    @if (channel(); as channel) {
      @if (channel.usersDisplayPosition === ChannelUsersDisplayPosition.INLINE) {
        <channel-single-user-display
          [user]="singleUser()"
          [conversationType]="channel.attributes?.chat_type"
        />
      } @else {
        <channel-dropdown-user-display [channel]="channel" [users]="members()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      background: var(--color-aquahaze);
      border-bottom: 1px solid var(--color-athens-gray);
    }
  `,
})
export class ChannelUserListComponent {
  private readonly store = inject(ChatStore);
  private readonly usersByIdentity = this.store.selectSignal((state) => state.usersByIdentity);

  /**
   * Templates reach only members of the class, so the enum has to be exposed here for the
   * comparison.
   */
  protected readonly ChannelUsersDisplayPosition = ChannelUsersDisplayPosition;
  protected readonly channel = this.store.currentChannel;
  /** Presence is reported for people, not for members. */
  protected readonly members = computed(() =>
    this.channel()?.users.map((user) => ({
      ...user,
      isOnline: this.usersByIdentity()[user.identity ?? '']?.isOnline ?? user.isOnline,
    })),
  );
  /**
   * Gives a person only when exactly one other identity is in the conversation. With none or with
   * two the result is null, and the inline display stays empty.
   */
  protected readonly singleUser = computed(() => {
    const others = this.channel()?.usersOtherThanSelf ?? [];
    return others.length === 1 ? this.usersByIdentity()[others[0] ?? ''] : null;
  });
}
