/*
 * Runs AppraisalStore against a faked back end under fake timers. A test opens a record with its
 * car, edits it, lets time pass, and then takes the requests that went out and answers them by
 * hand. Two things play the back end: the answers given to single requests, and the shared
 * variable `others`, which is what the store finds when it reads the latest record around a save.
 * The order of edits, passes and answers is what each test is about, so moving one of these lines
 * usually changes its meaning.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { TypedFieldBase } from '@app/ui/inputs/typed-field.base';
import type { Appraisal, DefectRecord } from '../model/appraisal';
import { APPRAISAL_STATUSES } from '../model/codes';
import { TradeDeskStateService } from '../sections/trade-desk-state.service';
import { appraisalOf, pass, setUpAppraisal, vehicleOf } from '../testing/appraisal-test-bed';
import { AppraisalStore, LOAD_SUPERSEDED } from './appraisal.store';

/**
 * Also answers failed reads of a car, not only failed saves.
 */
const PUT_FAILED = { status: 500, statusText: 'Server Error' };
const record = (id: number) => `quorprice/appraisal/${id}`;

describe('AppraisalStore', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  /** What the back end has when a save begins. */
  let others: Appraisal;

  beforeEach(async () => {
    // Fake time has to be on before the store is created, so that whatever it schedules from init
    // onwards obeys the test's clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    others = {};
    // The function reads the variable when it is called, so a test changes the back end by
    // assigning `others`. A promise assigned there is passed on as it is, which lets a test hold
    // the answer back.
    test = setUpAppraisal([], () => Promise.resolve(others));
    store = TestBed.inject(AppraisalStore);
    store.init();
    // Fake time does not speed up the loading of a module. Once it has been imported here, a later
    // import of it finds it already loaded.
    await import('../model/normalize-vehicle');
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Puts record and car in without any request. The car is chosen by the record's gid (100 for
  // record 1, 200 for record 2), since prices are worked out from both together.
  const open = (appraisal: Appraisal) => {
    store.setAppraisal(appraisal);
    store.setVehicle(vehicleOf(Number(appraisal.gid)));
  };

  // The edit is in the record at once; only the sending waits for the 500 ms of the debounce.
  const type = (comments: string) => {
    store.setPartialAppraisal({ comments });
    store.saveAppraisalDebounced();
  };

  const held = () => store.getState().appraisal;

  // The value has to be mocked before the event, because the store's listener reads
  // visibilityState when the event arrives. The page stays hidden until the returned spy is told
  // otherwise or the mocks are restored after the test.
  const hide = () => {
    const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    document.dispatchEvent(new Event('visibilitychange'));
    return visibility;
  };

  describe('prices', () => {
    it('follow the record in the same call and are published once', () => {
      // Subscribing gives the current 10,000 and the edit exactly one more value. A third entry
      // would mean that followers had seen the new odometer amount beside the old price.
      open(appraisalOf(1));
      const seen: unknown[] = [];
      store.appraisal$.subscribe((appraisal) => seen.push(appraisal?.trade));
      store.setPartialAppraisal({ odometer_adj: -500 });
      expect(seen).toEqual([10_000, 9500]);
      expect(held()).toMatchObject({ trade: 9500, market: 11_500, originalOffer: 9500 });
    });

    // The instant offer is 9,500 after the change.
    it.each([
      { value: 11_000, until: '2999-01-01', raise: 1500, offer: 11_000 },
      { value: 9000, until: '2999-01-01', raise: 0, offer: 9500 },
      { value: null, until: '2999-01-01', raise: 50, offer: 9550 },
      { value: 11_000, until: '2020-01-01', raise: null, offer: 9500 },
    ])(
      'offer $offer with a dealer value of $value until $until',
      ({ value, until, raise, offer }) => {
        // The instant offer is 10,000 - 500 = 9,500. A dealer value of 11,000 makes the raise
        // 1,500, one of 9,000 lies below the offer and makes it 0, and without a value the stored
        // raise of 50 gives 9,550. After the last day the raise is null and 9,500 remains.
        const raised = { advanceBid: 50, advancedBidExpireDate: until, user_offer_price: value };
        open(appraisalOf(1, raised));
        store.setPartialAppraisal({ odometer_adj: -500 });
        expect(held()).toMatchObject({ advanceBid: raise, trade: offer });
        const { targetTrade, manualDealerValue } = store.getState().pricing;
        expect([targetTrade, manualDealerValue]).toEqual([offer, offer]);
        // A raise of null and one of 0 both count as not raised.
        expect(store.getState().status.hasIncreasedOffer).toBe((raise ?? 0) > 0);
      },
    );

    it('end a raise at the end of its last day, also while its page is open', async () => {
      // The time has no zone and is read as local time, like the end of the day it is compared
      // with. After 9 seconds it is 23:59:59 and the raise still counts; 2 seconds later it is the
      // next day, and both the raise and the dealer value are gone.
      vi.setSystemTime('2026-03-05T23:59:50');
      const raise = { advancedBidExpireDate: '2026-03-05', user_offer_price: 11_000 };
      open(appraisalOf(1, raise));
      await pass(9_000);
      expect(held()?.trade).toBe(11_000);
      await pass(2_000);
      expect(held()).toMatchObject({ trade: 10_000, advanceBid: null, user_offer_price: null });
    });

    it('end an offer when its time is over, also while its page is open', async () => {
      // The offer ends 5 seconds after opening. It still stands after 4 seconds and has expired
      // after 7, without an edit or a request in between that could have set it off.
      vi.setSystemTime('2026-03-05T12:00:00');
      const status = APPRAISAL_STATUSES.DEALER_REVIEW;
      open(appraisalOf(1, { status, expireDate: '2026-03-05 12:00:05' }));
      await pass(4_000);
      expect(held()?.status).toBe(status);
      await pass(3_000);
      expect(held()?.status).toBe(APPRAISAL_STATUSES.EXPIRED);
    });
  });

  it.each([
    { is_miles: 0 as const, odometer: 16_093, expected: { is_miles: 1, odometer: 10_000 } },
    { is_miles: null, odometer: 16_093, expected: { is_miles: null, odometer: 16_093 } },
  ])('holds miles for a United States dealer: $is_miles', ({ expected, ...fields }) => {
    // 16,093 km are 10,000 miles when rounded, and the flag changes along with the number, so that
    // it can't be converted twice. With a flag of null the unit is unknown and the number stays as
    // it is.
    store.setAppraisal(appraisalOf(1, fields));
    expect(held()).toMatchObject(expected);
  });

  describe('saving', () => {
    it('sends one record and one price for a burst of edits', async () => {
      open(appraisalOf(1));
      // Three edits in a row leave one save, 500 ms after the last: nothing at 499 ms, one PUT at
      // 500. It carries the last text.
      for (const text of ['a', 'ab', 'abc']) type(text);
      await pass(499);
      expect(test.pending('PUT', record(1))).toEqual([]);
      await pass(1);
      const save = test.take('PUT', record(1));
      expect(save.request.body).toMatchObject({ comments: 'abc', trade: 10_000 });
      save.flush({ status: 0, updated: '2026-01-01 09:00:00' });
      await pass();
      expect(test.take('POST', 'pricing-test').request.body).toMatchObject({
        target_trade: 10_000,
      });
      expect(held()?.updated).toBe('2026-01-01 09:00:00');
      // The stamp that the reply wrote into the record must not count as an edit, or every save
      // would lead to another.
      await pass(5000);
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('posts no price in the name of the next user', async () => {
      TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
      open(appraisalOf(1));
      type('sold');
      await pass(500);
      const save = test.take('PUT', record(1));
      // The save was sent for the first user and its reply arrives when the second has begun. A
      // price posted at that point would go out in the second user's session.
      TestBed.inject(UserScope).begin({ userId: 2, profileId: 2, dealerId: 102 });
      save.flush({ status: 0 });
      await pass();
      expect(test.pending('POST', 'pricing-test')).toEqual([]);
    });

    it('keeps what is typed while a save runs, and saves it next', async () => {
      open(appraisalOf(1));
      type('first');
      await pass(500);
      const save = test.take('PUT', record(1));
      // Both edits come after the record was sent, so the reply must neither overwrite them nor
      // count them as saved. The consultant's 300 raises the trade from 10,000 to 10,300, and the
      // next save carries text and price together.
      type('second');
      store.setPartialVehicle({ trade_desk_adjustments: [{ id: 1, amount: 300 }] });
      save.flush({ status: 0, updated: '2026-01-01 09:00:00' });
      await pass();
      expect(held()).toMatchObject({ comments: 'second', trade: 10_300 });
      await pass(500);
      const { body } = test.take('PUT', record(1)).request;
      expect(body).toMatchObject({ comments: 'second', trade: 10_300 });
    });

    it('leaves photos to the calls that change them', async () => {
      const [front, back] = [{ imageid: 1 }, { imageid: 2 }];
      others = { vehicle_images: [front, back] };
      open(appraisalOf(1, others));
      // The back end is still to delete the one and to be told of the other's caption.
      store.replacePhotos([{ ...back, caption: 'Rust' }]);
      type('rusty');
      await pass(500);
      const save = test.take('PUT', record(1));
      expect(save.request.body).not.toHaveProperty('vehicle_images');
      // The later look at the back end still finds the removed photo and a new tag on the other
      // one. The merge has to keep the removal and the local caption and take only the tag, and
      // this must not cause a save.
      others = { vehicle_images: [front, { ...back, tags: [3] }] };
      save.flush({ status: 0 });
      await pass(3000);
      expect(held()?.vehicle_images).toEqual([{ ...back, caption: 'Rust', tags: [3] }]);
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('sends the saves of one appraisal one after the other', async () => {
      open(appraisalOf(1));
      type('old');
      await pass(500);
      const first = test.take('PUT', record(1));
      type('new');
      await pass(500);
      // The debounce of the second save is over and it is not refused, as a debounced save sets
      // ignoreStillSaving. Its PUT still waits for the first reply, because two at once could be
      // stored in the wrong order.
      expect(test.pending('PUT', record(1))).toEqual([]);
      first.flush({ status: 0 });
      await pass();
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ comments: 'new' });
    });

    it.each([
      { why: 'fails', reply: null },
      { why: 'is refused', reply: { status: 3 } },
    ])('tells the user once when saves $why, and tries again by itself', async ({ reply }) => {
      open(appraisalOf(1));
      for (const text of ['lost', 'lost?']) {
        type(text);
        await pass(500);
        // A refusal is an ordinary HTTP success with a status in its body, so it is flushed
        // without error options. The store has to treat it like a failed request.
        test.take('PUT', record(1)).flush(reply, reply ? undefined : PUT_FAILED);
        await pass();
      }
      // Two failures in a row give one message. No price was posted either, since that step comes
      // only after a save the back end has accepted.
      expect(test.errors).toEqual(['appraisal.changesNotSaved']);
      expect(test.pending('POST', 'pricing-test')).toEqual([]);
      expect(store.getState().isNotSavedYet).toBe(true);

      // Nobody edits any more: the third attempt comes from the store itself within 10 seconds.
      // Once it succeeds the retries stop, which the minute of silence below shows.
      await pass(10_000);
      const third = test.take('PUT', record(1));
      expect(third.request.body).toMatchObject({ comments: 'lost?' });
      third.flush({ status: 0 });
      await pass();
      expect(store.getState().isNotSavedYet).toBe(false);
      await pass(60_000);
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('lays its changes over what others have saved, and shows and prices both', async () => {
      open(appraisalOf(1, { comments: 'before', firstname: 'Ana' }));
      type('mine');
      const fields = { user_offer_price: 10_070, advancedBidExpireDate: '2999-01-01' };
      // The back end still has the comment the user started from, so 'mine' is the only change to
      // it and wins. The first name and the raise were changed by others only and are taken over.
      // The price follows: 10,000 + 70 = 10,070.
      others = {
        ...appraisalOf(1),
        ...fields,
        comments: 'before',
        firstname: 'Eva',
        advanceBid: 70,
      };
      await pass(500);
      const save = test.take('PUT', record(1));
      const joined = { comments: 'mine', firstname: 'Eva', advanceBid: 70, trade: 10_070 };
      expect(save.request.body).toMatchObject(joined);
      save.flush({ status: 0 });
      await pass();
      expect(held()).toMatchObject(joined);
    });

    it('keeps what a colleague has paid while another price was being typed', async () => {
      open(appraisalOf(1));
      // The store is told that the user is in a field while catchUp reads the colleague's 12,345.
      // The 9,000 entered afterwards was not meant as an answer to that price, so the save has to
      // send 12,345.
      const typing = vi.spyOn(TypedFieldBase, 'isTyping').mockReturnValue(true);
      others = appraisalOf(1, { purchase_price: 12_345 });
      await store.catchUp();
      typing.mockReturnValue(false);
      store.setPartialAppraisal({ purchase_price: 9000 });
      store.saveAppraisalDebounced();
      await pass(500);
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ purchase_price: 12_345 });
    });

    it('saves again what a colleague’s save of the same moment has undone, and keeps his change', async () => {
      const before = appraisalOf(1, { comments: 'before', firstname: 'Ana' });
      open(before);
      others = before;
      type('mine');
      await pass(500);
      test.take('PUT', record(1)).flush({ status: 0, updated: '2026-01-01 09:00:00' });
      // The colleague's record has a later stamp but the old comment: it was saved from a copy
      // read before 'mine' arrived. The next look finds this and sends both changes together.
      others = { ...before, firstname: 'Eva', updated: '2026-01-01 09:00:01' };
      await pass(3000);
      const save = test.take('PUT', record(1));
      expect(save.request.body).toMatchObject({ comments: 'mine', firstname: 'Eva' });
      save.flush({ status: 0, updated: '2026-01-01 09:00:04' });

      // This time the old comment comes with a stamp nearly a minute after the store's last save.
      // It counts as the colleague's decision, so it is shown and not overwritten.
      others = { ...others, comments: 'before', updated: '2026-01-01 09:01:00' };
      await pass(3000);
      expect(held()).toMatchObject({ comments: 'before', firstname: 'Eva' });
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('saves again all that one late save of a colleague has undone', async () => {
      const before = appraisalOf(1, { comments: 'before', recon_note: 'before' });
      open(before);
      others = before;
      type('mine');
      await pass(500);
      test.take('PUT', record(1)).flush({ status: 0, updated: '2026-01-01 09:00:00' });
      // The first save has arrived, as the back end shows 'mine' before the second one starts. The
      // colleague's record then undoes both, so the store has to remember the fields of more than
      // its last save.
      others = { ...before, comments: 'mine', updated: '2026-01-01 09:00:00' };
      store.setPartialAppraisal({ recon_note: 'mine' });
      store.saveAppraisalDebounced();
      await pass(500);
      test.take('PUT', record(1)).flush({ status: 0, updated: '2026-01-01 09:00:01' });
      others = { ...before, firstname: 'Eva', updated: '2026-01-01 09:00:02' };
      await pass(3000);
      expect(test.take('PUT', record(1)).request.body).toMatchObject({
        ...{ comments: 'mine', recon_note: 'mine', firstname: 'Eva' },
      });
    });

    it.each([
      { when: 'whenever it is put back', seconds: [1, 4, 7] },
      { when: 'after the second look', seconds: [3] },
    ])('lets a colleague take a change back $when', async ({ seconds }) => {
      const before = appraisalOf(1, { keyfobb: 2 });
      // The stamps must differ by second and keep two digits to stay valid times, as in 09:00:07.
      const at = (second: number) => `2026-01-01 09:00:${String(second).padStart(2, '0')}`;
      // Plays a back end that stores whatever was sent. In the loop it runs before the colleague's
      // change, so that within a second the colleague has the last word.
      const answer = (second: number) => {
        for (const save of test.pending('PUT', record(1))) {
          others = { ...(save.request.body as Appraisal), updated: at(second) };
          save.flush({ status: 0, updated: at(second) });
        }
      };
      open(before);
      others = before;
      store.setPartialAppraisal({ keyfobb: 1 });
      store.saveAppraisalDebounced();
      await pass(500);
      answer(0);
      for (let second = 1; second < 12; second++) {
        await pass(1000);
        answer(second);
        if (seconds.includes(second)) others = { ...others, keyfobb: 2, updated: at(second) };
      }
      // The store may put its 1 back after a reversal, but it must give in at some point. A later
      // save for another field shows what it settled on: the colleague's 2, whether he insisted
      // three times or came once after 3 seconds.
      type('later');
      await pass(500);
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ keyfobb: 2 });
    });

    it('looks once more at an appraisal that was left right after its save', async () => {
      const before = appraisalOf(1, { comments: 'before' });
      open(before);
      others = before;
      type('mine');
      await pass(500);
      test.take('PUT', record(1)).flush({ status: 0, updated: '2026-01-01 09:00:00' });
      await pass(100);
      // The appraisal is left 100 ms after its save, before the store has looked again. The look
      // still has to happen and to save record 1, although record 2 is the open one by then.
      open(appraisalOf(2));
      others = { ...before, firstname: 'Eva', updated: '2026-01-01 09:00:01' };
      await pass(3000);
      const save = test.take('PUT', record(1));
      expect(save.request.body).toMatchObject({ comments: 'mine', firstname: 'Eva' });
    });

    it('takes back what a save has stored whose answer got lost', async () => {
      const before = appraisalOf(1, { comments: 'before', keyfobb: 2, repairedPanels: [] });
      open(before);
      others = before;
      const panel = (desc: string) => [{ desc, amount: null, imageid: -1 }];
      store.setPartialAppraisal({ keyfobb: 0, repairedPanels: panel('') });
      type('mine');
      await pass(500);
      const lost = test.take('PUT', record(1));
      // The back end has stored the save, but the browser only sees a broken connection, which
      // Angular reports as status 0.
      others = { ...before, keyfobb: 0, repairedPanels: panel(''), comments: 'mine' };
      lost.flush(null, { status: 0, statusText: 'Unknown Error' });
      await pass(100);
      // The user goes back to the values from before the lost save. Compared with the last known
      // saved record, 2 keys and 'before' are no change at all, yet the back end holds 0 and
      // 'mine'. They have to be sent all the same.
      store.setPartialAppraisal({ keyfobb: 2, repairedPanels: panel('Left door') });
      type('before');
      await pass(500);
      const { body } = test.take('PUT', record(1)).request;
      expect(body).toMatchObject({ keyfobb: 2, comments: 'before' });
      expect(body).toHaveProperty('repairedPanels', [
        expect.objectContaining({ desc: 'Left door' }),
      ]);
    });

    it('saves an edit made just before another appraisal opens, on its own car', async () => {
      open(appraisalOf(1));
      type('for the first');
      // Opening the second record sends the waiting save at once, before the first is replaced; no
      // 500 ms pass here. The body must still have the first car's gid.
      open(appraisalOf(2));
      await pass();
      const save = test.take('PUT', record(1));
      expect(save.request.body).toMatchObject({ comments: 'for the first', gid: 100 });
      // The stamp is later than that of the open record on purpose: it belongs to record 1 and
      // must not reach record 2. The price, too, is posted for car 100.
      save.flush({ status: 0, updated: '2030-01-01 00:00:00' });
      await pass(5000);
      expect(held()).toMatchObject({ id: 2, updated: '2026-01-01 08:00:00' });
      expect(held()).not.toHaveProperty('comments');
      expect(test.take('POST', 'pricing-test').request.url).toContain('vehicles/100/');
      expect(test.pending('PUT', record(2))).toEqual([]);
    });

    it('brings an edit back that could not be saved before its appraisal was closed', async () => {
      open(appraisalOf(1));
      type('keep me');
      // Closing sends the edit at once. As that fails and the record is no longer open, the change
      // is kept aside under its id.
      store.reset();
      await pass();
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();

      // Opening again first tries the kept change once more and only then reads the record. That
      // attempt fails too, so the change is laid over the fresh record: the comment comes from the
      // user and the first name from the back end.
      void store.loadAppraisal(1);
      await pass();
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1, { firstname: 'Ana' }) });
      await pass(500);
      expect(held()).toMatchObject({ comments: 'keep me', firstname: 'Ana' });
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();

      // Left again before the page was there.
      const loading = expect(store.loadAppraisalAndVehicle(1)).rejects.toBe(LOAD_SUPERSEDED);
      await pass();
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1) });
      await pass();
      store.reset();
      await pass();
      // The car arrives after the page was left. The load is rejected as superseded, but the car
      // is still used to price the kept change, which is why the save has a trade of 9,000 and not
      // 10,000.
      test.take('GET', 'vehicle/100').flush(vehicleOf(100, { trade: 9000 }));
      await loading;
      await pass();
      const last = test.take('PUT', record(1)).request;
      expect(last.body).toMatchObject({ comments: 'keep me', trade: 9000 });
    });

    it('goes on saving what is kept for a page that could not be loaded', async () => {
      open(appraisalOf(1));
      type('keep me');
      store.reset();
      await pass();
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();
      // The expectation is attached before anything can fail, so the rejection finds a handler in
      // time.
      const loading = expect(store.loadAppraisalAndVehicle(1)).rejects.toBeDefined();
      await pass();
      test.take('PUT', record(1)).flush(null, PUT_FAILED);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1) });
      await pass();
      test.take('GET', 'vehicle/100').flush(null, PUT_FAILED);
      await loading;
      await pass();
      // The load has failed for lack of a car, yet the kept change still needs a price. The store
      // asks for the car again by itself and then saves with its 9,000.
      test.take('GET', 'vehicle/100').flush(vehicleOf(100, { trade: 9000 }));
      await pass();
      const { body } = test.take('PUT', record(1)).request;
      expect(body).toMatchObject({ comments: 'keep me', trade: 9000 });
    });

    it('never brings back a change that was to be saved at once or not at all', async () => {
      // The record already has the prices its car gives, so the status is the only difference to
      // send. After the failure it is back at 0, and no retry may go out within the minute, as the
      // user was told that it had failed.
      open(appraisalOf(1, { status: 0, trade: 10_000, originalOffer: 10_000, market: 12_000 }));
      const saving = store.saveAllOrNothing({ status: 12 });
      await pass();
      const save = test.take('PUT', record(1));
      expect(save.request.body).toMatchObject({ status: 12 });
      save.flush(null, PUT_FAILED);
      await expect(saving).rejects.toBeDefined();
      expect(held()).toMatchObject({ status: 0 });
      await pass(60_000);
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('sends only the changed fields when the page is hidden, and the whole record after', async () => {
      open(appraisalOf(1, { firstname: 'Ana' }));
      type('last words');
      const visibility = hide();
      // There is no pass before this: the request has to leave within the event itself, as a
      // hidden page may get no more time. With keepalive the browser finishes it even when the
      // page goes away.
      const ahead = test.take('PATCH', record(1));
      expect(ahead.request).toMatchObject({ body: { comments: 'last words' }, keepalive: true });
      ahead.flush({ status: 0 });
      visibility.mockReturnValue('visible');
      await pass(500);
      // The PATCH does not replace the waiting save. The PUT still follows after its 500 ms with
      // the whole record.
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ comments: 'last words' });
    });

    it('leaves taken back what was so just before the page is hidden', async () => {
      open(appraisalOf(1, { keyfobb: 1 }));
      // The first round saves a 2 in the usual way. The second goes back to 1 and is hidden at
      // once, so the 1 travels ahead in the PATCH while the last full save still says 2. The PUT
      // that follows has to keep the 1.
      for (const keyfobb of [2, 1] as const) {
        others = appraisalOf(1, { keyfobb: 1 });
        store.setPartialAppraisal({ keyfobb });
        store.saveAppraisalDebounced();
        if (keyfobb === 1) {
          hide();
          test.take('PATCH', record(1)).flush({ status: 0 });
        }
        await pass(500);
        const save = test.take('PUT', record(1));
        expect(save.request.body).toMatchObject({ keyfobb });
        save.flush({ status: 0 });
        await pass();
      }
    });

    it.each([1, 2] as const)(
      'keeps %i keys, entered again after a hidden page sent others during a save',
      async (keyfobb) => {
        const enter = (fields: Appraisal) => {
          store.setPartialAppraisal(fields);
          store.saveAppraisalDebounced();
        };
        open(appraisalOf(1, { keyfobb: 1 }));
        // With 2 the entries go 2, 1, 2; with 1 they go 1, 2, 1. The middle one is sent ahead by
        // the hidden page during the save, so the back end ends up with a value the user has
        // already replaced. The last entry must win, whether or not it equals the number the
        // record was opened with.
        enter({ keyfobb, comments: 'first' });
        await pass(500);
        const save = test.take('PUT', record(1));
        enter({ keyfobb: keyfobb === 1 ? 2 : 1 });
        hide();
        const ahead = test.take('PATCH', record(1)).request.body as Appraisal;
        enter({ keyfobb });
        others = appraisalOf(1, { comments: 'first', ...ahead });
        save.flush({ status: 0 });
        await pass(500);
        expect(test.take('PUT', record(1)).request.body).toMatchObject({ keyfobb });
      },
    );

    it('sends a grade with its amount when the page is hidden', () => {
      open(appraisalOf(1, { grade: 5, gradeAdj: null }));
      // The user enters only the grade. Its amount is looked up in the car's table, where grade 1
      // stands as '1.0' with -900, and has to travel along, or the back end would hold a grade
      // with the amount of another.
      store.setVehicle(vehicleOf(100, { grade_adjustments: { '5.0': 0, '1.0': -900 } }));
      store.setPartialAppraisal({ grade: 1 });
      store.saveAppraisalDebounced();
      hide();
      const { body } = test.take('PATCH', record(1)).request;
      expect(body).toMatchObject({ grade: 1, gradeAdj: -900 });
    });

    it('undoes nothing of a colleague when the page is hidden right after an entry', async () => {
      const options = (...names: string[]) => names.map((name) => `${name}__1`).join(';');
      open(appraisalOf(1, { option_list: options('Roof') }));
      store.setVehicle(vehicleOf(100));
      others = appraisalOf(1, { option_list: options('Roof', 'Leather'), odometer_adj: -500 });
      store.setPartialAppraisal({ option_list: options('Roof', 'Tow') });
      store.saveAppraisalDebounced();
      // Lets the store finish reading the latest record before the page is hidden. The PATCH can
      // then join the lists, Roof with Leather and Tow, and price the colleague's -500: 10,000 -
      // 500 = 9,500.
      await pass();
      hide();
      const { body } = test.take('PATCH', record(1)).request;
      expect(body).toMatchObject({ option_list: options('Roof', 'Leather', 'Tow'), trade: 9500 });
    });

    it('puts back what a hidden page undid before it could read a colleague’s change', async () => {
      let answer!: (latest: Appraisal) => void;
      open(appraisalOf(1, { option_list: 'Roof__1' }));
      // The read stays open until answer is called. The cast only satisfies the type of the
      // variable.
      others = new Promise<Appraisal>((resolve) => (answer = resolve)) as Appraisal;
      store.setPartialAppraisal({ option_list: 'Roof__1;Tow__1' });
      store.saveAppraisalDebounced();
      await pass();
      // The page is hidden before the read is answered, so the PATCH sends Roof and Tow and wipes
      // out a Leather the store knows nothing of. The late answer shows the list as it was before,
      // and the PUT has to add Leather again.
      hide();
      const ahead = test.take('PATCH', record(1));
      ahead.flush({ status: 0 });
      others = appraisalOf(1, ahead.request.body as Appraisal);
      answer(appraisalOf(1, { option_list: 'Roof__1;Leather__1' }));
      await pass(500);
      const { body } = test.take('PUT', record(1)).request;
      expect(body).toMatchObject({ option_list: 'Roof__1;Leather__1;Tow__1' });
    });

    it('saves what got lost of two that went ahead', async () => {
      open(appraisalOf(1, { keyfobb: 1 }));
      others = appraisalOf(1, { keyfobb: 1 });
      const enter = (fields: Appraisal) => {
        store.setPartialAppraisal(fields);
        store.saveAppraisalDebounced();
        hide();
        return test.take('PATCH', record(1));
      };
      const first = enter({ comments: 'rusty' });
      const second = enter({ keyfobb: 2 });
      first.flush({ status: 0 });
      // The second request breaks off while the first has arrived, so the back end has the comment
      // but not the 2 keys. The store must track the two separately and send the keys again.
      second.error(new ProgressEvent('error'));
      others = appraisalOf(1, { keyfobb: 1, comments: 'rusty' });
      await pass(500);
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ keyfobb: 2 });
    });

    it('keeps a first amount while the next field is typed in', async () => {
      // The user is already typing in the next field, and the back end has no amount yet. Reading
      // it must neither clear the 28,000 nor report a conflict.
      vi.spyOn(TypedFieldBase, 'isTyping').mockReturnValue(true);
      open(appraisalOf(1));
      others = appraisalOf(1);
      store.setPartialAppraisal({ user_offer_price: 28_000 });
      store.saveAppraisalDebounced();
      await pass();
      expect(held()?.user_offer_price).toBe(28_000);
      expect(test.errors).toEqual([]);
    });

    it.each(['read', 'hidden', 'sent'])(
      'leaves alone what a colleague has changed since the page was hidden: %s first',
      async (first) => {
        const before = appraisalOf(1, { keyfobb: 1, option_list: 'Roof__1' });
        let answer!: (latest: Appraisal) => void;
        open(before);
        others = new Promise<Appraisal>((resolve) => (answer = resolve)) as Appraisal;
        store.setPartialAppraisal({ keyfobb: 2, option_list: 'Roof__1;Tow__1' });
        store.saveAppraisalDebounced();
        await pass();
        // The parameter says when the read is answered: before the page is hidden, after that but
        // before the PATCH is answered, or after both. A promise settles once, so the later calls
        // of answer change nothing in the first two cases.
        if (first === 'read') answer(before);
        await pass();
        hide();
        const ahead = test.take('PATCH', record(1));
        if (first === 'hidden') answer(before);
        await pass();
        ahead.flush({ status: 0 });
        answer(before);
        await pass();
        // The colleague acts after the PATCH has arrived, so he has seen the 2 keys and the Tow
        // option and changed them on purpose. The PUT must carry his values in all three orders.
        others = appraisalOf(1, { keyfobb: 0, option_list: 'Roof__1' });
        await pass(500);
        const { body } = test.take('PUT', record(1)).request;
        expect(body).toMatchObject({ keyfobb: 0, option_list: 'Roof__1' });
      },
    );

    it('sends the price of the trim that a colleague has chosen when the page is hidden', async () => {
      open(appraisalOf(1, { keyfobb: 1 }));
      others = appraisalOf(1, { keyfobb: 1, gid: 200 });
      store.setPartialAppraisal({ keyfobb: 2 });
      store.saveAppraisalDebounced();
      await pass();
      // The colleague's record names another trim, so the store fetches that car by itself. The
      // PATCH must have its 7,000 and not the price of the car that was opened.
      test.take('GET', 'vehicle/200').flush(vehicleOf(200, { trade: 7000 }));
      await pass();
      hide();
      const { body } = test.take('PATCH', record(1)).request;
      expect(body).toMatchObject({ keyfobb: 2, trade: 7000 });
    });

    it.each([100, 200])(
      'sends the price that a consultant has changed when the page is hidden: trim %i',
      async (gid) => {
        open(appraisalOf(1, { trade: 10_000 }));
        // Only the price differs from the record that was opened, which tells the store that the
        // car's data has changed. It reads the car again and gets 10,000 + 300 - 500 = 9,800.
        others = appraisalOf(1, { trade: 10_300 });
        store.setPartialAppraisal({ gid, odometer_adj: -500 });
        store.setVehicle(vehicleOf(gid));
        store.saveAppraisalDebounced();
        await pass();
        // When the user has changed the trim as well, the car the back end still names is read
        // first and the chosen one after it.
        if (gid === 200) test.take('GET', 'vehicle/100').flush(vehicleOf(100));
        await pass();
        const trade_desk_adjustments = [{ id: 1, amount: 300 }];
        test.take('GET', `vehicle/${gid}`).flush(vehicleOf(gid, { trade_desk_adjustments }));
        await pass();
        hide();
        expect(test.take('PATCH', record(1)).request.body).toMatchObject({ trade: 9800 });
      },
    );

    it('keeps a light that was ticked again after the page was hidden', async () => {
      // Builds one light with its tick and amount. Ticked it has no amount; unticked it costs 80.
      const lights = (value: number, amount: number | null) => {
        const entry = { tpms: { value, details: { amount, comment: '' } } };
        return { hasLightsAdjustment2: [entry] } as Partial<Appraisal>;
      };
      open(appraisalOf(1, lights(1, null)));
      store.setVehicle(vehicleOf(100, { lights_adjustments: { tpms: { adjustment: -80 } } }));
      others = appraisalOf(1, lights(1, null));
      store.setPartialAppraisal(lights(0, -80));
      store.saveAppraisalDebounced();
      hide();
      const ahead = test.take('PATCH', record(1));
      // The back end now has the unticked light from the PATCH. The user has ticked it again
      // since, so the PUT must send 1 without an amount, not the -80 that went ahead.
      others = appraisalOf(1, ahead.request.body as Appraisal);
      store.setPartialAppraisal(lights(1, null));
      store.saveAppraisalDebounced();
      await pass(500);
      expect(test.take('PUT', record(1)).request.body).toMatchObject(lights(1, null));
    });

    it('takes no amount of the former trim along when the page is hidden', async () => {
      const trim = (gid: number, amount: number) =>
        vehicleOf(gid, { grade_adjustments: { '5.0': 0, '3.0': amount } });
      open(appraisalOf(1, { grade: 3, gradeAdj: null }));
      // The -500 is what grade 3 costs on the former trim. To the store it looks like a change
      // made by others, but the user has chosen trim 200, where the same grade costs 900, so only
      // -900 may be sent.
      others = appraisalOf(1, { grade: 3, gradeAdj: -500 });
      store.setPartialAppraisal({ gid: 200 });
      store.setVehicle(trim(200, -900));
      store.saveAppraisalDebounced();
      await pass();
      test.take('GET', 'vehicle/100').flush(trim(100, -500));
      await pass();
      hide();
      expect(test.take('PATCH', record(1)).request.body).toMatchObject({ gradeAdj: -900 });
    });

    it('tells at once that a colleague has agreed on another amount', async () => {
      open(appraisalOf(1, { user_offer_price: null }));
      // Both sides have set an amount where there was none. The colleague's is already in the back
      // end and wins, and the user is told without waiting for the 500 ms.
      others = appraisalOf(1, { user_offer_price: 27_000 });
      store.setPartialAppraisal({ user_offer_price: 28_000 });
      store.saveAppraisalDebounced();
      await pass();
      expect(held()?.user_offer_price).toBe(27_000);
      expect(test.errors).toEqual(['appraisal.agreedMeanwhile']);
    });

    it('saves what waits before the same appraisal is read again', async () => {
      open(appraisalOf(1));
      type('not yet there');
      void store.loadAppraisal(1);
      await pass();
      // Reading now would fetch a record without the waiting edit, so the GET has to wait for the
      // reply to the PUT.
      expect(test.pending('GET', record(1))).toEqual([]);
      test.take('PUT', record(1)).flush({ status: 0 });
      await pass();
      test.take('GET', record(1));
    });

    it('saves nothing when an appraisal that nobody has changed is opened again', async () => {
      open(appraisalOf(1));
      // The choice is put in without asking for a save. Opening the record again must therefore go
      // straight to the read.
      store.setPartialAppraisal({ guidebookChoices: { bb: { trim: 100, trimGid: 100 } } });
      void store.loadAppraisal(1);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1) });
      await pass(1000);
      expect(test.pending('PUT', record(1))).toEqual([]);
    });

    it('saves before the appraisal becomes read-only', async () => {
      open(appraisalOf(1));
      type('before the review');
      // With status 14 the record can't be changed any more. The waiting save has to leave while
      // the old status is still held, so the PUT is there without the 500 ms.
      store.setPartialAppraisal({ status: 14 });
      await pass();
      expect(test.take('PUT', record(1)).request.body).toMatchObject({
        comments: 'before the review',
      });
    });

    it('can still be given to a colleague by whoever may not change it afterwards', async () => {
      open(appraisalOf(1));
      others = appraisalOf(1);
      // The change itself takes the user's right to edit away. The gid in the body shows that the
      // whole record is still sent.
      store.setPartialAppraisal({ user_id: 2 });
      store.saveAppraisalDebounced();
      await pass(500);
      expect(test.take('PUT', record(1)).request.body).toMatchObject({ user_id: 2, gid: 100 });
    });

    it('shows the record as it is, and says so, when somebody has closed it meanwhile', async () => {
      open(appraisalOf(1, { comments: 'before' }));
      // The colleague has archived the record since it was opened. Nothing is sent, the back end's
      // record replaces the edit, and the user is told that his change was not taken.
      others = appraisalOf(1, { comments: 'before', archived: 1 });
      type('too late');
      await pass(500);
      expect(test.pending('PUT', record(1))).toEqual([]);
      expect(held()).toMatchObject({ comments: 'before', archived: 1 });
      expect(test.errors).toEqual(['appraisal.changesNotTaken']);
    });

    it('tells nobody of lost changes who has made none, when a closed record is priced anew', async () => {
      open(appraisalOf(1));
      const guidebookChoices = { bb: { trim: 100, trimGid: 100 } };
      // None of these changes was made by the user: they and the consultant's 250 only lead to new
      // prices. The record turns out to be closed, so they are dropped without a message.
      store.setPartialAppraisal({ guidebookChoices, autocheck_status: 2 });
      others = appraisalOf(1, { status: 13 });
      store.setPartialVehicle({ trade_desk_adjustments: [{ id: 1, amount: 250 }] });
      store.saveAppraisalDebounced();
      await pass(500);
      expect(held()?.status).toBe(13);
      expect(test.errors).toEqual([]);
    });

    it('refuses a direct save during another, or follows it when asked', async () => {
      open(appraisalOf(1));
      void store.saveAppraisal();
      await pass();
      const first = test.take('PUT', record(1));
      // While a save runs, a second direct call is rejected with this text. With
      // ignoreStillSaving, as below, it passes that check, but its PUT still waits for the first
      // reply.
      await expect(store.saveAppraisal()).rejects.toBe('Appraisal still saving');

      void store.saveAppraisal({ ignoreStillSaving: true });
      await pass();
      expect(test.pending('PUT', record(1))).toEqual([]);
      first.flush({ status: 0 });
      await pass();
      test.take('PUT', record(1));
    });

    it('sends a prospect’s dealer value and reads the offer back', async () => {
      open(appraisalOf(1, { isStartedAppraisal: 0 }));
      store.setDealerValue(9000);
      await pass(100);
      // This call joins the burst and does not ask for force. The force of setDealerValue has to
      // survive it, or the prospect, being read-only, would not be saved; the URL and the missing
      // vin show that it did.
      store.saveAppraisalDebounced({ fetchUpdatesAfterSave: true });
      await pass(500);
      const save = test.take('PUT', record(1));
      expect(save.request.urlWithParams).toContain('forceSafeProps=true');
      expect(save.request.body).toMatchObject({ user_offer_price: 9000 });
      expect(save.request.body).not.toHaveProperty('vin');
      const offer = { advanceBid: 400, user_offer_price: 9000, isStartedAppraisal: 0 as const };
      others = appraisalOf(1, offer);
      // Entered between the save and the read that follows it. The read brings the raise of 400
      // and must leave this comment alone.
      store.setPartialAppraisal({ comments: 'meanwhile' });
      save.flush({ status: 0 });
      await pass();
      expect(held()).toMatchObject({ ...offer, comments: 'meanwhile' });
    });
  });

  describe('loading', () => {
    // Notes the outcome instead of returning the promise. A test can then look at it while the
    // load still runs, and a rejection is handled in any case.
    const load = (id: number) => {
      const result = { loaded: undefined as unknown, error: undefined as unknown };
      store.loadAppraisalAndVehicle(id).then(
        (loaded) => (result.loaded = loaded),
        (error: unknown) => (result.error = error),
      );
      return result;
    };

    // The first pass lets the request go out, the second lets the store deal with the reply.
    const answerVehicle = async (id: number) => {
      await pass();
      test.take('GET', `vehicle/${id * 100}`).flush(vehicleOf(id * 100));
      await pass();
    };

    it('goes through record, vehicle and related appraisals, newest first', async () => {
      const result = load(1);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1) });
      await answerVehicle(1);
      // Record and car are there, but the load counts as finished only when the related appraisals
      // have come or the wait for them is over.
      expect(store.getState()).toMatchObject({ isLoading: true, hasLoaded: false });
      test.take('GET', '/related/').flush({
        data: [
          { id: 8, appraisalDate: '2023-05-01' },
          { id: 9, appraisalDate: '2024-05-01' },
        ],
      });
      await pass();
      expect(result.loaded).toMatchObject({
        appraisal: { id: 1 },
        relatedAppraisals: [{ id: 9 }, { id: 8 }],
      });
      expect(store.getState()).toMatchObject({ isLoading: false, hasLoaded: true });
    });

    it('shows what a consultant has made of the price, on the open page and at the next visit', async () => {
      // Answers a request for the car in each round, which shows that the store asks for it again
      // at every visit and does not reuse the former one.
      const read = async (amount: number) => {
        await pass();
        const trade_desk_adjustments = [{ id: 1, amount }];
        test.take('GET', 'vehicle/100').flush(vehicleOf(100, { trade_desk_adjustments }));
        await pass(1000);
        return held()?.trade;
      };
      const visit = async (trade: number) => {
        load(1);
        await pass();
        test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1, { trade }) });
      };
      await visit(10_000);
      expect(await read(0)).toBe(10_000);
      // The changed trade is the sign that a consultant was at work. The store reads the car
      // again, and its 300 lead to the same 10,300.
      others = appraisalOf(1, { trade: 10_300 });
      void store.catchUp();
      expect(await read(300)).toBe(10_300);
      store.reset();
      await visit(10_100);
      expect(await read(100)).toBe(10_100);
      // By chat.
      others = appraisalOf(1, { trade: 10_100 });
      // The message brings 50 on top of the 100, and the store saves this without an edit by the
      // user. At the next visit the car has 150 and the record 10,150; the amount must not be
      // added twice.
      TestBed.inject(TradeDeskStateService).addMessage({ id: 2, amount: 50 });
      await pass(500);
      test.take('PUT', record(1)).flush({ status: 0 });
      await pass();
      store.reset();
      await visit(10_150);
      expect(await read(150)).toBe(10_150);
    });

    it('does not wait for related appraisals that are slow to come', async () => {
      load(1);
      await pass();
      test.take('GET', record(1)).flush({ status: 0, data: appraisalOf(1) });
      await answerVehicle(1);
      // After a second without a reply the page is shown with null for the related appraisals. The
      // late reply is still taken in.
      await pass(1000);
      expect(store.getState()).toMatchObject({ hasLoaded: true, relatedAppraisals: null });
      test.take('GET', '/related/').flush({ data: [{ id: 8 }] });
      await pass();
      expect(store.getState().relatedAppraisals).toEqual([{ id: 8 }]);
    });

    it('drops the late reply of an appraisal that was left for another', async () => {
      const first = load(1);
      await pass();
      const slow = test.take('GET', record(1));
      load(2);
      await pass();
      test.take('GET', record(2)).flush({ status: 0, data: appraisalOf(2) });
      await pass();
      // The reply for record 1 comes when record 2 is already shown. The first load ends as
      // superseded, which is not an error to show on the page of the second.
      slow.flush({ status: 0, data: appraisalOf(1) });
      await answerVehicle(2);
      expect(first.error).toBe(LOAD_SUPERSEDED);
      expect(store.getState()).toMatchObject({ appraisal: { id: 2 }, hasError: false });
    });

    it('tells why it failed, and asks the back end again the next time', async () => {
      const result = load(1);
      await pass();
      test.take('GET', record(1)).flush(null, { status: 404, statusText: 'Not Found' });
      await pass();
      expect(result.error).toBe('Error loading appraisal');
      expect(store.getState()).toMatchObject({
        hasError: true,
        errorCause: 'access_denied',
        isLoading: false,
      });
      // Without a record there is no car to ask for. The failure is not remembered either: the
      // next load sends a new request.
      expect(test.pending('GET', 'vehicle/')).toEqual([]);
      load(1);
      await pass();
      test.take('GET', record(1));
    });

    it('never writes the prices of the former car onto the next', async () => {
      open(appraisalOf(1));
      load(2);
      await pass();
      test.take('GET', record(2)).flush({ status: 0, data: appraisalOf(2, { trade: 4321 }) });
      await pass();
      // Record 2 is there but its car is not, so the store still has the car of record 1 at hand.
      // Pricing with it would replace the 4,321.
      expect(held()).toMatchObject({ id: 2, trade: 4321 });
    });
  });

  it('publishes an edit to 60 followers in less than 8 ms', () => {
    // The durations below have to be measured in real time.
    vi.useRealTimers();
    const defects = Array.from({ length: 40 }, (_, index) => ({
      type: 'Ext',
      defect: { type: 'hood', pics: [{ key: { imageid: index } }] },
      issue: 'Dent',
      location: 'left',
      amt: -10,
    })) as DefectRecord[];
    open(appraisalOf(1, { defect_list: defects }));
    let calls = 0;
    for (let index = 0; index < 60; index++) store.appraisal$.subscribe(() => calls++);
    // Each subscription was given the current record at once. Those calls are not to be counted.
    calls = 0;

    const times = Array.from({ length: 50 }, (_, index) => {
      const start = performance.now();
      store.setPartialAppraisal({ comments: `edit ${index}` });
      return performance.now() - start;
    });
    // 50 edits for 60 followers make 3,000 calls, so each edit was published exactly once.
    expect(calls).toBe(50 * 60);
    // Entry 25 of the 50 sorted times is the median, so a few slow runs on a busy machine don't
    // fail the test.
    expect(times.sort((a, b) => a - b)[25]).toBeLessThan(8);
  });
});
