/*
 * Supplies the list of sales with its rows and keeps it current. A search goes to the sellers'
 * endpoint and its offers become records; the same search is repeated shortly after the earliest
 * running deadline among the accepted ones. A click clears the inventory state and opens the
 * vehicle by its VIN.
 */
import { Injectable, inject } from '@angular/core';
import { whenPassed } from '@app/core/utils/time-remaining';
import { InventoryResetService } from '@app/inventory/workflow/inventory-reset.service';
import type { RawOffer } from '@app/trade/automated-offers/api/replies';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { MaOfferRecord } from '@app/trade/automated-offers/model/ma-offer-record';
import type { GridRecord } from '@app/ui/grid/model/record';
import type { SearchControls } from '@app/ui/grid/model/search';
import { switchMap } from 'rxjs';
import { BaseMaListDataService } from './base-ma-list-data.service';
import { offersQuery } from './list-query';

/** The back end may end a sale a moment later. */
const SPARE = 2_000;

@Injectable({ providedIn: 'root' })
export class MaSellingDataService extends BaseMaListDataService<RawOffer> {
  protected override readonly failureMessage = 'Error fetching selling records';

  private readonly inventoryReset = inject(InventoryResetService);

  /**
   * switchMap drops the wait for an older reply when a new one arrives, so one deadline is pending
   * at a time.
   */
  constructor() {
    super();
    // A sale that isn't confirmed in time is off.
    this.searchResponse$
      .pipe(switchMap((response) => whenPassed(nextDeadline(response?.records as MaOfferRecord[]))))
      .subscribe(() => this.controls && this.search(this.controls));
  }

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchSellers(offersQuery(controls));
  }

  protected toRow(raw: RawOffer): MaOfferRecord {
    return MaOfferRecord.fromRaw(raw, this.vexaService.isCanadaUser);
  }

  override handleRowClick({ vin }: GridRecord): void {
    this.inventoryReset.reset();
    this.sidebarService.slideOut();
    void this.navService.goToMASellingInventoryDetail(vin);
  }
}

/**
 * Finds the earliest deadline still ahead, plus the spare time. With accepted sales ending in 90
 * and 300 seconds the result lies 92 seconds ahead. Passed deadlines are skipped; otherwise a sale
 * that the API still reports as accepted would trigger one search after another.
 */
function nextDeadline(offers: readonly MaOfferRecord[] = []): number | undefined {
  const [next] = offers
    .filter(({ state }) => state === MaOfferStates.ACCEPTED)
    .map(({ _ext }) => Number(_ext.expires))
    .filter((expires) => expires > Date.now())
    .sort((a, b) => a - b);
  // Undefined when no accepted sale is still running.
  return next && next + SPARE;
}
