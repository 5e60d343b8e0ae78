/*
 * Fills a grid cell with the auction status icon for the record's appraisal; while there is no
 * record, the icon gets undefined and is still rendered.
 */
import { Component } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AppraisalAuctionStatusIconComponent } from './appraisal-auction-status-icon.component';

@Component({
  selector: 'auction-vehicles-type',
  imports: [AppraisalAuctionStatusIconComponent],
  template: `<appraisal-auction-status-icon [auctionRecordAppraisal]="record()?.appraisal" />`,
})
export class AuctionVehiclesTypeComponent extends BaseGridCellComponent<AuctionVehicle> {}
