import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, Injector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BaseService } from '@app/core/base/base-service';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { describeFailure, failureKind, logError } from '@app/core/session/http/errors';
import { inTime } from '@app/core/session/http/in-time';
import { type Outcome, replyOf, textOfError } from '@app/core/session/http/outcome';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { Observable, concatMap, firstValueFrom, from, fromEvent, map, timer } from 'rxjs';
import { ChatApiService, type OfferChatReply } from './chat-api.service';
import { ChatChannel } from './chat-channel';
import { ChatFrontendErrorCode, ChatViewMode } from './chat-codes';
import { ChatConfirmService } from './chat-confirm.service';
import { ChatError } from './chat-error';
import { ChatEventService } from './chat-event.service';
import type { ChatState } from './chat-state';
import { ChatVisibilityService } from './chat-visibility.service';
import { ChatStore } from './chat.store';
import type { ConversationClient } from './conversation-client';
import type { EnrichedChannel } from './enriched-channel';

type Id = number | string;
type Extra = Partial<ChatState>;
const REPLIES = 'chat replies';
/** After a start that got no answer. */
const PAUSE_BEFORE_RETRY = 30_000;
/** For what stands beside a conversation that has just opened. */
const LONG = { timeoutInMs: 8_000 };

type OfferCodeReply = TolvanReply<{ code?: string; status_code?: string; sender?: string[] }>;

/** The chat as other areas see it. What happens in it stands in `ChatStore`. */
@Injectable({ providedIn: 'root' })
export class ChatService extends BaseService {
  private readonly store = inject(ChatStore);
  private readonly api = inject(ChatApiService);
  private readonly events = inject(ChatEventService);
  private readonly visibility = inject(ChatVisibilityService);
  private readonly confirm = inject(ChatConfirmService);
  private readonly corner = inject(ChatCornerService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly vehicleService = inject(VehicleService);
  private readonly tolvanService = inject(TolvanService);
  private readonly notificationService = inject(NotificationService);
  private readonly changes = inject(ChangeSender);
  private readonly injector = inject(Injector);
  private readonly unsentChanges = inject(UnsentChanges);

  readonly hasClient$ = this.store.hasClient$;
  readonly iconIsVisible$ = this.visibility.iconVisible$;
  readonly iconPosition$ = this.visibility.position$;
  /** Whether `startChat` leads anywhere from the page: to a conversation, or to a new one. */
  readonly mayStartChat = this.store.selectSignal(
    ({ hostAppraisalId, currentAppraisalIsReadOnly }) =>
      !currentAppraisalIsReadOnly || !!this.findChannelAbout(hostAppraisalId),
  );

  /** Changes with each login and with each conversation that the user opens. */
  private login = {};
  private openings = 0;
  private starting = Promise.resolve();
  private hasStartFailed = false;
  /** The conversations that are being made: who presses twice means one. */
  private readonly making = new Map<string, Promise<void>>();
  private readonly texts = new ChangeQueue();
  private messages = 0;

  constructor() {
    super();
    inject(UserScope).onEnd(() => {
      this.keepReplies();
      this.teardown();
    });
    // A page opens itself anew when a release has taken a piece of it away.
    fromEvent(window, 'pagehide')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keepReplies());
    warnsBeforeClosing(() => this.texts.isBusy$.value);
  }

  get userId(): string | null {
    return this.api.userId;
  }

  override init(): void {
    if (this.didInit) return;
    super.init();
    const replies = this.unsentChanges.take<[string, string][]>(REPLIES) ?? [];
    for (const [channel, text] of replies) this.store.drafts.set(channel, text);
    this.showInFrame().catch(logError);
    this.takeUntilDestroyed(this.store.isMinimized$).subscribe((isMinimized) =>
      this.corner.chatOpen.set(!isMinimized),
    );
    this.takeUntilDestroyed(
      this.marketplaceContext.selectBoolean$((state) => state.isBuyerContext),
    ).subscribe((isBuyer) => this.setIsMarketplaceBuyerContext(isBuyer));
    this.takeUntilDestroyed(this.marketplaceContext.listingEnded$).subscribe((listingId) =>
      this.archiveMarketplaceChannel(listingId, true),
    );
    this.starting = this.initializeClient();
    this.events.init();
  }

