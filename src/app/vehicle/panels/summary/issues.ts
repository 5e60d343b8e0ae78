import type { ChecklistState } from '@app/vehicle/record/condition/checklist';

/** The answer to each item of a checklist, by key. */
export const issuesOf = ({ disclosures }: ChecklistState): Record<string, unknown> =>
  Object.fromEntries(Object.entries(disclosures).map(([key, { value }]) => [key, value]));
