/*
 * Shows a countdown to the expiry of an offer, or an empty cell where isVisible says no. The check
 * follows the signals of the list and the record, so the timer appears as soon as a sale is
 * accepted.
 */
import { Component, computed, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/grid/view/table/base-grid-cell.component';
import { MarketplaceAutomationListId } from '@app/shell/common/list-ids';
import { CountdownTimerComponent } from '@app/ui/display/countdown-timer.component';
import { MaOfferStates } from '../model/codes';
import type { MaOfferRecord } from '../model/ma-offer-record';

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
   * Only the selling list looks at the state: a pending sale shows nothing there, while a pending
   * purchase has its timer. Without a list id the timer shows as well.
   */
  protected readonly isVisible = computed(
    () =>
      this.listId() !== MarketplaceAutomationListId.SELLING ||
      this.record()?.state === MaOfferStates.ACCEPTED,
  );
}
