/*
 * Gives a mileage field its inputs, its outputs and the values that its template needs. The parent
 * hands the mileage in through a one-way input and hears of edits through two outputs, one for
 * each change and one for a settled value. The border follows from the style and the two flags.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { Countries } from '../countries';
import { flag, or } from '../input-transforms';
import type { StyleRecord, UiText } from '../ui-text';
import { errorBorderStyle } from './error-border-style';
import { NumberMaskDirective } from './number-mask.directive';

/** A mileage of up to six digits. */
@Component({
  selector: 'odometer-input',
  imports: [NumberMaskDirective, TranslatePipe, TranslationComponent],
  templateUrl: './odometer-input.component.html',
  styleUrl: './odometer-input.component.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class OdometerInputComponent {
  /**
   * The 0 stands in when the parent binds nothing; a bound null or undefined arrives as it is.
   */
  readonly value = input<number | string | null | undefined>(0);
  readonly isReadOnly = input(false, { transform: flag });
  readonly country = input<Countries | number | null>();
  readonly inputStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly unitLabelOverride = input<UiText>();
  readonly placeholder = input<UiText>();
  readonly hasError = input(false, { transform: flag });
  readonly hasWarning = input(false, { transform: flag });
  /** Shown behind the field, not inside it. */
  readonly floatingPlaceholder = input<UiText>();
  /**
   * Written as a plain attribute, the name would also stay on the host element, so the host
   * binding to null removes it there.
   */
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  /**
   * Native focus and blur events don't bubble, so a parent can't hear them from the inner field by
   * listening on this element.
   */
  readonly focus = output<FocusEvent>();
  readonly blur = output<FocusEvent>();
  /** With every change. */
  readonly onChange = output<number | null>();
  /** Once a changed mileage counts: the field was left, Enter pressed, or the page hidden. */
  readonly onSettle = output<number | null>();

  protected readonly Countries = Countries;
  /**
   * Six digits reach up to 999,999: readAmount refuses from 10 ** 6 on.
   */
  protected readonly mask = { maxDigits: 6 };
  protected readonly fieldStyle = computed(() =>
    errorBorderStyle(this.inputStyle(), this.hasError(), this.hasWarning()),
  );
}
