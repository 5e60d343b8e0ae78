/*
 * Shows the label of the conversation's type beside an icon with the number of users, and lists
 * the users in a dropdown. The conversation and its users come in as inputs; the only state held
 * here is whether the dropdown is open. The member rows are built when it opens and removed when
 * it closes.
 */
import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DropdownConfig, DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { ToggleIconComponent } from '@app/ui/icons/toggle-icon.component';
import type { ChatUser } from '../store/chat-user';
import type { EnrichedChannel } from '../store/enriched-channel';
import { ChatUserIconComponent } from './chat-user-icon.component';
import { OnlineStatusIndicatorComponent } from './online-status-indicator.component';

/** The kind of conversation, and everybody in it on demand. */
@Component({
  selector: 'channel-dropdown-user-display',
  imports: [
    ChatUserIconComponent,
    DropdownComponent,
    OnlineStatusIndicatorComponent,
    ToggleIconComponent,
    TranslatePipe,
  ],
  template: `
    <div class="type">{{ channel()?.chatTypeLabel | translate }}</div>
    <toggle-icon
      data-qa="chat-members"
      [fontSizePx]="16"
      [labelLeft]="channel()?.userCountDisplay"
      [isActive]="dropdownOpen()"
      (onClick)="toggle()"
    />
    @if (dropdownOpen()) {
      <dropdown [initialConfig]="placement" (onOutsideClick)="toggle()">
        @for (user of users(); track user.identity) {
          <div class="member">
            <chat-user-icon
              onlineIndicatorHidden
              [user]="user"
              [image]="user.attributes?.profile_picture"
            />
            <span>{{ user.friendlyName }}</span>
            <online-status-indicator [isOnline]="user.isOnline" />
          </div>
        }
      </dropdown>
    }
  `,
  styleUrl: './channel-dropdown-user-display.component.scss',
})
export class ChannelDropdownUserDisplayComponent {
  readonly channel = input<EnrichedChannel | null>();
  /**
   * May be missing, in which case an open dropdown has no rows. Rows are tracked by identity, so
   * each user needs one of his own.
   */
  readonly users = input<readonly ChatUser[] | null>();

  protected readonly dropdownOpen = signal(false);
  /**
   * Handed to the dropdown as its initial configuration, so a position that depends on the
   * conversation could not simply be written here.
   */
  protected readonly placement: Partial<DropdownConfig> = {
    width: '240px',
    positionFromTop: '7px',
    positionFromLeft: '66px',
    arrowPositionFromTop: '0px',
    arrowPositionFromRight: '187px',
    hasArrow: true,
    placement: DropdownPlacement.BELOW,
  };

  /**
   * Serves the icon and clicks outside alike. Outside clicks are heard only while the dropdown is
   * drawn, so there the flip from true to false closes it.
   */
  protected toggle(): void {
    this.dropdownOpen.update((isOpen) => !isOpen);
  }
}
