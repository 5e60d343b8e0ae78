import type { Flag, LooseFlag } from './appraisal';
import {
  APPRAISAL_STATUSES,
  AppraisalOutcome,
  MarketplaceListingStatus,
  type OfferType,
  type TradeDeskStatus,
} from './codes';

type Id = number | string | null;

/** What may become of an offer: nothing yet. The next one for the same vehicle begins so. */
export const NOTHING_YET = {
  // Taken by the customer
  status: APPRAISAL_STATUSES.NONE as APPRAISAL_STATUSES,
  offerType: null as OfferType | null,
  offerCode: null as string | null,
  /** Sent by some replies in place of `offerCode`. */
  offer_code: null as string | null,
  offerExpired: 0 as LooseFlag,
  offer_accepted: 0 as Flag,
  dealerAccepted: 0 as LooseFlag,
  tradeDeskStatus: null as TradeDeskStatus | null,
  titleStatus: null as number | null,
  vehicleGrounded: 0 as Flag,
  transportation_pickup: 0 as Flag,
  dropoff_location_id: null as Id,
  vehicle_grounded: null as string | null,

  // What the dealership says of the deal
  appraisal_status: AppraisalOutcome.OPEN as AppraisalOutcome,
  status_reason: null as unknown,

  // Bought, and offered to others
  is_acquired: 0 as Flag,
  purchase_price: null as number | null,
  ma_offer_potential_id: null as Id,
  hasMaOfferInProcessingOrCompleteStatus: false,
  manual_bid_id: null as Id,
  marketplace_status: MarketplaceListingStatus.NO_LISTING as MarketplaceListingStatus,

  // Sent to other systems
  pushedToCrm: 0 as Flag,
  pushedToIas: 0 as Flag,
  pushedToVauto: 0 as Flag,
  pushedToDiaMarket: 0 as Flag,
  pushedToSmartAuction: 0 as Flag,
  hvms_report_url: null as string | null,
  logistic_status: null as number | null,
  logistics_order_url: null as string | null,
  logistics_widget_url: null as string | null,
};

export type OfferOutcome = Partial<typeof NOTHING_YET>;
