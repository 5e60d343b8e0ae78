import { joinNonEmpty } from '@app/core/utils/texts';
import type { RuleVehicleOption } from './rule-vehicle';

type Options = readonly RuleVehicleOption[] | null | undefined;

/** By the option's id, the ids of those that it can't be chosen with. */
export function calculateMutuallyExclusiveOptions(options: Options): Record<string, string[]> {
  return Object.fromEntries(
    (options ?? []).map(({ id, mutex }) => [String(id), (mutex ?? []).map(String)]),
  );
}

export function recalcActiveOptions(
  options: Options,
  selectedIds: readonly string[] | null | undefined,
): string {
  const chosen = (options ?? []).filter(({ id }) => selectedIds?.includes(String(id)));
  return joinNonEmpty(
    chosen.map(({ description }) => description),
    ', ',
  );
}
