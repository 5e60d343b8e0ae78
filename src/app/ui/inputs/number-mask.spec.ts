/*
 * Checks how readAmount turns typed text into a number, null or a refusal. A table holds texts
 * with the expected outcome, and each is read once with two decimals and once in whole dollars.
 * The second test covers the ways to write a loss and both ends of the range.
 */
import { Translatable } from '@app/core/common/translatable';
import { readAmount, toNumberMask } from './number-mask';

/**
 * Options left out of the mask take the defaults of toNumberMask: no decimals, nothing below 0, 13
 * digits. A refusal comes back as its shortened key, so "formErrorPattern.Whole" is compared as
 * "Pattern.Whole".
 */
const read = (text: string, mask = {}) => {
  const amount = readAmount(text, toNumberMask(mask));
  return amount instanceof Translatable ? amount.key.replace('formError', '') : amount;
};

/** How people write amounts, and what they are with cents and in whole dollars. */
const WRITTEN: [string, unknown, unknown?][] = [
  ['27500', 27500],
  ['27,500', 27500],
  ['27.500', 27500],
  ['27 500', 27500],
  ['27\u00a0500,50\u00a0$', 27500.5, 27500],
  ['27,500.50', 27500.5, 27500],
  ['27.500,50', 27500.5, 27500],
  ['27500,50', 27500.5, 27500],
  ['$1,234,567', 1234567],
  ['$450.00', 450],
  ['CAD 27,500.', 27500],
  ['65 000 km', 65000],
  ['', null],
  ['$ ', null],
  // A digit is missing, or it is no whole amount.
  ['450.50', 450.5, 'Pattern.Whole'],
  ['13,65', 13.65, 'Pattern.Whole'],
  ['13,00', 13, 'Pattern.Whole'],
  ['.5', 0.5, 'Pattern.Whole'],
  ['-500', 'MinValue'],
  ['\u2212 $500', 'MinValue'],
  ['-', 'Pattern.Number'],
  ['1e5', 'Pattern.Number'],
  ['99k', 'Pattern.Number'],
  ['1,23,456', 'Pattern.Number'],
  ['27,500 - 28,000', 'Pattern.Number'],
  ['2026-05-01', 'Pattern.Number'],
  ['unknown', 'Pattern.Number'],
];

// A row without a third entry expects the same outcome from both masks. "27,500.50" needs one, as
// its cents are dropped in whole dollars.
it.each(WRITTEN)('reads %s as %s', (text, amount, whole = amount) => {
  expect([read(text, { precision: 2 }), read(text)]).toEqual([amount, whole]);
});

it('reads a loss where there may be one, and no more digits than fit', () => {
  const losses = ['-500', '\u2013$500', '\u2212500,00 $', '(500)', '$ (500.00)'];
  losses.push('500-', '$500.00 \u2013', '500 $-', 'minus $500', 'Moins 500');
  expect(losses.map((text) => read(text, { min: -9999, precision: 2 }))).toEqual(
    losses.map(() => -500),
  );
  // Here the dash, bracket or word does not belong to the amount: "500.-" has a point before its
  // dash, "(500 km)" has letters inside.
  const remarks = ['pick-up (MSRP 500)', '(500 km)', '500.-', 'moins de 500'];
  expect(remarks.map((text) => read(text, { min: -9999 }))).toEqual(remarks.map(() => 500));
  // With a minimum of 0 a trailing dash or a leading "minus" is ignored.
  expect(['500-', 'minus 500'].map((text) => read(text))).toEqual([500, 500]);
  expect(read('-10000', { min: -9999 })).toBe('MinValue');
  expect(read('0', { min: 1 })).toBe('MinValue');
  expect(['999,999', '1,000,000'].map((text) => read(text, { maxDigits: 6 }))).toEqual([
    999999,
    'MaxValue',
  ]);
});
