/*
 * Runs MarketCheckService against HTTP requests that the tests take and answer by hand, so that
 * they decide which reply comes first. A test starts with a user whose postal code is 43215, no
 * kept place and fake timers; awaiting pass after an answer lets the service take it in before the
 * expectations. The cases cover the look-up of the place, listings with their photos, and the
 * newest listing of the viewed VIN.
 */
import { TestBed } from '@angular/core/testing';
import { LocalSession } from '@app/core/platform/local-session';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { pass, setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { MarketCheckService } from './market-check.service';

const VIN = '1HGCM82633A004352';
/**
 * Differs from VIN in the last digit only: both share one trim pattern and must still be told
 * apart.
 */
const OTHER_VIN = '1HGCM82633A004353';
const columbus = { latitude: 39.96, longitude: -83, name: 'Columbus, OH' };
const geocoded = {
  status: 'OK',
  results: [
    {
      address_components: ['43215', 'Columbus', 'Franklin County', 'OH'].map((name) => ({
        long_name: name,
        short_name: name,
      })),
      geometry: { location: { lat: columbus.latitude, lng: columbus.longitude } },
    },
  ],
};

describe('MarketCheckService', () => {
  let setup: ReturnType<typeof setUpAppraisal>;
  let market: MarketCheckService;
  let kept: ReturnType<typeof vi.fn>;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // The kept place could outlast a test, and the next one would start there instead of at the
    // postal code.
    LocalSession.removeItem('radius-location');
    setup = setUpAppraisal();
    const vexaService = TestBed.inject(VexaService);
    // Replaced before the service exists, so nothing is saved for the user and the tests can read
    // what would have been.
    kept = vi.spyOn(vexaService, 'updateUserFromControls').mockResolvedValue(undefined);
    vexaService.setUser({
      ...user,
      profile: { ...user.profile, contact_postal: '43215' },
    } as VexaUser);
    market = TestBed.inject(MarketCheckService);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const flushHistory = (entry: object | null) =>
    setup.take('GET', '/history/car/').flush(entry ? [entry] : []);

  it('makes the pattern for vehicles of one trim', () => {
    expect([market.wildcardVin(VIN), market.wildcardVin(null)]).toEqual(['1HGCM826?3*', '']);
    // Changing the eighth character from 6 to 7 breaks the check digit: the weighted sum goes from
    // 311 to 321 and its remainder by 11 from 3 to 2, while the ninth character still says 3.
    expect(market.wildcardVinIfValid(VIN.replace('26', '27'))).toBeNull();
  });

  it('starts at the user’s own postal code, everywhere, and keeps each choice', async () => {
    const told: unknown[] = [];
    // Subscribed before init, so the list starts with null; the second init must add no further
    // entry.
    market.vehicleSearchControls$.subscribe((controls) => told.push(controls));
    market.init();
    market.init();
    setup.take('GET', 'geocode/json').flush(geocoded);
    await pass();
    const first = { location: columbus, radius: 5000, country: 'US', dealerId: 101 };
    expect([market.initializationCompleted, told]).toEqual([true, [null, first]]);

    market.setControls({ radius: 100 });
    expect(kept).toHaveBeenLastCalledWith({ ...first, radius: 100 });
    expect(JSON.parse(LocalSession.getItem('radius-location') ?? '')).toEqual({
      ...first,
      radius: 100,
    });
  });

  it('begins around the dealership to which the user has changed', () => {
    const former = { location: { ...columbus, name: 'Denver, CO' }, radius: 30, country: 'US' };
    // Kept under dealer 102 while the user belongs to 101, so neither Denver nor the radius of 30
    // may be taken over.
    LocalSession.setItem('radius-location', JSON.stringify({ ...former, dealerId: 102 }));
    market.init();
    setup.take('GET', 'geocode/json');
    expect(market.controls).toMatchObject({ location: null, radius: 5000 });
  });

  it('takes what was kept, unless it names no place', async () => {
    // A latitude of 0 counts as no place, which makes the whole kept entry void, its radius
    // included.
    const nowhere = { location: { ...columbus, latitude: 0 }, radius: 30, country: 'US' };
    LocalSession.setItem('radius-location', JSON.stringify(nowhere));
    market.init();
    setup.take('GET', 'geocode/json').flush({ status: 'ZERO_RESULTS', results: [] });
    await pass();
    expect([market.initializationCompleted, market.getState().noResults]).toEqual([true, true]);
    expect(market.controls).toMatchObject({ location: null, radius: 5000 });
  });

  it('looks the user’s place up again after a failure', async () => {
    market.init();
    setup.take('GET', 'geocode/json').flush(null, { status: 500, statusText: 'Down' });
    await pass();
    expect(market.latitude).toBeNull();
    // Chosen between the failure and the second try, this radius has to survive when the place is
    // found.
    market.setControls({ radius: 100 });
    market.findMissingPlace();
    market.findMissingPlace();
    setup.take('GET', 'geocode/json').flush(geocoded);
    await pass();
    expect(market.controls).toMatchObject({ location: columbus, radius: 100 });
  });

  it('takes the place asked for last, whichever is found first', async () => {
    const searches = ['Denver', 'Columbus'].map((place) => market.searchForAddressInfo(place));
    const [denver, last] = setup.pending('GET', 'geocode/json');
    last?.flush(geocoded);
    await pass();
    // The first search is answered last and finds nothing; were its reply taken, noResults would
    // turn true.
    denver?.flush({ status: 'ZERO_RESULTS', results: [] });
    await Promise.all(searches);
    expect(market.getState()).toMatchObject({ locationDisplay: columbus.name, noResults: false });
  });

  it('forgets where the former user searched', async () => {
    market.setControls({ location: columbus });
    TestBed.inject(UserScope).end();
    expect([market.controls, market.initializationCompleted]).toEqual([null, false]);
  });

  it('asks for a listing on the path of its seller', async () => {
    const listing = market.getVehicleById('123');
    // It is answered with a 404 below, and the catch keeps that rejection from going unhandled.
    void market.getVehicleById('123', 'fsbo').catch(() => null);
    setup.take('GET', '/listing/car/123/').flush({ id: '123' });
    setup.take('GET', '/listing/car/fsbo/123/').flush('', { status: 404, statusText: 'None' });
    expect(await listing).toEqual({ id: '123', media: { photo_links: [] } });
    await expect(market.getVehicleById('')).rejects.toThrow('ID is required.');
  });

  it.each([
    [181, []],
    [180, ['a']],
    [null, ['a']],
  ])('a listing last seen %s days ago has the photos %j', async (days, photos) => {
    vi.setSystemTime(new Date(2026, 6, 1, 12));
    // One hour more than the full days, so the count comes out as days exactly: 181 lies past the
    // limit of 180, and 180 doesn't. Null stays null and means that no date is known.
    const lastSeen = days && new Date(2026, 6, 1 - days, 11).toISOString();
    const listing = market.getVehicleById('1');
    setup
      .take('GET', '/listing/car/1/')
      .flush({ id: '1', last_seen_at_date: lastSeen, media: { photo_links: ['a'] } });
    expect((await listing).media?.photo_links).toEqual(photos);
  });

  it('never shows the newest listing of another vehicle', async () => {
    market.fetchLocalMarketRecord(VIN);
    flushHistory({ id: '1' });
    await pass();
    market.fetchLocalMarketRecord(OTHER_VIN);
    // The first VIN's listing arrives after the switch and must not be shown for the second.
    setup.take('GET', '/listing/car/1/').flush({ id: '1', vin: VIN });
    await pass();
    expect(market.localMarketRecord).toBeNull();
    flushHistory({ id: '2' });
    await pass();
    setup.take('GET', '/listing/car/2/').flush({ id: '2', vin: OTHER_VIN });
    await pass();
    expect(market.localMarketRecord?.id).toBe('2');

    market.fetchLocalMarketRecord(VIN);
    expect(market.localMarketRecord).toBeNull();
  });
});
