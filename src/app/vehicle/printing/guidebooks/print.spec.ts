/*
 * Checks the choice of market and condition and the angle of the gauge needle with plain values,
 * without Angular's test setup.
 */
import { KBB_MARKET_CONDITIONS } from '@app/vehicle/guidebooks/books/kbb-tables';
import { findMarketCondition } from './market-condition';
import { gaugeOf } from './mmr-gauge';

const BLACK_BOOK = ['Retail-Average', 'Retail-XClean', 'Tradein-Average', 'Tradein-XClean'];

describe('printed guidebooks', () => {
  // In order: both match, condition alone, market alone, neither.
  it.each([
    ['tradein', 'Average', 'Tradein-Average'],
    [undefined, 'X-Clean', 'Retail-XClean'],
    ['tradein', undefined, 'Tradein-Average'],
    ['auction', 'Average', 'Retail-Average'],
  ])('begins with the values on screen: %s, %s', (market, condition, expected) => {
    const pairs = BLACK_BOOK.map((value) => ({ value, label: value }));
    expect(findMarketCondition(pairs, market, condition)).toBe(expected);
  });

  // Whole conditions are compared, so "Very Good" cannot be taken for "Good"; "tradein" also has
  // to match "Trade In".
  it('tells "Good" from "Very Good"', () => {
    expect(findMarketCondition(KBB_MARKET_CONDITIONS, 'tradein', 'Good')).toBe('Trade In-Good');
  });

  // With 10,000 to 12,000 the middle is 11,000 and half the width 1,000, so 12,000 turns 53
  // degrees and 30,000 stops at 90. A range of no width divides by zero: an infinite result is
  // clamped, and NaN becomes 0.
  it.each([
    [10_000, 12_000, 11_000, 0],
    [10_000, 12_000, 12_000, 53],
    [10_000, 12_000, 30_000, 90],
    [10_000, 10_000, 9_000, -90],
    [10_000, 10_000, 10_000, 0],
    [undefined, 12_000, 11_000, 0],
  ])('turns the needle: %s to %s, %s', (lowRange, highRange, adjustedMmr, rotation) => {
    expect(gaugeOf({ lowRange, highRange, adjustedMmr }).rotation).toBe(rotation);
  });
});
