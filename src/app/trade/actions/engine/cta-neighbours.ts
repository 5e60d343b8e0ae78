/*
 * Loads the services that the actions need from other areas and hands them out by name. The table
 * of loaders pairs each name with a dynamic import; load() runs them side by side, and the
 * injector turns each class that arrives into an instance. The instances gather in one signal,
 * which get() reads, so a computed value or template that asks for a neighbour is worked out again
 * when it comes in. Until load() has brought it, get() answers undefined and the caller must cope
 * with that.
 */
import { Injectable, Injector, type Signal, Type, inject, signal } from '@angular/core';
import type { CtaPermissions, ListingRights, ManualBidsState } from './cta-rule-context';

/** What the actions need of other areas. Each type names a service that the area provides in root. */
export interface CtaNeighbours {
  marketplace: {
    readonly emissions: Signal<unknown>;
    readonly listingId: number | string | null;
    getPermittedActions(): CtaPermissions;
    getListingRights(): ListingRights;
    onAppraisalLanding(
      appraisalId: number | null | undefined,
      vin: string | null | undefined,
      listingId: string | null | undefined,
    ): unknown;
    handleShareCTASelection(): unknown;
  };
  inventoryPush: {
    readonly emissions: Signal<unknown>;
    getState(): { pushEnabled: boolean };
    fetchVehiclePushEvent(vin: string | null | undefined): unknown;
  };
  manualBids: {
    readonly emissions: Signal<unknown>;
    getState(): ManualBidsState;
    withdrawBid(): unknown;
  };
  instantOffer: {
    handleGetOfferCtaClick(): unknown;
    onAppraisalLanding(): unknown;
  };
  ineligibleOffer: { onAppraisalLanding(): unknown };
  chat: {
    readonly mayStartChat: Signal<boolean>;
    startChat(appraisalId: number | null | undefined): unknown;
  };
  /** The list's row of the open appraisal. */
  appraisalRow: { updatePushedToCrm(): void };
  automationSale: {
    getOfferState(): string | null;
    /** Answers the updated offer. */
    completeSale(makeReportLink: () => Promise<string>): Promise<unknown>;
  };
}

type NeighbourName = keyof CtaNeighbours;

/** Their code comes with the action column, not with the page. */
const loaders: { [Name in NeighbourName]: () => Promise<Type<CtaNeighbours[Name]>> } = {
  // The mapped type demands a loader for every name in the interface, and the class it yields must
  // fit the shape declared there. A service that renames one of these methods therefore stops
  // compiling here.
  instantOffer: () =>
    import('@app/trade/offers/get-offer/instant-offer.store').then(
      (file) => file.InstantOfferStore,
    ),
  ineligibleOffer: () =>
    import('@app/trade/offers/get-offer/ineligible-offer.service').then(
      (file) => file.IneligibleOfferService,
    ),
  automationSale: () =>
    import('@app/automation/sidebar/automation-sale.service').then(
      (file) => file.AutomationSaleService,
    ),
  inventoryPush: () =>
    import('../inventory-push/inventory-push.service').then((file) => file.InventoryPushService),
  manualBids: () =>
    import('@app/trade/offers/manual-bid/ma-manual-bid-state.service').then(
      (file) => file.MaManualBidStateService,
    ),
  marketplace: () =>
    import('@app/trade/marketplace/store/marketplace.service').then(
      (file) => file.MarketplaceService,
    ),
  appraisalRow: () =>
    import('@app/appraisal/list/store/grid-actions.service').then(
      (file) => file.AppraisalGridActionsService,
    ),
  chat: () => import('@app/people/chat/store/chat.service').then((file) => file.ChatService),
};

@Injectable({ providedIn: 'root' })
export class CtaNeighboursService {
  private readonly injector = inject(Injector);
  /**
   * Replaced by a new object on each arrival, never changed in place: a signal that is given the
   * same object again notifies nobody.
   */
  private readonly loaded = signal<Partial<CtaNeighbours>>({});

  /** Settles when all are there. One that can't be loaded leaves the others working. */
  async load(): Promise<void> {
    await Promise.allSettled(
      (Object.keys(loaders) as NeighbourName[]).map((name) => this.loadOne(name)),
    );
  }

  get<Name extends NeighbourName>(name: Name): CtaNeighbours[Name] | undefined {
    return this.loaded()[name];
  }

  private async loadOne<Name extends NeighbourName>(name: Name): Promise<void> {
    const type = await loaders[name]();
    // Asked after the import, because two overlapping calls of load() can both wait for the same
    // name. From here on nothing is awaited, so the later one finds the entry and stops.
    if (!type || this.get(name)) return;
    const neighbour = this.injector.get(type);
    this.loaded.update((loaded) => ({ ...loaded, [name]: neighbour }));
  }
}
