import { Injectable, inject } from '@angular/core';
import { CountSensitiveText } from '@app/core/common/count-text';
import { Translatable, TranslatableParam, TranslatableParams } from '@app/core/common/translatable';
import { ValidationResult } from '@app/core/common/validation-result';
import { TranslateService } from '@ngx-translate/core';

/** A key with what goes into its text: a `Translatable` or a plain record like one. */
export interface TextRecord {
  key: string;
  params?: TranslatableParams;
  style?: Record<string, string>;
}

/** Everything that stands for a text: a key, a finished text, or a record. */
export type TextInput = string | TextRecord;

/** Turns keys into texts of the current language. Read in a template, it follows the language. */
@Injectable({ providedIn: 'root' })
export class TranslationService {
  private readonly texts = inject(TranslateService);

  /** The text of the key; a text that is no key is answered unchanged. */
  translate(key: string | null | undefined, params?: TranslatableParams | null): string {
    if (!key) return '';
    return String(this.texts.instant(key, this.extractNestedTranslations(params)));
  }

  instant(key: string | null | undefined, params?: TranslatableParams | null): string {
    return this.translate(key, params);
  }

  translateByObject(record: TextRecord): string;
  translateByObject(record: TextRecord | null | undefined): string | null;
  translateByObject(record: TextRecord | null | undefined): string | null {
    return record ? this.translate(record.key, record.params) : null;
  }

  translateInput(input: TextInput): string;
  translateInput(input: TextInput | null | undefined): string | null;
  translateInput(input: TextInput | null | undefined): string | null {
    return this.translateByObject(Translatable.fromInput(input));
  }

  /** With the colon that the language puts before a value, and the value where one is given. */
  label(input: TextInput | number, value?: string | null): string {
    const label = typeof input === 'number' ? input : this.translateInput(input);
    const text = this.translate('labelBeforeValue', { label });
    return value ? `${text} ${value}` : text;
  }

  compactJoin(
    list: readonly (TextInput | number | false | null | undefined)[],
    separator = ', ',
  ): string {
    return list
      .filter((item) => !!item)
      .map((item) => this.translateInput(typeof item === 'number' ? String(item) : item || ''))
      .join(separator);
  }

  /** The message that the named item is required. */
  itemRequired(key: string): string {
    return this.translate('itemRequired', { item: this.translate(key) });
  }

  getCountSensitiveTranslation(
    singular: string,
    plural: string,
    count: number | string | null | undefined,
  ): Translatable | null {
    return CountSensitiveText.toTranslation(count, { singular, plural });
  }

  getCountSensitiveText(
    singular: string,
    plural: string,
    count: number | string | null | undefined,
  ): string | null {
    return this.translateByObject(this.getCountSensitiveTranslation(singular, plural, count));
  }

  translateValidationMessages(
    result: ValidationResult | null | undefined,
    separator = ' ',
  ): string {
    return (result?.messages ?? []).map((message) => this.translateInput(message)).join(separator);
  }

  removeParenthesis(input: TextInput | null | undefined): string | null {
    return this.translateInput(input)?.replace(/[()]/g, '') ?? null;
  }

  hasSameOutput(a: TextInput | null | undefined, b: TextInput | null | undefined): boolean {
    return this.translateInput(a) === this.translateInput(b);
  }

  /** Parameters can be texts themselves: records, or keys in double braces. */
  extractNestedTranslations(params: TranslatableParams | null | undefined): TranslatableParams {
    const entries = Object.entries(params ?? {});
    return Object.fromEntries(entries.map(([name, value]) => [name, this.textOfParam(value)]));
  }

  private textOfParam(value: TranslatableParam): TranslatableParam {
    if (value instanceof Translatable) return this.translateByObject(value);
    if (typeof value !== 'string' || !value.includes('{{') || !value.includes('}}')) return value;
    return this.translate(value.replace('{{', '').replace('}}', ''));
  }
}
