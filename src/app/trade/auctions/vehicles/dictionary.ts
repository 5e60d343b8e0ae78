import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AuctionVehicleFilterComponents } from '../filters/dictionary';
import { AppraisalAuctionStatusIconComponent } from './appraisal-auction-status-icon.component';
import { AuctionVehicleGridTileComponent } from './auction-vehicle-grid-tile.component';
import { AuctionVehiclesMobileRowComponent } from './auction-vehicles-mobile-row.component';
import { AuctionVehiclesStatusCellComponent } from './auction-vehicles-status-cell.component';

/** What the lists of auction vehicles call by name. */
export const auctionVehicleComponents: ComponentDictionary = {
  ...AuctionVehicleFilterComponents,
  AppraisalAuctionStatusIconComponent,
  AuctionVehicleGridTileComponent,
  AuctionVehiclesMobileRowComponent,
  AuctionVehiclesStatusCellComponent,
};
