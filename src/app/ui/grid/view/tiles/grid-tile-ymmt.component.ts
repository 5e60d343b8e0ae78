/*
 * Stacks three given texts and leaves the capitals to CSS, so callers can pass them as they are.
 */
import { Component, input } from '@angular/core';

/** The vehicle of a tile in three lines. */
@Component({
  selector: 'grid-tile-ymmt',
  template: `
    <div class="name">{{ yearMake() }}</div>
    <div class="name">{{ model() }}</div>
    <div class="trim">{{ trim() }}</div>
  `,
  styles: `
    :host {
      display: block;
      padding-top: 12px;
      text-transform: uppercase;
    }

    .name {
      font: 16px / 20px var(--font-medium);
    }

    .trim {
      overflow: hidden;
      height: 16px;
      color: var(--color-gray);
      font-size: 10px;
      line-height: 16px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class GridTileYmmtComponent {
  /**
   * An empty name line takes no height, and a long one may wrap.
   */
  readonly yearMake = input<string | null>();
  readonly model = input<string | null>();
  /**
   * Keeps its 16px even when empty, and is cut with an ellipsis instead of wrapping.
   */
  readonly trim = input<string | null>();
}
