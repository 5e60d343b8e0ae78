/*
 * Forms the bar on top of the chat window, with the back button, the archive menu and the header
 * of the current vehicle. What it shows is read from the store, so the window's mode is decided
 * there and not here. Actions either set the view mode in the store or go to the chat service. The
 * back button steps from a conversation to the choice among similar ones, if there are several,
 * and from there to the list.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DropdownConfig, DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ChatViewMode } from '../store/chat-codes';
import { ChatEventService } from '../store/chat-event.service';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import { ChannelHeaderComponent } from './channel-header.component';
import { ChatHeaderFloatingContainerComponent } from './chat-header-floating-container.component';

/** The bar on top of the window: where the user is, and what can be done there. */
@Component({
  selector: 'chat-header-container',
  imports: [
    BrontIconComponent,
    ChannelHeaderComponent,
    ChatHeaderFloatingContainerComponent,
    DropdownComponent,
    PillButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-header-container.component.html',
  styleUrl: './chat-header-container.component.scss',
})
export class ChatHeaderContainerComponent {
  private readonly store = inject(ChatStore);
  private readonly events = inject(ChatEventService);
  protected readonly chatService = inject(ChatService);

  protected readonly display = this.store.selectSignal((state) => state.displayConfig);
  protected readonly dropdownOpen = this.store.selectSignal((state) => state.dropdownOpen);
  protected readonly currentChannel = this.store.currentChannel;
  protected readonly hostChannel = this.store.hostChannel;
  /**
   * False until the store has a display configuration, then true outside the list and error modes.
   */
  protected readonly hasChannelHeader = computed(() => {
    const display = this.display();
    return !!display && !display.isListMode && !display.isErrorMode;
  });
  protected readonly menuText = signal('');
  protected readonly menuPlacement: Partial<DropdownConfig> = {
    width: '148px',
    positionFromTop: '26px',
    positionFromRight: '0',
    padding: '0',
    placement: DropdownPlacement.BELOW,
    hasArrow: false,
  };

  constructor() {
    // A click on the icon closes the window, and with it the menu.
    inject(DestroyRef).onDestroy(() => this.store.setDropdownMenuOpen(false));
  }

  protected startChat(): void {
    // The appraisal is read at the click, so it is the one the store holds at that moment.
    void this.chatService.startChat(this.store.getState().hostAppraisalId);
  }

  protected toggleDropdownMenu(): void {
    // The menu acts on the current channel, so without one it stays as it is.
    const channel = this.currentChannel();
    if (!channel) return;
    const action = channel.isArchivedForCurrentUser ? 'unarchive' : 'archive';
    // Set just before the menu opens, so the text matches the channel's state at the click: an
    // archived one offers 'unarchive'.
    this.menuText.set(`chat.headerContainer.action.${action}`);
    this.store.setDropdownMenuOpen(!this.dropdownOpen());
  }

  protected handleArchiveChat(): void {
    this.chatService.toggleArchivedOnCurrentChannelAsync();
  }

  /**
   * With three similar conversations, back leads from the channel to the choice, and again back to
   * the list. With a count of 1 it goes straight to the list.
   */
  protected handleBackClick(): void {
    const { currentMode, channelData } = this.store.getState();
    if (currentMode === ChatViewMode.LIST_MODE) return;
    const hasAlike = (channelData?.currentChannel?.alikeChannelsCount ?? 0) > 1;
    if (currentMode === ChatViewMode.CHANNEL_MODE && hasAlike) {
      // The current channel is kept here; it is cleared only on the way to the list.
      this.store.setViewMode(ChatViewMode.CONVO_SELECT);
      return;
    }
    this.events.setCurrentChannelBySid(null);
    this.store.setViewMode(ChatViewMode.LIST_MODE);
    // `currentMode` was read before the view changed, so it still tells that the user came from
    // the error view. Leaving that view is what starts a new connection.
    if (currentMode === ChatViewMode.ERROR_DISPLAY) void this.chatService.connect();
  }
}
