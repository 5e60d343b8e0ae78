import {
  Component,
  DOCUMENT,
  ElementRef,
  OnDestroy,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ConditionDisclosuresService } from './condition-disclosures.service';
import { toDeduction } from './deduction';

/** The amount of one disclosed item or damage, which the dealer may replace by one of their own. */
@Component({
  selector: 'deduction-field',
  imports: [FieldTextDirective, NumbersOnlyDirective, TranslatePipe],
  template: `
    <input
      #field
      type="text"
      inputmode="numeric"
      autocomplete="off"
      maxlength="6"
      data-qa="manual-amount"
      [numbersOnly]="{ positiveNumbersOnly: false }"
      [fieldText]="value()"
      [disabled]="readOnly() || status().isOffer"
      [attr.aria-label]="'conditionAmountOf' | translate: { name: name() }"
      (focus)="field.select()"
      (input)="type(field.value)"
      (keydown.enter)="commit()"
      (blur)="commit()"
    />
  `,
  styles: `
    input {
      width: 64px;
      height: 32px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      color: var(--color-red);
      text-align: right;
    }

    input:disabled {
      border-color: transparent;
      background: none;
      opacity: 1;
    }

    @media (pointer: coarse) {
      input {
        width: 76px;
        height: 40px;
        font-size: 16px;
      }
    }
  `,
})
export class DeductionFieldComponent implements OnDestroy {
  readonly value = input.required<number>();
  /** What the amount belongs to, for screen readers. */
  readonly name = input<string | null>('');
  readonly readOnly = input(false, { transform: flag });
  /** So many milliseconds after the last key the text counts as complete. */
  readonly pause = input(0);

  readonly changed = output<number>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly document = inject(DOCUMENT);
  private readonly questions = inject(ConditionDisclosuresService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly status = this.appraisalStore.selectSignal(({ status }) => status);

  private typed: string | null = null;
  private timer?: ReturnType<typeof setTimeout>;
  private isAsking = false;
  private isGone = false;

  ngOnDestroy(): void {
    clearTimeout(this.timer);
    this.document.removeEventListener('click', holdBack, true);
    this.isGone = true;
  }

  protected type(text: string): void {
    this.typed = text;
    clearTimeout(this.timer);
    if (this.pause()) this.timer = setTimeout(() => this.commit(), this.pause());
    else this.commit();
  }

  protected commit(): void {
    clearTimeout(this.timer);
    if (this.typed === null || this.isAsking) return;
    if (this.typed === String(this.value())) this.typed = null;
    else if (this.appraisalStore.getAppraisal().hasManualDisclosureAdjustment) this.take();
    else this.ask();
  }

  private ask(): void {
    this.isAsking = true;
    // The tap that left the field may lead elsewhere: the field has to be there for the answer.
    this.document.addEventListener('click', holdBack, true);
    this.questions.confirmOverridePrice().subscribe({
      next: (isConfirmed) => this.answer(!!isConfirmed),
      error: () => this.answer(false),
    });
  }

  private answer(isConfirmed: boolean): void {
    this.isAsking = false;
    this.document.removeEventListener('click', holdBack, true);
    if (this.isGone) return;
    if (isConfirmed) this.take();
    else this.show(this.value());
  }

  private take(): void {
    const text = this.typed ?? '';
    const amount = toDeduction(text);
    // An emptied field waits for the next digit.
    if (text !== '' && text !== '-') this.show(amount);
    this.typed = null;
    this.changed.emit(amount);
  }

  private show(amount: number): void {
    this.typed = null;
    this.field().nativeElement.value = String(amount);
  }
}

/** Only the question itself can be clicked. */
function holdBack(event: Event): void {
  if ((event.target as Element).closest('.cdk-overlay-container')) return;
  event.preventDefault();
  event.stopPropagation();
}
