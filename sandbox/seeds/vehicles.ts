/*
 * Computes the valuation of a vehicle from its trim and market alone. pricesOf derives the worth
 * from the list price, the trim level and the age, and valuationOf wraps that worth in a function
 * that turns a fraction into an amount. The table builders receive this function, so most
 * deductions grow with the worth and are in the currency of the market, while the plain numbers
 * among them stay the same everywhere. The adjustments for odometer, claims and depreciation start
 * from the same worth. Age and usual mileage depend on the current year, so results change with
 * the calendar.
 */
import { Country } from '../../src/app/core/common/country.ts';
import type { VehicleColor } from '../../src/app/vehicle/record/model/appraisal.ts';
import type {
  AdjustmentTable,
  CommonProblem,
  ConditionAdjustments,
  DamageFault,
  DamageTable,
  InteriorTable,
  PanelAmounts,
  VehicleOption,
  VehicleValuation,
} from '../../src/app/vehicle/record/model/vehicle.ts';
import { Dice, toAmount } from '../core/numbers.ts';
import { bookOf, vehicleName, type Body, type Trim } from './catalogue.ts';
import type { Dealer } from './dealers.ts';

/** A vehicle as the vehicle-data back end values it, with every table that its condition can cost. */

export interface Market {
  /**
   * Decides both the currency of the amounts and whether mileages are in kilometres.
   */
  isCanadian: boolean;
  region: string;
  province: string | null;
}

export const UNITED_STATES: Market = { isCanadian: false, region: 'Midwest', province: null };

/**
 * Whatever country isn't Canada gets the market of the United States, which is one shared object.
 * A Canadian dealership without a province gets null.
 */
export function marketOf(dealer: Dealer): Market {
  if (dealer.country !== Country.CANADA) return UNITED_STATES;
  return { isCanadian: true, region: 'Canada', province: dealer.contact_province ?? null };
}

/**
 * Kilometres in one mile.
 */
export const KILOMETRES = 1.609344;
/**
 * Applied to the worth before it is rounded, so whatever is derived from the worth is already in
 * Canadian dollars.
 */
const CANADIAN_DOLLARS = 1.32;

/**
 * The vin is only passed through and has no influence on the amounts.
 */
export function valuationOf(trim: Trim, market: Market, vin?: string | null): VehicleValuation {
  const { model, style } = trim;
  const prices = pricesOf(trim, market);
  // A negative part gives a deduction: -0.12 of a worth of 20_000 is -2_400.
  const share = (part: number) => toAmount(prices.worth * part);
  return {
    guid: trim.gid,
    vin: vin ?? null,
    ...vehicleName(trim),
    webmodel: `${model.model} ${style}`,
    book: bookOf(model),
    hasThirdRowSeat: model.hasThirdRow ? 1 : 0,
    exportable: model.body === 'truck' ? 1 : 0,
    as_built: trim.level % 2 === 0 ? 1 : 0,
    basemiles: baseMileage(trim, market),
    region: market.region,
    province: market.province,
    ...prices.fields,
    vacs: optionsOf(trim, share),
    includes: INCLUDED[model.body].join(', '),
    conditionadj: conditionsOf(trim, share),
    condition_ext_adjustments: { exterioradj: exteriorOf(trim, share) },
    condition_int_adjustments: { interioradj: interiorOf(trim, share) },
    lights_adjustments: tableOf(LIGHTS, share),
    mechanical_adjustments: tableOf(MECHANICAL, share),
    aftermarket_adjustments: tableOf(AFTERMARKET, share),
    grade_adjustments: gradesOf(share),
    keyfobb_adjustments: { '0': -450, '1': -200, '2': 0, '3+': 0 },
    trade_desk_adjustments:
      model.model === 'Wrangler'
        ? [{ id: 7001, amount: -300, message: 'Many of this model are for sale in your region.' }]
        : [],
    vhr_adjustments: { adjustment: share(-0.12) },
    common_problems: problemsOf(trim),
    recall: recallsOf(trim),
  };
}

