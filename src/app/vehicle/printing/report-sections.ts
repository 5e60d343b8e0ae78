/*
 * Turns the state of each section into the part of it that a report draws. The functions are pure:
 * they take a state and a `ShownAmount`, and return a new object with the fields they name. Two
 * rules run through them: an amount is given only for what was chosen or found, with 0 elsewhere,
 * and the given amount passes through `shown`, which may reduce it to its sign. Totals are copied
 * unchanged, so they stay right even when the rows no longer add up to them.
 */
import type { ChecklistState } from '@app/vehicle/record/pricing/condition/checklist';
import {
  type DisclosuresState,
  createDisclosuresState,
} from '@app/vehicle/record/pricing/condition/disclosures-state';
import { type TiresState, createTiresState } from '@app/vehicle/record/pricing/condition/tires';
import type { DefectRecord, VehicleColor } from '@app/vehicle/record/model/appraisal';
import { createDisclosureEntry } from '@app/vehicle/record/model/disclosures';
import type { ColorsState } from '@app/vehicle/record/sections/colors-state.service';
import type { CommonProblemsState } from '@app/vehicle/record/sections/common-problems-state.service';
import type { KeysState } from '@app/vehicle/record/sections/keys-state.service';
import type { OdometerState } from '@app/vehicle/record/sections/odometer-state.service';
import type { OptionsState } from '@app/vehicle/record/sections/options-state.service';
import type { OriginalOwnerState } from '@app/vehicle/record/sections/original-owner-state.service';
import type { ServiceStatusState } from '@app/vehicle/record/sections/service-status-state.service';
import type { VehicleHistoryState } from '@app/vehicle/record/sections/vehicle-history-state.service';

/**
 * The panels of a report as they are drawn. What wasn't found has no amount here, and the tables that
 * tell what it would cost stay with the dealership.
 */
export interface ReportSections {
  /**
   * The sections are partial because one that isn't used is an empty object, and the others carry
   * only the fields that the functions below pick.
   */
  colors: Partial<ColorsState>;
  commonProblems: Partial<CommonProblemsState>;
  disclosures: Partial<DisclosuresState>;
  keys: Partial<KeysState>;
  odometer: Partial<OdometerState>;
  options: Partial<OptionsState>;
  originalOwner: Partial<OriginalOwnerState>;
  serviceStatus: Partial<ServiceStatusState>;
  vehicleHistory: Partial<VehicleHistoryState>;
  /** What the price doesn't include yet. */
  unpriced: { odometer: boolean; claim: boolean };
}

/**
 * Makes a number of an amount as it is stored: null and undefined become 0, and text is converted.
 * With itemized values '-250' gives -250, without them -1.
 */
export type ShownAmount = (amount: number | string | null | undefined) => number;

/** Where amounts are left out, their sign remains: it colours the row. */
export const shownAmounts =
  (areItemized: boolean): ShownAmount =>
  (amount) =>
    areItemized ? Number(amount ?? 0) : Math.sign(Number(amount ?? 0));

export function colorsForReport(state: ColorsState, shown: ShownAmount): Partial<ColorsState> {
  // A color that isn't set stays null instead of becoming an object with an amount of 0.
  const priced = (color: VehicleColor | null) => color && { ...color, adj: shown(color.adj) };
  return {
    exteriorColor: priced(state.exteriorColor),
    interiorColor: priced(state.interiorColor),
    totalAdjustment: state.totalAdjustment,
  };
}

export function optionsForReport(state: OptionsState, shown: ShownAmount): Partial<OptionsState> {
  const { includedOptions, price, selectedOptionsLookup: chosen } = state;
  // Options are looked up by description, not by id. One worth 300 keeps 300 if chosen, or 1 when
  // amounts aren't itemized. One that wasn't chosen gets 0, so its row is still there but doesn't
  // tell what it would have added.
  const priced = ({ id, desc, amt }: OptionsState['allOptions'][number]) => ({
    id,
    desc,
    amt: chosen[desc] ? shown(amt) : 0,
  });
  return {
    includedOptions,
    price,
    selectedOptionsLookup: chosen,
    allOptions: state.allOptions.map(priced),
    unselectedOptions: state.unselectedOptions.map(priced),
  };
}

export function serviceForReport(
  state: ServiceStatusState,
  shown: ShownAmount,
): Partial<ServiceStatusState> {
  const { values, price, oemPhotos, serviceRecordPhotos } = state;
  // The full table of adjustments is narrowed to the selected keys before it leaves.
  const adjustments = foundAmounts(state, shown);
  return { values, price, oemPhotos, serviceRecordPhotos, adjustments };
}

