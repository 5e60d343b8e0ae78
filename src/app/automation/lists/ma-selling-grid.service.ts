/*
 * Holds the grid state of the list of sales and describes its columns, filters and preselection.
 * It follows the same pattern as the list of purchases, with more states to choose from and two
 * more filters, for the offer percentage and the days in inventory.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import type { GridConfig } from '@app/ui/grid/model/config';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { MaFilterPanels } from '../filters/ma-filter-panels';
import { linkedOffers } from './list-query';
import { MaGridId, maGridConfig } from './ma-grid-config';
import { MaListColumns } from './ma-list-columns';

const LIST_ID = MarketplaceAutomationListId.SELLING;
const { PENDING, ACCEPTED, CANCELLED, PROCESSING, COMPLETED } = MaOfferStates;
/**
 * Used for the filter's choices and for checking links, so a state added here can be chosen and
 * linked to at once. For example, offerStatus=accepted preselects ['accepted'].
 */
const STATES = [PENDING, ACCEPTED, CANCELLED, PROCESSING, COMPLETED];

@Injectable({ providedIn: 'root' })
export class MaSellingGridService extends YmmtGridStore {
  override readonly clearControlsCounter = '8';

  private readonly columns = inject(MaListColumns);
  private readonly panels = inject(MaFilterPanels);

  buildGridConfig(): GridConfig {
    const { columns, panels } = this;
    // Passed on twice, as the columns that exist and as those shown by default, so the two can't
    // drift apart.
    const shown = columns.DEFAULT_DESKTOP_COLUMNS_SELLER;
    return maGridConfig({
      id: MaGridId.maSellingGrid,
      columnDefinitions: columns.ofList(LIST_ID, 'MaSellingMobileRowComponent', shown),
      defaultColumns: shown,
      panels: [
        panels.offerStatePanel('MaSellingOfferStatusFilterComponent', STATES),
        panels.offerPercentagePanel('MaSellingOfferPercentageFilterComponent'),
        panels.doiPanel('MaSellingDoiFilterComponent'),
        panels.createYearPanel('MaSellingYearFilterComponent'),
        panels.createMakePanel('MaSellingMakeFilterComponent'),
        panels.createModelPanel('MaSellingModelFilterComponent'),
      ],
      filters: panels,
      linkedFilters: linkedOffers(this.navService.url, STATES),
      bufferOverrides: [{ min: 0, max: 480, buffer: 10 }],
    });
  }
}
