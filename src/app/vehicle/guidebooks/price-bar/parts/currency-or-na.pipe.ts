/*
 * Turns one amount or several into text, and leaves the format to `textOf` so that a subclass can
 * replace just that step.
 */
import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { hasValue } from '@app/core/utils/values';

export type Amount = number | string | null | undefined;

/** Whole dollars, or "N/A" for a missing value; several amounts make a range. */
@Pipe({ name: 'currencyOrNa' })
export class CurrencyOrNaPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(value: Amount | readonly Amount[]): string {
    // A single amount becomes a list of one, so `[10500, null]` gives "$10,500 - " and the
    // translated `na`, and 10500 alone gives no dash.
    const amounts = Array.isArray(value) ? (value as readonly Amount[]) : [value as Amount];
    return amounts
      .map((amount) => (hasValue(amount) ? this.textOf(amount) : this.translation.translate('na')))
      .join(' - ');
  }

  protected textOf(amount: Amount): string | null {
    return dollarDisplay(amount, 0);
  }
}
