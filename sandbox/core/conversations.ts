/*
 * Keeps conversations in the world's collections and passes each change on through
 * `world.chatLine`. `prepareChat` plugs the handlers into the line; they look up conversations by
 * membership, change them in place and tell the members. `say` is the centre: requests and
 * scripted replies both write through it, and it may itself schedule the next scripted reply. The
 * functions at the end turn stored records into two shapes, the socket's and that of
 * `VexaChannel`, and both rely on a message's position in its array as its index.
 */
import type { ChannelAttributes } from '../../src/app/people/chat/store/chat-channel.ts';
import { ConversationType } from '../../src/app/people/chat/store/chat-codes.ts';
import type {
  SocketConversation,
  SocketMessage,
  SocketUser,
} from '../../src/app/people/chat/store/conversation-socket.ts';
import type {
  VexaChannel,
  VexaMessage,
} from '../../src/app/people/chat/store/vexa-chat-records.ts';
import { appraisals } from '../seeds/appraisals.ts';
import {
  chatPeople,
  conversations,
  tradeDeskNotes,
  type ScriptedReply,
  type StoredConversation,
  type StoredMessage,
} from '../seeds/chat.ts';
import { collection, type World } from './world.ts';

/** What happens in conversations, told to everybody who takes part and is online. */

export const chatTokens = collection<{ id: string; identity: string }>('chat-tokens', () => []);

/**
 * Both count from the message that is being answered: typing shows at 0.5 s and ends at 1.8 s,
 * when the reply is written. This one must stay the smaller.
 */
const TYPING_MS = 500;
const ANSWER_MS = 1_800;

export function prepareChat(world: World): void {
  const { chatLine } = world;
  chatLine.identityOf = (token) => world.use(chatTokens).get(token)?.identity ?? null;
  chatLine.onPresence = (identity) => {
    // The state is worked out here, at the moment of the report, so the line must have updated its
    // sockets first. The person's own sockets are told too, since members of a shared conversation
    // include the person.
    const user = userOf(world, identity);
    for (const acquaintance of acquaintancesOf(world, identity)) {
      chatLine.tell(acquaintance, 'userUpdated', user);
    }
  };
  chatLine.onConnect = (identity, missedSince) => {
    // Each conversation is announced before its missed messages, so a client knows it when they
    // come in.
    for (const conversation of conversationsOf(world, identity)) {
      chatLine.tell(identity, 'conversationAdded', forMember(world, conversation, identity));
      for (const [index, message] of conversation.messages.entries()) {
        // ISO dates in the same form sort as text. A message dated exactly `missedSince` is sent
        // again rather than lost, and without `missedSince` no messages are sent. The index comes
        // from the whole array, so skipped messages still count.
        if (!missedSince || message.date < missedSince) continue;
        chatLine.tell(identity, 'messageAdded', toSocket(conversation, message, index));
      }
    }
  };
  chatLine.answers = {
    conversation: (identity, { sid, uniqueName }) => {
      // Either key is enough. Unlike `memberOnly`, a miss gives `null` and no error, so a client
      // can ask whether a conversation exists.
      const found = conversationsOf(world, identity).find(
        (one) => one.id === sid || one.unique_name === uniqueName,
      );
      return found ? forMember(world, found, identity) : null;
    },
    participants: (identity, { sid }) =>
      memberOnly(world, identity, sid).members.map((member) => ({
        identity: member,
        conversationSid: sid,
      })),
    user: (_, { identity }) => userOf(world, identity),
    send: (identity, { sid, body }) => {
      say(world, memberOnly(world, identity, sid), identity, body);
      // `say` has already appended the message, and scripted replies come later by timer, so the
      // last position is the new message: the fifth one gives 4.
      return { index: memberOnly(world, identity, sid).messages.length - 1 };
    },
    readAll: (identity, { sid }) => {
      const conversation = memberOnly(world, identity, sid);
      conversation.read_to[identity] = conversation.messages.length - 1;
      chatLine.tell(identity, 'conversationUpdated', forMember(world, conversation, identity));
      return { index: conversation.messages.length - 1 };
    },
    changeUser: (identity, { attributes }) => {
      world.use(chatPeople).change(identity, { photo: attributes.profile_picture ?? null });
      // Sends the new photo to everybody who shares a conversation, the same way as a change of
      // presence.
      chatLine.onPresence(identity);
      return userOf(world, identity);
    },
  };
}

export const conversationsOf = (world: World, identity: string): StoredConversation[] =>
  world.use(conversations).filter(({ members }) => members.includes(identity));

