/*
 * Sends calls to one back end through HttpClient and turns its catalogue answers into choices for
 * pickers. The GET, POST, PUT, PATCH and DELETE methods meet in send, which logs the path and then
 * builds the address; headRequest takes the same two steps itself. buildUrl lays the caller's
 * parameters over the credentials from authParamsDict, which depend on the user and on the
 * whitelist. The fetch methods go through read, which makes a promise of the observable, so a
 * failed request rejects. Replies are kept by the request cache, not here, and forget drops them.
 */
import { HttpClient, HttpContext, HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Choice, ChoiceUtils } from '@app/core/common/choices';
import { CommonLogType, HttpMethod } from '@app/core/common/constants';
import { MinMax, YearRange } from '@app/core/common/year-range';
import { environment } from '@app/core/platform/environment';
import { toQueryString } from '@app/core/utils/urls';
import { anyMissing } from '@app/core/utils/values';
import { Observable, catchError, firstValueFrom, of } from 'rxjs';
import { BrontideService } from '../brontide/brontide.service';
import { RequestCacheService } from '../cache/request-cache.service';
import { logAndReject, processException } from '../http/errors';
import { QueryParams } from '../http/request';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { RawYmmt, TolvanEndpoints, YmmtRecord } from './endpoints';
import { whiteListedEndpoints, whitelistedRegex } from './whitelist';

/** What most paths answer: status 0 is success, the meaning of others is the caller's. */
export interface TolvanReply<T = unknown> {
  status: number;
  data?: T;
  message?: string;
}

/**
 * send spreads these into the options of HttpClient, so a field added here has to be one that
 * HttpClient knows.
 */
export interface RequestOptions {
  /** Goes on when the page that sent it is closed. Browsers take up to 64 kilobytes. */
  readonly keepalive?: boolean;
  /** In milliseconds, for what takes longer than other calls, or may not take as long. */
  readonly timeout?: number;
  readonly context?: HttpContext;
}

/** The vehicles that a picker offers choices for. */
export interface YmmtSearch {
  readonly yearRange?: MinMax | null;
  readonly makes?: readonly string[] | null;
  readonly models?: readonly string[] | null;
  readonly trims?: readonly (string | null)[] | null;
  readonly classes?: readonly string[] | null;
}

/**
 * The make stays with the model, because the id is the bare model name and doesn't tell under
 * which make it was found.
 */
export interface ModelChoice extends Choice<string, string> {
  readonly data: { readonly model: string; readonly make: string };
}

export interface DropoffLocation {
  readonly id: number | string;
  readonly name: string;
  readonly address: string;
}

export interface DropoffLocationChoice extends Choice<number | string, string> {
  readonly description: string;
  readonly data: DropoffLocation;
}

/** Client of the back end that holds catalogue, vehicles, appraisals and reports. */
@Injectable({ providedIn: 'root' })
export class TolvanService {
  readonly baseUrl = environment.tolvan.baseApiUrl;
  readonly apiKey = environment.tolvan.apiKey;
  /**
   * Setting this to false stops the log entries only; the requests go out as before.
   */
  LOGGING_ACTIVE = true;

  private readonly http = inject(HttpClient);
  private readonly vexaService = inject(VexaService);
  private readonly brontideService = inject(BrontideService);
  private readonly platformService = inject(PlatformService);
  private readonly cache = inject(RequestCacheService);

  /**
   * The caller's parameters are spread last, so they win over credentials of the same name. The
   * path comes without a leading slash, as one is added here.
   */
  buildUrl(path: string, params: QueryParams = {}): string {
    const query = toQueryString({ ...this.authParamsDict(path), ...params }, true);
    return `${this.baseUrl}/${path}?${query}`;
  }

  getRequest<T>(
    path: string,
    params: QueryParams = {},
    options: RequestOptions = {},
  ): Observable<T> {
    return this.send(HttpMethod.GET, path, params, undefined, options);
  }

  postRequest<T>(
    path: string,
    body: unknown,
    params: QueryParams = {},
    options: RequestOptions = {},
  ): Observable<T> {
    return this.send(HttpMethod.POST, path, params, body, options);
  }

