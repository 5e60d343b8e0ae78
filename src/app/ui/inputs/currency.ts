import { Injectable, Pipe, PipeTransform } from '@angular/core';
import { toNumberOrNull } from '@app/core/utils/numbers';

/** "minusOnly" shows a loss as one and a profit plainly. */
export type SignMode = boolean | 'minusOnly';

const plainFormat = new Intl.NumberFormat('en-US', { maximumFractionDigits: 3 });
const centsFormat = new Intl.NumberFormat('en-US', {
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** "+$1,500": the usual way of showing a price or a price adjustment. */
export function customCurrency(
  value: number | string | null | undefined,
  signed: SignMode = true,
  decimals = 0,
): string {
  const amount = toNumberOrNull(value);
  if (amount === null) return '';
  const format = decimals === 0 ? plainFormat : centsFormat;
  return `${signOf(amount, signed)}$${format.format(Math.abs(amount))}`;
}

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'customCurrency' })
export class CustomCurrencyPipe implements PipeTransform {
  readonly transform = customCurrency;
}

function signOf(amount: number, signed: SignMode): string {
  if (!signed || amount === 0) return '';
  if (amount < 0) return '-';
  return signed === 'minusOnly' ? '' : '+';
}
