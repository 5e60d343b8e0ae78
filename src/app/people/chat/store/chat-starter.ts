/*
 * Opens a conversation with the trade desk about an appraisal. The path leads from the appraisal
 * to its offer code, which is created by pushing the vehicle if there is none, then to a token
 * reply that names the channel, and last to the channel fetched through the client. The `begun`
 * field ties the steps together: it stops a second start for the same appraisal and tells a
 * running one whether it has been overtaken. Failures carry the code of the step in which they
 * occurred.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { replyOf } from '@app/core/session/http/outcome';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { sameStill } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { merge } from 'rxjs';
import { ChatFrontendErrorCode, ChatViewMode } from './chat-codes';
import { ChatConnection } from './chat-connection';
import { toChatError } from './chat-error';
import type { EnrichedChannel } from './enriched-channel';

type Id = number | string;
/** For what stands beside a conversation that has just opened. */
const LONG = { timeoutInMs: 8_000 };

/**
 * A reply counts as a success only with status 0 and a `code`; otherwise `status_code` and the
 * first `sender` text describe the failure.
 */
type OfferCodeReply = TolvanReply<{ code?: string; status_code?: string; sender?: string[] }>;

/** Starts conversations about appraisals, which takes these to the trade desk. */
export abstract class ChatStarter extends ChatConnection {
  protected readonly changes = inject(ChangeSender);
  protected readonly notificationService = inject(NotificationService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly readOnlyService = inject(AppraisalReadOnlyService);
  private readonly vehicleService = inject(VehicleService);

  /** The conversation that is being made: who presses twice means one. */
  private begun: { appraisalId: Id } | null = null;

  /**
   * This subscription is bound to the life of the service, not to a login, so `teardown` leaves it
   * running.
   */
  constructor() {
    super();
    // An appraisal's actions ask before there is a window.
    merge(this.readOnlyService.state$, this.appraisalStore.appraisal$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.followRights());
  }

  override teardown(): void {
    // Makes a creation under way lose its `isLatest`, so it neither opens a channel nor shows an
    // error after the login has ended.
    this.begun = null;
    super.teardown();
  }

  async createChannelByAppraisalId(appraisalId: Id): Promise<void> {
    this.store.setAddingChannelMode(true);
    // The mode is set before this check, so a second press brings the waiting view back while the
    // first request goes on.
    if (sameId(this.begun?.appraisalId, appraisalId)) return;
    // A new object for each request, so that two requests for the same appraisal are still told
    // apart by `isLatest`.
    this.begun = { appraisalId };
    const isLatest = sameStill(() => this.begun);
    // Whoever asks for another conversation meanwhile wants to see that one.
    const isWanted = () => isLatest() && this.store.getState().addingChannelMode;
    try {
      // The page may be old, and the conversation takes the vehicle to the trade desk.
      if (!this.readOnlyService.mayAskTradeDesk(await this.readLatest(appraisalId))) {
        this.notificationService.showError('chat.appraisalClosed');
        if (isWanted()) this.store.setAddingChannelMode(false);
        return;
      }
      // From here on the conversation is made even if the user leaves the waiting view; it is just
      // not opened then.
      const offerCode = await this.getOrCreateOfferCode(appraisalId);
      const { sid } = await this.createChannelByOfferCode(offerCode);
      if (!isWanted()) return;
      this.store.patchState({
        currentChannelSid: sid,
        currentMode: ChatViewMode.CHANNEL_MODE,
        addingChannelMode: false,
        hostAppraisalId: appraisalId,
      });
      // Follows the patch, because the subscription only goes ahead for the sid that the store
      // names as current.
      if (sid) this.events.subscribeToUsersUpdatedOnChannel(sid);
    } catch (error) {
      if (isWanted()) this.handleError(error);
    } finally {
      // An overtaken request must not clear the mark of the one that replaced it.
      if (isLatest()) this.begun = null;
    }
  }

  /**
   * Resolves only with a channel that the client can reach. No name in the reply and no channel
   * under that name both end in `CHANNEL_MISSING`, with the reply attached for finding the cause.
   */
  async createChannelByOfferCode(offerCode: string): Promise<EnrichedChannel> {
    assertRequired(offerCode || null, 'createChannelByOfferCode: offerCode is required.');
    const tokenResponse = await this.api
      .createTolvanTokenByOfferCode(offerCode)
      .catch(failAt(ChatFrontendErrorCode.CREATE_TOKEN_BY_OFFER_CODE));
    const name = tokenResponse.data?.channelName;
    const channel =
      name &&
      (await this.events
        .fetchChannelFromClientByName(name)
        .catch(failAt(ChatFrontendErrorCode.FETCH_CHANNEL_FROM_CLIENT_BY_NAME)));
    if (channel) return channel;
    return this.api.rejectChatError({
      frontendCode: ChatFrontendErrorCode.CHANNEL_MISSING,
      data: { tokenResponse, offerCode },
    });
  }

  async conditionallyCreateChannelByOfferCode(offerCode: string): Promise<void> {
    assertRequired(offerCode || null, 'offerCode is required.');
    this.init();
    await this.connect();
    // Has to wait for `connect`, which loads the channel lists; before that an existing
    // conversation would look like a new one.
    if (this.store.offerChatExists(offerCode)) return;
    // Taken after connecting, so an error is shown only to the login that asked for the
    // conversation.
    const isSameLogin = sameStill(() => this.userScope.current);
    try {
      await this.createChannelByOfferCode(offerCode);
    } catch (error) {
      if (isSameLogin()) this.handleError(error);
    }
  }

  /**
   * Looks for a code in the open appraisal, then in the fetched one, and pushes the vehicle only
   * if neither has it.
   */
  async getOrCreateOfferCode(appraisalId: Id): Promise<string> {
    const open = this.appraisalStore.getAppraisal();
    if (sameId(open?.id, appraisalId) && open.offerCode) return open.offerCode;
    const appraisal = await this.appraisalApi.fetchAppraisal(appraisalId);
    return appraisal?.offerCode ?? this.createOfferCode(appraisalId);
  }

  private followRights(): void {
    const appraisal = this.appraisalStore.getAppraisal();
    const currentAppraisalIsReadOnly = !this.readOnlyService.mayAskTradeDesk(appraisal);
    // Both sources emit often; the store is patched only when the right itself has changed.
    if (currentAppraisalIsReadOnly === this.store.getState().currentAppraisalIsReadOnly) return;
    this.store.patchState({ currentAppraisalIsReadOnly });
  }

  private async createOfferCode(appraisalId: Id): Promise<string> {
    // The trade desk takes the prices that the back end has.
    await this.appraisalStore.flushPendingSave();
    const outcome = await this.changes.send<OfferCodeReply>({
      send: () => this.vehicleService.pushToTradeDesk(appraisalId),
      // Gives what the back end holds in the shape of a reply: status 0 with the code if there is
      // one, else null.
      readBack: async () => {
        const { offerCode: code } = await this.appraisalApi.fetchLatest(appraisalId);
        return code ? { status: 0, data: { code } } : null;
      },
    });
    const { status, data } = replyOf(outcome);
    if (status === 0 && data?.code) {
      // Not awaited, so the conversation opens without waiting for the page to refresh; a failure
      // is only logged.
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
    // Refreshes first, so that the read-only state asked below reflects the push. The warning is
    // left out if the user has moved to another appraisal.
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
    // An open appraisal is brought up to date in the store and then read from there, so the page
    // and the caller see the same one.
    await this.appraisalStore.catchUp();
    return this.appraisalStore.getAppraisal();
  }
}

/**
 * Makes a handler for `catch` that rethrows. Its type `never` leaves the type of the awaited
 * result unchanged.
 */
const failAt =
  (step: ChatFrontendErrorCode) =>
  (error: unknown): never => {
    throw toChatError(error, step);
  };
