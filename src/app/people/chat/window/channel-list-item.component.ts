/*
 * Shows one conversation as a row and opens it on a click. The click goes to the chat service, and
 * the store's `openingChannelSid` comes back as the sign that this row is the one being opened.
 * The list view and the floating container of the header both use it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { TimeAgoPipe } from '../channel/time-ago.pipe';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import type { EnrichedChannel } from '../store/enriched-channel';
import { ArchivedIndicatorComponent } from './archived-indicator.component';
import { NO_VEHICLE_IMAGE } from './no-vehicle-image';
import { UnreadMessageDotComponent } from './unread-message-dot.component';

/** A conversation in the list, by its vehicle. */
@Component({
  selector: 'channel-list-item',
  imports: [
    ArchivedIndicatorComponent,
    SimpleSpinnerComponent,
    TimeAgoPipe,
    UnreadMessageDotComponent,
  ],
  templateUrl: './channel-list-item.component.html',
  styleUrl: './channel-list-item.component.scss',
})
export class ChannelListItemComponent {
  readonly channel = input.required<EnrichedChannel>();
  /**
   * The transform lets a parent write the bare attribute, as the floating container does with
   * `hideBorder`, as well as bind a value.
   */
  readonly hideBorder = input(false, { transform: flag });
  readonly clickDisabled = input(false, { transform: flag });

  private readonly chatService = inject(ChatService);
  private readonly openingSid = inject(ChatStore).selectSignal((state) => state.openingChannelSid);
  /**
   * All rows read the same store value, so comparing sids keeps the busy state to a single
   * conversation.
   */
  protected readonly isOpening = computed(() => this.openingSid() === this.channel().sid);
  protected readonly NO_VEHICLE_IMAGE = NO_VEHICLE_IMAGE;

  protected handleClick(): void {
    void this.chatService.handleChannelClick(this.channel());
  }
}
