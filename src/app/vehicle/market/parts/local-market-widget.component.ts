import { Component, ElementRef, OnInit, inject, input } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { SearchResponse } from '@app/ui/grid/model/search';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { localMarketCells } from '../cells/dictionary';
import { LocalMarketWidgetGridStore } from '../grid/local-market-widget-grid.store';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { newOpenVin$ } from '../store/open-vin';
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
    <local-market-most-recent-listing forceMobileView [vin]="vin()" />
    @if (vin()) {
      <local-market-comparison-details [vin]="vin()" [viewKey]="viewKey" [hasViewToggles]="false" />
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
export class LocalMarketWidgetComponent
  extends BaseListComponent<LocalMarketWidgetGridStore, LocalMarketDataService>
  implements OnInit
{
  readonly vin = input<string | null>(null);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly viewKey = LocalMarketViewKey.LIST;
  protected readonly config = this.gridStore.buildGridConfig();

  ngOnInit(): void {
    this.dataService.clearRecords();
    this.dataService.setVinAndSearch(this.vin());
    this.takeUntilDestroyed(newOpenVin$(this.appraisalStore)).subscribe((vin) =>
      this.dataService.setVinAndSearch(vin),
    );
  }

  override onRecordsUpdated(response: SearchResponse): void {
    super.onRecordsUpdated(response);
    this.host.scrollTop = 0;
  }
}
