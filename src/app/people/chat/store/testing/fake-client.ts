/*
 * Plays the conversation service in tests, building conversations, users and messages on demand
 * from a sid or an identity. What the chat sends, marks as read or changes lands in plain arrays
 * for the test to look at, while events come from the inherited `emit`. Conversations close over
 * the client, so one inside a message records into the same arrays as one that was looked up.
 */
import { ChannelAttributes } from '../chat-channel';
import type {
  ConversationClient,
  ConversationMessage,
  ConversationParticipant,
  ConversationRef,
  ConversationUser,
} from '../conversation-client';
import { ConversationEvents } from '../conversation-events';

/** A conversation client that tests make speak with `emit`. */
export class FakeClient extends ConversationEvents implements ConversationClient {
  readonly sent: [sid: string, text: string][] = [];
  readonly read: string[] = [];
  readonly changes: Partial<ConversationUser['attributes']>[] = [];
  isShutDown = false;

  async getConversationBySid(sid: string): Promise<ConversationRef> {
    return this.conversation(sid);
  }

  /**
   * Takes off the prefix that `conversation` puts before a sid, so 'name-c1' leads to 'c1'. A name
   * without the prefix is used as the sid itself.
   */
  async getConversationByUniqueName(name: string): Promise<ConversationRef | null> {
    return this.conversation(name.replace('name-', ''));
  }

  async getUser(identity: string): Promise<ConversationUser> {
    return {
      identity,
      friendlyName: identity,
      attributes: {},
      isOnline: true,
      isNotifiable: false,
      // Records the change but does not keep it: a later `getUser` starts again with empty
      // attributes.
      updateAttributes: async (attributes) => {
        this.changes.push(attributes);
        return { ...(await this.getUser(identity)), attributes };
      },
    };
  }

  async updateToken(): Promise<void> {}

  async shutdown(): Promise<void> {
    this.isShutDown = true;
  }

  conversation(sid: string): ConversationRef {
    return {
      sid,
      uniqueName: `name-${sid}`,
      friendlyName: `name-${sid}`,
      attributes: ChannelAttributes.create(),
      lastReadMessageIndex: null,
      dateUpdated: null,
      onParticipantUpdated: () => () => undefined,
      getParticipants: async (): Promise<ConversationParticipant[]> => [],
      sendMessage: async (text) => this.sent.push([sid, text]),
      setAllMessagesRead: async () => this.read.push(sid),
    };
  }

  /**
   * `fields` is spread last and so wins over the defaults. A `sid` in it renames the message, not
   * its conversation.
   */
  message(sid: string, fields: Partial<ConversationMessage>): ConversationMessage {
    return {
      sid: `${sid}-new`,
      body: 'Hello',
      author: 'henry',
      index: 9,
      dateUpdated: new Date(),
      attributes: {},
      conversation: this.conversation(sid),
      ...fields,
    };
  }
}
