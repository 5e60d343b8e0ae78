/*
 * Runs the loading, pricing, trim change and creation of appraisals against a fake back end.
 * Requests stay open until a test answers them, so a test decides which reply comes first, and
 * fake timers let `pass` move delayed saves forward. Most cases open an appraisal with `load`, act
 * on the service or the store, and then look at the held state and the body of the next PUT.
 * Prices can be traced from `fullVehicle`: base 10,000 plus 250 for the included Leather makes
 * 10,250 before anything else counts.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { DisclosuresStore } from '../condition/disclosures.store';
import type { Appraisal } from '../model/appraisal';
import { ownerFields } from '../model/rules/builders';
import type { VehicleValuation } from '../model/vehicle';
import { ColorsStateService } from '../sections/colors-state.service';
import { OdometerStateService } from '../sections/odometer-state.service';
import { appraisalOf, pass, setUpAppraisal, user, vehicleOf } from '../testing/appraisal-test-bed';
import { AppraisalCreateService } from './appraisal-create.service';
import { AppraisalDataService } from './appraisal-data.service';
import { AppraisalEvents } from '../store/appraisal-events';
import { AppraisalParticipants } from '../store/appraisal-participants';
import { AppraisalStore } from '../store/appraisal.store';
import { NewAppraisalStateService } from '../store/new-appraisal-state.service';
import { AppraisalReadOnlyService } from '../store/read-only.service';

const RED = { id: 2, color: 'Red', hexcode: '#f00', adj: -40 };

/**
 * Leather alone is marked as included, so it counts without an option list, while Tow Package has
 * to be listed. The given fields replace whole entries: a test that passes conditionadj loses the
 * colours and owner amounts from here.
 */
const fullVehicle = (guid: number, fields: Partial<VehicleValuation> = {}): VehicleValuation =>
  vehicleOf(guid, {
    basemiles: 30_000,
    vehicleBasePrice: 10_000,
    keyfobb_adjustments: { 1: -200, 2: 0 },
    lights_adjustments: { abs: { adjustment: -300, isOfferEligible: 1 } },
    vacs: [
      { id: 1, desc: 'Leather', amt: 250, inc: true },
      { id: 2, desc: 'Tow Package', amt: 100 },
    ],
    conditionadj: {
      colors: [RED],
      int_colors: [],
      badCarfaxAdj: -1000,
      origOwner: { isOriginalOwner: 80, isNotOriginalOwner: -80 },
    },
    ...fields,
  });

/**
 * Sets off one amount in each of several tables: colour -40, key -200, odometer -60, Leather 250,
 * history -1000, the abs light -300 and original owner 80. "No Such Option" is in no table and has
 * to count for nothing.
 */
const withEverything: Partial<Appraisal> = {
  color: RED,
  keyfobb: 1,
  odometer_adj: -60,
  option_list: 'Leather__1;No Such Option__1',
  hasBadVhr: 1,
  isDetailedCondition: 1,
  hasLightsAdjustment2: [{ abs: { value: 1, details: { comment: '', amount: null } } }],
  hasDisclosuresAdj2: [{ origOwner: { value: 1, details: { comment: '', amount: null } } }],
};

