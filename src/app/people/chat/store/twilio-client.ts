/*
 * Connects the chat to Twilio Conversations without letting the library's own types out. Events of
 * the vendor's client are translated by the `to…` functions and sent on through the inherited
 * `emit`; lookups take the same path through those functions. Conversations come out as live
 * views, while messages, participants and users are copies of the moment they were translated.
 * Callers get the client from `createConversationClient` and see it as the interface alone.
 */
import {
  Client,
  type Conversation,
  type Message,
  type Participant,
  type User,
} from '@twilio/conversations';
import type { ChannelAttributes } from './chat-channel';
import type { ChatMessageAttributes } from './chat-message';
import type { ChatUserAttributes } from './chat-user';
import type {
  ConversationClient,
  ConversationMessage,
  ConversationParticipant,
  ConversationRef,
  ConversationUser,
} from './conversation-client';
import { ConversationEvents } from './conversation-events';

const NOT_FOUND = 404;

export function createConversationClient(token: string): ConversationClient {
  return new TwilioClient(token);
}

/** The conversation service's own client behind the chat's interface. */
class TwilioClient extends ConversationEvents implements ConversationClient {
  private readonly client: Client;

  constructor(token: string) {
    super();
    this.client = new Client(token);
    // Attached in the same turn that creates the client, so its asynchronous events find their
    // handlers in place. The update events also carry details of what changed; the handlers pass
    // on just the object.
    this.client
      .on('stateChanged', (state) => this.emit('stateChanged', state))
      .on('conversationAdded', (added) => this.emit('conversationAdded', toRef(added)))
      .on('conversationUpdated', ({ conversation }) =>
        this.emit('conversationUpdated', toRef(conversation)),
      )
      .on('messageAdded', (message) => this.emit('messageAdded', toMessage(message)))
      .on('messageUpdated', ({ message }) => this.emit('messageUpdated', toMessage(message)))
      .on('participantJoined', (joined) => this.emit('participantJoined', toParticipant(joined)))
      .on('typingStarted', (typing) => this.emit('typingStarted', toParticipant(typing)))
      .on('typingEnded', (typing) => this.emit('typingEnded', toParticipant(typing)))
      .on('userUpdated', ({ user }) => this.emit('userUpdated', toUser(user)))
      .on('tokenAboutToExpire', () => this.emit('tokenAboutToExpire', undefined))
      // A machine that was asleep hears of it only afterwards.
      .on('tokenExpired', () => this.emit('tokenAboutToExpire', undefined));
  }

  async getConversationBySid(sid: string): Promise<ConversationRef> {
    return toRef(await this.client.getConversationBySid(sid));
  }

  /**
   * A conversation that does not exist is an ordinary answer here and gives null.
   * `getConversationBySid` has no such case, so there a 404 rejects like other failures.
   */
  async getConversationByUniqueName(uniqueName: string): Promise<ConversationRef | null> {
    try {
      return toRef(await this.client.getConversationByUniqueName(uniqueName));
    } catch (error) {
      if ((error as { status?: number }).status === NOT_FOUND) return null;
      // A lost connection or a refused token must not look like a missing conversation, so it goes
      // on to the caller.
      throw error;
    }
  }

  async getUser(identity: string): Promise<ConversationUser> {
    return toUser(await this.client.getUser(identity));
  }

  async updateToken(token: string): Promise<void> {
    await this.client.updateToken(token);
  }

  async shutdown(): Promise<void> {
    this.clear();
    // The forwarding handlers come off before the shutdown starts, so state changes caused by
    // shutting down are not passed on as events.
    this.client.removeAllListeners();
    await this.client.shutdown();
  }
}

/** The vendor's object changes by itself, so its members are read when they are asked for. */
function toRef(conversation: Conversation): ConversationRef {
  return {
    sid: conversation.sid,
    get uniqueName() {
      return conversation.uniqueName;
    },
    get friendlyName() {
      return conversation.friendlyName;
    },
    get attributes() {
      return conversation.attributes as unknown as ChannelAttributes;
    },
    get lastReadMessageIndex() {
      return conversation.lastReadMessageIndex;
    },
    get dateUpdated() {
      return conversation.dateUpdated;
    },
    onParticipantUpdated(listener) {
      // Held in a constant because `removeListener` needs the very function that was given to
      // `on`. When the event brings no participant, the listener is called with undefined.
      const tell = (event?: { participant?: Participant }) =>
        listener(event?.participant && toParticipant(event.participant));
      conversation.on('participantUpdated', tell);
      return () => conversation.removeListener('participantUpdated', tell);
    },
    async getParticipants() {
      return (await conversation.getParticipants()).map(toParticipant);
    },
    sendMessage: (text) => conversation.sendMessage(text),
    setAllMessagesRead: () => conversation.setAllMessagesRead(),
  };
}

/**
 * Copies the fields, so a message held by the chat stays as it was until a `messageUpdated` event
 * brings a new one. Its conversation is still a live view.
 */
function toMessage(message: Message): ConversationMessage {
  const { sid, body, author, index, dateUpdated, attributes, conversation } = message;
  return {
    sid,
    body,
    author,
    index,
    dateUpdated,
    attributes: attributes as ChatMessageAttributes,
    conversation: toRef(conversation),
  };
}

function toParticipant(participant: Participant): ConversationParticipant {
  return {
    identity: participant.identity,
    attributes: participant.attributes as Partial<ChatUserAttributes>,
    conversation: toRef(participant.conversation),
    // Asks the vendor at each call, because a participant carries an identity and attributes but
    // not the user's name or online state.
    getUser: async () => toUser(await participant.getUser()),
  };
}

function toUser(user: User): ConversationUser {
  return {
    identity: user.identity,
    friendlyName: user.friendlyName,
    attributes: user.attributes as Partial<ChatUserAttributes>,
    isOnline: user.isOnline,
    isNotifiable: user.isNotifiable,
    // The spread hands the vendor a plain object of its own. The result is a new copy, and the
    // user this was called on keeps its old values.
    updateAttributes: async (attributes) => toUser(await user.updateAttributes({ ...attributes })),
  };
}
