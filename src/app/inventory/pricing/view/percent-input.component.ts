import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import type { UiText } from '@app/ui/ui-text';

/** A whole percentage. Reports what was typed; the caller binds back what it keeps. */
@Component({
  selector: 'percent-input',
  imports: [FieldTextDirective, NumbersOnlyDirective, TranslatePipe],
  template: `
    <input
      type="text"
      inputmode="numeric"
      [attr.maxlength]="maxlength()"
      [attr.aria-label]="(ariaLabel() | translate) || null"
      [disabled]="disabled()"
      [numbersOnly]="{ positiveNumbersOnly: true }"
      [fieldText]="shownValue()"
      [style.font-size]="fontSize()"
      (blur)="onBlur.emit(numberOf($event))"
      (keyup)="onKeyUp.emit(numberOf($event))"
    />
    <span aria-hidden="true" [style.font-size]="fontSize()" [style.color]="signColor()"
      >%&nbsp;</span
    >
  `,
  styleUrl: './figure-input.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class PercentInputComponent {
  readonly disabled = input(false, { transform: flag });
  readonly displayZeroIfNil = input(false, { transform: flag });
  readonly maxlength = input<number | string>(3);
  readonly value = input<number | null>();
  readonly fontSize = input<string | null>();
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onBlur = output<number | null>();
  readonly onKeyUp = output<number | null>();

  /** Only a value missing at the start shows as 0. */
  protected readonly shownValue = linkedSignal<number | null | undefined, number | null>({
    source: this.value,
    computation: (value, previous) => value ?? (!previous && this.displayZeroIfNil() ? 0 : null),
  });
  protected readonly signColor = computed(() =>
    this.disabled() ? 'var(--color-black)' : 'var(--color-gray)',
  );

  protected numberOf(event: Event): number | null {
    return toNumberOrNull((event.target as HTMLInputElement).value);
  }
}
