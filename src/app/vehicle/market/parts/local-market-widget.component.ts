/*
 * Shows the most recent listing, the comparison details and a grid of market listings in one small
 * scrolling box. The VIN drives it: each new value goes through an effect to the data service,
 * which searches, and the grid reports the records back through onRecordsUpdated. The grid store,
 * the data service and the cells are all named in provideGrid, and the base class works with the
 * first two.
 */
import { Component, ElementRef, effect, inject, input, untracked } from '@angular/core';
import type { TrimVin } from '@app/core/platform/vin';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { SearchResponse } from '@app/ui/grid/model/search';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { localMarketCells } from '../cells/dictionary';
import { LocalMarketWidgetGridStore } from '../grid/local-market-widget-grid.store';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketComparisonDetailsComponent } from './local-market-comparison-details.component';
import { LocalMarketMostRecentListingComponent } from './local-market-most-recent-listing.component';

/** The local market beside an open appraisal, one card for each vehicle. */
@Component({
  selector: 'local-market-widget',
  imports: [
    GenericGridComponent,
    LocalMarketComparisonDetailsComponent,
    LocalMarketMostRecentListingComponent,
  ],
  template: `
    <local-market-most-recent-listing forceMobileView />
    @if (vin()) {
      <local-market-comparison-details [viewKey]="viewKey" [hasViewToggles]="false" />
    }
    <generic-grid
      [gridConfig]="config"
      [includeChatPadding]="false"
      (onRecordsUpdated)="onRecordsUpdated($event)"
    />
  `,
  styles: `
    :host {
      --grid-row-gap: 8px;
      --grid-paginator-width: 100%;

      display: block;
      max-height: 372px;
      overflow: auto;
    }
  `,
  providers: [
    provideGrid({
      store: LocalMarketWidgetGridStore,
      dataService: LocalMarketDataService,
      components: localMarketCells,
    }),
  ],
})
export class LocalMarketWidgetComponent extends BaseListComponent<
  LocalMarketWidgetGridStore,
  LocalMarketDataService
> {
  /**
   * While this is null the comparison details stay away, but the grid remains.
   */
  readonly vin = input<TrimVin | null>(null);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Fixed, as the widget has no scatterplot to change to; the toggle buttons are turned off to
   * match.
   */
  protected readonly viewKey = LocalMarketViewKey.LIST;
  /**
   * May use gridStore here because the base class is constructed before these fields are set.
   */
  protected readonly config = this.gridStore.buildGridConfig();

  constructor() {
    super();
    // Comes before the effect first runs, so records the service still holds are gone when the
    // first search starts.
    this.dataService.clearRecords();
    effect(() => {
      const vin = this.vin();
      // Only the VIN may start a search from here. Without untracked, signals read inside
      // setVinAndSearch would become triggers too. A null VIN is passed on like any other.
      untracked(() => this.dataService.setVinAndSearch(vin));
    });
  }

  override onRecordsUpdated(response: SearchResponse): void {
    super.onRecordsUpdated(response);
    // The host is the element that scrolls, so after a change of page the reader would otherwise
    // stay somewhere down the new records.
    this.host.scrollTop = 0;
  }
}
