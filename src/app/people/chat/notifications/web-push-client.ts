import type { Observable } from 'rxjs';

/** How a browser gets notifications. */
export interface WebPushClient {
  /** The device's token once notices are allowed, and again when that changes. */
  readonly tokens$: Observable<string | null>;
  /** What arrives while the page is in front. */
  readonly messages$: Observable<unknown>;
}
