/*
 * Runs `AppraisalApi` against a faked back end. A test starts a call, takes the waiting request by
 * method and path, inspects or answers it, and then looks at the promise, at the announcements or
 * at what else has been sent. The order matters: a call awaits its reply, so the test must answer
 * the request before it awaits the call.
 */
import { TestBed } from '@angular/core/testing';
import { appraisalOf, pass, setUpAppraisal } from '../testing/appraisal-test-bed';
import { AppraisalApi } from './appraisal.api';

describe('AppraisalApi', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let api: AppraisalApi;

  beforeEach(() => {
    vi.useFakeTimers();
    // Failures are logged on purpose by the calls under test, so the log is silenced here.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    api = TestBed.inject(AppraisalApi);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Status 0 takes the reply's stamp. Status 2 keeps the old stamp but still counts as saved, and
  // status 3 isn't announced at all.
  it.each([
    { status: 0, updated: 'new', announced: 1 },
    { status: 2, updated: '2026-01-01 08:00:00', announced: 1 },
    { status: 3, updated: '2026-01-01 08:00:00', announced: 0 },
  ])('resolves a save with status $status', async ({ status, updated, announced }) => {
    let saves = 0;
    api.saveComplete$.subscribe(() => saves++);
    const saved = api.saveAppraisal(appraisalOf(1));
    test.take('PUT', 'quorprice/appraisal/1').flush({ status, updated: 'new' });
    expect(await saved).toMatchObject({ id: 1, updated });
    expect(saves).toBe(announced);
  });

  it('sends nothing of a read-only appraisal, unless forced: then its safe fields', async () => {
    const archived = appraisalOf(1, {
      archived: 1,
      trade: 5,
      firstname: 'Ana',
      comments: 'secret',
    });
    // `toBe` matters: without a request the very same object comes back, not a copy.
    expect(await api.saveAppraisal(archived)).toBe(archived);
    void api.saveAppraisal(archived, true);
    const { body, urlWithParams } = test.take('PUT', 'quorprice/appraisal/1').request;
    expect(body).toEqual({ trade: 5, firstname: 'Ana' });
    expect(urlWithParams).toContain('forceSafeProps=true');
  });

  it.each([
    { vin: '', offerCode: null, path: 'vehicles/100/pricing-test/', tradeDesk: 0 },
    { vin: 'V1', offerCode: 'Q7', path: 'vehicles/100/V1/pricing-test/', tradeDesk: 1 },
  ])('posts prices to $path, then tells the trade desk', async ({ path, tradeDesk, ...fields }) => {
    void api.savePricing(appraisalOf(1, fields), { target_trade: 1 });
    expect(test.pending('PUT', 'tradedesk')).toEqual([]);
    test.take('POST', path).flush({});
    // The trade desk is told in the continuation after the awaited POST, which has to run before
    // its request can be seen.
    await pass();
    expect(test.pending('PUT', 'tradedesk/vehicle/1')).toHaveLength(tradeDesk);
  });

  it('leaves the trade desk alone after prices that were not taken', async () => {
    const posted = api.savePricing(appraisalOf(1, { offerCode: 'Q7' }), {});
    // The handler is attached before the failure arrives, so that the rejection never counts as
    // unhandled. The promise itself still rejects for the check below.
    void posted.catch(() => null);
    test.take('POST', 'pricing-test').flush(null, { status: 500, statusText: 'Error' });
    await expect(posted).rejects.toBe('failed to savePricing');
    expect(test.pending('PUT', 'tradedesk')).toEqual([]);
  });

  it('turns rows of a list reply into records', () => {
    const [row] = api.transformAppraisalData({
      data: [
        {
          id: 4,
          make: 'Harven',
          dealershipCity: 'Cleveland',
          is_bad_vhr: 1,
          vehicle_images_count: 2,
        },
      ],
    });
    expect(row).toMatchObject({
      id: 4,
      vehicle: { make: 'Harven' },
      dealership: { city: 'Cleveland' },
      isbadVhr: 1,
      imagecount: 2,
      vehicle_images: [],
      attribution_source: null,
    });
    expect(api.transformAppraisalData({})).toEqual([]);
  });

  it('asks for the vehicle again after a failure', async () => {
    const failed = api.fetchVehicle(9);
    void failed.catch(() => null);
    test.take('GET', 'vehicle/9').flush(null, { status: 500, statusText: 'Error' });
    await expect(failed).rejects.toMatchObject({ status: 500 });
    void api.fetchVehicle(9);
    // This second request exists only because the failed reply has been dropped.
    test.take('GET', 'vehicle/9');
  });
});
