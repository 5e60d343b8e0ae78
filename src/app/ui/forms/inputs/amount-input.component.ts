/*
 * Wraps a text input with a number mask: the settings of the parent are folded into one mask
 * object, and what the mask directive reports is passed on as outputs. No amount is kept here, so
 * the parent has to feed a reported one back through `value`. The native change event stops at the
 * input, so a parent sees only the outputs.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { MOST_DIGITS } from '@app/ui/inputs/number-mask';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { UiText } from '@app/ui/ui-text';

/** An amount without a sign beside it, with up to two decimals or whole. */
@Component({
  selector: 'amount-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      type="text"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="label() || placeholder() | translate"
      [aria-invalid]="hasError()"
      [disabled]="disabled()"
      [numberMask]="mask()"
      [numberMaskValue]="value()"
      (numberMaskChange)="onTyped.emit($event)"
      (settled)="onChange.emit($event)"
      (left)="onBlur.emit()"
      (change)="$event.stopPropagation()"
    />
  `,
  styleUrl: './text-field.scss',
})
export class AmountInputComponent {
  readonly value = input<number | string | null>();
  readonly placeholder = input<UiText>();
  /**
   * Read out by screen readers; while it is empty, the placeholder serves instead.
   */
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });
  readonly hasError = input(false, { transform: flag });
  readonly isWhole = input(false, { transform: flag });
  readonly isAtRight = input(false, { transform: flag });
  /** The most digits. */
  readonly maxLength = input(MOST_DIGITS);
  readonly min = input(0);

  /** With every change. */
  readonly onTyped = output<number | null>();
  /** Once a changed amount counts. */
  readonly onChange = output<number | null>();
  readonly onBlur = output();

  /**
   * With `isWhole` and `isAtRight` set this gives precision 0 and align 'right'; with neither,
   * precision 2 and 'left'.
   */
  protected readonly mask = computed(() => ({
    align: this.isAtRight() ? ('right' as const) : ('left' as const),
    maxDigits: this.maxLength(),
    min: this.min(),
    precision: this.isWhole() ? 0 : 2,
  }));
}
