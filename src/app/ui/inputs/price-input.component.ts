import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';
import { MOST_DIGITS } from './number-mask';
import { NumberMaskDirective } from './number-mask.directive';

type PriceValue = number | string | null | undefined;

/**
 * A whole dollar amount. It counts when the field is left and on Enter, never because the page is
 * hidden or closed: half a price may be published. The field then shows what the caller has kept.
 */
@Component({
  selector: 'price-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <div class="price-input" [style.font-size]="fontSize()">
      <input
        #field="numberMask"
        isPublished
        [type]="type()"
        [attr.aria-label]="(ariaLabel() | translate) || null"
        [disabled]="disabled()"
        [numberMask]="mask()"
        [numberMaskValue]="shownValue()"
        (numberMaskChange)="onKeyup.emit($event)"
        (settled)="onSettle.emit($event)"
        (left)="onBlur.emit(field.number)"
      />
      <div class="dollar-sign" aria-hidden="true" [class.disabled]="disabled()">$&nbsp;</div>
    </div>
  `,
  styleUrl: './price-input.component.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class PriceInputComponent {
  readonly type = input('text', { transform: or('text') });
  /** The most digits; null for no limit. */
  readonly maxlength = input<number | string | null>(6);
  readonly value = input<PriceValue>();
  readonly disabled = input(false, { transform: flag });
  readonly allowsLoss = input(false, { transform: flag });
  readonly displayZeroIfNil = input(false, { transform: flag });
  readonly fontSize = input<string | null>();
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  /** With every change. */
  readonly onKeyup = output<number | null>();
  /** Once a changed amount counts. */
  readonly onSettle = output<number | null>();
  readonly onBlur = output<number | null>();

  /** Only a value missing at the start shows as 0. */
  protected readonly shownValue = linkedSignal<PriceValue, PriceValue>({
    source: this.value,
    computation: (value, previous) => value ?? (!previous && this.displayZeroIfNil() ? 0 : null),
  });
  protected readonly mask = computed(() => ({
    maxDigits: Number(this.maxlength() ?? MOST_DIGITS),
    min: this.allowsLoss() ? -Infinity : 0,
  }));
}