  putRequest<T>(
    path: string,
    body: unknown,
    params: QueryParams = {},
    options: RequestOptions = {},
  ): Observable<T> {
    return this.send(HttpMethod.PUT, path, params, body, options);
  }

  patchRequest<T>(
    path: string,
    body: unknown,
    params: QueryParams = {},
    options: RequestOptions = {},
  ): Observable<T> {
    return this.send(HttpMethod.PATCH, path, params, body, options);
  }

  deleteRequest<T>(
    path: string,
    params: QueryParams = {},
    options: RequestOptions = {},
  ): Observable<T> {
    return this.send(HttpMethod.DELETE, path, params, undefined, options);
  }

  /** Gives the whole response; a HEAD request has no body to send. */
  headRequest(
    path: string,
    _body?: unknown,
    params: QueryParams = {},
  ): Observable<HttpResponse<unknown>> {
    // This call doesn't pass through send, so it has to write its own log entry.
    this.conditionallyLogRequestToBrontideApi(path, HttpMethod.HEAD);
    return this.http.head(this.buildUrl(path, params), { observe: 'response' });
  }

  /** Drops the kept replies of a path, failures included, so that "try again" reaches the back end. */
  forget(path: string): void {
    // The path must be spelled as it was for the request, without the query: vehicle/12 is looked
    // up as tolvan:/vehicle/12.
    this.cache.invalidate(`tolvan:/${path}`);
  }

  /** The path alone: the query carries the credentials. */
  conditionallyLogRequestToBrontideApi(path: string, method: HttpMethod): void {
    if (!this.LOGGING_ACTIVE || this.isWhiteListed(path)) return;
    this.brontideService.writeToCommonLog(CommonLogType.TOLVAN_REQUEST, { endpoint: path, method });
  }

  /**
   * A fragment counts wherever it occurs in the path, so a short one also covers longer paths that
   * contain it. A missing or empty path is not on the list. The answer decides two things: whether
   * a call is logged, and whether a logged-in user's call carries the API key.
   */
  isWhiteListed(path?: string | null): boolean {
    if (!path) return false;
    return (
      whiteListedEndpoints.some((fragment) => path.includes(fragment)) ||
      whitelistedRegex.some((expression) => expression.test(path))
    );
  }

  authParamsDict(path?: string | null): Record<string, string | null> {
    // The user is taken only while the session is valid; otherwise the anonymous credentials of
    // the next line are sent, with the API key even for a whitelisted path.
    const user = this.vexaService.isAuthenticated() ? this.vexaService.user : null;
    if (!user) return { u: '0', p: '', apiKey: this.apiKey };
    return {
      u: user.username,
      p: user.profile.tolvan_key ?? null,
      ...(this.isWhiteListed(path) ? {} : { apiKey: this.apiKey }),
      is_mobile: String(environment.platform === 'mobile'),
      client_platform: this.platformService.client,
    };
  }

  authParams(path?: string | null): string {
    return toQueryString(this.authParamsDict(path), true);
  }

  /**
   * The years come in ascending order, as yearsOf sorts them, and toYearChoices counts on that.
   */
  async fetchYears(): Promise<number[]> {
    return this.yearsOf(TolvanEndpoints.years());
  }

  async fetchYearChoices(): Promise<Choice<string, string>[]> {
    return toYearChoices(await this.fetchYears());
  }

  /** The years that occur in the dealer's appraisals. */
  async fetchYearChoicesForAppraisalList(): Promise<Choice<string, string>[]> {
    return toYearChoices(await this.yearsOf(TolvanEndpoints.appraisalListYears()));
  }

  async fetchMakes(
    yearRange?: MinMax | null,
    classes: readonly string[] = [],
  ): Promise<{ make: string }[]> {
    // Without a usable year range nothing is sent, and the picker gets an empty list.
    if (!YearRange.hasMinOrMax(yearRange)) return [];
    return this.read('makes/byYear', {
      from: yearRange?.min,
      to: yearRange?.max,
      class: commaSeparated(classes),
    });
  }

  async fetchMakeChoices(
    yearRange?: MinMax | null,
    classes: readonly string[] = [],
  ): Promise<Choice<string, string>[]> {
    const makes = (await this.fetchMakes(yearRange, classes)).map(({ make }) => make);
    // The comparison ignores case and outer blanks: " Test " is dropped, while "Testa" stays.
    return ChoiceUtils.fromStrings(makes.filter((make) => make.trim().toLowerCase() !== 'test'));
  }

