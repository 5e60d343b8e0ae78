import { Injectable, inject } from '@angular/core';
import { CommonLogType } from '@app/core/common/constants';
import { environment } from '@app/core/platform/environment';
import { assertRequired } from '@app/core/utils/values';
import { Observable, map } from 'rxjs';
import { BaseApiService, definedParams, withQuery } from '../http/base-api.service';
import { outlivesUser } from '../http/caller.interceptor';
import { describeFailure } from '../http/errors';
import { QueryParams, RequestProps } from '../http/request';
import { VexaService } from '../vexa/vexa.service';
import { BrontideEndpoints } from './endpoints';

export interface PagedReply<T> {
  count: number;
  results: T[];
  next?: string | null;
  previous?: string | null;
}

export interface AdHocReply<T> {
  is_valid: boolean;
  messages?: string[];
  data?: T;
}

export interface FileUpload {
  readonly file: File;
  readonly endpoint: string;
  readonly fileKey: string;
  readonly queryParams?: QueryParams;
}

@Injectable({ providedIn: 'root' })
export class BrontideService extends BaseApiService {
  override readonly baseUrl = environment.brontide.baseApiUrl;
  override readonly trailingSlashRequired = true;

  private readonly vexaService = inject(VexaService);

  override get defaultHeaders(): Record<string, string> {
    const token = this.vexaService.getToken();
    return token ? { Authorization: token } : {};
  }

  paginatedGet<T>(props: Partial<RequestProps>): Observable<PagedReply<T>> {
    return this.getJson(props);
  }

  /** Follows a page link of the API. Only its path counts: the token goes to no other host. */
  paginatedGetByUrl<T>(
    url: string,
    headers: Record<string, string> = {},
  ): Observable<PagedReply<T>> {
    const base = new URL(this.baseUrl, location.origin);
    const { pathname, search } = new URL(url, base);
    const path = pathname.startsWith(`${base.pathname}/`)
      ? pathname.slice(base.pathname.length)
      : pathname;
    return this.http.get<PagedReply<T>>(this.buildUrl(path + search), {
      headers: this.createHeaders(headers),
    });
  }

  postFile<T>({ file, endpoint, fileKey, queryParams }: FileUpload): Observable<T> {
    assertRequired(file, 'file is required.');
    assertRequired(fileKey, 'fileKey is required.');
    assertRequired(endpoint, 'endpoint is required.');

    const form = new FormData();
    form.append(fileKey, file, file.name);
    // Browsers refuse header values beyond Latin-1; the form part keeps the real name.
    const disposition = `attachment; filename=${encodeURIComponent(file.name)}`;
    return this.http.post<T>(this.buildUrl(endpoint), form, {
      headers: this.createHeaders({ 'Content-Disposition': disposition }),
      params: definedParams(queryParams ?? {}),
    });
  }

  postCustomFormData<T>(
    endpoint: string,
    formData: FormData,
    queryParams: QueryParams = {},
  ): Observable<T> {
    assertRequired(formData, 'formData is required.');
    const url = withQuery(this.buildUrl(endpoint), queryParams);
    return this.http.post<T>(url, formData, { ...this.getAuthHeaders(), ...outlivesUser() });
  }

  getJsonAdHoc<T>(props: Partial<RequestProps>): Observable<T> {
    return this.extractDataFromAdHocResponse(this.getJson<AdHocReply<T>>(props));
  }

  postJsonAdHoc<T>(props: Partial<RequestProps>): Observable<T> {
    return this.extractDataFromAdHocResponse(this.postJson<AdHocReply<T>>(props));
  }

  putJsonAdHoc<T>(props: Partial<RequestProps>): Observable<T> {
    return this.extractDataFromAdHocResponse(this.putJson<AdHocReply<T>>(props));
  }

  patchJsonAdHoc<T>(props: Partial<RequestProps>): Observable<T> {
    return this.extractDataFromAdHocResponse(this.patchJson<AdHocReply<T>>(props));
  }

  extractDataFromAdHocResponse<T>(response$: Observable<AdHocReply<T>>): Observable<T> {
    assertRequired(response$, 'responseObservable is required.');
    return response$.pipe(map((response) => this.getDataIfValid(response)));
  }

  getDataIfValid<T>(response: AdHocReply<T>): T {
    assertRequired(response, 'response is required.');
    if (!response.is_valid) throw new Error(response.messages?.[0]);
    return response.data as T;
  }

  /** Never keeps or fails its caller. */
  writeToCommonLog(type: CommonLogType, body: unknown): void {
    if (!body) return;
    const stringified_json = JSON.stringify({ origin: 'brontide-ui', type, body });
    this.postJsonAdHoc({
      endpoint: BrontideEndpoints.CommonLog(),
      body: { stringified_json },
    }).subscribe({
      error: (error: unknown) =>
        console.error('Failed to write to Brontide API log', describeFailure(error)),
    });
  }
}
