/*
 * Decides which actions a user is offered for a vehicle and whether a given one may be run. The
 * context passes through a few early exits (stock, archive, manual bids); otherwise grants are
 * collected from the appraisal and from the marketplace, and a fixed list turns them into CtaType
 * objects in a steady order. mayRun() asks the same list and then the page rules, which cover
 * actions that start elsewhere on the page. Both entry points apply sellsTwice, so an action that
 * would sell the vehicle again is neither offered nor run. The functions keep no state: the
 * context brings the time and all other input.
 */
import { DealerBranding } from '@app/core/common/branding';
import { ValuationMode } from '@app/core/session/model/codes';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AttributionSource,
} from '@app/vehicle/record/model/codes';
import { userCanModify } from '@app/vehicle/record/model/rules/access';
import {
  isAppraisal,
  isArchived,
  isExpired,
  isGrounded,
  isInOfferReview,
  isOffer,
  isProspect,
  isPurchased,
  isServiceDrive,
  userInAppraisalDealership,
} from '@app/vehicle/record/model/rules/kind';
import { parseDate } from '@app/core/utils/dates';
import { CtaActionValue } from './cta-action-value';
import type { CtaRuleContext, ManualBidsState } from './cta-rule-context';
import { CtaType } from './cta-type';
import { type PageAction, isListed, mayRaise, pageRules, sellsTwice } from './page-actions';

/** Whether each action may be taken, by the keys of the fixed order. */
type Grants = Record<string, unknown>;

/**
 * Membership of this dealer group is the whole condition for sendToSims; no switch of the account
 * is asked.
 */
const SIMS_GROUP = 60;

/** The actions on offer now, always in the same order. */
export function getAvailableActions(context: CtaRuleContext): CtaType[] {
  return actionsOnPage(context).filter(({ value }) => !sellsTwice(value, context));
}

function actionsOnPage(context: CtaRuleContext): CtaType[] {
  const { appraisal } = context;
  // What stands on the lot is for sale, also when its appraisal was archived.
  if (context.isInventoryContext) {
    const isOwn = userInAppraisalDealership(appraisal, context.vexaUser?.profile.dealer.name);
    // An id is required because the appraisal of a vehicle in stock may not be there yet. Stock
    // offers sharing or nothing, whatever else the user may do.
    const maySell = appraisal?.id && isOwn && context.maySell && !isListed(appraisal);
    return maySell ? [CtaType.ShareOnMarketplace] : [];
  }
  if (!appraisal || isArchived(appraisal)) return [];
  if (isManualBidVehicle(appraisal)) {
    // What dealers bid is no business of a customer.
    return context.isConsumerMode ? [] : manualBidActions(appraisal, context.manualBidsState);
  }

  // Spreading false or null adds nothing, so outside dealer mode the marketplace has no say. Its
  // permissions hold even where ownGrants gives none, as a buyer needn't be able to change the
  // appraisal. For a key in both, the marketplace's answer wins.
  const grants = {
    ...ownGrants(appraisal, context),
    ...(context.isDealerMode && context.marketplacePermittedActions),
  };
  return chooseActions(grants, context);
}

/** Whether the user may do this with the vehicle now. */
export function mayRun(action: CtaActionValue | PageAction, context: CtaRuleContext): boolean {
  // Comes first because a page rule might agree to what the list has already dropped.
  if (sellsTwice(action, context)) return false;
  const isOffered = actionsOnPage(context).some(({ value }) => value === action);
  // An action without a page rule gives undefined here, which counts as no.
  return isOffered || !!pageRules[action]?.(context);
}

/** Of another dealership, which takes bids on it. */
export function isManualBidVehicle({
  manual_bid_id: bidId,
  appraisal_origin: origin,
  attribution_source: source,
}: Appraisal): boolean {
  // A bid id is enough by itself. Before there is a bid, origin and source must both point to the
  // automation.
  return (
    !!bidId ||
    (origin === AppraisalOrigin.MARKETPLACE_AUTOMATION &&
      source === AttributionSource.MARKETPLACE_AUTOMATION)
  );
}

