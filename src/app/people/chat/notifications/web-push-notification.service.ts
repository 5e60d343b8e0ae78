/*
 * Registers a browser for push and passes on the messages that arrive while the page is open. One
 * stream does both: a token comes in, is registered if it is new for this user, and then the
 * stream switches to the client's messages.
 */
import { Injectable } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { LocalSession } from '@app/core/platform/local-session';
import { describeFailure, logError } from '@app/core/session/http/errors';
import type { VexaUser } from '@app/core/session/model/user';
import { isPresent } from '@app/core/utils/values';
import { BehaviorSubject, defer, filter, of, switchMap, tap } from 'rxjs';
import { PushNotificationService } from './push-notification.service';
import type { WebPushClient } from './web-push-client';

@Injectable({ providedIn: 'root' })
export class WebPushNotificationService extends PushNotificationService {
  protected readonly service = 'firebase-web-push';

  /** What has arrived while the page was in front. */
  readonly currentMessage = new BehaviorSubject<unknown>(null);

  get isAvailable(): boolean {
    return environment.firebase.enabled && environment.platform !== 'mobile';
  }

  override async requestPermission(): Promise<void> {
    try {
      const answer = await Notification.requestPermission();
      if (answer !== 'granted') throw new Error(answer);
    } catch (error) {
      console.error('Unable to get permission to notify.', describeFailure(error));
    }
  }

  override setUp(user: VexaUser): void {
    if (!this.isAvailable) return;
    super.setUp(user);
    // Deferred, so the client's code is loaded only on subscription. With a token from an earlier
    // login, the stream starts from that token and needs the client just for its messages.
    const client$ = defer(loadClient);
    const token$ = this.token ? of(this.token) : client$.pipe(switchMap(({ tokens$ }) => tokens$));
    this.takeUntilDestroyed(token$)
      .pipe(
        filter(isPresent),
        tap((token) => {
          // Both checks matter: a new user with the old token has to be registered, and so has the
          // same user with a new token.
          const isKnown = this.isRegistered && token === this.token;
          if (!isKnown) this.register(token).catch(logError);
        }),
        switchMap(() => client$),
        switchMap(({ messages$ }) => messages$),
      )
      .subscribe({ next: (message) => this.currentMessage.next(message), error: logError });
  }

  override tearDown(): void {
    // Must run before super.tearDown, which sets user to null. The key is built from the user, and
    // afterwards it would end in "undefined" and miss the stored entry.
    if (this.user) LocalSession.removeItem(this.tokenKey);
    this.currentMessage.next(null);
    super.tearDown();
  }
}

async function loadClient(): Promise<WebPushClient> {
  const isLocal = !!environment.firebaseSignInUrl;
  const file = await (isLocal ? import('./local-push-client') : import('./firebase-push-client'));
  return file.pushClient;
}
