/*
 * Shows the shared scorecard figures in two sidebar columns, split by label. Failure and retry go
 * through the same service as the figures. While the scorecard page is open, a class on the host
 * hides the widget on screens up to 1599 pixels wide; on wider ones both are visible.
 */
import { Component, computed, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { WidgetComponent } from '../sidebar/widget.component';
import { AppraisalWidgetScorecardItemComponent } from './appraisal-widget-scorecard-item.component';
import { type ScorecardFigure, ScorecardFigures } from './scorecard-figures';

/**
 * These are labels and not titles, hence 'vhr' for the figure titled 'history'. A label that is
 * not listed goes to the right column without any error. The order in this list has no effect.
 */
const LEFT = ['odometer', 'vhr', 'depreciation', 'marketDaySupply', 'commonProblems'];

/** The scorecard in short. */
@Component({
  selector: 'scorecard-widget',
  imports: [AppraisalWidgetScorecardItemComponent, ListStateComponent, WidgetComponent],
  template: `
    <widget title="scorecard" (open)="open()">
      <div class="columns">
        @for (column of columns(); track $index) {
          <div class="column">
            @for (figure of column; track figure.label) {
              <appraisal-widget-scorecard-item [figure]="figure" />
            }
          </div>
        }
      </div>
      <list-state
        failedText="widgets.figuresNotLoaded"
        [isEmpty]="false"
        [hasFailed]="figures.hasFailed()"
        (retried)="figures.tryAgain()"
      />
    </widget>
  `,
  styles: `
    @media (max-width: 1599px) {
      :host(.repeats-page) {
        display: none;
      }
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      column-gap: var(--space-3);
    }

    .column {
      display: flex;
      flex-direction: column;
      gap: 15px;

      & + & {
        padding-left: var(--space-3);
        border-left: 1px solid var(--color-iron);
      }
    }
  `,
  host: { '[class.repeats-page]': 'figures.isPageOpen()' },
})
export class ScorecardWidgetComponent {
  private readonly navService = inject(NavService);
  protected readonly figures = inject(ScorecardFigures);

  /**
   * Filters the list once for each column, which keeps its order. The right column gets options,
   * scorecard.damage, localDom and, when present, consumerInterest.
   */
  protected readonly columns = computed<ScorecardFigure[][]>(() => {
    const figures = this.figures.all();
    return [true, false].map((isLeft) =>
      figures.filter(({ label }) => LEFT.includes(label) === isLeft),
    );
  });

  protected open(): void {
    // The fallback keeps a missing address from being encoded as the word "null" or "undefined".
    // Encoding turns each '/' into '%2F', so the address travels as a single value.
    const backUrl = encodeURIComponent(this.navService.getDetailUrl() ?? '');
    void this.navService.goToSubRoute('scorecard', { backUrl });
  }
}
