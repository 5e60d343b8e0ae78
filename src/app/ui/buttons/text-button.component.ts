/*
 * Renders a text as a native button and sends its click through handleClick to the base class,
 * which also supplies the label, the disabled state and the spoken text. Disabled and loading look
 * the same apart from the spinner. Both are told through aria-disabled, so the button keeps its
 * focus and its clicks still arrive.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SimpleSpinnerComponent } from '../display/simple-spinner.component';
import { flag, or } from '../input-transforms';
import { ButtonClickBase } from './button-click.base';

/** An action that looks like a link. */
@Component({
  selector: 'text-button',
  imports: [SimpleSpinnerComponent, TranslationComponent],
  template: `
    <button
      type="button"
      class="text"
      [class.disabled]="disabled() || isLoading()"
      [style.height]="height()"
      [style.font-size]="fontSize()"
      [style.line-height]="lineHeight()"
      [style.color]="color()"
      [attr.aria-disabled]="disabled() || isLoading() || null"
      [attr.aria-busy]="isLoading() || null"
      [attr.aria-label]="spoken()"
      (click)="handleClick()"
    >
      <translation [t]="label()" />
      @if (isLoading()) {
        <simple-spinner [diameter]="13" />
      }
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
      height: 100%;
    }

    .text {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 100%;
      color: var(--color-blue);
      font-family: var(--font-medium);
      text-align: start;
      cursor: pointer;
    }

    .disabled {
      color: var(--color-gray-chateau);
      cursor: not-allowed;
    }
  `,
})
export class TextButtonComponent extends ButtonClickBase {
  /**
   * Without a value the inline style is absent and the stylesheet's 100% applies.
   */
  readonly height = input<string | null>();
  readonly fontSize = input('11px', { transform: or('11px') });
  readonly lineHeight = input('14px', { transform: or('14px') });
  readonly isLoading = input(false, { transform: flag });
  /**
   * As an inline style it wins over the stylesheet, including the grey of the disabled class.
   */
  readonly color = input<string | null>();

  override handleClick(): void {
    // Needed because the native button stays enabled while loading; without it a second click
    // would reach the base class.
    if (!this.isLoading()) super.handleClick();
  }
}
