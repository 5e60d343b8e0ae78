import { EMPTY, map } from 'rxjs';
import { noticesAllowed$ } from './notice-permission';
import type { WebPushClient } from './web-push-client';

/** On one machine nobody sends anything, but the device can be registered. */
export const pushClient: WebPushClient = {
  tokens$: noticesAllowed$().pipe(map(() => `local-${crypto.randomUUID()}`)),
  messages$: EMPTY,
};
