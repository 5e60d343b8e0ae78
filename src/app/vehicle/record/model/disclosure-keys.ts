/*
 * Defines the checklists of condition findings: warning lights, mechanical faults, aftermarket
 * parts and other disclosures. Each row ties the key under which a finding is held to the key of
 * its text, and the other disclosures add the amount that prices them, whether an offer remains
 * possible and sometimes a country. The first three lists come from plain tables through one
 * converter, and two lookups built on them go from a finding's key back to its text key.
 */
import { Country } from '@app/core/common/country';
import type { ConditionAmount } from './vehicle';

export interface DisclosureKey {
  /**
   * Identifies the finding in the appraisal's data, so existing entries are lost to the checklist
   * if it is renamed.
   */
  key: string;
  translationKey: string;
}

/**
 * Keeps the order in which the table is written, so moving a line there moves the item in the
 * list. It has to stand above the lists, because they call it while the module loads.
 */
const toKeys = (table: Record<string, string>): readonly DisclosureKey[] =>
  Object.entries(table).map(([key, translationKey]) => ({ key, translationKey }));

/**
 * Key and text key often differ: 'srs' is labelled by 'airbagSrs' and 'suspension' by
 * 'suspensionFault'.
 */
export const LIGHTS_KEYS = toKeys({
  abs: 'abs',
  battery: 'battery',
  brake: 'brake',
  engine: 'engine',
  srs: 'airbagSrs',
  suspension: 'suspensionFault',
  tpms: 'tpms',
  tractioncontrol: 'traction',
  warninglight: 'driverAssistanceFault',
  coolant: 'coolant',
  transferCase4x4: 'transferCase4x4',
  hybridBattery: 'hybridBattery',
  parkingSensor: 'parkingSensorWarningInop',
});

/**
 * Keys are data and stay exactly as spelled, 'engineBootomEndNoiseDeduction' included.
 * 'transferCase4x4' is also a key of the lights, so a key identifies a finding only together with
 * its category.
 */
export const MECHANICAL_KEYS = toKeys({
  sunMoonRoofDeduction: 'roofInop',
  steeringDeduction: 'steering',
  suspensionDeduction: 'suspension',
  brakesDeduction: 'brakes',
  engineBootomEndNoiseDeduction: 'engine',
  exhaustDeduction: 'exhaust',
  electricalDeduction: 'electrical',
  transmission: 'transmission',
  acDeduction: 'ac',
  oilLeakDeduction: 'oilLeak',
  headGasketDeduction: 'headGasket',
  catalyticConverter: 'catalyticConverter',
  timingChain: 'timingChain',
  topEndNoise: 'topEndNoise',
  turbo: 'turbo',
  supercharger: 'supercharger',
  differential: 'differential',
  coolantLeak: 'coolantLeak',
  transferCase4x4: 'transferCase4x4',
  convertibleTopInop: 'convertibleTopInop',
  engineMiss: 'engineMissSkip',
  hybridBatteryBad: 'hybridBatteryBad',
  electricDriveMotors: 'electricDriveMotors',
  o2Sensor: 'o2Sensor',
  clutchDeduction: 'clutchDeduction',
});

/** "Another mechanical fault": it has no amount but keeps the vehicle from an offer. */
export const MECHANICAL_OTHER = 'mechanicalOther';

/**
 * The text keys may repeat those of another list: 'exhaustMods' is labelled by 'exhaust', like the
 * mechanical 'exhaustDeduction'.
 */
export const AFTERMARKET_KEYS = toKeys({
  radio: 'stereo',
  performanceMods: 'performance',
  wheels: 'wheelTire',
  suspensionLowered: 'suspensionLowered',
  sunroofMoonroof: 'sunroofMoonroof',
  windowTint: 'aftermarketTint',
  exhaustMods: 'exhaust',
  spoiler: 'spoiler',
});

export interface OtherKey extends DisclosureKey {
  /** The field of the vehicle's condition adjustments that prices the item. */
  amount: ConditionAmount;
  /** "byAmount": a deduction of 4,000 or more rules the offer out. */
  offerEligible: boolean | 'byAmount';
  /** Shown to dealers of this country alone. */
  country?: Country;
}

/**
 * Rows with a country are written out because the helper takes none.
 */
export const OTHER_KEYS: readonly OtherKey[] = [
  {
    key: 'isPrevUSChecked',
    translationKey: 'previousUs',
    amount: 'prevUS',
    offerEligible: true,
    country: Country.CANADA,
  },
  {
    key: 'isPrevCAChecked',
    translationKey: 'previousCanadian',
    amount: 'prevCA',
    offerEligible: true,
    country: Country.USA,
  },
  other('isOdorChecked', 'smokeOdor', 'odor', true),
  other('airbagDeployed', 'airbagPreviouslyDeployed', 'airbagDeployed', true),
  other('openRecalls', 'openRecalls', 'openRecalls', false),
  other('prevRental', 'previousRentalFleet', 'prevRental', true),
  other('isLiveryChecked', 'previousLivery', 'livery', false),
  other('atAuction', 'registeredAtAuction', 'atAuction', false),
  other('prevARB', 'previouslyArbitrated', 'prevARB', false),
  other('salvage', 'salvage', 'salvage', false),
  {
    key: 'isBuyBackChecked',
    translationKey: 'lemonLaws',
    amount: 'buyBack',
    offerEligible: true,
    country: Country.USA,
  },
  other('isFloodDamage', 'waterDamage', 'isFloodDamage', false),
  other('isFireDamage', 'fireDamage', 'isFireDamage', false),
  other('wasStolen', 'stolenRecovered', 'wasStolen', false),
  // The vehicle tables price hail like fire.
  other('isHailDamage', 'hailDamage', 'isFireDamage', false),
  other('airbagCurrentlyDeployed', 'airbagCurrentlyDeployed', 'airbagCurrentlyDeployed', false),
  other('tmu', 'tmu', 'tmu', 'byAmount'),
  other('lightRust', 'lightRust', 'lightRust', 'byAmount'),
  other('mediumRust', 'mediumRust', 'mediumRust', 'byAmount'),
  other('heavyRust', 'heavyRust', 'heavyRust', false),
];

/** Findings of other sections that live in the same list of the appraisal. */
export const ORIGINAL_OWNER = 'origOwner';
export const FRAME_DAMAGE = 'isFrameChecked';

/**
 * Must remain a function declaration: OTHER_KEYS calls it further up, and a constant arrow
 * function wouldn't be initialised by then.
 */
function other(
  key: string,
  translationKey: string,
  amount: ConditionAmount,
  offerEligible: OtherKey['offerEligible'],
): OtherKey {
  return { key, translationKey, amount, offerEligible };
}

/**
 * Binds a list first and returns the lookup for it. An unknown key gives undefined, not the key
 * itself.
 */
const translationIn =
  (keys: readonly DisclosureKey[]) =>
  (key: string): string | undefined =>
    keys.find((known) => known.key === key)?.translationKey;

export const LightsUtils = { getTranslationForKey: translationIn(LIGHTS_KEYS) };
/**
 * 'engineMiss' gives 'engineMissSkip', while MECHANICAL_OTHER gives undefined because it isn't in
 * the list.
 */
export const MechanicalUtils = { getTranslationForKey: translationIn(MECHANICAL_KEYS) };
