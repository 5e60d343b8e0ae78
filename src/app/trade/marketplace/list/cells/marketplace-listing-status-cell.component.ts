/*
 * Draws the status of a listing in a table cell, in one of two ways chosen by ext.isSold. A sold
 * listing gets a fixed sold status with the time until its sale next to it; any other gets its
 * status text alone. The cell starts no countdown of its own.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TimerSize } from '@app/ui/display/timer-size';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { MarketplaceSoldTimeDisplayComponent } from '../../display/marketplace-sold-time-display.component';
import { MarketplaceTimeRemainingDisplayComponent } from '../../display/marketplace-time-remaining-display.component';
import { ExpirationState } from '../../model/countdown';
import type { MarketplaceListRecord } from '../../model/marketplace-list-record';

@Component({
  selector: 'marketplace-listing-status-cell',
  imports: [
    MarketplaceSoldTimeDisplayComponent,
    MarketplaceTimeRemainingDisplayComponent,
    TranslationComponent,
  ],
  template: `
    @if (record(); as listing) {
      @if (listing.ext.isSold) {
        <marketplace-time-remaining-display
          ignoreState
          [statusClass]="sold.statusClass"
          [statusDisplay]="sold.statusDisplay"
          [size]="size"
        />
        <marketplace-sold-time-display [listing]="listing" />
      } @else {
        <translation [t]="listing.ext.statusDisplay" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-1);
    }
  `,
})
export class MarketplaceListingStatusCellComponent extends BaseGridCellComponent<MarketplaceListRecord> {
  /**
   * Depends on no record, so one state serves whichever sold listing the cell shows. The template
   * passes it along with ignoreState; without that the time display would show the countdown's
   * status instead.
   */
  protected readonly sold = ExpirationState.createSoldState();
  protected readonly size = TimerSize.MEDIUM;
}
