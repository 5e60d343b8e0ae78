import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flag } from '@app/ui/input-transforms';
import { toWholeNumber } from './whole-number';

/** An amount or a number of days, typed beside its name. */
@Component({
  selector: 'whole-number-row',
  imports: [TextInputComponent, TranslationComponent],
  template: `
    <translation [t]="label()" />
    <text-input
      isNumbersOnly
      [aria-label]="label()"
      [class.days]="isDays()"
      [hasError]="hasError()"
      [inputStyle]="{ textAlign: 'right' }"
      [maxLength]="isDays() ? 2 : 6"
      [placeholder]="isDays() ? '0' : '$0'"
      [value]="value()"
      (onKeyup)="typed.emit(toWholeNumber($event))"
      (onChange)="changed.emit(toWholeNumber($event))"
    />
    @if (isDays()) {
      <translation class="unit" t="days" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 44px;
    }

    translation:first-child {
      flex: 1;
    }

    text-input {
      flex: none;
      width: 96px;
    }

    text-input.days {
      width: 48px;
    }

    .unit {
      text-transform: lowercase;
    }
  `,
})
export class WholeNumberRowComponent {
  readonly label = input.required<string>();
  readonly value = input<number | null>();
  readonly isDays = input(false, { transform: flag });
  readonly hasError = input(false, { transform: flag });

  readonly typed = output<number | null>();
  /** Once the field is left. */
  readonly changed = output<number | null>();

  protected readonly toWholeNumber = toWholeNumber;
}
