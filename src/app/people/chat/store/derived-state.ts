/*
 * Works out from the chat state what the screens show. computeChannelData enriches the channels
 * first and takes the filtered list, the host channel, the current channel and the unread total
 * from that one result, so they share the same objects. computeDisplayConfig reads channelData
 * from the state, so it follows whatever result was stored there before the call.
 */
import { sameId } from '@app/vehicle/record/model/loose';
import { ChatChannel } from './chat-channel';
import { ChatViewMode } from './chat-codes';
import type { ChatChannelData, ChatDisplayConfig, ChatState } from './chat-state';
import { EnrichedChannel, byLastMessage } from './enriched-channel';

/** Enriches channels for one user and gives back the same objects as long as nothing differs. */
export class ChannelEnricher {
  /**
   * Remembers for which identity each object made here was enriched. A copy with changed messages
   * is a new key and so gets enriched again, and the weak keys let discarded channels be freed.
   */
  private readonly identities = new WeakMap<EnrichedChannel, string | null>();

  enrichAll(channels: EnrichedChannel[], identity: string | null): EnrichedChannel[] {
    const counts = new Map<string, number>();
    for (const channel of channels) {
      const group = groupOf(channel);
      counts.set(group, (counts.get(group) ?? 0) + 1);
    }
    return channels.map((channel) => {
      // Channels without an appraisal all fall into the same group by their key, so their count is
      // set to 1 instead of being read from the map.
      const hasVehicle = channel.attributes?.tolvan_id != null;
      const count = hasVehicle ? (counts.get(groupOf(channel)) ?? 1) : 1;
      return this.enrich(channel, identity, count);
    });
  }

  private enrich(channel: EnrichedChannel, identity: string | null, alikeChannelsCount: number) {
    const isDone = this.identities.has(channel) && this.identities.get(channel) === identity;
    if (isDone && channel.alikeChannelsCount === alikeChannelsCount) return channel;
    const fresh = EnrichedChannel.fromChannel(channel, identity);
    // Some lists carry only the latest message beside the channel.
    const lastMessageBody = fresh.lastMessageBody ?? channel.lastMessageBody;
    const lastMessageTimeStamp = fresh.lastMessageTimeStamp ?? channel.lastMessageTimeStamp;
    const enriched = { ...fresh, lastMessageBody, lastMessageTimeStamp, alikeChannelsCount };
    // Registers the result and not the input, so that it passes the check above when it comes in
    // again with the same identity and count.
    this.identities.set(enriched, identity);
    return enriched;
  }
}

export function computeChannelData(
  state: ChatState,
  identity: string | null,
  enricher: ChannelEnricher,
): ChatChannelData {
  const { searchTerm, listArchiveMode, hostAppraisalId, currentChannelSid } = state;
  const allChannels = enricher.enrichAll(state.allChannels, identity);
  // The filter makes a new array, so sorting it leaves the order of allChannels alone.
  return {
    allChannels,
    filteredChannels: allChannels
      .filter(
        (channel) =>
          channel.isArchivedForCurrentUser === listArchiveMode &&
          (!searchTerm || EnrichedChannel.isSearchMatch(searchTerm, channel)),
      )
      .sort(byLastMessage),
    hostChannel:
      allChannels.find(({ attributes }) => sameId(attributes?.tolvan_id, hostAppraisalId)) ?? null,
    currentChannel: currentChannelSid
      ? ChatChannel.findBySid(currentChannelSid, allChannels)
      : null,
    totalUnreadMessageCount: EnrichedChannel.totalUnreadCount(allChannels),
  };
}

export function computeDisplayConfig(state: ChatState): ChatDisplayConfig {
  const { currentMode, channelData, addingChannelMode } = state;
  const isListMode = currentMode === ChatViewMode.LIST_MODE;
  const isErrorMode = currentMode === ChatViewMode.ERROR_DISPLAY;
  const hostChannel = channelData?.hostChannel;
  const hasAppraisal = !!state.hostAppraisalId;
  // In list mode with appraisal 42 and its channel found, the floating container and the continue
  // button both show. Setting addingChannelMode hides the container and makes its sid null, but
  // leaves the button.
  const hasHostInList = isListMode && !!hostChannel && hasAppraisal;
  const floatingContainerVisible = hasHostInList && !addingChannelMode;
  return {
    isListMode,
    isChannelMode: currentMode === ChatViewMode.CHANNEL_MODE,
    isConvoSelectMode: currentMode === ChatViewMode.CONVO_SELECT,
    isErrorMode,
    floatingContainerVisible,
    channelSidDisplayedInFloatingContainer: floatingContainerVisible ? hostChannel.sid : null,
    floatingContainerReduced: !hasAppraisal || addingChannelMode,
    actionsVisible: !isListMode && !!channelData?.currentChannel,
    backButtonVisible: !isListMode,
    startChatButtonVisible:
      isListMode && !hostChannel && hasAppraisal && !state.isMarketplaceBuyerContext,
    startChatButtonDisabled: !!state.currentAppraisalIsReadOnly,
    continueChatButtonVisible: hasHostInList,
    continueChatButtonDisabled: false,
    logoVisible: isListMode || isErrorMode,
  };
}

function groupOf({ attributes, isArchivedForCurrentUser }: ChatChannel): string {
  // The number 42 and the text "42" both give "42 false" for a channel that isn't archived; an
  // archived one is counted apart as "42 true".
  return `${attributes?.tolvan_id} ${isArchivedForCurrentUser}`;
}
