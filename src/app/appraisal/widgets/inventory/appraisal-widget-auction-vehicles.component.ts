/*
 * Shows the auction vehicles list inside a sidebar widget and builds that list anew whenever the
 * id of the open appraisal changes. The id reaches the template as a signal selected from the
 * appraisal store. Opening the widget reads the same store once, at that moment, and hands the
 * identifiers to the auctions search.
 */
import { Component, computed, inject } from '@angular/core';
import { AuctionsSearchService } from '@app/trade/auctions/store/auctions-search.service';
import { AuctionVehiclesListWidgetComponent } from '@app/trade/auctions/vehicles/auction-vehicles-list-widget.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { WidgetComponent } from '../sidebar/widget.component';

/** What is sold at auctions of the same kind. */
@Component({
  selector: 'appraisal-widget-auction-vehicles-list',
  imports: [AuctionVehiclesListWidgetComponent, WidgetComponent],
  template: `
    <widget title="auctionVehiclesListWidget.title" (open)="openSearch()">
      <!-- Another appraisal has other vehicles like it. -->
      @for (id of appraisalIds(); track id) {
        <auction-vehicles-list-widget />
      }
    </widget>
  `,
})
export class AppraisalWidgetAuctionVehiclesComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly searchService = inject(AuctionsSearchService);

  private readonly appraisalId = this.appraisalStore.selectSignal(({ appraisal }) => appraisal?.id);
  /**
   * One entry, tracked by its value: when the id goes from 7 to 8, the loop destroys the list of 7
   * and creates one for 8. Changes to the same appraisal keep the id and so keep the list. Without
   * an appraisal the array is [undefined], which still renders one list.
   */
  protected readonly appraisalIds = computed(() => [this.appraisalId()]);

  protected openSearch(): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    // Either identifier may be undefined here. The result of the navigation is not awaited.
    void this.searchService.navigateToGlobalVehicleSearch({
      gid: vehicle?.guid,
      vin: appraisal?.vin,
    });
  }
}
