/*
 * Shows the last listing of a vehicle, the comparison details and the grid of comparable vehicles.
 * Once the inputs are set, the component builds the grid's configuration, empties the data service
 * and gives it the vin. After that it only listens for changes of the vehicle's own market record,
 * to have the grid's height measured again.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import type { TrimVin } from '@app/core/platform/vin';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { GridConfig } from '@app/ui/grid/model/config';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { localMarketCells } from '../cells/dictionary';
import { LocalMarketGridStore } from '../grid/local-market-grid.store';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';
import { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketComparisonDetailsComponent } from './local-market-comparison-details.component';
import { LocalMarketMostRecentListingComponent } from './local-market-most-recent-listing.component';

/** The vehicles on the market that compare with the given one. */
@Component({
  selector: 'local-market-list',
  imports: [
    GenericGridComponent,
    LocalMarketComparisonDetailsComponent,
    LocalMarketMostRecentListingComponent,
  ],
  template: `
    <local-market-most-recent-listing />
    @if (vin()) {
      <local-market-comparison-details [viewKey]="viewKey" />
    }
    @if (config; as config) {
      <generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  providers: [
    provideGrid({
      store: LocalMarketGridStore,
      dataService: LocalMarketDataService,
      components: localMarketCells,
      // Brings in the filters on demand, with the same dictionary as the comparison details.
      loadFilters: async () => (await import('../filters/dictionary')).localMarketFilters,
    }),
  ],
})
export class LocalMarketListComponent
  extends BaseListComponent<LocalMarketGridStore, LocalMarketDataService>
  implements OnInit
{
  /**
   * Null leaves out the comparison details, while the last listing and the grid stay.
   */
  readonly vin = input<TrimVin | null>(null);

  private readonly market = inject(MarketCheckService);

  protected readonly viewKey = LocalMarketViewKey.LIST;
  /**
   * Null until ngOnInit, as the configuration needs the vin; the template draws no grid before
   * that.
   */
  protected config: GridConfig | null = null;

  /**
   * Runs once, after the first inputs are set, so the configuration and the data service get the
   * same vin. Clearing comes before setVin: the other way round it could remove what the new vin
   * has brought in.
   */
  ngOnInit(): void {
    this.config = this.gridStore.buildGridConfig({ vin: this.vin() });
    this.dataService.clearRecords();
    this.dataService.setVin(this.vin());
    // The box above the list has its height only now.
    const record$ = this.market.select$(({ localMarketRecord }) => localMarketRecord);
    // The subscription has to end with the component, or the market service would go on triggering
    // the grid store of a list that is gone.
    this.takeUntilDestroyed(record$).subscribe(() => this.gridStore.heightCalcTrigger$.next());
  }
}
