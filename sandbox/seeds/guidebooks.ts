/*
 * Computes replies in the shapes of four guidebooks, Black Book, KBB, NADA and MMR, plus a list of
 * past sales. Nearly all amounts start from tradeValue for the trim and market and are multiplied
 * by fixed shares, so the books stay consistent with one another. Mileage effects come from
 * odometerAdjustment and are added separately. One shared option table feeds the first three
 * books, and its row order determines the option ids and codes they hand out.
 */
import type {
  BlackBookVehicle,
  ConditionToken,
  KbbOption,
  KbbPrice,
  KbbVehicle,
  MarketToken,
  MmrItem,
  NadaCondition,
  NadaRegion,
  NadaVehicle,
  PricePoint,
} from '../../src/app/vehicle/guidebooks/model/replies.ts';
import { Dice, toAmount } from '../core/numbers.ts';
import { collection } from '../core/world.ts';
import type { Trim } from './catalogue.ts';
import { type Market, odometerAdjustment, tradeValue, valuationOf } from './vehicles.ts';

/** What the guidebooks know of a trim. All amounts follow from what the vehicle is worth. */

export interface SavedOption {
  /**
   * Apart from id, book and apprId, the fields are open and typed unknown, so a reader has to
   * check a value before using it.
   */
  id: number;
  book: string;
  apprId: number;
  [field: string]: unknown;
}

export const guidebookOptions = collection<SavedOption>('guidebook-options', () => []);

/**
 * The part is a share of the vehicle's worth and may be negative, as for cloth seats. Fitted
 * counts only for trims above level 0.
 */
interface Option {
  name: string;
  part: number;
  fitted: boolean;
}

/**
 * The order is part of the data: KBB ids are gid * 10 + index, and NADA codes are index + 1.
 * Append new rows at the end, and keep to ten at most, or the KBB ids of one trim run into those
 * of the next gid.
 */
const OPTIONS: Option[] = [
  { name: 'Navigation', part: 0.018, fitted: true },
  { name: 'Power Sunroof', part: 0.022, fitted: false },
  { name: 'Leather Seats', part: 0.03, fitted: true },
  { name: 'Cloth Seats', part: -0.012, fitted: false },
  { name: 'Premium Package', part: 0.045, fitted: false },
  { name: 'Premium Audio', part: 0.012, fitted: false },
  { name: 'Towing Package', part: 0.015, fitted: false },
];

const CONDITIONS: Record<ConditionToken, number> = {
  rough: 0.82,
  avg: 0.93,
  clean: 1.02,
  xclean: 1.08,
};
const MARKETS: Record<MarketToken, number> = { tradein: 0.98, whole: 1.03, retail: 1.2 };

/**
 * Adds 14% of the model's price per level, so a price of 30,000 at level 2 gives 38,400.
 */
const msrpOf = ({ model, level }: Trim): number => toAmount(model.price * (1 + level * 0.14));

/**
 * Splitting an empty string yields one empty entry; the filter drops it, so a trim without
 * equipment gets an empty list.
 */
const equipmentOf = (trim: Trim, market: Market): string[] =>
  (valuationOf(trim, market).includes ?? '').split(', ').filter(Boolean);

export function blackBookVehicle(
  trim: Trim,
  market: Market,
  mileage: number,
  province: string | null,
): BlackBookVehicle {
  const worth = tradeValue(trim, market);
  // A mileage of 0 counts as not given and leaves the adjustment at 0.
  const reading = mileage ? odometerAdjustment(trim, market, mileage).adjustment : 0;
  // The region_percent key exists only when a province was given; a province absent from the table
  // gets 0. Option amounts vary by condition: at a worth of 20,000, Navigation in clean condition
  // is 20,000 * 0.018 * 1.02 = 367.2 before toAmount.
  const vehicle: BlackBookVehicle = {
    uvc: `${trim.gid}`,
    model_year: trim.year,
    make: trim.model.make,
    model: trim.model.model,
    style: trim.style,
    options: OPTIONS.map(({ name, part, fitted }, index) => ({
      uoc: `${trim.gid}-${index + 1}`,
      name,
      included: fitted && trim.level > 0 ? 1 : 0,
      amounts: Object.fromEntries(
        Object.entries(CONDITIONS).map(([condition, share]) => [
          condition,
          toAmount(worth * part * share),
        ]),
      ),
    })),
    standard_equipment: equipmentOf(trim, market),
    msrp: msrpOf(trim),
    equipped_retail: toAmount(worth * 1.26),
    loan_value: toAmount(worth * 0.9),
    mileage_range_begin: 10_000,
    mileage_range_end: 14_999,
    ...(province && { region_percent: PROVINCE_PERCENT[province] ?? 0 }),
  };
  // Fills 24 keys, a base and a mileage amount for each pair of market and condition. With a worth
  // of 20,000, base_tradein_clean is 20,000 * 0.98 * 1.02 = 19,992.
  for (const [token, factor] of Object.entries(MARKETS) as [MarketToken, number][]) {
    for (const [condition, share] of Object.entries(CONDITIONS) as [ConditionToken, number][]) {
      vehicle[`base_${token}_${condition}`] = toAmount(worth * factor * share);
      // The mileage amount follows the market but not the condition, so it is the same for rough
      // and xclean.
      vehicle[`mileage_${token}_${condition}`] = toAmount(reading * factor);
    }
  }
  return vehicle;
}

