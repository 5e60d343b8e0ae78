/*
 * Lays out projected content, the sorting and the two display buttons in one bar. Sorting appears
 * with tiles only. The styles decide by window size what remains: at 900 by 400 pixels the bar
 * shrinks to 44px, at 800 by 400 it is gone, and at 700 by 900 it loses the projected content and,
 * in table view, disappears as well.
 */
import { Component, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { GridStore } from '../../store/grid-store';
import { GridSortingComponent } from './grid-sorting.component';
import { GridTableViewButtonComponent } from './grid-table-view-button.component';
import { GridTileViewButtonComponent } from './grid-tile-view-button.component';

/** The bar over the records of lists that have tiles. */
@Component({
  selector: 'grid-inner-controls',
  imports: [GridSortingComponent, GridTableViewButtonComponent, GridTileViewButtonComponent],
  template: `
    <div class="bar" [class.table-view]="isTableView()">
      <div class="content"><ng-content /></div>
      @if (!isTableView()) {
        <grid-sorting [grid]="grid()" [recordsLoading]="recordsLoading()" />
      }
      @if (!isMobileLandscapeDown()) {
        <grid-tile-view-button [grid]="grid()" />
        <grid-table-view-button [grid]="grid()" />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .bar {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      height: 62px;
      padding: 0 var(--space-3);
    }

    .content {
      flex: 1;
    }

    grid-sorting {
      min-width: 0;
      margin-left: auto;
    }

    @media (max-height: 479px) {
      .bar {
        height: 44px;
      }
    }

    /* Phones held sideways need the room for records; the page's header sorts them, too. */
    @media (max-height: 479px) and (max-width: 854px) {
      :host {
        display: none;
      }
    }

    @media (max-width: 767px) {
      .content {
        display: none;
      }

      /* Nothing would stand in it. */
      .table-view {
        display: none;
      }
    }
  `,
})
export class GridInnerControlsComponent {
  readonly grid = input.required<GridStore>();
  /**
   * Only reaches the sorting, which it disables; the display buttons stay usable.
   */
  readonly recordsLoading = input(false, { transform: flag });
  /**
   * Comes from the parent and isn't compared with the grid's own displayType, so both have to say
   * the same.
   */
  readonly isTableView = input(false, { transform: flag });
  /**
   * Removes just the display buttons; hiding the whole bar is left to the media queries.
   */
  readonly isMobileLandscapeDown = input(false, { transform: flag });
}
