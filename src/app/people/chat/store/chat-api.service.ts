/*
 * Fetches chat tokens, opens the conversation client and reads, starts, archives and restores
 * channels. Reads go straight to the Vexa API, while changes go through ChangeSender together with
 * a readBack that looks up whether the change has taken place. Channel records become enriched
 * channels for the identity held here, so that identity should be set before channels are fetched.
 * Several kinds of refusal are turned into a ChatError whose frontendCode names the step that
 * failed.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { CommonLogType } from '@app/core/common/constants';
import { environment } from '@app/core/platform/environment';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { describeFailure } from '@app/core/session/http/errors';
import { inTime } from '@app/core/session/http/in-time';
import { replyOf } from '@app/core/session/http/outcome';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isRecord } from '@app/core/utils/records';
import { firstValueFrom } from 'rxjs';
import { ChatFrontendErrorCode } from './chat-codes';
import { ChatEndpoints } from './chat-endpoints';
import { ChatError } from './chat-error';
import type { ConversationClient } from './conversation-client';
import { EnrichedChannel } from './enriched-channel';
import type { VexaChannel } from './vexa-chat-records';

export interface TwilioTokenReply {
  data: { token: string; identity: string };
}

export type OfferChatReply = TolvanReply<{ channelName?: string; status_code?: string }>;

/** The chat's door to the back ends and to the conversation service. */
@Injectable({ providedIn: 'root' })
export class ChatApiService {
  private readonly vexaApi = inject(VexaApiService);
  private readonly vexaService = inject(VexaService);
  private readonly tolvanService = inject(TolvanService);
  private readonly brontideService = inject(BrontideService);

  private readonly changes = inject(ChangeSender);

  /**
   * Read each time a channel is built. Channels built while it is null, or before it changes, are
   * not updated by setUserId.
   */
  private identity: string | null = null;

  /** The chat identity that unread messages are counted for. */
  get userId(): string | null {
    return this.identity;
  }

  setUserId(identity: string | null): void {
    this.identity = identity;
  }

  async getTwilioToken(): Promise<TwilioTokenReply> {
    try {
      const endpoint = ChatEndpoints.twilioToken();
      // The await is needed: without it a failed request would leave the method before the catch
      // could turn it into a ChatError.
      return await firstValueFrom(this.vexaApi.getJson<TwilioTokenReply>({ endpoint }));
    } catch (error) {
      console.error('GET TWILIO TOKEN', describeFailure(error));
      return this.rejectChatError(refusal(ChatFrontendErrorCode.GET_TWILIO_TOKEN, error));
    }
  }

  /**
   * Resolves only when the client has reported 'initialized', so callers never hold one that is
   * still starting.
   */
  async createClientAsync(token: string): Promise<ConversationClient> {
    const client = await connect(token);
    const ready = new Promise<void>((resolve, reject) => {
      // The first state reported decides. Anything but 'initialized' rejects, and later changes
      // have no effect on a promise already settled.
      client.on('stateChanged', (state) => {
        if (state === 'initialized') resolve();
        else reject(new Error('Client initialization failed'));
      });
    });
    try {
      await inTime(ready);
      return client;
    } catch (error) {
      // The caller never receives this client, so it has to be closed here or it would stay
      // connected with no owner. A failure to shut down is swallowed so that the first error is
      // the one thrown.
      client.shutdown().catch(() => undefined);
      throw error;
    }
  }

  async createTolvanTokenByOfferCode(offerCode: string): Promise<OfferChatReply> {
    const { user } = this.vexaService;
    const body = {
      name: user?.profile.contact_name,
      title: 'title title',
      logo: user?.profile.image_thumb,
      userId: user?.id,
      email: user?.email,
      phone: user?.profile.contact_phone,
    };
    const outcome = await this.changes.send<OfferChatReply>({
      send: () =>
        this.tolvanService.postRequest(`chat/initiate/${encodeURIComponent(offerCode)}`, body),
      // Looks for the chat among the active channels instead of posting again. It must be an
      // inventory consultant chat with the same offer code, as other chats may concern the same
      // offer.
      readBack: async () => {
        const channels = await this.fetchActiveChannels();
        const started = channels.find(
          (channel) =>
            channel.isInventoryConsultantChat && channel.attributes?.offer_code === offerCode,
        );
        // Built to look like a good reply: status 0 passes the check below, and a null name
        // becomes undefined to fit the optional field. With no such channel the result is
        // undefined, meaning no trace of the change.
        return started && { status: 0, data: { channelName: started.name ?? undefined } };
      },
    });
    const reply = replyOf(outcome);
    // This back end can refuse within a successful HTTP answer. A reply of status 1 with
    // status_code 'chat.user_not_at_appraisals_dealership' is rejected here, with that code as the
    // backendKey; status 0 is passed on to the caller.
    if (reply.status > 0) {
      return this.rejectChatError({
        frontendCode: ChatFrontendErrorCode.CREATE_TOKEN_BY_OFFER_CODE,
        backendKey: reply.data?.status_code ?? null,
        response: reply,
        status: reply.status,
      });
    }
    return reply;
  }

