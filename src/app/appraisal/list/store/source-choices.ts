import type { Choice } from '@app/ui/forms/inputs/choice';
import { SourceFilterChoice } from '@app/vehicle/rows/choices';

/** Reads like "Showroom", which is on offer too. */
const HIDDEN = 'tolvan appraisal';

export interface SourceChoice extends Choice<string> {
  label: string;
  description: string;
}

/** The known lead sources and those in use, one for each name that the user reads. */
export function toSourceChoices(
  inUse: readonly unknown[],
  translate: (key: string) => string,
): SourceChoice[] {
  const known = SourceFilterChoice.ALL;
  const isKnown = (name: unknown) => known.some(({ id }) => id === name);
  const others = inUse
    .filter((name): name is string => typeof name === 'string' && !isKnown(name))
    .map((name) => ({ id: name, label: name }));

  const byDescription = new Map<string, SourceChoice>();
  for (const choice of [...others, ...known]) {
    const description = translate(choice.label);
    if (choice.id === HIDDEN || byDescription.has(description)) continue;
    byDescription.set(description, { ...choice, description });
  }
  return [...byDescription.values()].sort((a, b) =>
    a.description.toLowerCase().localeCompare(b.description.toLowerCase()),
  );
}
