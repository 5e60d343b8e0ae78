/*
 * Draws one scorecard figure for the widget: the icon coloured by its fit, then the title, the
 * texts and the notice of a missing amount where the figure names one. Everything shown comes from
 * the input, so it keeps no state.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import type { ScorecardFigure } from './scorecard-figures';
import { ScorecardIconComponent } from './scorecard-icon.component';

/**
 * A title wins over the label, as 'history' does over 'vhr'. Texts are tracked by index because
 * two of them may be equal.
 */
@Component({
  selector: 'appraisal-widget-scorecard-item',
  imports: [MissingAmountComponent, ScorecardIconComponent, TranslatePipe],
  template: `
    <scorecard-icon [fit]="figure().fit" [icon]="figure().icon" />
    <div>
      <div class="title">{{ figure().title ?? figure().label | translate }}</div>
      @for (text of figure().texts; track $index) {
        <div>{{ text }}</div>
      }
      @if (figure().amount; as amount) {
        <missing-amount [of]="amount" />
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: flex-start;
      overflow-wrap: anywhere;
    }

    .title {
      color: var(--color-gray);
      font-size: var(--text-small);
    }
  `,
})
export class AppraisalWidgetScorecardItemComponent {
  readonly figure = input.required<ScorecardFigure>();
}
