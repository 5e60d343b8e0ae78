/*
 * Wraps a text field with a number mask and turns the mask's events into two outputs, one while
 * typing and one when the value has settled. The native change event is stopped inside, so a
 * parent listening for it hears nothing and has to use the outputs.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { UiText } from '@app/ui/ui-text';

/** An amount with up to two decimals, reported when the field is left. */
@Component({
  selector: 'amount-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      type="text"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="label() || placeholder() | translate"
      [disabled]="disabled()"
      [numberMask]="{ precision: 2 }"
      [numberMaskValue]="value()"
      (numberMaskChange)="onTyped.emit($event)"
      (settled)="onChange.emit($event)"
      (change)="$event.stopPropagation()"
    />
  `,
  styleUrl: '../../../ui/forms/inputs/text-field.scss',
})
export class AmountInputComponent {
  readonly value = input<number | string | null>();
  readonly placeholder = input<UiText>();
  readonly label = input<UiText>();
  /**
   * Goes through a transform, so it can also be written as a bare attribute.
   */
  readonly disabled = input(false, { transform: flag });

  readonly onTyped = output<number | null>();
  /**
   * Null stands for no amount, so a listener has to handle it apart from 0.
   */
  readonly onChange = output<number | null>();
}
