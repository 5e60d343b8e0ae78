/*
 * Shows the sales in the shared grid. The providers tie that grid to the store and data service of
 * the trade list, and make its two cell components known under the names that the column
 * definitions use. On init the gid goes to the data service, then the configuration is built, and
 * only then does the template draw the grid.
 */
import { Component, OnInit, input } from '@angular/core';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import { GridConfig } from '@app/ui/grid/model/config';
import { SearchResponse } from '@app/ui/grid/model/search';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { TradeListGridService } from './trade-list-grid.service';
import { TradeListService } from './trade-list.service';
import { TradeRecordColorDisplayComponent } from './trade-record-color-display.component';
import { TradeRecordVhrStatusComponent } from './trade-record-vhr-status.component';

/** What vehicles like the open one were sold for, one to a row. */
@Component({
  selector: 'trade-list',
  imports: [GenericGridComponent],
  template: `
    @if (gridConfig; as config) {
      <generic-grid [gridConfig]="config" (onRecordsUpdated)="onRecordsUpdated($event)" />
    }
  `,
  styles: `
    /* Its rows scroll in it. */
    :host {
      display: block;
      overflow: hidden;
      height: 965px;
    }
  `,
  providers: provideGrid({
    store: TradeListGridService,
    dataService: TradeListService,
    components: { TradeRecordColorDisplayComponent, TradeRecordVhrStatusComponent },
  }),
})
export class TradeListComponent
  extends BaseListComponent<TradeListGridService, TradeListService>
  implements OnInit
{
  readonly gid = input.required<number | string>();

  protected gridConfig: GridConfig | null = null;

  /**
   * A required input can't be read in the constructor, as it isn't bound yet.
   */
  ngOnInit(): void {
    // This has to precede the first search: without a gid, fetchRecords gives no response.
    this.dataService.setGid(this.gid());
    this.gridConfig = this.gridStore.buildGridConfig({
      initialSorting: this.dataService.getInitialSorting(),
    });
    // Puts a newly created response in place of whatever the service held before.
    this.dataService.setSearchResponse(SearchResponse.create());
  }
}
