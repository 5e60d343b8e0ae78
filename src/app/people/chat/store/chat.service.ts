import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, Injector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { logError } from '@app/core/session/http/errors';
import { type Outcome, textOfError } from '@app/core/session/http/outcome';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { sameStill } from '@app/core/utils/still';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { Observable, concatMap, firstValueFrom, from, fromEvent, map } from 'rxjs';
import { ChatChannel } from './chat-channel';
import { ChatViewMode } from './chat-codes';
import { ChatConfirmService } from './chat-confirm.service';
import type { ChatState } from './chat-state';
import { ChatStarter } from './chat-starter';
import type { EnrichedChannel } from './enriched-channel';

type Id = number | string;
type Extra = Partial<ChatState>;
const REPLIES = 'chat replies';

/** The chat as other areas see it. What happens in it stands in `ChatStore`. */
@Injectable({ providedIn: 'root' })
export class ChatService extends ChatStarter {
  private readonly confirm = inject(ChatConfirmService);
  private readonly corner = inject(ChatCornerService);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly tolvanService = inject(TolvanService);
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

  private readonly texts = new ChangeQueue();
  private messages = 0;

  constructor() {
    super();
    this.userScope.onEnd(() => {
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
    void this.connect();
    this.events.init();
  }

  private keepReplies(): void {
    if (this.didInit) this.unsentChanges.keep(REPLIES, [...this.store.drafts]);
  }

  // Starting conversations

  async startChat(appraisalId: Id | null | undefined): Promise<void> {
    // A user may be faster than the start after the login.
    this.init();
    if (this.store.getState().isMinimized) this.toggleMinimized();
    // A conversation that was asked for before and is still on its way must not take over.
    this.store.patchState({ isLoadingSelectedChannel: false, openingChannelSid: null });
    if (!(await this.connect())) return;
    const channel = this.findChannelAbout(appraisalId);
    if (channel) {
      this.events.setCurrentChannelBySid(channel.sid);
      this.store.patchState({ currentMode: ChatViewMode.CHANNEL_MODE, addingChannelMode: false });
    } else if (appraisalId) {
      await this.createChannelByAppraisalId(appraisalId);
    }
  }

  /** A seller wants the trade desk, never one of the dealers who ask about the same vehicle. */
  private findChannelAbout(appraisalId: Id | null | undefined): EnrichedChannel | undefined {
    const channels = this.store.channelsWithMatchingTolvanId(appraisalId);
    const consultantChat = channels.find((channel) => channel.isInventoryConsultantChat);
    const isBuyer = this.store.getState().isMarketplaceBuyerContext;
    return consultantChat ?? (isBuyer ? channels[0] : undefined);
  }

  // Reading and writing

  async handleChannelClick(channel: EnrichedChannel | null | undefined): Promise<void> {
    if (!channel?.sid) return;
    // Of several clicks in a row only the last one opens its conversation.
    const isWanted = () => this.store.getState().openingChannelSid === channel.sid;
    this.store.patchState({
      isLoadingSelectedChannel: true,
      openingChannelSid: channel.sid,
      addingChannelMode: false,
    });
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
    const isSameLogin = sameStill(() => this.userScope.current);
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
