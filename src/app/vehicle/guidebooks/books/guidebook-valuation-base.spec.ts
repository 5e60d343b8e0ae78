/*
 * Runs the Black Book valuation, and once the MMR one, against a real appraisal store, with fake
 * timers and HTTP requests that the tests answer by hand. The setup opens appraisal 1 with its
 * trims; a test then asks for values, lets the request delay pass, answers what is pending and
 * compares the trade-in total or the status of `packagedValuation`. The order matters: a reply can
 * only be given once the timers have let its request out. Several tests leave a request open on
 * purpose, to change the appraisal or a choice while it is under way.
 */
import { TestBed } from '@angular/core/testing';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import {
  appraisalOf,
  pass,
  setUpAppraisal,
  user,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import type { BlackBookVehicle } from '../model/replies';
import { BlackbookService } from './blackbook.service';
import { GuidebookService } from './guidebook.service';
import { MmrService } from './mmr.service';

/**
 * The trade-in total comes to worth - 200 as long as the options stay as delivered: 10,000 - 500
 * mileage + 300 for the included navigation = 9,800. Towing adds 200 once selected. There is a
 * mileage amount for `whole` but no base value, which one test relies on.
 */
const vehicle = (uvc: string, worth: number) =>
  ({
    uvc,
    style: `Trim ${uvc}`,
    model_year: 2021,
    base_tradein_avg: worth,
    mileage_tradein_avg: -500,
    mileage_whole_avg: -500,
    options: [
      { uoc: 'nav', name: 'Navigation', included: 1, amounts: { avg: 300 } },
      { uoc: 'tow', name: 'Towing', included: 0, amounts: { avg: 200 } },
    ],
    standard_equipment: [],
  }) as unknown as BlackBookVehicle;

describe('guidebook valuations', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let book: BlackbookService;
  let store: AppraisalStore;

  beforeEach(() => {
    // Requests are debounced by 1,000 ms and then go through a `setTimeout`, so the tests move the
    // clock themselves.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    const flags = { show_blackbook_valuation: true, show_mmr_valuation: true };
    TestBed.inject(VexaService).setUser({
      ...user,
      profile: { ...user.profile, ...flags },
    } as VexaUser);
    store = TestBed.inject(AppraisalStore);
    store.setAppraisal(appraisalOf(1, { odometer: 40_000 }));
    store.setTrims([{ gid: 100, style: 'Trim A' }]);
    TestBed.inject(AppraisalReadOnlyService).init();
    book = TestBed.inject(BlackbookService);
  });
  afterEach(() => vi.useRealTimers());

  // Gives the matching requests, not a boolean: an empty list means that the book wasn't asked.
  const isFetching = () => test.pending('GET', 'blackbook/valuations');
  async function answer(vehicles = [vehicle('a', 10_000), vehicle('b', 12_000)]) {
    // A cancelled request can't be flushed, and every fetch that is begun anew leaves one behind.
    const open = (path: string) => test.pending('GET', path).filter(({ cancelled }) => !cancelled);
    for (const request of open('/states')) request.flush({ status: 0, data: [] });
    for (const request of open('guidebookOptions')) request.flush({ status: 0, data: {} });
    const [request, ...others] = open('blackbook/valuations');
    // Two live requests at once would mean that the book was asked twice. None at all is accepted
    // here, so the totals afterwards have to tell.
    expect(others).toEqual([]);
    request?.flush({ status: 0, data: vehicles });
    await pass();
  }
  async function load() {
    book.requestValues();
    // Longer than the delay of 1,000 ms, so that the debounced request has gone out.
    await pass(1_100);
    await answer();
  }
  /** Read before each change: colleagues may have touched the same options. */
  async function answerOptions(bb: readonly object[] = []) {
    await pass();
    // `bb` holds the options already saved for the appraisal. One that is listed is changed by PUT
    // under its `bbOptionId`; one that is missing is created by POST.
    test.take('GET', 'guidebookOptions/1').flush({ status: 0, data: { bb } });
    await pass();
  }
  const total = () => book.getTotalAdjustment('Trade In', 'Average');

  it('fetches once for all who ask, and again only for another reading', async () => {
    const seen: unknown[] = [];
    // The subject starts with an empty package; having no status, it isn't recorded.
    book.packagedValuation.subscribe(({ status }) => status && seen.push(status));
    for (let view = 0; view < 5; view++) book.requestValues();
    await pass(1_100);
    // The first fetch is still unanswered. Its inputs are the same, so this call must not start
    // another.
    book.requestValues();
    await pass(1_100);
    await answer();
    expect(total()).toBe(9_800);

    const held = book.packagedValuation.value;
    book.requestValues();
    await pass(1_100);
    // The same object is published again, which accounts for the second COMPLETE below.
    expect(book.packagedValuation.value).toBe(held);
    // A new mileage marks the held package as FETCHING at once, long before the delayed request
    // goes out.
    store.setPartialAppraisal({ odometer: 50_000 });
    // Nobody prints or shares the former values meanwhile.
    expect(seen).toEqual(['FETCHING', 'COMPLETE', 'COMPLETE', 'FETCHING']);
    await pass(1_100);
    await answer([vehicle('a', 9_000)]);
    expect(total()).toBe(8_800);
    expect(seen.at(-1)).toBe('COMPLETE');
  });

  describe('without the trims', () => {
    const trims = [
      { gid: 99, style: 'Trim A' },
      { gid: 100, style: 'Trim B' },
    ];
    const keptTrim = () => store.getAppraisal().guidebookChoices?.bb?.trim;

    beforeEach(async () => {
      // The fetch waits for the appraisal's trims, so the book isn't asked until `vehicleByVIN` is
      // answered.
      store.setTrims(null);
      book.requestValues();
      await pass(1_100);
      expect(isFetching()).toEqual([]);
    });

    it('values the appraised trim once it is known', async () => {
      // The appraised trim is the second of this list, Trim B, so vehicle b counts: 12,000 - 500 +
      // 300 = 11,800.
      test.take('GET', 'vehicleByVIN').flush(trims);
      await answer();
      expect(total()).toBe(11_800);
      book.requestNewTrimSave('b');
      expect(keptTrim()).toBe('b');
    });

    it('keeps no trim that is only the first of the list', async () => {
      test.take('GET', 'vehicleByVIN').flush([{ gid: 100, style: 'Unheard of' }]);
      await answer();
      expect(total()).toBe(9_800);
      // Vehicle a was taken only because nothing matched. Saving it would turn a guess into a
      // choice, so the call returns without an effect.
      book.requestNewTrimSave('a');
      expect(keptTrim()).toBeUndefined();
    });

    it.each([
      ['Trim A', 9_800],
      ['Unheard of', 11_800],
    ])('trusts an older choice less than the appraised trim: %s', async (style, expected) => {
      // A trim saved without a `trimGid` is of unknown origin. It decides only when no vehicle
      // bears the appraised trim's name: Trim A gives 9,800 in spite of it, an unknown name lets b
      // win with 11,800.
      store.setPartialAppraisal({ guidebookChoices: { bb: { trim: 'b' } } });
      test.take('GET', 'vehicleByVIN').flush([{ gid: 100, style }]);
      await answer();
      expect(total()).toBe(expected);
    });

    it('asks again after a failure', async () => {
      const failure = { status: 500, statusText: 'Broken' };
      test.take('GET', 'vehicleByVIN').flush(null, failure);
      expect(book.packagedValuation.value).toMatchObject({ status: 'ERROR', hasFailed: true });

      // A package that has failed is never published again as an answer; the next request fetches
      // anew.
      book.requestValues();
      await pass(1_100);
      test.take('GET', 'vehicleByVIN').flush(trims);
      isFetching()[0]?.flush(null, failure);
      expect(book.packagedValuation.value).toMatchObject({ status: 'ERROR', hasFailed: true });

      // Retry skips the delay and fetches at once, so no time has to pass before the answer.
      TestBed.inject(GuidebookService).retry.next();
      await answer();
      expect(total()).toBe(11_800);
    });
  });

  it('chooses anew for another appraised trim, also that of a colleague', async () => {
    store.setTrims([
      { gid: 100, style: 'Trim A' },
      { gid: 101, style: 'Trim B' },
    ]);
    await load();
    // This keeps trim a for the appraised trim of that moment. Once the gid is 101, it must give
    // way to Trim B.
    book.requestNewTrimSave('a');
    store.setPartialAppraisal({ gid: 101 });
    await pass(1_100);
    await answer();
    expect(total()).toBe(11_800);
  });

  it('shows no values of the former mileage with another trim', async () => {
    store.setTrims([
      { gid: 100, style: 'Trim A' },
      { gid: 101, style: 'Trim B' },
    ]);
    await load();
    store.setPartialAppraisal({ odometer: 120_000 });
    store.setPartialAppraisal({ gid: 101 });
    // The held reply does contain vehicle b, but for 40,000: reusing it would show 11,800. Since
    // the mileage differs, the book is asked again, and 6,000 - 200 = 5,800 results.
    book.updatePackagedViewWebModelChange();
    await pass(1_100);
    await answer([vehicle('a', 5_000), vehicle('b', 6_000)]);
    expect(total()).toBe(5_800);
  });

  it('gives no values of one vehicle to another', async () => {
    book.requestValues();
    await pass(1_100);
    const [late] = isFetching();
    store.setAppraisal(appraisalOf(2));
    expect(late?.cancelled).toBe(true);
    expect(book.packagedValuation.value).toEqual({});

    book.requestValues();
    // The appraisal is closed within the delay. When the timer fires there is no appraisal id, and
    // nothing is fetched.
    store.reset();
    await pass(1_100);
    expect(isFetching()).toEqual([]);
  });

  it('tells of a refusal and of a failure', async () => {
    await load();
    book.updatePackagedViewAreaChange('OH');
    await pass();
    // A refusal comes as a successful HTTP reply whose body has a status other than 0.
    isFetching()[0]?.flush({ status: 3 });
    for (const request of test.pending('GET', '/states')) request.flush({ status: 0, data: [] });
    expect([book.hasError(), total()]).toEqual([true, 0]);
  });

  it('leaves a missing base value alone', async () => {
    await load();
    const cells = book.packagedValuation.value.vehicleInfo?.allMarketAdjustedValues['whole'];
    // Adjustments without a base would otherwise add up to a negative price, -500 + 300 = -200.
    expect(
      ['base', 'options', 'mileage', 'total'].map((key) => cells?.[key as 'base']?.['avg']),
    ).toEqual([0, 0, 0, 0]);
  });

  it('keeps the trim that was picked', async () => {
    await load();
    book.updatePackagedViewSelectedVehicle('b');
    // No time passes and no reply is given: the held reply has every trim, so the new total is
    // there at once.
    expect(total()).toBe(11_800);
    expect(store.getAppraisal().guidebookChoices?.bb?.trim).toBe('b');
  });

  it('saves every option that was clicked, and each only once as a new one', async () => {
    await load();
    const options = () =>
      book.packagedValuation.value.vehicleInfo?.availableAndSelectedOptions ?? [];
    // Changes the option within the held package itself, so a later call also carries the clicks
    // made before it.
    const toggle = (index: number) => {
      const option = options()[index];
      if (option) option.isSelected = !option.isSelected;
      return { options: options(), lastChange: option as NonNullable<typeof option> };
    };
    // This click isn't reported on its own. The next call must save it too, hence the two POSTs,
    // one after the other.
    toggle(0);
    void book.updatePackagedViewOptionsChange(toggle(1));
    await answerOptions();
    // Whoever prints now waits.
    expect(book.packagedValuation.value.status).toBe('FETCHING');
    test.take('POST', 'guidebookOptions/bb').flush({ status: 0, data: { bbOptionId: 7 } });
    await pass();
    test.take('POST', 'guidebookOptions/bb').flush({ status: 0, data: { bbOptionId: 8 } });
    await pass();
    expect(book.packagedValuation.value.status).toBe('COMPLETE');
    expect(options().map(({ isSelected }) => isSelected)).toEqual([false, true]);
    // Navigation is off and towing on: 10,000 - 500 + 200 = 9,700.
    expect(total()).toBe(9_700);

    void book.updatePackagedViewOptionsChange(toggle(1));
    // A colleague clicked it in the same moment.
    await answerOptions([8, 9].map((bbOptionId) => ({ uoc: 'tow', isSelected: 1, bbOptionId })));
    test.take('PUT', 'guidebookOptions/bb/8').flush({ status: 0 });
    // Both records of the same option have to be changed. As one is refused, the option goes back
    // to selected and the user is told.
    test.take('PUT', 'guidebookOptions/bb/9').flush({ status: 9 });
    await pass();
    expect(options()[1]?.isSelected).toBe(true);
    expect(test.errors).toEqual(['guidebook.optionNotSaved']);
  });

  it('counts an option that is saved while the book is asked anew', async () => {
    await load();
    const options = book.packagedValuation.value.vehicleInfo?.availableAndSelectedOptions ?? [];
    const [, towing] = options.map((option) => ({ ...option, isSelected: true }));
    if (towing) void book.updatePackagedViewOptionsChange({ options, lastChange: towing });
    await answerOptions();
    // Left open, so that the book's new reply arrives before the option is saved.
    const save = test.take('POST', 'guidebookOptions/bb');
    book.updatePackagedViewAreaChange('OH');
    await pass();
    await answer();
    // The new reply knows nothing of towing, hence 9,800, and stays FETCHING as long as the save
    // is pending. Afterwards it is valued again: 9,800 + 200 = 10,000.
    expect([book.packagedValuation.value.status, total()]).toEqual(['FETCHING', 9_800]);
    save.flush({ status: 0, data: { bbOptionId: 7 } });
    await pass();
    expect([book.packagedValuation.value.status, total()]).toEqual(['COMPLETE', 10_000]);
  });

  it('gives no values between two quick choices', async () => {
    await load();
    const choose = (...chosen: boolean[]) => {
      const held = book.packagedValuation.value.vehicleInfo?.availableAndSelectedOptions ?? [];
      const options = held.map((option, index) => ({ ...option, isSelected: !!chosen[index] }));
      // The last option serves as `lastChange`; with no options the loop does nothing.
      for (const lastChange of options.slice(-1)) {
        void book.updatePackagedViewOptionsChange({ options, lastChange });
      }
      return pass();
    };
    await choose(false, false);
    await answerOptions();
    const first = test.take('POST', 'guidebookOptions/bb');
    await choose(false, true);
    first.flush({ status: 0, data: { bbOptionId: 7 } });
    await answerOptions([{ uoc: 'nav', isSelected: 0, bbOptionId: 7 }]);
    // The first save is done, but a second has taken its place as the coming change, so only the
    // end of that one brings new values.
    expect(book.packagedValuation.value.status).toBe('FETCHING');
    test.take('PUT', 'guidebookOptions/bb/7').flush({ status: 0 });
    await pass();
    test.take('POST', 'guidebookOptions/bb').flush({ status: 0, data: { bbOptionId: 8 } });
    await pass();
    expect([book.packagedValuation.value.status, total()]).toEqual(['COMPLETE', 9_700]);
  });

  it('asks the auctions anew for another colour', async () => {
    const mmr = TestBed.inject(MmrService);
    const color = { id: 2, hexcode: null, adj: 0, color: 'Charcoal Grey' };
    store.setPartialAppraisal({ color, guidebookChoices: { mmr: { grade: 5 } } });
    mmr.requestValues();
    await pass(1_100);
    const request = test.take('GET', 'mmr/valuations');
    // A grade of 5 is sent with two digits, and the average grade of 43 is shown as 4.3.
    expect(request.request.url).toMatch(/color=Charcoal.*grade=05/);
    request.flush({
      status: 0,
      data: { items: [{ description: { trim: 'LX' }, averageGrade: 43 }] },
    });
    const { allAdjustedValues } = mmr.packagedValuation.value.vehicleInfo ?? {};
    expect(allAdjustedValues?.formattedAverageGrade).toBe('4.3');

    // Trim and mileage stay the same; the colour alone must make the held package outdated, or no
    // second request would follow.
    store.setPartialAppraisal({ color: { ...color, color: 'Unknown' } });
    TestBed.inject(GuidebookService).updatePricingWithSource(['color']);
    await pass(1_100);
    expect(test.take('GET', 'mmr/valuations').request.url).not.toContain('Charcoal');
  });
});
