import type { Type } from '@angular/core';

export type LazyComponent = () => Promise<Type<unknown>>;

/** What draws the views of the action column, by the names that `CtaView` gives. A view is a line. */
export const registeredComponents = {
  ActionSyncingContentComponent: () =>
    import('@app/trade/offers/progress/action-syncing-content.component').then(
      (file) => file.ActionSyncingContentComponent,
    ),
  AdjustmentsContentComponent: () =>
    import('@app/trade/offers/adjustments-content.component').then(
      (file) => file.AdjustmentsContentComponent,
    ),
  ConsumerOfferLowMessageComponent: () =>
    import('@app/trade/offers/purchase/consumer-offer-low-message.component').then(
      (file) => file.ConsumerOfferLowMessageComponent,
    ),
  GetOfferContentComponent: () =>
    import('@app/trade/offers/get-offer/get-offer-content.component').then(
      (file) => file.GetOfferContentComponent,
    ),
  GetOfferTransportationSelectContentComponent: () =>
    import('@app/trade/offers/get-offer/get-offer-transportation-select-content.component').then(
      (file) => file.GetOfferTransportationSelectContentComponent,
    ),
  HvmsCreateDealerContentComponent: () =>
    import('../hvms/hvms-create-dealer-content.component').then(
      (file) => file.HvmsCreateDealerContentComponent,
    ),
  IncreaseOfferMessageContentComponent: () =>
    import('@app/trade/offers/raise/increase-offer-message-content.component').then(
      (file) => file.IncreaseOfferMessageContentComponent,
    ),
  IncreaseOfferPricingContentComponent: () =>
    import('@app/trade/offers/raise/increase-offer-pricing-content.component').then(
      (file) => file.IncreaseOfferPricingContentComponent,
    ),
  InventorySidebarMaComponent: () =>
    import('@app/automation/sidebar/inventory-sidebar-ma.component').then(
      (file) => file.InventorySidebarMaComponent,
    ),
  InventorySidebarMainComponent: () =>
    import('@app/inventory/sidebar/inventory-sidebar-main.component').then(
      (file) => file.InventorySidebarMainComponent,
    ),
  ManageMarketplaceListingComponent: () =>
    import('@app/trade/offers/marketplace/manage-marketplace-listing.component').then(
      (file) => file.ManageMarketplaceListingComponent,
    ),
  MarkAsPurchasedContentComponent: () =>
    import('@app/trade/offers/purchase/mark-as-purchased-content.component').then(
      (file) => file.MarkAsPurchasedContentComponent,
    ),
  MarketplaceAutomationAddEditManualBidComponent: () =>
    import('@app/trade/offers/manual-bid/marketplace-automation-add-edit-manual-bid.component').then(
      (file) => file.MarketplaceAutomationAddEditManualBidComponent,
    ),
  MarketplaceAutomationManualBidDetailsComponent: () =>
    import('@app/trade/offers/manual-bid/marketplace-automation-manual-bid-details.component').then(
      (file) => file.MarketplaceAutomationManualBidDetailsComponent,
    ),
  MarketplaceBuyerStartComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-buyer-start.component').then(
      (file) => file.MarketplaceBuyerStartComponent,
    ),
  MarketplaceInactiveListingComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-inactive-listing.component').then(
      (file) => file.MarketplaceInactiveListingComponent,
    ),
  MarketplacePrivateContactSelectContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-private-contact-select-content.component').then(
      (file) => file.MarketplacePrivateContactSelectContentComponent,
    ),
  MarketplacePurchaseConfirmationContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-purchase-confirmation-content.component').then(
      (file) => file.MarketplacePurchaseConfirmationContentComponent,
    ),
  MarketplacePurchaseDetailsContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-purchase-details-content.component').then(
      (file) => file.MarketplacePurchaseDetailsContentComponent,
    ),
  MarketplaceShareDetailsContentComponent: () =>
    import('@app/trade/offers/marketplace/marketplace-share-details-content.component').then(
      (file) => file.MarketplaceShareDetailsContentComponent,
    ),
  SendCustomerRequestContentComponent: () =>
    import('@app/trade/offers/messages/send-customer-request-content.component').then(
      (file) => file.SendCustomerRequestContentComponent,
    ),
  SendToDiaMarketConfirmationContentComponent: () =>
    import('../sends/send-to-dia-market-confirmation-content.component').then(
      (file) => file.SendToDiaMarketConfirmationContentComponent,
    ),
  SendToHvmsContentComponent: () =>
    import('../hvms/send-to-hvms-content.component').then(
      (file) => file.SendToHvmsContentComponent,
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
  SendToLogisticsConfirmationContentComponent: () =>
    import('../logistics/send-to-logistics-confirmation-content.component').then(
      (file) => file.SendToLogisticsConfirmationContentComponent,
    ),
  SendToLogisticsFormContentComponent: () =>
    import('../logistics/send-to-logistics-form-content.component').then(
      (file) => file.SendToLogisticsFormContentComponent,
    ),
  SendToSmartAuctionContentComponent: () =>
    import('@app/trade/offers/purchase/send-to-smart-auction-content.component').then(
      (file) => file.SendToSmartAuctionContentComponent,
    ),
  SendToVautoConfirmationContentComponent: () =>
    import('../sends/send-to-vauto-confirmation-content.component').then(
      (file) => file.SendToVautoConfirmationContentComponent,
    ),
  SetDealerValueContentComponent: () =>
    import('@app/trade/offers/raise/set-dealer-value-content.component').then(
      (file) => file.SetDealerValueContentComponent,
    ),
  ShareOnMarketplaceAgreementContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-agreement-content.component').then(
      (file) => file.ShareOnMarketplaceAgreementContentComponent,
    ),
  ShareOnMarketplaceAudienceContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-audience-content.component').then(
      (file) => file.ShareOnMarketplaceAudienceContentComponent,
    ),
  ShareOnMarketplaceDealerReviewContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-dealer-review-content.component').then(
      (file) => file.ShareOnMarketplaceDealerReviewContentComponent,
    ),
  ShareOnMarketplaceFormContentComponent: () =>
    import('@app/trade/offers/marketplace/share-on-marketplace-form-content.component').then(
      (file) => file.ShareOnMarketplaceFormContentComponent,
    ),
} satisfies Record<string, LazyComponent>;

export type RegisteredName = keyof typeof registeredComponents;