/**
 * The two amounts depend on their own answers: with `badVhr` set and `frameDamage` not, only the
 * first is told and the second is 0.
 */
export function historyForReport(
  { adjustments, values, vhrClaimDamage, totalPrice }: VehicleHistoryState,
  shown: ShownAmount,
): Partial<VehicleHistoryState> {
  return {
    values,
    vhrClaimDamage,
    totalPrice,
    adjustments: {
      badVhr: values.badVhr ? shown(adjustments.badVhr) : 0,
      frameDamage: values.frameDamage ? shown(adjustments.frameDamage) : 0,
    },
  };
}

/** Either the estimate or what was found in detail. */
export function disclosuresForReport(
  state: DisclosuresState,
  shown: ShownAmount,
): Partial<DisclosuresState> {
  const blank = createDisclosuresState();
  // The preferred mode goes back to its initial value, while `isDetail` still says how this
  // vehicle was assessed and decides which branch is taken below.
  const mode = { ...state.mode, preferredMode: blank.mode.preferredMode };
  // An estimate takes only the grade along, without its table of amounts. The detailed sections
  // are absent then, just as the grade is absent from a detailed result.
  if (!mode.isDetail) return { mode, grade: { ...state.grade, gradeAdjustments: {} } };
  const { body, glass, interior } = state;
  return {
    mode,
    lights: checklistForReport(state.lights, shown),
    mechanical: checklistForReport(state.mechanical, shown),
    other: checklistForReport(state.other, shown),
    aftermarket: {
      ...checklistForReport(state.aftermarket, shown),
      photos: state.aftermarket.photos,
    },
    body: { ...body, damages: defectsForReport(body.damages, shown) },
    glass: { ...glass, damages: defectsForReport(glass.damages, shown) },
    interior: {
      ...interior,
      damages: defectsForReport(interior.damages, shown),
      adjustments: {},
    },
    tires: tiresForReport(state.tires, shown),
  };
}

/**
 * The fields are listed one by one, so a field added to `DefectRecord` reaches a report only once
 * it is named here.
 */
export const defectsForReport = (
  defects: readonly DefectRecord[],
  shown: ShownAmount,
): DefectRecord[] =>
  defects.map(({ type, defect, issue, location, amt, comment, minor }) => ({
    type,
    defect,
    issue,
    location,
    amt: shown(amt),
    comment,
    minor,
  }));

function checklistForReport(state: ChecklistState, shown: ShownAmount): ChecklistState {
  const { count, price, keys, selectedKeys, disclosures } = state;
  // An entry is made anew from its value alone; whatever else it held is replaced by what
  // `createDisclosureEntry` sets.
  const answers = Object.entries(disclosures).map(
    ([key, { value }]) => [key, createDisclosureEntry({ value })] as const,
  );
  return {
    count,
    price,
    keys,
    selectedKeys,
    disclosures: Object.fromEntries(answers),
    adjustments: foundAmounts(state, shown),
    hasIneligibleForOfferAdjustments: null,
  };
}

/**
 * Starts from an empty state, so fields not named here keep their initial values. The rows of both
 * tables remain, but a tire size that no tire has gets 0, and the wheel damage table gets 0
 * throughout. Wheel amounts are told by the defects that were found.
 */
function tiresForReport(state: TiresState, shown: ShownAmount): TiresState {
  const treads = Object.values(state.tiresValues);
  return {
    ...createTiresState(),
    totalPrice: state.totalPrice,
    tiresValues: state.tiresValues,
    tireSizeAdjustments: state.tireSizeAdjustments.map((size) => ({
      ...size,
      adjustment: treads.includes(size.value) ? shown(size.adjustment) : 0,
    })),
    wheelDamageAdjustments: state.wheelDamageAdjustments.map(({ fault }) => ({ fault, amount: 0 })),
    wheelDefects: defectsForReport(state.wheelDefects, shown),
  };
}

/**
 * The shape that checklists and the service status have in common, so that `foundAmounts` can
 * serve both.
 */
interface Checked {
  selectedKeys: readonly { key: string }[];
  adjustments: Partial<Record<string, { adjustment: number }>> | null;
}

/**
 * Goes by the selected keys and not by the table. With a and b selected and a table of a: -100 and
 * c: -70, the itemized result is a: -100 and b: 0; c isn't mentioned. Without a table each
 * selected key gets 0.
 */
const foundAmounts = ({ selectedKeys, adjustments }: Checked, shown: ShownAmount) =>
  Object.fromEntries(
    selectedKeys.map(({ key }) => [key, { adjustment: shown(adjustments?.[key]?.adjustment) }]),
  );
