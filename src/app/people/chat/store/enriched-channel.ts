/*
 * Derives what is displayed of a channel, such as its unread count, labels and last message, from
 * its attributes, messages and users as one identity sees them. Server records and live
 * conversations both pass through fromChannel, which makes a new object. The helpers leave the
 * channels and lists they are given as they were, so a changed channel can be told by its
 * reference. Channels are alike when they share both the appraisal and the archived state, and the
 * helpers that count them or drop duplicates build on that.
 */
import { StringMatcher } from '@app/core/common/matching';
import { Translatable } from '@app/core/common/translatable';
import { compact } from '@app/core/utils/lists';
import { joinNonEmpty, toStringOrNull } from '@app/core/utils/texts';
import { sameId } from '@app/vehicle/record/model/loose';
import { ChatChannel } from './chat-channel';
import { ChannelUsersDisplayPosition, ConversationType } from './chat-codes';
import { ChatMessage, hasAdjustment } from './chat-message';
import { ChatUser } from './chat-user';
import type { ConversationRef } from './conversation-client';
import { toDate, type VexaChannel } from './vexa-chat-records';

/**
 * The same id can come as a number or as text, so ids of this type are compared with sameId and
 * not with ===.
 */
type Id = number | string | null | undefined;

/** A channel with all that screens show of it, as one user sees it. */
export interface EnrichedChannel extends ChatChannel {
  unreadMessageCount: number;
  hasUnreadMessages: boolean;
  /** ISO text. */
  lastMessageTimeStamp: string | null;
  lastMessageBody: string | null;
  /** How many conversations there are about the same vehicle, this one included. */
  alikeChannelsCount: number | null;
  tradeDeskUser: ChatUser | null;
  userFirstNames: string;
  /** Key of a text. */
  chatTypeLabel: string | null;
  userCountDisplay: Translatable;
  usersDisplayPosition: ChannelUsersDisplayPosition;
  yearMakeModel: string;
  isMarketplaceChat: boolean;
  isInventoryConsultantChat: boolean;
  /**
   * Identities only; users without one are left out. With a null identity for the viewer, nobody
   * is taken away.
   */
  usersOtherThanSelf: string[];
}

/** Keys of texts. */
export const TYPE_LABELS: Readonly<Record<string, string>> = {
  [ConversationType.MARKETPLACE]: 'chat.conversationType.marketplace.label',
  [ConversationType.INVENTORY]: 'chat.conversationType.inventory.label',
};

/**
 * Each word of a term may match a different value: "f150 2019" finds the model and the year, while
 * "ford 2020" fails on a 2019 Ford because 2020 is found nowhere.
 */
const SEARCH = {
  ignoreCase: true,
  allowTrim: true,
  allowPartial: true,
  matchEachWordIfMultiWord: true,
};

/**
 * A channel that is certainly there gives a result that is certainly there, which spares fromRef
 * and fromVexaChannel a null check.
 */
function fromChannel(channel: ChatChannel, identity: string | null): EnrichedChannel;
function fromChannel(
  channel: ChatChannel | null | undefined,
  identity: string | null,
): EnrichedChannel | null;
function fromChannel(
  channel: ChatChannel | null | undefined,
  identity: string | null,
): EnrichedChannel | null {
  if (!channel) return null;
  const { attributes, messages, users } = channel;
  // The empty text matches no conversation type, so a channel without attributes gets a null label
  // and both type flags false.
  const type = attributes?.chat_type ?? '';
  const isInventoryConsultantChat = type === ConversationType.INVENTORY;
  const unreadMessageCount = countUnread(channel, identity);
  // alikeChannelsCount stays null here because it depends on the other channels; ChannelEnricher
  // fills it in when it has the whole list.
  return {
    ...channel,
    unreadMessageCount,
    hasUnreadMessages: unreadMessageCount > 0,
    lastMessageTimeStamp: ChatChannel.lastMessageTimestamp(channel),
    lastMessageBody: messages.at(-1)?.body ?? null,
    alikeChannelsCount: null,
    tradeDeskUser: ChatChannel.tradeDeskUser(channel),
    userFirstNames: ChatChannel.userFirstNames(channel),
    chatTypeLabel: TYPE_LABELS[type] ?? null,
    userCountDisplay: new Translatable('chat.memberCount', { userCount: users.length }),
    usersDisplayPosition: isInventoryConsultantChat
      ? ChannelUsersDisplayPosition.INLINE
      : ChannelUsersDisplayPosition.DROPDOWN,
    yearMakeModel: joinNonEmpty(
      [attributes?.vehicle_year, attributes?.vehicle_make, attributes?.vehicle_model],
      ' ',
    ),
    isMarketplaceChat: type === ConversationType.MARKETPLACE,
    isInventoryConsultantChat,
    usersOtherThanSelf: compact(users.map((user) => user.identity)).filter(
      (other) => other !== identity,
    ),
  };
}

