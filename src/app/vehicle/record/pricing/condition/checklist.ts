/*
 * Builds the state of the condition categories that share one shape: disclosures that are ticked,
 * and a table of what they cost. CHECKLISTS supplies per category the appraisal field, the keys
 * for a country and the vehicle's table. seedChecklist reads these, lays the dealer's amounts over
 * the table and passes the result to describeChecklist, which derives the rest. Count and price
 * are computed at that moment, so they need describeChecklist again after a tick changes.
 */
import { Country } from '@app/core/common/country';
import type { Appraisal, DisclosureMap } from '../../model/appraisal';
import { type DisclosureField, disclosuresOf } from '../../model/disclosures';
import type { Photo } from '../../model/photo';
import type { AdjustmentRow, AdjustmentTable, VehicleValuation } from '../../model/vehicle';
import {
  AFTERMARKET_KEYS,
  type DisclosureKey,
  LIGHTS_KEYS,
  MECHANICAL_KEYS,
  MECHANICAL_OTHER,
  OTHER_KEYS,
  type OtherKey,
} from '../../model/disclosure-keys';
import { hasCanadianTables } from '../table-reading';
import { sumSelectedAdjustments } from './sums';

/** A condition category in which items are ticked from a fixed list. */
export interface ChecklistState {
  /** The vehicle's amounts, with those that the dealer typed in their place. */
  adjustments: AdjustmentTable | null;
  /**
   * Includes the fault under MECHANICAL_OTHER, so it can be one higher than the length of
   * selectedKeys.
   */
  count: number;
  price: number;
  keys: readonly DisclosureKey[];
  selectedKeys: DisclosureKey[];
  /** The appraisal's own record, not a copy. */
  disclosures: DisclosureMap;
  /**
   * Null in a fresh state, before describeChecklist has looked at the items.
   */
  hasIneligibleForOfferAdjustments: boolean | null;
}
export type LightsState = ChecklistState;
export type MechanicalState = ChecklistState;
export type OtherState = ChecklistState;
export interface AftermarketState extends ChecklistState {
  photos: Photo[];
}

export type ChecklistCategory = 'lights' | 'mechanical' | 'aftermarket' | 'other';

interface Checklist {
  field: DisclosureField;
  /**
   * Lights, mechanical and aftermarket have the same keys in both countries; other depends on the
   * country.
   */
  keys: (country: Country) => readonly DisclosureKey[];
  table: (vehicle: VehicleValuation | null | undefined) => AdjustmentTable;
}

/** Deductions of this much and more rule out an offer. */
const WORST_ELIGIBLE_AMOUNT = -4000;

export const CHECKLISTS: Record<ChecklistCategory, Checklist> = {
  lights: {
    field: 'hasLightsAdjustment2',
    keys: () => LIGHTS_KEYS,
    table: (vehicle) => vehicle?.lights_adjustments ?? {},
  },
  mechanical: {
    field: 'hasMechanicalIssues2',
    keys: () => MECHANICAL_KEYS,
    table: (vehicle) => vehicle?.mechanical_adjustments ?? {},
  },
  aftermarket: {
    field: 'hasAfterMarketAdj2',
    keys: () => AFTERMARKET_KEYS,
    table: (vehicle) => vehicle?.aftermarket_adjustments ?? {},
  },
  other: { field: 'hasDisclosuresAdj2', keys: getOtherKeys, table: getDisclosuresAdjustments },
};
export const CHECKLIST_CATEGORIES = Object.keys(CHECKLISTS) as ChecklistCategory[];

export const createChecklistState = (): ChecklistState => ({
  adjustments: null,
  count: 0,
  price: 0,
  keys: [],
  selectedKeys: [],
  disclosures: {},
  hasIneligibleForOfferAdjustments: null,
});

