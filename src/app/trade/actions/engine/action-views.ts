/*
 * Connects actions with the views that serve them, and with the areas whose code they need. The
 * map of first views is read in both directions: forwards for where an action begins, and
 * backwards by `actionsOf`, which adds the later steps from a second map keyed by view. An empty
 * answer from `actionsOf` has a meaning of its own: the view sends nothing, so it holds no entries
 * to lose and needs no permission. A view that belongs to an action must therefore stand in one of
 * the two maps.
 */
import { CtaActionValue } from './cta-action-value';
import type { CtaNeighbours } from './cta-neighbours';
import { CtaViewId } from './cta-view-id';

/** Actions that begin with a view of their own. */
export const actionViews: Partial<Record<CtaActionValue, CtaViewId>> = {
  [CtaActionValue.MarketplaceAutomationEditBid]: CtaViewId.MarketplaceAutomationAddEditManualBid,
  [CtaActionValue.MarketplaceAutomationManualBid]: CtaViewId.MarketplaceAutomationAddEditManualBid,
  [CtaActionValue.SetDealerValue]: CtaViewId.SetDealerValue,
  [CtaActionValue.SendToHvms]: CtaViewId.SendToHvms,
  [CtaActionValue.SendToLogistics]: CtaViewId.SendToLogisticsConfirmation,
  [CtaActionValue.SendToIas]: CtaViewId.SendToIasConfirmation,
  [CtaActionValue.SendToVauto]: CtaViewId.SendToVautoConfirmation,
  [CtaActionValue.SendToDiaMarket]: CtaViewId.SendToDiaMarketConfirmation,
  [CtaActionValue.SendToSmartAuction]: CtaViewId.SendToSmartAuction,
  [CtaActionValue.SendToInventory]: CtaViewId.SendToInventory,
  [CtaActionValue.SendCustomerRequest]: CtaViewId.SendCustomerRequest,
  [CtaActionValue.PurchaseOnMarketplace]: CtaViewId.MarketplacePurchaseConfirmation,
  [CtaActionValue.MarkAsPurchased]: CtaViewId.MarkAsPurchased,
  [CtaActionValue.MarkPurchasedConsumerAcceptsOffer]: CtaViewId.MarkAsPurchased,
};

/** Further views of an action, and those of actions that begin in another way. */
const furtherViews: Partial<Record<CtaViewId, CtaActionValue>> = {
  [CtaViewId.GetOfferConfirm]: CtaActionValue.GetOffer,
  [CtaViewId.GetOfferTransportationSelect]: CtaActionValue.GetOffer,
  [CtaViewId.HvmsCreateDealer]: CtaActionValue.SendToHvms,
  [CtaViewId.IncreaseOfferPricing]: CtaActionValue.IncreaseOffer,
  [CtaViewId.IncreaseOfferMessage]: CtaActionValue.IncreaseOffer,
  [CtaViewId.SendToLogisticsFormContent]: CtaActionValue.SendToLogistics,
  [CtaViewId.ShareOnMarketplaceDealerReview]: CtaActionValue.ShareOnMarketplace,
  [CtaViewId.ShareOnMarketplaceAudience]: CtaActionValue.ShareOnMarketplace,
  [CtaViewId.ShareOnMarketplaceForm]: CtaActionValue.ShareOnMarketplace,
  [CtaViewId.MarketplacePrivateContactSelect]: CtaActionValue.ShareOnMarketplace,
  [CtaViewId.ShareOnMarketplaceAgreement]: CtaActionValue.ShareOnMarketplace,
};

/** The actions that a view serves. Without one it only shows something. */
export function actionsOf(view: CtaViewId): CtaActionValue[] {
  // `Object.keys` is typed as plain strings, hence the cast.
  const values = Object.keys(actionViews) as CtaActionValue[];
  // Keyed by view, so a later step can belong to one action only, while a first view may be shared
  // by several.
  const further = furtherViews[view];
  // `MarkAsPurchased` yields two actions, as two begin there. `SendToLogisticsFormContent` matches
  // no first view and yields `SendToLogistics` from the second map. The fallback to an empty list
  // matters, since `concat(undefined)` would append an undefined entry and the list would no
  // longer be empty.
  return values.filter((value) => actionViews[value] === view).concat(further ?? []);
}

/** Actions that another area begins: they can be chosen once its code is there. */
export const actionNeighbours: Partial<Record<CtaActionValue, keyof CtaNeighbours>> = {
  [CtaActionValue.GetOffer]: 'instantOffer',
  [CtaActionValue.MarketplaceAutomationAcceptOffer]: 'automationSale',
  [CtaActionValue.MarketplaceAutomationCancelOffer]: 'automationSale',
  [CtaActionValue.MarketplaceAutomationCompleteSale]: 'automationSale',
  [CtaActionValue.MarketplaceAutomationWithdrawBid]: 'manualBids',
  [CtaActionValue.ShareOnMarketplace]: 'marketplace',
  [CtaActionValue.ManageMarketplaceListing]: 'marketplace',
};