export const EnrichedChannel = {
  fromChannel,

  fromRef: (conversation: ConversationRef, identity: string | null): EnrichedChannel =>
    fromChannel(ChatChannel.createFromRef(conversation), identity),

  fromVexaChannel: (record: VexaChannel, identity: string | null): EnrichedChannel => {
    // Only needed where fromChannel finds nothing: the two assignments below fill gaps and never
    // replace a value taken from the channel itself.
    const latest = record.latest_message ?? latestOf(record.active_messages);
    const channel = fromChannel(ChatChannel._fromVexaChannel(record), identity);
    channel.lastMessageTimeStamp ??= latest?.message_date ?? null;
    channel.lastMessageBody ??= latest?.message_body ?? null;
    return channel;
  },

  fromVexaChannels: (records: VexaChannel[], identity: string | null): EnrichedChannel[] =>
    records.map((record) => EnrichedChannel.fromVexaChannel(record, identity)),

  // Must follow a change of the messages, since these values are copies and not computed on
  // reading. The unread count is not among them; ChannelEnricher counts it again, as the new
  // object is unknown to it.
  recalcMessageProps: (channel: EnrichedChannel): EnrichedChannel => {
    const last = channel.messages.at(-1);
    // An offer moves the index only forward. With validOfferIndex null, a last message of index 3
    // that has an adjustment gives 3; one without an adjustment leaves null.
    const isNewerOffer =
      !!last && hasAdjustment(last) && (last.index ?? 0) > (channel.validOfferIndex ?? 0);
    return {
      ...channel,
      messageCount: channel.messages.length,
      validOfferIndex: isNewerOffer ? last.index : channel.validOfferIndex,
      lastMessageTimeStamp: ChatChannel.lastMessageTimestamp(channel),
      lastMessageBody: last?.body ?? null,
    };
  },

  addMessagesToChannel: (messages: ChatMessage[], channel: EnrichedChannel): EnrichedChannel =>
    EnrichedChannel.recalcMessageProps({
      ...channel,
      messages: ChatMessage.replaceOrAppendEach(messages, channel.messages),
    }),

  totalUnreadCount: (channels: EnrichedChannel[]): number =>
    channels.reduce((total, { unreadMessageCount }) => total + unreadMessageCount, 0),

  findByListingId: (channels: EnrichedChannel[], listingId: Id): EnrichedChannel | null =>
    channels.find(
      ({ attributes, isMarketplaceChat }) =>
        isMarketplaceChat && sameId(attributes?.marketplace_id, listingId),
    ) ?? null,

  identityFoundInUsersOrMessages: (identity: string | null, channel: ChatChannel): boolean =>
    ChatUser.existsInList(identity, channel.users) ||
    ChatMessage.identityFoundInMessages(identity, channel.messages),

  // A known sid keeps its place in the list and a new one goes to the end. The match is by sid, so
  // a fresh copy replaces the older object.
  replaceOrAppend: (channel: EnrichedChannel, channels: EnrichedChannel[]): EnrichedChannel[] =>
    ChatChannel.findBySid(channel.sid, channels)
      ? channels.map((held) => (held.sid === channel.sid ? channel : held))
      : [...channels, channel],

  // Each step works on the list of the step before, so when a sid comes twice in the added
  // channels, the later one stays.
  replaceOrAppendEach: (added: EnrichedChannel[], channels: EnrichedChannel[]): EnrichedChannel[] =>
    added.reduce((list, channel) => EnrichedChannel.replaceOrAppend(channel, list), channels),

  offerChatExists: (offerCode: string, channels: EnrichedChannel[]): boolean =>
    channels.some(
      ({ attributes, isInventoryConsultantChat }) =>
        isInventoryConsultantChat && attributes?.offer_code === offerCode,
    ),

  /** Channels without an appraisal are never alike. */
  isAlike: (channel: ChatChannel, tolvanId: Id, isArchived: boolean): boolean =>
    sameId(channel.attributes?.tolvan_id, tolvanId) &&
    channel.isArchivedForCurrentUser === isArchived,

  filterAlikeChannelsByTolvanId: <T extends ChatChannel>(
    tolvanId: Id,
    channels: T[],
    isArchived: boolean,
  ): T[] => channels.filter((channel) => EnrichedChannel.isAlike(channel, tolvanId, isArchived)),

  // The channel itself is kept by reference even without an appraisal, so its count is 1 and not 0
  // when it is in the list. A copy of it would have to match by appraisal.
  filterAlikeChannels: <T extends ChatChannel>(
    channel: T,
    channels: (T | null | undefined)[],
  ): T[] => {
    const { attributes, isArchivedForCurrentUser } = channel;
    return channels.filter(
      (other): other is T =>
        !!other &&
        (other === channel ||
          EnrichedChannel.isAlike(other, attributes?.tolvan_id, isArchivedForCurrentUser)),
    );
  },

  alikeChannelsCount: (channel: ChatChannel, channels: ChatChannel[]): number =>
    EnrichedChannel.filterAlikeChannels(channel, channels).length,

  /** Keeps the latest conversation about each vehicle. */
  removeDuplicatesByTolvanId: (channels: EnrichedChannel[]): EnrichedChannel[] =>
    channels.filter((channel) => {
      const alike = EnrichedChannel.filterAlikeChannels(channel, channels);
      // Sorting keeps the order of equal dates, so of two channels updated at the same time the
      // one earlier in the list stays. Of two about appraisal 42, updated on the 1st and the 3rd,
      // only the second remains. A channel without an appraisal is alone in its group and stays.
      return alike.length <= 1 || alike.toSorted(byLastUpdated)[0] === channel;
    }),

  isSearchMatch: (term: string, { attributes }: ChatChannel): boolean => {
    if (!attributes) return false;
    const values = [
      toStringOrNull(attributes.vehicle_year),
      attributes.vehicle_make,
      // Together, since a trim such as "S" alone is part of most terms.
      joinNonEmpty([attributes.vehicle_model, attributes.vehicle_style], ' '),
      toStringOrNull(attributes.quillon_id),
      toStringOrNull(attributes.tolvan_id),
      attributes.vehicle_vin,
    ];
    return StringMatcher.matchesAny(term, values.filter(Boolean), SEARCH);
  },
};

