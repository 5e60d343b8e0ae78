/*
 * Holds the chat as one state object and works out from it what the window shows. Changes go
 * through setState, and fieldsThatFollow supplies the derived channel data and display config.
 * That work is skipped while its inputs are the same references, so changes to conversations build
 * new arrays and records instead of altering the old ones. Drafts, messages of unknown outcome and
 * the objects of the live connection stand in plain maps beside the state, where no reset of the
 * state reaches them: clearState empties the first two, dropRefs the others.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isEqualDeep } from '@app/core/utils/records';
import { sameId } from '@app/vehicle/record/model/loose';
import { ChatChannel, type ChannelAttributes } from './chat-channel';
import type { ChatViewMode } from './chat-codes';
import type { ChatMessage } from './chat-message';
import { ChatState } from './chat-state';
import { ChatUser } from './chat-user';
import type { ConversationRef, ConversationUser } from './conversation-client';
import { ChannelEnricher, computeChannelData, computeDisplayConfig } from './derived-state';
import { EnrichedChannel } from './enriched-channel';

type Id = number | string;
/**
 * Further fields to write together with a change to the channels, so that both land in a single
 * state change, for example a new record and the sid that makes it the open one.
 */
type Extra = Partial<ChatState>;

/**
 * As long as these fields are unchanged, channelsThatFollow reuses the channel data. A further
 * state field that computeChannelData comes to depend on has to be added here, or the data goes
 * stale when that field changes alone.
 */
const CHANNEL_DATA_INPUTS = [
  'allChannels',
  'currentUser',
  'listArchiveMode',
  'searchTerm',
  'hostAppraisalId',
  'currentChannelSid',
] as const satisfies (keyof ChatState)[];

/**
 * The whole chat of the logged-in user. What the window shows is derived with each change, so that
 * the views only read.
 */
@Injectable({ providedIn: 'root' })
export class ChatStore extends BaseStore<ChatState> {
  readonly hasClient$ = this.selectBoolean$((state) => state.hasClient);
  readonly isLoadingClient$ = this.selectBoolean$((state) => state.isLoadingClient);
  readonly listArchivedMode$ = this.selectBoolean$((state) => state.listArchiveMode);
  readonly dropdownOpen$ = this.selectBoolean$((state) => state.dropdownOpen);
  readonly isMinimized$ = this.selectBoolean$((state) => state.isMinimized);
  readonly currentTimezone$ = this.select$((state) => state.currentTimezone);
  readonly unreadMessageCount$ = this.select$(
    (state) => state.channelData?.totalUnreadMessageCount ?? 0,
  );
  readonly viewMode$ = this.select$((state) => state.currentMode);
  readonly userIdentity$ = this.select$((state) => state.currentUser.identity);
  readonly currentChannel = this.selectSignal((state) => state.channelData?.currentChannel);
  readonly hostChannel = this.selectSignal((state) => state.channelData?.hostChannel);

  /** Replies begun and not sent, by conversation. */
  readonly drafts = new Map<string | null, string>();
  /** By conversation, the one that may have arrived. As long as nobody changes it, it is the same. */
  readonly unheard = new Map<string | null, { text: string; once: string }>();

  /** Objects of the live connection; they are no data and never emitted. */
  private readonly conversations = new Map<string, ConversationRef>();
  private readonly userRefs = new Map<string, ConversationUser>();
  private readonly enricher = new ChannelEnricher();

  /** From what the channel data was worked out: conversations can be many, and long. */
  private inputs: readonly unknown[] = [];

  /**
   * The field initialisers of this class run only after super returns. Until then inputs and
   * enricher are undefined, so the derivation can't run from within the base constructor.
   */
  constructor() {
    super(ChatState.create());
  }

  get userId(): string | null {
    return this.state.currentUser.identity;
  }

  /**
   * Hands out the array of the state itself. Callers must not alter it in place: the reference
   * would stay the same and the derivation would miss the change.
   */
  get allChannels(): EnrichedChannel[] {
    return this.state.allChannels;
  }

