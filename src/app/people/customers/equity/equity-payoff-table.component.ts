/*
 * Shows a vehicle's payoff quote as sections of labelled rows, or a single notice when there is no
 * payoff to show. The texts arrive finished in `values`, and the template walks `SECTIONS` to
 * place them, so neither amounts nor dates are worked out here. The payoff instructions stand
 * apart in a last section, as a long text below its label. Refreshing is left to the parent: a
 * click is passed up, and the parent answers through `isRefreshing` and new `values`.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';
import { EquityPayoffRowComponent } from './equity-payoff-row.component';
import type { EquityPayoffValues } from './payoff-quote';

interface Row {
  /**
   * The key does two jobs: it picks the value and builds the label, so `netEquity` reads
   * `customerAppraisalEquity.netEquity.label`. A new row therefore needs a text of that name too.
   */
  key: Exclude<keyof EquityPayoffValues, 'hasPayoffValue' | 'lastPullDate'>;
  isAccented?: boolean;
  /**
   * Takes the underline away. Rows that stand alone in their section don't set it and keep theirs.
   */
  isLast?: boolean;
}

/**
 * The order here is the order on screen, and each inner list becomes a section with space above
 * it.
 */
const SECTIONS: readonly Row[][] = [
  [
    { key: 'tradeValue' },
    { key: 'grossPayoff' },
    { key: 'netEquity', isAccented: true, isLast: true },
  ],
  [
    { key: 'nextPaymentDate' },
    { key: 'nextPaymentAmount' },
    { key: 'paymentsRemaining', isLast: true },
  ],
  [{ key: 'netPayoff' }],
  [{ key: 'balloonPayment' }],
];

/** What is owed on the vehicle, and what remains of its value. */
@Component({
  selector: 'equity-payoff-table',
  imports: [
    AbValueDisplayComponent,
    EquityPayoffRowComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    TranslationComponent,
  ],
  template: `
    @let shown = values();
    @if (!shown?.hasPayoffValue) {
      <translation t="customerAppraisalEquity.alerts.noPayoffInfo" />
    } @else {
      <div class="tools">
        <translation [t]="shown?.lastPullDate" />
        <text-button
          label="customerAppraisalEquity.refresh"
          [disabled]="isRefreshing()"
          (onClick)="refreshClicked.emit()"
        />
        @if (isRefreshing()) {
          <simple-spinner [diameter]="11" />
        }
      </div>
      @for (section of sections; track $index) {
        <section>
          @for (row of section; track row.key) {
            <equity-payoff-row
              [label]="'customerAppraisalEquity.' + row.key + '.label'"
              [value]="shown?.[row.key]"
              [isAccented]="row.isAccented"
              [isUnderlined]="!row.isLast"
            />
          }
        </section>
      }
      <section>
        <equity-payoff-row label="customerAppraisalEquity.payoffInstructions.label" />
        <ab-value-display translateValue [value]="shown?.payoffInstructions" />
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 480px;
    }

    .tools {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      color: var(--color-dark-grey);
      font-size: 11px;
    }

    section {
      margin-top: var(--space-3);
    }

    ab-value-display {
      display: block;
      margin-top: var(--space-1);
    }
  `,
})
export class EquityPayoffTableComponent {
  /**
   * Null, undefined and values without a payoff all lead to the notice, which also takes the
   * refresh button away.
   */
  readonly values = input<EquityPayoffValues | null>();
  readonly isRefreshing = input(false, { transform: flag });

  /**
   * The button is disabled while `isRefreshing` is set, so the parent has to set it for as long as
   * its request runs.
   */
  readonly refreshClicked = output();

  protected readonly sections = SECTIONS;
}
