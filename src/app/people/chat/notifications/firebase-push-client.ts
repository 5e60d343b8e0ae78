import { environment } from '@app/core/platform/environment';
import { toQueryString } from '@app/core/utils/urls';
import { getApps, initializeApp } from 'firebase/app';
import { getMessaging, getToken, isSupported, onMessage } from 'firebase/messaging';
import { EMPTY, Observable, defer, from, switchMap } from 'rxjs';
import { noticesAllowed$ } from './notice-permission';
import type { WebPushClient } from './web-push-client';

// Loaded on first use, so that the vendor's code weighs on nobody's first page.

const { enabled, ...project } = environment.firebase;
const ifSupported = <T>(stream: () => Observable<T>): Observable<T> =>
  from(isSupported()).pipe(switchMap((isHere) => (isHere && enabled ? stream() : EMPTY)));
const messaging = () => getMessaging(getApps()[0] ?? initializeApp(project));

export const pushClient: WebPushClient = {
  tokens$: ifSupported(noticesAllowed$).pipe(switchMap(() => defer(fetchToken))),
  messages$: ifSupported(
    () => new Observable((observer) => onMessage(messaging(), (message) => observer.next(message))),
  ),
};

/** The worker shows what arrives while no page is in front. It learns the project from its address. */
async function fetchToken(): Promise<string> {
  const address = `/firebase-messaging-sw.js?${toQueryString(project, true)}`;
  const serviceWorkerRegistration = await navigator.serviceWorker.register(address, {
    scope: '/firebase-cloud-messaging-push-scope',
  });
  return getToken(messaging(), { serviceWorkerRegistration });
}