  async fetchModelChoices(
    yearRange?: MinMax | null,
    makes: readonly string[] = [],
    classes: readonly string[] = [],
  ): Promise<ModelChoice[]> {
    // Models are asked for only once there is a year range and at least one make; an empty list of
    // makes doesn't mean all makes.
    if (!YearRange.hasMinOrMax(yearRange) || makes.length === 0) return [];
    const rows = await this.read<{ model: string | number; make: string }[]>('models', {
      from: yearRange?.min,
      to: yearRange?.max,
      make: commaSeparated(makes),
      class: commaSeparated(classes),
    });
    return rows.map((row) => {
      // A model may arrive as a number, so 911 becomes "911" to fit the string id of a choice.
      const model = String(row.model);
      return { id: model, label: model, data: { model, make: row.make } };
    });
  }

  /**
   * Looks up the first make and the first model of the search only. firstCombo has already encoded
   * both for the path, so encoding them again here would garble names with special characters.
   */
  async fetchTrims(search: YmmtSearch): Promise<{ gid: number; style: string }[]> {
    const combo = firstCombo(search);
    if (!combo) return [];
    const { make, model, min, max } = combo;
    return this.read(`stylesByYear/${make}/${model}`, { from: min, to: max });
  }

  async fetchTrimChoices(search: YmmtSearch): Promise<Choice<string, string>[]> {
    // Rows of the same style become one choice with the gid of the first: gid 1 "LX" and gid 2
    // "LX" leave only id "1".
    const trims = uniqueBy(await this.fetchTrims(search), ({ style }) => style);
    return trims.map(({ gid, style }) => ({ id: String(gid), label: style }));
  }

  async fetchYmmtsForOneMakeModelCombo(search: YmmtSearch): Promise<YmmtRecord[]> {
    const combo = firstCombo(search);
    if (!combo) return [];
    const { make, model, min, max } = combo;
    // Make and model stand in the path, while the trims go as one parameter, without the null
    // entries that a search may hold.
    return this.searchRecords(`ymmt/${make}/${model}`, {
      startYear: min,
      endYear: max,
      trims: commaSeparated(search.trims),
    });
  }

  /**
   * Unlike the lookups for one make and model, this sends whole lists and works with any part of
   * the search missing.
   */
  async searchYmmt({ yearRange, makes, models, classes }: YmmtSearch): Promise<YmmtRecord[]> {
    return this.searchRecords('search/ymmt', {
      startYear: yearRange?.min,
      endYear: yearRange?.max,
      class: commaSeparated(classes),
      make: commaSeparated(makes),
      model: commaSeparated(models),
    });
  }

  async fetchColorChoices(): Promise<Choice<string, string>[]> {
    const colors = await this.read<{ hex_code: string; color: string }[]>('api/color/lists');
    // The hex code serves as id and has to be unique, so of two colors with the same code only the
    // first name is offered.
    return uniqueBy(colors, ({ hex_code }) => hex_code).map(({ hex_code, color }) => ({
      id: hex_code,
      label: color,
    }));
  }

  fetchSources(): Promise<unknown[]> {
    return this.read('api/appraisal/search/lists');
  }

  async fetchDropoffLocations(): Promise<DropoffLocationChoice[]> {
    try {
      const rows = await this.read<DropoffLocation[]>(TolvanEndpoints.dropoffLocations());
      return rows.map((row) => ({
        id: row.id,
        label: row.name,
        description: row.address,
        data: row,
      }));
    } catch (error) {
      // The try block also covers the mapping, so an answer that isn't a list ends up here like a
      // failed request.
      return logAndReject({ error, message: 'Failed to fetch dropoff locations' });
    }
  }

  /** A failed request arrives as a reply that isn't valid. */
  validateTavrenAccount(
    username: string,
    password: string,
    acctNo: string,
  ): Observable<{ valid?: boolean; message?: string }> {
    // On failure valid stays undefined rather than false, so callers should test it for truth. The
    // subscriber's error handler isn't called for a failed request.
    return this.getRequest<{ valid?: boolean; message?: string }>('legacy/validate/user', {
      username,
      password,
      acctNo,
    }).pipe(catchError((error: unknown) => of({ message: refusalMessage(error) })));
  }