  teardown(): void {
    this.login = {};
    this.hasStartFailed = false;
    this.making.clear();
    this.endSubscriptions();
    this.events.tearDown();
    this.visibility.tearDown();
    this.api.setUserId(null);
    this.store.clearState();
    this.corner.chatOpen.set(false);
    this.didInit = false;
  }

  private keepReplies(): void {
    if (this.didInit) this.unsentChanges.keep(REPLIES, [...this.store.drafts]);
  }

  // The client

  async initializeClient(): Promise<void> {
    const isSameLogin = sameStill(() => this.login);
    this.hasStartFailed = false;
    this.store.patchState({ isLoadingClient: true });
    try {
      const client = await this.connect(isSameLogin);
      if (!isSameLogin()) {
        await client?.shutdown();
        return;
      }
      await this.startClient(client);
      if (isSameLogin()) this.store.patchState({ isLoadingClient: false });
    } catch (error) {
      if (!isSameLogin()) return;
      this.hasStartFailed = true;
      this.store.patchState({ isLoadingClient: false });
      this.handleError(error);
      // Whoever logs in on a bad line has no icon yet to ask for another try.
      // Where the back end gives this user no token, asking again changes nothing.
      if (failureKind(error) === 'refused') return;
      this.takeUntilDestroyed(timer(PAUSE_BEFORE_RETRY)).subscribe(() => this.startAgain());
    }
  }

  /** After a failure only. */
  startAgain(): void {
    if (!this.hasStartFailed) return;
    const isErrorShown = this.store.getState().currentMode === ChatViewMode.ERROR_DISPLAY;
    if (isErrorShown) this.store.setViewMode(ChatViewMode.LIST_MODE);
    this.starting = this.initializeClient();
  }

  setClient(client: ConversationClient | null): void {
    this.events.setClient(client);
    this.store.patchState({ hasClient: !!client });
    if (client) this.visibility.init();
    else this.visibility.tearDown();
  }

  private async connect(isSameLogin: () => boolean): Promise<ConversationClient | null> {
    try {
      const { data } = await this.api.getTwilioToken();
      if (!isSameLogin()) return null;
      this.store.patchState({ token: data.token, identity: data.identity });
      this.api.setUserId(data.identity);
      this.store.setUserIdentity(data.identity);
      const client = this.api.createClientAsync(data.token);
      return await inTime(client).catch((error) => {
        // One that comes too late has nobody to talk to.
        client.then((late) => late.shutdown()).catch(() => undefined);
        throw error;
      });
    } catch (error) {
      throw chatError(error, ChatFrontendErrorCode.CREATE_TWILIO_CLIENT);
    }
  }

  private async startClient(client: ConversationClient | null): Promise<void> {
    try {
      this.setClient(client);
      this.events.subscribeToVexaUserPhotoUpdates();
      await this.events.subscribeToClientEvents();
    } catch (error) {
      throw chatError(error, ChatFrontendErrorCode.INITIALIZE_CLIENT);
    }
  }

  handleError(error: unknown): void {
    const shown = chatError(error, null);
    this.store.patchState({
      currentMode: ChatViewMode.ERROR_DISPLAY,
      error: shown,
      addingChannelMode: false,
    });
    console.error('Chat Error Handled', shown);
    this.api.writeToErrorLog(shown);
  }

  // Starting conversations

  async startChat(appraisalId: Id | null | undefined): Promise<void> {
    // A user may be faster than the start after the login.
    this.init();
    if (this.store.getState().isMinimized) this.toggleMinimized();
    // A conversation that was clicked before and is still on its way must not take over.
    this.openings++;
    this.store.patchState({ isLoadingSelectedChannel: false, openingChannelSid: null });
    const isSameLogin = sameStill(() => this.login);
    const hasClient = await this.waitForClient();
    if (!isSameLogin() || !hasClient) return;
    const channel = this.findChannelAbout(appraisalId);
    if (channel) {
      this.events.setCurrentChannelBySid(channel.sid);
      this.store.setViewMode(ChatViewMode.CHANNEL_MODE);
    } else if (appraisalId) {
      await this.createChannelByAppraisalId(appraisalId);
    }
  }

