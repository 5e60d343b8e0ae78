/*
 * Holds the grid state of the list of purchases and describes its columns, filters and
 * preselection. The column factory and the filter panels supply the parts, and maGridConfig adds
 * what the lists have in common.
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

const LIST_ID = MarketplaceAutomationListId.BUYING;
const { CANCELLED, PROCESSING, COMPLETED } = MaOfferStates;
/**
 * Serves both as the choices of the state filter and as the states a link may preselect. Pending
 * and accepted are absent, so a link with offerStatus=accepted preselects nothing here.
 */
const STATES = [CANCELLED, PROCESSING, COMPLETED];

@Injectable({ providedIn: 'root' })
export class MaBuyingGridService extends YmmtGridStore {
  override readonly clearControlsCounter = '8';

  private readonly columns = inject(MaListColumns);
  private readonly panels = inject(MaFilterPanels);

  /**
   * Reads the current address, so a config built before a navigation still carries the old link's
   * filters.
   */
  buildGridConfig(): GridConfig {
    const { columns, panels } = this;
    const shown = columns.DEFAULT_DESKTOP_COLUMNS_BUYER;
    return maGridConfig({
      id: MaGridId.maBuyingGrid,
      columnDefinitions: columns.ofList(LIST_ID, 'MaBuyingMobileRowComponent', shown),
      defaultColumns: shown,
      panels: [
        panels.offerStatePanel('MaBuyingOfferStatusFilterComponent', STATES),
        panels.createYearPanel('MaBuyingYearFilterComponent'),
        panels.createMakePanel('MaBuyingMakeFilterComponent'),
        panels.createModelPanel('MaBuyingModelFilterComponent'),
      ],
      filters: panels,
      linkedFilters: linkedOffers(this.navService.url, STATES),
      bufferOverrides: [{ min: 0, max: 480, buffer: 10 }],
    });
  }
}
