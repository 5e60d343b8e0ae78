import {
  AFTERMARKET_KEYS,
  FRAME_DAMAGE,
  LIGHTS_KEYS,
  MECHANICAL_KEYS,
  ORIGINAL_OWNER,
  OTHER_KEYS,
} from './disclosure-keys';
import type { Appraisal, DisclosureDetails, DisclosureEntry, DisclosureMap } from './appraisal';

/** The appraisal fields whose first element maps the keys of a checklist category. */
export const DISCLOSURE_FIELDS = [
  'hasMechanicalIssues2',
  'hasLightsAdjustment2',
  'hasAfterMarketAdj2',
  'hasDisclosuresAdj2',
] as const;
export type DisclosureField = (typeof DISCLOSURE_FIELDS)[number];

const fieldKeys: Record<DisclosureField, readonly string[]> = {
  hasMechanicalIssues2: MECHANICAL_KEYS.map(({ key }) => key),
  hasLightsAdjustment2: LIGHTS_KEYS.map(({ key }) => key),
  hasAfterMarketAdj2: AFTERMARKET_KEYS.map(({ key }) => key),
  hasDisclosuresAdj2: [...OTHER_KEYS.map(({ key }) => key), ORIGINAL_OWNER, FRAME_DAMAGE],
};

export const createDisclosureDetails = (
  partial?: Partial<DisclosureDetails> | null,
): DisclosureDetails => ({ comment: '', amount: null, ...partial });

export const createDisclosureEntry = (
  partial?: Partial<DisclosureEntry> | null,
): DisclosureEntry => ({
  value: 0,
  ...partial,
  details: createDisclosureDetails(partial?.details),
});

/** Every key of the category, so that any item can be ticked. */
export function createDisclosureMap(
  field: DisclosureField,
  entries: Partial<DisclosureMap> = {},
): DisclosureMap {
  const keys = new Set([...fieldKeys[field], ...Object.keys(entries)]);
  return Object.fromEntries(
    [...keys].map((key) => [key, createDisclosureEntry(entries[key] ?? untouchedEntry(key))]),
  );
}

/** 0 would say that the seller isn't the first owner, which has a price. */
const untouchedEntry = (key: string): Partial<DisclosureEntry> =>
  key === ORIGINAL_OWNER ? { value: null } : {};

/** The category's entries as the appraisal holds them. */
export const disclosuresOf = (
  appraisal: Appraisal | null | undefined,
  field: DisclosureField,
): DisclosureMap => appraisal?.[field]?.[0] ?? {};

type EntryChange = Partial<Pick<DisclosureEntry, 'value'> & DisclosureDetails>;

/** The appraisal's field with these entries changed. */
export function withDisclosures(
  appraisal: Appraisal,
  field: DisclosureField,
  changes: Readonly<Record<string, EntryChange>>,
): Partial<Appraisal> {
  const [entries = {}, ...others] = appraisal[field] ?? [];
  const changed = Object.entries(changes).map(([key, { value, ...details }]) => {
    const entry = createDisclosureEntry(entries[key]);
    const now = value === undefined ? entry.value : value;
    return [key, { ...entry, value: now, details: { ...entry.details, ...details } }] as const;
  });
  return { [field]: [{ ...entries, ...Object.fromEntries(changed) }, ...others] };
}
