/*
 * Listens to the conversation client of the current login and writes what it reports into the
 * chat's store. Handlers are registered through `follow`; they trim the client's objects to the
 * chat's own records and fill in names and photos remembered by identity. Channel lists come from
 * the back end, and `withArrivals` adds messages that came while a reply was under way. The
 * `client` field marks the login: work that awaits something compares it afterwards and drops its
 * result if it has changed. `setClient` has to come before the client's events are followed, and
 * `tearDown` readies the service for another login.
 */
import { Injectable, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseStore } from '@app/core/base/base-store';
import { pageReturned$ } from '@app/core/platform/page-hidden';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { inTime } from '@app/core/session/http/in-time';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { sameStill, whileSame } from '@app/core/utils/still';
import { sameId } from '@app/vehicle/record/model/loose';
import { TradeDeskStateService } from '@app/vehicle/record/sections/trade-desk-state.service';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  EMPTY,
  Subject,
  catchError,
  defer,
  distinctUntilChanged,
  exhaustMap,
  filter,
  map,
  merge,
  switchMap,
  take,
} from 'rxjs';
import { isPutAway } from '../put-away';
import { ChatApiService } from './chat-api.service';
import { ChatChannel, isTradeDeskIdentity } from './chat-channel';
import { ChatClientEvent, ChatViewMode } from './chat-codes';
import { ChatDesktopNotifier } from './chat-desktop-notifier';
import { ChatMessage, MessageConversation, hasAdjustment } from './chat-message';
import { ChatUser } from './chat-user';
import { ChatStore } from './chat.store';
import type {
  ConversationClient,
  ConversationClientEvents,
  ConversationMessage,
  ConversationParticipant,
  ConversationRef,
  ConversationUser,
} from './conversation-client';
import { EnrichedChannel } from './enriched-channel';

export interface ChatEventState {
  /**
   * Photo address for each identity. Updates put a new object in its place instead of changing the
   * held one.
   */
  photosByIdentity: Record<string, string>;
}