  /** Whoever asks for a chat gets another try when the start after the login has failed. */
  private async waitForClient(): Promise<boolean> {
    const { starting, login } = this;
    await starting;
    if (this.starting === starting && this.login === login) this.startAgain();
    await this.starting;
    return !this.hasStartFailed;
  }

  /** A seller wants the trade desk, never one of the dealers who ask about the same vehicle. */
  private findChannelAbout(appraisalId: Id | null | undefined): EnrichedChannel | undefined {
    const channels = this.store.channelsWithMatchingTolvanId(appraisalId);
    const consultantChat = channels.find((channel) => channel.isInventoryConsultantChat);
    const isBuyer = this.store.getState().isMarketplaceBuyerContext;
    return consultantChat ?? (isBuyer ? channels[0] : undefined);
  }

  createChannelByAppraisalId(appraisalId: Id): Promise<void> {
    const key = String(appraisalId);
    const made =
      this.making.get(key) ??
      this.makeChannel(appraisalId).finally(() => {
        if (this.making.get(key) === made) this.making.delete(key);
      });
    this.making.set(key, made);
    return made;
  }

  private async makeChannel(appraisalId: Id): Promise<void> {
    const isSameLogin = sameStill(() => this.login);
    this.store.setAddingChannelMode(true);
    try {
      // The page may be old, and the conversation takes the vehicle to the trade desk.
      const isAllowed = this.readOnlyService.mayAskTradeDesk(await this.readLatest(appraisalId));
      if (!isSameLogin()) return;
      if (!isAllowed) {
        this.store.setAddingChannelMode(false);
        this.notificationService.showError('chat.appraisalClosed');
        return;
      }
      const offerCode = await this.getOrCreateOfferCode(appraisalId);
      const { sid } = await this.createChannelByOfferCode(offerCode);
      if (!isSameLogin()) return;
      this.store.patchState({
        currentChannelSid: sid,
        currentMode: ChatViewMode.CHANNEL_MODE,
        addingChannelMode: false,
        hostAppraisalId: appraisalId,
      });
      if (sid) this.events.subscribeToUsersUpdatedOnChannel(sid);
    } catch (error) {
      if (isSameLogin()) this.handleError(error);
    }
  }

  async createChannelByOfferCode(offerCode: string): Promise<EnrichedChannel> {
    assertRequired(offerCode || null, 'createChannelByOfferCode: offerCode is required.');
    const tokenResponse = await this.startOfferChat(offerCode);
    const channel = await this.readStartedChannel(tokenResponse.data?.channelName);
    if (channel) return channel;
    return this.api.rejectChatError({
      frontendCode: ChatFrontendErrorCode.CHANNEL_MISSING,
      data: { tokenResponse, offerCode },
    });
  }

  async conditionallyCreateChannelByOfferCode(offerCode: string): Promise<void> {
    assertRequired(offerCode || null, 'offerCode is required.');
    this.init();
    const isSameLogin = sameStill(() => this.login);
    await this.starting;
    if (!isSameLogin() || this.store.offerChatExists(offerCode)) return;
    try {
      await this.createChannelByOfferCode(offerCode);
    } catch (error) {
      if (isSameLogin()) this.handleError(error);
    }
  }

  async getOrCreateOfferCode(appraisalId: Id): Promise<string> {
    const open = this.appraisalStore.getAppraisal();
    if (sameId(open?.id, appraisalId) && open.offerCode) return open.offerCode;
    const appraisal = await this.appraisalApi.fetchAppraisal(appraisalId);
    return appraisal?.offerCode ?? this.createOfferCode(appraisalId);
  }

