import { HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';

export type Reply = HttpResponse<unknown> | HttpErrorResponse;

/** A reply as plain data, in which form a phone shell keeps it too. */
export interface StoredReply {
  readonly url: string | null;
  readonly status: number;
  readonly statusText: string;
  readonly headers: Readonly<Record<string, string[]>>;
  readonly body?: unknown;
  /** Only failures have it. */
  readonly error?: unknown;
  readonly name?: string;
  readonly message?: string;
}

export interface CacheEntry {
  readonly response: StoredReply;
  /** When the reply was stored or imported, in milliseconds since 1970. */
  readonly lastRead: number;
}

/** By request key. */
export type CacheEntries = Record<string, CacheEntry>;

export function storeReply(reply: Reply): StoredReply {
  const { url, status, statusText } = reply;
  const common = { url, status, statusText, headers: plainHeaders(reply.headers) };
  if (reply instanceof HttpResponse) return { ...common, body: structuredClone(reply.body) };
  const { name, message } = reply;
  return { ...common, error: structuredClone(reply.error), name, message };
}

/** Every read makes a new reply, so that no caller can change what the next one gets. */
export function restoreReply(stored: StoredReply): Reply {
  const { status, statusText } = stored;
  const init = {
    status,
    statusText,
    headers: new HttpHeaders(stored.headers),
    url: stored.url ?? undefined,
  };
  return 'error' in stored
    ? new HttpErrorResponse({ ...init, error: structuredClone(stored.error) })
    : new HttpResponse({ ...init, body: structuredClone(stored.body) });
}

function plainHeaders(headers: HttpHeaders): Record<string, string[]> {
  return Object.fromEntries(headers.keys().map((name) => [name, headers.getAll(name) ?? []]));
}
