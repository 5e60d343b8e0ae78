/*
 * Supplies the selling list with its request, its conversion of raw offers to rows, and its
 * reaction to a click. The base class provides the API, sidebar and navigation used here.
 */
import { Injectable, inject } from '@angular/core';
import type { GridRecord } from '@app/grid/model/record';
import type { SearchControls } from '@app/grid/model/search';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import type { RawOffer } from '../api/replies';
import { MaOfferRecord } from '../model/ma-offer-record';
import { BaseMaListDataService } from './base-ma-list-data.service';
import { offersQuery } from './list-query';

@Injectable({ providedIn: 'root' })
export class MaSellingDataService extends BaseMaListDataService<RawOffer> {
  protected override readonly failureMessage = 'Error fetching selling records';

  private readonly inventoryReset = inject(InventoryResetService);

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchSellers(offersQuery(controls));
  }

  /**
   * The country of the user is read for each row at the time of conversion.
   */
  protected toRow(raw: RawOffer): MaOfferRecord {
    return MaOfferRecord.fromRaw(raw, this.vexaService.isCanadaUser);
  }

  /**
   * The inventory reset is called before navigation starts, so it precedes the detail page. The
   * page is found by VIN alone.
   */
  override handleRowClick({ vin }: GridRecord): void {
    this.inventoryReset.reset();
    this.sidebarService.slideOut();
    void this.navService.goToMASellingInventoryDetail(vin);
  }
}
