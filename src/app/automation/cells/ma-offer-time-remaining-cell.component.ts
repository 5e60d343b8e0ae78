/*
 * Draws a countdown to the expiry of the row's record in a table cell, or leaves the cell empty.
 */
import { Component, computed, input } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import type { MaOfferRecord } from '@app/trade/automated-offers/model/ma-offer-record';
import { CountdownTimerComponent } from '@app/ui/display/countdown-timer.component';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';

/** The time left of an offer; a sale has a deadline once it is accepted. */
@Component({
  selector: 'ma-offer-time-remaining-cell',
  imports: [CountdownTimerComponent],
  template: `
    @if (isVisible()) {
      <countdown-timer [expirationDate]="record()?._ext?.expires" />
    }
  `,
})
export class MaOfferTimeRemainingCellComponent extends BaseGridCellComponent<MaOfferRecord> {
  readonly listId = input<MarketplaceAutomationListId | null>();

  /**
   * Outside the selling list the state does not matter. Within it a record in another state shows
   * nothing, and neither does a missing record, whose undefined state is not ACCEPTED.
   */
  protected readonly isVisible = computed(
    () =>
      this.listId() !== MarketplaceAutomationListId.SELLING ||
      this.record()?.state === MaOfferStates.ACCEPTED,
  );
}
