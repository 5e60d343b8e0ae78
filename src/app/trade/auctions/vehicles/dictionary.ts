import type { ComponentDictionary } from '@app/ui/grid/list/component-dictionary';
import { AuctionVehicleFilterComponents } from '../filters/dictionary';
import { AuctionVehicleGridTileComponent } from './auction-vehicle-grid-tile.component';
import { AuctionVehiclesMobileRowComponent } from './auction-vehicles-mobile-row.component';
import { AuctionVehiclesStatusCellComponent } from './auction-vehicles-status-cell.component';
import { AuctionVehiclesTypeComponent } from './auction-vehicles-type.component';

/** What the lists of auction vehicles call by name. */
export const auctionVehicleComponents: ComponentDictionary = {
  ...AuctionVehicleFilterComponents,
  AuctionVehicleGridTileComponent,
  AuctionVehiclesMobileRowComponent,
  AuctionVehiclesStatusCellComponent,
  AuctionVehiclesTypeComponent,
};