describe('AppraisalDataService', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let data: AppraisalDataService;
  let store: AppraisalStore;
  /** What the back end has when a save begins. */
  let others: Appraisal;

  beforeEach(async () => {
    vi.useFakeTimers();
    // Failures are provoked on purpose below, and their log entries would clutter the output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    others = {};
    // The function reads the variable when it is called, so a test may assign `others` after this
    // setup.
    test = setUpAppraisal([], () => Promise.resolve(others));
    data = TestBed.inject(AppraisalDataService);
    store = TestBed.inject(AppraisalStore);
    TestBed.inject(AppraisalReadOnlyService).init();
    data.init();
    // Loaded ahead, so that a later dynamic import of this module is served from the cache and
    // doesn't need real time, which the fake timers don't give.
    await import('../model/normalize-vehicle');
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // The first pass lets waiting promises send the request, the second lets the reply be worked
  // through. The body is cloned so that changes made to a reply can't reach constants shared
  // between tests.
  const answer = async (method: string, path: string, body: object) => {
    await pass();
    test.take(method, path).flush(structuredClone(body));
    await pass();
  };

  // Answers in the order in which the service asks: appraisal, vehicle, related records. The
  // trim's id is the appraisal's id times 100, so appraisal 2 has vehicle 200. The call itself is
  // not awaited, since it can't finish before the answers below.
  const load = async (
    id: number,
    fields: Partial<Appraisal> = {},
    vehicle = fullVehicle(id * 100),
  ) => {
    void data.loadAppraisalAndVehicle(id);
    await answer('GET', `quorprice/appraisal/${id}`, { status: 0, data: appraisalOf(id, fields) });
    await answer('GET', `vehicle/${id * 100}`, vehicle);
    await answer('GET', '/related/', { data: [] });
  };

  // Reads the store anew at each call, so that it shows the state after the latest step.
  const held = () => store.getState().appraisal;

  it('prices an appraisal from all its sections before anybody hears that it has loaded', async () => {
    const offers: unknown[] = [];
    store.pricing$.subscribe(({ instantOffer }) => offers.push(instantOffer));
    store.hasLoaded$.subscribe(() => offers.push('loaded'));
    await load(1, withEverything);
    const adjustments = {
      colors: -40,
      disclosures: -300,
      keys: -200,
      odometer: -60,
      options: 250,
      originalOwner: 80,
      serviceStatus: 0,
      tradeDesk: 0,
      vehicleHistory: -1000,
    };
    expect(store.getState().adjustments).toEqual(adjustments);
    // The first entry is the state before loading. Just one price follows, and no partial sums,
    // before "loaded": 10,000 less 1,270, the sum of the adjustments above.
    expect(offers).toEqual([null, 10_000 - 1270, 'loaded']);
    // The market price doesn't carry the history deduction of 1,000, which is added back, and
    // loses 450: 12,000 - 1,270 + 1,000 - 450 = 11,280.
    expect(held()).toMatchObject({ trade: 8730, market: 12_000 - 1270 + 1000 - 450 });
    await pass(1000);
    // Opening an appraisal whose prices are merely worked out must not write to the back end.
    expect(test.pending('PUT', 'quorprice/appraisal/1')).toEqual([]);
  });

  it('tells the lists that a raise is over', async () => {
    const raise = {
      advanceBid: 500,
      advancedBidExpireDate: '2020-01-01',
      user_offer_price: 10_500,
    };
    // The stored trade still has the raise in it: 10,750 is 10,250 plus the bid of 500. Since the
    // bid expired long ago, opening takes it off and, unlike a plain opening, saves the result.
    await load(1, { ...raise, trade: 10_750 });
    await pass(500);
    const { body } = test.take('PUT', 'quorprice/appraisal/1').request;
    expect(body).toMatchObject({ advanceBid: null, user_offer_price: null, trade: 10_250 });
  });

  it.each([
    ['stays open', false],
    ['is left at once', true],
  ])('values an appraisal anew that has moved and %s', async (_name, isLeft) => {
    const typed = { damagePanels: [{ amount: 420 }] as Appraisal['damagePanels'] };
    const record = { ...typed, isDetailedCondition: 0, grade: 3, gradeAdj: -800 } as const;
    // The same trim has other amounts at the new dealership: trade 13,000 and -1,100 for the grade
    // instead of -800.
    const there = fullVehicle(100, { trade: 13_000, grade_adjustments: { '3.0': -1100 } });
    await load(
      1,
      { ...record, dealerId: 101 },
      fullVehicle(100, { grade_adjustments: { '3.0': -800 } }),
    );
    store.setPartialAppraisal({ dealerId: 102 });
    const moved = appraisalOf(1, { ...record, dealerId: 102, trade: 10_000 });
    // Starts opening the second appraisal before the first one's answers are in, so that the
    // revaluation has to go on without the first one being open. In the other case this is false,
    // and awaiting it below does nothing.
    const next = isLeft && load(2);
    vi.spyOn(store.api, 'fetchLatest').mockResolvedValue(moved);
    await answer('GET', 'quorprice/appraisal/1', { status: 0, data: moved });
    await next;
    await answer('GET', 'vehicle/100', there);
    if (!isLeft) await answer('GET', '/related/', { data: [] });
    await pass(500);
    const { body } = test.take('PUT', 'quorprice/appraisal/1').request;
    // 13,000 + 250 for Leather - 1,100 for the grade = 12,150. The panel amount of 420 was typed
    // by hand and survives the change of tables.
    expect(body).toMatchObject({ ...typed, dealerId: 102, gradeAdj: -1100, trade: 12_150 });
  });

  it('leaves nothing of a closed car behind', async () => {
    await load(1, withEverything);
    data.reset();
    // A reset leaves a new, empty appraisal that already names the present user, not an empty
    // store.
    expect(held()).toMatchObject({ user_id: 1, sales_person_name: 'Dana Whitfield' });
    expect(held()).not.toHaveProperty('vin');
    expect(TestBed.inject(ColorsStateService).getState().exteriorColor).toBeNull();
    expect(TestBed.inject(DisclosuresStore).getState().lights.selectedKeys).toEqual([]);
  });

  it('shows the second of two appraisals that were opened quickly', async () => {
    void data.loadAppraisalAndVehicle(1);
    await pass();
    const first = test.take('GET', 'quorprice/appraisal/1');
    void data.loadAppraisalAndVehicle(1);
    await load(2, { color: RED });
    // The reply for the first appraisal arrives when the second is loaded. It must neither replace
    // the held state nor lead to a request for its vehicle.
    first.flush({ status: 0, data: appraisalOf(1) });
    await pass();
    expect(store.getState()).toMatchObject({ appraisal: { id: 2 }, vehicle: { guid: 200 } });
    expect(test.pending('GET', 'vehicle/100')).toEqual([]);
  });

  it('takes the trim picked last, whichever reply comes first, and saves it with its prices', async () => {
    await load(1, { odometer: 45_000, odometer_adj: -60 });
    void data.setNewTrimByGid(501);
    void data.setNewTrimByGid(502);
    // Both mileage amounts are answered before either vehicle, and then the vehicle of the later
    // pick comes first.
    await answer('GET', 'vehicle/501/mileage/45000', { adjustment: -100 });
    await answer('GET', 'vehicle/502/mileage/45000', { adjustment: -200 });
    const slow = test.take('GET', 'vehicle/501');
    await answer('GET', 'vehicle/502', fullVehicle(502, { trade: 7000, style: 'EX' }));
    // The earlier pick's vehicle arrives last and has to be ignored.
    slow.flush(fullVehicle(501, { trade: 5000 }));
    // 7,000 + 250 for Leather - 200 for the mileage = 7,050.
    const chosen = { gid: 502, style: 'EX', odometer_adj: -200, trade: 7050 };
    expect(held()).toMatchObject(chosen);
    await pass(500);
    expect(test.take('PUT', 'quorprice/appraisal/1').request.body).toMatchObject(chosen);
  });

  it('has whoever asks how things stand wait for the trim picked last', async () => {
    await load(1, { odometer: 45_000, odometer_adj: -60 });
    void data.setNewTrimByGid(501);
    // Asked while the trim is still on its way. The save that follows must already name trim 501,
    // so catching up can't overtake the change.
    void store.catchUp();
    await answer('GET', 'vehicle/501/mileage/45000', { adjustment: -100 });
    await answer('GET', 'vehicle/501', fullVehicle(501, { trade: 5000 }));
    expect(test.take('PUT', 'quorprice/appraisal/1').request.body).toMatchObject({ gid: 501 });
  });

  it('holds up no other appraisal by a trim that is slow to come', async () => {
    await load(1);
    void data.setNewTrimByGid(501);
    await load(2);
    // A change by somebody else on appraisal 2, seen by catching up. It shows that the open trim
    // request of appraisal 1, which is never answered here, blocks nothing.
    others = appraisalOf(2, { firstname: 'Marisol' });
    void store.catchUp();
    await pass();
    expect(held()?.firstname).toBe('Marisol');
  });

  it('keeps a typed amount through a trim whose table has the same', async () => {
    const damagePanels = [{ desc: 'Hood', amount: 300 }] as Appraisal['damagePanels'];
    const typed = { damagePanels, gradeAdj: -800 };
    await load(1, { ...typed, odometer: 45_000, odometer_adj: -60 });
    void data.setNewTrimByGid(501);
    await answer('GET', 'vehicle/501/mileage', { adjustment: -100 });
    // The new tables hold exactly the amounts that were typed, 300 for the panel and -800 for the
    // grade, so comparing amounts alone can't tell a typed one from a table's.
    const tables = { conditionadj: { panelsToRepair: -300 }, grade_adjustments: { '3.0': -800 } };
    await answer('GET', 'vehicle/501', fullVehicle(501, tables));
    await pass(500);
    // The amounts are checked after the save has been answered, so they must outlast its reply as
    // well.
    await answer('PUT', 'quorprice/appraisal/1', { status: 0 });
    expect(held()).toMatchObject({ gid: 501, ...typed });
  });

  it('changes and saves nothing of a trim whose vehicle can’t be loaded', async () => {
    await load(1, { style: 'LX' });
    // A copy, so that a change made in place would show up in the comparison.
    const before = structuredClone(held());
    void data.setNewTrimByGid(501);
    // The mileage amount arrives although the vehicle will fail; it must not be kept on its own.
    await answer('GET', 'vehicle/501/mileage', { adjustment: -100 });
    test.take('GET', 'vehicle/501').flush(null, { status: 500, statusText: 'Broken' });
    await pass(1000);
    expect(held()).toEqual(before);
    expect(test.errors).toEqual(['appraisal.trimNotLoaded']);
    expect(test.pending('PUT', 'quorprice/appraisal/1')).toEqual([]);
  });

  it('prices a trim also when the appraisal is closed before its vehicle has come', async () => {
    const option_list = 'Leather__1;Tow Package__1';
    const record = { odometer: 45_000, odometer_adj: -60, option_list, grade: 4 } as const;
    await load(1, record);
    void data.setNewTrimByGid(501);
    await answer('GET', 'vehicle/501/mileage/45000', { adjustment: -200 });
    const late = test.take('GET', 'vehicle/501');
    data.reset();
    await load(2, { gradeAdj: -800 });
    // The record as the back end has it by then; the late trim is applied to this, since the store
    // holds appraisal 2.
    others = appraisalOf(1, { ...record, is_miles: 1 });
    const vacs = [
      { id: 1, desc: 'Leather', amt: 50 },
      { id: 2, desc: 'Tow Package', amt: 70 },
    ];
    late.flush(fullVehicle(501, { trade: 5000, market: 6000, style: 'EX', vacs }));
    // The amount is asked for a second time, now for the record just read.
    await answer('GET', 'vehicle/501/mileage/45000', { adjustment: -200 });

    // 5,000 - 200 for the mileage + 70 for Tow Package = 4,870. Leather was included in the old
    // trim but not in the new one, so it leaves the list, while Tow Package stays with its new
    // amount.
    expect(test.take('PUT', 'quorprice/appraisal/1').request.body).toMatchObject({
      ...{ gid: 501, style: 'EX', odometer_adj: -200, option_list: 'Tow Package__1', grade: 4 },
      ...{ trade: 4870, market: 5870, originalOffer: 4870 },
    });
    // The open appraisal is untouched: 10,000 + 250 - 800 for its grade = 9,450.
    expect(held()).toMatchObject({ id: 2, gid: 200, trade: 9450 });
  });

  it('asks for a missing amount when the appraisal is opened', async () => {
    await load(1, { odometer: 190_000, odometer_adj: null });
    // Until the amount comes, the price is shown without it: 10,250, and then 7,750 once -2,500 is
    // known.
    expect(held()?.trade).toBe(10_250);
    await answer('GET', 'vehicle/100/mileage/190000', { adjustment: -2500 });
    expect(held()).toMatchObject({ odometer_adj: -2500, trade: 7750 });
  });

  it('has the browser ask before a page is closed whose price lacks the mileage just entered', async () => {
    TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
    // dispatchEvent returns false when a listener has called preventDefault, which is how a page
    // makes the browser ask.
    const mayClose = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));
    await load(1, { odometer: 45_000, odometer_adj: -60 });
    expect(mayClose()).toBe(true);
    const odometer = TestBed.inject(OdometerStateService);
    // Typed but not yet taken over; even this has to hold the page. The hold ends when the amount
    // for the mileage has arrived.
    odometer.setInputValue(190_000);
    expect(mayClose()).toBe(false);
    odometer.setOdometer(190_000, 1);
    expect(mayClose()).toBe(false);
    await answer('GET', 'vehicle/100/mileage/190000', { adjustment: -2500 });
    expect(mayClose()).toBe(true);
  });

  // Image 7 belongs to the defect through its pics, and image 8 to none, so only the first may be
  // deleted.
  const thirdRow = {
    vehicle_images: [{ imageid: 7 }, { imageid: 8 }],
    defect_list: [
      {
        type: 'Int' as const,
        defect: { type: '3rd seat std', pics: [{ key: { imageid: 7 } }] },
        issue: 'Tear',
        location: '',
        amt: -50,
      },
    ],
  };

  // 0 says that the vehicle has no third row, while null leaves it open and must delete nothing.
  // The last case differs from the first in user_id alone: looking at somebody else's appraisal
  // changes nothing. `deleted` serves as the count of requests and, taken from 1, as the count of
  // defects left.
  it.each([
    { why: 'the vehicle has none', hasThirdRowSeat: 0 as const, user_id: 1, deleted: 1 },
    { why: 'the vehicle may have one', hasThirdRowSeat: null, user_id: 1, deleted: 0 },
    { why: 'a mere reader looks', hasThirdRowSeat: 0 as const, user_id: 2, deleted: 0 },
  ])('deletes photos of a third row: $why', async ({ hasThirdRowSeat, user_id, deleted }) => {
    await load(
      1,
      { ...thirdRow, user_id, dealer: 'Elsewhere' },
      fullVehicle(100, { hasThirdRowSeat }),
    );
    expect(test.pending('DELETE', 'removeimage/7')).toHaveLength(deleted);
    expect(held()?.defect_list).toHaveLength(1 - deleted);
  });

  it('tells areas that come late what they have missed', async () => {
    const seen: string[] = [];
    const participants = TestBed.inject(AppraisalParticipants);
    await load(1);
    // Registered after loading, so init and the open appraisal have to be made up for at once, in
    // this order.
    participants.register('obd', {
      init: () => seen.push('init'),
      reset: () => seen.push('reset'),
      resetForAppraisalChange: ({ id }) => seen.push(`appraisal ${id}`),
    });
    data.reset();
    expect(seen).toEqual(['init', 'appraisal 1', 'reset']);
  });

  it('tells areas of the trim that a colleague has chosen', async () => {
    const resetForAppraisalChange = vi.fn();
    await load(1);
    TestBed.inject(AppraisalParticipants).register('scorecard', { resetForAppraisalChange });
    // The back end's record names another trim than the held one, so catching up has to fetch
    // vehicle 501 before the areas hear of it.
    others = appraisalOf(1, { gid: 501, trade: 5000 });
    void store.catchUp();
    await answer('GET', 'vehicle/501', fullVehicle(501));
    expect(resetForAppraisalChange).toHaveBeenLastCalledWith(expect.objectContaining({ gid: 501 }));
  });

  it('begins afresh for another dealership', async () => {
    await load(1, withEverything);
    const scope = TestBed.inject(UserScope);
    // The first call sets the dealership to move away from; the second one is the change under
    // test.
    scope.begin({ userId: 1, profileId: 1, dealerId: 101 });
    scope.begin({ userId: 1, profileId: 1, dealerId: 102 });
    TestBed.inject(VexaService).setUser({ ...user });
    expect(held()).toMatchObject({ user_id: 1 });
    expect(held()?.id).toBeUndefined();
    expect(store.getVehicle()).toBeNull();
  });

  it('opens for the next user what the former one was still waiting for', async () => {
    void data.loadAppraisalAndVehicle(1);
    await pass();
    // Taken but never answered. The following load needs a new request of its own, so it would
    // fail if the former user's open one were shared.
    test.take('GET', 'quorprice/appraisal/1');
    TestBed.inject(UserScope).end();
    await load(1);
    expect(store.getState()).toMatchObject({ appraisal: { id: 1 }, hasLoaded: true });
  });

  describe('creating an appraisal', () => {
    const VIN = '1HGCM82633A004352';
    let outcome: Promise<unknown>;

    // A rejection is turned into a value, so that it isn't reported as unhandled and a test can
    // compare what came out, be it a result or a message. The vehicle is flushed only if it was
    // asked for.
    const create = async (queryParams = {}) => {
      outcome = TestBed.inject(AppraisalCreateService)
        .generateAppraisalFromProps({ vehicleTrim: { gid: 300 }, vin: VIN, queryParams })
        .catch((error: unknown) => error);
      await pass();
      const vehicle = test.pending('GET', `vehicle/300/${VIN}`)[0];
      vehicle?.flush(fullVehicle(300));
      await pass();
    };
    /** What is there already is read first. */
    const answerCreation = async (reply: object) => {
      await answer('GET', `search/${VIN}`, { data: [] });
      await answer('POST', 'quorprice/appraisal', reply);
    };

    it('stores, prices and saves it once', async () => {
      const created: unknown[] = [];
      TestBed.inject(AppraisalCreateService).newAppraisalCreated$.subscribe(({ id }) =>
        created.push(id),
      );
      await create({ mileage: '41000' });
      await answer('GET', 'mileage/41000', { adjustment: -120 });
      await answer('GET', `search/${VIN}`, { data: [] });
      const post = test.take('POST', 'quorprice/appraisal');
      expect(post.request.body).toMatchObject({ vin: VIN, guid: 300, odometer: 41_000 });
      // The new record is posted with the trim under guid; gid appears in the save that follows.
      expect(post.request.body).not.toHaveProperty('gid');
      post.flush({ status: 0, id: 55, updated: '2026-01-01 10:00:00' });
      await pass();

      const save = test.take('PUT', 'quorprice/appraisal/55');
      // 10,000 + 250 for Leather - 120 for the mileage = 10,130. The option list is filled from
      // the options marked as included.
      expect(save.request.body).toMatchObject({
        gid: 300,
        trade: 10_130,
        option_list: 'Leather__1',
      });
      save.flush({ status: 0, updated: '2026-01-01 10:00:01' });
      expect(await outcome).toMatchObject({ appraisal: { id: 55 }, saveResponse: { status: 0 } });
      expect(created).toEqual([55]);
      expect(TestBed.inject(NewAppraisalStateService).getState()).toMatchObject({
        isLoading: false,
      });
    });

    it('stays as it was begun when another one is begun in another way', async () => {
      // Not awaited yet: the call has run as far as its first wait and has copied the state, so
      // the switch to a service drive on the next line comes too late to count.
      const creating = create();
      TestBed.inject(NewAppraisalStateService).setIsServiceDrive(true);
      await creating;
      await answer('GET', `search/${VIN}`, { data: [] });
      const { body } = test.take('POST', 'quorprice/appraisal').request;
      expect(body).toMatchObject({ serviceLane: 0 });
    });

    it('says so when the back end refuses', async () => {
      await create();
      await answerCreation({ status: 1 });
      expect(await outcome).toMatchObject({ saveResponse: { status: 1 } });
      expect(TestBed.inject(NewAppraisalStateService).getState()).toMatchObject({
        isLoading: false,
        createRefused: true,
      });
      // A single message, although the refusal passes through two methods.
      expect(test.errors).toEqual(['appraisal.createFailed']);
    });

    it('is not begun any more once another one is opened', async () => {
      await create({ mileage: '41000' });
      // Leaves while the mileage amount is still open, which is before the post; nothing may be
      // sent or shown.
      void data.loadAppraisalAndVehicle(2);
      await answer('GET', 'mileage/41000', { adjustment: -120 });
      expect(test.pending('POST', 'quorprice/appraisal')).toEqual([]);
      expect(test.errors).toEqual([]);
    });

    it('fetches nobody back who has opened another one before it is saved', async () => {
      await create();
      await answerCreation({ status: 0, id: 55 });
      // Here the record exists and its first save is under way. The caller still gets a rejection,
      // so it won't lead the user back, but no error is shown.
      void data.loadAppraisalAndVehicle(2);
      await answer('PUT', 'quorprice/appraisal/55', { status: 0 });
      expect(await outcome).toBe('Error generating appraisal');
      expect(test.errors).toEqual([]);
    });

    it('makes no second appraisal after the first could not be saved', async () => {
      await create();
      await answerCreation({ status: 0, id: 55 });
      test.take('PUT', 'quorprice/appraisal/55').flush(null, { status: 500, statusText: 'Error' });
      expect(await outcome).toBe('Error generating appraisal');
      expect(TestBed.inject(NewAppraisalStateService).getState().createRefused).toBe(true);

      // The same VIN and trim again: the kept reply is used, so neither the search nor a post has
      // to be answered before record 55 is open.
      await create();
      expect(test.pending('POST', 'quorprice/appraisal')).toEqual([]);
      expect(store.isOpen(55)).toBe(true);
    });

    it('finds its own appraisal beside a colleague’s when the answer is lost', async () => {
      await create();
      await answer('GET', `search/${VIN}`, { data: [] });
      // The request fails without a status, so nobody knows whether the record was made.
      test.take('POST', 'quorprice/appraisal').error(new ProgressEvent('error'));
      await pass();
      const { sales_person } = ownerFields(user);
      vi.spyOn(store.api, 'fetchLatest').mockImplementation(async (id) =>
        appraisalOf(Number(id), { gid: 300, sales_person: id === 55 ? sales_person : 9 }),
      );
      // The first look meets record 54, whose sales person is 9, and rules it out; the second look
      // finds 55, which is the user's own.
      for (const _look of ['at a colleague’s', 'at the next one']) {
        await answer('GET', `search/${VIN}`, { data: [{ id: 54 }, { id: 55 }] });
      }
      expect(store.isOpen(55)).toBe(true);
    });

    // The id is a text here and a number in the reply, and the two still have to match.
    const archive = () =>
      TestBed.inject(AppraisalEvents).archivedChanged$.next({ ids: ['55'], archived: true });

    it.each([
      ['opened', () => load(55)],
      ['archived', archive],
    ])('leaves the first one alone that was left on its way, and %s since', async (_, happen) => {
      await create();
      // Leaves before the post is answered, so record 55 is created and kept for a next try
      // without being open.
      data.reset();
      await answerCreation({ status: 0, id: 55 });
      // Once 55 was opened or archived it must not be resumed: the next creation searches and
      // posts again and gets 56.
      await happen();
      await create();
      await answerCreation({ status: 0, id: 56 });
      expect(store.isOpen(56)).toBe(true);
    });
  });
});
