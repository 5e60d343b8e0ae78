import { Injectable, Pipe, PipeTransform } from '@angular/core';
import { formatOf, toNumberOrNull, withDollarSign } from '@app/core/utils/numbers';

/** "minusOnly" shows a loss as one and a profit plainly. */
export type SignMode = boolean | 'minusOnly';

/** "+$1,500", in French "+1 500 $": the usual way of showing a price or a price adjustment. */
export function customCurrency(
  value: number | string | null | undefined,
  signed: SignMode = true,
  decimals = 0,
): string {
  const amount = toNumberOrNull(value);
  if (amount === null) return '';
  const format = decimals === 0 ? formatOf(0, 3) : formatOf(2, 2);
  return signOf(amount, signed) + withDollarSign(format.format(Math.abs(amount)));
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
