/*
 * Supplies the findings for appraisal cases: a scanned vehicle, a vehicle inspected in detail, and
 * builders for single defects. `scanned` and `detailedCondition` serve as the `fields` of a case,
 * so what they return is laid over a draft and priced afterwards by withPrices. The defect
 * builders look up their amounts in the valuation of the vehicle, whose tables are nested
 * differently for body, glass, seats and wheels.
 */
import type {
  DefectRecord,
  DisclosureEntry,
  DisclosureMap,
} from '../../src/app/vehicle/record/model/appraisal.ts';
import { DefectType, WheelLocation } from '../../src/app/vehicle/record/model/codes.ts';
import type { Photo } from '../../src/app/vehicle/record/model/photo.ts';
import type { VehicleValuation } from '../../src/app/vehicle/record/model/vehicle.ts';
import { hoursFromNow, stamp } from '../core/dates.ts';
import type { World } from '../core/world.ts';
import { photosOf, type Draft } from './appraisal-draft.ts';
import { scanRecord } from './scans.ts';

/** What appraisers find on a vehicle. */

export const ticked = (comment = '', amount: number | null = null): DisclosureEntry => ({
  value: 1,
  details: { comment, amount },
});

/**
 * The condition stays an estimated one, so withPrices doesn't charge the two ticked items. Scan
 * colour and kestrin_status are set by hand here, while scanFields pairs them through
 * SCAN_OUTCOMES; change them together.
 */
export function scanned(world: World): Partial<Draft> {
  return {
    lastScanDate: stamp(world, hoursFromNow(-5)),
    hasLightsAdjustment2: [{ engine: ticked() }],
    hasMechanicalIssues2: [{ o2Sensor: ticked() }],
    location: { lat: 39.99, lon: -83.03, fromScanner: 1, city: 'Columbus', state: 'OH' },
    obd2: scanRecord(9001, 'yellow'),
    kestrin_status: 2,
  };
}

export function detailedCondition(
  world: World,
  draft: Draft,
  valuation: VehicleValuation,
): Partial<Draft> {
  // Gives a list of one photo. As its type isn't gallery, photosOf doesn't mark it as a cover.
  const picture = (id: number, imageType: string): Photo[] =>
    photosOf(world, draft, ['damage'], id, imageType);
  // Each of these lists is used twice below, in its defect and among the vehicle's images, so both
  // places show the same photo under the same imageid.
  const dent = picture(500_201, 'exteriorDamage');
  const crack = picture(500_202, 'glassDamage');
  const tear = picture(500_203, 'interiorDamage');
  const rim = photosOf(world, draft, ['wheel'], 500_204, 'frontLeftTire');
  // isFrameChecked is present but has the value 0, so it adds nothing to the price.
  const others: DisclosureMap = {
    origOwner: ticked(),
    prevRental: ticked('Two years with a rental fleet'),
    isFrameChecked: { value: 0, details: { comment: '', amount: null } },
  };
  // With isDetailedCondition set, withPrices counts the single findings instead of the grade. It
  // also works out gradeAdj anew, so the 0 here doesn't last. The air conditioning brings its own
  // amount of -350, while ticks without an amount take theirs from the valuation. The tires add up
  // to 1 + 1 + 0 + 2 = 4 steps of wear.
  return {
    isDetailedCondition: 1,
    grade: 5,
    gradeAdj: 0,
    firstname: 'Marisol',
    lastname: 'Vargas',
    consumer: { firstName: 'Marisol', lastName: 'Vargas' },
    hasLightsAdjustment2: [{ tpms: ticked('On since last week') }],
    hasMechanicalIssues2: [{ acDeduction: ticked('Blows warm', -350) }],
    hasManualDisclosureAdjustment: 1,
    hasAfterMarketAdj2: [{ wheels: ticked('20 inch') }],
    hasDisclosuresAdj2: [others],
    defect_list: [
      bodyDefect(valuation, 'fender', 'ext_left-front-fender', 'Front Fender left', dent),
      glassDefect(valuation, crack),
      interiorDefect(valuation, 'seats', 'int_left-front-seat', 'tear', tear),
      wheelDefect(valuation, rim),
    ],
    damagePanels: [{ desc: 'Left front door', amount: 420, imageid: null }],
    repairedPanels: [],
    frontLeftAxleTire: 1,
    frontRightAxleTire: 1,
    rearLeftAxleTire: 0,
    rearRightAxleTire: 2,
    service_status: { isServiced: 1 },
    comments: 'One owner, all services done here. Second key is at home.',
    private_note: 'She compares us with two other stores.',
    recon_note: 'Budget for four tires.',
    dealerNote: 'We are happy to hold this price until Friday.',
    dealerNoteEnabled: 1,
    location: { city: 'Columbus', state: 'OH' },
    // The cover isn't the first photo.
    vehicle_images: [
      ...draft.vehicle_images.map((photo, index) => ({
        ...photo,
        coverImage: index === 1 ? (1 as const) : (0 as const),
      })),
      ...dent,
      ...crack,
      ...tear,
      ...rim,
    ],
  };
}

