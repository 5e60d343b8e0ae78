/*
 * Lists the dispositions that can be chosen and matches the filter's values to them. A choice has
 * one id, while the filter may hold its parts separately, so both functions compare by the joined
 * form.
 */
import type { Choice } from '@app/core/common/choices';
import type { FilterValue } from '@app/ui/grid/model/search';
import { APPRAISAL_DISPOSITION, AppraisalOutcome } from '@app/vehicle/record/model/codes';

const { Acquisition, Disposal, Prospect } = APPRAISAL_DISPOSITION;

/** Prospects are chosen together with their outcome: "prospect.1". */
export const dispositionChoices: Choice<string, string>[] = [
  { id: Acquisition, label: 'acquisition' },
  { id: Disposal, label: 'disposal' },
  { id: `${Prospect}.${AppraisalOutcome.OPEN}`, label: 'appraisalList.prospect.open' },
  { id: `${Prospect}.${AppraisalOutcome.WON}`, label: 'appraisalList.prospect.won' },
  { id: `${Prospect}.${AppraisalOutcome.LOST}`, label: 'appraisalList.prospect.lost' },
  { id: `${Prospect}.${AppraisalOutcome.PENDING}`, label: 'appraisalList.prospect.pending' },
];

export function toDispositionId(values: readonly FilterValue[]): string | null {
  // ["prospect", "1"] gives "prospect.1". An empty list joins to an empty text and so gives null,
  // as nothing is chosen.
  return values.join('.') || null;
}

export function dispositionLabel(values: readonly FilterValue[]): string | null {
  const id = toDispositionId(values);
  // Values that match no choice give null.
  return dispositionChoices.find((choice) => choice.id === id)?.label ?? null;
}
