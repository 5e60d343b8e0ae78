/*
 * Tells in which view an action begins and whether it can begin at all. One table lists actions
 * with a view of their own, the other those that a neighbouring area starts, with or without a
 * view. isActionBuilt joins both tables with the map of loadable components and with the caller's
 * knowledge of the neighbours.
 */
import { isViewBuilt } from '../column/registered-components';
import { CtaActionValue } from './cta-action-value';
import type { CtaNeighbours } from './cta-neighbours';
import { CtaView } from './cta-view';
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

/** Actions that another area begins, and the view in which it does. */
const neighbourActions: Partial<
  Record<CtaActionValue, { neighbour: keyof CtaNeighbours; view?: CtaViewId }>
> = {
  [CtaActionValue.GetOffer]: { neighbour: 'instantOffer', view: CtaViewId.GetOfferConfirm },
  [CtaActionValue.MarketplaceAutomationWithdrawBid]: { neighbour: 'manualBids' },
  [CtaActionValue.ShareOnMarketplace]: {
    neighbour: 'marketplace',
    view: CtaViewId.ShareOnMarketplaceDealerReview,
  },
  [CtaActionValue.ManageMarketplaceListing]: {
    neighbour: 'marketplace',
    view: CtaViewId.ManageMarketplaceListing,
  },
};

/** False while the area that an action leads to isn't there yet: nobody should choose it then. */
export function isActionBuilt(
  value: CtaActionValue,
  hasNeighbour: (name: keyof CtaNeighbours) => boolean,
): boolean {
  // The view given with the neighbour wins, and actionViews is the fallback. GetOffer yields
  // instantOffer and GetOfferConfirm; SendToIas has no neighbour and takes SendToIasConfirmation
  // from actionViews; MarketplaceAutomationWithdrawBid yields manualBids and no view.
  const { neighbour, view = actionViews[value] } = neighbourActions[value] ?? {};
  const firstView = CtaView._findById(view);
  // Each half passes when it has nothing to check, so an action without a first view or a
  // neighbour counts as built. For ShareOnMarketplace both must hold: a registered view and the
  // marketplace neighbour.
  return (!firstView || isViewBuilt(firstView)) && (!neighbour || hasNeighbour(neighbour));
}
