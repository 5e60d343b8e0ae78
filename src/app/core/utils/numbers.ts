import { compact, range } from './lists';
import { isFrench } from './page-language';

type Nil = null | undefined;
export type NumberInput = number | string | Nil;
export type DistanceUnit = 'mi' | 'km';

const KILOMETERS_PER_MILE = 1.609344;
const formats = new Map<string, Intl.NumberFormat>();

/** Null for nothing, an empty text and whatever is no number. */
export function toNumberOrNull(value: unknown): number | null {
  if (value == null || (typeof value === 'string' && value.trim() === '')) return null;
  const result = Number(value);
  return Number.isNaN(result) ? null : result;
}

export function round(value: number, decimals?: number): number;
export function round(value: NumberInput, decimals?: number): number | null;
export function round(value: NumberInput, decimals = 0): number | null {
  const exact = toNumberOrNull(value);
  if (exact === null || !Number.isFinite(exact)) return exact;
  // Shifting the exponent of the text keeps 1.005 from becoming 1.00499….
  const shifted = Math.round(shiftPoint(exact, decimals));
  return shiftPoint(shifted, -decimals);
}

export function subtract(a: NumberInput, b: NumberInput): number {
  return (toNumberOrNull(a) ?? 0) - (toNumberOrNull(b) ?? 0);
}

export function sum(list: readonly NumberInput[] | Nil): number {
  return compact(list).reduce<number>((total, value) => total + (toNumberOrNull(value) ?? 0), 0);
}

/** "1,234.5", in French "1 234,5"; without `decimals`, up to two of them where there are any. */
export function numberDisplay(value: NumberInput, decimals?: number): string | null {
  const exact = toNumberOrNull(value);
  if (exact === null) return null;
  return formatOf(decimals ?? 0, decimals ?? 2).format(exact);
}

/** "$1,500", in French "1 500 $". Without `decimals`, only broken amounts show cents. */
export function dollarDisplay(value: NumberInput, decimals?: number): string | null {
  const exact = toNumberOrNull(value);
  if (exact === null) return null;
  const digits = decimals ?? (Number.isInteger(exact) ? 0 : 2);
  return withDollarSign(formatOf(digits, digits).format(exact));
}

/** Where the page's language puts it. */
export function withDollarSign(amount: string): string {
  if (isFrench()) return `${amount}\u00a0$`;
  return amount.startsWith('-') ? `-$${amount.slice(1)}` : `$${amount}`;
}

/** "20k", in French "20 k" */
export function inThousands(value: number): string {
  return `${value / 1000}${isFrench() ? '\u00a0' : ''}k`;
}

/** As it came: only the decimal sign follows the language. */
export function figureDisplay(figure: NumberInput): string {
  const text = String(figure ?? '');
  return isFrench() ? text.replace('.', ',') : text;
}

export function withPercentSign(amount: NumberInput): string {
  return `${figureDisplay(amount)}${isFrench() ? '\u00a0' : ''}%`;
}

export function numberWithUnits(value: NumberInput, suffix = ''): string | null {
  const text = numberDisplay(value);
  return text === null ? null : text + suffix;
}

/** 0.25 to "25%", in French "25 %". */
export function percentDisplay(fraction: NumberInput, decimals = 0): string | null {
  const exact = toNumberOrNull(fraction);
  if (exact === null) return null;
  return withPercentSign(numberDisplay(round(exact * 100, decimals), decimals));
}

/** The value as it is, with the country's unit: nothing is converted. */
export function odometerDisplay(
  value: NumberInput,
  isCanadaOrUnit?: boolean | 'MI' | 'KM' | null,
): string | null {
  const unit = typeof isCanadaOrUnit === 'string' ? isCanadaOrUnit : isCanadaOrUnit ? 'km' : 'mi';
  return numberWithUnits(value, ` ${unit.toLowerCase()}`);
}

/** A reading that is kept in miles, in the unit of whoever looks at it. */
export function milesDisplay(miles: NumberInput, unit: DistanceUnit): string | null {
  return numberWithUnits(convertReading(miles, 'mi', unit), ` ${unit}`);
}

/** A whole number, as odometers have it. */
export function convertReading(reading: number, from: DistanceUnit, to: DistanceUnit): number;
export function convertReading(
  reading: NumberInput,
  from: DistanceUnit,
  to: DistanceUnit,
): number | null;
export function convertReading(
  reading: NumberInput,
  from: DistanceUnit,
  to: DistanceUnit,
): number | null {
  if (from === to) return round(reading);
  return round(to === 'km' ? milesToKilometers(reading) : kilometersToMiles(reading));
}

export function milesToKilometers(miles: number): number;
export function milesToKilometers(miles: NumberInput): number | null;
export function milesToKilometers(miles: NumberInput): number | null {
  const exact = toNumberOrNull(miles);
  return exact === null ? null : exact * KILOMETERS_PER_MILE;
}

export function kilometersToMiles(kilometers: number): number;
export function kilometersToMiles(kilometers: NumberInput): number | null;
export function kilometersToMiles(kilometers: NumberInput): number | null {
  const exact = toNumberOrNull(kilometers);
  return exact === null ? null : exact / KILOMETERS_PER_MILE;
}

export function toPx(value: number): string {
  return `${value}px`;
}

/** A whole number from 0 to below the bound. */
export function randomInteger(bound: number): number {
  return Math.floor(Math.random() * bound);
}

/** The values of a chart axis at whole thousands, fewer than `maxTicks` steps apart. */
export function thousandsTicks(min: NumberInput, max: NumberInput, maxTicks: number): number[] {
  const [from, to] = [toNumberOrNull(min), toNumberOrNull(max)];
  if (from === null || to === null || !Number.isFinite(to - from)) return [];

  const nearest = Math.round(from / 1000) * 1000;
  const low = nearest >= 1000 ? nearest - 1000 : nearest;
  let high = Math.ceil((to + 1000) / 1000) * 1000;
  if ((high - low) / 1000 < maxTicks) return range(low, high, 1000);

  // Each divisor leaves at least two steps, so nothing below three can be met.
  if (!(maxTicks > 2)) return [low, high];

  for (;;) {
    const steps = (high - low) / 1000;
    const divisor = range(2, Math.floor(steps / 2)).find(
      (candidate) => steps % candidate === 0 && steps / candidate < maxTicks,
    );
    if (divisor) return range(low, high, divisor * 1000);
    high += 1000;
  }
}

export function formatOf(minimum: number, maximum: number): Intl.NumberFormat {
  const locale = isFrench() ? 'fr-CA' : 'en-US';
  const key = `${locale} ${minimum} ${maximum}`;
  const format =
    formats.get(key) ??
    new Intl.NumberFormat(locale, {
      minimumFractionDigits: minimum,
      maximumFractionDigits: maximum,
      // Without it a rounded-off loss shows as "-0".
      signDisplay: 'negative',
    });
  formats.set(key, format);
  return format;
}

function shiftPoint(value: number, places: number): number {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}
