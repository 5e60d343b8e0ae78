/*
 * Defines the shape of a chat channel and builds it from two sources: a conversation of the live
 * client, which gives only the basic fields, and a back-end record, which also brings messages,
 * members and vehicle data. Both go through ChatChannel.create, so a field that a source lacks
 * gets a default instead of being undefined. The remaining functions are pure lookups on channels
 * already built. ChatChannel and ChannelAttributes are each a type and a constant of the same
 * name, so one import serves both.
 */
import { ChatMessage } from './chat-message';
import { ChatUser, userFirstName } from './chat-user';
import type { ConversationRef } from './conversation-client';
import { toDate, type VexaChannel } from './vexa-chat-records';

type Id = number | string;

/** What ties a conversation to a vehicle. The conversation service keeps it under the same names. */
export interface ChannelAttributes {
  quillon_id: Id | null;
  vehicle_make: string | null;
  vehicle_model: string | null;
  vehicle_style: string | null;
  vehicle_vin: string | null;
  vehicle_year: Id | null;
  vehicle_image_url: string | null;
  offer_code: string | null;
  /** The appraisal. */
  tolvan_id: Id | null;
  chat_type: string | null;
  /** The marketplace listing. */
  marketplace_id: Id | null;
  appraisal_has_transportation_pickup: boolean | null;
}

export interface ChatChannel {
  name: string | null;
  friendlyName: string | null;
  sid: string | null;
  attributes: ChannelAttributes | null;
  /** Index of the last message that the user has read. */
  lastConsumedIndex: number | null;
  lastReadMessageIndex: number | null;
  createdBy: string | null;
  dateCreated: Date | null;
  dateUpdated: Date | null;
  status: string | null;
  type: string | null;
  uniqueName: string | null;
  /** Identities of those who are typing now. */
  typing: string[];
  lastUpdated: Date | null;
  messages: ChatMessage[];
  users: ChatUser[];
  messageCount: number;
  /** Index of the newest message that carries an adjustment. */
  validOfferIndex: number | null;
  isArchivedForCurrentUser: boolean;
}

export const ChannelAttributes = {
  // The given fields are spread last and win over the nulls. An explicit undefined would win too,
  // which is why callers convert missing values with ?? null.
  create: (fields: Partial<ChannelAttributes> = {}): ChannelAttributes => ({
    quillon_id: null,
    vehicle_make: null,
    vehicle_model: null,
    vehicle_style: null,
    vehicle_vin: null,
    vehicle_year: null,
    vehicle_image_url: null,
    offer_code: null,
    tolvan_id: null,
    chat_type: null,
    marketplace_id: null,
    appraisal_has_transportation_pickup: null,
    ...fields,
  }),
};

const TRADE_DESK = 'TD.';

/**
 * A missing identity counts as false. The match is on the start and on case: 'TD.7' is a trade
 * desk identity, 'td.7' and 'X.TD.7' are not.
 */
export const isTradeDeskIdentity = (identity?: string | null): boolean =>
  !!identity?.startsWith(TRADE_DESK);

export const ChatChannel = {
  // A function rather than a shared constant, so each channel gets its own typing, messages and
  // users arrays and a push into one cannot show up in another. validOfferIndex starts at -1 here,
  // while a channel from a back-end record has null, so code that asks whether there is an offer
  // has to expect both.
  create: (fields: Partial<ChatChannel> = {}): ChatChannel => ({
    name: null,
    friendlyName: null,
    sid: null,
    attributes: null,
    lastConsumedIndex: null,
    lastReadMessageIndex: null,
    createdBy: null,
    dateCreated: null,
    dateUpdated: null,
    status: null,
    type: null,
    uniqueName: null,
    typing: [],
    lastUpdated: null,
    messages: [],
    users: [],
    messageCount: 0,
    validOfferIndex: -1,
    isArchivedForCurrentUser: false,
    ...fields,
  }),

  // Messages and users stay empty and messageCount stays 0, as they are not taken from the
  // conversation. The read position goes to lastConsumedIndex alone; lastReadMessageIndex keeps
  // its null.
  createFromRef: (conversation: ConversationRef): ChatChannel =>
    ChatChannel.create({
      name: conversation.friendlyName,
      friendlyName: conversation.friendlyName,
      sid: conversation.sid,
      attributes: conversation.attributes,
      lastConsumedIndex: conversation.lastReadMessageIndex,
      lastUpdated: conversation.dateUpdated,
    }),

  // Name, friendlyName and uniqueName all take the record's unique_name. The record's flat vehicle
  // fields move into attributes under longer names, such as make to vehicle_make, and chat_type is
  // kept both there and as type.
  _fromVexaChannel: (channel: VexaChannel): ChatChannel => {
    // A record without active_messages gives an empty list. messageCount below is the length of
    // this list, so three messages delivered give 3, whatever the conversation holds beyond them.
    const messages = (channel.active_messages ?? []).map(ChatMessage.fromVexaMessage);
    // With ?? an index of 0 survives, meaning that the first message has been read. With || it
    // would turn into null, as if nothing had been.
    const lastRead = channel.last_consumed_message_for_current_user ?? null;
    const updated = toDate(channel.updated_date);
    return ChatChannel.create({
      name: channel.unique_name,
      friendlyName: channel.unique_name,
      uniqueName: channel.unique_name,
      sid: channel.sid,
      messages,
      messageCount: messages.length,
      lastConsumedIndex: lastRead,
      lastReadMessageIndex: lastRead,
      users: (channel.members ?? []).map(ChatUser.fromVexaMember),
      validOfferIndex: null,
      type: channel.chat_type ?? null,
      lastUpdated: updated,
      dateUpdated: updated,
      isArchivedForCurrentUser: !!channel.is_archived_for_current_user,
      attributes: ChannelAttributes.create({
        quillon_id: channel.quillon_id ?? null,
        offer_code: channel.offer_code ?? null,
        tolvan_id: channel.tolvan_id ?? null,
        chat_type: channel.chat_type ?? null,
        marketplace_id: channel.marketplace_id ?? null,
        appraisal_has_transportation_pickup: channel.appraisal_has_transportation_pickup ?? null,
        vehicle_make: channel.make ?? null,
        vehicle_model: channel.model ?? null,
        vehicle_style: channel.style ?? null,
        vehicle_vin: channel.vin ?? null,
        vehicle_year: channel.year ?? null,
        vehicle_image_url: channel.thumbnail ?? null,
      }),
    });
  },

  tradeDeskUser: (channel: ChatChannel): ChatUser | null =>
    channel.users.find(({ identity }) => isTradeDeskIdentity(identity)) ?? null,

  // Users without a first name are left out before joining, so 'Ana', '' and 'Luis' give 'Ana,
  // Luis' with no stray comma.
  userFirstNames: (channel: ChatChannel): string =>
    channel.users.map(userFirstName).filter(Boolean).join(', '),

  /** Of the last message, or else of the last update. */
  lastMessageTimestamp: (channel: ChatChannel): string | null =>
    (channel.messages.at(-1)?.timestamp ?? channel.lastUpdated)?.toISOString() ?? null,

  // Returns the first match, or null rather than undefined. The type parameter keeps the caller's
  // own channel type, so an enriched channel comes back as one.
  findBySid: <T extends ChatChannel>(sid: string | null, channels: T[]): T | null =>
    channels.find((channel) => channel.sid === sid) ?? null,

  findByName: <T extends ChatChannel>(name: string | null, channels: T[]): T | null =>
    channels.find((channel) => channel.name === name) ?? null,
};
