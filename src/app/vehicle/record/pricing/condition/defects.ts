/*
 * Sorts an appraisal's defects into glass, interior and body, and adds up what each group and the
 * panels cost. The type, part and location of a defect decide its group, and the totals build on
 * the same filters that deliver the lists. Panels are priced separately, from a list of amounts or
 * a bare number, and join the body total. Defects and tables carry costs as negative amounts but a
 * panel's own amount is positive, so calculatePanelAdjustment turns the sign.
 */
import type { Appraisal, DefectRecord, PanelRecord } from '../../model/appraisal';
import { DefectType, WheelLocation } from '../../model/codes';
import type { PanelAmounts, VehicleValuation } from '../../model/vehicle';

export interface GlassLocation {
  /**
   * Has to equal the part name in a defect, because GLASS_PARTS is built from it.
   */
  key: string;
  translationKey: string;
}

const GLASS_LOCATIONS: readonly GlassLocation[] = [
  { key: 'left front glass', translationKey: 'leftFrontGlass' },
  { key: 'left rear glass', translationKey: 'leftRearGlass' },
  { key: 'rear window', translationKey: 'rearWindow' },
  { key: 'right front glass', translationKey: 'rightFrontGlass' },
  { key: 'right rear glass', translationKey: 'rightRearGlass' },
  { key: 'windshield', translationKey: 'windshield' },
];
const GLASS_PARTS = new Set(GLASS_LOCATIONS.map(({ key }) => key));

const INTERIOR_PARTS = [
  'glove box',
  'center console',
  'door panel',
  'seats',
  'headliner carpet',
  '3rd seat std',
  'headliner',
];

const BODY_PARTS = [
  'bumper',
  'doors',
  'fender',
  'front bumper',
  'hood',
  'mirror',
  'rear bumper',
  'rockers',
  'roof',
  'trunk',
];
const TRUCK_PARTS = ['running boards', 'tail gate'];
const TRUCK_BOOKS = ['T', '0'];

const WHEEL_LOCATIONS: ReadonlySet<string> = new Set(Object.values(WheelLocation));

type MaybeAppraisal = Appraisal | null | undefined;
type MaybeVehicle = VehicleValuation | null | undefined;
export type PanelTable = PanelAmounts | number | null | undefined;

export const getGlassLocations = (): readonly GlassLocation[] => GLASS_LOCATIONS;

/**
 * A new array on each call, so a caller who changes it leaves the constant as it is.
 */
export const getInteriorDefectTypes = (): string[] => [...INTERIOR_PARTS];

export function getBodyDefectTypes(book: string | null | undefined): string[] {
  // A missing book becomes 'null' or 'undefined', which matches no truck book, so the shorter list
  // results.
  const isTruck = TRUCK_BOOKS.includes(String(book));
  return isTruck ? [...BODY_PARTS, ...TRUCK_PARTS] : [...BODY_PARTS];
}

export const isWheelDamage = (defect: DefectRecord): boolean =>
  WHEEL_LOCATIONS.has(defect.location);

export function getGlassDamages(appraisal: MaybeAppraisal): DefectRecord[] {
  // Paint on glass stays out, since calculateBodyDamageTotal takes it; counting it here too would
  // charge it twice.
  return defectsOf(appraisal).filter(
    (defect) => defect.type === DefectType.Ext && isGlassPart(defect),
  );
}

export function getInteriorDamages(appraisal: MaybeAppraisal): DefectRecord[] {
  // A defect whose part isn't in the list, or is missing, is neither returned nor added up.
  return defectsOf(appraisal).filter(
    ({ type, defect }) => type === DefectType.Int && INTERIOR_PARTS.includes(defect.type ?? ''),
  );
}

export function getBodyDamages(appraisal: MaybeAppraisal): DefectRecord[] {
  return defectsOf(appraisal).filter(
    (defect) =>
      (defect.type === DefectType.Ext || defect.type === DefectType.Paint) &&
      !isGlassPart(defect) &&
      !isWheelDamage(defect),
  );
}

export const calculateGlassDamageTotal = (appraisal: MaybeAppraisal): number =>
  sumAmounts(getGlassDamages(appraisal));

export const calculateInteriorDamageTotal = (appraisal: MaybeAppraisal): number =>
  sumAmounts(getInteriorDamages(appraisal));

