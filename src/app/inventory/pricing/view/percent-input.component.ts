/*
 * Wraps a masked, right-aligned number field and puts a percent sign after it unless told not to.
 * The value comes in from the parent and passes through a linked signal to the mask. What the user
 * enters goes out through three outputs: while typing, once settled, and on leaving. Nothing typed
 * is stored here, so the parent has to keep it.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import type { UiText } from '@app/ui/ui-text';

/** A whole percentage or, without the sign, a count. Like a price it counts when the field is left and on Enter. */
@Component({
  selector: 'percent-input',
  imports: [NumberMaskDirective, TranslatePipe],
  template: `
    <input
      #field="numberMask"
      isPublished
      type="text"
      [attr.aria-label]="(ariaLabel() | translate) || null"
      [disabled]="disabled()"
      [numberMask]="mask()"
      [numberMaskValue]="shownValue()"
      [style.font-size]="fontSize()"
      [style.padding-right.px]="hasSign() ? 22 : 8"
      (numberMaskChange)="onKeyUp.emit($event)"
      (settled)="onSettle.emit($event)"
      (left)="onBlur.emit(field.number)"
    />
    @if (hasSign()) {
      <span aria-hidden="true" [style.font-size]="fontSize()" [style.color]="signColor()"
        >%&nbsp;</span
      >
    }
  `,
  styleUrl: './figure-input.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class PercentInputComponent {
  readonly disabled = input(false, { transform: flag });
  /**
   * Counts only for the first value; a figure that goes missing later leaves the field empty.
   */
  readonly displayZeroIfNil = input(false, { transform: flag });
  /** The most digits. */
  readonly maxlength = input<number | string>(3);
  readonly value = input<number | null>();
  readonly hasSign = input(true);
  readonly fontSize = input<string | null>();
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onKeyUp = output<number | null>();
  readonly onSettle = output<number | null>();
  /**
   * Carries the number that the mask directive holds at the moment of leaving, not the payload of
   * the event.
   */
  readonly onBlur = output<number | null>();

  /**
   * The limit may come as a plain attribute and so as text, which is why it is converted: "3"
   * becomes 3.
   */
  protected readonly mask = computed(() => ({
    align: 'right' as const,
    maxDigits: Number(this.maxlength()),
  }));
  /** Only a value missing at the start shows as 0. */
  protected readonly shownValue = linkedSignal<number | null | undefined, number | null>({
    source: this.value,
    // There is no previous result on the first run only. With displayZeroIfNil set, the values
    // null, 5, null therefore show as 0, 5 and an empty field. A real 0 passes through unchanged.
    computation: (value, previous) => value ?? (!previous && this.displayZeroIfNil() ? 0 : null),
  });
  protected readonly signColor = computed(() =>
    this.disabled() ? 'var(--color-black)' : 'var(--color-gray)',
  );
}
