import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';

/** How many offers a stage holds and what they come to. */
@Component({
  selector: 'marketplace-automation-dashboard-kpi-tile',
  imports: [TranslatePipe],
  template: `
    <div class="name">{{ title() | translate }}</div>
    <button
      type="button"
      [attr.aria-label]="(title() | translate) + ' ' + numberDisplay(count() ?? 0)"
      (click)="onSourceClick.emit()"
    >
      {{ numberDisplay(count() ?? 0) }}
    </button>
    <div class="amount">{{ dollarDisplay(amount() ?? 0, 0) }}</div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-width: 0;
      padding: 8px 12px;
      border: 1px solid var(--color-athens-gray);
      border-radius: 8px;
      background: var(--color-white);
    }

    .name {
      flex: 1;
      color: var(--color-dark-grey);
      font-size: 12px;
      line-height: 16px;
    }

    button {
      align-self: flex-start;
      color: var(--color-blue);
      font: 24px / 32px var(--font-medium);
    }

    .amount {
      font-size: 13px;
      line-height: 20px;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class MarketplaceAutomationDashboardKpiTileComponent {
  readonly title = input.required<string>();
  readonly count = input<number | null>();
  readonly amount = input<number | null>();

  readonly onSourceClick = output();

  protected readonly dollarDisplay = dollarDisplay;
  protected readonly numberDisplay = numberDisplay;
}