  private async createOfferCode(appraisalId: Id): Promise<string> {
    // The trade desk takes the prices that the back end has.
    await this.appraisalStore.flushPendingSave();
    this.appraisalApi.invalidateAppraisal({ id: appraisalId });
    const outcome = await this.changes.send<OfferCodeReply>({
      send: () => this.vehicleService.pushToTradeDesk(appraisalId),
      readBack: async () => {
        this.appraisalApi.invalidateAppraisal({ id: appraisalId });
        const code = (await this.appraisalApi.fetchAppraisal(appraisalId))?.offerCode;
        return code ? { status: 0, data: { code } } : null;
      },
    });
    const { status, data } = replyOf(outcome);
    if (status === 0 && data?.code) {
      void this.tellPushed(appraisalId).catch(logError);
      return data.code;
    }
    return this.api.rejectChatError({
      frontendCode: ChatFrontendErrorCode.CREATE_OFFER_CODE,
      backendKey: data?.status_code ?? null,
      status,
      message: data?.sender?.[0] ?? null,
    });
  }

  /** The trade desk may have closed it to changes. */
  private async tellPushed(appraisalId: Id): Promise<void> {
    await this.readLatest(appraisalId);
    const isOpen = this.appraisalStore.isOpen(Number(appraisalId));
    if (isOpen && this.readOnlyService.getState().isReadOnly) {
      this.notificationService.showWarning('chat.appraisalPushed', LONG);
    }
  }

  /** The page shows it, too. */
  private async readLatest(appraisalId: Id): Promise<Appraisal> {
    if (!this.appraisalStore.isOpen(Number(appraisalId))) {
      return this.appraisalApi.fetchLatest(appraisalId);
    }
    await this.appraisalStore.catchUp();
    return this.appraisalStore.getAppraisal();
  }

  private async startOfferChat(offerCode: string): Promise<OfferChatReply> {
    try {
      return await this.api.createTolvanTokenByOfferCode(offerCode);
    } catch (error) {
      throw chatError(error, ChatFrontendErrorCode.CREATE_TOKEN_BY_OFFER_CODE);
    }
  }

  private async readStartedChannel(name: string | undefined): Promise<EnrichedChannel | null> {
    try {
      return name ? await this.events.fetchChannelFromClientByName(name) : null;
    } catch (error) {
      throw chatError(error, ChatFrontendErrorCode.FETCH_CHANNEL_FROM_CLIENT_BY_NAME);
    }
  }

  // Reading and writing

  async handleChannelClick(channel: EnrichedChannel | null | undefined): Promise<void> {
    if (!channel?.sid) return;
    const opening = ++this.openings;
    // Of several clicks in a row only the last one opens its conversation.
    const isWanted = () => opening === this.openings;
    this.store.patchState({ isLoadingSelectedChannel: true, openingChannelSid: channel.sid });
    try {
      const fresh = await this.events.fetchChannel(channel.sid);
      if (!isWanted()) return;
      const hasAlike = (channel.alikeChannelsCount ?? 0) > 1;
      this.store.replaceOrAppendChannels([fresh], {
        currentChannelSid: fresh.sid,
        currentMode: hasAlike ? ChatViewMode.CONVO_SELECT : ChatViewMode.CHANNEL_MODE,
        isLoadingSelectedChannel: false,
        openingChannelSid: null,
      });
      if (fresh.sid) this.events.subscribeToUsersUpdatedOnChannel(fresh.sid);
    } catch {
      if (!isWanted()) return;
      this.store.patchState({ isLoadingSelectedChannel: false, openingChannelSid: null });
      this.notificationService.showError('chat.notOpened');
    }
  }

  async conditionallySetAllMessagesConsumed(
    channel: EnrichedChannel | null | undefined,
  ): Promise<void> {
    if (!channel?.hasUnreadMessages || !channel.sid) return;
    if (this.store.getState().isSettingMessagesReadOnCurrentChannel) return;
    await this.events.convoRefSetAllMessagesReadOnConversation(channel.sid);
  }

