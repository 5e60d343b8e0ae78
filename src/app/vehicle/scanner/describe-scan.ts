/*
 * Turns an appraisal's scan record into the values that the screens show. Findings about lights
 * and mechanical parts first get a name and the adjustment that the condition holds for them, and
 * these are summed per item. The priced items then help to decide which message applies. No state
 * is kept between calls, so the result has to be worked out again when the record, the condition
 * or the user changes.
 */
import type { VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { LightsUtils, MechanicalUtils } from '@app/vehicle/record/model/disclosure-keys';
import type { ObdScanEntry, ObdScanItem, ObdScanRecord } from '@app/vehicle/record/model/obd-scan';
import type { ChecklistState } from '@app/vehicle/record/pricing/condition/checklist';
import type { DisclosuresState } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { createObdAdjustmentsLookup } from '@app/vehicle/record/store/appraisal-state';
import { sumBy } from 'lodash-es';
import { isObdScanRequiredAndMissing } from './scan-requirement';
import type { MappedObdEntry, MappedObdItem, ObdCodeRow, ObdMessageKey } from './types';

type Condition = Pick<DisclosuresState, 'lights' | 'mechanical' | 'mode'>;

/**
 * One code with the readings taken of it, as it comes in before the readings are reduced to one.
 */
interface CodeGroup {
  key?: string;
  value?: ObdCodeRow[];
}

/** All that the screens say of a scan: it follows from the record, and from what the condition has of it. */
export function describeScan(
  { obd2, lastScanDate = null }: Appraisal,
  condition: Condition,
  user: VexaUser | null | undefined,
) {
  const color = obd2?.color ?? null;
  const items = (obd2?.items ?? []).map((item) => describeItem(item, condition));
  // Built from the raw items. Only the keys of its two parts are used below.
  const found = createObdAdjustmentsLookup(obd2?.items);
  // Missing and 0 both mean no manual reset: resetKey is then null and manualResetStringMatch is
  // false, whatever the reset lines say.
  const manualReset = obd2?.manualReset ?? 0;
  const resetLines = obd2?.reset_description ?? [];
  const obdRequiredAndNoScans = isObdScanRequiredAndMissing(user, color);
  // A message in the record itself goes first. Without one, a color or at least one item counts as
  // a scan. Only with neither does the date of the last scan decide, so an appraisal without a
  // record but with a date gets null as its translationKey.
  return {
    color,
    items,
    lastScanDate,
    manualReset,
    obdRequiredAndNoScans,
    timeCleared: obd2?.timeCleared ?? null,
    timeSet: obd2?.timeSet ?? null,
    milesCleared: obd2?.milesCleared ?? null,
    milesSet: obd2?.milesSet ?? null,
    warmupsClear: obd2?.warmupsClear ?? null,
    reset_description: resetLines,
    manualResetStringMatch: !!manualReset && resetLines.some(tellsOfManualReset),
    lightsKeys: new Set(Object.keys(found.lights)),
    lightsTranslations: namesOf(items, 'lights'),
    mechanicalKeys: new Set(Object.keys(found.mechanical)),
    mechanicalTranslations: namesOf(items, 'mechanical'),
    requireObd: !!user?.profile.dealer.obd_enabled,
    translationKey:
      obd2?.message ??
      (color || items.length > 0
        ? messageOfScan(color, items, condition)
        : messageWithoutScan(lastScanDate, obdRequiredAndNoScans)),
    resetKey: manualReset ? 'dtc.manualReset' : null,
  };
}

/** What the screens show of the open appraisal's scan. */
export type ObdState = ReturnType<typeof describeScan> & { isMenuOpen: boolean };

function messageOfScan(
  color: ObdScanRecord['color'],
  items: readonly MappedObdItem[],
  condition: Condition,
): ObdMessageKey {
  // Green alone is not enough: green with items passes all three early tests and ends as
  // detailMode or estimateMode.
  if (items.length === 0 && color === 'green') return 'noIssues';
  if (color === 'gray') return 'noScan';
  // Also what an estimate leaves out, or nobody has taken over yet.
  if (color === 'yellow' && !items.some(({ totalAdjustments }) => totalAdjustments)) {
    // A total of 0 counts like no total. If a yellow scan's only item has adjustments of 50 and
    // -50, they sum to 0 and lead here.
    return 'noValueImpactingIssues';
  }
  // A finding is taken once its disclosure in the matching list is 1. Items of other sections have
  // no such list, so they never count.
  const isTaken = items.some(({ key, value }) => {
    const disclosures = sectionOf(key, condition)?.state.disclosures;
    return value.some((entry) => disclosures?.[entry.key ?? '']?.value === 1);
  });
  return condition.mode.isDetail && isTaken ? 'detailMode' : 'estimateMode';
}

function messageWithoutScan(date: string | null, isMissing: boolean): ObdMessageKey | null {
  // A known date wins over a required scan that is missing: there is no message then.
  if (date) return null;
  return isMissing ? 'noScan' : 'noIssues';
}

/** Names and prices the findings. The record itself stays as it is. */
function describeItem(item: ObdScanItem, condition: Condition): MappedObdItem {
  const entries = item.value ?? [];
  const section = sectionOf(item.key, condition);
  // Items outside the two sections keep the record's own entries, without name or adjustment, so
  // these objects must not be changed.
  const value = section
    ? entries.map((entry) => describeEntry(entry, section))
    : (entries as MappedObdEntry[]);
  // An adjustment of 0 counts as one, since only null and undefined are ruled out.
  const hasAdjustments = value.some(({ adjustment }) => adjustment != null);
  // Each adjustment is cut to a whole number before the sum: 10.9 and 5.5 give 15, not 16.4.
  // Without adjustments the spread of false adds nothing, so no total is set here.
  return {
    ...item,
    value,
    hasAdjustments,
    ...(hasAdjustments && {
      totalAdjustments: sumBy(value, ({ adjustment }) => Math.trunc(adjustment ?? 0)),
    }),
  };
}

interface Section {
  nameOf: (key: string) => string | undefined;
  state: ChecklistState;
}

/** The condition lists whose items scans find too. */
function sectionOf(key: string, { lights, mechanical }: Condition): Section | null {
  if (key === 'lights') return { nameOf: LightsUtils.getTranslationForKey, state: lights };
  if (key !== 'mechanical') return null;
  return { nameOf: MechanicalUtils.getTranslationForKey, state: mechanical };
}

/**
 * The result is a new object. A key that the condition has no adjustment for leaves the adjustment
 * undefined, which describeItem then takes as none.
 */
function describeEntry(entry: ObdScanEntry, { nameOf, state }: Section): MappedObdEntry {
  const { key = '' } = entry;
  return {
    ...entry,
    value: ((entry.value ?? []) as CodeGroup[]).map(latestReading),
    translation: nameOf(key) ?? '',
    adjustment: state.adjustments?.[key]?.adjustment,
  };
}

/** The readings of a code stand in the order in which they were taken. */
function latestReading(group: CodeGroup): ObdCodeRow {
  // For two readings the fields of the second are put beside the group's key. An empty list leaves
  // the key alone, and a group whose value is no list is returned as it is.
  return Array.isArray(group.value) ? { key: group.key, ...group.value.at(-1) } : group;
}

const tellsOfManualReset = (line: string): boolean => line.toLowerCase().includes('manual reset');

/**
 * Findings without a name stay in as empty texts, so the names keep the number and order of the
 * entries.
 */
const namesOf = (items: readonly MappedObdItem[], section: string) =>
  items
    .filter(({ key }) => key === section)
    .flatMap(({ value }) => value.map(({ translation }) => translation ?? ''));
