import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { UiText } from '@app/ui/ui-text';
import { PRICING_INPUT_FONT_SIZE } from '../market/vehicle-pricing-state';

/** A whole number of up to three digits, such as days or a rank. */
@Component({
  selector: 'count-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      isPublished
      type="text"
      [attr.aria-label]="ariaLabel() | translate"
      [disabled]="disabled()"
      [numberMask]="{ align: 'right', maxDigits: 3 }"
      [numberMaskValue]="value()"
      [style.font-size]="PRICING_INPUT_FONT_SIZE"
      [style.padding-right.px]="8"
      (settled)="onSettle.emit($event)"
    />
  `,
  styleUrl: './figure-input.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class CountInputComponent {
  readonly value = input<number | null>();
  readonly disabled = input(false, { transform: flag });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  /** Once a changed number counts: the field was left, or Enter pressed. */
  readonly onSettle = output<number | null>();

  protected readonly PRICING_INPUT_FONT_SIZE = PRICING_INPUT_FONT_SIZE;
}
