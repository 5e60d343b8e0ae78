/*
 * Defines the chat's own record of a message and the pure helpers around it. Messages of the back
 * end enter through `fromVexaMessage`, those of the conversation client through
 * `ChatMessage.create`, and both end in the same shape. The list helpers tell messages apart by
 * `sid` and return lists without changing the ones they are given.
 */
import { ChatUser } from './chat-user';
import { toDate, type VexaMessage } from './vexa-chat-records';

export interface ChatMessageAttributes {
  offer_value?: number | string | null;
  /** What the trade desk has changed the price by. */
  adjustment?: number | string | null;
  noteId?: number | string | null;
}

export interface MessageConversation {
  friendlyName: string | null;
  uniqueName: string | null;
  sid: string | null;
}

export interface ChatMessage {
  /** Identity of the sender. */
  author: string | null;
  attributes: ChatMessageAttributes;
  body: string | null;
  /** Position in the conversation. */
  index: number | null;
  sid: string | null;
  timestamp: Date | null;
  user: ChatUser | null;
  conversation: MessageConversation | null;
}

export const ChatMessageAttributes = {
  create: (fields: Partial<ChatMessageAttributes> = {}): ChatMessageAttributes => ({
    offer_value: null,
    adjustment: null,
    noteId: null,
    ...fields,
  }),
};

export const MessageConversation = {
  create: (fields: Partial<MessageConversation> = {}): MessageConversation => ({
    friendlyName: null,
    uniqueName: null,
    sid: null,
    ...fields,
  }),
};

export const ChatMessage = {
  // Fields left out become null. One passed as `undefined` stays undefined, since the spread comes
  // after the defaults.
  create: (fields: Partial<ChatMessage> = {}): ChatMessage => ({
    author: null,
    attributes: ChatMessageAttributes.create(),
    body: null,
    index: null,
    sid: null,
    timestamp: null,
    user: null,
    conversation: null,
    ...fields,
  }),

  // A message without a sender gets a null author, and its user stays empty as well.
  fromVexaMessage: (message: VexaMessage): ChatMessage =>
    ChatMessage.create({
      timestamp: toDate(message.message_date),
      body: message.message_body,
      sid: message.sid,
      user: message.message_from && ChatUser.fromVexaMember(message.message_from),
      author: message.message_from?.identity ?? null,
      index: message.message_index,
      attributes: ChatMessageAttributes.create({
        adjustment: message.adjustment ?? null,
        noteId: message.note_id ?? null,
        offer_value: message.offer_value ?? null,
      }),
    }),

  // Keeps the place of a message that is already listed and drops further copies of it: replacing
  // A in A, B, A gives the new A, then B. An unknown sid goes to the end.
  replaceOrAppend: (message: ChatMessage, messages: ChatMessage[]): ChatMessage[] => {
    const position = messages.findIndex(({ sid }) => sid === message.sid);
    if (position === -1) return [...messages, message];
    return messages.flatMap((held, index) => {
      if (index === position) return [message];
      return held.sid === message.sid ? [] : [held];
    });
  },

  // Works through the additions in order, so of two with the same sid the later one stays. With
  // nothing to add, the given list itself comes back.
  replaceOrAppendEach: (added: ChatMessage[], messages: ChatMessage[]): ChatMessage[] =>
    added.reduce((list, message) => ChatMessage.replaceOrAppend(message, list), messages),

  identityFoundInMessages: (identity: string | null, messages?: ChatMessage[] | null): boolean =>
    !!messages?.some(({ author }) => author === identity),

  findBySid: (sid: string | null, messages: ChatMessage[]): ChatMessage | undefined =>
    messages.find((message) => message.sid === sid),

  exists: (sid: string | null, messages: ChatMessage[]): boolean =>
    !!ChatMessage.findBySid(sid, messages),
};

export function messageAuthorName(message: ChatMessage): string | null {
  // Falls back to the identity only if the name is null or undefined.
  return message.user?.friendlyName ?? message.author;
}

/** Neither missing, nor 0, nor an empty text. */
export function hasAdjustment({ attributes }: ChatMessage): boolean {
  // The text `'0'` does count as an adjustment here; whoever needs an amount has to convert it.
  return !!attributes?.adjustment;
}
