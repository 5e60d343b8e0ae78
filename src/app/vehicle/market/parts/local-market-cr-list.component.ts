/*
 * Shows the last listing of a vehicle and the list of comparable ones for a condition report,
 * without view toggles or filters. The grid's configuration is built with the component, while the
 * vin goes to the data service once the inputs are set. Whether the report is a printed one
 * decides both on the configuration and on whether old records are cleared.
 */
import { Component, OnInit, input } from '@angular/core';
import type { TrimVin } from '@app/core/platform/vin';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { localMarketCells } from '../cells/dictionary';
import { LocalMarketCrGridStore } from '../grid/local-market-cr-grid.store';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketComparisonDetailsComponent } from './local-market-comparison-details.component';
import { LocalMarketMostRecentListingComponent } from './local-market-most-recent-listing.component';

/** The local market in a condition report. */
@Component({
  selector: 'local-market-cr-list',
  imports: [
    GenericGridComponent,
    LocalMarketComparisonDetailsComponent,
    LocalMarketMostRecentListingComponent,
  ],
  template: `
    <local-market-most-recent-listing />
    @if (vin()) {
      <local-market-comparison-details [viewKey]="viewKey" [hasViewToggles]="false" />
    }
    <generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />
  `,
  styles: `
    :host {
      // Photos of rows out of sight would be missing on paper.
      --rows-out-of-sight: visible;

      display: block;
    }

    // A sheet is narrower than the list, and nobody scrolls it.
    @media print {
      generic-grid {
        zoom: 0.62;
      }
    }
  `,
  providers: [
    provideGrid({
      store: LocalMarketCrGridStore,
      dataService: LocalMarketDataService,
      components: localMarketCells,
    }),
  ],
})
export class LocalMarketCrListComponent
  extends BaseListComponent<LocalMarketCrGridStore, LocalMarketDataService>
  implements OnInit
{
  /**
   * Without a vin the search and the figures are left out, but the last listing and the grid are
   * still drawn.
   */
  readonly vin = input<TrimVin | null>(null);

  protected readonly viewKey = LocalMarketViewKey.LIST;
  /**
   * Can be built this early because it needs nothing from the inputs, only the store and the data
   * service of the base class.
   */
  protected readonly config = this.gridStore.buildGridConfig({
    isCopy: this.dataService.isPrintedCr,
  });

  /**
   * The vin input still has its default null in the constructor, so it is read here. On screen the
   * records go before the new vin is set, so that rows of another vehicle don't remain; for a
   * printed report they are kept.
   */
  ngOnInit(): void {
    if (!this.dataService.isPrintedCr) this.dataService.clearRecords();
    this.dataService.setVin(this.vin());
  }
}