const PROVINCE_PERCENT: Record<string, number> = { AB: 3, BC: 2, QC: -2, NS: -3, ON: 0, SK: 1 };

/**
 * The keys are passed on as priceTypeDisplay, in this order, so renaming one changes the reply.
 */
const KBB_PRICES: Record<string, number> = {
  'Trade-In Value Fair': 0.84,
  'Trade-In Value Good': 0.94,
  'Trade-In Value Very Good': 1,
  'Trade-In Value Excellent': 1.05,
  'Auction Value Fair': 0.88,
  'Auction Value Good': 0.97,
  'Auction Value Very Good': 1.04,
  'Auction Value Excellent': 1.09,
  'Lending Value': 1.1,
  'Fair Purchase Price': 1.16,
  'Typical Listing Price': 1.23,
};

/**
 * A gid of 1234 gives the ids 12340 to 12346. The options flagged as having relationships, by
 * their names, are the four that configureKbb ties together.
 */
const kbbOptions = (trim: Trim): KbbOption[] =>
  OPTIONS.map(({ name, fitted }, index) => ({
    vehicleOptionId: trim.gid * 10 + index,
    optionName: name,
    hasRelationships: name.endsWith('Seats') || name.startsWith('Premium'),
    isVinDecoded: fitted && trim.level > 0,
    isTypical: name === 'Cloth Seats' && trim.level === 0,
  }));

export const kbbVehicle = (trim: Trim, market: Market): KbbVehicle => ({
  vehicleId: trim.gid,
  yearName: `${trim.year}`,
  makeName: trim.model.make,
  modelName: trim.model.model,
  trimName: trim.style,
  standardEquipment: equipmentOf(trim, market).join(', '),
  vehicleOptions: kbbOptions(trim),
});

/**
 * The name must match an option exactly. An unknown one gives index -1, and so an id outside this
 * trim's range.
 */
const optionId = (trim: Trim, name: string): number =>
  trim.gid * 10 + OPTIONS.findIndex((option) => option.name === name);

/** Seats are either leather or cloth, and the package brings its audio system along. */
export function configureKbb(
  trim: Trim,
  chosen: readonly number[],
  actions: readonly { VehicleOptionId: number; Action: string }[],
): number[] {
  // A set removes duplicates and keeps the order of choice. An action changes only the partners of
  // its option, never the option itself, so that id is in the result only if it was already chosen
  // or another action added it.
  const ids = new Set(chosen);
  const [leather, cloth] = [optionId(trim, 'Leather Seats'), optionId(trim, 'Cloth Seats')];
  const [pack, audio] = [optionId(trim, 'Premium Package'), optionId(trim, 'Premium Audio')];
  for (const { VehicleOptionId: id, Action } of actions) {
    // Any other action text counts as a deselection.
    const isSelected = Action === 'selected';
    if (id === leather && isSelected) ids.delete(cloth);
    if (id === cloth && isSelected) ids.delete(leather);
    // The tie is one-sided: choosing the package adds the audio and dropping the audio removes the
    // package, but dropping the package leaves the audio chosen.
    if (id === pack && isSelected) ids.add(audio);
    if (id === audio && !isSelected) ids.delete(pack);
  }
  return [...ids];
}

