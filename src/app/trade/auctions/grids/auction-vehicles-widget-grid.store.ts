import { Injectable, inject } from '@angular/core';
import { toStringOrNull } from '@app/core/utils/texts';
import { GridConfig, GridConfigProps, GridDisplayType } from '@app/ui/grid/model/config';
import type { SearchControls } from '@app/ui/grid/model/search';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionGridFilterId as Id, AuctionGridId } from '../model/codes';
import { AuctionGlobalVehicleSearchGridStore } from './auction-global-vehicle-search-grid.store';
import { AuctionVehicleColumnId } from './auction-vehicle-columns';

/** Vehicles at auctions that are like the open appraisal's. */
@Injectable({ providedIn: 'root' })
export class AuctionVehiclesWidgetGridStore extends AuctionGlobalVehicleSearchGridStore {
  override readonly clearControlsCounter: string = '3';

  private readonly appraisalStore = inject(AppraisalStore);

  protected override configProps(): GridConfigProps {
    const global = super.configProps();
    const row = [AuctionVehicleColumnId.MOBILE_ROW];
    const guid = toStringOrNull(this.appraisalStore.getState().vehicle?.guid);
    return {
      ...global,
      id: AuctionGridId.WIDGET,
      columnDefinitions: [this.columns.mobileRow()],
      defaultColumns: { desktop: row, tablet: row, mobile: row },
      columnSelectors: null,
      filterSections: [],
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: {
          ...this.filters.buildDefatultSearchControlsFiltersByIds([
            Id.YEAR,
            Id.MAKE,
            Id.MODEL,
            Id.LOCATION,
            Id.SIMILAR_VEHICLES,
          ]),
          [Id.GUID]: this.guidFilter(guid),
        },
      },
      options: {
        hideSpinner: true,
        controls: { hasBar: false },
        table: {
          ...global.options?.table,
          headerRowVisibleMobilePortrait: false,
          headerRowVisibleMobileLandscape: false,
          headerRowVisibleTablet: false,
          headerRowVisibleDesktop: false,
          heightCalc: { fixedHeight: 400 },
        },
        pagination: { isEnabled: true },
        tileView: { isEnabled: false },
        displayType: { initialType: GridDisplayType.TABLE },
      },
    };
  }

  override buildInitialControls(config: GridConfig): SearchControls {
    const controls = super.buildInitialControls(config);
    const { vin, gid } = this.appraisalStore.getAppraisal();
    const similar = this.getOverrideSimilarVehiclesInitialValue(vin ?? null, toStringOrNull(gid));
    this.setFiltersToValues(controls, [Id.SIMILAR_VEHICLES], [[similar]]);
    return controls;
  }
}
