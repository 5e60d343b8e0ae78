import type { ChatViewMode } from './chat-codes';
import type { ChatError } from './chat-error';
import { ChatUser } from './chat-user';
import type { EnrichedChannel } from './enriched-channel';

type Id = number | string;

export interface ChatState {
  identity: string | null;
  token: string | null;
  /** Only the identity is set. */
  currentUser: ChatUser;
  currentTimezone: string | null;
  usersByIdentity: Record<string, ChatUser>;
  /** What the error view shows. */
  error: ChatError | null;
  hasClient: boolean;
  isLoadingClient: boolean;
  /** A channel is being opened or unarchived, or a message is on its way. */
  isLoadingSelectedChannel: boolean;
  /** The one that was clicked and is on its way. */
  openingChannelSid: string | null;
  isSettingMessagesReadOnCurrentChannel: boolean;
  /** The appraisal that the page is about. */
  hostAppraisalId: Id | null;
  currentAppraisalOfferCode: string | null;
  /** Nobody may start a conversation about it. */
  currentAppraisalIsReadOnly: boolean | null;
  searchTerm: string | null;
  isMinimized: boolean;
  currentMode: ChatViewMode | null;
  listArchiveMode: boolean;
  /** A conversation is being started. */
  addingChannelMode: boolean;
  dropdownOpen: boolean;
  displayConfig: ChatDisplayConfig | null;
  isMarketplaceBuyerContext: boolean;
  currentChannelSid: string | null;
  allChannels: EnrichedChannel[];
  channelData: ChatChannelData | null;
  /** The channels whose conversation object is there. */
  readyChannelsBySid: Record<string, boolean>;
}

export interface ChatChannelData {
  /** What the list shows. */
  filteredChannels: EnrichedChannel[];
  /** The conversation about the appraisal of the page. */
  hostChannel: EnrichedChannel | null;
  currentChannel: EnrichedChannel | null;
  totalUnreadMessageCount: number;
  /** Moves on into the state. */
  allChannels: EnrichedChannel[];
}

export interface ChatDisplayConfig {
  isListMode: boolean;
  isChannelMode: boolean;
  isConvoSelectMode: boolean;
  isErrorMode: boolean;
  floatingContainerVisible: boolean;
  channelSidDisplayedInFloatingContainer: string | null;
  floatingContainerReduced: boolean;
  actionsVisible: boolean;
  backButtonVisible: boolean;
  startChatButtonVisible: boolean;
  startChatButtonDisabled: boolean;
  continueChatButtonVisible: boolean;
  continueChatButtonDisabled: boolean;
  logoVisible: boolean;
}

export const ChatState = {
  create: (fields: Partial<ChatState> = {}): ChatState => ({
    identity: null,
    token: null,
    currentUser: ChatUser.create(),
    currentTimezone: null,
    usersByIdentity: {},
    error: null,
    hasClient: false,
    isLoadingClient: false,
    isLoadingSelectedChannel: false,
    openingChannelSid: null,
    isSettingMessagesReadOnCurrentChannel: false,
    hostAppraisalId: null,
    currentAppraisalOfferCode: null,
    currentAppraisalIsReadOnly: null,
    searchTerm: null,
    isMinimized: true,
    currentMode: null,
    listArchiveMode: false,
    addingChannelMode: false,
    dropdownOpen: false,
    displayConfig: null,
    isMarketplaceBuyerContext: false,
    currentChannelSid: null,
    allChannels: [],
    channelData: null,
    readyChannelsBySid: {},
    ...fields,
  }),
};
