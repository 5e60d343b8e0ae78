/*
 * Draws a chat user's avatar, or a given icon in its place, with a dot for the online state. The
 * photo is looked up in the event store by the user's identity and goes before the image that the
 * parent passes. Sizes come from the explicit inputs, or else from whether the icon stands for a
 * channel.
 */
import { Component, computed, inject, input } from '@angular/core';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { flag } from '@app/ui/input-transforms';
import type { ChatUser } from '../store/chat-user';
import { ChatEventService } from '../store/chat-event.service';
import { OnlineStatusIndicatorComponent } from './online-status-indicator.component';

/** A person of the chat with the newest photo. */
@Component({
  selector: 'chat-user-icon',
  imports: [AvatarComponent, BrontIconComponent, OnlineStatusIndicatorComponent],
  template: `
    @if (overrideIcon(); as style) {
      <bront-icon [style]="style" />
    } @else {
      <avatar
        [name]="user()?.friendlyName"
        [imgUrl]="photo() || image()"
        [diameter]="size()"
        [fontSize]="initialSize()"
        [colorSeed]="user()?.attributes?.email"
      />
    }
    @if (user() && !onlineIndicatorHidden()) {
      <online-status-indicator [isOnline]="isOnline()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
    }

    online-status-indicator {
      position: absolute;
      right: -2px;
      bottom: 0;
      box-shadow: 0 0 0 1px var(--color-white);
    }
  `,
})
export class ChatUserIconComponent {
  readonly user = input<ChatUser | null>();
  readonly image = input<string | null>();
  readonly isOnline = input(false, { transform: flag });
  readonly onlineIndicatorHidden = input(false, { transform: flag });
  readonly isChannelIcon = input(false, { transform: flag });
  readonly diameter = input<string | null>();
  readonly fontSize = input<string | null>();
  /**
   * Takes the place of the avatar only: the dot still appears if there is a user and it isn't
   * hidden.
   */
  readonly overrideIcon = input<IconStyle | null>();

  private readonly photos = inject(ChatEventService).selectSignal(
    (state) => state.photosByIdentity,
  );

  /**
   * An empty string counts as absent, too: a diameter of '' on a channel icon gives '33px'.
   */
  protected readonly size = computed(
    () => this.diameter() || (this.isChannelIcon() ? '33px' : '20px'),
  );
  protected readonly initialSize = computed(
    () => this.fontSize() || (this.isChannelIcon() ? '18px' : '11px'),
  );
  /**
   * Depends on both the user and the photo record, so a photo that arrives later replaces image()
   * without any new input. Undefined lets the template fall back to that image.
   */
  protected readonly photo = computed(() => this.photos()[this.user()?.identity ?? '']);
}