/** The whole state follows from what is ticked and what it costs. */
export function describeChecklist(
  disclosures: DisclosureMap,
  adjustments: AdjustmentTable,
  keys: readonly DisclosureKey[],
): ChecklistState {
  const selectedKeys = keys.filter(({ key }) => disclosures[key]?.value === 1);
  // Looked up by its own key: when ticked it adds one to the count and rules out an offer,
  // whatever it costs.
  const hasOtherFault = disclosures[MECHANICAL_OTHER]?.value === 1;
  return {
    adjustments,
    disclosures,
    keys,
    selectedKeys,
    count: selectedKeys.length + (hasOtherFault ? 1 : 0),
    price: priceOf(disclosures, adjustments, keys),
    hasIneligibleForOfferAdjustments: hasOtherFault || hasIneligibleItem(disclosures, adjustments),
  };
}

export function seedChecklist(
  category: ChecklistCategory,
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
  country: Country | null | undefined,
): ChecklistState {
  const { field, keys, table } = CHECKLISTS[category];
  const disclosures = disclosuresOf(appraisal, field);
  // A colleague abroad reads the same price.
  const isCanadian = hasCanadianTables(appraisal, country === Country.CANADA);
  // Without Canadian tables the keys are the American ones, also when no country is known.
  return describeChecklist(
    disclosures,
    withDealerAmounts(table(vehicle), disclosures),
    keys(isCanadian ? Country.CANADA : Country.USA),
  );
}

/** What the ticked items would cost if the dealer had typed no amount. */
export function priceBeforeManualAmounts(
  category: ChecklistCategory,
  { disclosures, keys }: ChecklistState,
  vehicle: VehicleValuation | null | undefined,
): number {
  // Reads the vehicle's table afresh, since the state's adjustments already hold the typed
  // amounts.
  return priceOf(disclosures, CHECKLISTS[category].table(vehicle), keys);
}

function priceOf(
  disclosures: DisclosureMap,
  table: AdjustmentTable,
  keys: readonly DisclosureKey[],
): number {
  return sumSelectedAdjustments(
    disclosures,
    table,
    keys.map(({ key }) => key),
  );
}

/** What isn't ticked costs what the vehicle's table says. */
function withDealerAmounts(table: AdjustmentTable, disclosures: DisclosureMap): AdjustmentTable {
  // A typed 0 counts, as only null and undefined are passed over, but an amount on an unticked
  // item doesn't. The spread keeps the row's isOfferEligible: a vehicle amount of -4500 that is
  // judged by amount stays ineligible after the dealer types -1000.
  const typed = Object.entries(disclosures).flatMap(([key, { value, details }]) =>
    !value || details?.amount == null
      ? []
      : [[key, { ...table[key], adjustment: details.amount }] as const],
  );
  return { ...table, ...Object.fromEntries(typed) };
}

/**
 * Goes through the table and not the keys, so a ticked item that the country's list leaves out
 * still rules out an offer.
 */
const hasIneligibleItem = (disclosures: DisclosureMap, table: AdjustmentTable): boolean =>
  Object.entries(table).some(
    ([key, { isOfferEligible }]) => isOfferEligible === 0 && disclosures[key]?.value === 1,
  );

function getOtherKeys(country: Country): readonly DisclosureKey[] {
  return OTHER_KEYS.filter((key) => key.country === undefined || key.country === country);
}

/** Holds every key, whichever of them the dealer's country shows. */
function getDisclosuresAdjustments(vehicle: VehicleValuation | null | undefined): AdjustmentTable {
  // An amount that the vehicle doesn't have becomes 0, which is eligible where the amount decides.
  return Object.fromEntries(
    OTHER_KEYS.map((item) => [item.key, otherRow(item, vehicle?.conditionadj?.[item.amount] ?? 0)]),
  );
}

function otherRow({ offerEligible }: OtherKey, adjustment: number): AdjustmentRow {
  // The comparison is strict: -3999 is eligible, -4000 is not.
  const isEligible =
    offerEligible === 'byAmount' ? adjustment > WORST_ELIGIBLE_AMOUNT : offerEligible;
  return { adjustment, isOfferEligible: isEligible ? 1 : 0 };
}
