import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import type { UiText } from '@app/ui/ui-text';
import { PRICING_INPUT_FONT_SIZE } from '../market/vehicle-pricing-state';

/** A whole number of up to three digits, such as days or a rank. */
@Component({
  selector: 'count-input',
  imports: [FieldTextDirective, NumbersOnlyDirective, TranslatePipe],
  template: `
    <input
      type="text"
      inputmode="numeric"
      maxlength="3"
      [attr.aria-label]="ariaLabel() | translate"
      [disabled]="disabled()"
      [numbersOnly]="{ positiveNumbersOnly: true }"
      [fieldText]="value()"
      [style.font-size]="PRICING_INPUT_FONT_SIZE"
      [style.padding-right.px]="8"
      (blur)="onBlur.emit(numberOf($event))"
      (keyup)="onKeyUp.emit(numberOf($event))"
    />
  `,
  styleUrl: './figure-input.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class CountInputComponent {
  readonly value = input<number | null>();
  readonly disabled = input(false, { transform: flag });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onBlur = output<number | null>();
  readonly onKeyUp = output<number | null>();

  protected readonly PRICING_INPUT_FONT_SIZE = PRICING_INPUT_FONT_SIZE;

  protected numberOf(event: Event): number | null {
    return toNumberOrNull((event.target as HTMLInputElement).value);
  }
}
