import { Directive, input } from '@angular/core';
import { toStringOrNull } from '@app/core/utils/texts';
import { showSteadily } from './steady-field';

/** The text of a field, bound one way without disturbing somebody who types in it. */
@Directive({ selector: 'input[fieldText]' })
export class FieldTextDirective {
  readonly fieldText = input<string | number | null>();

  constructor() {
    showSteadily(() => toStringOrNull(this.fieldText()) ?? '');
  }
}
