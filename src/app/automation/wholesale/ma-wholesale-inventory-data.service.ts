import { Injectable } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { sameStill } from '@app/core/utils/still';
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

  protected fetchPage(controls: SearchControls) {
    return this.api.fetchWholesaleInventoryItems(this.toQuery(controls));
  }

  protected toRow(raw: RawWholesaleItem): MaWholesaleInventoryRecord {
    return MaWholesaleInventoryRecord.fromRaw(raw, this.vexaService.userDealerCountry);
  }

  private toQuery(controls: SearchControls): QueryParams {
    const { filters } = controls;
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
    const isSamePage = sameStill(() => this.navService.url);
    const isSameSearch = sameStill(() => this.controls);
    this.setLoading(true);
    try {
      const appraisalId = await this.api.generateAppraisalId(id);
      if (!isSamePage() || !isSameSearch()) return;
      this.sidebarService.slideOut();
      this.bidOpener.open(appraisalId, id);
    } catch (error) {
      console.error('Error opening an MA inventory record', describeFailure(error));
      this.notificationService.showError('marketplaceAutomationList.vehicleNotOpened');
    } finally {
      if (isSameSearch()) this.setLoading(false);
    }
  }
}
