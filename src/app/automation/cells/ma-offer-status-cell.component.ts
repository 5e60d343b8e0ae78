/*
 * Shows an offer's state as a progress bar in a table cell, passing on the list it stands in.
 */
import { Component, input } from '@angular/core';
import { OfferStatusProgressBarComponent } from '@app/automation/frame/offer-status-progress-bar.component';
import type { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { MaOfferRecord } from '@app/trade/automated-offers/model/ma-offer-record';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';

@Component({
  selector: 'ma-offer-status-cell',
  imports: [OfferStatusProgressBarComponent],
  template: `<offer-status-progress-bar [status]="record()?.state" [listId]="listId()" />`,
})
export class MaOfferStatusCellComponent extends BaseGridCellComponent<MaOfferRecord> {
  /**
   * Handed to the bar unchanged. A missing record still draws the bar, with an undefined status.
   */
  readonly listId = input<MarketplaceAutomationListId | null>();
}
