/*
 * Shows the conversations the store has filtered, under the bar that switches between active and
 * archived ones. Filtered channels lose the one shown in the header, are cut into parts, and each
 * part is drawn late to keep a long list quick to open. While the client loads or a channel is
 * being added, a loading state takes the place of the rows.
 */
import { Component, computed, inject } from '@angular/core';
import { chunk } from '@app/core/utils/lists';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { ChatStore } from '../store/chat.store';
import { ChannelListItemComponent } from './channel-list-item.component';
import { ChatListviewArchiveBarComponent } from './chat-listview-archive-bar.component';
import { NoChatsMessageComponent } from './no-chats-message.component';

/**
 * With 45 rows the parts are 20, 20 and 5. A part not yet drawn holds its place with 69 pixels a
 * row, here 1380 for a full one, so the scroll bar has about the right length.
 */
const ROWS_AT_ONCE = 20;

/**
 * The first part is drawn without waiting for the viewport. Emptiness is judged by `channels`, not
 * by the drawn rows: if the only conversation sits in the header, the list is blank but does not
 * claim there are no chats.
 */
@Component({
  selector: 'chat-list-view',
  imports: [
    ChannelListItemComponent,
    ChatListviewArchiveBarComponent,
    ListStateComponent,
    NoChatsMessageComponent,
  ],
  template: `
    <chat-listview-archive-bar />
    <div class="scrolling" data-qa="channel-listview-channel-scrolling-container">
      @if (isLoading()) {
        <list-state isLoading />
      } @else {
        @for (part of parts(); track $index) {
          @defer (when $first; on viewport) {
            @for (channel of part; track channel.sid) {
              <channel-list-item [channel]="channel" />
            }
          } @placeholder {
            <div [style.height.px]="part.length * 69"></div>
          }
        }
        @if (searchTerm()) {
          <list-state isFiltered [isEmpty]="!channels().length" />
        } @else if (!channels().length) {
          <no-chats-message [isArchivedList]="isArchivedList()" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }

    .scrolling {
      position: relative;
      flex: 1;
      overflow: hidden auto;
      min-height: 0;
    }

    channel-list-item {
      margin-bottom: 1px;
    }
  `,
})
export class ChatListViewComponent {
  private readonly store = inject(ChatStore);
  /**
   * Undefined when the header shows no conversation; then no sid matches and all rows stay.
   */
  private readonly floatingSid = this.store.selectSignal(
    ({ displayConfig }) => displayConfig?.channelSidDisplayedInFloatingContainer,
  );

  protected readonly isArchivedList = this.store.selectSignal((state) => state.listArchiveMode);
  protected readonly searchTerm = this.store.selectSignal((state) => state.searchTerm);
  protected readonly isLoading = this.store.selectSignal(
    (state) => state.addingChannelMode || state.isLoadingClient,
  );
  protected readonly channels = this.store.selectSignal(
    ({ channelData }) => channelData?.filteredChannels ?? [],
  );
  /** The header shows the conversation about the page's appraisal. */
  private readonly rows = computed(() =>
    this.channels().filter(({ sid }) => sid !== this.floatingSid()),
  );
  /** Each is drawn when it comes into view. */
  protected readonly parts = computed(() => chunk(this.rows(), ROWS_AT_ONCE));
}
