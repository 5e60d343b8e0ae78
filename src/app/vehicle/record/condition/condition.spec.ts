/*
 * Drives the condition services on one appraisal through the stores of the test bed, and checks
 * the record, the calculated category state and the offer that come out. A case opens the
 * appraisal with `open`, acts through a category service or `DisclosuresStore`, and then reads the
 * record with `held` or the prices with `offers`. The tables near the end call the pure grade and
 * severity functions directly and open nothing. The clock is fake, so what a store sends later is
 * looked for after `pass`.
 */
import { TestBed } from '@angular/core/testing';
import type { Appraisal, DefectRecord } from '../model/appraisal';
import { createDisclosureMap } from '../model/disclosures';
import type { VehicleValuation } from '../model/vehicle';
import { AppraisalStore } from '../store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal, vehicleOf } from '../testing/appraisal-test-bed';
import { ConditionEstimateStateService } from './condition-estimate-state.service';
import { BodyUtils, GlassUtils } from '../pricing/condition/damage';
import { DisclosuresStore } from './disclosures.store';
import { getAdjustmentFromGrade, getGradeFromAdjustment } from '../pricing/condition/grade';
import { LightsDisclosuresStateService } from './lights-disclosures-state.service';
import { MechanicalDisclosuresStateService } from './mechanical-disclosures-state.service';
import { OtherDisclosuresStateService } from './other-disclosures-state.service';
import { TiresDisclosuresStateService } from './tires-disclosures-state.service';

/**
 * The gaps matter: cases below ask for -120 and for 4.7, which this table doesn't list.
 */
const GRADES = { '5.00': 0, '4.90': -100, '4.80': -250 };

/**
 * `transferCase4x4` is in two tables, so that lights and mechanical can share one photo type. The
 * two rust amounts differ by one dollar, to sit on either side of the point where an offer is
 * ruled out.
 */
const vehicle: Partial<VehicleValuation> = {
  lights_adjustments: {
    abs: { adjustment: -300, isOfferEligible: 1 },
    srs: { adjustment: -400, isOfferEligible: 0 },
    transferCase4x4: { adjustment: -500, isOfferEligible: 1 },
  },
  mechanical_adjustments: { transferCase4x4: { adjustment: -700, isOfferEligible: 1 } },
  conditionadj: { tires: -150, isFireDamage: -4500, lightRust: -3999, mediumRust: -4000 },
  condition_ext_adjustments: {
    exterioradj: {
      wheel: [{ fault: 'Scuff', amount: -80 }],
      hood: [{ fault: 'Dent', amount: -200, severity: 0, desc: [{ fault: 'Small', amount: -90 }] }],
      windshield: [{ fault: 'Crack', amount: -250, severity: 0 }],
    },
  },
  grade_adjustments: GRADES,
};

