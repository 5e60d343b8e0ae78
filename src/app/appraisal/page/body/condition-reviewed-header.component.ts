import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** Who has looked at the vehicle whose condition is summed up below, and when. */
@Component({
  selector: 'condition-reviewed-header',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/quorvane-certified-check.svg" alt="" />
    <div>
      <h2>{{ 'conditionReviewed' | translate }}</h2>
      <p>{{ 'by' | translate }} {{ name() }} {{ 'at' | translate }} {{ dateTime() }}</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      padding: var(--space-3) var(--space-4);
      border-bottom: 1px solid var(--color-athens-gray);
      font-size: 14px;
    }

    img {
      width: 32px;
    }

    p {
      color: var(--color-gray);
    }

    @media (max-width: 767px) {
      :host {
        font-size: 10px;
      }
    }
  `,
})
export class ConditionReviewedHeaderComponent {
  readonly name = input<string | null>();
  /** Finished text: it may hold more than the date. */
  readonly dateTime = input<string | null>();
}
