import {
  allowSetDealerValue,
  setDealerValueOnProspectButtonVisible,
  userCanModify,
} from '@app/vehicle/record/model/rules/access';
import {
  APPRAISAL_STATUSES,
  Auction_Status,
  MarketplaceListingStatus,
} from '@app/vehicle/record/model/codes';
import {
  isArchived,
  isExpired,
  isPromised,
  isProspect,
  isPurchased,
} from '@app/vehicle/record/model/rules/kind';
import { CtaActionValue } from './cta-action-value';
import type { CtaRuleContext } from './cta-rule-context';

/** What pages let users do with a vehicle beside the actions of the column. */
export const PageAction = {
  Assign: 'assign',
  ChangeDealership: 'changeDealership',
  SetReportValue: 'setReportValue',
  RequestPhotos: 'requestPhotos',
  InviteDealers: 'inviteDealers',
  Relist: 'relist',
} as const;
export type PageAction = (typeof PageAction)[keyof typeof PageAction];

type Rule = (context: CtaRuleContext) => boolean;

export const isSoldOnMarketplace = (appraisal: CtaRuleContext['appraisal']): boolean =>
  appraisal?.marketplace_status === MarketplaceListingStatus.SOLD;

export const isListed = (appraisal: CtaRuleContext['appraisal']): boolean =>
  appraisal?.marketplace_status === MarketplaceListingStatus.ACTIVE;

/** By instant offer. */
export const isTaken = (appraisal: CtaRuleContext['appraisal']): boolean =>
  appraisal?.status === APPRAISAL_STATUSES.ACCEPTED;

const { MarketplaceAutomationCompleteSale: COMPLETE_SALE } = CtaActionValue;

/** They bind the seller, while a dealer may buy a listed vehicle at any moment. */
const BINDING: readonly (CtaActionValue | PageAction)[] = [
  CtaActionValue.AcceptCurrentOffer,
  CtaActionValue.MarketplaceAutomationAcceptOffer,
  COMPLETE_SALE,
];

const SALES: readonly (CtaActionValue | PageAction)[] = [
  PageAction.InviteDealers,
  PageAction.Relist,
  CtaActionValue.AcceptCurrentOffer,
  CtaActionValue.GetOffer,
  CtaActionValue.MarketplaceAutomationAcceptOffer,
  CtaActionValue.RefreshOffer,
  CtaActionValue.SendToDiaMarket,
  CtaActionValue.SendToIas,
  CtaActionValue.SendToInventory,
  CtaActionValue.SendToSmartAuction,
  CtaActionValue.ShareOnMarketplace,
];

export const isSale = (action: CtaActionValue | PageAction): boolean => SALES.includes(action);

/** Nobody offers or sells a vehicle again that is sold or about to be. */
export function sellsTwice(
  action: CtaActionValue | PageAction,
  { appraisal, isSalePending }: CtaRuleContext,
): boolean {
  const isSold = isSoldOnMarketplace(appraisal);
  const isBinding = BINDING.includes(action);
  if (isBinding && isListed(appraisal)) return true;
  // A new listing is refused by its form, which says why.
  if (isTaken(appraisal) && (isBinding || action === PageAction.Relist)) return true;
  // The sale that is pending is the one that it completes.
  if (action === COMPLETE_SALE) return isSold;
  return (isSold || isSalePending) && isSale(action);
}

/** What a seller decides about an automated offer depends on its state: a closed appraisal can be sold. */
const inSaleState =
  (state: string): Rule =>
  ({ saleState }) =>
    saleState === state;

const ofListing =
  (action: CtaActionValue | PageAction): Rule =>
  ({ listingRights }) =>
    !!listingRights[action];

const mayStart: Rule = ({ appraisal, vexaUser }) =>
  setDealerValueOnProspectButtonVisible(vexaUser?.profile, appraisal, true);

/** Once the vehicle is bought, or sold on, its customer hears of no better offer. */
export const mayRaise = ({ appraisal, vexaUser }: CtaRuleContext): boolean =>
  allowSetDealerValue(appraisal, vexaUser) &&
  !isPurchased(appraisal) &&
  !isSoldOnMarketplace(appraisal);

/** For all that no list offers: links and buttons of the pages lead there. */
export const pageRules: Partial<Record<CtaActionValue | PageAction, Rule>> = {
  // Prospects are read-only until somebody starts them, as this does.
  [PageAction.Assign]: (context) =>
    isProspect(context.appraisal)
      ? context.appraisal?.dealeruuid === context.vexaUser?.profile.dealer.uuid && mayStart(context)
      : !context.isReadOnly,
  [PageAction.ChangeDealership]: ({ appraisal, isReadOnly, vexaUser }) =>
    !isReadOnly &&
    !!vexaUser?.profile.allow_group_appraisals &&
    (appraisal?.status ?? APPRAISAL_STATUSES.NONE) === APPRAISAL_STATUSES.NONE,
  [PageAction.SetReportValue]: ({ appraisal, isReadOnly }) => !isReadOnly && !isPromised(appraisal),
  [PageAction.RequestPhotos]: (context) =>
    !isArchived(context.appraisal) &&
    !!context.appraisal?.originOfferCode &&
    !!context.vexaUser?.profile.enable_consumer_requests_to_send_photos &&
    // The customer of a colleague or of another dealership hears from them alone.
    (mayStart(context) || userCanModify(context.appraisal, context.vexaUser?.profile)),
  [PageAction.InviteDealers]: ofListing(PageAction.InviteDealers),
  [PageAction.Relist]: ofListing(PageAction.Relist),
  [CtaActionValue.RemoveFromMarketplace]: ofListing(CtaActionValue.RemoveFromMarketplace),

  [CtaActionValue.SendToSmartAuction]: ({ isReadOnly }) => !isReadOnly,
  [CtaActionValue.IncreaseOffer]: (context) => !context.isReadOnly && mayRaise(context),
  [CtaActionValue.SetDealerValue]: mayStart,
  [CtaActionValue.ConvertProspectToAppraisal]: mayStart,
  [CtaActionValue.ConvertAuctionToAppraisal]: ({ appraisal, isReadOnly }) =>
    !isReadOnly && appraisal?.auction?.status === Auction_Status.AUCTION,
  // An archived offer can be made anew, too.
  [CtaActionValue.RefreshOffer]: ({ appraisal, isInventoryContext, vexaUser }) =>
    !isInventoryContext && isExpired(appraisal) && userCanModify(appraisal, vexaUser?.profile),
  [CtaActionValue.MarketplaceAutomationAcceptOffer]: inSaleState('pending'),
  [CtaActionValue.MarketplaceAutomationCancelOffer]: inSaleState('accepted'),
  [COMPLETE_SALE]: inSaleState('accepted'),
};