  private send<T>(
    method: HttpMethod,
    path: string,
    params: QueryParams,
    body?: unknown,
    options: RequestOptions = {},
  ): Observable<T> {
    // The entry is written when the method is called, whereas HttpClient sends nothing until
    // someone subscribes.
    this.conditionallyLogRequestToBrontideApi(path, method);
    return this.http.request<T>(method, this.buildUrl(path, params), { body, ...options });
  }

  private read<T>(path: string, params?: QueryParams): Promise<T> {
    // Takes the first value and rejects if the request fails or completes without one.
    return firstValueFrom(this.getRequest<T>(path, params));
  }

  private async yearsOf(path: string): Promise<number[]> {
    const rows = await this.read<{ year: number | string }[]>(path);
    // Years may come as text, so they are converted before the numeric sort: "2021" and 2019 give
    // 2019, 2021. The sort works on the array made by map and leaves the received rows alone.
    return rows.map(({ year }) => Number(year)).sort((a, b) => a - b);
  }

  private async searchRecords(path: string, params: QueryParams): Promise<YmmtRecord[]> {
    const reply = await this.read<TolvanReply<RawYmmt[]>>(path, params);
    // A refusal comes as an ordinary answer with status 1. The reply itself is thrown, not an
    // Error, so whoever catches it can read its status and message.
    if (reply.status === 1) throw reply;
    // Missing data counts as no rows, and flatMap drops the rows for which fromRaw gives null or
    // undefined.
    return (reply.data ?? []).flatMap((row) => YmmtRecord.fromRaw(row) ?? []);
  }
}

/**
 * Puts the newest year first, provided the years come in ascending order: 2019, 2021 becomes
 * "2021", "2019". The mapped copy is reversed, not the caller's array.
 */
function toYearChoices(years: number[]): Choice<string, string>[] {
  return ChoiceUtils.fromStrings(years.map(String).reverse());
}

/** The paths of a search name one make and one model, which may hold a "/" of their own. */
function firstCombo({ yearRange, makes, models }: YmmtSearch) {
  const [make, model] = [makes?.[0], models?.[0]];
  const [min, max] = [yearRange?.min, yearRange?.max];
  // All four values are needed; callers answer null with an empty list instead of a request.
  if (anyMissing([min, max, make, model])) return null;
  return {
    make: encodeURIComponent(make ?? ''),
    model: encodeURIComponent(model ?? ''),
    min,
    max,
  };
}

/** Nothing for an empty list, so that the parameter is left out. */
function commaSeparated(values?: readonly (string | null)[] | null): string | null {
  // Null and empty entries are dropped first: null, "LX", "EX" gives "LX,EX", and a list with null
  // alone gives null.
  return (values ?? []).filter(Boolean).join(',') || null;
}

/**
 * Keeps the first row of each key, in the order received. Set.add returns the set, which is
 * truthy, so a row with a new key passes the filter while its key is recorded. keyOf runs twice
 * for such a row and must give the same key both times.
 */
function uniqueBy<T>(rows: readonly T[], keyOf: (row: T) => unknown): T[] {
  const keys = new Set<unknown>();
  return rows.filter((row) => !keys.has(keyOf(row)) && keys.add(keyOf(row)));
}

function refusalMessage(error: unknown): string {
  // For a failed request the answer of the back end is in the error field of the
  // HttpErrorResponse.
  const body: unknown = error instanceof HttpErrorResponse ? error.error : error;
  const description = (body as { description?: unknown } | null)?.description;
  // Only the text after the last colon is shown: "Error: Login: wrong password" gives "wrong
  // password". Without a colon the whole text stays.
  if (typeof description === 'string') return description.split(':').at(-1)?.trim() ?? '';
  // The error itself would show the password, which stands in the address.
  const [reason] = processException(error);
  // A reason that is an object gives its title, or else its text; with neither, callers get
  // "unknownError".
  return typeof reason === 'string' ? reason : (reason?.title ?? reason?.text ?? 'unknownError');
}