function manualBidActions(
  appraisal: Appraisal,
  bids: ManualBidsState | null | undefined,
): CtaType[] {
  // No bid has been made yet, so a first one can be offered once the vehicle in stock is known.
  if (!appraisal.manual_bid_id) {
    return bids?.inventoryId ? [CtaType.MarketplaceAutomationManualBid] : [];
  }
  // The id says that a bid exists but not how it stands, so nothing is offered until its state has
  // loaded.
  if (!bids?.hasLoaded) return [];
  const { MarketplaceAutomationEditBid: edit, MarketplaceAutomationWithdrawBid: withdraw } =
    CtaType;
  const state = bids.bidObject?.state;
  if (state === 'pending') return [edit, withdraw];
  return state === 'outbid' ? [edit] : [];
}

function ownGrants(appraisal: Appraisal, context: CtaRuleContext): Grants {
  // An empty object, not an early end of the list: the marketplace's permissions are still added
  // to it.
  if (!userCanModify(appraisal, context.vexaUser?.profile)) return {};
  if (context.isDealerMode) return dealerGrants(appraisal, context);
  return context.isConsumerMode ? consumerGrants(appraisal, context) : {};
}

function dealerGrants(appraisal: Appraisal, context: CtaRuleContext): Grants {
  const { isReadOnly, isEstimateMode, vexaUser } = context;
  const profile = vexaUser?.profile;
  const dealer = profile?.dealer;
  const isCurrent = !isExpired(appraisal);
  // Asked for the sends that need a complete vehicle. Taking a vehicle back from IAS doesn't ask
  // it, so one that was sent can be withdrawn after its offer has expired.
  const isDetailedWithVin = !!appraisal.vin && !isEstimateMode;

  // Values count by truthiness and aren't all booleans: sendCustomerRequest holds the offer code
  // itself, and a missing dealer leaves undefined, which grants nothing.
  return {
    ...purchaseGrants(appraisal),
    refresh: !isCurrent,
    getOffer:
      !context.isIneligibleForOffer &&
      !isReadOnly &&
      !dealer?.enable_lease_company &&
      awaitsOffer(appraisal) &&
      profile?.enable_ground_and_get_offer &&
      !appraisal.hasManualDisclosureAdjustment,
    sendToHvms: isCurrent && dealer?.hvms_push,
    sendToCrm: mayGoToCrm(appraisal, context),
    sendToIas: !appraisal.pushedToIas && dealer?.ias_allow_sync && isDetailedWithVin && isCurrent,
    removeFromIas: appraisal.pushedToIas && dealer?.ias_allow_sync,
    sendToVauto: dealer?.is_allow_vauto && mayGoToVauto(appraisal, context),
    sendToDiaMarket: !appraisal.pushedToDiaMarket && dealer?.dia_allow_sync && isDetailedWithVin,
    removeFromDiaMarket: appraisal.pushedToDiaMarket && dealer?.dia_allow_sync && !isEstimateMode,
    sendToInventory: !isReadOnly && context.inventoryPushEnabled,
    sendToLogistics:
      profile?.settings.enable_dealer_sending_vehicles_to_halvern &&
      profile.settings.enable_account_sending_vehicles_to_halvern &&
      // Absent means unknown, not "no order yet".
      appraisal.logistics_widget_url === null,
    setDealerValue: mayRaise(context),
    acceptOffer: appraisal.status === APPRAISAL_STATUSES.DEALER_REVIEW && !isOver(context),
    generateDealerConditionReport: profile?.valuation_mode !== ValuationMode.Consumer,
    sendCustomerRequest: dealer?.enable_lease_company && appraisal.originOfferCode,
    sendToSims: dealer?.group?.id === SIMS_GROUP,
  };
}

function consumerGrants(appraisal: Appraisal, context: CtaRuleContext): Grants {
  // Takes over one of the two purchase grants. A vehicle that came neither from the service drive
  // nor from a prospect therefore can't be marked as purchased in front of a customer.
  const { markAsPurchasedConsumerAcceptsOffer } = purchaseGrants(appraisal);
  return {
    markAsPurchasedConsumerAcceptsOffer,
    generateConsumerConditionReport:
      isGrounded(appraisal) || isAppraisal(appraisal) || isOffer(appraisal),
    sendToVauto: mayGoToVauto(appraisal, context),
    sendToCrm: mayGoToCrm(appraisal, context),
  };
}

/**
 * At most one of the two is true, and neither once the vehicle is bought.
 */
function purchaseGrants(appraisal: Appraisal): Grants {
  const isOpen = !isPurchased(appraisal);
  const isFromConsumer = isServiceDrive(appraisal) || isProspect(appraisal);
  return {
    markAsPurchased: !isFromConsumer && isOpen,
    markAsPurchasedConsumerAcceptsOffer: isFromConsumer && isOpen,
  };
}

