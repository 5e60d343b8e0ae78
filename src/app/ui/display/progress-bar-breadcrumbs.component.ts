/*
 * Places the filled part of the bar and the dots by one shared formula, so that the fill ends
 * exactly at the current step's dot. The step names below use the same index to mark the current
 * one, also for screen readers.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';

/** Shows how far the user is: a bar with a dot for each step, and the steps' names below. */
@Component({
  selector: 'progress-bar-breadcrumbs',
  imports: [TranslationComponent],
  template: `
    <div class="bar">
      <span class="end filled"></span>
      <span class="area">
        <span class="filled" [style.width.%]="leftBarPercentage()"></span>
        <span class="empty" [style.width.%]="rightBarPercentage()"></span>
        @for (name of states(); track $index) {
          <span class="dot" [style.left.%]="percentageOf($index)"></span>
        }
      </span>
      <span class="end empty"></span>
    </div>
    <ol class="states">
      @for (name of states(); track $index) {
        <li
          [class.current]="$index === state()"
          [attr.aria-current]="$index === state() ? 'step' : null"
        >
          <translation [t]="name" />
        </li>
      }
    </ol>
  `,
  styleUrl: './progress-bar-breadcrumbs.component.scss',
})
export class ProgressBarBreadcrumbsComponent {
  readonly states = input([], { transform: or<UiText[]>([]) });
  /**
   * A zero-based index into states. It should stay within the list, as a larger one would give a
   * width above 100%.
   */
  readonly state = input(0, { transform: or(0) });

  protected readonly leftBarPercentage = computed(() => this.percentageOf(this.state()));
  protected readonly rightBarPercentage = computed(() => 100 - this.leftBarPercentage());

  /** A single step stands at the start. */
  protected percentageOf(step: number): number {
    // Four steps leave three gaps, so step 1 stands at 33.3% and step 3 at 100%. Math.max prevents
    // 0 / 0 for a single step, which gives 0%.
    return (step / Math.max(1, this.states().length - 1)) * 100;
  }
}
