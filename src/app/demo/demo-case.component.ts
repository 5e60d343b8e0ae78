/*
 * Puts a caption above the projected content, with a dash when the caption is empty; the content
 * sits in a positioned box, so absolutely placed controls stay within their case.
 */
import { Component, input } from '@angular/core';

/** One state: the inputs that make it, and what comes of them. */
@Component({
  selector: 'demo-case',
  template: `
    <code>{{ of() || '–' }}</code>
    <div class="stage" [style.width]="width()" [style.height]="height()"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      max-width: 100%;
    }

    code {
      display: block;
      margin-bottom: var(--space-2);
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }

    .stage {
      position: relative;
      max-width: 100%;
    }
  `,
})
export class DemoCaseComponent {
  readonly of = input('');
  /**
   * Any CSS length; left out, the style is not set.
   */
  readonly width = input<string>();
  readonly height = input<string>();
}