  /**
   * The order matters: the display config is computed from the state with the fresh channel fields
   * laid over it, otherwise it would lag one change behind. If the result equals the former config
   * in content, the former object is kept, so its reference changes only when something in it
   * does.
   */
  protected override fieldsThatFollow(state: ChatState): Extra {
    const channels = this.channelsThatFollow(state);
    const displayConfig = computeDisplayConfig({ ...state, ...channels });
    const isSame = isEqualDeep(displayConfig, state.displayConfig);
    return { ...channels, displayConfig: isSame ? state.displayConfig : displayConfig };
  }

  /**
   * Compares the inputs one by one with those of the last run. Setting the view mode, say, touches
   * none of them, so the empty object comes back and the channel data stays; a new search term
   * differs and starts the computation again. Missing channel data starts it in either case.
   */
  private channelsThatFollow(state: ChatState): Extra {
    const inputsOf = (from: ChatState) => CHANNEL_DATA_INPUTS.map((field) => from[field]);
    const isSame = inputsOf(state).every((input, index) => input === this.inputs[index]);
    if (isSame && state.channelData) return {};
    const { identity } = state.currentUser;
    const { allChannels, ...data } = computeChannelData(state, identity, this.enricher);
    // Remembers the list that computeChannelData gave back, not the one passed in, because that is
    // the list going into the state. With the other one the next comparison could fail though
    // nothing had changed.
    this.inputs = inputsOf({ ...state, allChannels });
    // The list is kept once, in the state's own allChannels; the copy inside channelData is left
    // empty, so readers must not look for conversations there.
    return { allChannels, channelData: { ...data, allChannels: [] } };
  }

  patchState(partial: Extra): void {
    this.setState(partial);
  }

  clearState(): void {
    this.drafts.clear();
    this.unheard.clear();
    this.setState(ChatState.create());
  }

  /**
   * Keeps the unheard entry only while the text is exactly the same, because
   * sendMessageOnCurrentChannel then sends again under the same once. If "Hi" may have arrived and
   * the user types "Hi!", the entry goes; changing it back to "Hi" makes it a new message.
   */
  write(channel: string | null, text: string): void {
    this.drafts.set(channel, text);
    if (text !== this.unheard.get(channel)?.text) this.unheard.delete(channel);
  }

  /** The token opens the user's conversations to whoever reads the console. */
  override logState(): void {
    // The token has to follow the spread, or the real value would overwrite the undefined.
    console.log('Chat State', { ...this.state, token: undefined });
  }

  // The window

  showActiveChannels(): void {
    this.setState({ listArchiveMode: false });
  }

  showArchivedChannels(): void {
    this.setState({ listArchiveMode: true });
  }

  setViewMode(currentMode: ChatViewMode): void {
    this.setState({ currentMode });
  }

  setSearchTerm(searchTerm: string | null): void {
    this.setState({ searchTerm });
  }

  setDropdownMenuOpen(dropdownOpen: boolean): void {
    this.setState({ dropdownOpen });
  }

  setAddingChannelMode(addingChannelMode: boolean): void {
    this.setState({ addingChannelMode });
  }

  setTimezone(currentTimezone: string | null): void {
    this.setState({ currentTimezone });
  }

  /**
   * The comparison is strict: 5 after 5 changes nothing, while '5' after 5 is written as a new
   * value.
   */
  setAppraisalId(hostAppraisalId: Id | null): void {
    if (hostAppraisalId !== this.state.hostAppraisalId) this.setState({ hostAppraisalId });
  }

  setIsMinimized(isMinimized: boolean): void {
    this.setState({ isMinimized });
  }

  toggleMinimized(): void {
    this.setIsMinimized(!this.state.isMinimized);
  }

  // Users

  setUserIdentity(identity: string | null): void {
    this.setState({ currentUser: ChatUser.create({ identity }) });
  }

