import { readAmount, toNumberMask } from './number-mask';

/** How people write amounts; null is no amount that can be taken. */
const WRITTEN: [string, string | null][] = [
  ['27500', '27500'],
  ['27,500', '27500'],
  ['27.500', '27500'],
  ['27 500', '27500'],
  ['27\u00a0500,50\u00a0$', '27500.50'],
  ['27,500.50', '27500.50'],
  ['27.500,50', '27500.50'],
  ['27500.50', '27500.50'],
  ['27500,50', '27500.50'],
  ['$1,234,567', '1234567'],
  ['1.234.567', '1234567'],
  ['2,5', '2.5'],
  ['.5', '0.5'],
  ['0.500', '0.50'],
  ['1234.567', '1234.56'],
  ['CAD 27,500.', '27500'],
  ['65 000 km', '65000'],
  ['-500', null],
  ['\u2212 $500', null],
  ['1e5', null],
  ['27.5k', null],
  ['1,23,456', null],
  ['27,500 - 28,000', null],
  ['2026-05-01', null],
  ['about 5 or 6', null],
  ['unknown', null],
];

it.each(WRITTEN)('reads %s as %s', (text, amount) => {
  expect(readAmount(text, toNumberMask({ precision: 2 }))).toBe(amount);
  const whole = amount && amount.replace(/\..*/, '');
  expect(readAmount(text, toNumberMask({}))).toBe(whole);
});

it('reads a loss where there may be one', () => {
  const mask = toNumberMask({ allowNegative: true });
  const losses = ['-500', '-$500', '\u2212500,00 $', '(500)', '$ (500.00)'];
  expect(losses.map((text) => readAmount(text, mask))).toEqual(losses.map(() => '-500'));
  const remarks = ['pick-up (MSRP 500)', '(500 km)'];
  expect(remarks.map((text) => readAmount(text, mask))).toEqual(['500', '500']);
});
