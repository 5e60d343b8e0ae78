/*
 * Edits a number in a text input whose typing rules come from the number mask directive. Each
 * change from the mask updates `amount` and goes out as `onKeyup`, while `onChange` waits for the
 * mask's `settled` event. Arrow keys and the optional arrow buttons share the directive's `step`,
 * so both ways of stepping obey the same mask. The parent's `value` feeds `amount` and replaces it
 * whenever it changes.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { MOST_DIGITS } from '@app/ui/inputs/number-mask';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { TextFieldBase } from './text-field.base';

/**
 * A number; an empty field is null. No field of type "number": the mouse wheel changes those, and a
 * comma is dropped there, which makes 25 of 2,5.
 */
@Component({
  selector: 'number-input',
  imports: [BrontIconComponent, NumberMaskDirective, TranslatePipe],
  template: `
    <input
      #field="numberMask"
      role="spinbutton"
      autocomplete="off"
      [style]="inputStyle()"
      [disabled]="disabled()"
      [placeholder]="placeholder() | translate"
      [attr.aria-label]="(ariaLabel() || placeholder() | translate) || null"
      [aria-invalid]="hasError()"
      [attr.aria-valuenow]="amount()"
      [numberMask]="mask()"
      [numberMaskValue]="amount()"
      (numberMaskChange)="amount.set($event); onKeyup.emit($event)"
      (settled)="onChange.emit($event)"
      (keydown.arrowup)="field.step(1); $event.preventDefault()"
      (keydown.arrowdown)="field.step(-1); $event.preventDefault()"
      (keyup.enter)="onEnterKeyup.emit(amount())"
      (keyup.escape)="onEscapeKeyup.emit()"
      (change)="$event.stopPropagation()"
      (focus)="onFocus.emit()"
      (left)="onBlur.emit()"
    />
    @if (clickableArrowsVisible()) {
      <div class="arrows" aria-hidden="true">
        @for (arrow of arrows; track arrow.by) {
          <button
            type="button"
            tabindex="-1"
            [disabled]="disabled()"
            (mousedown)="$event.preventDefault()"
            (click)="field.step(arrow.by)"
          >
            <bront-icon [name]="arrow.icon" [fontSizePx]="14" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
    }

    .arrows {
      position: absolute;
      inset: 0 6px 0 auto;
      display: grid;
      align-content: center;
    }

    .arrows button {
      display: grid;
      place-items: center;
      height: 12px;
    }

    /* For fingers each would lie over the other. */
    .arrows button::before {
      content: none;
    }
  `,
  styleUrl: './text-field.scss',
})
export class NumberInputComponent extends TextFieldBase<number | null> {
  /**
   * A text is accepted too and converted for `amount`; the outputs carry numbers or null.
   */
  readonly value = input<number | string | null>();
  /** The most digits. */
  readonly maxLength = input(100, { transform: or(100) });
  readonly isWhole = input(false, { transform: flag });
  readonly allowsNegative = input(false, { transform: flag });
  readonly clickableArrowsVisible = input(false, { transform: flag });

  /**
   * Follows the field's `left` event, not the native blur. Pressing an arrow button doesn't take
   * the focus away, as its mousedown is prevented.
   */
  readonly onBlur = output();

  /**
   * `by` is both the step and the tracking key in the template, so it must differ between entries.
   */
  protected readonly arrows = [
    { icon: 'expand_less', by: 1 },
    { icon: 'expand_more', by: -1 },
  ] as const;
  /**
   * Typing overrides it locally. If the value is 5 and the user types 7, it stays 7 when the
   * parent passes 5 again, because the input hasn't changed; a new value such as 6 replaces it.
   */
  protected readonly amount = linkedSignal(() => toNumberOrNull(this.value()));
  /**
   * Whole numbers get no decimals, others up to two. `maxLength` can lower the digit limit but not
   * raise it above `MOST_DIGITS`. Without negatives the lower bound is 0, else there is none.
   */
  protected readonly mask = computed(() => ({
    maxDigits: Math.min(this.maxLength(), MOST_DIGITS),
    precision: this.isWhole() ? 0 : 2,
    min: this.allowsNegative() ? -Infinity : 0,
  }));
}