/** What a reading above or below the usual one is worth. */
export function odometerAdjustment(
  trim: Trim,
  market: Market,
  reading: number,
): { adjustment: number; desirable: 0 | 1 } {
  const base = baseMileage(trim, market);
  // The reading and the base are in the unit of the market, and their difference is brought to
  // miles here. In Canada an excess of 16_093 kilometres counts as about 10_000 miles.
  const excess = (reading - base) / (market.isCanadian ? KILOMETRES : 1);
  // An excess of 25_000 miles takes away 10 percent of the worth. The loss stops at 40 percent,
  // reached at 100_000 miles too many, and the gain at 20 percent, reached at 50_000 too few.
  const change = Math.max(-0.4, Math.min(0.2, -excess / 250_000));
  return {
    adjustment: toAmount(pricesOf(trim, market).worth * change),
    desirable: reading < base * 0.6 ? 1 : 0,
  };
}

/** What a damage that was claimed from an insurance takes away; 0 asks for a bad history as such. */
export function claimAdjustment(trim: Trim, market: Market, claim: number): number {
  const { worth } = pricesOf(trim, market);
  // With a worth of 20_000, a claim of 2_000 costs 600 + 700 = 1_300, and a claim of 0 costs the
  // flat 12 percent, 2_400. A small claim is thus cheaper than an unknown one.
  const loss = claim > 0 ? worth * 0.03 + claim * 0.35 : worth * 0.12;
  // The loss stops at 60 percent of the worth, however high the claim.
  return toAmount(-Math.min(loss, worth * 0.6));
}

export const tradeValue = (trim: Trim, market: Market): number => pricesOf(trim, market).worth;

/** What a vehicle of this trim loses in a day. */
export function depreciationOf(trim: Trim, market: Market) {
  // Seeded with the trim's gid, so a trim keeps its rate from call to call. The roll of 2 to 9
  // stands for 0.02 to 0.09 percent a day.
  const share = new Dice(trim.gid).between(2, 9) / 10_000;
  // The limits themselves belong to the milder status: a roll of 6 is still average and 4 still
  // good.
  const status = share > 0.0006 ? 'bad' : share > 0.0004 ? 'average' : 'good';
  return { status, depreciation: Math.round(tradeValue(trim, market) * share * 100) / 100 };
}

/**
 * Returns the worth even for a model whose prices are none. Only the fields are zero then, and the
 * deductions still have an amount to be a share of.
 */
function pricesOf({ model, year, level }: Trim, market: Market) {
  // A model year ahead of the calendar counts as new instead of gaining value.
  const age = Math.max(0, new Date().getFullYear() - year);
  // Each trim level adds 14 percent of the base price, so level 2 costs 28 percent more than level
  // 0.
  const whenNew = model.price * (1 + level * 0.14);
  // A new vehicle keeps 88 percent, and each year leaves 90.5 percent of the year before. After
  // five years that is about 53.4 percent, or some 16_000 of 30_000. The floor of 2.5 percent
  // keeps very old vehicles from approaching zero.
  const kept = Math.max(0.88 * 0.905 ** age, 0.025);
  const worth = toAmount(whenNew * kept * (market.isCanadian ? CANADIAN_DOLLARS : 1));
  const auction = toAmount(worth * 1.055);
  const retail = toAmount(worth * 1.21);
  const base = { vehicleBasePrice: worth, vehicleMarketBasePrice: auction, retail, proxy: auction };
  const projected = {
    projectedtrade: toAmount(worth * 0.97),
    projectedmarket: toAmount(auction * 0.97),
  };
  const none = { vehicleBasePrice: 0, vehicleMarketBasePrice: 0, retail: 0, proxy: 0 };
  // Models with projected prices show 0 for trade and market but keep the projected and base
  // amounts; with none, all eight fields are 0.
  const fields = {
    current: { trade: worth, market: auction, ...projected, ...base },
    projected: { trade: 0, market: 0, ...projected, ...base },
    none: { trade: 0, market: 0, projectedtrade: 0, projectedmarket: 0, ...none },
  }[model.prices];
  return { worth, fields };
}

function baseMileage({ year }: Trim, market: Market): number {
  // The usual reading is 4_000 in the model year and 11_500 more for each year after it. The
  // minimum applies to next year's models, where the sum would be negative.
  const miles = Math.max(2_500, (new Date().getFullYear() - year) * 11_500 + 4_000);
  // Rounded to hundreds after the conversion: three years give 38_500 miles, or 62_000 kilometres
  // in Canada.
  return Math.round((market.isCanadian ? miles * KILOMETRES : miles) / 100) * 100;
}