describe('condition of the open appraisal', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;
  let disclosures: DisclosuresStore;

  // The order counts. Timers are faked before any store can start one, and the device storage is
  // emptied because the preferred mode is kept there and would carry over into the next case.
  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    test = setUpAppraisal();
    store = TestBed.inject(AppraisalStore);
    store.init();
    disclosures = TestBed.inject(DisclosuresStore);
  });

  afterEach(() => vi.useRealTimers());

  // `fields` is spread last, so a case can replace any of these defaults. The vehicle has to be
  // set as well: without it, `DisclosuresStore.follow` falls back to the initial state and nothing
  // is priced.
  const open = (fields: Partial<Appraisal> = {}) => {
    store.setAppraisal(
      appraisalOf(1, {
        isDetailedCondition: 1,
        hasLightsAdjustment2: [createDisclosureMap('hasLightsAdjustment2')],
        hasMechanicalIssues2: [createDisclosureMap('hasMechanicalIssues2')],
        hasDisclosuresAdj2: [createDisclosureMap('hasDisclosuresAdj2')],
        defect_list: [],
        ...fields,
      }),
    );
    store.setVehicle(vehicleOf(100, vehicle));
  };

  const held = () => store.getState().appraisal;
  // First the offer as it stands, then the one that leaves out amounts typed by the dealer. With
  // nothing ticked both are 10,000.
  const offers = () => {
    const { instantOffer, instantOfferWithoutManualDisclosureAdjustments: plain } =
      store.getState().pricing;
    return [instantOffer, plain];
  };

  describe('checklists', () => {
    it('price what is ticked, with the amount that the dealer types', () => {
      open();
      const lights = TestBed.inject(LightsDisclosuresStateService);
      lights.toggleSelected('abs');
      expect(offers()).toEqual([9700, 9700]);
      // The typed amount replaces the table's -300 and isn't added to it: 10,000 - 50 = 9950. The
      // second figure stays at 10,000 - 300.
      lights.setManualAdjustment({ key: 'abs', value: -50 });
      expect(offers()).toEqual([9950, 9700]);
      expect(held()?.hasLightsAdjustment2?.[0]?.['abs']).toEqual({
        value: 1,
        details: { comment: '', amount: -50 },
      });
      // Unticking also drops the typed amount. Ticked again, `abs` costs the table's 300, so the
      // offer is 9700 and not 9950.
      lights.toggleSelected('abs');
      expect(offers()).toEqual([10_000, 10_000]);
      lights.toggleSelected('abs');
      expect(offers()).toEqual([9700, 9700]);
    });

    it('cost nothing under warranty, but still say what they would', async () => {
      open({ service_status: { underWarranty: 1 } });
      TestBed.inject(LightsDisclosuresStateService).toggleSelected('abs');
      // Under warranty the 300 isn't charged to the offer, but the second figure still shows it.
      expect(offers()).toEqual([10_000, 9700]);
      // Nothing here asks for a save: the tick alone must lead to exactly one PUT.
      await pass(500);
      expect(test.pending('PUT', 'quorprice/appraisal/1')).toHaveLength(1);
    });

    it('keep the photos of a key that another category still needs', async () => {
      open({ vehicle_images: [{ imageid: 3, imageType: 'transferCase4x4' }] });
      const lights = TestBed.inject(LightsDisclosuresStateService);
      const mechanical = TestBed.inject(MechanicalDisclosuresStateService);
      // Ticks the key in lights, ticks it in mechanical, then unticks it in lights. Mechanical
      // still holds it, so the photo stays until that one is unticked too.
      for (const section of [lights, mechanical, lights]) section.toggleSelected('transferCase4x4');
      expect(held()?.vehicle_images).toHaveLength(1);
      mechanical.toggleSelected('transferCase4x4');
      expect(held()?.vehicle_images).toEqual([]);
      await pass();
      test.take('DELETE', 'removeimage/3');
    });

    it.each([
      { key: 'lightRust', total: -3999, ineligible: false },
      { key: 'mediumRust', total: -4000, ineligible: true },
      { key: 'isHailDamage', total: -4500, ineligible: true },
    ])('$key costs $total and rules out an offer: $ineligible', ({ key, total, ineligible }) => {
      open();
      const seen: boolean[] = [];
      // Gathers what the stream emits, so that the last value is the one after the tick, whatever
      // came before it.
      disclosures.hasAnyIneligibleAdjustments$.subscribe((value) => seen.push(!!value));
      TestBed.inject(OtherDisclosuresStateService).toggleKey(key);
      expect(disclosures.getState()._calc.totalPrice).toBe(total);
      expect(seen.at(-1)).toBe(ineligible);
    });

    it('take over what a scan found, and can be ticked on', () => {
      open();
      const lights = TestBed.inject(LightsDisclosuresStateService);
      // The entry has no typed amount, so `srs` costs the table's 400. The later tick must add to
      // it: 10,000 - 400 - 300 = 9300.
      lights.setDisclosures({ srs: { value: 1, details: { comment: '', amount: null } } });
      lights.toggleSelected('abs');
      expect(offers()).toEqual([9300, 9300]);
      expect(disclosures.getState().lights.count).toBe(2);
    });
  });

  it('counts tread and wheel damage, and takes both back', () => {
    open();
    const tires = TestBed.inject(TiresDisclosuresStateService);
    // A tread value of 2 costs 300 here. The 0 below costs nothing but still counts as stated,
    // which makes three entries with the scuffed wheel, and 10,000 - 300 - 80 = 9620.
    tires.setTireValue('frontLeft', true, 2);
    tires.setTireValue('rearRight', true, 0);
    tires.setWheelAdjustment('Scuff', 'Rear Wheel', 'left', true);
    expect(tires.getState()).toMatchObject({
      count: 3,
      totalTiresPrice: -300,
      totalWheelsPrice: -80,
      prices: { frontLeft: -300, rearLeft: -80 },
    });
    expect(held()).toMatchObject({ frontLeftAxleTire: 2, trade: 9620 });

    // The 2 is ignored when deselecting, and null is stored. The rear right tire keeps its 0, so
    // the count ends at 1.
    tires.setTireValue('frontLeft', false, 2);
    tires.setWheelAdjustment('Scuff', 'Rear Wheel', 'left', false);
    expect(tires.getState()).toMatchObject({ count: 1, totalPrice: 0 });
    expect(held()).toMatchObject({ frontLeftAxleTire: null, defect_list: [], trade: 10_000 });
  });

  it('follows the grade in estimate mode alone, and remembers the mode on the device', () => {
    open();
    const estimate = TestBed.inject(ConditionEstimateStateService);
    // In detailed mode the grade is stored but not priced. Once the mode is 0, the 250 for 4.8
    // comes off and the trade is 9750.
    estimate.setGrade(4.8);
    expect(held()).toMatchObject({ grade: 4.8, gradeAdj: null, trade: 10_000 });
    disclosures.setPartialModeState({ mode: 0, preferredMode: 0 });
    expect(held()).toMatchObject({ isDetailedCondition: 0, trade: 9750 });
    // The nearest reading of -120 is grade 4.8, whose own amount is -250. As the two differ, the
    // amount is kept and the grade becomes null.
    estimate.setGradeAdjustment(-120);
    expect(held()).toMatchObject({ grade: null, gradeAdj: -120, trade: 9880 });

    // Without a `preferredMode`, only the appraisal changes mode. The 0 on the device must
    // survive.
    disclosures.setPartialModeState({ mode: 1 });
    expect(disclosures.getState().mode).toMatchObject({ isDetail: true, preferredMode: 0 });
    expect(localStorage.getItem('preferedAppraisalMode')).toBe('0');
  });

  // An amount between two grades reads as the lower one: -120 is past the -100 of 4.9, so it gives
  // 4.8.
  it.each([
    [0, 5],
    [-100, 4.9],
    [-120, 4.8],
    [-250, 4.8],
  ])('reads %i dollars as grade %d', (amount, grade) => {
    expect(getGradeFromAdjustment(GRADES, amount)).toBe(grade);
  });

  // Grades outside the table take its nearest end: 4.7 gets the -250 of 4.8, and 5.5 gets the 0 of
  // 5.00.
  it.each([
    [4.8, -250],
    [4.7, -250],
    [5.5, 0],
  ])('reads grade %d as %i dollars', (grade, amount) => {
    expect(getAdjustmentFromGrade(grade, GRADES)).toBe(amount);
  });

  it('colours a part by its worst damage, and a sub-fault by its own severity', () => {
    const damage = (type: string, issue: string, svgElemId?: string): DefectRecord => ({
      type: 'Ext',
      defect: { type, svgElemId, pics: [] },
      issue,
      location: '',
      amt: -1,
    });
    const table = vehicle.condition_ext_adjustments?.exterioradj ?? {};
    // A lower severity is worse. The table gives `Crack` 0 and doesn't list `Chip`, which must not
    // soften the result. A part without damage gets null.
    const windshield = [damage('windshield', 'Crack'), damage('windshield', 'Chip')];
    expect(GlassUtils.calculateSeverities(windshield, table)).toMatchObject({
      windshield: 0,
      'rear window': null,
    });
    // Body parts are looked up by the id of their drawn element, not by the part's name.
    const severityOfHood = (issue: string) =>
      BodyUtils.calculateSeverities([damage('hood', issue, 'ext_hood')], table)['ext_hood'];
    // `Small` has no severity of its own and gets 1, not the 0 of its parent `Dent`. `Rust` isn't
    // in the table and gets 1 too.
    expect([severityOfHood('Dent - Small'), severityOfHood('Rust')]).toEqual([1, 1]);
  });
});
