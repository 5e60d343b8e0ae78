/*
 * Prints a translated placeholder in grey, or nothing inside the host when no text is given.
 * Whether the value is in fact empty is for the holder to check.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';

/** Stands where a value is empty. */
@Component({
  selector: 'no-content-display',
  imports: [TranslationComponent],
  template: `
    @if (text()) {
      <div class="no-content-display" [style.font-size]="fontSize()">
        <translation [t]="text()" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .no-content-display {
      color: var(--color-gray-chateau);
    }
  `,
})
export class NoContentDisplayComponent {
  readonly text = input<UiText>();
  /**
   * A CSS length with its unit, bound directly to font-size.
   */
  readonly fontSize = input('12px', { transform: or('12px') });
}
