/*
 * Maps the component name that a CtaView carries to a function that loads the component. Each
 * value wraps a dynamic import, so a view's code is requested when its function is called and not
 * when this map is loaded. The renderer of the action column looks names up here and awaits the
 * class, while isViewBuilt checks the same keys to tell whether a view may be led to. The map is
 * thus both the loader and the list of the views that exist, and adding or removing an entry
 * changes both.
 */
import type { Type } from '@angular/core';
import type { CtaView } from '../engine/cta-view';

/**
 * A call starts the load and resolves to the component class; a failed load rejects, so the caller
 * has to catch it. A module that has loaded once is kept by the module loader, which makes later
 * calls cheap. For a name that isn't in the map there is no function to call, and the renderer
 * then works with an empty set.
 */
export type LazyComponent = () => Promise<Type<unknown>>;

/** What draws the views of the action column, by the names that `CtaView` gives. A view is a line. */
export const registeredComponents: Readonly<Record<string, LazyComponent>> = {
  // The key must match the component name in CtaView letter for letter: the Record type takes any
  // string, so a misspelt key still compiles. The import resolves to the whole module, hence the
  // step that picks the class from it.
  ActionSyncingContentComponent: () =>
    import('@app/offers/progress/action-syncing-content.component').then(
      (file) => file.ActionSyncingContentComponent,
    ),
  // The landing view is loaded on demand as well. A static import of its class would pull it, with
  // all that it imports, into whatever loads this map, action-views included.
  AdjustmentsContentComponent: () =>
    import('./adjustments-content.component').then((file) => file.AdjustmentsContentComponent),
  GetOfferContentComponent: () =>
    import('@app/offers/get-offer/get-offer-content.component').then(
      (file) => file.GetOfferContentComponent,
    ),
  GetOfferTransportationSelectContentComponent: () =>
    import('@app/offers/get-offer/get-offer-transportation-select-content.component').then(
      (file) => file.GetOfferTransportationSelectContentComponent,
    ),
  ManageMarketplaceListingComponent: () =>
    import('@app/offers/marketplace/manage-marketplace-listing.component').then(
      (file) => file.ManageMarketplaceListingComponent,
    ),
  MarketplaceAutomationAddEditManualBidComponent: () =>
    import('@app/offers/manual-bid/marketplace-automation-add-edit-manual-bid.component').then(
      (file) => file.MarketplaceAutomationAddEditManualBidComponent,
    ),
  MarketplaceAutomationManualBidDetailsComponent: () =>
    import('@app/offers/manual-bid/marketplace-automation-manual-bid-details.component').then(
      (file) => file.MarketplaceAutomationManualBidDetailsComponent,
    ),
  MarketplaceBuyerStartComponent: () =>
    import('@app/offers/marketplace/marketplace-buyer-start.component').then(
      (file) => file.MarketplaceBuyerStartComponent,
    ),
  MarketplaceInactiveListingComponent: () =>
    import('@app/offers/marketplace/marketplace-inactive-listing.component').then(
      (file) => file.MarketplaceInactiveListingComponent,
    ),
  MarketplacePrivateContactSelectContentComponent: () =>
    import('@app/offers/marketplace/marketplace-private-contact-select-content.component').then(
      (file) => file.MarketplacePrivateContactSelectContentComponent,
    ),
  MarketplacePurchaseConfirmationContentComponent: () =>
    import('@app/offers/marketplace/marketplace-purchase-confirmation-content.component').then(
      (file) => file.MarketplacePurchaseConfirmationContentComponent,
    ),
  MarketplacePurchaseDetailsContentComponent: () =>
    import('@app/offers/marketplace/marketplace-purchase-details-content.component').then(
      (file) => file.MarketplacePurchaseDetailsContentComponent,
    ),
  MarketplaceShareDetailsContentComponent: () =>
    import('@app/offers/marketplace/marketplace-share-details-content.component').then(
      (file) => file.MarketplaceShareDetailsContentComponent,
    ),
  // The path has to stay a literal. The bundler reads it at build time to find the code to split
  // off, and a path put together from the key at run time would leave it without a definite file.
  SendToDiaMarketConfirmationContentComponent: () =>
    import('../sends/send-to-dia-market-confirmation-content.component').then(
      (file) => file.SendToDiaMarketConfirmationContentComponent,
    ),
  SendToIasConfirmationContentComponent: () =>
    import('../sends/send-to-ias-confirmation-content.component').then(
      (file) => file.SendToIasConfirmationContentComponent,
    ),
  SendToInventoryContentComponent: () =>
    import('../inventory-push/send-to-inventory-content.component').then(
      (file) => file.SendToInventoryContentComponent,
    ),
  SendToInventoryReadOnlyContentComponent: () =>
    import('../inventory-push/send-to-inventory-read-only-content.component').then(
      (file) => file.SendToInventoryReadOnlyContentComponent,
    ),
  SendToVautoConfirmationContentComponent: () =>
    import('../sends/send-to-vauto-confirmation-content.component').then(
      (file) => file.SendToVautoConfirmationContentComponent,
    ),
  ShareOnMarketplaceAgreementContentComponent: () =>
    import('@app/offers/marketplace/share-on-marketplace-agreement-content.component').then(
      (file) => file.ShareOnMarketplaceAgreementContentComponent,
    ),
  ShareOnMarketplaceAudienceContentComponent: () =>
    import('@app/offers/marketplace/share-on-marketplace-audience-content.component').then(
      (file) => file.ShareOnMarketplaceAudienceContentComponent,
    ),
  // Without this entry isViewBuilt would answer false for a CtaView that names this component, and
  // isActionBuilt would in turn refuse an action that begins with that view.
  ShareOnMarketplaceDealerReviewContentComponent: () =>
    import('@app/offers/marketplace/share-on-marketplace-dealer-review-content.component').then(
      (file) => file.ShareOnMarketplaceDealerReviewContentComponent,
    ),
  ShareOnMarketplaceFormContentComponent: () =>
    import('@app/offers/marketplace/share-on-marketplace-form-content.component').then(
      (file) => file.ShareOnMarketplaceFormContentComponent,
    ),
};

/** False while nobody has written the view yet: nothing may lead there then. */
export const isViewBuilt = ({ component }: CtaView): boolean => component in registeredComponents;
