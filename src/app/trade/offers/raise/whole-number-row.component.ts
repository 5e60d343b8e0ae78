/*
 * Draws a label beside a whole-number field and passes the field's two events on to the parent,
 * keeping no value itself. One flag turns the row from a dollar amount into a number of days.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { flag } from '@app/ui/input-transforms';

/** An amount or a number of days, typed beside its name. */
@Component({
  selector: 'whole-number-row',
  imports: [AmountInputComponent, TranslationComponent],
  template: `
    <translation [t]="label()" />
    <amount-input
      isWhole
      isAtRight
      [label]="label()"
      [class.days]="isDays()"
      [hasError]="hasError()"
      [maxLength]="isDays() ? 2 : 6"
      [min]="isDays() ? 1 : 0"
      [placeholder]="isDays() ? '0' : '$0'"
      [value]="value()"
      (onTyped)="typed.emit($event)"
      (onChange)="changed.emit($event)"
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

    amount-input {
      flex: none;
      width: 96px;
    }

    amount-input.days {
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
  /**
   * Lowers the length limit from 6 to 2, raises the minimum from 0 to 1, narrows the field and
   * adds the unit.
   */
  readonly isDays = input(false, { transform: flag });
  readonly hasError = input(false, { transform: flag });

  /**
   * Follows the field's onTyped, so a parent that reacts to it should expect unfinished entries.
   */
  readonly typed = output<number | null>();
  /** Once the field is left. */
  readonly changed = output<number | null>();
}
