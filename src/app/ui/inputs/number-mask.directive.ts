import { Directive, computed, input, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { numberDisplay, round } from '@app/core/utils/numbers';
import { AmountEntry, Entered } from './amount-entry';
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
  exportAs: 'numberMask',
  host: {
    '[attr.inputmode]': 'mask().precision > 0 ? "decimal" : "numeric"',
    '[style.text-align]': 'mask().align',
    '(beforeinput)': 'foresee($event)',
    '(keydown)': 'followUndoKeys($event)',
    '(compositionend)': 'handleInputEvent($event)',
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
  private readonly entry = new AmountEntry();
  /** The browser can't undo any more once the field's text was written anew. */
  private undone: string[] = [];
  private done: string[] = [];
  private shown = '';

  get number(): number | null {
    return toMaskedNumber(this.entry.amount);
  }

  /** By the arrow keys and the like. */
  step(by: number): void {
    const mask = this.mask();
    const amount = round((this.number ?? 0) + by, mask.precision);
    if ((amount < 0 && !mask.allowNegative) || Math.abs(amount) >= 10 ** mask.maxDigits) return;
    this.replace(toMaskedText(amount, mask));
    this.numberMaskChange.emit(amount);
  }

  override replace(text: string): void {
    this.endRefusal();
    super.replace(text);
  }

  protected override show(text: string): void {
    super.show(text);
    this.shown = text;
    this.entry.hold(significantPart(text, this.mask()));
    this.done = [];
    this.undone = [];
  }

  protected boundText(): string | null {
    const value = this.numberMaskValue();
    return value == null ? null : toMaskedText(value, this.mask());
  }

  protected foresee(event: Event): void {
    const { data, inputType } = event as InputEvent;
    // Of a menu, or by shaking a phone.
    if (inputType.startsWith('history')) return this.undo(event, inputType === 'historyRedo');
    // Before it takes the place of what is selected.
    const isFitting = this.mask().allowNegative ? /[\d.,(\u2212-]/ : /[\d.,]/;
    if (inputType === 'insertText' && data?.length === 1 && !isFitting.test(data)) {
      event.preventDefault();
    }
  }

  protected followUndoKeys(event: Event): void {
    const { key, ctrlKey, metaKey, altKey, shiftKey } = event as KeyboardEvent;
    if (altKey || !(ctrlKey || metaKey) || !/^[yz]$/i.test(key)) return;
    this.undo(event, shiftKey || /y/i.test(key));
  }

  private undo(event: Event, isRedo: boolean): void {
    event.preventDefault();
    const [from, to] = isRedo ? [this.undone, this.done] : [this.done, this.undone];
    const amount = from.pop();
    if (amount === undefined) return;
    to.push(this.entry.amount);
    this.endRefusal();
    this.entry.hold(amount);
    this.shown = this.field.value = displayOf(amount, this.mask());
    this.placeCaret(0, false);
    this.numberMaskChange.emit(this.number);
  }

  protected handleInputEvent(event: Event): void {
    // Dictated, or by a keyboard that writes words: it is read once it is whole.
    if ((event as InputEvent).isComposing) return;
    const mask = this.mask();
    const before = this.entry.amount;
    const entered = this.enteredBy(event);
    const amount = this.entry.amountAfter(entered, mask);
    const isTooLong = !!amount && amount.replace(/\..*|-/g, '').length > mask.maxDigits;

    this.endRefusal();
    if (amount === null || isTooLong) {
      this.entry.hold(before);
      this.refuse(isTooLong ? tooLarge(mask) : reasonAgainst(entered.text, mask));
    } else this.entry.amount = amount;
    this.shown = this.field.value = displayOf(this.entry.amount, mask);
    const isForward = (event as InputEvent).inputType === 'deleteContentForward';
    this.placeCaret(countSignificant(entered.after, mask), isForward);
    if (this.entry.amount !== before) {
      this.done.push(before);
      this.undone = [];
      this.numberMaskChange.emit(this.number);
    }
  }

  private enteredBy(event: Event): Entered {
    const { data, inputType = '' } = event as InputEvent;
    const { value, selectionEnd } = this.field;
    const end = selectionEnd ?? value.length;
    const after = value.slice(end);
    if (event.type === 'compositionend') {
      const start = sameAtStart(this.shown, value.slice(0, end));
      const text = value.slice(start, end);
      const before = value.slice(0, start);
      if (text.length === 1) return { before, text, after, by: 'key' };
      return { before: '', text: significantPart(before, this.mask()) + text, after, by: 'text' };
    }
    const before = value.slice(0, end - (data?.length ?? 0));
    if (inputType.startsWith('delete')) {
      const isLast = !/\d/.test(after) && this.shown.length - value.length === 1;
      const isBackspace = isLast && inputType !== 'deleteContentForward';
      return { before, text: '', after, by: isBackspace ? 'backspace' : 'text' };
    }
    if (data?.length === 1) return { before, text: data, after, by: 'key' };
    // Where nothing was selected, an amount takes the place of the one before.
    const isPart = !!data && before + data + after === value && before + after !== this.shown;
    return isPart
      ? { before, text: data, after, by: 'text' }
      : { before: '', text: data || value, after: '', by: 'text' };
  }

  protected tellSettled(): void {
    this.settled.emit(this.number);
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

function tooLarge({ maxDigits }: NumberMask): Translatable {
  return new Translatable('formErrorMaxValue', { max: numberDisplay(10 ** maxDigits - 1) });
}

function reasonAgainst(text: string, mask: NumberMask): Translatable {
  return readAmount(text, { ...mask, allowNegative: true })
    ? new Translatable('formErrorMinValue', { min: 0 })
    : new Translatable('formErrorPattern.Number', { actual: text.trim().slice(0, 40) });
}

function sameAtStart(one: string, other: string): number {
  const index = [...other].findIndex((sign, at) => sign !== one.charAt(at));
  return index < 0 ? other.length : index;
}

function countSignificant(text: string, mask: NumberMask): number {
  return [...text].filter((sign) => /[\d-]/.test(sign) || sign === decimalOf(mask)).length;
}