  handleUserUpdated(user?: ChatUser | null): void {
    if (!user?.identity) return;
    const usersByIdentity = { ...this.state.usersByIdentity, [user.identity]: user };
    this.setState({ usersByIdentity });
  }

  // Channels

  setChannels(allChannels: EnrichedChannel[], extra: Extra = {}): void {
    // The list stands after the spread, so it wins over an allChannels in extra.
    this.setState({ ...extra, allChannels });
  }

  setCurrentChannelSid(currentChannelSid: string | null): void {
    this.setState({ currentChannelSid });
  }

  /** One that has come back from the archive elsewhere takes the place of its predecessor. */
  addChannel(channel?: EnrichedChannel | null): void {
    if (!channel || this.isInAllChannels(channel.sid)) return;
    // Without a name there is nothing to recognise a predecessor by, and the conversation is
    // simply appended.
    const former = channel.name && ChatChannel.findByName(channel.name, this.allChannels);
    if (!former) return this.setChannels([...this.allChannels, channel]);
    // If the predecessor was open, the current sid moves along in the same change; it would
    // otherwise point to a record that is gone.
    const isOpen = former.sid === this.state.currentChannelSid;
    this.replaceOldChannel(former.sid, channel, isOpen ? { currentChannelSid: channel.sid } : {});
  }

  /**
   * Matches by sid alone, and replaced records move to the end of the array. For a conversation
   * whose sid has changed use replaceOldChannel, as this would leave the former record beside the
   * new one.
   */
  replaceOrAppendChannels(channels: EnrichedChannel[], extra: Extra = {}): void {
    if (!channels.length) return;
    const sids = new Set(channels.map(({ sid }) => sid));
    const others = this.allChannels.filter(({ sid }) => !sids.has(sid));
    this.setChannels([...others, ...channels], extra);
  }

  /**
   * Both values replace the former ones whole; attributes are not merged.
   */
  updateChannelDetails(details: {
    channelSid: string;
    attributes: ChannelAttributes;
    lastReadMessageIndex: number | null;
  }): void {
    const { channelSid, attributes, lastReadMessageIndex } = details;
    this.changeChannel({ sid: channelSid }, (channel) => ({
      ...channel,
      attributes,
      lastConsumedIndex: lastReadMessageIndex,
    }));
  }

  setChannelArchivedBySid(sid: string | null, isArchived: boolean, extra: Extra = {}): void {
    this.changeChannel(
      { sid },
      (channel) => ({ ...channel, isArchivedForCurrentUser: isArchived }),
      extra,
    );
  }

  /** Unarchiving may give a conversation a new sid. */
  replaceOldChannel(oldSid: string | null, channel: EnrichedChannel, extra: Extra = {}): void {
    // The name finds a former record whose sid the caller doesn't know, and the new sid prevents a
    // duplicate when the record has already been added.
    const others = this.allChannels.filter(
      ({ sid, name }) => sid !== oldSid && sid !== channel.sid && name !== channel.name,
    );
    this.setChannels([...others, channel], extra);
  }

  addUserToChannel({ channelName, user }: { channelName: string | null; user: ChatUser }): void {
    this.changeChannel({ name: channelName }, (channel) => ({
      ...channel,
      users: ChatUser.replaceOrAppend(user, channel.users),
    }));
  }

  updateUserForChannel({ channelSid, user }: { channelSid: string; user: ChatUser }): void {
    this.changeChannel({ sid: channelSid }, (channel) => ({
      ...channel,
      users: ChatUser.replaceOrAppend(user, channel.users),
    }));
  }

  addUserTypingForChannel(identity: string, sid: string): void {
    this.changeChannel({ sid }, (channel) => ({
      ...channel,
      typing: [...channel.typing, identity],
    }));
  }

  /**
   * Takes out all entries of the identity. addUserTypingForChannel appends without looking, so
   * ['henry', 'henry'] is possible, and one call here clears both.
   */
  removeUserTypingForChannel(identity: string, sid: string): void {
    this.changeChannel({ sid }, (channel) => ({
      ...channel,
      typing: channel.typing.filter((other) => other !== identity),
    }));
  }