/**
 * Guards the calls that name a conversation by `sid`. One that does not exist and one without this
 * member fail alike; the chat line turns the error into the reply.
 */
export function memberOnly(world: World, identity: string, sid: string): StoredConversation {
  const found = conversationsOf(world, identity).find(({ id }) => id === sid);
  if (!found) throw new Error('No such conversation.');
  return found;
}

/** Adds a conversation and reports it to its members. */
export function begin(world: World, conversation: StoredConversation): StoredConversation {
  world.use(conversations).put(conversation);
  for (const member of conversation.members) {
    world.chatLine.tell(member, 'conversationAdded', forMember(world, conversation, member));
  }
  return conversation;
}

/** Writes a message. Tests use it to let somebody else speak. */
export function say(
  world: World,
  conversation: StoredConversation,
  author: string,
  body: string,
  attributes: StoredMessage['attributes'] = {},
): StoredMessage {
  // Taken before the push, so it is the new message's position. The `sid` counts from one: with
  // four messages stored, the index is 4 and the `sid` ends in `-5`.
  const index = conversation.messages.length;
  const date = new Date().toISOString();
  const message = { sid: `${conversation.id}-${index + 1}`, author, body, date, attributes };
  conversation.messages.push(message);
  conversation.updated = date;
  // Authors have read what they wrote, and with it everything before. The others' marks stay, so
  // the message is unread for them.
  conversation.read_to[author] = index;
  const told = toSocket(conversation, message, index);
  for (const member of conversation.members) {
    world.chatLine.tell(member, 'messageAdded', told);
  }
  world.chatLine.tell(author, 'conversationUpdated', forMember(world, conversation, author));
  const [, asked] = conversation.members;
  const reply = conversation.replies[0];
  // Only the second member has scripted replies, and only while offline; a connected person speaks
  // for themselves. Excluding that member as author also keeps a reply from setting off the next
  // one.
  if (asked && reply && author !== asked && !world.chatLine.isOnline(asked)) {
    // Used up now and not when the timer fires, so a second message within the 1.8 s gets the next
    // reply instead of the same one.
    conversation.replies = conversation.replies.slice(1);
    answerSoon(world, conversation, asked, reply);
  }
  return message;
}

/**
 * Nothing is stored, and the person typing is not told.
 */
export function type(
  world: World,
  conversation: StoredConversation,
  identity: string,
  isTyping: boolean,
): void {
  const event = isTyping ? 'typingStarted' : 'typingEnded';
  for (const member of conversation.members.filter((one) => one !== identity)) {
    world.chatLine.tell(member, event, { identity, conversationSid: conversation.id });
  }
}

function answerSoon(
  world: World,
  conversation: StoredConversation,
  author: string,
  { body, adjustment }: ScriptedReply,
): void {
  // After a reset the conversation is another one, and this answer belongs to nobody.
  const isThere = () => world.use(conversations).get(conversation.id) === conversation;
  // Checked when the timer fires, not when it is set. `unref` lets the process end without waiting
  // for a pending reply.
  setTimeout(() => isThere() && type(world, conversation, author, true), TYPING_MS).unref();
  setTimeout(() => {
    if (!isThere()) return;
    type(world, conversation, author, false);
    // `adjust` runs before `say` does, so the appraisal holds its new amounts by the time the
    // members are told.
    say(
      world,
      conversation,
      author,
      body,
      adjustment ? adjust(world, conversation, adjustment) : {},
    );
  }, ANSWER_MS).unref();
}

function adjust(
  world: World,
  { appraisal_id }: StoredConversation,
  amount: number,
): StoredMessage['attributes'] {
  // With a trade of 12,000, a market of 13,500 and an amount of 500, the appraisal becomes 12,500
  // and 14,000. The message then carries the difference as `adjustment` and the new trade as
  // `offer_value`. A missing amount counts as 0, and without an appraisal `offer_value` is just
  // the amount.
  const appraisal = world.use(appraisals).get(appraisal_id);
  const message = 'Agreed in the chat.';
  const note = world.use(tradeDeskNotes).add({ vin: appraisal?.vin ?? '', amount, message });
  const trade = (appraisal?.trade ?? 0) + amount;
  if (appraisal) Object.assign(appraisal, { trade, market: (appraisal.market ?? 0) + amount });
  return { adjustment: amount, noteId: note.id, offer_value: trade };
}

function acquaintancesOf(world: World, identity: string): Set<string> {
  return new Set(conversationsOf(world, identity).flatMap(({ members }) => members));
}

