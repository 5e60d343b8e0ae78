/*
 * Checks how the API service words its requests and shapes filter replies, with the HTTP layer and
 * the locale replaced by stubs. Each test calls `answer` first, which sets up the injector and
 * hands back the service with its spies.
 */
import { TestBed } from '@angular/core/testing';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import type { RequestProps } from '@app/core/session/http/request';
import { LocaleService } from '@app/core/translation/locale.service';
import { of, throwError } from 'rxjs';
import { MarketplaceAutomationApiService } from './marketplace-automation-api.service';

describe('MarketplaceAutomationApiService', () => {
  // Every `getJson` call gets the same reply unless a test overrides it. Call it before anything
  // is injected, as the test module can't be configured afterwards.
  const answer = (reply: unknown) => {
    const getJson = vi.fn((_props: Partial<RequestProps>) => of(reply));
    const forget = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: BrontideService, useValue: { getJson, forget } },
        { provide: LocaleService, useValue: { requestHeaderLanguage: 'en-ca' } },
      ],
    });
    return { getJson, forget, api: TestBed.inject(MarketplaceAutomationApiService) };
  };

  // The rows arrive unsorted and with numeric years, so this covers both the sorting and the
  // change to text.
  it('offers the years in their order', async () => {
    const { api } = answer([{ year: 2019 }, { year: 2008 }, { year: 2021 }]);
    const years = await api.fetchSellerYearChoices();
    expect(years).toEqual(['2008', '2019', '2021'].map((id) => ({ id, label: id })));
  });

  // The null reply also shows that a missing list becomes an empty one.
  it('asks for models with an open end as an empty text', async () => {
    const { api, getJson } = answer(null);
    expect(await api.fetchWholesaleModelChoices(['2015', null], ['Ford', 'Honda'])).toEqual([]);
    expect(getJson).toHaveBeenCalledWith({
      endpoint: 'api/marketplace/automation/inventory/filters/',
      queryParams: { param: 'model', year_min: 2015, year_max: '', make: 'Ford,Honda' },
    });
  });

  // The one-time error takes precedence over the default reply, so just the first request fails.
  it('keeps no failure for those who ask again', async () => {
    const { api, getJson, forget } = answer([{ make: 'Ford' }]);
    getJson.mockReturnValueOnce(throwError(() => new Error('500')));
    await expect(api.fetchSellerMakeChoices([2015, 2020])).rejects.toThrow();
    expect(forget).toHaveBeenCalledWith('api/marketplace/automation/selling/filters/');
  });

  // Needs no subscription: `getJson` is called while the observable is being made.
  it('asks for purchases in the language of the user', () => {
    const { api, getJson } = answer({});
    api.fetchBuyerById(7);
    expect(getJson.mock.lastCall?.[0].headersOverrides).toEqual({ 'Accept-Language': 'en-ca' });
  });
});
