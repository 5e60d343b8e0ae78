/*
 * Passes the state of the row's record, together with the list's id, to the progress bar. While
 * there is no record, the bar gets undefined as its status.
 */
import { Component, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/grid/view/table/base-grid-cell.component';
import type { MarketplaceAutomationListId } from '@app/shell/common/list-ids';
import { OfferStatusProgressBarComponent } from '../frame/offer-status-progress-bar.component';
import type { MaOfferRecord } from '../model/ma-offer-record';

@Component({
  selector: 'ma-offer-status-cell',
  imports: [OfferStatusProgressBarComponent],
  template: `<offer-status-progress-bar [status]="record()?.state" [listId]="listId()" />`,
})
export class MaOfferStatusCellComponent extends BaseGridCellComponent<MaOfferRecord> {
  /**
   * The same state can be drawn differently from list to list, so the bar needs this too.
   */
  readonly listId = input<MarketplaceAutomationListId | null>();
}
