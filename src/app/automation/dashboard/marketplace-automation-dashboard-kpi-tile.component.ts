/*
 * Shows a stage's name, its number of offers and their amount, with the number as a button. The
 * tile doesn't know where a click leads; it emits an event and the parent navigates. The button's
 * visible text is a bare number, so its accessible label puts the stage name in front.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';

/** How many offers a stage holds and what they come to. */
@Component({
  selector: 'marketplace-automation-dashboard-kpi-tile',
  imports: [DollarDisplayPipe, NumberDisplayPipe, TranslatePipe],
  template: `
    <div class="name">{{ title() | translate }}</div>
    <button
      type="button"
      [attr.aria-label]="(title() | translate) + ' ' + (count() ?? 0 | numberDisplay)"
      (click)="onSourceClick.emit()"
    >
      {{ count() ?? 0 | numberDisplay }}
    </button>
    <div class="amount">{{ amount() ?? 0 | dollarDisplay: 0 }}</div>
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
  /**
   * A translation key, not finished text. The host binding removes the attribute of the same name,
   * which browsers would otherwise show as a tooltip.
   */
  readonly title = input.required<string>();
  /**
   * Null and undefined are both shown as 0, as they are for `amount`.
   */
  readonly count = input<number | null>();
  readonly amount = input<number | null>();

  readonly onSourceClick = output();
}
