import type { NavService } from '@app/core/navigation/nav.service';
import type { OpenVehicleKind } from '@app/core/navigation/open-vehicle';
import type { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import type { Observable } from 'rxjs';
import { InventoryContexts } from './inventory-workflow-state';
import type { InventoryWorkflowStateService } from './inventory-workflow-state.service';

interface InventoryContext {
  vehicleKind: OpenVehicleKind;
  /** On narrow screens the actions are behind a tab. */
  actionsTab: string;
  goToList: (nav: NavService) => Promise<boolean>;
  /** Stands where a vehicle can't be shown. */
  linkToList: string;
  /** The lists of offers open a vehicle by its VIN alone. */
  fetchOffer?: (offers: MaOfferService, vin: string) => Observable<object>;
  start: (workflow: InventoryWorkflowStateService, item: InventoryItem) => void;
}

/** The ways into a vehicle's pages, and all in which they differ. */
export const INVENTORY_CONTEXTS: Record<InventoryContexts, InventoryContext> = {
  [InventoryContexts.MAIN]: {
    vehicleKind: 'inventory',
    actionsTab: 'actions',
    goToList: (nav) => nav.goToInventoryList(),
    linkToList: 'browseInventory',
    start: (workflow, item) => workflow.initializeForInventoryMain(item),
  },
  [InventoryContexts.MARKETPLACE_AUTOMATION_SELLING]: {
    vehicleKind: 'maSelling',
    actionsTab: 'sellVehicle',
    goToList: (nav) => nav.goToMarketplaceAutomationSellersList(),
    linkToList: 'backToMaSellingList',
    fetchOffer: (offers, vin) => offers.getSellingOffer(vin),
    start: (workflow, item) => workflow.initializeForMaSelling(item),
  },
  [InventoryContexts.MARKETPLACE_AUTOMATION_BUYING]: {
    vehicleKind: 'maBuying',
    actionsTab: 'buyingVehicle',
    goToList: (nav) => nav.goToMarketplaceAutomationBuyersList(),
    linkToList: 'backToMaBuyingList',
    fetchOffer: (offers, vin) => offers.getBuyingOffer(vin),
    start: (workflow, item) => workflow.initializeForMaBuying(item),
  },
};
