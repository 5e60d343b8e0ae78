/*
 * Shows the latest listing of the open vehicle with the seller's comments below it. The comments
 * and the loading flag come from the market check state, and opening hands the record to the
 * market data service. This class requests nothing itself; it shows what that state holds.
 */
import { Component, inject } from '@angular/core';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { LocalMarketMostRecentListingComponent } from '@app/vehicle/market/parts/local-market-most-recent-listing.component';
import { LocalMarketDataService } from '@app/vehicle/market/store/local-market-data.service';
import { MarketCheckService } from '@app/vehicle/market/store/market-check.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** What its last seller said of the open vehicle itself. */
@Component({
  selector: 'appraisal-widget-local-market-latest-description',
  imports: [LocalMarketMostRecentListingComponent, SimpleSpinnerComponent, WidgetComponent],
  template: `
    @if (openVehicle()) {
      <widget title="localMarketDescriptionWidget.title" (open)="open()">
        <local-market-most-recent-listing forceMobileView />
        @if (description(); as text) {
          <p>{{ text }}</p>
        }
        @if (isLoading()) {
          <simple-spinner />
        }
      </widget>
    }
  `,
  styles: `
    p {
      max-height: 162px;
      margin: var(--space-2) 0 0;
      overflow: auto;
      line-height: 18px;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }

    simple-spinner {
      display: block;
      width: fit-content;
      margin: var(--space-2) auto;
    }
  `,
})
export class AppraisalWidgetLocalMarketLatestDescriptionComponent {
  private readonly market = inject(MarketCheckService);
  private readonly marketData = inject(LocalMarketDataService);

  /**
   * While no vehicle is open, the template leaves out the whole widget, frame included.
   */
  protected readonly openVehicle = inject(OpenVehicleService).vehicle;
  /**
   * A missing record or a record without extras gives undefined, and the paragraph is dropped.
   */
  protected readonly description = this.market.selectSignal(
    ({ localMarketRecord }) => localMarketRecord?.extra?.seller_comments,
  );
  /**
   * Independent of the description: comments already held stay visible above the spinner during a
   * load.
   */
  protected readonly isLoading = this.market.selectSignal(
    (state) => state.isLoadingLocalMarketRecord,
  );

  protected open(): void {
    // The record is read at the moment of the click, not kept from an earlier rendering.
    this.marketData.handleRecordSelect(this.market.localMarketRecord);
  }
}
