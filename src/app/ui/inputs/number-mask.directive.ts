import { Directive, computed, input, output } from '@angular/core';
import {
  NumberMask,
  NumberMaskInput,
  decimalOf,
  displayOf,
  significantPart,
  toMaskedNumber,
  toMaskedText,
  toNumberMask,
} from './number-mask';
import { TypedFieldBase } from './typed-field.base';

/** Groups the digits of a number while it is typed and reports the number behind the text. */
@Directive({
  selector: 'input[numberMask], input[numericInputWithComma]',
  host: {
    '[attr.inputmode]': 'mask().precision > 0 ? "decimal" : "numeric"',
    '[style.text-align]': 'mask().align',
  },
})
export class NumberMaskDirective extends TypedFieldBase {
  readonly numberMask = input<NumberMaskInput>();
  readonly numberMaskValue = input<number | string | null>();

  /** With every change of the number; null for an emptied field. */
  readonly numberMaskChange = output<number | null>();
  /** Once a changed number counts. */
  readonly settled = output<number | null>();

  protected readonly mask = computed(() => toNumberMask(this.numberMask()));
  private accepted = '';
  /** Typed behind a whole amount, from the point on: they aren't shown, and are no more of its digits. */
  private cents = '';

  protected override show(text: string): void {
    super.show(text);
    this.accepted = significantPart(text, this.mask());
    this.cents = '';
  }

  protected boundText(): string | null {
    const value = this.numberMaskValue();
    return value == null ? null : toMaskedText(value, this.mask());
  }

  protected handleInputEvent(event: Event): void {
    const mask = this.mask();
    const { value, selectionEnd } = this.field;
    const { data, inputType } = event as InputEvent;
    const isAtEnd = selectionEnd === value.length - mask.suffix.length;
    const areCents = !mask.precision && isAtEnd && (this.cents ? /\d/ : /[.,]/).test(data ?? '');
    this.cents = areCents ? this.cents + data : '';
    let typed = significantPart(this.cents ? this.accepted + this.cents : value, mask);
    if (typed !== this.accepted) this.cents = '';
    // Behind the amount stands what nobody can delete: the key is meant for the last digit.
    const isAtSuffix = typed === this.accepted && !value.endsWith(mask.suffix);
    if (isAtSuffix && inputType === 'deleteContentBackward') typed = typed.slice(0, -1);
    const isTooLong = typed.replace(/\D/g, '').length > mask.maxDigits;
    const next = isTooLong ? this.accepted : typed;

    this.field.value = displayOf(next, mask);
    const isForward = inputType === 'deleteContentForward';
    this.placeCaret(countSignificant(value.slice(selectionEnd ?? value.length), mask), isForward);
    if (next === this.accepted) return;
    this.accepted = next;
    this.numberMaskChange.emit(toMaskedNumber(next));
  }

  protected tellSettled(): void {
    this.settled.emit(toMaskedNumber(this.accepted));
  }

  /**
   * Keeps the caret at the same digits, on that side of a separator where the key just used finds a
   * digit again the next time.
   */
  private placeCaret(significantAfter: number, isForward: boolean): void {
    const mask = this.mask();
    const { thousands, suffix } = mask;
    const { value } = this.field;
    let position = value.length - suffix.length;
    for (let left = significantAfter; left > 0 && position > 0; position--) {
      left -= countSignificant(value.charAt(position - 1), mask);
    }
    if (thousands && !isForward && value.charAt(position - 1) === thousands) position--;
    this.field.setSelectionRange(position, position);
  }
}

function countSignificant(text: string, mask: NumberMask): number {
  return [...text].filter((sign) => /[\d-]/.test(sign) || sign === decimalOf(mask)).length;
}
