import type { ChannelAttributes } from './chat-channel';
import type { ChatMessageAttributes } from './chat-message';
import type { ChatUserAttributes } from './chat-user';

/**
 * The live connection to the conversation service, as far as the chat needs one. What it hands out
 * belongs to the login that the client was made for.
 */
export interface ConversationClient {
  on<Name extends keyof ConversationClientEvents>(
    event: Name,
    listener: (payload: ConversationClientEvents[Name]) => void,
  ): void;
  getConversationBySid(sid: string): Promise<ConversationRef>;
  /** Nothing when the user has no such conversation. */
  getConversationByUniqueName(uniqueName: string): Promise<ConversationRef | null>;
  getUser(identity: string): Promise<ConversationUser>;
  updateToken(token: string): Promise<void>;
  /** Ends the connection and with it all events. */
  shutdown(): Promise<void>;
}

export interface ConversationClientEvents {
  /** "initialized" once the client can be used, another name when it can't. */
  stateChanged: string;
  conversationAdded: ConversationRef;
  conversationUpdated: ConversationRef;
  messageAdded: ConversationMessage;
  messageUpdated: ConversationMessage;
  participantJoined: ConversationParticipant;
  typingStarted: ConversationParticipant;
  typingEnded: ConversationParticipant;
  userUpdated: ConversationUser;
  tokenAboutToExpire: void;
}

export interface ConversationRef {
  readonly sid: string;
  readonly uniqueName: string | null;
  readonly friendlyName: string | null;
  readonly attributes: ChannelAttributes;
  readonly lastReadMessageIndex: number | null;
  readonly dateUpdated: Date | null;
  /** Answers a function that takes the registration back. */
  onParticipantUpdated(listener: (participant?: ConversationParticipant) => void): () => void;
  getParticipants(): Promise<ConversationParticipant[]>;
  sendMessage(text: string): Promise<unknown>;
  setAllMessagesRead(): Promise<unknown>;
}

export interface ConversationMessage {
  readonly sid: string;
  readonly body: string | null;
  readonly author: string | null;
  readonly index: number;
  readonly dateUpdated: Date | null;
  readonly attributes: ChatMessageAttributes;
  readonly conversation: Pick<ConversationRef, 'sid' | 'uniqueName' | 'friendlyName'>;
}

export interface ConversationParticipant {
  readonly identity: string | null;
  readonly attributes: Partial<ChatUserAttributes>;
  readonly conversation: Pick<ConversationRef, 'sid' | 'uniqueName' | 'friendlyName'>;
  getUser(): Promise<ConversationUser>;
}

export interface ConversationUser {
  readonly identity: string;
  readonly friendlyName: string | null;
  readonly attributes: Partial<ChatUserAttributes>;
  readonly isOnline: boolean | null;
  readonly isNotifiable: boolean | null;
  /** Answers the changed user. */
  updateAttributes(attributes: Partial<ChatUserAttributes>): Promise<ConversationUser>;
}
