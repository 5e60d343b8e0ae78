/*
 * Compares ids with the choices that a list offers, the areAllSelected check building on
 * distinctChoiceIds.
 */
import type { ChoiceId } from '@app/core/common/choices';
import { arraysMatch, unique } from '@app/core/utils/lists';
import { Choice, isSameId } from './choice';

export type IdList = readonly ChoiceId[];

export function includesId(id: unknown, ids: IdList): boolean {
  return ids.some((other) => isSameId(other, id));
}

export function distinctChoiceIds(choices: readonly Choice[]): ChoiceId[] {
  return unique(choices.map(({ id }) => id)).filter((id) => id !== null);
}

/** True when the ids stand for exactly the choices, in any order. */
export function areAllSelected(ids: IdList, choices: readonly Choice[]): boolean {
  // Ids become texts before duplicates go, so [2, 1, '1'] ends as ['1', '2']; an empty selection
  // is never all.
  const selected = unique(ids.map(String)).sort();
  const offered = unique(distinctChoiceIds(choices).map(String)).sort();
  return selected.length > 0 && arraysMatch(selected, offered);
}
