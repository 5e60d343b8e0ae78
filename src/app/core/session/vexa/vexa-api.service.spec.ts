/*
 * Checks VexaApiService against a simulated back end: the sharing of the time zone request, the
 * counts turned into flags, and replies that are no lists. VexaService is replaced by a plain
 * object with empty headers and dealership 7, so no login is needed.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VexaApiService } from './vexa-api.service';
import { VexaService } from './vexa.service';

describe('VexaApiService', () => {
  let api: VexaApiService;
  let backEnd: HttpTestingController;
  // Throws unless exactly one open request ends in the path, so each use also proves that nothing
  // was asked twice.
  const answer = (path: string, body: object, options?: { status: number; statusText: string }) =>
    backEnd.expectOne((one) => one.url.endsWith(path)).flush(body, options);

  beforeEach(() => {
    const vexa = { authHeadersDict: {}, userDealerId: 7 };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: VexaService, useValue: vexa },
      ],
    });
    api = TestBed.inject(VexaApiService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  afterEach(() => backEnd.verify());

  it('asks for the time zones once, and again after a failure', async () => {
    const failing = api.fetchTimezones();
    answer('/timezones/', {}, { status: 500, statusText: 'down' });
    await expect(failing).rejects.toMatchObject({ status: 500 });
    const both = Promise.all([api.fetchTimezones(), api.fetchTimezones()]);
    // One answer serves both callers; a second request would make expectOne throw.
    answer('/timezones/', ['UTC']);
    expect(await both).toEqual([['UTC'], ['UTC']]);
  });

  it('counts a guidebook as subscribed from one user on', async () => {
    const flags = api.fetchDealershipGuidebookSubscriptionFlags();
    answer('/subscribed_guidebooks/7/', { show_kbb_valuation: 2, enable_nada: 0 });
    // The count 2 becomes true; 0 and the names missing from the reply become false, which leaves
    // one entry.
    const subscribed = Object.entries(await flags).filter(([, isOn]) => isOn);
    expect(subscribed).toEqual([['show_kbb_valuation', true]]);
  });

  it('offers no dealerships from a refusal, and fails for those of the group', async () => {
    const refusal = { detail: 'no' };
    const choices = api.fetchDealershipChoices();
    const group = api.fetchGroupDealerships();
    // Both refusals come with a success status, so the body's shape alone gives them away.
    answer('/dealerships/', refusal);
    answer('/get_group_dealers/', refusal);
    expect(await choices).toEqual([]);
    await expect(group).rejects.toEqual(refusal);
  });
});