/** The newest last message first. */
export function byLastMessage(a: EnrichedChannel, b: EnrichedChannel): number {
  // Compares ISO texts letter by letter, which is the order of time as long as they share one
  // format and time zone. A channel without a timestamp counts as the empty text and comes last.
  const [left, right] = [a.lastMessageTimeStamp ?? '', b.lastMessageTimeStamp ?? ''];
  if (left === right) return 0;
  return left < right ? 1 : -1;
}

/** The most recently updated first. */
function byLastUpdated(a: ChatChannel, b: ChatChannel): number {
  // A missing date counts as time 0, so any channel updated after 1970 comes before it.
  return (b.lastUpdated?.getTime() ?? 0) - (a.lastUpdated?.getTime() ?? 0);
}

/**
 * Takes the place in the list as the measure of what was read; null means nothing was. Of five
 * messages with the last one the viewer's own and lastConsumedIndex 2, places 3 and 4 are left,
 * and the own message drops out, which gives 1. Messages without a user don't count.
 */
function countUnread({ messages, lastConsumedIndex }: ChatChannel, identity: string | null) {
  return messages.filter(
    ({ user }, position) =>
      (lastConsumedIndex === null || position > lastConsumedIndex) &&
      !!user &&
      user.identity !== identity,
  ).length;
}

/**
 * Sorts a copy, so the record keeps its order. Gives undefined for a missing or empty list, which
 * callers have to allow for.
 */
function latestOf(messages: VexaChannel['active_messages']) {
  return (messages ?? []).toSorted((a, b) => timeOf(b.message_date) - timeOf(a.message_date))[0];
}

/**
 * Where toDate gives no date the time is 0, which puts the message behind the dated ones.
 */
const timeOf = (date: string | null) => toDate(date)?.getTime() ?? 0;
