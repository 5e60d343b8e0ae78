import { Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { UiText } from '@app/ui/ui-text';

/** An amount with up to two decimals, reported when the field is left. */
@Component({
  selector: 'amount-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      type="text"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="label() || placeholder() | translate"
      [disabled]="disabled()"
      [numberMask]="{ precision: 2 }"
      [numberMaskValue]="value()"
      (numberMaskChange)="typed.set($event); onTyped.emit($event)"
      (change)="$event.stopPropagation(); onChange.emit(typed())"
    />
  `,
  styleUrl: '../../../ui/forms/inputs/text-field.scss',
})
export class AmountInputComponent {
  readonly value = input<number | string | null>();
  readonly placeholder = input<UiText>();
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });

  readonly onTyped = output<number | null>();
  readonly onChange = output<number | null>();

  protected readonly typed = linkedSignal<number | null>(() =>
    this.value() == null || this.value() === '' ? null : Number(this.value()),
  );
}
