/*
 * Picks the wording for a count and packs it as a translation key with the count among its
 * parameters. The choice between one and several depends on the page language, so it is made in
 * isSingular and nowhere else here. Nothing is translated at this point: the result carries the
 * key onward.
 */
import { numberDisplay } from '../utils/numbers';
import { isFrench } from '../utils/page-language';
import { Translatable, TranslatableParams } from './translatable';

type Count = number | string | null | undefined;

/** French takes it for none as well: "0 résultat". */
export function isSingular(count: Count): boolean {
  return Number(count) === 1 || (isFrench() && Number(count) === 0);
}

/** A text that differs between one and several. */
export class CountSensitiveText {
  singular: string | null;
  plural: string | null;

  constructor(singular: string | null = null, plural: string | null = null) {
    this.singular = singular;
    this.plural = plural;
  }

  static toTranslation(
    count: Count,
    pair: CountSensitiveText,
    params: TranslatableParams = {},
    formatCount = true,
    countKey = 'count',
  ): Translatable | null {
    if (count == null) return null;
    const key = isSingular(count) ? pair.singular : pair.plural;
    const text = formatCount ? numberDisplay(count) : String(count);
    // The caller's params are spread last, so an entry named like countKey replaces the prepared
    // count text. A missing form gives an empty key.
    return new Translatable(key ?? '', { [countKey]: text, ...params });
  }
}

export function countSensitiveTranslatable(
  singular: string,
  plural: string,
  count: Count,
  params: TranslatableParams = {},
): Translatable | null {
  return CountSensitiveText.toTranslation(count, new CountSensitiveText(singular, plural), params);
}
