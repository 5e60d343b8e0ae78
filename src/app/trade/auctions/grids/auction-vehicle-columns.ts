/*
 * Defines the columns that the auction grids can show, and which of them a search mode offers.
 * Plain values go through text and cells with their own component through component; both fill in
 * defaults and hand over to the inherited define. The fields are set up once with the service, and
 * a grid store calls the ones it wants, in its own order, while building its configuration. The
 * ids link these definitions to the lists of selectable and default columns.
 */
import { Injectable } from '@angular/core';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import { ColumnProps, ColumnsByScreen, GridCellClass } from '@app/ui/grid/model/config';
import { AuctionSearchMode } from '../model/codes';

/**
 * An id is also the label of its column unless the definition gives another. Note that LANE_RUN
 * has the value 'run', not a name made of both words.
 */
export const AuctionVehicleColumnId = {
  APPR: 'appr',
  VIN: 'vin',
  LANE_RUN: 'run',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  STYLE: 'style',
  ODOMETER: 'odometer',
  PHOTO: 'photo',
  GRADE: 'grade',
  MOBILE_ROW: 'mobileRow',
  AUCTION_DATE: 'auctionDate',
  AUCTION_NAME: 'auctionName',
  AUCTION_LOCATION: 'auctionLocation',
  DISTANCE: 'distance',
  STATUS: 'status',
} as const;

type Overrides = Partial<ColumnProps>;
const Id = AuctionVehicleColumnId;
const uppercase = { bodyCellClass: GridCellClass.uppercase };

/** What the lists of auction vehicles can show of a vehicle. */
@Injectable({ providedIn: 'root' })
export class AuctionVehicleColumns extends BaseColumnFactory {
  mobileRow = this.component(Id.MOBILE_ROW, 'AuctionVehiclesMobileRowComponent', {
    label: 'Mobile Row',
    bodyTdClass: GridCellClass.zeroPadding,
    dragEnabled: false,
  });
  appr = this.component(Id.APPR, 'AppraisalAuctionStatusIconComponent', {
    componentPropsFromPropertyPaths: { auctionRecordAppraisal: 'appraisal' },
    width: '40px',
    bodyTdClass: GridCellClass.zeroPadding,
    dragEnabled: false,
  });
  /**
   * The cell gets isAcquired from the vehicle's is_acquired field. Component columns have no
   * sorting by default, so it is switched on here together with its sort key.
   */
  status = this.component(Id.STATUS, 'AuctionVehiclesStatusCellComponent', {
    label: 'auctions.list.columns.status.label',
    componentPropsFromPropertyPaths: { isAcquired: 'is_acquired' },
    isSortable: true,
    apiSortKey: 'is_acquired',
    width: '100px',
  });
  /**
   * The text on show is a derived value under _ext, so the sort key names the raw fields instead:
   * first the lane, then the run. Other derived columns with a sort key follow the same pattern.
   */
  laneRun = this.text(Id.LANE_RUN, '_ext.laneRunDisplay', '80px', {
    label: 'auctions.list.columns.run.label',
    apiSortKey: 'lane_number,run_number',
  });
  vin = this.text(Id.VIN, 'vin', '172px');
  year = this.text(Id.YEAR, 'year', '68px', { dataType: 'number' });
  make = this.text(Id.MAKE, 'make', '136px', uppercase);
  model = this.text(Id.MODEL, 'model', '124px', { minWidth: '124px', ...uppercase });
  style = this.text(Id.STYLE, 'trim', '143px', uppercase);
  odometer = this.text(Id.ODOMETER, '_ext.odometerDisplayWithUnits', '116px', {
    apiSortKey: 'mileage',
  });
  /**
   * Switches off the sorting that text turns on by default.
   */
  photo = this.text(Id.PHOTO, '_ext.firstPhotoUrlSmall', '80px', {
    dataType: 'image',
    isSortable: false,
    refreshEnabled: true,
  });
  grade = this.text(Id.GRADE, '_ext.gradeDisplay', '72px', {
    dataType: 'number',
    apiSortKey: 'condition_grade_num_decimal',
  });
  auctionName = this.text(Id.AUCTION_NAME, 'auction_location', '200px', {
    label: 'auctions.list.columns.auctionName.label',
  });
  auctionLocation = this.text(Id.AUCTION_LOCATION, 'auction_city_state', '160px', {
    label: 'auctions.list.columns.auctionLocation.label',
    apiSortKey: 'city,province',
  });
  auctionDate = this.text(Id.AUCTION_DATE, '_ext.dateDisplayMmDdYyyyDashed', '110px', {
    label: 'auctions.list.columns.auctionDate.label',
    apiSortKey: 'sale_date',
  });
  distance = this.text(Id.DISTANCE, '_ext.distanceDisplayWithUnits', '100px', {
    label: 'auctions.list.columns.distance.label',
    apiSortKey: 'auction_distance',
  });

  /**
   * A single sale has no use for date, name, place and distance of the sale, which are the same
   * for its whole list. The other modes, global and widget alike, show them after the style,
   * followed by lane and run, and go without the appraisal column. The mobile row is in neither
   * list, so it is not offered for selection.
   */
  getStandardColumnSelectorsByMode(mode: AuctionSearchMode): string[] {
    const { APPR, VIN, LANE_RUN, YEAR, MAKE, MODEL, STYLE, ODOMETER, PHOTO, GRADE, STATUS } = Id;
    if (mode === AuctionSearchMode.SALE) {
      return [APPR, VIN, LANE_RUN, YEAR, MAKE, MODEL, STYLE, ODOMETER, PHOTO, GRADE, STATUS];
    }
    const sale = [Id.AUCTION_DATE, Id.AUCTION_NAME, Id.AUCTION_LOCATION, Id.DISTANCE, LANE_RUN];
    return [PHOTO, VIN, YEAR, MAKE, MODEL, STYLE, ...sale, ODOMETER, GRADE, STATUS];
  }

  /**
   * The tablet gets a copy, so that a change to one list does not reach the other. Mobile shows
   * the one combined row in every mode.
   */
  getDefaultColumnsByMode(mode: AuctionSearchMode): ColumnsByScreen {
    const wide = this.getStandardColumnSelectorsByMode(mode);
    return { desktop: wide, tablet: [...wide], mobile: [Id.MOBILE_ROW] };
  }

  /**
   * The overrides come last and win over the defaults: the photo column ends up with isSortable
   * false, and the status of dataType changes from column to column in the same way.
   */
  private text(id: string, valuePath: string, width: string, others: Overrides = {}) {
    return this.define({ id, label: id, valuePath, width, isSortable: true, ...others });
  }

  /**
   * Sets neither a width nor sorting; a column that needs them passes them in. The component is
   * given by name, so renaming its class means changing the string too.
   */
  private component(id: string, componentName: string, others: Overrides) {
    return this.define({ id, label: id, dataType: 'component', componentName, ...others });
  }
}
