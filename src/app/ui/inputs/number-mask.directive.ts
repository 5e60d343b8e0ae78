import { Directive, computed, input, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { round } from '@app/core/utils/numbers';
import {
  NumberMaskInput,
  amountDisplay,
  plainAmount,
  readAmount,
  toNumberMask,
} from './number-mask';
import { TypedFieldBase } from './typed-field.base';

/** A number, plain while it is typed and grouped once it counts. The first click selects it. */
@Directive({
  selector: 'input[numberMask], input[numericInputWithComma]',
  exportAs: 'numberMask',
  host: {
    '[attr.inputmode]': 'mask().precision > 0 ? "decimal" : "numeric"',
    '[style.text-align]': 'mask().align',
    '(mousedown)': 'handlePress($event)',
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
    const text = plainAmount(round((this.number ?? 0) + by, mask.precision), mask);
    if (!(readAmount(text, mask) instanceof Translatable)) this.replace(text);
  }

  protected boundText(): string | null {
    const value = this.numberMaskValue();
    if (value == null) return null;
    return (this.isEntered() || this.refusal() ? plainAmount : amountDisplay)(value, this.mask());
  }

  protected override enter(): void {
    super.enter();
    if (!this.refusal()) this.show(plainAmount(this.countedNumber, this.mask()));
    this.selectAll();
  }

  protected override handleEnter(event: Event): void {
    super.handleEnter(event);
    this.selectAll();
  }

  /** Only the next press places the caret, as it would by itself. */
  protected handlePress(event: Event): void {
    if (this.isEntered() && !this.isUntouched) return;
    event.preventDefault();
    this.field.focus();
    this.field.select();
    this.isUntouched = false;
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
    this.settled.emit(this.number);
  }

  private selectAll(): void {
    this.field.select();
    this.isUntouched = true;
  }
}
