/*
 * Draws a column for each range of days on the market, as high as its share of the fullest one.
 * The counts come from the shared performance state, which the data service of the list fills, so
 * the chart makes no request itself. Each share is passed to the styles as a custom property,
 * where it divides the height between the bar and the space above it. While the state is loading,
 * a spinner lies over whatever bars are there.
 */
import { Component, computed, inject } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { InventoryPerformanceStateService } from '@app/vehicle/record/sections/inventory-performance-state.service';

/** Days on the market up to which a column counts. */
const CATEGORIES = ['15', '30', '45', '60', '75', '90', '105', '120', '121+'];

/** How long comparable units stood on the lot. */
@Component({
  selector: 'inventory-performance-barchart',
  imports: [LabelPipe, MatTooltip, SimpleSpinnerComponent, TranslatePipe],
  template: `
    @if (bars().length) {
      <span class="axis">{{ 'vehicleCount' | translate }}</span>
      <ol [attr.aria-label]="'daysOnMarket' | translate">
        @for (bar of bars(); track bar.category) {
          @let figures =
            ('daysOnMarket' | label: bar.category) + ' – ' + ('units' | label: '' + bar.count);
          <li
            matTooltipPosition="above"
            [style.--share]="bar.share"
            [attr.aria-label]="figures"
            [matTooltip]="figures"
          >
            <span class="count">{{ bar.count || '' }}</span>
            <span class="bar"></span>
            <span class="category">{{ bar.category }}</span>
          </li>
        }
      </ol>
    }
    @if (state().isLoading) {
      <simple-spinner class="loading" [diameter]="20" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      min-height: 40px;
      font-size: 11px;
    }

    .axis {
      writing-mode: vertical-rl;
      rotate: 180deg;
      text-align: center;
    }

    ol {
      display: grid;
      flex: 1;
      grid-template-columns: repeat(9, 1fr);
      height: 150px;
    }

    li {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: flex-end;
      height: 100%;
      padding-top: 16px;

      // The room above a bar: both shares make one.
      &::before {
        flex: calc(1 - var(--share)) 0 0;
        content: '';
      }

      &:hover {
        background: var(--color-alabaster);
      }
    }

    .count {
      flex: none;
      height: 16px;
    }

    .bar {
      flex: var(--share) 0 0;
      width: 70%;
      background: var(--color-malibu);
    }

    .category {
      flex: none;
      align-self: stretch;
      border-top: 1px solid var(--color-iron);
      line-height: 16px;
      text-align: center;
    }

    .loading {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
    }
  `,
})
export class InventoryPerformanceBarchartComponent {
  private readonly performance = inject(InventoryPerformanceStateService);

  /**
   * Feeds the spinner in the template as well as the bars below.
   */
  protected readonly state = this.performance.selectSignal((state) => state);
  /**
   * Empty bars remove the axis label and the whole list from the page, not just the columns.
   */
  protected readonly bars = computed(() => {
    // Reading the signal first ties the bars to the state, so they are worked out again after each
    // change, also when this line returned early the time before.
    if (!this.state().responseData) return [];
    const data = this.performance.getBarchartData();
    // The 1 keeps the divisor above zero. With counts of only 0 each share becomes 0 / 1 = 0,
    // where 0 / 0 would give NaN and an unusable style. It also gives Math.max a result for empty
    // data.
    const highest = Math.max(1, ...data.map(([, count]) => count));
    // Counts of 2, 4 and 0 have 4 as the highest and give shares of 0.5, 1 and 0. The bar grows by
    // the share and the space above it by 1 minus the share, so the two always add up to the full
    // height. The index selects the label: 0 is '15' and 8 is '121+', and an index past the end
    // gets an empty one. A count of 0 is left blank above its bar but is still told in the
    // tooltip.
    return data.map(([index, count]) => ({
      category: CATEGORIES[index] ?? '',
      count,
      share: count / highest,
    }));
  });
}
