/*
 * Finds the grid store for a search mode, and gives null when no mode is set. The stores are
 * injected together when the resolver is created, not on first use. The Record type makes the
 * compiler ask for a store for each mode.
 */
import { Injectable, inject } from '@angular/core';
import { AuctionSearchMode } from '../model/codes';
import { AuctionGlobalVehicleSearchGridStore } from './auction-global-vehicle-search-grid.store';
import { AuctionSaleVehiclesGridStore } from './auction-sale-vehicles-grid.store';
import { AuctionVehiclesWidgetGridStore } from './auction-vehicles-widget-grid.store';

@Injectable({ providedIn: 'root' })
export class AuctionGridResolver {
  private readonly grids: Record<AuctionSearchMode, AuctionSaleVehiclesGridStore> = {
    SALE: inject(AuctionSaleVehiclesGridStore),
    GLOBAL: inject(AuctionGlobalVehicleSearchGridStore),
    WIDGET: inject(AuctionVehiclesWidgetGridStore),
  };

  resolveGrid(mode?: AuctionSearchMode | null): AuctionSaleVehiclesGridStore | null {
    return mode ? this.grids[mode] : null;
  }
}