/**
 * Takes a fraction of the worth and returns the amount, so the table builders need not know the
 * prices or the market.
 */
type Share = (part: number) => number;

/**
 * Name, hexcode and the fraction of the worth that the colour adds or takes away.
 */
const EXTERIOR_COLORS: [string, string, number][] = [
  ['White', '#f4f4f2', 0.005],
  ['Black', '#16181b', 0.005],
  ['Silver', '#b9bec4', 0],
  ['Gray', '#6c7279', 0],
  ['Blue', '#1f4e8c', 0],
  ['Red', '#a51c25', 0],
  ['Green', '#2f5741', -0.01],
  ['Brown', '#5c4433', -0.015],
  ['Beige', '#cbbda1', -0.015],
  ['Orange', '#d1611f', -0.01],
  ['Yellow', '#e2b714', -0.02],
  ['Burgundy', '#5a1626', -0.005],
];

const INTERIOR_COLORS: [string, string, number][] = [
  ['Black', '#1d1e20', 0],
  ['Gray', '#7d8288', 0],
  ['Beige', '#cdbb9c', -0.005],
  ['Brown', '#6a4a33', 0],
  ['Red', '#8d1f27', -0.01],
];

/**
 * Its id lies outside the ranges of both lists, which start at 10 and 40, so it can stand in
 * either.
 */
const UNKNOWN_COLOR: VehicleColor = { id: 1, color: 'Unknown', hexcode: null, adj: 0 };

export const exteriorColors = (share: Share): VehicleColor[] =>
  colorsOf(EXTERIOR_COLORS, 10, share);
export const interiorColors = (share: Share): VehicleColor[] =>
  colorsOf(INTERIOR_COLORS, 40, share);

/**
 * Ids are counted from firstId by position, so the exterior colours have 10 to 21 and the interior
 * ones 40 to 44. A colour inserted in the middle renumbers those behind it, and a list of more
 * than thirty exterior colours would run into the interior ids.
 */
function colorsOf(
  colors: [string, string, number][],
  firstId: number,
  share: Share,
): VehicleColor[] {
  const known = colors.map(([color, hexcode, part], index) => ({
    id: firstId + index,
    color,
    hexcode,
    adj: share(part),
  }));
  return [...known, UNKNOWN_COLOR];
}

/**
 * The parts for the first, second and third panel; each further panel costs less than the one
 * before.
 */
const PANELS: Record<'repair' | 'good' | 'bad', [number, number, number]> = {
  repair: [-0.025, -0.02, -0.015],
  good: [-0.01, -0.008, -0.006],
  bad: [-0.018, -0.014, -0.01],
};

function conditionsOf({ model }: Trim, share: Share): ConditionAdjustments {
  // Older tables have one amount for every panel.
  const panels = (kind: keyof typeof PANELS): PanelAmounts | number => {
    // map also hands the index to share, which ignores it. A second parameter on share would
    // receive that index here.
    const [first, second, third] = PANELS[kind].map(share);
    // Trucks get the bare amount of the first panel, so a reader of these fields has to handle a
    // number as well as an object.
    if (model.body === 'truck') return first ?? 0;
    return { firstPanelAdj: first ?? 0, secondPanelAdj: second ?? 0, thirdPanelAdj: third ?? 0 };
  };
  // The hexcodes of the colour pair are those of the two reds in the colour lists and have to
  // change together with them. The tires and the failed shop check cost a fixed amount, whatever
  // the vehicle is worth.
  return {
    colors: exteriorColors(share),
    int_colors: interiorColors(share),
    pairedColorsAdjustment: [{ hexcode_ext: '#a51c25', hexcode_int: '#8d1f27', adj: share(-0.03) }],
    origOwner: { isOriginalOwner: share(0.01), isNotOriginalOwner: share(-0.01) },
    badCarfaxAdj: share(-0.12),
    frame: model.body === 'convertible' ? 0 : share(-0.25),
    flunkedShopDeduction: -600,
    panelsToRepair: panels('repair'),
    panelsRepairedWithGoodCarfax: panels('good'),
    panelsRepairedWithBadCarfax: panels('bad'),
    tires: -125,
    airbagCurrentlyDeployed: share(-0.35),
    airbagDeployed: share(-0.15),
    atAuction: share(-0.05),
    heavyRust: share(-0.3),
    mediumRust: share(-0.16),
    lightRust: share(-0.05),
    buyBack: share(-0.2),
    isFireDamage: share(-0.4),
    isFloodDamage: share(-0.5),
    livery: share(-0.1),
    odor: share(-0.03),
    openRecalls: share(-0.01),
    prevARB: share(-0.05),
    prevCA: share(-0.04),
    prevUS: share(-0.04),
    prevRental: share(-0.04),
    salvage: share(-0.45),
    tmu: share(-0.25),
    wasStolen: share(-0.12),
  };
}

