/*
 * Lays the records out in a grid and lets the component named in the options draw each of them,
 * handing it the record as its only prop. A click or Enter in a tile emits that record; the view
 * opens nothing itself. Records are tracked by identity, so a new object for the same record gets
 * a new tile.
 */
import { Component, input, output } from '@angular/core';
import type { GridTileViewOptions } from '../../model/config';
import type { GridRecord } from '../../model/record';
import { ListsDynamicRendererComponent } from '../table/lists-dynamic-renderer.component';

/** The records of a page as tiles, which the list's own component fills. */
@Component({
  selector: 'grid-tile-view',
  imports: [ListsDynamicRendererComponent],
  template: `
    <div class="tiles" [class.filters-visible]="filterSidebarVisible()">
      @for (record of records(); track record) {
        <div
          class="tile"
          role="button"
          tabindex="0"
          (click)="onRecordClicked.emit(record)"
          (keydown.enter)="onRecordClicked.emit(record)"
        >
          <lists-dynamic-renderer
            [componentName]="options().componentName"
            [componentProps]="{ record }"
          />
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .tiles {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(168px, 1fr));
      gap: var(--space-3);
      padding: var(--space-3);
    }

    .filters-visible {
      grid-template-columns: repeat(auto-fill, minmax(156px, 1fr));
    }

    .tile {
      display: flex;
      flex-direction: column;
      min-width: 0;
      border-radius: 6px;
      background: var(--color-white);
      box-shadow: var(--shadow-box);
      cursor: pointer;
    }
  `,
})
export class GridTileViewComponent {
  /**
   * One component name serves all tiles.
   */
  readonly options = input.required<GridTileViewOptions>();
  readonly records = input.required<readonly GridRecord[]>();
  /**
   * Lowers the least tile width from 168px to 156px, so that more tiles may fit in a row.
   */
  readonly filterSidebarVisible = input(false);

  readonly onRecordClicked = output<GridRecord>();
}
