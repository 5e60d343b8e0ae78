/*
 * Turns a partial description of a call into a request of Angular's HTTP client. The public verbs
 * complete the properties first, then build the address and merge the headers; those that may
 * carry a body share one private sender, while reading writes its parameters into the address
 * itself. The observables are those of the HTTP client, so nothing leaves before somebody
 * subscribes, and a second subscription sends again unless an interceptor steps in. The reply
 * cache is touched here just to drop entries.
 */
import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { toQueryString, urlPath, withTrailingSlash } from '@app/core/utils/urls';
import { Observable } from 'rxjs';
import { RequestCacheService } from '../cache/request-cache.service';
import { QueryParams, RequestProps } from './request';

type Headers = Readonly<Record<string, string>>;

const JSON_CONTENT: Headers = { 'Content-Type': 'application/json' };

/** Client of a back end whose paths stand below one base URL and whose bodies are JSON. */
export abstract class BaseApiService {
  /**
   * Must not end in a slash, as buildUrl and forget put one after it.
   */
  abstract readonly baseUrl: string;
  readonly trailingSlashRequired: boolean = false;
  protected readonly apiToken: string = '';

  protected readonly http = inject(HttpClient);
  private readonly cache = inject(RequestCacheService);

  /**
   * A getter, because a field of this class would be set before a subclass has assigned its own
   * apiToken.
   */
  get defaultHeaders(): Headers {
    return { Authorization: `Token ${this.apiToken}` };
  }

  getJson<T>(props: Partial<RequestProps>): Observable<T> {
    const request = this.buildRequestProps(props);
    const url = withQuery(this.buildUrl(request.endpoint), request.queryParams);
    return this.http.get<T>(url, { headers: this.createHeaders(request.headersOverrides) });
  }

  postJson<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('POST', props, JSON_CONTENT);
  }

  post<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('POST', props);
  }

  putJson<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('PUT', props, JSON_CONTENT);
  }

  put<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('PUT', props);
  }

  patchJson<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('PATCH', props, JSON_CONTENT);
  }

  patch<T>(props: Partial<RequestProps>): Observable<T> {
    return this.send('PATCH', props);
  }

  delete<T>(props: Partial<RequestProps>): Observable<T> {
    // The undefined body comes after the spread, so it wins over a body in the props.
    return this.send('DELETE', { ...props, body: undefined });
  }

  /** Drops the kept replies of a path, failures included, so that "try again" reaches the back end. */
  forget(path: string): void {
    // The path is taken as given: unlike in buildUrl, no trailing slash is added to it.
    this.cache.invalidate(`${this.baseUrl}/${withoutLeadingSlash(path)}`);
  }

  buildRequestProps(props: Partial<RequestProps>): RequestProps {
    return RequestProps.create(props);
  }

  buildUrl(endpoint: string): string {
    // The slash belongs before the query: with slashes required, "api/items?limit=5" is split into
    // "api/items" and "?limit=5" and ends up as "/api/items/?limit=5" below the base URL. The
    // slice relies on urlPath returning the unchanged beginning of the endpoint.
    const path = urlPath(endpoint);
    const query = endpoint.slice(path.length);
    const finalPath = this.trailingSlashRequired ? withTrailingSlash(path) : path;
    return `${this.baseUrl}/${withoutLeadingSlash(finalPath)}${query}`;
  }

  createHeaders(overrides: Headers = {}): Record<string, string> {
    return mergeHeaders(this.defaultHeaders, overrides);
  }

  /** Options for calls that go to the HTTP client directly, on an address of `buildUrl`. */
  getAuthHeaders(): { headers: Record<string, string> } {
    return { headers: this.createHeaders() };
  }

  private send<T>(
    method: string,
    props: Partial<RequestProps>,
    contentHeaders: Headers = {},
  ): Observable<T> {
    const request = this.buildRequestProps(props);
    // Headers given with the call win over the content type, and both win over the defaults.
    // Without a content type, as in post or put, Angular derives one from the body, and for form
    // data the browser sets it with its boundary.
    return this.http.request<T>(method, this.buildUrl(request.endpoint), {
      headers: this.createHeaders(mergeHeaders(contentHeaders, request.headersOverrides)),
      params: definedParams(request.queryParams),
      body: request.body,
    });
  }
}

/** Appends parameters to an address, which may have a query already. */
export function withQuery(url: string, params: QueryParams): string {
  const query = toQueryString(params, true);
  if (!query) return url;
  // A second "?" would become part of a value, so "/api/picture/?5" with size 2 becomes
  // "/api/picture/?5&size=2".
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/** The HTTP client would write a missing value out as "undefined". */
export function definedParams(params: QueryParams): Record<string, string | number | boolean> {
  // The pair is wrapped twice because flatMap removes one level of arrays. Zero, false and empty
  // text are values and stay.
  return Object.fromEntries(
    Object.entries(params).flatMap(([name, value]) =>
      value === null || value === undefined ? [] : [[name, value]],
    ),
  );
}

/** Header names don't differ by case, record members do. */
function mergeHeaders(headers: Headers, overrides: Headers): Record<string, string> {
  // An override "content-type" thus removes "Content-Type", where a plain spread would keep both
  // members.
  const replaced = new Set(Object.keys(overrides).map((name) => name.toLowerCase()));
  const kept = Object.entries(headers).filter(([name]) => !replaced.has(name.toLowerCase()));
  return { ...Object.fromEntries(kept), ...overrides };
}

function withoutLeadingSlash(path: string): string {
  return path.startsWith('/') ? path.slice(1) : path;
}
