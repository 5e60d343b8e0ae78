/*
 * Wraps circular-spinner in two boxes. The flags only switch classes on the outer box, and the
 * stylesheet does the rest; they are independent, so several can be on at once.
 */
import { Component, input } from '@angular/core';
import { flag, or } from '../input-transforms';
import { CircularSpinnerComponent } from './circular-spinner.component';

/** The small grey spinner in buttons, cells and widgets. */
@Component({
  selector: 'simple-spinner',
  imports: [CircularSpinnerComponent],
  template: `
    <div
      class="simple-spinner"
      [class.overlay]="hasOverlay()"
      [class.centered-on-screen]="isCenteredOnScreen()"
      [class.has-background]="hasBackground()"
      [class.centered-in-container]="isCenteredInContainer()"
    >
      <div
        class="spinner-container"
        [style.width.px]="backgroundDiameter()"
        [style.height.px]="backgroundDiameter()"
      >
        <circular-spinner [diameter]="diameter()" />
      </div>
    </div>
  `,
  styleUrl: './simple-spinner.component.scss',
})
export class SimpleSpinnerComponent {
  readonly diameter = input(15, { transform: or(15) });
  readonly hasOverlay = input(false, { transform: flag });
  readonly isCenteredOnScreen = input(false, { transform: flag });
  readonly hasBackground = input(false, { transform: flag });
  /**
   * Width and height of the inner box in pixels; without it no inline size is set. The spinner
   * doesn't grow along: 40 here with the default diameter gives a spinner of 15 in a box of 40.
   */
  readonly backgroundDiameter = input<number | null>();
  readonly isCenteredInContainer = input(false, { transform: flag });
}
