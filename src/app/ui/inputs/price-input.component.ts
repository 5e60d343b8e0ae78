import { Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';
import { FieldTextDirective } from './field-text.directive';
import { NumbersOnlyDirective } from './numbers-only.directive';

type PriceValue = number | string | null | undefined;

/** A whole dollar amount. Reports what was typed; the caller binds back what it keeps. */
@Component({
  selector: 'price-input',
  imports: [FieldTextDirective, NumbersOnlyDirective, TranslatePipe],
  template: `
    <div class="price-input" [style.font-size]="fontSize()">
      <input
        inputmode="numeric"
        [type]="type()"
        [attr.maxlength]="maxlength()"
        [attr.aria-label]="(ariaLabel() | translate) || null"
        [disabled]="disabled()"
        [numbersOnly]="{ positiveNumbersOnly: true }"
        [fieldText]="shownValue()"
        (blur)="onBlur.emit(numberOf($event))"
        (keyup)="onKeyup.emit(numberOf($event))"
      />
      <div class="dollar-sign" aria-hidden="true" [class.disabled]="disabled()">$&nbsp;</div>
    </div>
  `,
  styleUrl: './price-input.component.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class PriceInputComponent {
  readonly type = input('text', { transform: or('text') });
  /** Null for no limit. */
  readonly maxlength = input<number | string | null>(6);
  readonly value = input<PriceValue>();
  readonly disabled = input(false, { transform: flag });
  readonly displayZeroIfNil = input(false, { transform: flag });
  readonly fontSize = input<string | null>();
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onBlur = output<number | null>();
  readonly onKeyup = output<number | null>();

  /** Only a value missing at the start shows as 0. */
  protected readonly shownValue = linkedSignal<PriceValue, PriceValue>({
    source: this.value,
    computation: (value, previous) => value ?? (!previous && this.displayZeroIfNil() ? 0 : null),
  });

  protected numberOf(event: Event): number | null {
    return toNumberOrNull((event.target as HTMLInputElement).value);
  }
}
