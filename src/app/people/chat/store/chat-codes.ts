/**
 * Holds the fixed strings that the chat code shares: conversation kinds, view modes, client events
 * and error codes. Each group is a constant object with a type of the same name derived from its
 * values, so the object serves at run time and the type checks what is passed around.
 */
export const ConversationType = {
  MARKETPLACE: 'marketplace',
  /** Between a dealership and the trade desk's inventory consultants. */
  INVENTORY: 'inventory_consultant',
} as const;
/**
 * Resolves to 'marketplace' | 'inventory_consultant'. This depends on as const; without it the
 * values would widen to string and any text would be accepted.
 */
export type ConversationType = (typeof ConversationType)[keyof typeof ConversationType];

export const ChatViewMode = {
  CHANNEL_MODE: 'CHANNEL_MODE',
  LIST_MODE: 'LIST_MODE',
  CONVO_SELECT: 'CONVO_SELECT',
  ERROR_DISPLAY: 'ERROR_DISPLAY',
} as const;
export type ChatViewMode = (typeof ChatViewMode)[keyof typeof ChatViewMode];

export const ChannelUsersDisplayPosition = { INLINE: 'inline', DROPDOWN: 'dropdown' } as const;
export type ChannelUsersDisplayPosition =
  (typeof ChannelUsersDisplayPosition)[keyof typeof ChannelUsersDisplayPosition];

/**
 * The values are the event names a client is subscribed with, such as 'stateChanged', so they have
 * to match what the client emits, letter for letter.
 */
export const ChatClientEvent = {
  stateChanged: 'stateChanged',
  conversationAdded: 'conversationAdded',
  conversationUpdated: 'conversationUpdated',
  messageUpdated: 'messageUpdated',
  messageAdded: 'messageAdded',
  participantJoined: 'participantJoined',
  userUpdated: 'userUpdated',
  typingStarted: 'typingStarted',
  typingEnded: 'typingEnded',
} as const;
export type ChatClientEvent = (typeof ChatClientEvent)[keyof typeof ChatClientEvent];

export const ConversationEvent = { participantUpdated: 'participantUpdated' } as const;
export type ConversationEvent = (typeof ConversationEvent)[keyof typeof ConversationEvent];

/** The step that failed. */
export const ChatFrontendErrorCode = {
  GET_TWILIO_TOKEN: 'fe.GTT',
  CREATE_TWILIO_CLIENT: 'fe.CTC',
  INITIALIZE_CLIENT: 'fe.IC',
  CREATE_OFFER_CODE: 'fe.COC',
  CREATE_TOKEN_BY_OFFER_CODE: 'fe.CTBOC',
  ARCHIVE_CHANNEL: 'fe.EAC',
  UNARCHIVE_CHANNEL: 'fe.EUC',
  FETCH_CHANNEL_FROM_CLIENT_BY_NAME: 'fe.FTFCBN',
  CHANNEL_MISSING: 'fe.CM',
} as const;
/**
 * A union of the values, not of the keys: a ChatError carries 'fe.GTT', not 'GET_TWILIO_TOKEN'.
 */
export type ChatFrontendErrorCode =
  (typeof ChatFrontendErrorCode)[keyof typeof ChatFrontendErrorCode];

/** Why the back end refused a call. */
export const ChatBackendErrorKey = {
  TOLVAN_USER_NOT_AT_APPRAISAL_DEALERSHIP: 'chat.user_not_at_appraisals_dealership',
  TOLVAN_CREATE_OFFER_400: 'chat.createOffer400',
  TOLVAN_CREATE_OFFER_500: 'chat.createOffer500',
  TOLVAN_SEND_MESSAGE_400: 'chat.sendMessage400',
  TOLVAN_SEND_MESSAGE_500: 'chat.sendMessage500',
} as const;
export type ChatBackendErrorKey = (typeof ChatBackendErrorKey)[keyof typeof ChatBackendErrorKey];
