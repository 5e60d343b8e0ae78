/*
 * Sets the filter content in a bordered column next to the records, with a shadowed top row and a
 * line under the last panel. Like the drop-down it draws nothing without sections or while
 * filtersVisible is off, so the column then takes no room.
 */
import { Component, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { FilterSection } from '../../model/config';
import type { GridStore } from '../../store/grid-store';
import { GridControlsFiltersContentComponent } from './grid-controls-filters-content.component';

/** The filters beside the records. */
@Component({
  selector: 'grid-controls-filters-sidebar',
  imports: [GridControlsFiltersContentComponent],
  template: `
    @if (filterSections()?.length && filtersVisible()) {
      <!-- A double click helps whoever looks into a list's state; it is no control. -->
      <div
        class="grid-controls-filters-sidebar"
        [style.width]="width()"
        (dblclick)="grid().logControls()"
      >
        <grid-controls-filters-content
          filtersVisible
          shadowedTopRow
          hasBottomBorderOnLastPanel
          [grid]="grid()"
          [filterSections]="filterSections()"
          [heightPx]="heightPx()"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    .grid-controls-filters-sidebar {
      width: 234px;
      height: 100%;
      border: solid var(--color-athens-gray);
      border-width: 0 1px;
      background: var(--color-white);
    }
  `,
})
export class GridControlsFiltersSidebarComponent {
  readonly grid = input.required<GridStore>();
  readonly filterSections = input<readonly FilterSection[] | null>();
  readonly filtersVisible = input(false, { transform: flag });
  /**
   * Set inline, it replaces the 234px of the stylesheet; null or undefined keeps them.
   */
  readonly width = input<string | null>();
  /**
   * Passed on to the content, which scrolls within it; the column itself stays at the full height
   * of its host.
   */
  readonly heightPx = input<number | null>();
}
