import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { BaseService } from '@app/core/base/base-service';
import { failureKind } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { filter } from 'rxjs';
import { ChatApiService } from './chat-api.service';
import { ChatFrontendErrorCode, ChatViewMode } from './chat-codes';
import { toChatError } from './chat-error';
import { ChatEventService } from './chat-event.service';
import { ChatVisibilityService } from './chat-visibility.service';
import { ChatStore } from './chat.store';
import type { ConversationClient } from './conversation-client';

/** The chat's connection to the conversation service: one for each login. */
export abstract class ChatConnection extends BaseService {
  protected readonly store = inject(ChatStore);
  protected readonly api = inject(ChatApiService);
  protected readonly events = inject(ChatEventService);
  protected readonly visibility = inject(ChatVisibilityService);
  protected readonly userScope = inject(UserScope);
  private readonly router = inject(Router);

  private connection: Promise<boolean> | null = null;

  /**
   * Answers whether there is a client. Whoever asks after a failure has it made anew. Like all
   * answers, this one doesn't come any more once the user has gone.
   */
  connect(): Promise<boolean> {
    this.connection ??= this.initializeClient();
    return this.connection;
  }

  async initializeClient(): Promise<boolean> {
    const isSameLogin = sameStill(() => this.userScope.current);
    let step: ChatFrontendErrorCode = ChatFrontendErrorCode.CREATE_TWILIO_CLIENT;
    if (this.store.getState().currentMode === ChatViewMode.ERROR_DISPLAY) {
      this.store.setViewMode(ChatViewMode.LIST_MODE);
    }
    this.store.patchState({ isLoadingClient: true });
    try {
      const { data } = await this.api.getTwilioToken();
      this.store.patchState({ token: data.token, identity: data.identity });
      this.api.setUserId(data.identity);
      this.store.setUserIdentity(data.identity);
      const client = await this.api.createClientAsync(data.token);
      if (!isSameLogin()) {
        void client.shutdown();
        return nobody();
      }
      step = ChatFrontendErrorCode.INITIALIZE_CLIENT;
      this.setClient(client);
      this.events.subscribeToVexaUserPhotoUpdates();
      await this.events.subscribeToClientEvents();
      this.store.patchState({ isLoadingClient: false });
      return true;
    } catch (error) {
      if (!isSameLogin()) return nobody();
      this.connection = null;
      this.store.patchState({ isLoadingClient: false });
      this.handleError(toChatError(error, step));
      // Whoever logs in on a bad line has no icon yet to ask for another try.
      // Where the back end gives this user no token, asking again changes nothing.
      if (failureKind(error) !== 'refused') {
        const nextPage$ = this.router.events.pipe(
          filter((event) => event instanceof NavigationEnd),
        );
        this.takeUntilDestroyed(this.takeOne(nextPage$)).subscribe(() => void this.connect());
      }
      return false;
    }
  }

  setClient(client: ConversationClient | null): void {
    this.events.setClient(client);
    this.store.patchState({ hasClient: !!client });
    if (client) this.visibility.init();
    else this.visibility.tearDown();
  }

  teardown(): void {
    this.connection = null;
    this.store.clearState();
    this.endSubscriptions();
    this.events.tearDown();
    this.visibility.tearDown();
    this.api.setUserId(null);
    this.didInit = false;
  }

  handleError(error: unknown): void {
    const shown = toChatError(error, null);
    this.store.patchState({
      currentMode: ChatViewMode.ERROR_DISPLAY,
      error: shown,
      addingChannelMode: false,
    });
    console.error('Chat Error Handled', shown);
    this.api.writeToErrorLog(shown);
  }
}

/** What waits for it never goes on. */
const nobody = () => new Promise<never>(() => undefined);
