/*
 * Loads the components of the action column on demand, by name. A map links each component name to
 * a function that imports the file of that component, so code is fetched when its view is first
 * wanted and not with the column. The helper around the map makes the compiler compare each key
 * with the exports of the module it imports, and `loadComponent` relies on this when it reads the
 * export by the same name. A new view therefore needs a line whose key is spelled exactly like the
 * exported class.
 */
import type { Type } from '@angular/core';

/** Each file holds the component after which its line is named. */
const filesOf = <
  Files extends { [Name in keyof Files]: () => Promise<Record<Name, Type<unknown>>> },
>(
  files: Files,
): Files => files;

/** What draws the views of the action column, by the names that `CtaView` gives. A view is a line. */
export const registeredComponents = filesOf({
  // The import stands inside a function because a bare `import()` would start loading as soon as
  // the map is built. The path has to be a literal, so that the bundler can split the file off and
  // the compiler can check its exports.
  ActionSyncingContentComponent: () =>
    import('@app/trade/offers/progress/action-syncing-content.component'),
  AdjustmentsContentComponent: () => import('@app/trade/offers/adjustments-content.component'),
  ConsumerOfferLowMessageComponent: () =>
    import('@app/trade/offers/purchase/consumer-offer-low-message.component'),
  GetOfferContentComponent: () => import('@app/trade/offers/get-offer/get-offer-content.component'),
  GetOfferTransportationSelectContentComponent: () =>
    import('@app/trade/offers/get-offer/get-offer-transportation-select-content.component'),
  HvmsCreateDealerContentComponent: () => import('../hvms/hvms-create-dealer-content.component'),
  IncreaseOfferMessageContentComponent: () =>
    import('@app/trade/offers/raise/increase-offer-message-content.component'),
  IncreaseOfferPricingContentComponent: () =>
    import('@app/trade/offers/raise/increase-offer-pricing-content.component'),
  InventorySidebarMaComponent: () =>
    import('@app/automation/sidebar/inventory-sidebar-ma.component'),
  InventorySidebarMainComponent: () =>
    import('@app/inventory/sidebar/inventory-sidebar-main.component'),
  ManageMarketplaceListingComponent: () =>
    import('@app/trade/offers/marketplace/manage-marketplace-listing.component'),
  MarkAsPurchasedContentComponent: () =>
    import('@app/trade/offers/purchase/mark-as-purchased-content.component'),
  MarketplaceAutomationAddEditManualBidComponent: () =>
    import('@app/trade/offers/manual-bid/marketplace-automation-add-edit-manual-bid.component'),
  MarketplaceAutomationManualBidDetailsComponent: () =>
    import('@app/trade/offers/manual-bid/marketplace-automation-manual-bid-details.component'),
  MarketplacePrivateContactSelectContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-private-contact-select-content.component'),
  MarketplacePurchaseConfirmationContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-purchase-confirmation-content.component'),
  MarketplaceShareDetailsContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-share-details-content.component'),
  SendCustomerRequestContentComponent: () =>
    import('@app/trade/offers/messages/send-customer-request-content.component'),
  SendToDiaMarketConfirmationContentComponent: () =>
    import('../sends/send-to-dia-market-confirmation-content.component'),
  SendToHvmsContentComponent: () => import('../hvms/send-to-hvms-content.component'),
  SendToIasConfirmationContentComponent: () =>
    import('../sends/send-to-ias-confirmation-content.component'),
  SendToInventoryContentComponent: () =>
    import('../inventory-push/send-to-inventory-content.component'),
  SendToInventoryReadOnlyContentComponent: () =>
    import('../inventory-push/send-to-inventory-read-only-content.component'),
  SendToLogisticsConfirmationContentComponent: () =>
    import('../logistics/send-to-logistics-confirmation-content.component'),
  SendToLogisticsFormContentComponent: () =>
    import('../logistics/send-to-logistics-form-content.component'),
  SendToSmartAuctionContentComponent: () =>
    import('@app/trade/offers/purchase/send-to-smart-auction-content.component'),
  SendToVautoConfirmationContentComponent: () =>
    import('../sends/send-to-vauto-confirmation-content.component'),
  SetDealerValueContentComponent: () =>
    import('@app/trade/offers/raise/set-dealer-value-content.component'),
  ShareOnMarketplaceAgreementContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-agreement-content.component'),
  ShareOnMarketplaceAudienceContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-audience-content.component'),
  ShareOnMarketplaceDealerReviewContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-dealer-review-content.component'),
  ShareOnMarketplaceFormContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-form-content.component'),
});

/**
 * Follows from the map, so a new line extends it without further work. The names stay exact
 * because the helper returns the type it was given and not a widened record.
 */
export type RegisteredName = keyof typeof registeredComponents;

/**
 * Uses the name twice, first to pick the import and then to pick the export:
 * 'AdjustmentsContentComponent' loads adjustments-content.component and returns its member
 * `AdjustmentsContentComponent`. A file that can't be loaded rejects the promise, which the caller
 * has to handle.
 */
export async function loadComponent(name: RegisteredName): Promise<Type<unknown>> {
  // For a name known only at run time the result is a union of module types, and no name is a
  // member of them all. As a partial record of all names it can be read by any of them.
  const file: Partial<Record<RegisteredName, Type<unknown>>> = await registeredComponents[name]();
  // The cast takes away the `undefined` that the partial record adds; the check on the map has
  // already shown that the export exists.
  return file[name] as Type<unknown>;
}
