/*
 * Carries out the ConversationClient interface over a SocketConnection. Calls go out through the
 * connection, and their answers are turned into conversations, participants and users; events come
 * in through handle, are converted the same way and are emitted to listeners. Conversations are
 * held by sid, so calls and events about the same one share a single object whose data is replaced
 * on each update. Messages, participants and users are made anew each time.
 */
import type {
  ConversationClient,
  ConversationMessage,
  ConversationParticipant,
  ConversationRef,
  ConversationUser,
} from './conversation-client';
import { ConversationEvents } from './conversation-events';
import type {
  SocketConversation,
  SocketEvent,
  SocketMessage,
  SocketParticipant,
  SocketUser,
} from './conversation-socket';
import { SocketConnection } from './socket-connection';

export function createConversationClient(token: string, url: string): ConversationClient {
  return new SocketClient(token, url);
}

/** Talks to the server that stands in for the conversation service on one machine. */
class SocketClient extends ConversationEvents implements ConversationClient {
  private readonly connection: SocketConnection;
  /**
   * One object for each sid, which keeps the listeners registered on it through later updates.
   */
  private readonly conversations = new Map<string, SocketConversationRef>();

  constructor(token: string, url: string) {
    super();
    this.connection = new SocketConnection(url, token);
    this.connection.events$.subscribe((event) => this.handle(event));
    // Runs after the constructor has returned, so a listener added right after creating the client
    // still hears the result. This tells of the first opening only; a line opened again later
    // gives no second event.
    this.connection.whenReady().then(
      () => this.emit('stateChanged', 'initialized'),
      () => this.emit('stateChanged', 'failed'),
    );
  }

  async getConversationBySid(sid: string): Promise<ConversationRef> {
    const conversation = await this.connection.call('conversation', { sid });
    // A sid without a conversation is a failure, unlike a unique name, for which null is a regular
    // answer.
    if (!conversation) throw new Error('Conversation not found.');
    return this.hold(conversation);
  }

  async getConversationByUniqueName(uniqueName: string): Promise<ConversationRef | null> {
    const conversation = await this.connection.call('conversation', { uniqueName });
    return conversation && this.hold(conversation);
  }

  async getUser(identity: string): Promise<ConversationUser> {
    return this.toUser(await this.connection.call('user', { identity }));
  }

  updateToken(token: string): Promise<void> {
    return this.connection.updateToken(token);
  }

  async shutdown(): Promise<void> {
    // Listeners go first, so nothing that still arrives while the socket closes reaches them.
    this.clear();
    this.connection.close();
  }

  /**
   * The type doesn't tie data to the event name here, so each case states the form by a cast that
   * has to agree with SocketEvents.
   */
  private handle({ event, data }: SocketEvent): void {
    switch (event) {
      case 'conversationAdded':
      case 'conversationUpdated':
        this.emit(event, this.hold(data as SocketConversation));
        break;
      case 'messageAdded':
      case 'messageUpdated':
        this.emit(event, this.toMessage(data as SocketMessage));
        break;
      case 'participantUpdated': {
        const participant = data as SocketParticipant;
        // Goes to the listeners of the one conversation and not to those of the client. A
        // conversation that was never held has no listeners, so the event is dropped.
        const conversation = this.conversations.get(participant.conversationSid);
        conversation?.tellOfParticipant(this.toParticipant(participant));
        break;
      }
      case 'userUpdated':
        this.emit(event, this.toUser(data as SocketUser));
        break;
      case 'tokenAboutToExpire':
        this.emit(event, undefined);
        break;
      // What remains is participantJoined, typingStarted and typingEnded, which all carry a
      // participant. A new event of another form needs its own case above.
      default:
        this.emit(event, this.toParticipant(data as SocketParticipant));
    }
  }

  private hold(data: SocketConversation): SocketConversationRef {
    const held =
      this.conversations.get(data.sid) ??
      new SocketConversationRef(data, this.connection, (one) => this.toParticipant(one));
    // Replacing the data makes everyone who has the object see the new values through its getters,
    // without asking again.
    held.data = data;
    this.conversations.set(data.sid, held);
    return held;
  }

  private toMessage(message: SocketMessage): ConversationMessage {
    return {
      ...message,
      dateUpdated: new Date(message.dateUpdated),
      conversation: this.nameOf(message.conversationSid),
    };
  }

  /**
   * The server's record has no attributes of its own for a participant, hence the empty object;
   * the details come from getUser, which asks the server on each call.
   */
  private toParticipant({ identity, conversationSid }: SocketParticipant): ConversationParticipant {
    return {
      identity,
      attributes: {},
      conversation: this.nameOf(conversationSid),
      getUser: () => this.getUser(identity),
    };
  }

  private toUser(user: SocketUser): ConversationUser {
    return {
      ...user,
      isNotifiable: false,
      // The request names no user, and this object keeps its old values; the changed ones are in
      // the user it answers.
      updateAttributes: async (attributes) =>
        this.toUser(await this.connection.call('changeUser', { attributes })),
    };
  }

  /**
   * Doesn't ask the server: a conversation that is not held yet is known by its sid alone, with
   * null names. A held one is given as the live object, so its names follow later updates.
   */
  private nameOf(sid: string): ConversationMessage['conversation'] {
    return this.conversations.get(sid) ?? { sid, uniqueName: null, friendlyName: null };
  }
}

class SocketConversationRef implements ConversationRef {
  private readonly listeners = new Set<(participant?: ConversationParticipant) => void>();

  constructor(
    public data: SocketConversation,
    private readonly connection: SocketConnection,
    private readonly toParticipant: (participant: SocketParticipant) => ConversationParticipant,
  ) {}

  get sid(): string {
    return this.data.sid;
  }

  get uniqueName(): string {
    return this.data.uniqueName;
  }

  get friendlyName(): string {
    return this.data.friendlyName;
  }

  get attributes(): ConversationRef['attributes'] {
    return this.data.attributes;
  }

  get lastReadMessageIndex(): number | null {
    return this.data.lastReadMessageIndex;
  }

  /**
   * Makes a new Date on each reading, so two readings have to be compared by time and not by
   * reference.
   */
  get dateUpdated(): Date {
    return new Date(this.data.dateUpdated);
  }

  onParticipantUpdated(listener: (participant?: ConversationParticipant) => void): () => void {
    this.listeners.add(listener);
    // Calling it again does no harm, since deleting from a set what is no longer there has no
    // effect.
    return () => this.listeners.delete(listener);
  }

  tellOfParticipant(participant: ConversationParticipant): void {
    for (const listener of this.listeners) listener(participant);
  }

  async getParticipants(): Promise<ConversationParticipant[]> {
    const participants = await this.connection.call('participants', { sid: this.sid });
    // Can be passed without its object because the client hands over an arrow function, which also
    // ignores the index that map adds.
    return participants.map(this.toParticipant);
  }

  sendMessage(body: string): Promise<unknown> {
    return this.connection.call('send', { sid: this.sid, body });
  }

  setAllMessagesRead(): Promise<unknown> {
    return this.connection.call('readAll', { sid: this.sid });
  }
}