export function kbbPrices(
  trim: Trim,
  market: Market,
  chosen: readonly number[],
  mileage: number,
  zipCode: string,
): KbbPrice[] {
  // Nearer to the west coast, vehicles cost a little more.
  const worth = tradeValue(trim, market) * (1 + Number(zipCode.charAt(0)) * 0.004);
  const reading = odometerAdjustment(trim, market, mileage).adjustment;
  return Object.entries(KBB_PRICES).map(([priceTypeDisplay, share]) => {
    // Ids are rebuilt from the trim, so chosen ids that belong to another trim add nothing.
    const amounts = OPTIONS.flatMap(({ part }, index): [number, number][] => {
      const id = trim.gid * 10 + index;
      return chosen.includes(id) ? [[id, toAmount(worth * part * share)]] : [];
    });
    // At a worth of 20,000, Trade-In Value Good has a base of 20,000 * 0.94 = 18,800. The
    // configured value sums parts that have already gone through toAmount, so it equals the
    // figures shown beside it.
    const baseValue = toAmount(worth * share);
    const optionValue = amounts.reduce((total, [, amount]) => total + amount, 0);
    const mileageValue = toAmount(reading * share);
    return {
      priceTypeDisplay,
      baseValue,
      optionValue,
      mileageValue,
      configuredValue: baseValue + optionValue + mileageValue,
      optionAmounts: Object.fromEntries(amounts),
    };
  });
}

/**
 * The position in this list sets the price level in nadaVehicle, so reordering the regions changes
 * amounts.
 */
export const NADA_REGIONS: NadaRegion[] = [
  { code: '2', name: 'Eastern', states: ['NY', 'NJ', 'PA', 'CT', 'MA', 'MD', 'VA', 'DE'] },
  { code: '3', name: 'Central', states: ['OH', 'IL', 'IN', 'MI', 'WI', 'MO', 'MN'] },
  { code: '4', name: 'Southeastern', states: ['FL', 'GA', 'NC', 'SC', 'TN', 'AL'] },
  { code: '7', name: 'Desert Southwest', states: ['AZ', 'NV', 'NM', 'TX'] },
  { code: '8', name: 'Pacific', states: ['CA', 'OR', 'WA'] },
];

const NADA_CONDITIONS: Record<NadaCondition, number> = { rough: 0.84, avg: 0.95, clean: 1.04 };

export function nadaVehicle(trim: Trim, market: Market, region: string | null): NadaVehicle {
  // Region 7 is at index 3 and raises the worth by 2.4%. A null or unknown region gives -1, which
  // is clamped to 0 and so priced like the first region.
  const place = NADA_REGIONS.findIndex(({ code }) => code === region);
  const worth = tradeValue(trim, market) * (1 + Math.max(place, 0) * 0.008);
  const byCondition = (factor: number) =>
    Object.fromEntries(
      Object.entries(NADA_CONDITIONS).map(([name, share]) => [
        name,
        toAmount(worth * share * factor),
      ]),
    ) as Record<NadaCondition, number>;
  // The PackageCode 005 on Premium Audio is the code of Premium Package, the fifth option. It is a
  // literal and has to follow if the options move.
  const accessories = OPTIONS.map(({ name, part, fitted }, index) => ({
    AccCode: `${index + 1}`.padStart(3, '0'),
    AccDesc: name,
    IsIncluded: fitted && trim.level > 0,
    IsAdded: false,
    TradeIn: toAmount(worth * part),
    Loan: toAmount(worth * part * 0.9),
    Retail: toAmount(worth * part * 1.15),
    ...(name === 'Premium Audio' && { PackageCode: '005' }),
  }));
  // Cloth (004) and leather (003) exclude each other, again by literal codes. The mileage table
  // has 30 bands of 10,000, each adjusted at its middle: the band from 30,000 uses 35,000.
  return {
    getVehicleAndValueByUidResult: {
      Uid: trim.gid,
      Year: trim.year,
      Make: trim.model.make,
      Series: trim.model.model,
      Body: trim.style,
      Msrp: msrpOf(trim),
      AverageMileage: valuationOf(trim, market).basemiles ?? 0,
      TradeIn: byCondition(1),
      Auction: byCondition(1.02),
      Loan: toAmount(worth * 0.92),
      Retail: toAmount(worth * 1.19),
      MileageTable: Array.from({ length: 30 }, (_, index) => ({
        From: index * 10_000,
        Adjustment: odometerAdjustment(trim, market, index * 10_000 + 5_000).adjustment,
      })),
      StandardEquipment: equipmentOf(trim, market),
    },
    getAccessoriesResult: { Accessory_Struc: accessories },
    // A single pair comes without its list.
    getExclusiveAccessoriesResult: {
      AccessoryMultExcl_Struc: { AccCode: '004', AccMultExclCode: '003' },
    },
  };
}

