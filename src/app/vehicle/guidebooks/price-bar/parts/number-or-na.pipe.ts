import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { numberDisplay } from '@app/core/utils/numbers';
import { hasValue } from '@app/core/utils/values';

type Amount = number | string | null | undefined;

/** A grouped number, or "N/A" for a missing value; several make a range. */
@Pipe({ name: 'numberOrNa' })
export class NumberOrNaPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(value: Amount | readonly Amount[]): string {
    const amounts = Array.isArray(value) ? (value as readonly Amount[]) : [value as Amount];
    return amounts
      .map((amount) =>
        hasValue(amount) ? numberDisplay(amount) : this.translation.translate('na'),
      )
      .join(' - ');
  }
}
