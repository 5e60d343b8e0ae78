export type TranslatableParam = string | number | boolean | Translatable | null | undefined;
export type TranslatableParams = Record<string, TranslatableParam>;

/** A text still to be translated: it travels as a key until it is shown. */
export class Translatable {
  key: string;
  params: TranslatableParams;
  style: Record<string, string>;

  constructor(key: string, params: TranslatableParams = {}, style: Record<string, string> = {}) {
    this.key = key;
    this.params = params;
    this.style = style;
  }

  /** A text becomes a key; anything else is answered unchanged. */
  static fromInput(input: string): Translatable;
  static fromInput<T>(input: T): Exclude<T, string> | Translatable;
  static fromInput(input: unknown): unknown {
    return typeof input === 'string' ? new Translatable(input) : input;
  }

  static convertEach(list?: readonly (string | Translatable)[] | null): Translatable[] {
    return (list ?? []).map((item) => Translatable.fromInput(item));
  }
}

export const toTranslatable = Translatable.fromInput;
