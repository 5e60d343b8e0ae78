import type { ChoiceId } from '@app/core/common/choices';
import type { StyleRecord, UiText } from '@app/ui/ui-text';

/** An entry of a list to choose from. */
export interface Choice<Id extends ChoiceId | null = ChoiceId | null> {
  id: Id;
  label: UiText;
  description?: UiText;
  /** What the owner of the list keeps with the entry; selects read a `SelectOptionData`. */
  data?: unknown;
}

export interface SelectOptionData {
  greyedOut?: boolean | number | null;
  optionStyle?: StyleRecord | null;
  /** Clicks on the option stay inside the select. */
  noPropogation?: boolean | null;
}

/** Ids arrive as texts from option elements and back ends, and as numbers elsewhere. */
export function isSameId(a: unknown, b: unknown): boolean {
  return String(a) === String(b);
}

export function findChoice<T extends Choice>(id: unknown, choices: readonly T[]): T | undefined {
  return choices.find((choice) => isSameId(choice.id, id));
}
