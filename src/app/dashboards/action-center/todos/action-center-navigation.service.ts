/*
 * Leads from a to-do item to the list behind it, and tells beforehand whether that list may be
 * opened. doNav asks canOpen, which checks the item's page against the user's rights and the
 * chosen dealership, and then runs the handler found under the group and item names. The handlers
 * turn the item into filters and pass them to NavService. PAGES and navMap share their item names,
 * so an item that opens anything but the active appraisals needs an entry in both.
 */
import { Injectable, inject } from '@angular/core';
import type { Params } from '@angular/router';
import {
  AppraisalListFilter,
  DEALERSHIP_FILTER_ALL_VALUE,
} from '@app/appraisal/list/model/filters';
import { ALL_OFFERS } from '@app/automation/lists/list-query';
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { InventoryListFilterId } from '@app/inventory/list/inventory-list-ids';
import { MaFilterParam } from '@app/trade/automated-offers/model/codes';
import { InventoryPhotoStatus } from '@app/vehicle/inventory-item/inventory-photo-status';
import { APPRAISAL_DISPOSITION, AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { ActionCenterService } from '../action-center.service';

const { DISPOSITION, SALES_ASSOCIATE, AGE, DEALERSHIP } = AppraisalListFilter;
/**
 * Disposition and outcome go into the one DISPOSITION filter, joined by a comma.
 */
const OPEN_PROSPECTS = `${APPRAISAL_DISPOSITION.Prospect},${AppraisalOutcome.OPEN}`;
const PENDING_PROSPECTS = `${APPRAISAL_DISPOSITION.Prospect},${AppraisalOutcome.PENDING}`;

/** The lists behind the items; all others are counted in the list of appraisals. */
const PAGES: Readonly<Record<string, string>> = {
  needs_assignment: '/report/prospects',
  service_drive: '/report/serviceDrive',
  driveway_appraisal: '/driveway/invites',
  needs_photos: '/inventory-list',
  doi_45: '/inventory-list',
  trending: '/inventory-list',
  pending_new_offer: '/report/offers',
  accept_offers: '/marketplace-automation/lists/selling',
  inspect: '/marketplace-automation/lists/selling',
  manual_bid_overbid: '/marketplace-automation/lists/wholesaleManualBids',
};

/** The list starts from its default filters, not from those of the last visit. */
const exactly = (filters: Params): Params => ({ exactListFilters: true, ...filters });

/**
 * The values travel as one comma-separated string, while the subtype is the same for both items
 * that use this.
 */
const inventoryOf = (type: string, values: string): Params => ({
  [InventoryListFilterId.INVENTORY_ANALYTICS_TYPE]: type,
  [InventoryListFilterId.INVENTORY_ANALYTICS_SUBTYPE]: 'current',
  [InventoryListFilterId.INVENTORY_ANALYTICS_VALUES]: values,
});

/** Opens the list that a to-do counts, filtered to the same records. */
@Injectable({ providedIn: 'root' })
export class ActionCenterNavigationService {
  private readonly navService = inject(NavService);
  private readonly vexaService = inject(VexaService);
  private readonly actionCenter = inject(ActionCenterService);

  /**
   * Each entry is a function, so the profile id and the dealership are read when the item is
   * opened. Plain filter objects would keep what was known when this service was created.
   */
  private readonly navMap: Readonly<Record<string, Readonly<Record<string, () => unknown>>>> = {
    prospects: {
      needs_assignment: () => this.handleProspectNav({ [DISPOSITION]: OPEN_PROSPECTS }),
      // Goes to the active appraisals rather than the prospects, although it stands in the group
      // of prospects. That is why it needs no entry in PAGES: the default page there fits.
      assigned_to_me: () =>
        this.handleAppraisalNav({
          [SALES_ASSOCIATE]: this.vexaService.userProfileId(),
          [DISPOSITION]: OPEN_PROSPECTS,
        }),
      service_drive: () => this.handleServiceDriveNav(),
    },
    appraisals: {
      pending: () => this.handleAppraisalNav({ [DISPOSITION]: PENDING_PROSPECTS }),
      open: () => this.handleAppraisalNav({ [DISPOSITION]: OPEN_PROSPECTS }),
      acquired_last_30: () =>
        this.handleAppraisalNav({
          [AGE]: 'LAST_30_DAYS',
          [DISPOSITION]: APPRAISAL_DISPOSITION.Acquisition,
        }),
      driveway_appraisal: () => this.handleDrivewayAppraisalNav(),
    },
    inventory: {
      needs_photos: () =>
        this.handleInventoryNav({
          [InventoryListFilterId.PHOTOS_STATUS]: String(InventoryPhotoStatus.NO_PHOTOS),
        }),
      doi_45: () => this.handleInventoryNav(inventoryOf('dom', '60,75,90,105,120,135')),
      trending: () => this.handleInventoryNav(inventoryOf('mds', '15,30,45')),
    },
    instant_cash_offer: {
      pending_new_offer: () => this.handleOffersNav(),
    },
    marketplace_automation: {
      accept_offers: () => this.handleMaSellingNav('pending'),
      inspect: () => this.handleMaSellingNav('accepted'),
      manual_bid_overbid: () => this.handleMaManualBidsNav(),
    },
  };

  /**
   * Checks the right again, so a caller needn't have asked canOpen first. A group or item without
   * a handler is passed over without an error.
   */
  doNav(groupName: string, itemName: string): void {
    if (this.canOpen(itemName)) this.navMap[groupName]?.[itemName]?.();
  }

  /** Whether there is a list of the records that the item counts, and the user may open it. */
  canOpen(itemName: string): boolean {
    const { user } = this.vexaService;
    const { currentDealerId } = this.actionCenter;
    const page = PAGES[itemName] ?? '/report/active';
    // Without a chosen dealership the user counts as looking at their own. The profile's id is
    // made a string to match the chosen one: "12" equals a profile id of 12. With "15" chosen
    // instead, needs_photos can't be opened, but service_drive still can if the user has the right
    // to its page.
    const isOwn = !currentDealerId || currentDealerId === String(user?.profile.dealer.id);
    // Only the lists of appraisals show those of other dealerships.
    return mayOpen(user, page) && (isOwn || page.startsWith('/report/'));
  }

  private handleProspectNav(filters: Params) {
    return this.openAppraisals(AppraisalListTypeId.PROSPECTS, filters);
  }

  private handleAppraisalNav(filters: Params) {
    return this.openAppraisals(AppraisalListTypeId.ACTIVE, filters);
  }

  /**
   * Sends no filter of its own; openAppraisals still adds the dealership.
   */
  private handleServiceDriveNav() {
    return this.openAppraisals(AppraisalListTypeId.SERVICE_DRIVE);
  }

  private handleOffersNav() {
    return this.openAppraisals(AppraisalListTypeId.OFFERS);
  }

  /** The lists would otherwise keep the dealership last looked at there. */
  private openAppraisals(listId: string, filters: Params = {}) {
    // The dealership is spread in after the other filters, so it wins over one passed in by a
    // handler. With null or undefined the value for all dealerships is sent, which replaces an
    // earlier choice in the list.
    const dealership = this.actionCenter.currentDealerId ?? DEALERSHIP_FILTER_ALL_VALUE;
    return this.navService.goToAppraisalListWithQueryParams(
      listId,
      exactly({ ...filters, [DEALERSHIP]: dealership }),
    );
  }

  private handleDrivewayAppraisalNav() {
    return this.navService.goToDrivewayInvitesList();
  }

  /**
   * No dealership is passed on here, unlike for appraisals. This works together with canOpen,
   * which refuses pages outside /report/ while another dealership is chosen.
   */
  private handleInventoryNav(filters: Params) {
    return this.navService.goToInventoryListWithQueryParams(exactly(filters));
  }

  /**
   * The items accept_offers and inspect share this list and differ only in the offer status.
   */
  private handleMaSellingNav(offerStatus: string) {
    return this.navService.goToMarketplaceAutomationSellersListWithQueryParams(
      exactly({ [MaFilterParam.OFFER_STATUS]: offerStatus }),
    );
  }

  private handleMaManualBidsNav() {
    return this.navService.goToMarketplaceAutomationWholesaleManualBidsListWithQueryParams(
      ALL_OFFERS,
    );
  }
}
