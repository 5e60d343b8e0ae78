/*
 * Writes a cell's value as text in the format of its column. Counts and percentages share one
 * helper that rounds to at most three decimals, while raw percentages only get their sign.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { dollarDisplay, formatOf, withPercentSign } from '@app/core/utils/numbers';

export type FigureFormat = 'count' | 'percent' | 'rawPercent' | 'dollars';

/** Savings show without a sign; percentages come as whole numbers, not as fractions. */
@Pipe({ name: 'figure' })
export class FigurePipe implements PipeTransform {
  transform(value: unknown, format: FigureFormat): string {
    if (format === 'rawPercent') return withPercentSign(value as number);
    if (format === 'percent') return withPercentSign(count(value));
    if (format === 'count') return count(value);
    // Only undefined is left blank, as Number makes 0 of null. The amount loses its sign first:
    // -1250.4 becomes 1250.4 and shows as $1,250.
    return value === undefined ? '' : (dollarDisplay(Math.abs(Number(value)), 0) ?? '');
  }
}

function count(value: unknown): string {
  return value == null ? '' : formatOf(0, 3).format(Number(value));
}
