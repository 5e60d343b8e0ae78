/*
 * Shows a value in one of three ways: a placeholder if it is empty, a translation if asked for,
 * else the plain text with its line breaks kept. Emptiness is tested first, so `translateValue`
 * has no effect on an empty value.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** The value of a field, or what stands there when it has none. */
@Component({
  selector: 'ab-value-display',
  imports: [NoContentDisplayComponent, TranslationComponent],
  template: `
    @if (isEmpty()) {
      <no-content-display [text]="noValueText()" />
    } @else if (translateValue()) {
      <div class="value"><translation [t]="value()" /></div>
    } @else {
      <div class="value">{{ value() }}</div>
    }
  `,
  styles: `
    .value {
      font-size: 12px;
      line-height: 18px;
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }
  `,
})
export class AbValueDisplayComponent {
  readonly value = input<UiText>();
  readonly noValueText = input<UiText>(null);
  readonly translateValue = input(false, { transform: flag });

  /**
   * The number 0 is a value and is shown; null, undefined and an empty string bring the
   * placeholder.
   */
  protected readonly isEmpty = computed(() => !this.value() && this.value() !== 0);
}