  async fetchChannel(sid: string): Promise<EnrichedChannel> {
    return this.toEnrichedChannel(await this.readChannel(sid));
  }

  archiveChannel(sid: string): Promise<EnrichedChannel> {
    const endpoint = ChatEndpoints.archiveChannel(sid);
    return this.moveChannel(sid, endpoint, true, ChatFrontendErrorCode.ARCHIVE_CHANNEL);
  }

  unarchiveChannel(sid: string): Promise<EnrichedChannel> {
    const endpoint = ChatEndpoints.unarchiveChannel(sid);
    return this.moveChannel(sid, endpoint, false, ChatFrontendErrorCode.UNARCHIVE_CHANNEL);
  }

  fetchActiveChannels(): Promise<EnrichedChannel[]> {
    return this.fetchChannels(ChatEndpoints.activeChannels(), false);
  }

  fetchArchivedChannels(): Promise<EnrichedChannel[]> {
    return this.fetchChannels(ChatEndpoints.archivedChannels(), true);
  }

  /**
   * Keeps the archived flag that comes from the record. The lists override it in
   * toEnrichedChannels, while single reads and moves rely on it.
   */
  toEnrichedChannel(record: VexaChannel): EnrichedChannel {
    return EnrichedChannel.fromVexaChannel(record, this.identity);
  }

  /**
   * The flag is written after the spread so that it wins over the record's own: a record saying
   * false in the archived list still ends up true.
   */
  toEnrichedChannels(records: VexaChannel[], isArchivedForCurrentUser: boolean): EnrichedChannel[] {
    return records.map((record) => ({
      ...this.toEnrichedChannel(record),
      isArchivedForCurrentUser,
    }));
  }

  writeToErrorLog(error: ChatError): void {
    this.brontideService.writeToCommonLog(CommonLogType.CHAT_ERROR, error);
  }

  /**
   * Typed as Promise<never>, so that a method can return it whatever its own result type is.
   */
  rejectChatError(fields: Partial<ChatError>): Promise<never> {
    return Promise.reject(ChatError.create(fields));
  }

  private async fetchChannels(endpoint: string, isArchived: boolean): Promise<EnrichedChannel[]> {
    const records = await firstValueFrom(this.vexaApi.getJson<VexaChannel[]>({ endpoint }));
    return this.toEnrichedChannels(records, isArchived);
  }

  /**
   * Shared by archiving and unarchiving, which differ in the endpoint, the flag expected
   * afterwards and the error code.
   */
  private async moveChannel(
    sid: string,
    endpoint: string,
    isArchived: boolean,
    frontendCode: ChatFrontendErrorCode,
  ): Promise<EnrichedChannel> {
    const outcome = await this.changes.send({
      send: () => this.vexaApi.postJson<VexaChannel>({ endpoint }),
      readBack: async () => {
        const record = await this.readChannel(sid);
        // The record proves the change only if its flag already has the wanted value. When
        // archiving, a record still saying false gives null, which must not pass for success.
        return record.is_archived_for_current_user === isArchived ? record : null;
      },
    });
    // Only a refusal becomes a ChatError here; any other outcome is left to replyOf.
    if (outcome.kind === 'refused') {
      return this.rejectChatError(refusal(frontendCode, outcome.error));
    }
    return this.toEnrichedChannel(replyOf(outcome));
  }

  private readChannel(sid: string): Promise<VexaChannel> {
    return firstValueFrom(this.vexaApi.getJson({ endpoint: ChatEndpoints.channel(sid) }));
  }
}

/** The service's own client is heavy, and a machine without it has a stand-in. */
async function connect(token: string): Promise<ConversationClient> {
  const url = environment.conversationsUrl;
  if (url) return (await import('./socket-client')).createConversationClient(token, url);
  return (await import('./twilio-client')).createConversationClient(token);
}

/**
 * Collects the fields of a ChatError from whatever was thrown. A 403 with the body { error_code:
 * 'chat_disabled' } gives backendCode 'chat_disabled' and status 403. An error that is not an HTTP
 * response gives null for code, status and response.
 */
function refusal(frontendCode: ChatFrontendErrorCode, error: unknown): Partial<ChatError> {
  const response = error instanceof HttpErrorResponse ? error.error : null;
  // The body can be of any shape, such as text or null, so it is checked before the code is read,
  // and a code that is not a string is dropped.
  const code = isRecord(response) ? response['error_code'] : null;
  return {
    frontendCode,
    backendCode: typeof code === 'string' ? code : null,
    message: describeFailure(error).detail,
    status: error instanceof HttpErrorResponse ? error.status : null,
    response,
  };
}
