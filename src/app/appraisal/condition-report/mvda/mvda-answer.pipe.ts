/*
 * Turns the raw answer to a detail question into text: the word for incomplete, a dollar amount,
 * the translated choice, or the value as it stands.
 */
import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Detail } from '@app/vehicle/condition/provincial/questions';

const AMOUNTS: readonly string[] = ['damage_cost', 'vehicle_material_difference'];

/** What was said in detail. */
@Pipe({ name: 'mvdaAnswer' })
export class MvdaAnswerPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(value: unknown, { field, choices }: Detail): string {
    if (value === null || value === undefined || value === '') {
      return this.translation.translate('incomplete');
    }
    // An amount that isn't numeric, such as 'unknown', falls through and is shown as entered,
    // while 0 isn't taken for empty and is formatted.
    if (AMOUNTS.includes(field) && !Number.isNaN(Number(value))) {
      return dollarDisplay(Number(value)) ?? '';
    }
    const choice = choices?.find((each) => each.value === value);
    return choice ? this.translation.translate(choice.text) : String(value);
  }
}
