/*
 * Draws one dimming layer whose look the parent can override. The host has no box of its own, so
 * the layer is placed against the positioned element around it. Bound values become inline styles,
 * which win over the stylesheet.
 */
import { Component, input } from '@angular/core';
import { flag } from '../input-transforms';

/** Dims what lies behind a panel: everything in the nearest positioned element. */
@Component({
  selector: 'overlay',
  template: `
    <div
      class="overlay"
      [class.fixed-position-mobile-tablet]="fixedPositionMobileTablet()"
      [class.hidden-mobile-tablet]="hiddenMobileTablet()"
      [style.z-index]="zIndex()"
      [style.background-color]="backgroundColor()"
      [style.opacity]="opacity()"
    ></div>
  `,
  styles: `
    :host {
      display: contents;
    }

    .overlay {
      position: absolute;
      inset: 0;
      z-index: 998;
      background: var(--color-black);
      opacity: 0.3;
    }

    @media (max-width: 1023px) {
      .fixed-position-mobile-tablet {
        position: fixed;
      }

      .hidden-mobile-tablet {
        display: none;
      }
    }
  `,
})
export class OverlayComponent {
  /**
   * Left out or null, no inline style is set and the stylesheet's 998 applies; colour and opacity
   * fall back likewise.
   */
  readonly zIndex = input<number | string | null>();
  readonly backgroundColor = input<string | null>();
  readonly opacity = input<number | string | null>();
  /**
   * This flag and the next take effect up to a width of 1023px.
   */
  readonly fixedPositionMobileTablet = input(false, { transform: flag });
  readonly hiddenMobileTablet = input(false, { transform: flag });
}
