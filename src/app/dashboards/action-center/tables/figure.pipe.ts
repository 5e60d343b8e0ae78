import { formatNumber } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';

export type FigureFormat = 'count' | 'percent' | 'rawPercent' | 'dollars';

/** Savings show without a sign; percentages come as whole numbers, not as fractions. */
@Pipe({ name: 'figure' })
export class FigurePipe implements PipeTransform {
  transform(value: unknown, format: FigureFormat): string {
    if (format === 'rawPercent') return `${value ?? ''}%`;
    if (format === 'percent') return `${count(value)}%`;
    if (format === 'count') return count(value);
    return value === undefined ? '' : (dollarDisplay(Math.abs(Number(value)), 0) ?? '');
  }
}

function count(value: unknown): string {
  return value == null ? '' : formatNumber(Number(value), 'en-US', '1.0-3');
}
