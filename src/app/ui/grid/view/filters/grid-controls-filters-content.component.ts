/*
 * Draws the filter area shared by the drop-down and the sidebar: the count and tags of the active
 * filters on top, the filter sections below. The components for the filters are loaded when this
 * one is constructed and added to the dictionary of components. Until then just the top row is
 * shown, and the sections follow once the names they refer to have been added.
 */
import { Component, inject, input, signal } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { COMPONENT_DICTIONARY, FILTER_DICTIONARY } from '../../list/component-dictionary';
import type { FilterSection } from '../../model/config';
import type { GridStore } from '../../store/grid-store';
import { GridActiveFilterCountDisplayComponent } from './grid-active-filter-count-display.component';
import { GridActiveFilterTagsComponent } from './grid-active-filter-tags.component';
import { GridFilterSectionComponent } from './grid-filter-section.component';

/** A grid's active filters and, below them, all of its filters. */
@Component({
  selector: 'grid-controls-filters-content',
  imports: [
    GridActiveFilterCountDisplayComponent,
    GridActiveFilterTagsComponent,
    GridFilterSectionComponent,
  ],
  template: `
    @if (filtersVisible() && filterSections()?.length) {
      <div class="filters" [style.height.px]="heightPx()">
        <div class="top" [class.shadowed]="shadowedTopRow()">
          <grid-active-filter-count-display [grid]="grid()" />
          <grid-active-filter-tags [grid]="grid()" />
        </div>
        @if (isLoaded()) {
          @for (section of filterSections(); track section.id) {
            <grid-filter-section
              [grid]="grid()"
              [section]="section"
              [hasBottomBorderOnLastPanel]="hasBottomBorderOnLastPanel()"
            />
          }
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    .filters {
      overflow-y: auto;
      height: 100%;
    }

    .top {
      padding: var(--space-3);
    }

    @media (pointer: coarse) {
      .top {
        padding-bottom: 0;
      }
    }

    /* There the sheet scrolls. */
    @media (max-width: 1023px) {
      .filters:not(:has(> .shadowed)) {
        overflow: visible;
      }

      .top:not(.shadowed) {
        position: sticky;
        z-index: 1;
        /* Over the padding of the sheet, or filters would show above it. */
        top: -10px;
        background: var(--color-white);
      }
    }

    .shadowed {
      position: relative;
      z-index: 1;
      box-shadow: var(--shadow-box);
    }
  `,
})
export class GridControlsFiltersContentComponent {
  readonly grid = input.required<GridStore>();
  readonly filterSections = input<readonly FilterSection[] | null>();
  readonly filtersVisible = input(false, { transform: flag });
  /**
   * Null or undefined sets no inline height, and the box takes the full height of its host.
   */
  readonly heightPx = input<number | null>();
  /**
   * Also decides who scrolls on narrow screens: with the shadow this box scrolls by itself,
   * without it the surrounding sheet does and the top row sticks to its edge.
   */
  readonly shadowedTopRow = input(false, { transform: flag });
  readonly hasBottomBorderOnLastPanel = input(false, { transform: flag });

  /** The panels appear whole, not first without their controls. */
  protected readonly isLoaded = signal(false);

  /**
   * Injection has to happen here, as the callback of the promise runs outside the injection
   * context.
   */
  constructor() {
    const components = inject(COMPONENT_DICTIONARY);
    void inject(FILTER_DICTIONARY)().then((filters) => {
      // Changes the injected dictionary in place, so everyone who holds it sees the filters.
      // Entries already there win over loaded ones of the same name, which also makes a second run
      // by another instance harmless to them.
      Object.assign(components, { ...filters, ...components });
      // Must follow the merge, since setting it draws the sections.
      this.isLoaded.set(true);
    });
  }
}