/** Also one that was grounded for an offer which never came. */
const awaitsOffer = (appraisal: Appraisal): boolean =>
  appraisal.status === APPRAISAL_STATUSES.NONE ||
  (isGrounded(appraisal) && !appraisal.offer_accepted);

/** The offer may have run out while its page was open. */
function isOver({ appraisal, now }: CtaRuleContext): boolean {
  const end = parseDate(appraisal?.expireDate);
  // Without an end date the offer stays open. The end itself is already too late: an offer until
  // 12:00:00 is over at 12:00:00.
  return !!end && end.getTime() <= now;
}

const mayGoToCrm = (appraisal: Appraisal, { vexaUser }: CtaRuleContext): boolean =>
  !!vexaUser?.profile.dealer.has_crm_email && !isInOfferReview(appraisal);

/**
 * The dealership's own switch is left to dealerGrants; consumer mode goes without it.
 */
const mayGoToVauto = (
  appraisal: Appraisal,
  { vexaUser, isEstimateMode }: CtaRuleContext,
): boolean =>
  !!appraisal.vin && !isEstimateMode && !isExpired(appraisal) && !!vexaUser?.profile.send_to_vauto;

function chooseActions(grants: Grants, context: CtaRuleContext): CtaType[] {
  const { PurchaseOnMarketplace, ManageMarketplaceListing, RemoveFromMarketplace } = CtaType;
  // Looks grants up by the action's value, as the marketplace names them. The fixed order uses
  // keys of its own, for instance 'refresh' for an action whose value is 'refreshOffer'.
  const granted = (types: CtaType[]): CtaType[] => types.filter(({ value }) => grants[value]);

  // Tested before the buyer's view, so it decides when both flags are set. In either view the
  // grants from the appraisal have no effect.
  if (context.marketplaceIsManageListingView) return granted([RemoveFromMarketplace]);
  if (context.marketplaceIsBuyerContext) {
    return granted([PurchaseOnMarketplace, ManageMarketplaceListing]);
  }
  return inFixedOrder(context)
    .filter(([key]) => grants[key])
    .map(([, type]) => type);
}

/**
 * The rows set the order on screen, and a grant whose key has no row here is never shown in the
 * ordinary list. Keys must match those of dealerGrants and consumerGrants exactly: they are plain
 * strings, so the compiler doesn't notice a mismatch.
 */
function inFixedOrder({ vexaUser, isTargetTrade }: CtaRuleContext): [key: string, CtaType][] {
  const branding = vexaUser?.profile.dealer.branding;
  const isTavren = branding === DealerBranding.Tavren;
  return [
    ['getOffer', CtaType.GetOffer(branding)],
    ['acceptOffer', CtaType.AcceptCurrentOffer],
    ['sendToInventory', CtaType.SendToInventory],
    ['setDealerValue', CtaType.SetDealerValue],
    ['sendToCrm', CtaType.SendToCrm],
    ['sendToHvms', CtaType.SendToHvms],
    ['sendToLogistics', CtaType.SendToLogistics],
    ['sendToSims', CtaType.SendToSims],
    ['refresh', isTavren ? CtaType.RefreshOfferTavrenUser : CtaType.RefreshOffer],
    ['sendToIas', CtaType.SendToIas],
    ['sendToVauto', CtaType.SendToVauto],
    ['sendToSkelda', CtaType.SendToSkelda],
    ['removeFromIas', CtaType.RemoveFromIas],
    ['sendToDiaMarket', CtaType.SendToDiaMarket],
    ['removeFromDiaMarket', CtaType.RemoveFromDiaMarket],
    ['sendToSmartAuction', CtaType.SendToSmartAuction],
    ['sendCustomerRequest', CtaType.SendCustomerRequest],
    [CtaActionValue.ShareOnMarketplace, CtaType.ShareOnMarketplace],
    [CtaActionValue.PurchaseOnMarketplace, CtaType.PurchaseOnMarketplace],
    [CtaActionValue.ManageMarketplaceListing, CtaType.ManageMarketplaceListing],
    ['generateDealerConditionReport', CtaType.GenerateDealerConditionReport],
    ['generateConsumerConditionReport', CtaType.GenerateAppraisalReport(branding, isTargetTrade)],
    ['markAsPurchased', CtaType.MarkAsPurchased],
    ['markAsPurchasedConsumerAcceptsOffer', CtaType.MarkPurchasedConsumerAcceptsOffer],
  ];
}
