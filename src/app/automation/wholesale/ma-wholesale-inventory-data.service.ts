/*
 * Turns the search controls into a query, and the items that come back into rows. A click on a row
 * asks the back end for an appraisal and then opens it for bidding. Clicks and searches share one
 * loading flag, so a click during loading is ignored.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { QueryParams } from '@app/core/session/http/request';
import { samePage, sameStill } from '@app/core/utils/still';
import type { RawWholesaleItem } from '@app/trade/automated-offers/api/replies';
import { MaFilterParam as Param } from '@app/trade/automated-offers/model/codes';
import { MaWholesaleInventoryRecord } from '@app/trade/automated-offers/model/ma-wholesale-inventory-record';
import type { GridRecord } from '@app/ui/grid/model/record';
import { GenericFilter, SearchControls } from '@app/ui/grid/model/search';
import { pageQuery, rangeQuery, vehicleQuery } from '../lists/list-query';
import { BaseWholesaleDataService } from './base-wholesale-data.service';

@Injectable({ providedIn: 'root' })
export class MaWholesaleInventoryDataService extends BaseWholesaleDataService<RawWholesaleItem> {
  protected override readonly failureMessage = 'Error fetching MA inventory records';
  private readonly changes = inject(ChangeSender);

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchWholesaleInventoryItems(this.toQuery(controls));
  }

  protected toRow(raw: RawWholesaleItem): MaWholesaleInventoryRecord {
    return MaWholesaleInventoryRecord.fromRaw(raw, this.vexaService.userDealerCountry);
  }

  private toQuery(controls: SearchControls): QueryParams {
    const { filters } = controls;
    // A radius of 50 goes out as '50' with the postal code of the user's dealer. With 0 or none
    // the spread adds neither field.
    const radius = GenericFilter._numberValue(Param.RADIUS, filters);
    return {
      ...vehicleQuery(filters),
      style: GenericFilter._joinedValues(Param.TRIM, filters),
      ...rangeQuery('odometer', Param.MILEAGE, filters),
      ...rangeQuery('retail_price', Param.RETAIL_LIST_PRICE, filters),
      dealer_uuid: GenericFilter._stringValue(Param.DEALERSHIP_NAME, filters) || null,
      ...(radius && {
        location_radius: String(radius),
        location_postal_code: this.vexaService.user?.profile.dealer.contact_postal,
      }),
      ...pageQuery(controls),
    };
  }

  /** The vehicle opens only for a user who still waits for it in this list. */
  override async handleRowClick({ id }: GridRecord): Promise<void> {
    if (this.isLoading) return;
    // Page and search are noted before the wait, to be compared with what is current after it.
    const isSamePage = samePage(this.navService);
    const isSameSearch = sameStill(() => this.controls);
    this.setLoading(true);
    // Asked once more, the back end answers with the appraisal that it has made.
    const open = () => this.api.generateAppraisalId(id);
    const opened = await this.changes.send({ send: open, readBack: open });
    // A newer search has set the flag for itself, and this older click must not end its loading.
    if (isSameSearch()) this.setLoading(false);
    // A failure is reported even to a user who has moved on; only opening the vehicle depends on
    // page and search.
    if (opened.kind !== 'taken') {
      this.notificationService.showError('marketplaceAutomationList.vehicleNotOpened');
    } else if (isSamePage() && isSameSearch()) {
      this.sidebarService.slideOut();
      this.bidOpener.open(opened.reply, id);
    }
  }
}
