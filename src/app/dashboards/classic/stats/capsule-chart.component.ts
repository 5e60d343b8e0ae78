/*
 * Shows how a total divides, as a bar whose pieces share the width in proportion to their values,
 * with a legend below. The legend lists every segment, the bar only those above zero.
 */
import { Component, computed, input } from '@angular/core';

export interface CapsuleChartSegment {
  readonly value: number;
  readonly color: string;
  readonly title: string;
}

/** How a number is made up: one bar of coloured pieces and its legend. */
@Component({
  selector: 'capsule-chart',
  template: `
    <div class="bar">
      @for (segment of pieces(); track $index) {
        <span [style.flex-grow]="segment.value" [style.background]="segment.color"></span>
      }
    </div>
    <ul>
      @for (segment of config(); track $index) {
        <li><i [style.background]="segment.color"></i>{{ segment.title }} ({{ segment.value }})</li>
      }
    </ul>
  `,
  styles: `
    .bar {
      display: flex;
      gap: 2px;
      overflow: hidden;
      height: 12px;
      border-radius: 6px;

      /* Of nothing, an empty track stays. */
      &:not(:has(span)) {
        background: var(--color-athens-gray);
      }

      span {
        flex: 0 1 0;
      }
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-3);
      margin: var(--space-2) 0 0;
      font-size: var(--text-small);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--space-1);
    }

    i {
      width: 8px;
      height: 8px;
    }
  `,
})
export class CapsuleChartComponent {
  readonly config = input.required<readonly CapsuleChartSegment[]>();

  /**
   * An empty piece would have no width but still cost a 2px gap, and would keep the grey track for
   * an empty bar from showing. Values of 30, 0 and 10 give two pieces, at three quarters and one
   * quarter.
   */
  protected readonly pieces = computed(() => this.config().filter(({ value }) => value > 0));
}