  /** A text that wasn't taken has to go back to the user. */
  async sendMessageOnCurrentChannel(text: string): Promise<Outcome<unknown>> {
    const channel = this.store.getState().channelData?.currentChannel;
    if (!channel?.sid) return { kind: 'refused', error: null };
    const isArchived = channel.isArchivedForCurrentUser;
    if (isArchived) this.store.patchState({ isLoadingSelectedChannel: true });
    const { unheard } = this.store;
    const before = unheard.get(channel.name);
    const message = before?.text === text ? before : { text, once: `message ${++this.messages}` };
    let alikeBefore = 0;
    const send = () => {
      alikeBefore = this.countOwn(text, channel);
      return this.sendTo(channel, text);
    };
    const outcome = await this.changes.send<unknown>({
      once: message.once,
      send: () => this.texts.send(send, channel.name),
      readBack: async () => {
        // Messages come by another way than answers, and may be faster.
        if (this.countOwn(text, channel) <= alikeBefore) await this.reload(channel);
        return this.countOwn(text, channel) > alikeBefore || null;
      },
    });
    if (isArchived) this.store.patchState({ isLoadingSelectedChannel: false });
    if (outcome.kind === 'unknown') unheard.set(channel.name, message);
    if (outcome.kind === 'taken') this.store.showActiveChannels();
    return outcome;
  }

  async submitMessageForChannel(
    message: string | null,
    tolvanId: Id | null | undefined,
    offerCode: string | null | undefined,
  ): Promise<void> {
    if (!tolvanId) throw new Error('MISSING APPRAISAL ID');
    if (!offerCode) throw new Error('MISSING OFFER CODE');
    const path = `chat/message/${encodeURIComponent(offerCode)}`;
    const body = { identity: this.store.getState().identity, message: message ?? '' };
    const reply = await firstValueFrom(this.tolvanService.postRequest<TolvanReply>(path, body));
    // The back end refuses with a good answer.
    if (reply?.status > 0) throw new Error('The message was refused.');
  }

  private async reload({ name }: EnrichedChannel): Promise<void> {
    const sid = ChatChannel.findByName(name, this.store.allChannels)?.sid;
    if (sid) this.store.replaceOrAppendChannels([await this.events.fetchChannel(sid)]);
  }

  private countOwn(text: string, { name }: EnrichedChannel): number {
    const messages = ChatChannel.findByName(name, this.store.allChannels)?.messages ?? [];
    return messages.filter(({ author, body }) => author === this.userId && body === text).length;
  }

  /**
   * Stays with the conversation that the text was written in, whatever is open by now. A text that
   * was given up and back to the user doesn't follow when the conversation comes after all.
   */
  private sendTo(channel: EnrichedChannel, text: string): Observable<void> {
    const target = channel.isArchivedForCurrentUser
      ? this.archiveAndReplaceOne(channel, false)
      : Promise.resolve(channel);
    const send = (found: EnrichedChannel | null) => {
      if (!found?.sid) throw new Error('The conversation is still archived.');
      const { attributes, sid } = found;
      return attributes?.offer_code
        ? this.submitMessageForChannel(text, attributes.tolvan_id, attributes.offer_code)
        : this.events.convoRefSendMessage(text, sid).catch(asUnanswered);
    };
    return from(target).pipe(concatMap(send));
  }

  // Archiving

  /** Answers the conversation as it is afterwards; nothing when it failed, which the user is told. */
  async archiveAndReplaceOne(
    channel: EnrichedChannel | null | undefined,
    isArchived: boolean,
    extra: Extra = {},
  ): Promise<EnrichedChannel | null> {
    if (!channel?.sid) throw new Error('channel is required');
    const isSameLogin = sameStill(() => this.login);
    try {
      return await this.move(channel.sid, isArchived, extra);
    } catch (error) {
      if (!isSameLogin()) return null;
      this.store.patchState({ isLoadingSelectedChannel: false });
      // Without an answer the conversation stays open: the next try may go well.
      const unanswered = textOfError(error, '');
      if (unanswered) this.notificationService.showError(unanswered);
      else this.handleError(error);
      return null;
    }
  }

  /** Answers whether all of them have moved. */
  async archiveAndReplaceMany(
    channels: EnrichedChannel[],
    isArchived: boolean,
    extra: Extra = {},
  ): Promise<boolean> {
    const moved = await Promise.all(
      channels.map((channel) => this.archiveAndReplaceOne(channel, isArchived, extra)),
    );
    return !moved.includes(null);
  }

  toggleArchivedOnCurrentChannelAsync(): void {
    const channel = this.store.getState().channelData?.currentChannel;
    if (!channel) return;
    if ((channel.alikeChannelsCount ?? 0) > 1) {
      this.toggleArchivedOnAlikeConversations();
      return;
    }
    const isArchived = channel.isArchivedForCurrentUser;
    this.takeUntilDestroyed(this.confirm.confirmArchiveOne(isArchived)).subscribe(() => {
      void this.archiveAndLeave([channel], !isArchived);
    });
  }

