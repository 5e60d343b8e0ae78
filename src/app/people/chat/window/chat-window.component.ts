/*
 * Frames the open chat: a header that stays, and below it the one view that the store's display
 * configuration asks for, with the search box added in list mode. The configuration is read as a
 * signal, so a change in the store swaps the view without any call here. The component also tracks
 * whether it holds the focus, because that decides whether Escape belongs to the chat or to the
 * page beside it.
 */
import { Component, ElementRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { keepFocus } from '@app/ui/dialogs/keep-focus';
import { mediaSignal } from '@app/ui/media';
import { ChannelComponent } from '../channel/channel.component';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import { ChatConvoSelectComponent } from './chat-convo-select.component';
import { ChatErrorViewComponent } from './chat-error-view.component';
import { ChatHeaderContainerComponent } from './chat-header-container.component';
import { ChatListViewComponent } from './chat-list-view.component';
import { ChatSearchContainerComponent } from './chat-search-container.component';

@Component({
  selector: 'chat-window',
  imports: [
    ChannelComponent,
    ChatConvoSelectComponent,
    ChatErrorViewComponent,
    ChatHeaderContainerComponent,
    ChatListViewComponent,
    ChatSearchContainerComponent,
  ],
  template: `
    <chat-header-container />
    @if (display(); as display) {
      @if (display.isListMode) {
        <chat-search-container [hasTopPadding]="display.floatingContainerVisible" />
      }
      <div class="view">
        @if (display.isListMode) {
          <chat-list-view />
        } @else if (display.isChannelMode) {
          <channel />
        } @else if (display.isConvoSelectMode) {
          <chat-convo-select [tolvanId]="tolvanId()" />
        } @else if (display.isErrorMode) {
          <chat-error-view />
        }
      </div>
    }
  `,
  styleUrl: './chat-window.component.scss',
  host: {
    '[style.--icon-bottom]': 'iconPosition()?.bottom',
    '(focusin)': 'hasFocus.set(true)',
    '(focusout)': 'handOver($event.relatedTarget)',
    '(document:pointerdown)': 'handOver($event.target)',
  },
})
export class ChatWindowComponent {
  private readonly store = inject(ChatStore);
  private readonly chatService = inject(ChatService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * True on screens up to 767px wide or 479px high. There Escape belongs to the chat even without
   * the focus.
   */
  private readonly coversPage = mediaSignal('(max-width: 767px), (max-height: 479px)');

  /**
   * Set by focusin on the host and cleared only by handOver.
   */
  protected readonly hasFocus = signal(false);
  protected readonly iconPosition = toSignal(this.chatService.iconPosition$);
  protected readonly display = this.store.selectSignal((state) => state.displayConfig);
  /**
   * Undefined until a channel with attributes is loaded, so the select view has to cope with no
   * id.
   */
  protected readonly tolvanId = this.store.selectSignal(
    ({ channelData }) => channelData?.currentChannel?.attributes?.tolvan_id,
  );

  constructor() {
    // The page beside the chat has its own use for the key.
    closeOnEscape(
      () => this.chatService.toggleMinimized(),
      () => this.coversPage() || this.hasFocus(),
      this.coversPage,
    );
    // A change of mode can replace the view that holds the focus, hence the signal of the current
    // mode.
    keepFocus(this.store.selectSignal((state) => state.currentMode));
  }

  /** Where a view takes the focus with it, the next one is about to have it: no key gets lost. */
  protected handOver(target: EventTarget | null): void {
    // A null target means the focused element was removed or the focus went nowhere, so the flag
    // stays. A click on plain page text also gives a null relatedTarget; the pointerdown listener
    // covers that case, since its target is the element clicked.
    if (target && !this.host.contains(target as Node)) this.hasFocus.set(false);
  }
}