type Rows = [key: string, part: number, isOfferEligible: 0 | 1][];

const LIGHTS: Rows = [
  ['abs', -0.02, 1],
  ['battery', -0.008, 1],
  ['brake', -0.015, 1],
  ['engine', -0.05, 1],
  ['srs', -0.03, 0],
  ['suspension', -0.03, 1],
  ['tpms', -0.005, 1],
  ['tractioncontrol', -0.015, 1],
  ['warninglight', -0.02, 1],
  ['coolant', -0.02, 1],
  ['transferCase4x4', -0.05, 0],
  ['hybridBattery', -0.12, 0],
  ['parkingSensor', -0.006, 1],
];

const MECHANICAL: Rows = [
  ['sunMoonRoofDeduction', -0.02, 1],
  ['steeringDeduction', -0.03, 1],
  ['suspensionDeduction', -0.035, 1],
  ['brakesDeduction', -0.02, 1],
  ['engineBootomEndNoiseDeduction', -0.22, 0],
  ['exhaustDeduction', -0.02, 1],
  ['electricalDeduction', -0.03, 1],
  ['transmission', -0.18, 0],
  ['acDeduction', -0.03, 1],
  ['oilLeakDeduction', -0.03, 1],
  ['headGasketDeduction', -0.14, 0],
  ['catalyticConverter', -0.08, 1],
  ['timingChain', -0.1, 0],
  ['topEndNoise', -0.09, 1],
  ['turbo', -0.1, 1],
  ['supercharger', -0.1, 1],
  ['differential', -0.07, 1],
  ['coolantLeak', -0.025, 1],
  ['transferCase4x4', -0.08, 0],
  ['convertibleTopInop', -0.07, 1],
  ['engineMiss', -0.06, 1],
  ['hybridBatteryBad', -0.15, 0],
  ['electricDriveMotors', -0.2, 0],
  ['o2Sensor', -0.01, 1],
  ['clutchDeduction', -0.05, 1],
];

const AFTERMARKET: Rows = [
  ['radio', -0.005, 1],
  ['performanceMods', -0.06, 0],
  ['wheels', -0.015, 1],
  ['suspensionLowered', -0.05, 0],
  ['sunroofMoonroof', -0.02, 1],
  ['windowTint', -0.005, 1],
  ['exhaustMods', -0.02, 1],
  ['spoiler', -0.005, 1],
];

/**
 * The keys become properties, so within one table a repeated key would silently replace the
 * earlier row. Across tables they may recur, as transferCase4x4 does with a different part in
 * each.
 */
const tableOf = (rows: Rows, share: Share): AdjustmentTable =>
  Object.fromEntries(
    rows.map(([key, part, isOfferEligible]) => [key, { adjustment: share(part), isOfferEligible }]),
  );

/** From the best grade down to 1.90, which stands for all below it. */
function gradesOf(share: Share): Record<string, number> {
  // 32 steps of a tenth, from 5.0 to 1.9.
  const grades = Array.from({ length: 32 }, (_, index) => 5 - index / 10);
  // The curve is flat near the top and steeper below: grade 4.00 loses about 8.6 percent, 3.00
  // about 22.7 and 1.90 the full 42. toFixed gives keys such as 4.70 and hides the rounding errors
  // of the division.
  return Object.fromEntries(
    grades.map((grade) => [grade.toFixed(2), share(-0.42 * ((5 - grade) / 3.1) ** 1.4)]),
  );
}

/**
 * Severity doesn't rise with the damage: in the size lists the small one keeps the default of 1
 * and the large one has 0.
 */
