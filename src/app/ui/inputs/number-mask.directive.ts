import { Directive, computed, input, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { round } from '@app/core/utils/numbers';
import {
  NumberMaskInput,
  amountDisplay,
  groupDigits,
  readAmount,
  significantPart,
  toNumberMask,
} from './number-mask';
import { TypedFieldBase } from './typed-field.base';

/** A number, grouped while it is typed. The first click selects it. */
@Directive({
  selector: 'input[numberMask], input[numericInputWithComma]',
  exportAs: 'numberMask',
  host: {
    '[attr.inputmode]': 'mask().precision > 0 ? "decimal" : "numeric"',
    '[style.text-align]': 'mask().align',
    '(mousedown)': 'handlePress($event)',
    '(compositionend)': 'handleInput($event)',
    '(keydown.control.z)': 'undo($event)',
    '(keydown.meta.z)': 'undo($event)',
  },
})
export class NumberMaskDirective extends TypedFieldBase {
  readonly numberMask = input<NumberMaskInput>();
  readonly numberMaskValue = input<number | string | null>();

  /** With every change; null for an emptied field. */
  readonly numberMaskChange = output<number | null>();
  /** Once a changed number counts. */
  readonly settled = output<number | null>();

  protected readonly mask = computed(() => toNumberMask(this.numberMask()));
  private isUntouched = false;
  /** All commas and spaces were put in here, none by the user. */
  private isGrouped = true;
  /** What stood here before the user came. */
  private former = '';
  /** What comes back next is the user's own amount, such as with its sign. */
  private isTold = false;

  /** Of a text that can't be read, what counted before. */
  get number(): number | null {
    const typed = readAmount(this.field.value, this.mask());
    return typed instanceof Translatable ? this.countedNumber : typed;
  }

  private get countedNumber(): number | null {
    const counted = readAmount(this.counted, this.mask());
    return counted instanceof Translatable ? null : counted;
  }

  /** By the arrow keys and the like. */
  step(by: number): void {
    const mask = this.mask();
    const text = amountDisplay(round((this.number ?? 0) + by, mask.precision), mask);
    if (!(readAmount(text, mask) instanceof Translatable)) this.replace(text);
  }

  protected boundText(): string | null {
    const value = this.numberMaskValue();
    return value == null ? null : amountDisplay(value, this.mask());
  }

  protected override show(text: string): void {
    if (text !== this.counted && !this.isTold) this.former = text;
    this.isTold = false;
    super.show(text);
    this.isGrouped = true;
  }

  protected override enter(): void {
    super.enter();
    this.isTold = false;
    this.former = this.counted;
    this.selectAll();
  }

  protected override handleEnter(event: Event): void {
    super.handleEnter(event);
    this.selectAll();
  }

  /** There to be typed over: behind it, new digits would make it ten times as high. */
  override replace(text: string): void {
    super.replace(text);
    this.selectAll();
  }

  protected override handleEscape(event: Event): void {
    const wasRefused = this.refusal();
    super.handleEscape(event);
    if (wasRefused) this.selectAll();
  }

  /** Only the next press places the caret, as it would by itself. */
  protected handlePress(event: Event): void {
    if (this.isEntered() && !this.isUntouched) return;
    event.preventDefault();
    this.field.focus();
    this.field.select();
    this.isUntouched = false;
  }

  /** Grouping makes the browser forget what was typed. */
  protected undo(event: Event): void {
    event.preventDefault();
    if (this.field.value !== this.former) this.replace(this.former);
  }

  protected override handleInput(event?: Event): void {
    this.group((event ?? {}) as Partial<InputEvent>);
    super.handleInput();
  }

  protected override tellTyped(): void {
    this.isUntouched = false;
    this.numberMaskChange.emit(this.number);
  }

  protected override reasonAgainstText(): Translatable | null {
    const typed = readAmount(this.field.value, this.mask());
    return typed instanceof Translatable ? typed : null;
  }

  protected tellSettled(): void {
    this.isTold = true;
    this.settled.emit(this.number);
  }

  /** Keeps the caret behind as many digits. What is dictated is whole at the end of its composition. */
  private group({ data, inputType = '', isComposing }: Partial<InputEvent>): void {
    if (isComposing) return;
    const { value, selectionEnd } = this.field;
    const isByKeys = inputType.startsWith('delete') || /^\d+$/.test(data ?? '');
    const text = groupDigits(value, this.mask(), this.isGrouped && isByKeys);
    // Decimals may begin here: its own commas would make them unreadable.
    if (text === null && this.isGrouped && data === ',' && value.endsWith(',')) {
      this.field.value = value.replace(/,(?=.)/g, '');
    }
    this.isGrouped = text !== null;
    if (text === null || text === value) return;
    const digits = significantPart(value.slice(0, selectionEnd ?? undefined)).length;
    let place = 0;
    while (place < text.length && significantPart(text.slice(0, place)).length < digits) place++;
    // Or "Delete" would meet the same separator again.
    if (inputType === 'deleteContentForward' && !significantPart(text.charAt(place))) place++;
    this.field.value = text;
    this.field.setSelectionRange(place, place);
  }

  private selectAll(): void {
    this.field.select();
    this.isUntouched = true;
  }
}
