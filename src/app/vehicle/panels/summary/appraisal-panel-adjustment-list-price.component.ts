/*
 * Shows the price of a list row, and 0 for a row that isn't selected.
 */
import { Component, computed, input } from '@angular/core';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { flag } from '@app/ui/input-transforms';

/** What an item costs; nothing while it isn't chosen. */
@Component({
  selector: 'appraisal-panel-adjustment-list-price',
  imports: [FormattedPriceComponent],
  template: `<formatted-price zeroIsNeutral [price]="shownAmount()" />`,
})
export class AppraisalPanelAdjustmentListPriceComponent {
  readonly amount = input<number | null>();
  /**
   * False by default, so a row that forgets to pass it shows 0.
   */
  readonly issueSelected = input(false, { transform: flag });

  /**
   * An amount of -300 stays -300 when selected and becomes 0 when not. A missing amount counts as
   * 0, so a price is shown in either case.
   */
  protected readonly shownAmount = computed(() =>
    this.issueSelected() ? (this.amount() ?? 0) : 0,
  );
}