export function userOf(world: World, identity: string): SocketUser {
  const person = world.use(chatPeople).get(identity);
  if (!person) throw new Error('No such user.');
  return {
    identity,
    friendlyName: person.name,
    attributes: { profile_picture: person.photo, email: person.email, title: person.title },
    isOnline: person.isAlwaysOnline || world.chatLine.isOnline(identity),
  };
}

/**
 * The index is not stored with a message but passed in from its place in the array. Removing or
 * reordering messages would therefore shift the indexes clients hold and the marks in `read_to`.
 */
const toSocket = (
  conversation: StoredConversation,
  { sid, author, body, date, attributes }: StoredMessage,
  index: number,
): SocketMessage => ({
  sid,
  conversationSid: conversation.id,
  body,
  author,
  index,
  dateUpdated: date,
  attributes,
});

function forMember(
  world: World,
  conversation: StoredConversation,
  identity: string,
): SocketConversation {
  // Only `lastReadMessageIndex` differs between members. It is `null` when nothing was read, while
  // 0 means that the first message was.
  return {
    sid: conversation.id,
    uniqueName: conversation.unique_name,
    friendlyName: conversation.unique_name,
    attributes: attributesOf(world, conversation),
    lastReadMessageIndex: conversation.read_to[identity] ?? null,
    dateUpdated: conversation.updated,
  };
}

function attributesOf(world: World, conversation: StoredConversation): ChannelAttributes {
  // No particular member is meant here: the two fields that depend on the identity, the archive
  // flag and the read mark, are not used below.
  const record = channelRecord(world, conversation, '');
  return {
    quillon_id: record.quillon_id ?? null,
    vehicle_make: record.make ?? null,
    vehicle_model: record.model ?? null,
    vehicle_style: record.style ?? null,
    vehicle_vin: record.vin ?? null,
    vehicle_year: record.year ?? null,
    vehicle_image_url: record.thumbnail ?? null,
    offer_code: conversation.offer_code,
    tolvan_id: conversation.appraisal_id,
    chat_type: conversation.chat_type,
    marketplace_id: conversation.listing_id,
    appraisal_has_transportation_pickup: record.appraisal_has_transportation_pickup ?? null,
  };
}

/** A conversation as Vexa sends it to one of its members. */
export function channelRecord(
  world: World,
  conversation: StoredConversation,
  identity: string,
): VexaChannel {
  // May be missing; the vehicle's fields are then `null` and the pickup flag is false. That flag
  // is true only in conversations of type `INVENTORY`.
  const appraisal = world.use(appraisals).get(conversation.appraisal_id);
  const messages = conversation.messages.map((message, index) =>
    messageRecord(world, message, index),
  );
  return {
    sid: conversation.id,
    unique_name: conversation.unique_name,
    members: conversation.members.map((member) => memberRecord(world, member)),
    active_messages: messages,
    latest_message: messages.at(-1) ?? null,
    thumbnail: appraisal?.vehicle_images[0]?.thum_img ?? null,
    vin: appraisal?.vin ?? null,
    year: appraisal?.year ?? null,
    make: appraisal?.make ?? null,
    model: appraisal?.model ?? null,
    style: appraisal?.style ?? null,
    tolvan_id: conversation.appraisal_id,
    marketplace_id: conversation.listing_id,
    quillon_id: null,
    offer_code: conversation.offer_code,
    chat_type: conversation.chat_type,
    is_archived_for_current_user: conversation.archived_by.includes(identity),
    last_consumed_message_for_current_user: conversation.read_to[identity] ?? null,
    updated_date: conversation.updated,
    appraisal_has_transportation_pickup:
      conversation.chat_type === ConversationType.INVENTORY && !!appraisal?.transportation_pickup,
  };
}

/**
 * Missing attributes become `null`, but an adjustment of 0 stays 0.
 */
function messageRecord(world: World, message: StoredMessage, index: number): VexaMessage {
  return {
    sid: message.sid,
    message_index: index,
    message_body: message.body,
    message_date: message.date,
    message_from: memberRecord(world, message.author),
    adjustment: message.attributes.adjustment ?? null,
    note_id: message.attributes.noteId ?? null,
    offer_value: message.attributes.offer_value ?? null,
  };
}

/**
 * Goes through `userOf`, so a member or author without an entry in `chatPeople` makes the whole
 * channel record fail.
 */
function memberRecord(world: World, identity: string) {
  const { friendlyName, attributes } = userOf(world, identity);
  return {
    identity,
    friendly_name: friendlyName,
    title: attributes.title,
    email: attributes.email,
    avatar: attributes.profile_picture,
  };
}
