/*
 * Fixes how numbers are read, rounded and written in English, and how a chart axis is divided.
 * Empty or unreadable input is expected to give null, not 0.
 */
import {
  dollarDisplay,
  numberDisplay,
  odometerDisplay,
  percentDisplay,
  round,
  sum,
  thousandsTicks,
  toNumberOrNull,
} from './numbers';

describe('numbers', () => {
  // The comparison tells 0 from -0, so rounding 1e-7 has to give a plain 0.
  it.each([
    [numberDisplay('12345'), '12,345'],
    [numberDisplay(12345.678), '12,345.68'],
    [numberDisplay(-0.4, 0), '0'],
    [numberDisplay(null), null],
    [numberDisplay('n/a'), null],
    [dollarDisplay(1500), '$1,500'],
    [dollarDisplay(1500.5), '$1,500.50'],
    [dollarDisplay(-1500.5, 0), '-$1,501'],
    [dollarDisplay(undefined), null],
    [odometerDisplay(12345, true), '12,345 km'],
    [odometerDisplay('', 'MI'), null],
    [percentDisplay(0.256), '26%'],
    [round(1.005, 2), 1.01],
    [round(1e-7, 2), 0],
    [round(1234, -2), 1200],
    [round(''), null],
    [sum([1, null, '2', undefined]), 3],
    [toNumberOrNull(' '), null],
    [toNumberOrNull('0'), 0],
  ])('%j is %j', (actual, expected) => expect(actual).toBe(expected));

  it('cuts an axis at whole thousands', () => {
    expect(thousandsTicks(0, 3500, 9)).toEqual([0, 1000, 2000, 3000, 4000, 5000]);
    // The axis runs from 11000 to 21000, which is 10 steps and too many for a limit of 9; divisor
    // 2 leaves 5 steps of 2000.
    expect(thousandsTicks(12300, 19800, 9)).toEqual([11000, 13000, 15000, 17000, 19000, 21000]);
    // Eleven steps have no fitting divisor: the axis grows until one does.
    expect(thousandsTicks(0, 10000, 5)).toEqual([0, 3000, 6000, 9000, 12000]);
    // With a limit of 2 no division is tried and just the two ends remain.
    expect(thousandsTicks(0, 10000, 2)).toEqual([0, 11000]);
    expect(thousandsTicks(undefined, Infinity, 9)).toEqual([]);
  });
});
