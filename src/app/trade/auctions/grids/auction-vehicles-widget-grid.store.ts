/*
 * Builds the grid set-up for a compact table of auction vehicles that resemble the open
 * appraisal's. It starts from the configuration of the global vehicle search and replaces the id,
 * columns, filters and most display options. The starting filters are read from the appraisal
 * store at the moment configProps runs, so the appraisal has to be loaded before the configuration
 * is built.
 */
import { Injectable, inject } from '@angular/core';
import { toStringOrNull } from '@app/core/utils/texts';
import { GridConfigProps, GridDisplayType } from '@app/ui/grid/model/config';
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
    // Spread first into the result, so that each key named after it wins. As options is replaced
    // whole, the inherited table settings are spread once more inside it, or they would be lost.
    const global = super.configProps();
    // The one column serves all three screen widths, so the widget looks alike on each.
    const row = [AuctionVehicleColumnId.MOBILE_ROW];
    const { vehicle } = this.appraisalStore.getState();
    // A missing vin reaches similarTo as null, not undefined.
    const { vin, gid } = this.appraisalStore.getAppraisal();
    return {
      ...global,
      id: AuctionGridId.WIDGET,
      columnDefinitions: [this.columns.mobileRow()],
      defaultColumns: { desktop: row, tablet: row, mobile: row },
      columnSelectors: null,
      filterSections: [],
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: this.filters.buildDefatultSearchControlsFiltersByIds([
          Id.YEAR,
          Id.MAKE,
          Id.MODEL,
          Id.LOCATION,
          Id.SIMILAR_VEHICLES,
          Id.GUID,
        ]),
      },
      initialFilters: {
        ...this.similarTo(vin ?? null, toStringOrNull(gid)),
        [Id.GUID]: [toStringOrNull(vehicle?.guid)],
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
}
