/*
 * Tests when the market list is searched, what is kept from the reply and what a failure leaves
 * behind. Each test sets controls on the market service, asks the data service to search, lets
 * faked time pass and answers the pending request by hand. The setup gives every test a vehicle, a
 * VIN and no remembered place, so a search goes out only after a test has chosen one.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalSession } from '@app/core/platform/local-session';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SearchControls } from '@app/ui/grid/model/search';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { LocalMarketDataService } from './local-market-data.service';
import { MarketCheckService } from './market-check.service';

const columbus = { latitude: 39.96, longitude: -83, name: 'Columbus, OH' };

describe('LocalMarketDataService', () => {
  let setup: ReturnType<typeof setUpAppraisal>;
  let service: LocalMarketDataService;
  let market: MarketCheckService;

  beforeEach(() => {
    // Before the services are created, so that timers they start are faked as well.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // A place remembered from an earlier test would let a search start where none is expected.
    LocalSession.removeItem('radius-location');
    setup = setUpAppraisal();
    // Replaced so that choosing controls doesn't reach the user's stored settings.
    vi.spyOn(TestBed.inject(VexaService), 'updateUserFromControls').mockResolvedValue(undefined);
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(2), vehicle: vehicleOf(200) });
    market = TestBed.inject(MarketCheckService);
    service = TestBed.inject(LocalMarketDataService);
    service.setVin('1HGCM82633A004352');
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** The search of the list itself; those for its filters' choices ask for no rows. */
  const listSearches = () =>
    setup
      .pending('GET', 'search/car/active')
      .filter(({ request }) => !request.urlWithParams.includes('rows=0'));
  // Answers the one list search that should be waiting. Time passes first, so that the search has
  // been sent by then.
  const answer = async (reply: object) => {
    await pass(1);
    const [search, ...others] = listSearches();
    // Searches that were overtaken may be there if cancelled; a second live one is an error.
    expect(others.filter(({ cancelled }) => !cancelled)).toEqual([]);
    // The reply comes last in the spread, so a test names only the fields it cares about.
    search?.flush({ listings: [], num_found: 0, facets: {}, ...reply });
  };
  // Chosen around the middle: c and d differ by a single mile, e has no miles and f no price.
  const listings = [
    { id: 'a', miles: 10_000, price: 30_000 },
    { id: 'b', miles: 50_000, price: 10_000 },
    { id: 'c', miles: 30_000, price: 20_001 },
    { id: 'd', miles: 30_001, price: 20_001 },
    { id: 'e', miles: null, price: 20_001 },
    { id: 'f', miles: 12_000, price: null },
  ];

  it('waits for a place, then searches with the newest controls alone', async () => {
    service.init();
    service.search(SearchControls.create());
    await pass(1);
    // Without a place nothing is sent, and the list doesn't claim to be loading either.
    expect([listSearches(), service.isLoading]).toEqual([[], false]);

    market.init();
    await pass();
    market.setControls({ location: columbus, radius: 30 });
    // Follows at once, so the radius of 30 must not lead to a search that is still live.
    market.setControls({ radius: 50 });
    await pass(1);
    const searches = listSearches().filter(({ cancelled }) => !cancelled);
    expect(searches.map(({ request }) => /radius=(\d+)/.exec(request.url)?.[1])).toEqual(['50']);
    service.search(SearchControls.create());
    await pass(1);
    // The controls are the same as in the search before, so asking again sends nothing.
    expect(listSearches()).toEqual([]);
  });

  it('searches as soon as the vehicle has come, which may be later than the page', async () => {
    market.setControls({ location: columbus });
    TestBed.inject(AppraisalStore).setState({ vehicle: null });
    service.search(SearchControls.create());
    await pass(1);
    // Here the place is known and only the vehicle is missing: nothing is sent yet, but this wait
    // does count as loading.
    expect([listSearches(), service.isLoading]).toEqual([[], true]);
    TestBed.inject(AppraisalStore).setState({ vehicle: vehicleOf(200) });
    await answer({ num_found: 3 });
    expect(service.searchResponse$.value?.pager?.total).toBe(3);
    expect(service.isLoading).toBe(false);
  });

  it('parts the listings where the middle of miles and prices is, also those drawn before', async () => {
    // A computed runs again only when a signal it has read changes. The second search therefore
    // shows that listings already drawn are sorted anew.
    const drawn = computed(() =>
      listings.map((listing) => service.getScatterplotQuadrant(listing as never)),
    );
    const search = async (radius: number, found: object[]) => {
      market.setControls({ location: columbus, radius });
      service.search(SearchControls.create());
      await answer({ listings: found, num_found: found.length });
      return drawn();
    };
    // Halfway lie 30,000 miles and 20,000 in price. Exactly 30,000 miles still counts as low, so c
    // is in 2 beside a, while d with one mile more is in 1. Without miles or price the answer is
    // 0.
    expect(await search(50, listings)).toEqual([2, 4, 2, 1, 0, 0]);
    // With a alone found, its own values are the middle. Equal counts as low on both axes, which
    // puts a in 3, and b, c and d with more miles and lower prices in 4.
    expect(await search(30, listings.slice(0, 1))).toEqual([3, 4, 4, 4, 0, 0]);
    expect(service.searchResponse$.value?.pager?.total).toBe(1);
  });

  it('shows medians in the units of the search, and no one else’s afterwards', async () => {
    market.setControls({ location: columbus, country: 'CA' });
    service.search(SearchControls.create());
    // Miles come back even for Canada: 41,234.6 × 1.609344 is about 66,360.7 kilometres, shown as
    // 66,361. The days are rounded from 12.4 to 12, and the price, which is absent, stays null.
    await answer({ stats: { miles: { median: 41_234.6 }, dom_active: { median: 12.4 } } });
    // The market day supply has a request of its own; its 0 is shown as 'na'.
    setup.take('GET', 'mds/car').flush({ mds: 0 });
    await pass();
    expect(service.stats$.value).toEqual({
      medianPrice: null,
      medianPriceDisplay: null,
      medianMiles: 66_361,
      medianMilesDisplay: '66,361',
      medianDom: 12,
      marketDaySupply: 'na',
    });
    // Another VIN empties the figures at once, before any new search.
    service.setVin('another');
    expect(service.stats$.value.medianMiles).toBeNull();
  });

  it('says with which status a search failed, and asks anew the next time', async () => {
    market.setControls({ location: columbus });
    service.search(SearchControls.create());
    await pass(1);
    listSearches()[0]?.flush('', { status: 422, statusText: 'Check digit' });
    expect(service.searchResponse$.value).toMatchObject({ records: [], httpCode: 422 });
    expect(service.isLoading).toBe(false);
    // The controls haven't changed, yet this search is sent: unlike an answered one, a failed
    // search doesn't count as done.
    service.search(SearchControls.create());
    await answer({ num_found: 3 });
    expect(service.searchResponse$.value?.pager?.total).toBe(3);
  });
});