const fault = (
  name: string,
  amount: number,
  severity = 1,
  desc: DamageFault[] = [],
): DamageFault => ({
  fault: name,
  amount,
  severity,
  desc,
});

const SIZES = (small: number, large: number): DamageFault[] => [
  fault('up to 3 inches', small),
  fault('more than 3 inches', large, 0),
];

/**
 * The weight makes the same damage dearer on some panels. On a hood, at 1.3 and a worth of 20_000,
 * a small dent costs 312 and a large one 780. The amount of the dent itself equals that of its
 * smaller size.
 */
function panelFaults(share: Share, weight = 1): DamageFault[] {
  const cost = (part: number) => share(part * weight);
  return [
    fault('dent', cost(-0.012), 1, SIZES(cost(-0.012), cost(-0.03))),
    fault('scratch', cost(-0.008), 1, SIZES(cost(-0.008), cost(-0.016))),
    fault('paint chipped', cost(-0.006)),
    fault('rust', cost(-0.035), 0),
    fault('touch-up', 0),
  ];
}

/**
 * Only the crack follows the worth and the weight, so on a windshield it costs 3.6 percent; chips
 * and scratches cost the same on all glass.
 */
function glassFaults(share: Share, weight = 1): DamageFault[] {
  return [fault('chip', -75), fault('crack', share(-0.02 * weight), 0), fault('scratched', -50)];
}

const GLASS = ['left front glass', 'left rear glass', 'right front glass', 'right rear glass'];
const BODY_PARTS = ['fender', 'doors', 'rockers', 'front bumper', 'rear bumper', 'bumper', 'trunk'];

function exteriorOf({ model }: Trim, share: Share): DamageTable {
  // Goes by the book code of the model instead of its body. When it is false, the spread below
  // adds nothing and the table lacks these two parts.
  const hasSteps = ['0', 'T'].includes(bookOf(model));
  return {
    ...Object.fromEntries(BODY_PARTS.map((part) => [part, panelFaults(share)])),
    hood: panelFaults(share, 1.3),
    roof: panelFaults(share, 1.6),
    mirror: [fault('cracked', -90), fault('missing', -220, 0)],
    ...(hasSteps && {
      'running boards': [fault('bent', -180), fault('missing', -400, 0)],
      'tail gate': panelFaults(share, 1.2),
    }),
    ...Object.fromEntries(GLASS.map((part) => [part, glassFaults(share)])),
    windshield: glassFaults(share, 1.8),
    'rear window': glassFaults(share, 1.4),
    wheel: [fault('curb rash', -75), fault('bent', -250, 0), fault('missing cap', -25)],
  };
}

function interiorOf({ model, year }: Trim, share: Share): InteriorTable {
  // The door panel and the seats share this one array, so a change in place would show in both.
  // The third row gets a copy with one more fault.
  const worn = [
    fault('stain', -60),
    fault('tear', share(-0.012), 0),
    fault('burn', -110),
    fault('odor', 0),
  ];
  return {
    'door panel': worn,
    seats: worn,
    ...(model.hasThirdRow && { '3rd seat std': [...worn, fault('missing', -750, 0)] }),
    headliner: [fault('sagging', -220), fault('stain', -60)],
    // Records of before 2010 hold bare amounts.
    'glove box': year < 2010 ? [-40, -90] : [fault('broken latch', -40), fault('missing', -90, 0)],
    'center console': [fault('scratched', -40), fault('broken', -160, 0)],
  };
}

const EVERYWHERE = [
  'Air Conditioning',
  'Cruise Control',
  'Power Windows',
  'Keyless Entry',
  'Rear Camera',
];

const INCLUDED: Record<Body, string[]> = {
  sedan: [...EVERYWHERE, 'Alloy Wheels', 'Heated Mirrors'],
  coupe: [...EVERYWHERE, 'Limited-Slip Differential', 'Sport Seats'],
  convertible: [...EVERYWHERE, 'Power Soft Top', 'Wind Deflector'],
  hatchback: [...EVERYWHERE, 'Split Rear Seat', 'Rear Wiper'],
  suv: [...EVERYWHERE, 'Roof Rails', 'Power Liftgate'],
  van: [...EVERYWHERE, 'Power Sliding Doors', 'Three-Zone Climate Control'],
  truck: [...EVERYWHERE, 'Locking Tailgate', 'Cargo Lamp'],
};

