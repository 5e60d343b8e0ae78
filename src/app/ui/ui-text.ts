import type { TextInput } from '@app/core/translation/translation.service';

/** What controls take as a text: a key, a finished text, or a key with parameters. */
export type UiText = TextInput | number | null | undefined;

/** Inline style: CSS properties and their values. */
export type StyleRecord = Record<string, string | number | null | undefined>;

/** The key alone, for marks that tests find elements by. */
export function textKey(text: UiText): string | null {
  const key = typeof text === 'object' ? text?.key : text;
  return key == null || key === '' ? null : String(key);
}
