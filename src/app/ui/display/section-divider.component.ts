/*
 * Draws a thin line between parts of a page, or leaves just the gap when the border is switched
 * off.
 */
import { Component, input } from '@angular/core';
import { flagOr } from '../input-transforms';

@Component({
  selector: 'section-divider',
  template: `<div
    class="section-divider"
    [class.no-border]="!hasBorder()"
    [style.margin]="margin()"
  ></div>`,
  styles: `
    :host {
      display: block;
    }

    .section-divider {
      margin: 30px 0;
      border-bottom: 1px solid var(--color-iron);
    }

    .no-border {
      border-bottom: 0;
    }

    @media (max-width: 767px) {
      .section-divider {
        margin: 20px 0;
      }
    }
  `,
})
export class SectionDividerComponent {
  /**
   * Set inline, so it beats both the 30px margin and the 20px one for narrow screens; when unset,
   * the stylesheet decides.
   */
  readonly margin = input<string | null>();
  readonly hasBorder = input(true, { transform: flagOr(true) });
}
