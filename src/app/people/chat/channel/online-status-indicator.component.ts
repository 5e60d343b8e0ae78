/*
 * Draws a coloured dot with no content of its own: host bindings turn the inputs into a class and
 * inline sizes.
 */
import { Component, input } from '@angular/core';
import { flag, or } from '@app/ui/input-transforms';

@Component({
  selector: 'online-status-indicator',
  template: '',
  host: {
    '[class.online]': 'isOnline()',
    '[style.width]': 'diameter()',
    '[style.height]': 'diameter()',
    '[style.border-radius]': 'borderRadius()',
  },
  styles: `
    :host {
      display: block;
      flex: none;
      background: #ccc;
    }

    :host(.online) {
      background: #00c774;
    }
  `,
})
export class OnlineStatusIndicatorComponent {
  readonly isOnline = input(false, { transform: flag });
  readonly diameter = input('10px', { transform: or('10px') });
  /**
   * Width and height share one diameter, so 50% makes a circle.
   */
  readonly borderRadius = input('50%', { transform: or('50%') });
}
