import { NumberMaskOptions, numberMaskDefaults } from '@app/core/common/constants';
import { isFrench } from '@app/core/utils/page-language';

export interface NumberMask extends NumberMaskOptions {
  /** The most digits that fit, without the decimals. */
  maxDigits: number;
}

export type NumberMaskInput = Partial<NumberMask> | '' | null | undefined;

/** With two decimals still exact. */
export const MOST_DIGITS = 13;

export function toNumberMask(options: NumberMaskInput): NumberMask {
  const mask = { ...numberMaskDefaults, maxDigits: MOST_DIGITS, ...(options || {}) };
  return isFrench() ? inFrench(mask) : mask;
}

/** "1 234,50 $" */
function inFrench({ prefix, suffix, thousands, ...mask }: NumberMask): NumberMask {
  return {
    ...mask,
    decimal: ',',
    thousands: thousands && '\u00a0',
    prefix: '',
    suffix: prefix ? `\u00a0${prefix}` : suffix,
  };
}

/** The number in the field's own text: a minus, digits and at most one point. */
export function significantPart(text: string, mask: NumberMask): string {
  const [whole = '', ...rest] = text.split(decimalOf(mask));
  const isNegative = /^\D*[(\u2212-]/.test(text);
  return compose(isNegative, whole, rest.length ? rest.join('') : null, mask);
}

const FIGURE = /[.,]?\d(?:[.,]?\d|\s(?=\d{3}(?!\d)))*/;
const GROUPED = /^(?<whole>[1-9]\d{0,2}([.,])\d{3}(?:\2\d{3})*)(?:(?!\2)[.,](?<decimals>\d+))?$/;
const PLAIN = /^(?<whole>\d*)(?:[.,](?<decimals>\d+))?$/;
const MINUS = /[-\u2212]\s*\$?\s*$/;
/** "($500)", as accountants write a loss. "(12,500 km)" is a remark. */
const BRACKETED = /^[\s$]*\([\d\s.,$]+(?:\)|$)/;
const WHOLE = /^-?[1-9]\d{0,2}([.,])\d{3}(?:\1\d{3})*$/;
/** Words that make another number of the one before them, as in "27.5k". */
const MULTIPLIER = /^\s*(?:[km]|mille|thousand|millions?)(?!\p{L})/iu;

/**
 * The same for an amount as people write it, in whatever language: "$27,500.50", "27 500,50 $",
 * "27.500". Three digits behind a point or comma are thousands; else it divides off the decimals,
 * which a whole amount drops. Null for what isn't one number that the field can hold.
 */
export function readAmount(text: string, mask: NumberMask): string | null {
  // Perhaps the sign of the currency is left.
  if (!/[\p{L}\p{N}]/u.test(text)) return '';
  const { 0: written = '', index = 0 } = FIGURE.exec(text) ?? {};
  const rest = text.slice(index + written.length);
  const isNegative = MINUS.test(text.slice(0, index)) || BRACKETED.test(text);
  if (/\d/.test(rest) || MULTIPLIER.test(rest) || (isNegative && !mask.allowNegative)) return null;
  const figure = written.replace(/\s/g, '');
  const { whole, decimals } = (GROUPED.exec(figure) ?? PLAIN.exec(figure))?.groups ?? {};
  return figure && whole !== undefined
    ? compose(isNegative, whole || '0', decimals ?? null, mask)
    : null;
}

/** "27.500" and "1,234,567" */
export function isGrouped(text: string): boolean {
  return WHOLE.test(text);
}

function compose(
  isNegative: boolean,
  whole: string,
  decimals: string | null,
  { allowNegative, precision }: NumberMask,
): string {
  const digits = whole.replace(/\D/g, '').replace(/^0+(?=\d)/, '');
  const hasPoint = precision > 0 && decimals !== null;
  return (
    (isNegative && allowNegative ? '-' : '') +
    digits +
    (hasPoint ? `.${decimals.replace(/\D/g, '').slice(0, precision)}` : '')
  );
}

/** How the number is shown while it is typed: "1234." stays "1,234." */
export function displayOf(significant: string, mask: NumberMask): string {
  if (!/\d/.test(significant)) return significant === '-' ? '-' : '';
  const [whole = '', decimals] = significant.replace('-', '').split('.');
  const grouped = (whole || '0').replace(/\B(?=(\d{3})+$)/g, mask.thousands);
  const amount = decimals === undefined ? grouped : grouped + decimalOf(mask) + decimals;
  return (significant.startsWith('-') ? '-' : '') + mask.prefix + amount + mask.suffix;
}

export function toMaskedText(value: number | string | null | undefined, mask: NumberMask): string {
  if (value == null || value === '' || !Number.isFinite(Number(value))) return '';
  const exact = Number(value);
  // As everywhere: only broken amounts show cents.
  const rounded = exact.toFixed(Number.isInteger(exact) ? 0 : mask.precision);
  return displayOf(mask.allowNegative ? rounded : rounded.replace('-', ''), mask);
}

export function toMaskedNumber(significant: string | null): number | null {
  return significant && /\d/.test(significant) ? Number(significant) : null;
}

export function decimalOf(mask: NumberMask): string {
  return mask.decimal || '.';
}
