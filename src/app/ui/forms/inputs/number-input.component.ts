import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { TextFieldBase } from './text-field.base';

/**
 * A number; an empty field is null. No field of type "number": the mouse wheel changes those, and a
 * comma is dropped there, which makes 25 of 2,5.
 */
@Component({
  selector: 'number-input',
  imports: [BrontIconComponent, NumberMaskDirective, TranslatePipe],
  template: `
    <input
      role="spinbutton"
      autocomplete="off"
      [class.error]="hasError()"
      [style]="fieldStyle()"
      [disabled]="disabled()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="(ariaLabel() || placeholder() | translate) || null"
      [attr.aria-invalid]="hasError() || null"
      [numberMask]="mask()"
      [numberMaskValue]="amount()"
      (numberMaskChange)="amount.set($event); onKeyup.emit($event)"
      (settled)="onChange.emit($event)"
      (keyup.enter)="onEnterKeyup.emit(amount())"
      (keyup.escape)="onEscapeKeyup.emit()"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
      (left)="onBlur.emit()"
    />
    @if (clickableArrowsVisible()) {
      <div class="arrows" aria-hidden="true">
        <bront-icon name="expand_less" isClickable [fontSizePx]="14" (onClick)="step(1)" />
        <bront-icon name="expand_more" isClickable [fontSizePx]="14" (onClick)="step(-1)" />
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
    }

    .arrows {
      position: absolute;
      inset: 0 6px 0 auto;
      display: grid;
      align-content: center;
    }
  `,
  styleUrl: './text-field.scss',
})
export class NumberInputComponent extends TextFieldBase<number | null> {
  readonly value = input<number | string | null>();
  /** The most digits. */
  readonly maxLength = input(100, { transform: or(100) });
  readonly isWhole = input(false, { transform: flag });
  readonly allowsNegative = input(false, { transform: flag });
  readonly clickableArrowsVisible = input(false, { transform: flag });

  readonly onBlur = output();

  protected readonly amount = linkedSignal(() => toNumberOrNull(this.value()));
  protected readonly mask = computed(() => ({
    thousands: '',
    maxDigits: Math.min(this.maxLength(), 15),
    precision: this.isWhole() ? 0 : 2,
    allowNegative: this.allowsNegative(),
  }));

  protected step(by: number): void {
    const amount = (this.amount() ?? 0) + by;
    if (amount < 0 && !this.allowsNegative()) return;
    this.amount.set(amount);
    this.onKeyup.emit(amount);
    this.onChange.emit(amount);
  }
}
