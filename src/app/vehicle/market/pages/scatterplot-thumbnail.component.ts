/*
 * Draws four small cells and fills the one whose number equals the given quadrant.
 */
import { Component, input } from '@angular/core';
import { quadrantColors } from '../cells/quadrant-colors';
import type { ScatterplotQuadrant } from '../store/local-market-data.service';

/** In which quarter of the scatterplot a vehicle stands. */
@Component({
  selector: 'scatterplot-thumbnail',
  template: `
    @for (cell of cells; track cell) {
      <span
        [class.filled]="cell === quadrant()"
        [style.background-color]="cell === quadrant() ? colors[cell] : null"
      ></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      grid-template-columns: 18px 18px;
      gap: 2px;
    }

    span {
      height: 12px;
      background: #e9ecf0;
      opacity: 67%;
    }

    .filled {
      opacity: 100%;
    }
  `,
})
export class ScatterplotThumbnailComponent {
  /**
   * 0 and null match no cell, so all four stay grey.
   */
  readonly quadrant = input<ScatterplotQuadrant | null>(0);

  protected readonly colors = quadrantColors;
  /**
   * In drawing order, row by row in two columns: 2 and 1 on top, 3 and 4 below. Sorting them would
   * move the quadrants.
   */
  protected readonly cells: readonly ScatterplotQuadrant[] = [2, 1, 3, 4];
}
