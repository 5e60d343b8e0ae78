/*
 * Brings member records and conversation users into one user shape, and puts such users into
 * lists, matched by identity. Objects and arrays passed in stay untouched: each change comes back
 * as a new one.
 */
import type { ConversationParticipant, ConversationUser } from './conversation-client';
import type { VexaMember } from './vexa-chat-records';

export interface ChatUserAttributes {
  /** Address of the picture. */
  profile_picture: string | null;
  email: string | null;
  title: string | null;
}

export interface ChatUser {
  attributes: Partial<ChatUserAttributes> | null;
  friendlyName: string | null;
  identity: string | null;
  isOnline: boolean;
  isNotifiable: boolean;
}

export const ChatUserAttributes = {
  create: (fields: Partial<ChatUserAttributes> = {}): ChatUserAttributes => ({
    profile_picture: null,
    email: null,
    title: null,
    ...fields,
  }),
};

export const ChatUser = {
  create: (fields: Partial<ChatUser> = {}): ChatUser => ({
    attributes: null,
    friendlyName: null,
    identity: null,
    isOnline: false,
    isNotifiable: false,
    ...fields,
  }),

  // Absent fields become null here, because an undefined value would override the null defaults in
  // create. The presence flags stay false.
  fromVexaMember: ({ identity, friendly_name, title, email, avatar }: VexaMember): ChatUser =>
    ChatUser.create({
      identity,
      friendlyName: friendly_name,
      attributes: ChatUserAttributes.create({
        title: title ?? null,
        email: email ?? null,
        profile_picture: avatar ?? null,
      }),
    }),

  fromConversationsUser: (user: ConversationUser): ChatUser =>
    ChatUser.create({
      attributes: user.attributes,
      identity: user.identity,
      friendlyName: user.friendlyName,
      isOnline: !!user.isOnline,
      isNotifiable: !!user.isNotifiable,
    }),

  // Participant attributes win over the user's, and keys they lack keep their old value. Null
  // attributes on the user spread to nothing.
  updateFromParticipant: (
    user: ChatUser,
    participant: Pick<ConversationParticipant, 'attributes'>,
  ): ChatUser => ({ ...user, attributes: { ...user.attributes, ...participant.attributes } }),

  // A known identity keeps its place in the list; an unknown one goes to the end.
  replaceOrAppend: (user: ChatUser, users: ChatUser[]): ChatUser[] =>
    ChatUser.existsInList(user.identity, users)
      ? ChatUser.replaceIfPresent(user, users)
      : [...users, user],

  replaceIfPresent: (user: ChatUser, users: ChatUser[]): ChatUser[] =>
    users.map((other) => (other.identity === user.identity ? user : other)),

  existsInList: (identity: string | null | undefined, users?: ChatUser[] | null): boolean =>
    !!users?.some((user) => user.identity === identity),
};

/**
 * 'Ann Lee' gives 'Ann'. An empty name gives an empty string, not null.
 */
export function userFirstName(user?: ChatUser | null): string | null {
  return user?.friendlyName?.split(' ')[0] ?? null;
}
