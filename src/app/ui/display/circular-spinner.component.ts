/*
 * Draws the ring with CSS alone: `diameter` becomes the font size of the host, and the `em` sizes
 * follow from it. One transparent side of the border makes the turning visible. The label gives
 * screen readers a name for the otherwise empty element.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { or } from '../input-transforms';

/** The turning ring of all waiting displays; it takes the colour of the text around it. */
@Component({
  selector: 'circular-spinner',
  template: '',
  styles: `
    :host {
      display: block;
      flex: none;
      width: 1em;
      height: 1em;
      border: max(2px, 0.1em) solid currentcolor;
      border-right-color: transparent;
      border-radius: 50%;
      animation: turn 0.9s linear infinite;
    }

    @keyframes turn {
      to {
        transform: rotate(1turn);
      }
    }

    @media (prefers-reduced-motion: reduce) {
      :host {
        animation-duration: 3s;
      }
    }
  `,
  host: {
    role: 'progressbar',
    '[attr.aria-label]': 'label()',
    '[style.font-size.px]': 'diameter()',
  },
})
export class CircularSpinnerComponent {
  /**
   * In pixels. At 15 a tenth is 1.5px, so the border takes its minimum of 2px; at 40 it is 4px.
   */
  readonly diameter = input(15, { transform: or(15) });

  private readonly translation = inject(TranslationService);
  protected readonly label = computed(() => this.translation.translate('ui.loading'));
}
