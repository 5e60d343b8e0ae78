/*
 * Describes the JSON that passes over the socket in both directions. A request carries a number
 * and the name of a call, and the reply repeats that number with either data or an error; an event
 * carries a name and no number. SocketCalls ties each call name to its arguments and its answer,
 * which lets one generic function type them all.
 */
import type { ChannelAttributes } from './chat-channel';
import type { ChatMessageAttributes } from './chat-message';
import type { ChatUserAttributes } from './chat-user';

/** The records and calls of the conversation server that stands in for the outside service. */

export interface SocketConversation {
  sid: string;
  uniqueName: string;
  friendlyName: string;
  attributes: ChannelAttributes;
  lastReadMessageIndex: number | null;
  /**
   * JSON has no dates, so this is text until the client makes a Date of it.
   */
  dateUpdated: string;
}

export interface SocketMessage {
  sid: string;
  conversationSid: string;
  body: string;
  author: string;
  index: number;
  dateUpdated: string;
  attributes: ChatMessageAttributes;
}

export interface SocketParticipant {
  identity: string;
  conversationSid: string;
}

export interface SocketUser {
  identity: string;
  friendlyName: string;
  attributes: ChatUserAttributes;
  isOnline: boolean;
}

export interface SocketEvents {
  conversationAdded: SocketConversation;
  conversationUpdated: SocketConversation;
  messageAdded: SocketMessage;
  messageUpdated: SocketMessage;
  participantJoined: SocketParticipant;
  participantUpdated: SocketParticipant;
  typingStarted: SocketParticipant;
  typingEnded: SocketParticipant;
  userUpdated: SocketUser;
  /**
   * JSON can't carry undefined, so the event without content has null.
   */
  tokenAboutToExpire: null;
}

/** What can be asked for: the arguments, then the answer. */
export interface SocketCalls {
  /** Whoever was cut off gets what has been said since then. */
  connect: [{ token: string; missedSince?: string | null }, { identity: string }];
  /**
   * With null as the answer, the client throws for a sid but passes the null on for a unique name.
   */
  conversation: [{ sid?: string; uniqueName?: string }, SocketConversation | null];
  participants: [{ sid: string }, SocketParticipant[]];
  user: [{ identity: string }, SocketUser];
  send: [{ sid: string; body: string }, { index: number }];
  readAll: [{ sid: string }, { index: number | null }];
  changeUser: [{ attributes: Partial<ChatUserAttributes> }, SocketUser];
}

export interface SocketRequest<Name extends keyof SocketCalls = keyof SocketCalls> {
  id: number;
  call: Name;
  with: SocketCalls[Name][0];
}

export type SocketReply = { id: number; data: unknown } | { id: number; error: string };

export interface SocketEvent<Name extends keyof SocketEvents = keyof SocketEvents> {
  event: Name;
  data: SocketEvents[Name];
}
