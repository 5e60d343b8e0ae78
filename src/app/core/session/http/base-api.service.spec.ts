/*
 * Checks the addresses, headers and bodies that a small subclass of the API client hands to
 * Angular's HTTP client, with the testing controller in place of a network. Calls that should go
 * out are subscribed to, since the client sends nothing before that, and the recorded request is
 * then compared with what is expected.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseApiService } from './base-api.service';
import { RequestProps } from './request';

@Injectable({ providedIn: 'root' })
class SlashApi extends BaseApiService {
  override readonly baseUrl = 'https://api.test';
  override readonly trailingSlashRequired = true;
  protected override readonly apiToken = 'key';
}

describe('BaseApiService', () => {
  let api: SlashApi;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    api = TestBed.inject(SlashApi);
    backEnd = TestBed.inject(HttpTestingController);
  });

  // Fails a test that leaves behind a request nobody expected.
  afterEach(() => backEnd.verify());

  // A parameter given beside the endpoint replaces the one of the same name in its query: limit 50
  // gives way to 10 while status stays. A bare query such as "?5" has to survive as it is, with
  // further parameters joined by "&".
  it.each([
    ['api/inventory/items/5', {}, '/api/inventory/items/5/'],
    ['/api/common/log/', {}, '/api/common/log/'],
    ['api/items/?status=current&limit=50', { limit: 10 }, '/api/items/?status=current&limit=10'],
    [
      'api/items',
      { model: 'Town & Country', trim: null },
      '/api/items/?model=Town%20%26%20Country',
    ],
    ['api/items/?model=Town%20%26%20Country', {}, '/api/items/?model=Town%20%26%20Country'],
    ['api/picture/?5', {}, '/api/picture/?5'],
    ['api/picture/?5', { size: 2 }, '/api/picture/?5&size=2'],
  ])('reads %s with %o', (endpoint, queryParams, address) => {
    api.getJson({ endpoint, queryParams }).subscribe();
    backEnd.expectOne(`https://api.test${address}`);
  });

  it('sends the query of an endpoint with a body too, without missing values', () => {
    // A bare "+" in a query is commonly read as a space, so "jo+x" has to arrive as "jo%2Bx".
    const queryParams = { notes: undefined, name: 'jo+x' };
    api.putJson({ endpoint: 'api/picture?size=2', queryParams, body: { a: 1 } }).subscribe();
    const { request } = backEnd.expectOne(({ method }) => method === 'PUT');
    expect(request.urlWithParams).toBe('https://api.test/api/picture/?size=2&name=jo%2Bx');
    expect(request.body).toEqual({ a: 1 });
  });

  it('lets a call replace a header in whatever case it is written', () => {
    api
      .postJson({ endpoint: 'a', headersOverrides: { 'content-type': 'text/plain' }, body: 'x' })
      .subscribe();
    const { headers } = backEnd.expectOne('https://api.test/a/').request;
    expect(headers.getAll('Content-Type')).toEqual(['text/plain']);
    expect(headers.get('Authorization')).toBe('Token key');
  });

  it('refuses a call without an endpoint before anything is sent', () => {
    // The error is thrown by the call itself and not through the observable, so no subscription is
    // needed to see it.
    expect(() => api.getJson({})).toThrow('props.endpoint is required.');
    expect(() => RequestProps.create({})).toThrow('props.endpoint is required.');
  });
});
