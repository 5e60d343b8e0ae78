/*
 * Renders one translated text as a block of its own, so that the content after it starts on a new
 * line.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** The label above a section of a detail panel. */
@Component({
  selector: 'ab-section-label',
  imports: [TranslationComponent],
  template: `<translation [t]="text()" />`,
  styles: `
    :host {
      display: block;
      font: 14px / 18px var(--font-medium);
    }
  `,
})
export class AbSectionLabelComponent {
  /**
   * Handed on unchanged, undefined included.
   */
  readonly text = input<UiText>();
}
