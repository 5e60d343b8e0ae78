import { Translatable } from '@app/core/common/translatable';
import { NumberInput, numberDisplay, round, withDollarSign } from '@app/core/utils/numbers';
import { isFrench } from '@app/core/utils/page-language';
import { unreadable } from './objections';

/** With two decimals still exact. */
export const MOST_DIGITS = 13;

const DEFAULTS = {
  align: 'left' as 'left' | 'right',
  /** The most digits that fit, without the decimals. */
  maxDigits: MOST_DIGITS,
  min: 0,
  precision: 0,
  prefix: '',
};

export type NumberMask = typeof DEFAULTS;
export type NumberMaskInput = Partial<NumberMask> | '' | null | undefined;

export function toNumberMask(options?: NumberMaskInput): NumberMask {
  return { ...DEFAULTS, ...(options || {}) };
}

const FIGURE = /[.,]?\d(?:[.,]?\d|\s(?=\d{3}(?!\d)))*/;
const GROUPED = /^(?<whole>[1-9]\d{0,2}([.,])\d{3}(?:\2\d{3})*)(?:(?!\2)[.,](?<decimals>\d+))?$/;
const PLAIN = /^(?<whole>\d*)(?:[.,](?<decimals>\d+))?$/;
/** Word processors make a dash of it. */
const MINUS = /\p{Dash}\s*\$?\s*$/u;
/** "1500-", as programs export a deduction, and "minus 1500": remarks where no amount is below zero. */
const MARKED = /\d[\s$]*\p{Dash}\s*$|^\s*(?:minus|moins)[\s$]*[\d.,]/iu;
/** "($500)", as accountants write a loss. "(12,500 km)" is a remark. */
const BRACKETED = /^[\s$]*\([\d\s.,$]+(?:\)|$)/;
/** Words that make another number of the one before them, as in "27.5k". */
const MULTIPLIER = /^\s*(?:[km]|mille|thousand|millions?)(?!\p{L})/iu;

/**
 * An amount as people write it, in whatever language: "$27,500.50", "27 500,50 $", "27.500". Three
 * digits behind a point or comma are thousands; else it divides off the decimals. Answers the reason
 * where the text isn't one number that the field can hold.
 */
export function readAmount(text: string, mask: NumberMask): number | null | Translatable {
  if (/^[\s$]*$/.test(text)) return null;
  const { 0: written = '', index = 0 } = FIGURE.exec(text) ?? {};
  const rest = text.slice(index + written.length);
  const figure = written.replace(/\s/g, '');
  const { whole, decimals = '' } = (GROUPED.exec(figure) ?? PLAIN.exec(figure))?.groups ?? {};
  // "24,592.50" has cents too many for a whole amount, "13,65" lacks a digit, "$450.00" is one.
  const isWhole = !decimals || figure.endsWith(isFrench() ? ',00' : '.00');
  const lacksDigit = !mask.precision && !isWhole && Number(whole?.replace(/\D/g, '')) < 1000;
  if (!figure || whole === undefined || /\d/.test(rest) || MULTIPLIER.test(rest)) {
    return unreadable('Number', text);
  }
  if (lacksDigit) return new Translatable('formErrorPattern.Whole');
  const size = Number(`${whole.replace(/\D/g, '')}.${decimals.slice(0, mask.precision)}`);
  const { min } = mask;
  const isNegative =
    MINUS.test(text.slice(0, index)) || BRACKETED.test(text) || (min < 0 && MARKED.test(text));
  const amount = isNegative ? 0 - size : size;
  if (amount < min) return new Translatable('formErrorMinValue', { min: numberDisplay(min) });
  const max = 10 ** mask.maxDigits - 1;
  if (size >= max + 1) return new Translatable('formErrorMaxValue', { max: numberDisplay(max) });
  return amount;
}

/** "$1,234.50", in French "1 234,50 $": only broken amounts show cents. */
export function amountDisplay(value: NumberInput, { precision, prefix }: NumberMask): string {
  const amount = round(value, precision);
  const text = numberDisplay(amount, Number.isInteger(amount) ? 0 : precision) ?? '';
  return text && prefix ? withDollarSign(text) : text;
}

/** Without what the display puts in. */
export const significantPart = (text: string): string =>
  text.replace(isFrench() ? /[\s$]/g : /[\s$,]/g, '');

/**
 * The same while it is typed, with the decimals as far as they go. Null for what isn't a number alone,
 * and where a comma may be meant for decimals, unless all were put in by the display.
 */
export function groupDigits(text: string, { prefix }: NumberMask, isOwn: boolean): string | null {
  if (!isOwn && !isFrench() && /,(?!\d{3}(?!\d))/.test(text)) return null;
  const figure = /^(-?)0*(\d+)([.,]\d*)?$/.exec(significantPart(text));
  if (!figure) return null;
  const [, minus, whole = '', decimals = ''] = figure;
  const grouped = `${minus}${numberDisplay(whole)}${decimals}`;
  return prefix ? withDollarSign(grouped) : grouped;
}
