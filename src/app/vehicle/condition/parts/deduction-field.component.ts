import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { flag } from '@app/ui/input-transforms';
import type { NumberMaskInput } from '@app/ui/inputs/number-mask';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { ConditionDisclosuresService } from './condition-disclosures.service';

const MASK: NumberMaskInput = {
  prefix: '$',
  min: -Infinity,
  align: 'right',
  maxDigits: 6,
};

/** What something takes from the price. */
@Component({
  selector: 'deduction-field',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      type="text"
      autocomplete="off"
      data-qa="manual-amount"
      [numberMask]="mask"
      [numberMaskValue]="value()"
      [isPublished]="asksFirst()"
      [disabled]="readOnly()"
      [attr.aria-label]="'conditionAmountOf' | translate: { name: name() }"
      (numberMaskChange)="isTyped = true"
      (settled)="take($event)"
      (left)="finish()"
    />
  `,
  styles: `
    input {
      width: 88px;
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
        width: 108px;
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

  /** A phone call in the middle of the amount is no reason for the host's question. */
  readonly asksFirst = input(false, { transform: flag });

  /** Zero or less, whatever sign was typed; null for an emptied field. */
  readonly changed = output<number | null>();

  private readonly questions = inject(ConditionDisclosuresService);
  protected readonly mask = MASK;
  protected isTyped = false;

  constructor() {
    asksWhileUnsaved({
      isPending: () => this.isTyped && this.asksFirst(),
      settle: () => this.settle(),
    });
  }

  protected take(typed: number | null): void {
    // Never -0, which shows as such.
    const amount = typed === null ? null : 0 - Math.abs(typed);
    if (amount !== this.value()) this.changed.emit(amount);
  }

  protected async finish(): Promise<void> {
    await this.questions.answered;
    this.isTyped = false;
  }

  /** Whoever leaves the page has left the field, and its question comes first. */
  private async settle(): Promise<void> {
    // The field tells of it a moment later.
    await new Promise((resolve) => setTimeout(resolve));
    await this.questions.answered;
  }
}
