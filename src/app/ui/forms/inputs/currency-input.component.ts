/*
 * Shows a dollar amount in a masked text field with an icon that empties it. The parent's `value`
 * flows into `amount`, which feeds the mask; typing comes back through `setAmount`, which stores
 * and reports it. When the field settles, the amount is stored without a report.
 */
import { Component, computed, input, linkedSignal, output, viewChild } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { withDollarSign } from '@app/core/utils/numbers';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { StyleRecord, UiText } from '@app/ui/ui-text';

/** An amount of whole dollars, grouped while it is typed. */
@Component({
  selector: 'currency-input',
  imports: [BrontIconComponent, NumberMaskDirective, TranslatePipe],
  template: `
    <input
      type="text"
      [style]="inputStyle()"
      [placeholder]="placeholder()"
      [attr.aria-label]="(ariaLabel() | translate) || placeholder()"
      [aria-invalid]="hasError()"
      [numberMask]="mask()"
      [numberMaskValue]="amount()"
      (numberMaskChange)="setAmount($event)"
      (settled)="amount.set($event)"
    />
    @if (amount()) {
      <bront-icon
        class="clear"
        name="cancel"
        label="common.clear"
        isClickable
        [fontSizePx]="clearButtonIconSizePx()"
        [color]="BrontideColor.Iron"
        (onClick)="clear()"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
    }

    input {
      padding-right: 32px;
    }

    .clear {
      position: absolute;
      inset: 0 6px 0 auto;
      align-items: center;
    }
  `,
  styleUrl: './text-field.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class CurrencyInputComponent {
  readonly value = input<number | null>();
  /** Shown as it is. */
  readonly placeholder = input(withDollarSign('0'), { transform: or(withDollarSign('0')) });
  /**
   * Only sets `aria-invalid`; no message is drawn here.
   */
  readonly hasError = input(false, { transform: flag });
  /** The caller's own limit: larger amounts can be typed, and the caller says that they are. */
  readonly maxValue = input<number | null>(null);
  readonly clearButtonIconSizePx = input(20, { transform: or(20) });
  readonly inputStyle = input<StyleRecord | null>(null);
  /** The most digits of the amount. */
  readonly maxLength = input('6', { transform: or<string | number>('6') });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<number | null>();

  /**
   * Found once the view exists, so `clear` may use it from a click but a constructor couldn't.
   */
  private readonly field = viewChild.required(NumberMaskDirective);

  protected readonly BrontideColor = BrontideColor;
  /**
   * Writable, so typing shows at once, and reset when `value` changes. Undefined becomes null; at
   * null or 0 the clear icon is hidden.
   */
  protected readonly amount = linkedSignal(() => this.value() ?? null);
  /**
   * The limit may arrive as text, as a plain attribute does: '6' becomes 6.
   */
  protected readonly mask = computed(() => ({ prefix: '$', maxDigits: Number(this.maxLength()) }));

  protected setAmount(amount: number | null): void {
    this.amount.set(amount);
    this.onChange.emit(amount);
  }

  /**
   * Empties the field through its directive instead of setting `amount`, so that the text goes
   * too; the null is then reported by way of `setAmount`.
   */
  protected clear(): void {
    this.field().replace('');
  }
}
