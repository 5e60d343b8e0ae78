import { inject } from '@angular/core';
import type { SearchControls } from '@app/ui/grid/model/search';
import { BaseMaListDataService } from '../lists/base-ma-list-data.service';
import { BidOpenerService } from './bid-opener.service';

/** Base of the lists whose records open for bidding. They empty before each search. */
export abstract class BaseWholesaleDataService<Raw> extends BaseMaListDataService<Raw> {
  protected readonly bidOpener = inject(BidOpenerService);

  override search(controls: SearchControls): void {
    void super.search(controls);
    this.setSearchResponse({ records: [], pager: this.updatePagination(controls.pagination, 0) });
  }
}
