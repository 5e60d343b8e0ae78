/*
 * Checks the sections through the record they share: a test opens an appraisal with a vehicle,
 * acts on a section or the store, and looks at the section's state or at the prices in the record.
 * Replies from the server are handed in by the test with `take` and `flush`, so their order and
 * failures are under its control. Without deductions the opened appraisal has a trade price of
 * 10,000, from which the expected sums below are reckoned.
 */
import { TestBed } from '@angular/core/testing';
import { Country } from '@app/core/common/country';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { Appraisal } from '../model/appraisal';
import type { VehicleOption, VehicleValuation } from '../model/vehicle';
import { AppraisalStore } from '../store/appraisal.store';
import { MissingAmounts } from '../opening/missing-amounts';
import { AppraisalReadOnlyService } from '../store/read-only.service';
import { appraisalOf, pass, setUpAppraisal, user, vehicleOf } from '../testing/appraisal-test-bed';
import { ColorsStateService } from './colors-state.service';
import { InventoryPerformanceStateService } from './inventory-performance-state.service';
import { OdometerStateService } from './odometer-state.service';
import { OptionsStateService } from './options-state.service';
import { ServiceStatusStateService } from './service-status-state.service';
import { VehicleHistoryStateService } from './vehicle-history-state.service';

describe('sections of the open appraisal', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;

  beforeEach(() => {
    // Comes before the store is built, so that its delayed saves run on the faked clock and no
    // test has to wait for them.
    vi.useFakeTimers();
    // Keeps the output quiet where a test lets a reply fail.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    store = TestBed.inject(AppraisalStore);
    store.init();
  });

  // The faked clock would otherwise outlast the test.
  afterEach(() => vi.useRealTimers());

  // Sections stay blank until both the appraisal and the vehicle are there, so every test sets
  // both.
  const open = (appraisal: Partial<Appraisal> = {}, vehicle: Partial<VehicleValuation> = {}) => {
    store.setAppraisal(appraisalOf(1, appraisal));
    store.setVehicle(vehicleOf(100, vehicle));
  };

  // Reads the record and not a section, which shows that a change has reached the prices too.
  const held = () => store.getState().appraisal;

  describe('odometer', () => {
    // 45,000 and 55,000 are exactly 10 per cent off the base and still count as usual; the outer
    // two rows lie beyond that.
    it.each([
      [40_000, 1],
      [45_000, 0],
      [55_000, 0],
      [56_000, -1],
    ])('%i miles where 50,000 are usual fit %i', (odometer, fit) => {
      const section = TestBed.inject(OdometerStateService);
      open({ odometer }, { basemiles: 50_000 });
      // The unit reads "milesabbr" because the translation key itself comes back here and is then
      // put in lower case.
      expect(section.getState()).toMatchObject({
        scorecard_fit: fit,
        commaSeparatedLowercaseUnitsDisplay: `${odometer.toLocaleString('en-US')} milesabbr`,
      });
    });

    it('keeps what is being typed while something else changes', () => {
      const section = TestBed.inject(OdometerStateService);
      open({ odometer: 40_000 });
      section.setInputValue('412');
      // `updated` isn't part of what the odometer section describes, so its description stays
      // equal and the state isn't set. If it were, the field would jump from 412 back to 40,000.
      store.setPartialAppraisal({ updated: 'a moment later' });
      expect(section.getState().input_value).toBe('412');
    });
  });

  // The dealer's address decides the unit of the base: both Toronto rows turn 50,000 kilometres
  // into 31,069 miles, whatever the user's country. The single amounts are asked for only where
  // address and country agree.
  it.each([
    { country: Country.CANADA, place: 'Columbus, OH, 43212', base: 50_000, isAsked: false },
    { country: Country.CANADA, place: 'Toronto, ON, M5V 3K8', base: 31_069, isAsked: true },
    { country: Country.USA, place: 'Toronto, ON, M5V 3K8', base: 31_069, isAsked: false },
    { country: Country.USA, place: 'Columbus, OH, 43212', base: 50_000, isAsked: true },
  ])('price a vehicle of $place by its own tables in country $country', async (row) => {
    const { profile } = user;
    // Changes the user's country alone; the address goes into the appraisal, so the two can
    // disagree.
    const dealer = { ...profile.dealer, country: row.country };
    TestBed.inject(VexaService).setUser({ ...user, profile: { ...profile, dealer } } as VexaUser);
    TestBed.inject(AppraisalReadOnlyService).init();
    const amounts = TestBed.inject(MissingAmounts);
    amounts.init();
    // Both items are ticked below but just one counts: 10,000 - 1000 - 1700 = 7300 for the address
    // in the United States, 10,000 - 200 - 1700 = 8100 for the Canadian one.
    const tables = { basemiles: 50_000, conditionadj: { buyBack: -1000, prevUS: -200 } };
    // No amount of its own, so the one from the vehicle's table is used.
    const ticked = { value: 1, details: { comment: '', amount: null } } as const;
    const condition: Partial<Appraisal> = {
      isDetailedCondition: 1,
      hasDisclosuresAdj2: [{ isBuyBackChecked: ticked, isPrevUSChecked: ticked }],
    };
    // Leaves two amounts open at once, that of the mileage and that of the claim.
    const claim = { odometer_adj: null, hasBadVhr: 1, vhrClaimDamage: 900 } as const;
    open({ dealer_address: row.place, ...condition, ...claim }, tables);
    await pass();
    expect(TestBed.inject(OdometerStateService).getState().baseOdometer).toBe(row.base);
    expect(amounts.odometer.state()).toBe(row.isAsked ? 'asked' : 'missing');
    // This request is never answered, so the mileage has no part in the trade price expected at
    // the end.
    expect(test.pending('GET', '/mileage/')).toHaveLength(row.isAsked ? 1 : 0);

    // Where single amounts aren't asked for, the claim's amount comes with the whole vehicle,
    // which is fetched again.
    const priced = { ...tables, vhr_adjustments: { adjustment: -1700 } };
    if (row.isAsked) test.take('GET', 'condition/vhr/900').flush({ adjustment: -1700 });
    else test.take('GET', 'vehicle/100/').flush(vehicleOf(100, priced));
    // The one item counts in the United States alone, the other in Canada.
    const trade = row.place.endsWith('43212') ? 7300 : 8100;
    // Waits, since the price may take a few more steps after the reply.
    await vi.waitFor(() => expect(held()?.trade).toBe(trade));
  });

  describe('options', () => {
    // Leather excludes Cloth by its id; Cloth is the one the vehicle was built with.
    const [leather, cloth, tow]: VehicleOption[] = [
      { id: 1, desc: 'Leather', amt: 250, mutex: [2] },
      { id: 2, desc: 'Cloth', amt: 10, inc: true },
      { id: 3, desc: 'Tow Package', amt: 100 },
    ];

    it('exclude one another, price the appraisal and are saved with it', () => {
      const vacs = [leather, cloth, tow] as VehicleOption[];
      const section = TestBed.inject(OptionsStateService);
      // "Gone" isn't among the vehicle's options, so it must drop out when the list is written
      // again.
      open({ option_list: 'Cloth;Tow Package__1;Gone__1' }, { vacs });
      section.setOptionValue(leather as VehicleOption, true);
      // 10,000 + 250 for Leather + 100 for Tow Package.
      expect(held()).toMatchObject({ option_list: 'Tow Package__1;Leather__1', trade: 10_350 });
      expect(section.getState().unselectedOptions).toEqual([cloth]);
    });
  });

  it('prices a colour beside the interior that it is paired with', () => {
    const color = (id: number, hexcode: string, adj: number) => ({
      id,
      hexcode,
      adj,
      color: hexcode,
    });
    const [red, black, tan] = [color(2, '#f00', -10), color(3, '#000', 5), color(4, '#fca', 0)];
    // Applies to red with black alone; tan has no pair.
    const pairedColorsAdjustment = [{ hexcode_ext: '#f00', hexcode_int: '#000', adj: -300 }];
    const conditionadj = { colors: [red], int_colors: [black, tan], pairedColorsAdjustment };
    open({ color: red, intColor: { ...black, id: null } }, { conditionadj });
    const section = TestBed.inject(ColorsStateService);
    // Black's hexcode isn't enough: without an id the interior is shown as unknown.
    expect(section.getState().interiorColor).toMatchObject({ id: 1, color: 'Unknown' });

    // The total can be read right after the setter, because the section follows the record at
    // once.
    const totals = [black, tan].map((interior) => {
      section.setInteriorColor(interior);
      return section.getState().totalAdjustment;
    });
    // Beside black, the pair's -300 takes the place of red's own -10, and black adds 5: -295.
    // Beside tan it is -10 + 0.
    expect(totals).toEqual([-295, -10]);
  });

  describe('vehicle history', () => {
    // Both services are started before the history is marked as bad. That mark alone takes 1000
    // off, which leaves 9000.
    const openHistory = async () => {
      TestBed.inject(AppraisalReadOnlyService).init();
      TestBed.inject(MissingAmounts).init();
      const section = TestBed.inject(VehicleHistoryStateService);
      open({}, { conditionadj: { badCarfaxAdj: -1000 } });
      section.toggleBadVhr(1);
      await pass();
      return section;
    };

    it('takes the amount of the latest claim, whatever order the replies come in', async () => {
      const section = await openHistory();
      section.handleClaimDamageChange('1,500');
      const first = test.take('GET', 'condition/vhr/1500');
      section.handleClaimDamageChange('2500');
      test.take('GET', 'condition/vhr/2500').flush({ adjustment: -1700 });
      // The reply to the earlier claim comes last; its odd amount would show in the price if it
      // were taken.
      first.flush({ adjustment: -9999 });
      await pass();
      // The claim's 1700 replaces the general 1000 and isn't added to it: 10,000 - 1700 = 8300.
      // The market price loses 765, which is 0.45 × 1700.
      expect(held()).toMatchObject({ vhrClaimDamage: 2500, trade: 8300, market: 12_000 - 765 });
    });

    it('leaves a claim out of the price as long as nobody can say what it takes away', async () => {
      const section = await openHistory();
      section.handleClaimDamageChange('2500');
      test.take('GET', 'condition/vhr/2500').flush(null, { status: 500, statusText: 'Broken' });
      await pass();
      const { claim } = TestBed.inject(MissingAmounts);
      expect(claim.state()).toBe('missing');
      // The claim itself is kept, while the price falls back to the general deduction of 1000.
      expect(held()).toMatchObject({ vhrClaimDamage: 2500, trade: 9000 });

      // Not awaited, because the request it sends is answered only in the next line.
      void claim.tryAgain();
      test.take('GET', 'condition/vhr/2500').flush({ adjustment: -1700 });
      await pass();
      expect(claim.state()).toBe('known');
      expect(held()?.trade).toBe(8300);
    });

    it('ignores text, and forgets the claim when the history is clean', async () => {
      const section = await openHistory();
      section.handleClaimDamageChange('900');
      test.take('GET', 'condition/vhr/900').flush({ adjustment: -1200 });
      await pass();
      section.handleClaimDamageChange('no idea');
      // Text that holds no number clears the claim of 900, and the general deduction is back.
      expect(held()).toMatchObject({ vhrClaimDamage: null, trade: 9000 });
      section.handleClaimDamageChange('900');
      // The second request for 900 is still open here; a clean history drops both the claim and
      // the deduction.
      section.toggleBadVhr(0);
      expect(held()).toMatchObject({ hasBadVhr: 0, vhrClaimDamage: null, trade: 10_000 });
    });
  });

  it('has one service status at a time, and none after a second click', async () => {
    open({}, { conditionadj: { flunkedShopDeduction: -600 } });
    const section = TestBed.inject(ServiceStatusStateService);
    section.toggleMutexKey('isServiced');
    section.toggleMutexKey('flunkedShopDeduction');
    // The second status switches the first one off, and its 600 comes off the price.
    expect(held()).toMatchObject({
      trade: 9400,
      service_status: { isServiced: 0, flunkedShopDeduction: 1 },
    });
    section.toggleMutexKey('flunkedShopDeduction');
    expect(held()?.trade).toBe(10_000);
    await pass(500);
    // The three clicks fall within one delay, so they end in a single request.
    expect(test.pending('PUT', 'quorprice/appraisal/1')).toHaveLength(1);
  });

  it('sums the vehicles of each range of days for the chart', () => {
    const section = TestBed.inject(InventoryPerformanceStateService);
    // The 99 in front of each row must not turn up in any sum; the last range, for one, is 3 + 1 =
    // 4.
    section.setResponseData({
      plot_data: [
        [99, 1, 2, 3],
        [99, 10, 0, 1],
      ],
    });
    expect(section.getBarchartData()).toEqual([
      [0, 11],
      [1, 2],
      [2, 4],
    ]);
  });
});