  toggleArchivedOnAlikeConversations(): void {
    const channel = this.store.getState().channelData?.currentChannel;
    if (!channel) return;
    const isArchived = channel.isArchivedForCurrentUser;
    this.takeUntilDestroyed(this.confirm.confirmArchiveMany(isArchived)).subscribe(() => {
      const alike = this.store.channelsWithMatchingTolvanId(channel.attributes?.tolvan_id);
      void this.archiveAndLeave(alike, !isArchived);
    });
  }

  /** Leads back to the list, unless the user has gone on to another conversation by then. */
  private async archiveAndLeave(channels: EnrichedChannel[], isArchived: boolean): Promise<void> {
    const isStillOpen = sameStill(() => this.store.getState().channelData?.currentChannel?.name);
    this.store.patchState({ isLoadingSelectedChannel: true });
    const isDone = await this.archiveAndReplaceMany(channels, isArchived);
    if (!this.store.getState().openingChannelSid)
      this.store.patchState({ isLoadingSelectedChannel: false });
    if (!isStillOpen() || !isDone) return;
    this.store.patchState({
      currentChannelSid: null,
      dropdownOpen: false,
      currentMode: ChatViewMode.LIST_MODE,
    });
  }

  /** Follows a purchase: a failure told here would seem to be that of the purchase. */
  archiveMarketplaceChannel(listingId: Id, isArchived: boolean): void {
    const sid = this.store.getChannelByListingId(listingId)?.sid;
    if (sid) this.move(sid, isArchived, {}).catch(logError);
  }

  private move(sid: string, isArchived: boolean, extra: Extra): Promise<EnrichedChannel | null> {
    return isArchived ? this.archive(sid, extra) : this.unarchive(sid, extra);
  }

  private async archive(sid: string, extra: Extra): Promise<EnrichedChannel | null> {
    const archived = await this.api.archiveChannel(sid);
    this.store.setChannelArchivedBySid(sid, true, extra);
    return archived;
  }

  private async unarchive(sid: string, extra: Extra): Promise<EnrichedChannel | null> {
    const channel = await this.api.unarchiveChannel(sid);
    // The user may have gone on to another conversation.
    const isOpen = this.store.getState().currentChannelSid === sid;
    const successor = isOpen ? { currentChannelSid: channel.sid } : {};
    this.store.replaceOldChannel(sid, channel, { ...extra, ...successor });
    if (channel.sid) await this.events.fetchConversationRef(channel.sid);
    return channel;
  }

  // The window

  /** Areas that only start chats don't bring the views along. */
  private async showInFrame(): Promise<void> {
    const { ChatFrameService } = await import('../window/chat-frame.service');
    this.injector.get(ChatFrameService);
  }

  toggleMinimized(): void {
    this.setMinimized(!this.store.getState().isMinimized);
  }

  setMinimized(isMinimized: boolean): void {
    this.store.patchState({ isMinimized, searchTerm: null });
  }

  setIsMarketplaceBuyerContext(isMarketplaceBuyerContext: boolean): void {
    this.store.patchState({ isMarketplaceBuyerContext });
  }

  userPhoto$(identity: string): Observable<string | null> {
    return this.events
      .select$(({ photosByIdentity }) => photosByIdentity[identity])
      .pipe(map((photo) => photo ?? null));
  }

  logState(): void {
    this.store.logState();
  }
}

/** The conversation service never says that a message didn't get through. */
function asUnanswered(error: unknown): never {
  throw new HttpErrorResponse({ status: 0, error });
}

/**
 * What already is a chat error keeps the code of its own step. Of others only the description is
 * kept: addresses carry the user's key, and chat errors are logged.
 */
function chatError(error: unknown, frontendCode: ChatFrontendErrorCode | null): ChatError {
  if (error instanceof ChatError) return error;
  const response = describeFailure(error);
  return ChatError.create({ frontendCode, message: response.detail, response });
}