const MMR_REGION_SHARE: Record<string, number> = { SE: -0.01, NE: 0.005, SW: 0.01, WC: 0.02 };

/**
 * Only the adjusted price and bestMatch depend on what was asked; the other figures describe the
 * trim in this market.
 */
export function mmrItem(
  trim: Trim,
  market: Market,
  asked: { odometer: number; grade: number; color: string; region: string; isBest: boolean },
): MmrItem {
  const average = toAmount(tradeValue(trim, market) * 1.04);
  const averageOdometer = valuationOf(trim, market).basemiles ?? 0;
  const mileage = asked.odometer ? odometerAdjustment(trim, market, asked.odometer).adjustment : 0;
  // A grade of 38 is neutral, matching the averageGrade returned below; 45 adds 2.8% and 30 takes
  // off 3.2%. A grade of 0 means none was given and changes nothing.
  const ofGrade = asked.grade ? (asked.grade - 38) * 0.004 : 0;
  const ofColor = ['Black', 'White', 'Gray'].includes(asked.color) ? 0.01 : 0;
  // The effects are added, not compounded: grade 45, Black and region WC give 1 + 0.028 + 0.01 +
  // 0.02 = 1.058. Mileage is an amount and is added after this share is applied.
  const share = 1 + ofGrade + ofColor + (MMR_REGION_SHARE[asked.region] ?? 0);
  const past = (part: number, reading: number) => ({
    price: toAmount(average * part),
    odometer: Math.round(averageOdometer * reading),
  });
  return {
    description: {
      year: trim.year,
      make: trim.model.make,
      model: trim.model.model,
      trim: trim.style,
    },
    wholesale: { below: toAmount(average * 0.93), above: toAmount(average * 1.07), average },
    retail: {
      below: toAmount(average * 1.09),
      above: toAmount(average * 1.24),
      average: toAmount(average * 1.17),
    },
    forecast: { nextMonth: { wholesale: toAmount(average * 0.985) } },
    averageOdometer,
    averageGrade: 38,
    adjustedPricing: { wholesale: { average: toAmount(average * share + mileage) } },
    historicalAverages: {
      last30Days: past(1.01, 1),
      lastSixMonths: past(1.05, 0.93),
      lastYear: past(1.12, 0.84),
    },
    bestMatch: asked.isBest,
  };
}

/**
 * Mixed letter case and a missing colour, so readers of the sales have to cope with both.
 */
const SOLD_COLORS = ['WHITE', 'Black', 'SILVER', 'Gray', 'Blue', 'Red', null];

/** What vehicles of the trim were sold for; of the plainest trims nothing is known. */
export function pricePoints(trim: Trim, market: Market): PricePoint[] {
  if (trim.level === 0) return [];
  // The dice start from the gid, and some rows skip a draw, so changing the conditions below also
  // changes the rows that follow.
  const dice = new Dice(trim.gid);
  const usual = valuationOf(trim, market).basemiles ?? 0;
  return Array.from({ length: 64 }, (_, index) => {
    // Rows 5, 22, 39 and 56 have no mileage. Elsewhere a roll of 0.7 with a usual 40,000 gives
    // 48,000.
    const mileage = index % 17 === 5 ? null : Math.round(usual * (0.5 + dice.next()));
    // Every ninth row, from index 4, carries damage in steps of 100. A roll of 0.5 gives 3,000,
    // and a quarter of that, 750, comes off the market price.
    const damage = index % 9 === 4 ? Math.round(dice.next() * 60) * 100 : 0;
    const worn = mileage === null ? 0 : odometerAdjustment(trim, market, mileage).adjustment;
    // Sales lie 1.4 days apart counting back from now, so index 10 is 14 days old and the last
    // about 88. The options text has uneven spaces around its commas, so whoever splits it must
    // trim the parts.
    return {
      date: new Date(Date.now() - index * 1.4 * 86_400_000).toISOString().slice(0, 10),
      year: trim.year,
      make: trim.model.make,
      model: trim.model.model,
      body: trim.style,
      engtype: 'Gas',
      color: SOLD_COLORS[index % SOLD_COLORS.length],
      mileage,
      options: index % 5 === 0 ? null : 'Navigation , Leather Seats,Towing Package',
      vhr_damage: damage,
      market: toAmount(tradeValue(trim, market) * (0.97 + dice.next() * 0.12) + worn - damage / 4),
      carfax_icon: null,
    };
  });
}