  addMessagesToChannel(messages: ChatMessage[], channelName: string | null): void {
    this.changeChannel({ name: channelName }, (channel) =>
      EnrichedChannel.addMessagesToChannel(messages, channel),
    );
  }

  updateMessageForChannel(message: ChatMessage, channelName: string | null): void {
    this.addMessagesToChannel([message], channelName);
  }

  isInAllChannels(sid: string | null): boolean {
    return !!ChatChannel.findBySid(sid, this.allChannels);
  }

  /**
   * An unknown conversation counts as not archived.
   */
  channelIsArchived(sid: string | null): boolean {
    return !!ChatChannel.findBySid(sid, this.allChannels)?.isArchivedForCurrentUser;
  }

  offerChatExists(offerCode: string): boolean {
    return EnrichedChannel.offerChatExists(offerCode, this.allChannels);
  }

  channelsWithMatchingTolvanId(tolvanId: Id | null | undefined): EnrichedChannel[] {
    return this.allChannels.filter(({ attributes }) => sameId(attributes?.tolvan_id, tolvanId));
  }

  /** Those of the archive, where the open conversation is one of them. */
  getAlikeChannels({ tolvanId }: { tolvanId: Id | null | undefined }): EnrichedChannel[] {
    // The list mode decides only when no conversation is open. An open active one gives false,
    // which ?? lets stand even while the archive is listed.
    return EnrichedChannel.filterAlikeChannelsByTolvanId(
      tolvanId,
      this.allChannels,
      this.state.channelData?.currentChannel?.isArchivedForCurrentUser ??
        this.state.listArchiveMode,
    );
  }

  getChannelByListingId(listingId: Id | null | undefined): EnrichedChannel | null {
    return EnrichedChannel.findByListingId(this.allChannels, listingId);
  }

  // Objects of the live connection

  setConversation(sid: string, conversation: ConversationRef | null): void {
    // The map is updated before the state, so that whoever reacts to readyChannelsBySid already
    // finds the object through getConversation. The state carries only the flag, and a removed
    // conversation stays in it as false.
    if (conversation) this.conversations.set(sid, conversation);
    else this.conversations.delete(sid);
    const readyChannelsBySid = { ...this.state.readyChannelsBySid, [sid]: !!conversation };
    this.setState({ readyChannelsBySid });
  }

  getConversation(sid: string): ConversationRef | undefined {
    return this.conversations.get(sid);
  }

  hasConversation(sid: string): boolean {
    return this.conversations.has(sid);
  }

  setUserRef(user: ConversationUser): void {
    this.userRefs.set(user.identity, user);
  }

  getUserRef(identity: string): ConversationUser | undefined {
    return this.userRefs.get(identity);
  }

  hasUserRef(identity: string): boolean {
    return this.userRefs.has(identity);
  }

  /** They end with the connection that they came from. */
  dropRefs(): void {
    this.conversations.clear();
    this.userRefs.clear();
  }

  /**
   * The common path for changes to one conversation, found by sid or by name. The change function
   * has to return a new record; the others pass through as the same objects, which lets a reader
   * tell by reference what has changed.
   */
  private changeChannel(
    wanted: { sid: string | null } | { name: string | null },
    change: (channel: EnrichedChannel) => EnrichedChannel,
    extra: Extra = {},
  ): void {
    // The key that is present decides, not its value, so a sid of null is still compared with sids
    // and never falls through to the names.
    const isWanted = (channel: EnrichedChannel) =>
      'sid' in wanted ? channel.sid === wanted.sid : channel.name === wanted.name;
    // Without a match nothing is written, not even extra, and no derivation is set off.
    if (!this.allChannels.some(isWanted)) return;
    this.setChannels(
      this.allChannels.map((channel) => (isWanted(channel) ? change(channel) : channel)),
      extra,
    );
  }
}
