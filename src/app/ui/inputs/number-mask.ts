import { NumberMaskOptions, numberMaskDefaults } from '@app/core/common/constants';
import { isFrench } from '@app/core/utils/page-language';

export interface NumberMask extends NumberMaskOptions {
  /** The most digits that fit, decimals included. */
  maxDigits: number;
}

export type NumberMaskInput = Partial<NumberMask> | '' | null | undefined;

export function toNumberMask(options: NumberMaskInput): NumberMask {
  const mask = { ...numberMaskDefaults, maxDigits: 15, ...(options || {}) };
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

/** The characters that make up the number: a minus, digits and at most one point. */
export function significantPart(text: string, mask: NumberMask): string {
  const isNegative = mask.allowNegative && text.trimStart().startsWith('-');
  const [whole = '', ...rest] = splitAtPoint(withoutAffixes(text, mask), mask);
  const digits = whole.replace(/\D/g, '').replace(/^0+(?=\d)/, '');
  const hasPoint = mask.precision > 0 && rest.length > 0;
  const decimals = rest.join('').replace(/\D/g, '').slice(0, mask.precision);
  return (isNegative ? '-' : '') + digits + (hasPoint ? `.${decimals}` : '');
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
  const rounded = Number(value).toFixed(mask.precision);
  return displayOf(mask.allowNegative ? rounded : rounded.replace('-', ''), mask);
}

export function toMaskedNumber(significant: string): number | null {
  return /\d/.test(significant) ? Number(significant) : null;
}

/** Whoever writes French types a comma or a point, and also pastes English: "24,592.50". */
function splitAtPoint(text: string, mask: NumberMask): string[] {
  if (decimalOf(mask) === '.') return text.split('.');
  const grouping = mask.precision > 0 ? /,(?=\d{3}[.,])/g : /[.,](?=\d{3}(?!\d))/g;
  return text.replace(grouping, '').split(/[.,]/);
}

export function decimalOf(mask: NumberMask): string {
  return mask.decimal || '.';
}

function withoutAffixes(text: string, { prefix, suffix }: NumberMask): string {
  const start = prefix ? text.replace(prefix, '') : text;
  return suffix && start.endsWith(suffix) ? start.slice(0, -suffix.length) : start;
}
