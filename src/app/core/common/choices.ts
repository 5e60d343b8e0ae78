export type ChoiceId = string | number;

/** An entry of a choice list; the label is a translation key or a plain text. */
export interface Choice<Id = ChoiceId | null, Label = string | null> {
  id: Id;
  label: Label;
}

/** Base of the choice tables: each has its list in `ALL`. */
export class ChoiceUtils {
  static ALL: Choice[] = [];

  static getAll(): Choice[] {
    return this.ALL;
  }

  static fromString<T extends string>(text: T): Choice<T, T> {
    return { id: text, label: text };
  }

  static fromNumber(value: number): Choice<number, string>;
  static fromNumber(value: number | null | undefined): Choice<number | null>;
  static fromNumber(value: number | null | undefined): Choice<number | null> {
    return { id: value ?? null, label: value == null ? null : String(value) };
  }

  static fromStrings<T extends string>(list?: readonly T[] | null): Choice<T, T>[] {
    return (list ?? []).map((text) => ChoiceUtils.fromString(text));
  }

  static fromNumbers(list?: readonly number[] | null): Choice<number, string>[] {
    return (list ?? []).map((value) => ChoiceUtils.fromNumber(value));
  }

  static includesId(id: unknown, choices?: readonly Choice<unknown, unknown>[] | null): boolean {
    // eslint-disable-next-line eqeqeq -- ids arrive as texts from routes and as numbers elsewhere
    return !!choices?.some((choice) => choice.id == id);
  }

  static includesAnyId(
    ids?: readonly unknown[] | null,
    choices?: readonly Choice<unknown, unknown>[] | null,
  ): boolean {
    return !!ids?.some((id) => ChoiceUtils.includesId(id, choices));
  }

  /** No list of ids asks for nothing and is met; an empty one is not. */
  static includesAllIds(
    ids?: readonly unknown[] | null,
    choices?: readonly Choice<unknown, unknown>[] | null,
  ): boolean {
    if (!ids) return true;
    return ids.length > 0 && ids.every((id) => ChoiceUtils.includesId(id, choices));
  }
}
