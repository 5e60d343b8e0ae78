/*
 * Types for one appraisal in a list, in two stages. The first is what the back end sends: apart
 * from the id its fields may be missing, and most of them may also be null, so a reader has to
 * allow for both. The second adds texts and flags that are ready to show, and there the added
 * fields are required, though some texts may still be null. These are types alone, so nothing is
 * checked at run time.
 */
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';

type Text = string | null;
type Amount = number | null;

/**
 * Shared by the dealership, which adds a name to it, and by the location.
 */
interface Place {
  city?: Text;
  state?: Text;
}

/** An appraisal as the back end lists it. What no shown column needs may be missing. */
export interface AppraisalRow {
  id: number;
  type?: Amount;
  archived?: LooseFlag;
  status?: Amount;
  vin?: Text;
  vehicle?: { year?: number | Text; make?: Text; model?: Text; style?: Text } | null;
  mileage?: Amount;
  /** Whether the reading is in miles. */
  is_miles?: LooseFlag;
  consumer?: { firstName?: Text; lastName?: Text; email?: Text; phone?: Text } | null;
  salesPerson?: { name?: Text; contactEmail?: Text; contactPhone?: Text; role?: Text } | null;
  dealership?: (Place & { name?: Text }) | null;
  location?: Place | null;
  trade_offer_price?: Amount;
  advancedBid?: Amount;
  userOfferPrice?: Amount;
  trade?: Amount;
  market?: Amount;
  target_retail?: Amount;
  purchase_price?: Amount;
  suppressConsumerInfo?: LooseFlag;
  pushedToCrm?: LooseFlag;
  voi?: LooseFlag;
  isOptin?: LooseFlag;
  isLowMIleage?: LooseFlag;
  isInHVMS?: LooseFlag;
  pushedToIas?: LooseFlag;
  pushedToVauto?: LooseFlag;
  cross_shop?: LooseFlag;
  is_acquired?: LooseFlag;
  badVhr?: LooseFlag;
  sourceLogo?: Text;
  source?: Text;
  serviceLane?: LooseFlag;
  attribution_source?: Text;
  appraisal_origin?: Text;
  logistic_status?: Amount;
  service_date?: Text;
  partnerType?: Amount;
  pricingType?: Text;
  image?: Text;
  /**
   * Comes as a number or as text, so convert it before you compare or sort.
   */
  age?: number | Text;
  tags?: { name: string }[] | null;
  carfax_icon?: Text;
  carproofUrl?: Text;
  autocheck_status?: number | Text;
  kestrin_status?: Amount;
}

/** A row with the texts that its columns show. */
export interface AppraisalListRecord extends AppraisalRow {
  typeLabel: Text;
  valueDisplay: string;
  properties: string[];
  odometerDisplay: Text;
  vehicleCityState: Text;
  valueHasBeenIncreased: boolean;
  logisticsStatusDisplay: Text;
  serviceDateMmDdYy: Text;
  partnerTypeDisplay: Text;
}
