import { Directive, Injector, computed, inject, input, output } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import {
  NumberMask,
  NumberMaskInput,
  decimalOf,
  displayOf,
  readAmount,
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
  private readonly injector = inject(Injector);
  private accepted = '';
  /** The amount with a point or comma typed behind it, until the next digits say what it means. */
  private undecided = '';

  protected override show(text: string): void {
    super.show(text);
    this.accepted = significantPart(text, this.mask());
    this.undecided = '';
    this.field.setCustomValidity('');
  }

  protected boundText(): string | null {
    const value = this.numberMaskValue();
    return value == null ? null : toMaskedText(value, this.mask());
  }

  protected handleInputEvent(event: Event): void {
    const mask = this.mask();
    const { value, selectionEnd } = this.field;
    const { inputType } = event as InputEvent;
    const entered = this.entered(event as InputEvent, value, mask);
    const isRefused = entered === null || entered.replace(/\D/g, '').length > mask.maxDigits;
    const next = isRefused ? this.accepted : entered;

    this.field.value = displayOf(next, mask);
    const isForward = inputType === 'deleteContentForward';
    this.placeCaret(countSignificant(value.slice(selectionEnd ?? value.length), mask), isForward);
    this.field.setCustomValidity('');
    if (isRefused) this.refuse(value);
    if (next === this.accepted) return;
    this.accepted = next;
    this.numberMaskChange.emit(toMaskedNumber(next));
  }

  /** Null for what is no number that fits here. */
  private entered(event: InputEvent, value: string, mask: NumberMask): string | null {
    const { data, inputType = '' } = event;
    const isAtEnd = this.field.selectionEnd === value.length - mask.suffix.length;
    if (isAtEnd && this.isUndecided(data, mask)) {
      this.undecided ||= displayOf(this.accepted, { ...mask, thousands: ',', prefix: '', suffix: '' });
      this.undecided += data;
      const amount = readAmount(this.undecided, mask);
      const isDecided = amount !== this.accepted && !amount?.includes('.');
      if (isDecided) this.undecided = '';
      return amount;
    }
    this.undecided = '';
    if (data?.length !== 1 && !/^(delete|insertComposition)/.test(inputType)) {
      return readAmount(value, mask);
    }
    const typed = significantPart(value, mask);
    // Behind the amount stands what nobody can delete: the key is meant for the last digit.
    const isAtSuffix = typed === this.accepted && !value.endsWith(mask.suffix);
    return isAtSuffix && inputType === 'deleteContentBackward' ? typed.slice(0, -1) : typed;
  }

  private isUndecided(data: string | null | undefined, mask: NumberMask): boolean {
    if (this.undecided) return /^\d$/.test(data ?? '');
    const isOwnPoint = mask.precision > 0 && data === decimalOf(mask);
    return /^[.,]$/.test(data ?? '') && !isOwnPoint && /^-?\d+$/.test(this.accepted);
  }

  /** The browser says it beside the field, which keeps its amount. */
  private refuse(actual: string): void {
    const texts = this.injector.get(TranslationService);
    this.field.setCustomValidity(texts.translate('formErrorPattern.Default', { actual }));
    this.field.reportValidity();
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
