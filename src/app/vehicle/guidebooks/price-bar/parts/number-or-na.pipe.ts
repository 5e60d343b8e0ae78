/*
 * Replaces only the format of an amount; missing values and ranges are handled by the pipe it
 * extends.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { numberDisplay } from '@app/core/utils/numbers';
import { type Amount, CurrencyOrNaPipe } from './currency-or-na.pipe';

/** The same with grouped numbers. */
@Pipe({ name: 'numberOrNa' })
export class NumberOrNaPipe extends CurrencyOrNaPipe implements PipeTransform {
  protected override textOf(amount: Amount): string | null {
    return numberDisplay(amount);
  }
}
