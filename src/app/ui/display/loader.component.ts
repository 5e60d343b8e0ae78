/*
 * Draws a spinner with up to two translated lines below it and places the whole by host classes.
 * The cover input picks the class, and the colour input is resolved to a CSS colour set on the
 * host. The text has its own colour and so stays black whatever the spinner's is.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';
import { CircularSpinnerComponent } from './circular-spinner.component';

/**
 * Names that the color input accepts besides plain CSS colours.
 */
const THEME_COLORS: Record<string, string> = {
  primary: 'var(--color-blue)',
  accent: 'var(--color-green)',
  warn: 'var(--color-red)',
};

/** What a loader lies over: the window, its nearest positioned ancestor, or nothing. */
export type LoaderCover = 'window' | 'container' | 'none';

/** A spinner with an optional text, centred over what is still loading. */
@Component({
  selector: 'loader',
  imports: [CircularSpinnerComponent, TranslationComponent],
  template: `
    <circular-spinner [diameter]="size()" />
    @if (text() || title()) {
      <div class="text"><translation [t]="text() || title()" /></div>
    }
    @if (translationKey()) {
      <div class="text"><translation [t]="translationKey()" /></div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
    }

    :host(.over-window) {
      position: fixed;
      z-index: var(--layer-bar);
      inset: 0;
    }

    :host(.over-container) {
      position: absolute;
      inset: 0;
    }

    circular-spinner + .text {
      margin-top: 20px;
    }

    .text {
      color: var(--color-black);
    }
  `,
  host: {
    '[class.over-window]': "cover() === 'window'",
    '[class.over-container]': "cover() === 'container'",
    '[style.color]': 'spinnerColor()',
    '[attr.title]': 'null',
  },
})
export class LoaderComponent {
  /**
   * Wins over title; the two share one line, so title shows only when this is empty.
   */
  readonly text = input<UiText>();
  readonly title = input<UiText>();
  /**
   * Has a line of its own and shows in addition to text or title, not instead of them.
   */
  readonly translationKey = input<UiText>();
  readonly size = input(50, { transform: or(50) });
  readonly color = input('primary', { transform: or('primary') });
  /**
   * With 'none' neither position class is set, and the loader stays in the normal flow of its
   * holder.
   */
  readonly cover = input('window', { transform: or<LoaderCover>('window') });

  /**
   * For example, 'warn' becomes var(--color-red), while '#333' is no key of the table and passes
   * through unchanged.
   */
  protected readonly spinnerColor = computed(() => THEME_COLORS[this.color()] ?? this.color());
}
