import { HttpErrorResponse, HttpEvent, HttpRequest, HttpResponse } from '@angular/common/http';
import { ApplicationRef, Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { UserScope } from '@app/core/state/user-scope';
import { hashText, urlPath } from '@app/core/utils/urls';
import { Observable, Subscriber, Subscription } from 'rxjs';
import { CacheEntries, Reply, StoredReply, restoreReply, storeReply } from './cache-entry';
import {
  CACHE_GROUPS,
  CacheFilter,
  CacheGroup,
  CacheTarget,
  matchesFilter,
  matchesGroup,
  toPrefixForm,
} from './cache-filters';
import { hostCache } from './host-cache';

const DEFAULT_MAX_AGE = 120_000;
/** Some replies never grow old, and each vehicle brings ten of its own. */
const MAX_ENTRIES = 300;

/** A request that others with the same key wait for. */
interface RequestUnderWay {
  readonly url: string;
  readonly waiters: Subscriber<HttpEvent<unknown>>[];
  /** Ends the request once nobody waits for it any more. */
  connection?: Subscription;
  hasRequester: boolean;
}

/** Keeps the replies of the requests that the group table names, and joins identical ones. */
@Injectable({ providedIn: 'root' })
export class RequestCacheService {
  configuration: readonly CacheGroup[] = CACHE_GROUPS;
  /** Off sends every request to its back end. */
  enabled = true;

  private entries: CacheEntries = {};
  private readonly underWay = new Map<string, RequestUnderWay>();
  private readonly injector = inject(Injector);

  constructor() {
    const preloaded = hostCache();
    if (preloaded?.request) {
      this.import(preloaded.request);
      delete preloaded.request;
    }
    // Its keys name neither user nor dealership.
    inject(UserScope).onEnd(() => this.tearDown());
    Object.assign(globalThis, { cacheStorage: this });
  }

  cacheable(request: HttpRequest<unknown>): boolean {
    return this.configuration.length === 0 || this.groupOf(request) !== undefined;
  }

  get(request: HttpRequest<unknown>): Reply | undefined {
    const key = requestKey(request);
    const entry = this.entries[key];
    if (!entry) return undefined;

    const maxAge = this.groupOf(request)?.maxAge ?? DEFAULT_MAX_AGE;
    if (entry.lastRead < Date.now() - maxAge) {
      delete this.entries[key];
      return undefined;
    }
    return restoreReply(entry.response);
  }

  put(request: HttpRequest<unknown>, reply: Reply): void {
    const key = requestKey(request);
    const response = storeReply(reply);
    this.entries[key] = { response, lastRead: Date.now() };
    this.dropOldest();

    const pending = this.underWay.get(key);
    this.underWay.delete(key);
    if (pending) answer(pending, response);
  }

  isPreCached(request: HttpRequest<unknown>): boolean {
    return this.underWay.has(requestKey(request));
  }

  setPreCached(request: HttpRequest<unknown>): void {
    this.mark(request);
  }

  /** Joins the identical request that is under way. */
  getPreCached(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return new Observable((waiter) => {
      const pending = this.underWay.get(requestKey(request)) ?? this.mark(request);
      pending.waiters.push(waiter);
      return () => {
        pending.waiters.splice(pending.waiters.indexOf(waiter), 1);
        this.endIfDeserted(pending);
      };
    });
  }

  /** Sends a request that others may join until its reply is there. */
  send(
    request: HttpRequest<unknown>,
    events$: Observable<HttpEvent<unknown>>,
  ): Observable<HttpEvent<unknown>> {
    return new Observable((requester) => {
      const pending = this.mark(request);
      pending.hasRequester = true;
      pending.connection = events$.subscribe({
        next: (event) => {
          if (event instanceof HttpResponse) this.settle(request, pending, event);
          requester.next(event);
        },
        error: (error: unknown) => {
          this.settle(request, pending, error);
          requester.error(error);
        },
        complete: () => requester.complete(),
      });
      return () => {
        pending.hasRequester = false;
        this.endIfDeserted(pending);
      };
    });
  }

  import(entries?: CacheEntries | null, touch = true): void {
    const now = Date.now();
    this.entries = Object.fromEntries(
      Object.entries(entries ?? {}).map(([key, entry]) => [
        key,
        touch ? { ...entry, lastRead: now } : entry,
      ]),
    );
  }

  export(...filters: CacheFilter[]): CacheEntries {
    if (filters.length === 0) return this.entries;
    return Object.fromEntries(
      Object.entries(this.entries).filter(([, { response }]) =>
        this.matchesAny(filters, response.url),
      ),
    );
  }

  exportUrls(...filters: CacheFilter[]): string[] {
    const urls = Object.values(this.export(...filters)).map(({ response }) =>
      toPrefixForm(response.url ?? ''),
    );
    return [...new Set(urls)].sort();
  }

  /** For a phone shell that hands over its cache together with the page to start on. */
  async bootstrap(entries: CacheEntries, url: string): Promise<void> {
    this.import(entries);
    await this.injector.get(Router).navigateByUrl(url);
    this.injector.get(ApplicationRef).tick();
  }

  /**
   * Drops kept replies, and cuts matching requests under way loose: their reply reaches those who
   * wait for it already, and whoever asks from now on gets a fresh one. A filter with a method never
   * matches here, so one appraisal is dropped by "tolvan:/quorprice/appraisal/" and its id.
   */
  invalidate(...filters: CacheFilter[]): void {
    for (const key of Object.keys(this.export(...filters))) delete this.entries[key];
    for (const [key, { url }] of this.underWay) {
      if (filters.length === 0 || this.matchesAny(filters, url)) this.underWay.delete(key);
    }
  }

  tearDown(): void {
    this.invalidate();
  }

  private dropOldest(): void {
    const entries = Object.entries(this.entries);
    if (entries.length <= MAX_ENTRIES) return;
    const [key] = entries.reduce((a, b) => (b[1].lastRead < a[1].lastRead ? b : a));
    delete this.entries[key];
  }

  private mark(request: HttpRequest<unknown>): RequestUnderWay {
    const pending = { url: request.urlWithParams, waiters: [], hasRequester: false };
    this.underWay.set(requestKey(request), pending);
    return pending;
  }

  private settle(request: HttpRequest<unknown>, pending: RequestUnderWay, reply: unknown): void {
    const isCurrent = this.underWay.get(requestKey(request)) === pending;
    if (isCurrent && isBackEndReply(reply)) return this.put(request, reply);
    if (isCurrent) this.underWay.delete(requestKey(request));
    if (reply instanceof HttpResponse) return answer(pending, storeReply(reply));
    for (const waiter of waitersOf(pending)) waiter.error(reply);
  }

  private endIfDeserted(pending: RequestUnderWay): void {
    if (pending.hasRequester || pending.waiters.length > 0) return;
    pending.connection?.unsubscribe();
    for (const [key, current] of this.underWay) {
      if (current === pending) this.underWay.delete(key);
    }
  }

  private groupOf(request: HttpRequest<unknown>): CacheGroup | undefined {
    const target: CacheTarget = { url: request.urlWithParams, method: request.method };
    return this.configuration.find((group) => matchesGroup(group, target, this.configuration));
  }

  private matchesAny(filters: CacheFilter[], url: string | null): boolean {
    return filters.some((filter) => matchesFilter(filter, { url: url ?? '' }, this.configuration));
  }
}

/** Headers are no part of it, and repeated parameters stay apart. */
function requestKey(request: HttpRequest<unknown>): string {
  const { method, params, body } = request;
  const url = urlPath(request.url);
  const query = request.url.slice(url.length);
  const values = params.keys().map((name) => [name, params.getAll(name)]);
  return hashText(JSON.stringify({ url, method, query, params: values, body }));
}

/** Last joined first, each with a copy of its own. */
function answer(pending: RequestUnderWay, response: StoredReply): void {
  for (const waiter of waitersOf(pending)) {
    const reply = restoreReply(response);
    if (reply instanceof HttpErrorResponse) {
      waiter.error(reply);
    } else {
      waiter.next(reply);
      waiter.complete();
    }
  }
}

function waitersOf(pending: RequestUnderWay): Subscriber<HttpEvent<unknown>>[] {
  return [...pending.waiters].reverse();
}

/** A failed connection says nothing about the next attempt, so it isn't kept. */
function isBackEndReply(reply: unknown): reply is Reply {
  if (reply instanceof HttpErrorResponse) return reply.status !== 0;
  return reply instanceof HttpResponse;
}