export function calculateBodyDamageTotal(appraisal: MaybeAppraisal, vehicle: MaybeVehicle): number {
  // getBodyDamages returns paint as well. It is dropped here because the next step collects all
  // paint, including what lies on glass or wheels.
  const exterior = getBodyDamages(appraisal).filter(({ type }) => type === DefectType.Ext);
  // Paint counts here wherever it is, also on glass parts.
  const paint = defectsOf(appraisal).filter(({ type }) => type === DefectType.Paint);
  return sumAmounts([...exterior, ...paint]) + panelTotal(appraisal, vehicle);
}

/** Listed panels count with their own amounts; without any, the number on the slider counts. */
export function calculatePanelAdjustment(
  panels: readonly PanelRecord[] | null | undefined,
  count: number | null | undefined,
  amounts: PanelTable,
): number {
  if (panels?.length) {
    // Amounts in the list are positive, hence the subtraction; 0 - 0 also gives 0, where a plain
    // minus sign would give -0.
    return 0 - sumNumbers(panels.map((panel, index) => amountOfPanel(panel, index, amounts)));
  }
  // Whatever isn't a number, such as an unset slider, becomes 0 and costs nothing.
  const panelCount = Number(count ?? 0) || 0;
  if (panelCount < 1) return 0;
  if (typeof amounts === 'number') return panelCount * amounts;
  // Without a first amount the whole table counts as absent, even if the other two are set.
  if (!amounts?.firstPanelAdj) return 0;
  return stackedPanelAmount(panelCount, amounts);
}

/** What one more panel costs, as the positive amount of its own entry. */
export const panelAmount = (before: number, amounts: PanelTable): number =>
  calculatePanelAdjustment(null, before, amounts) -
  calculatePanelAdjustment(null, before + 1, amounts);

/** Where nobody typed an amount, the place in the list decides. */
export const amountOfPanel = (
  { amount }: PanelRecord,
  index: number,
  amounts: PanelTable,
): number | string => amount ?? panelAmount(index, amounts);

/**
 * With -400, -300 and -200, three panels cost -900 and each further one -200 more. panelAmount
 * takes the difference of two such totals, so the third panel comes to -700 - (-900) = 200.
 */
function stackedPanelAmount(count: number, amounts: PanelAmounts): number {
  if (count === 1) return amounts.firstPanelAdj;
  const firstTwo = amounts.firstPanelAdj + amounts.secondPanelAdj;
  return firstTwo + (count - 2) * amounts.thirdPanelAdj;
}

/** The table that prices panels which were repaired before. */
export const repairedTableOf = (appraisal: MaybeAppraisal) =>
  appraisal?.hasBadVhr ? 'panelsRepairedWithBadCarfax' : 'panelsRepairedWithGoodCarfax';

/** Of the panels that need repair, and of those that had one. */
export const tablesOfPanels = (
  appraisal: MaybeAppraisal,
  vehicle: MaybeVehicle,
): [PanelTable, PanelTable] => [
  vehicle?.conditionadj?.panelsToRepair,
  vehicle?.conditionadj?.[repairedTableOf(appraisal)],
];

function panelTotal(appraisal: MaybeAppraisal, vehicle: MaybeVehicle): number {
  const { damagePanels, damagedPanelSliderValue } = appraisal ?? {};
  const { repairedPanels, repairedPanelSliderValue } = appraisal ?? {};
  // The order is that of tablesOfPanels: panels to repair first, repaired ones second. Swapping
  // them would price each kind by the other's table.
  const [toRepair, repaired] = tablesOfPanels(appraisal, vehicle);
  return (
    calculatePanelAdjustment(damagePanels, damagedPanelSliderValue, toRepair) +
    calculatePanelAdjustment(repairedPanels, repairedPanelSliderValue, repaired)
  );
}

const defectsOf = (appraisal: MaybeAppraisal): DefectRecord[] => appraisal?.defect_list ?? [];

const isGlassPart = ({ defect }: DefectRecord): boolean => GLASS_PARTS.has(defect.type ?? '');

const sumAmounts = (defects: readonly DefectRecord[]): number =>
  sumNumbers(defects.map(({ amt }) => amt));

/** Amounts that come from a text field are texts. */
const sumNumbers = (values: readonly (number | string | null | undefined)[]): number =>
  values.reduce<number>((total, value) => total + (Number(value ?? 0) || 0), 0);
