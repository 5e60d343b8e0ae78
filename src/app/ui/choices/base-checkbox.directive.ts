import { Directive, input, output } from '@angular/core';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/** Base of the checkboxes that keep no state: they show a flag and report what the user wants. */
@Directive()
export abstract class BaseCheckboxDirective {
  readonly isChecked = input(false, { transform: flag });
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });
  readonly submitAttempted = input(false, { transform: flag });

  readonly onChange = output<boolean>();
}
