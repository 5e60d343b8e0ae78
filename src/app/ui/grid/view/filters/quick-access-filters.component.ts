/*
 * Draws a row of filters directly through the dynamic renderer, not through grid-filter, so a
 * filter's title is not shown here. An empty or missing list leaves out the whole row, along with
 * its minimum height.
 */
import { Component, input } from '@angular/core';
import { FlexJustification } from '@app/core/common/constants';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import type { DynamicFilter } from '../../model/config';
import { ListsDynamicRendererComponent } from '../table/lists-dynamic-renderer.component';

/** Filters that are always at hand, in a row. */
@Component({
  selector: 'quick-access-filters',
  imports: [ListsDynamicRendererComponent],
  template: `
    @if (filters()?.length) {
      <div
        class="filters"
        [class.separated]="hasVerticalSeparators()"
        [class.dark]="hasDarkBackgroundMobile()"
        [style.justify-content]="justifyContent()"
      >
        @for (filter of filters(); track filter.id) {
          <div class="filter">
            <lists-dynamic-renderer
              [componentName]="filter.componentName"
              [componentProps]="filter.componentProps"
            />
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .filters {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--space-1);
      min-height: var(--quick-access-height);
      --typeahead-height: 34px;
    }

    .separated {
      gap: 0;

      .filter {
        padding: 0 var(--space-3);
      }

      .filter:not(:last-child) {
        border-right: 1px solid var(--color-iron);
      }
    }

    @media (max-width: 854px) {
      .filter {
        flex: 1;
      }

      .dark {
        background: var(--color-blue-stone);
      }
    }
  `,
})
export class QuickAccessFiltersComponent {
  /**
   * The ids must be unique within the list, as the row is tracked by them.
   */
  readonly filters = input<readonly DynamicFilter[] | null>();
  /**
   * Swaps the gap between filters for padding and a line after each but the last.
   */
  readonly hasVerticalSeparators = input(true, { transform: flagOr(true) });
  /**
   * Has little effect on narrow screens, where the filters grow to fill the row.
   */
  readonly justifyContent = input(FlexJustification.flexEnd, {
    transform: or<FlexJustification>(FlexJustification.flexEnd),
  });
  /**
   * Takes effect up to a width of 854px; wider rows keep their background.
   */
  readonly hasDarkBackgroundMobile = input(false, { transform: flag });
}