/**
 * The lists mix plain numbers with objects, and only objects can match. A missing list or fault
 * gives 0, so the defect is still listed but costs nothing. withPrices adds the amount as it
 * stands, so a deduction has to be negative in the table.
 */
const amountOf = (
  list: readonly (number | { fault: string; amount: number })[] | undefined,
  fault: string,
): number => {
  const found = list?.find((one) => typeof one === 'object' && one.fault === fault);
  return typeof found === 'object' ? found.amount : 0;
};

/**
 * Body parts need two lookups: first the dent among the faults of the part, then the size within
 * the desc of that dent. The size in `issue` and the one looked up must be kept in step.
 */
function bodyDefect(
  { condition_ext_adjustments }: VehicleValuation,
  part: string,
  svgElemId: string,
  location: string,
  photos: Photo[],
): DefectRecord {
  const dent = condition_ext_adjustments?.exterioradj[part]?.find(({ fault }) => fault === 'dent');
  return {
    type: DefectType.Ext,
    defect: { type: part, side: 'left', svgElemId, pics: photos.map((key) => ({ key })) },
    issue: 'dent - up to 3 inches',
    location,
    amt: amountOf(dent?.desc, 'up to 3 inches'),
    comment: 'Shopping cart',
    refObj: { fault: 'dent' },
  };
}

/**
 * The windshield lists its faults directly, without sizes, so one lookup is enough.
 */
const glassDefect = (
  { condition_ext_adjustments }: VehicleValuation,
  photos: Photo[],
): DefectRecord => ({
  type: DefectType.Ext,
  defect: {
    type: 'windshield',
    svgElemId: 'glass_windshield',
    pics: photos.map((key) => ({ key })),
  },
  issue: 'chip',
  location: 'Windshield',
  amt: amountOf(condition_ext_adjustments?.exterioradj['windshield'], 'chip'),
  comment: '',
  refObj: { fault: 'chip' },
});

/**
 * Knows two places only: any part other than "seats" is described as the third row. The part must
 * be spelled as in the interior table, or the amount is 0.
 */
export function interiorDefect(
  { condition_int_adjustments }: VehicleValuation,
  part: string,
  svgElemId: string,
  fault: string,
  photos: Photo[] = [],
): DefectRecord {
  return {
    type: DefectType.Int,
    defect: { type: part, side: 'left', svgElemId, pics: photos.map((key) => ({ key })) },
    issue: fault,
    location: part === 'seats' ? 'Front Seat left' : 'Third Row Seat',
    amt: amountOf(condition_int_adjustments?.interioradj[part], fault),
    comment: '',
    refObj: { fault },
  };
}

/**
 * The defect names no part; the wheel is told by its location alone.
 */
const wheelDefect = (
  { condition_ext_adjustments }: VehicleValuation,
  photos: Photo[],
): DefectRecord => ({
  type: DefectType.Ext,
  defect: { side: 'left', pics: photos.map((key) => ({ key })) },
  issue: 'curb rash',
  location: WheelLocation.Front_Left,
  amt: amountOf(condition_ext_adjustments?.exterioradj['wheel'], 'curb rash'),
  comment: '',
});
