import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import {
  significantPart,
  toMaskedNumber,
  toMaskedText,
  toNumberMask,
} from '@app/ui/inputs/number-mask';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';

const MASK = toNumberMask({ prefix: '$', allowNegative: true, align: 'right', maxDigits: 6 });

/**
 * What something takes from the price. An amount counts when the field is left, or on Enter; then
 * the field shows what the host made of it.
 */
@Component({
  selector: 'deduction-field',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      #field
      type="text"
      autocomplete="off"
      data-qa="manual-amount"
      [numberMask]="mask"
      [numberMaskValue]="value()"
      [disabled]="readOnly()"
      [attr.aria-label]="'conditionAmountOf' | translate: { name: name() }"
      (focus)="field.select()"
      (input)="isTyped = true"
      (keydown.enter)="confirm()"
      (blur)="leave()"
    />
  `,
  styles: `
    input {
      width: 76px;
      height: 32px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      color: var(--color-red);
    }

    input:disabled {
      border-color: transparent;
      background: none;
      opacity: 1;
    }

    @media (pointer: coarse) {
      input {
        width: 92px;
        height: 40px;
        font-size: 16px;
      }
    }
  `,
})
export class DeductionFieldComponent {
  readonly value = input.required<number>();
  /** What the amount belongs to, for screen readers. */
  readonly name = input<string | null | undefined>('');
  readonly readOnly = input(false, { transform: flag });

  /** Zero or less, whatever sign was typed; null for an emptied field. */
  readonly changed = output<number | null>();

  private readonly injector = inject(Injector);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly mask = MASK;
  protected isTyped = false;

  protected leave(): void {
    this.settle();
    this.show();
  }

  protected confirm(): void {
    this.settle();
    const showAgain = () => {
      this.show();
      this.field().nativeElement.select();
    };
    afterNextRender(showAgain, { injector: this.injector });
  }

  private settle(): void {
    if (!this.isTyped) return;
    this.isTyped = false;
    const typed = toMaskedNumber(significantPart(this.field().nativeElement.value, MASK));
    // Never -0, which shows as such.
    const amount = typed === null ? null : 0 - Math.abs(typed);
    if (amount !== this.value()) this.changed.emit(amount);
  }

  private show(): void {
    this.field().nativeElement.value = toMaskedText(this.value(), MASK);
  }
}