/** Turns what the conversation service reports into changes of the chat's store. */
@Injectable({ providedIn: 'root' })
export class ChatEventService extends BaseStore<ChatEventState> {
  private readonly api = inject(ChatApiService);
  private readonly store = inject(ChatStore);
  private readonly notifier = inject(ChatDesktopNotifier);
  private readonly vexaService = inject(VexaService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly tradeDesk = inject(TradeDeskStateService);
  private readonly appraisalEvents = inject(AppraisalEvents);
  /**
   * Emits only while the screen is not put away. `toObservable` replays its last value, so a late
   * subscriber gets an answer at once or waits for the screen to come back.
   */
  private readonly isShown$ = toObservable(isPutAway()).pipe(filter((isPutAway) => !isPutAway));

  /**
   * Carries each new message to the loads that are running; `withArrivals` collects them from
   * here.
   */
  private readonly arrivals$ = new Subject<ChatMessage>();
  private client: ConversationClient | null = null;
  /**
   * Kept beside the state, as only `trimMessage` reads it, for messages that name their author by
   * identity alone.
   */
  private friendlyNamesByIdentity: Record<string, string> = {};
  private isMirroringPhoto = false;
  private stopFollowingParticipants: (() => void) | null = null;

  constructor() {
    super({ photosByIdentity: {} });
  }

  /**
   * Runs once for each login; `tearDown` resets `didInit` so that the next login subscribes again.
   */
  override init(): void {
    if (this.didInit) return;
    // An archived appraisal takes its conversations along.
    const archived$ = this.appraisalEvents.archivedChanged$.pipe(
      filter(({ archived }) => archived),
    );
    // Nobody reports what was archived in another window or on another device.
    const returned$ = pageReturned$.pipe(
      switchMap(() =>
        this.store.isMinimized$.pipe(
          filter((isMinimized) => !isMinimized),
          take(1),
        ),
      ),
      filter(() => !!this.client),
    );
    // A returning page reloads once the chat is not minimized. `take(1)` ends that wait, so
    // opening the chat again later reloads nothing until the page has returned anew. Without a
    // client a return is ignored.
    this.takeUntilDestroyed(merge(archived$, returned$)).subscribe(() => {
      this.reloadChannels().catch(logError);
    });
    super.init();
  }

  /** Forgets the login with everything that its client has handed out. */
  tearDown(): void {
    // Subscriptions end before the client goes, so none of them acts on a half-cleared login.
    // Setting the client to null also makes the checks in requests still under way fail, so their
    // late replies cannot refill the store.
    this.endSubscriptions();
    this.stopFollowingParticipants?.();
    this.stopFollowingParticipants = null;
    this.setClient(null);
    this.store.dropRefs();
    this.friendlyNamesByIdentity = {};
    this.isMirroringPhoto = false;
    this.setState({ photosByIdentity: {} });
    this.didInit = false;
  }

  setClient(client: ConversationClient | null): void {
    // Handing in the client that is already held leaves it running; only a replaced one is shut
    // down. A failed shutdown is logged and does not hold up the change.
    if (this.client && this.client !== client) {
      this.client.shutdown().catch(logError);
    }
    this.client = client;
  }

  // Following the client

  async subscribeToClientEvents(): Promise<void> {
    // These handlers are registered before the lists are loaded, so that a message arriving during
    // the request still reaches `arrivals$` and is merged into the reply.
    this.follow(ChatClientEvent.conversationUpdated, (ref) => this.updateConversation(ref));
    this.follow(ChatClientEvent.messageAdded, (message) => this.addMessage(message));
    this.follow(ChatClientEvent.messageUpdated, (message) => {
      this.store.updateMessageForChannel(
        this.trimMessage(message),
        message.conversation.uniqueName,
      );
    });
    this.follow(ChatClientEvent.participantJoined, (one) => this.addParticipant(one));
    this.follow(ChatClientEvent.typingStarted, ({ identity, conversation }) => {
      if (identity) this.store.addUserTypingForChannel(identity, conversation.sid);
    });
    this.follow(ChatClientEvent.typingEnded, ({ identity, conversation }) => {
      if (identity) this.store.removeUserTypingForChannel(identity, conversation.sid);
    });
    this.follow(ChatClientEvent.userUpdated, (user) => this.takeUser(user));
    this.follow('tokenAboutToExpire', () => this.renewToken());

    // Logging out or in during the load changes `client`. As `follow` attaches to whatever client
    // is held when it is called, going on here would give the new client a second listener.
    const isSameClient = sameStill(() => this.client);
    await this.fetchActiveAndArchivedConversations();
    if (!isSameClient()) return;
    // Followed only once the lists are in the store: `addConversation` skips channels found there,
    // and before that it would fetch each known conversation on its own.
    this.follow(ChatClientEvent.conversationAdded, (ref) => this.addConversation(ref));
  }

  /** Nothing of a client that has been replaced gets through, and no failure gets lost. */
  private follow<Name extends keyof ConversationClientEvents>(
    event: Name,
    handle: (payload: ConversationClientEvents[Name]) => unknown,
  ): void {
    // Remembers the client of this registration, against which each event is compared. Without a
    // client nothing is registered.
    const client = this.client;
    client?.on(event, async (payload) => {
      if (this.client !== client) return;
      try {
        // Handlers may be synchronous or not; awaiting the result inside the `try` catches a
        // thrown error and a rejected promise alike.
        await handle(payload);
      } catch (error) {
        console.error(`client.${event}`, describeFailure(error));
      }
    });
  }

  private async addConversation(conversation: ConversationRef): Promise<void> {
    // The reference is stored even for a known channel, so that `fetchConversationRef` finds it
    // without asking the client.
    this.store.setConversation(conversation.sid, conversation);
    if (this.store.isInAllChannels(conversation.sid)) return;
    const isSameClient = sameStill(() => this.client);
    // The conversation itself knows neither its members nor its earlier messages.
    const channel = await this.fetchChannel(conversation.sid).catch(() =>
      EnrichedChannel.fromRef(conversation, this.api.userId),
    );
    // If the fetch failed, this is the bare channel made from the reference, so a new conversation
    // shows up either way.
    if (isSameClient()) this.store.addChannel(channel);
  }

  private updateConversation({ sid, attributes, lastReadMessageIndex }: ConversationRef): void {
    this.store.updateChannelDetails({ channelSid: sid, attributes, lastReadMessageIndex });
  }

  /**
   * Handles a new message in a fixed order: the price adjustment, the notice, the running loads,
   * then the store. The user's own messages cause no notice. A conversation with no known channel
   * gives a null `channel`, which rules out an adjustment but not a notice.
   */
  private addMessage(clientMessage: ConversationMessage): void {
    const message = this.trimMessage(clientMessage);
    const channelName = clientMessage.conversation.uniqueName;
    const channel = ChatChannel.findByName(channelName, this.store.allChannels);
    this.applyAdjustment(message, channel);
    if (message.author !== this.api.userId) this.tellOf(message, channel);
    this.arrivals$.next(message);
    this.store.addMessagesToChannel([message], channelName);
  }

  /** Outside the window, so a notice waits until the staff has the screen back from the customer. */
  private tellOf(message: ChatMessage, channel: EnrichedChannel | null): void {
    // Waits for the screen if need be, but only for as long as the client stays the same.
    // `take(1)` keeps a message to one notice, however often the screen is put away and shown
    // again.
    this.isShown$
      .pipe(
        whileSame(() => this.client),
        take(1),
      )
      .subscribe(() => {
        // Checked when the screen is shown, not when the message arrives, since the user may have
        // opened the conversation in between.
        if (!this.isBeingRead(channel)) void this.notifier.notifyOfChannelMessage(message);
      });
  }

  /** Whoever writes a message sets its attributes, so only the trade desk's own count. */
  private applyAdjustment(message: ChatMessage, channel: EnrichedChannel | null): void {
    const amount = toNumberOrNull(message.attributes?.adjustment);
    const { id: appraisalId, offerCode } = this.appraisalStore.getAppraisal() ?? {};
    // The channel has to belong to the appraisal that is open. With an offer code on the appraisal
    // the codes must match too: after a new offer, messages about the old code no longer change
    // the price. Without a code, the appraisal's id decides alone.
    const isForOpenAppraisal =
      !!channel?.isInventoryConsultantChat &&
      sameId(channel.attributes?.tolvan_id, appraisalId) &&
      (!offerCode || channel.attributes?.offer_code === offerCode);
    // The two checks of the amount differ: the text `'0'` passes `hasAdjustment` because it is not
    // empty, and is stopped by `!amount`.
    if (!hasAdjustment(message) || !amount || !isForOpenAppraisal) return;
    if (!isTradeDeskIdentity(message.author)) return;

    // The note's id goes first and the message's sid stands in for it. An id that the trade desk
    // already holds is not added again, so one adjustment counts once even if it is reported
    // twice.
    const id = message.attributes.noteId ?? message.sid ?? '';
    if (!this.tradeDesk.hasMessageWithId(id)) this.tradeDesk.addMessage({ id, amount });
  }

  /**
   * True only if the chat is open on this very channel and the browser's document has the focus.
   * An unknown channel counts as unread.
   */
  private isBeingRead(channel: EnrichedChannel | null): boolean {
    const { isMinimized, currentMode, currentChannelSid } = this.store.getState();
    return (
      !!channel &&
      !isMinimized &&
      currentMode === ChatViewMode.CHANNEL_MODE &&
      channel.sid === currentChannelSid &&
      document.hasFocus()
    );
  }

  /**
   * Joining reports only the participant; the user has to be fetched, and the result is dropped if
   * the client has changed by then.
   */
  private async addParticipant(participant: ConversationParticipant): Promise<void> {
    const isSameClient = sameStill(() => this.client);
    const user = await this.fetchTrimmedUserFromParticipant(participant);
    if (!isSameClient()) return;
    this.store.addUserToChannel({ channelName: participant.conversation.uniqueName, user });
  }

  private async renewToken(): Promise<void> {
    const client = this.client;
    const { data } = await this.api.getTwilioToken();
    // A token fetched for one login must not reach the client of the next, nor overwrite its token
    // in the store.
    if (this.client !== client) return;
    this.store.patchState({ token: data.token });
    await client?.updateToken(data.token);
  }

  /**
   * Copies the needed fields out of the client's live object. Name and photo come from what is
   * remembered of the author and are null while nothing is known. The timestamp is that of the
   * last update, so an edited message carries the time of its edit.
   */
  trimMessage(message: ConversationMessage): ChatMessage {
    const { sid, body, author, index, dateUpdated, attributes, conversation } = message;
    const { friendlyName, uniqueName, sid: conversationSid } = conversation;
    return ChatMessage.create({
      sid,
      body,
      author,
      index,
      attributes,
      timestamp: dateUpdated,
      conversation: MessageConversation.create({ friendlyName, uniqueName, sid: conversationSid }),
      user: ChatUser.create({
        identity: author,
        friendlyName: this.friendlyNamesByIdentity[author ?? ''] ?? null,
        attributes: { profile_picture: this.state.photosByIdentity[author ?? ''] ?? null },
      }),
    });
  }

  // Users

  private takeUser(ref: ConversationUser): void {
    // Remembers the user before telling the store, so that messages trimmed from now on carry the
    // new name and photo, while the store updates what it already holds.
    this.store.setUserRef(ref);
    const user = ChatUser.fromConversationsUser(ref);
    this.rememberUser(user);
    this.store.handleUserUpdated(user);
  }

  private rememberUser({ identity, friendlyName, attributes }: ChatUser): void {
    if (!identity) return;
    // An empty name does not wipe out a known one.
    if (friendlyName) this.friendlyNamesByIdentity[identity] = friendlyName;
    this.updatePhoto(identity, attributes?.profile_picture);
  }

  private updatePhoto(identity: string, photo: string | null | undefined): void {
    const { photosByIdentity } = this.state;
    // A missing or unchanged photo leaves the state alone, which spares its subscribers an update
    // without news.
    if (!photo || photosByIdentity[identity] === photo) return;
    this.setState({ photosByIdentity: { ...photosByIdentity, [identity]: photo } });
  }

  /**
   * Besides returning the participant's user, this passes the user through `takeUser`, so names,
   * photos and the store are up to date even if the caller drops the result.
   */
  private async fetchTrimmedUserFromParticipant(
    participant: ConversationParticipant,
  ): Promise<ChatUser> {
    const ref = await participant.getUser();
    this.takeUser(ref);
    return ChatUser.updateFromParticipant(ChatUser.fromConversationsUser(ref), participant);
  }

  subscribeToVexaUserPhotoUpdates(): void {
    // Needs the client and the user's id to be set already: `mirrorPhoto` does nothing without
    // them, and `distinctUntilChanged` does not let the same address through a second time.
    if (this.isMirroringPhoto) return;
    this.isMirroringPhoto = true;
    this.takeUntilDestroyed(this.vexaService.user$)
      .pipe(
        map((user) => user?.profile.profile_picture_url),
        filter((url) => !!url),
        distinctUntilChanged(),
        exhaustMap((url) =>
          // A photo that could not be taken over is tried again with its next change.
          defer(() => this.mirrorPhoto(url ?? '')).pipe(catchError(() => EMPTY)),
        ),
      )
      .subscribe();
  }

  private async mirrorPhoto(url: string): Promise<void> {
    const { client } = this;
    const identity = this.api.userId;
    if (!client || !identity) return;
    const user = this.store.getUserRef(identity) ?? (await client.getUser(identity));
    // Fetching the user may outlast the login; nothing is written for a client that is gone.
    if (this.client !== client) return;
    this.store.setUserRef(user);
    // Spares a write when the service already has this photo, as on most repeated logins.
    if (user.attributes?.profile_picture === url) return;
    // The other attributes are passed along, so that the photo is the only thing that differs in
    // what is sent.
    const updated = await user.updateAttributes({ ...user.attributes, profile_picture: url });
    if (this.client === client) this.store.setUserRef(updated);
  }

  // The open conversation

  setCurrentChannelBySid(sid: string | null): void {
    // The store goes first: the subscription compares its sid with `currentChannelSid` and gives
    // up at once if they differ.
    this.store.setCurrentChannelSid(sid);
    if (sid) this.subscribeToUsersUpdatedOnChannel(sid);
  }

  /** Also reads who takes part: the service reports people only when something about them changes. */
  subscribeToUsersUpdatedOnChannel(sid: string): void {
    this.subscribeToUserUpdatedOnCurrentChannel(this.client, sid).catch(logError);
  }

  async subscribeToUserUpdatedOnCurrentChannel(
    client: ConversationClient | null,
    sid: string,
  ): Promise<void> {
    // Asked again after each wait, since the user may have opened another conversation or logged
    // out meanwhile.
    const isCurrent = () =>
      this.client === client && this.store.getState().currentChannelSid === sid;
    if (!client || !isCurrent()) return;
    const conversation = await this.fetchConversationRef(sid);
    if (!isCurrent()) return;

    const update = async (participant?: ConversationParticipant) => {
      if (!isCurrent()) return;
      if (!participant) throw new Error('participant is required.');
      const user = await this.fetchTrimmedUserFromParticipant(participant);
      if (isCurrent()) this.store.updateUserForChannel({ channelSid: sid, user });
    };
    // The former conversation is followed until the new one is at hand. Without this call its
    // listener would stay registered beside the new one.
    this.stopFollowingParticipants?.();
    this.stopFollowingParticipants = conversation.onParticipantUpdated((participant) => {
      update(participant).catch(logError);
    });
    // Read after the listener is in place, so that a change during this request is not lost.
    const participants = await conversation.getParticipants();
    // Each failure is logged on its own, so one participant who cannot be read does not keep the
    // others from being updated.
    await Promise.all(participants.map((participant) => update(participant).catch(logError)));
  }

  /**
   * Does not reject: a failure is logged, and the flag in the store is taken back either way.
   */
  async convoRefSetAllMessagesReadOnConversation(sid: string): Promise<void> {
    this.store.patchState({ isSettingMessagesReadOnCurrentChannel: true });
    try {
      await inTime(this.fetchConversationRef(sid).then((ref) => ref.setAllMessagesRead()));
      console.info('Set all messages consumed on conversation ', sid);
    } catch (error) {
      console.error('Error setting all messages consumed.', describeFailure(error));
    }
    this.store.patchState({ isSettingMessagesReadOnCurrentChannel: false });
  }

  async convoRefSendMessage(text: string, sid: string): Promise<void> {
    // Unlike marking as read, a failure here reaches the caller, who has to know that the text was
    // not sent.
    await (await this.fetchConversationRef(sid)).sendMessage(text);
  }

  // Reading

  async fetchActiveAndArchivedConversations(): Promise<void> {
    const isSameClient = sameStill(() => this.client);
    // A snapshot of which channels there are and whether they are archived. If `CH1 false` has
    // become `CH1 true` while the reply was awaited, the reply is thrown away and both lists are
    // fetched again.
    const isSameList = sameStill(() => placesOf(this.store.allChannels));
    const channels = await this.withArrivals(async () => {
      const lists = await Promise.all([
        this.api.fetchActiveChannels(),
        this.api.fetchArchivedChannels(),
      ]);
      return lists.flat();
    });
    if (!isSameClient()) return;
    // The reply may be older than what the user has begun or archived since.
    if (!isSameList()) return this.fetchActiveAndArchivedConversations();
    for (const user of channels.flatMap(({ users }) => users)) {
      if (user.identity && user.friendlyName) {
        this.friendlyNamesByIdentity[user.identity] = user.friendlyName;
      }
    }
    // Photos already held win over those of the reply, because they are spread last; names, in
    // contrast, are taken from the reply.
    this.setState({ photosByIdentity: { ...photosOf(channels), ...this.state.photosByIdentity } });
    this.store.setChannels(channels);
  }

  reloadChannels(): Promise<void> {
    return this.fetchActiveAndArchivedConversations();
  }

  async fetchChannel(sid: string): Promise<EnrichedChannel> {
    // Wrapped as a list of one, so that a single channel gets the same merging of arrivals as the
    // full lists.
    const load = async (): Promise<[EnrichedChannel]> => [await this.api.fetchChannel(sid)];
    const [channel] = await this.withArrivals(load);
    return channel;
  }

  /**
   * Answers null if there is no client, no such conversation, or another client by the time a
   * reply comes.
   */
  async fetchChannelFromClientByName(uniqueName: string): Promise<EnrichedChannel | null> {
    const isSameClient = sameStill(() => this.client);
    const conversation = await this.client?.getConversationByUniqueName(uniqueName);
    if (!conversation || !isSameClient()) return null;
    this.store.setConversation(conversation.sid, conversation);
    const channel = await this.fetchChannel(conversation.sid);
    if (!isSameClient()) return null;
    this.store.replaceOrAppendChannels([channel]);
    // Read back from the store, so the caller gets the channel as the store holds it after
    // merging.
    return ChatChannel.findBySid(channel.sid, this.store.allChannels);
  }

  async fetchConversationRef(sid: string): Promise<ConversationRef> {
    const held = this.store.getConversation(sid);
    if (held) return held;
    const { client } = this;
    if (!client) throw new Error('There is no conversation client.');
    const conversation = await client.getConversationBySid(sid);
    // A reference from a replaced client is still returned to the caller but not kept for later
    // calls.
    if (this.client === client) this.store.setConversation(sid, conversation);
    return conversation;
  }

  /** A reply may be older than what happens while it is awaited. */
  private async withArrivals<Channels extends EnrichedChannel[]>(
    load: () => Promise<Channels>,
  ): Promise<Channels> {
    const arrived: ChatMessage[] = [];
    // Subscribed before `load` is called, so nothing slips between the request and the collecting;
    // `finally` ends it even if the load fails.
    const subscription = this.arrivals$.subscribe((message) => arrived.push(message));
    try {
      const channels = await load();
      return channels.map((channel) => this.bringUpToDate(channel, arrived)) as Channels;
    } finally {
      subscription.unsubscribe();
    }
  }

  private bringUpToDate(channel: EnrichedChannel, arrived: ChatMessage[]): EnrichedChannel {
    const own = arrived.filter(({ conversation }) => conversation?.uniqueName === channel.name);
    // -1 stands for nothing read, so that index 0 counts as progress. With 7 held by the client
    // and 5 in the reply the channel gets 7; with neither known, -1 is not above -1 and the reply
    // stays as it is.
    const lastRead = this.store.getConversation(channel.sid ?? '')?.lastReadMessageIndex ?? -1;
    const isReadFurther = lastRead > (channel.lastConsumedIndex ?? -1);
    if (!own.length && !isReadFurther) return channel;
    return EnrichedChannel.addMessagesToChannel(own, {
      ...channel,
      ...(isReadFurther && { lastConsumedIndex: lastRead }),
    });
  }
}

/**
 * Sorted, so that a mere change of order, such as after a new message, does not count as a
 * different list.
 */
const placesOf = (channels: EnrichedChannel[]): string =>
  channels
    .map(({ sid, isArchivedForCurrentUser: isArchived }) => `${sid} ${isArchived}`)
    .sort()
    .join();

/**
 * Someone found in several channels keeps the photo of the last one that has any; people without a
 * photo are left out.
 */
function photosOf(channels: EnrichedChannel[]): Record<string, string> {
  const photos: Record<string, string> = {};
  for (const { identity, attributes } of channels.flatMap(({ users }) => users)) {
    if (identity && attributes?.profile_picture) photos[identity] = attributes.profile_picture;
  }
  return photos;
}