/** Name, part of the price, and the trim from which it is fitted as built. */
type Option = [desc: string, part: number, fittedFrom: number, excludes?: string];

/**
 * A 9 leaves the option unfitted on trims below that level. At level 3 the panoramic roof is
 * fitted and the power sunroof, which it excludes, is not. The excluded name has to match the
 * other row exactly, and both rows name each other.
 */
const COMFORT: Option[] = [
  ['Leather Seats', 0.03, 2],
  ['Navigation System', 0.015, 1],
  ['Premium Sound', 0.015, 2],
  ['Heated Seats', 0.012, 1],
  ['Panoramic Sunroof', 0.03, 3, 'Power Sunroof'],
  ['Power Sunroof', 0.018, 9, 'Panoramic Sunroof'],
  ['Adaptive Cruise Control', 0.01, 2],
];

const OPTIONS: Record<Body, Option[]> = {
  sedan: [...COMFORT, ['Sport Package', 0.025, 9], ['All-Wheel Drive', 0.045, 9]],
  coupe: [['Performance Package', 0.05, 2], ['Manual Transmission', -0.02, 9], ...COMFORT],
  convertible: [['Performance Package', 0.05, 2], ['Removable Hard Top', 0.03, 9], ...COMFORT],
  hatchback: [...COMFORT, ['Manual Transmission', -0.03, 9]],
  suv: [...COMFORT, ['All-Wheel Drive', 0.05, 1], ['Towing Package', 0.015, 9]],
  van: [...COMFORT, ['Rear Entertainment', 0.02, 2], ['Built-In Vacuum', 0.006, 9]],
  truck: [
    ['Four-Wheel Drive', 0.08, 1],
    ['Crew Cab', 0.06, 1, 'Regular Cab'],
    ['Regular Cab', -0.07, 9, 'Crew Cab'],
    ['Towing Package', 0.02, 2],
    ['Bed Liner', 0.006, 9],
    ...COMFORT,
  ],
};

function optionsOf({ model, level }: Trim, share: Share): VehicleOption[] {
  const options = OPTIONS[model.body];
  // The id is the position in the list of this body, so it is unique only there: 500 is the
  // leather seats of a sedan but the four-wheel drive of a truck. For a truck, Crew Cab is 501 and
  // excludes 502, Regular Cab, which excludes 501 in turn. A name that isn't in the list would
  // give 499, an id that belongs to no option.
  const idOf = (name: string) => 500 + options.findIndex(([desc]) => desc === name);
  return options.map(([desc, part, fittedFrom, excluded]) => ({
    id: idOf(desc),
    desc,
    amt: share(part),
    inc: level >= fittedFrom,
    mutex: excluded ? [idOf(excluded)] : [],
  }));
}

/**
 * Bodies without an entry, here convertible and hatchback, end up with an empty list.
 */
const PROBLEMS: Partial<Record<Body, string[]>> = {
  sedan: ['Water pump / thermostat housing leaks', 'Front control arm bushings wear early'],
  suv: ['Transfer case fluid leaks', 'Infotainment screen goes blank'],
  truck: ['Exhaust manifold bolts break', 'Cam phaser rattle after a cold start'],
  van: ['Sliding door motor fails'],
  coupe: ['Clutch wears early'],
};

/** Every fifth model year has none. */
const problemsOf = ({ model, year }: Trim): CommonProblem[] =>
  year % 5 === 0 ? [] : (PROBLEMS[model.body] ?? []).map((description) => ({ description }));

export interface Recall {
  campaign: string;
  date: string;
  component: string;
  summary: string;
  remedy: string;
}

function recallsOf({ model, year }: Trim): Recall[] {
  // One model year in three has a recall, shifted by the model's id: with id 4 it is 2021 and then
  // 2024. For 2021 the campaign reads 21V-128 and the date falls in 2022.
  if ((year + model.id) % 3 !== 0) return [];
  return [
    {
      campaign: `${String(year % 100).padStart(2, '0')}V-${100 + model.id * 7}`,
      date: `${year + 1}-04-18`,
      component: 'Air bags',
      summary: `The passenger air bag of some ${year} ${model.make} ${model.model} vehicles may not deploy in a crash.`,
      remedy: 'Dealers replace the air bag module free of charge.',
    },
  ];
}
