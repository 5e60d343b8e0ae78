/*
 * Chooses the text that tells why an action is no longer on offer. `obstacleIn` goes through
 * `OBSTACLES` from the top and takes the first row that covers the action and holds for the
 * record, so the order of the rows is part of the rules. It gives a text even where nothing is in
 * the way; ask it only once the action is known to be off.
 */
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_STATUSES, Auction_Status } from '@app/vehicle/record/model/codes';
import { isAppraisal, isArchived, isExpired } from '@app/vehicle/record/model/rules/kind';
import { CtaActionValue } from './cta-action-value';
import { PageAction, isListed, isSoldOnMarketplace, isTaken } from './page-actions';

type Action = CtaActionValue | PageAction;

interface Obstacle {
  /** For all actions unless it names some. */
  of?: readonly Action[];
  /**
   * Only truthiness counts, so a row may return the field itself, such as an id or a URL.
   */
  stands(appraisal: Appraisal): unknown;
  text: string;
}

/**
 * Ends the search for the actions of its row. Inviting dealers for an archived appraisal thus
 * gives "listingChanged", as the row for "archived" comes later.
 */
const ALWAYS = () => true;

const SALE_STEPS: readonly Action[] = [
  CtaActionValue.MarketplaceAutomationAcceptOffer,
  CtaActionValue.MarketplaceAutomationCompleteSale,
];

/** What somebody else has done in the meantime, most telling first. */
const OBSTACLES: readonly Obstacle[] = [
  { of: SALE_STEPS, stands: isSoldOnMarketplace, text: 'sold' },
  { of: SALE_STEPS, stands: isListed, text: 'listed' },
  { of: [...SALE_STEPS, PageAction.Relist], stands: isTaken, text: 'offerAccepted' },
  {
    of: [...SALE_STEPS, CtaActionValue.MarketplaceAutomationCancelOffer],
    stands: ALWAYS,
    text: 'offerDecided',
  },
  {
    of: [
      CtaActionValue.MarketplaceAutomationEditBid,
      CtaActionValue.MarketplaceAutomationWithdrawBid,
    ],
    stands: ALWAYS,
    text: 'bidOver',
  },
  {
    of: [CtaActionValue.MarketplaceAutomationManualBid],
    stands: ({ manual_bid_id: id }) => id,
    text: 'bidPlaced',
  },
  {
    of: [PageAction.InviteDealers, PageAction.Relist, CtaActionValue.RemoveFromMarketplace],
    stands: ALWAYS,
    text: 'listingChanged',
  },
  {
    of: [
      CtaActionValue.IncreaseOffer,
      CtaActionValue.MarkAsPurchased,
      CtaActionValue.MarkPurchasedConsumerAcceptsOffer,
      CtaActionValue.SetDealerValue,
    ],
    // A price of 0 or null doesn't count as a purchase; the search goes on to the general rows.
    stands: ({ purchase_price: price }) => price,
    text: 'purchased',
  },
  {
    of: [CtaActionValue.ConvertProspectToAppraisal, CtaActionValue.ConvertAuctionToAppraisal],
    // An appraisal without an auction counts as started too, since its undefined status differs
    // from `AUCTION`.
    stands: (appraisal) =>
      isAppraisal(appraisal) && appraisal.auction?.status !== Auction_Status.AUCTION,
    text: 'started',
  },
  {
    of: [CtaActionValue.SendToLogistics],
    stands: ({ logistics_widget_url: url }) => url,
    text: 'transportOrdered',
  },
  { stands: isArchived, text: 'archived' },
  { stands: isTaken, text: 'offerAccepted' },
  { stands: ({ status }) => status === APPRAISAL_STATUSES.REJECTED, text: 'offerRejected' },
  { stands: isSoldOnMarketplace, text: 'sold' },
  { stands: isExpired, text: 'offerExpired' },
  { stands: isListed, text: 'listed' },
  { of: [CtaActionValue.SendToInventory], stands: ALWAYS, text: 'inInventory' },
];

/** Why an action that was on offer isn't any more, in words for whoever has just confirmed it. */
export function obstacleIn(action: Action, appraisal: Appraisal): string | Translatable {
  const obstacle = OBSTACLES.find(
    ({ of, stands }) => (!of || of.includes(action)) && stands(appraisal),
  );
  // Reached when no row fits, for instance when the record shows no cause.
  if (!obstacle) return 'cta.notOnOffer';
  // Both values go along with each text, whichever row was found.
  return new Translatable(`cta.obstacle.${obstacle.text}`, {
    name: appraisal.sales_person_name ?? '',
    price: dollarDisplay(appraisal.purchase_price),
  });
}
