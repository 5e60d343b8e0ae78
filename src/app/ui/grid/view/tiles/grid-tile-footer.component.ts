/*
 * Sets two small lines of text at the left and, beside them, only that projected content which
 * carries the rightContent attribute.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'grid-tile-footer',
  template: `
    <div class="left">
      <div>{{ leftTopText() }}</div>
      <div>{{ leftBottomText() }}</div>
    </div>
    <ng-content select="[rightContent]" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      box-sizing: border-box;
      min-height: 40px;
      padding-block: 2px;
      border-top: 1px solid var(--color-athens-gray);
      font-size: 10px;
    }

    .left {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class GridTileFooterComponent {
  /**
   * A null text leaves its line empty; the footer keeps its least height of 40px.
   */
  readonly leftTopText = input<string | null>();
  readonly leftBottomText = input<string | null>();
}
