import type { UiText } from '@app/ui/ui-text';

export const SelectableOptionDisplayType = { STANDARD: 'standard', COMPACT: 'compact' } as const;
export type SelectableOptionDisplayType =
  (typeof SelectableOptionDisplayType)[keyof typeof SelectableOptionDisplayType];

/** An entry of an option list; its value is what choosing it reports. */
export interface SelectableOption<Value extends string = string> {
  readonly label: string;
  readonly description?: UiText;
  readonly value: Value;
}

/** How the action of each option went, by its value. */
export type OptionStatuses = Readonly<Record<string, string | null | undefined>>;
