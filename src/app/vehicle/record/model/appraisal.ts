import type { TrimVin } from '@app/core/platform/vin';
import type {
  APPRAISAL_DISPOSITION,
  AppraisalOrigin,
  AppraisalType,
  Auction_Status,
  DeclineReason,
  DefectType,
  PurchaseHorizon,
  ServiceStatusKey,
  TimeOfDay,
  WarrantyKey,
} from './codes';
import type { ObdScanRecord } from './obd-scan';
import type { OfferOutcome } from './offer-outcome';
import type { Photo } from './photo';

/** The back ends send flags as numbers; some of the client's own are booleans. */
export type Flag = 0 | 1;
export type LooseFlag = Flag | boolean | null;

export interface VehicleColor {
  /** 1 stands for an unknown colour. */
  id: number | null;
  color: string | null;
  hexcode: string | null;
  adj: number;
}

export interface DisclosureDetails {
  comment: string;
  /** Null: the vehicle's own amount applies. A number was typed by the dealer. */
  amount: number | null;
}

export interface DisclosureEntry {
  value: Flag | null;
  details: DisclosureDetails;
}

/** Element 0 of a checklist category's list. */
export type DisclosureMap = Record<string, DisclosureEntry>;

export interface DefectPhoto {
  key: Photo;
  data?: string;
  filename?: string;
}

export interface DefectRecord {
  type: DefectType;
  defect: {
    /** The damaged part. Wheel damage has none. */
    type?: string;
    side?: string;
    svgElemId?: string;
    pics: DefectPhoto[];
  };
  /** The fault, or the fault, " - " and the sub-fault. */
  issue: string;
  location: string;
  /** Null: what the vehicle's table says. */
  amt: number | null;
  comment?: string;
  minor?: LooseFlag;
  refObj?: { fault: string };
}

export interface PanelRecord {
  desc?: string;
  /** Text while it comes straight from the amount field. Null: what the vehicle's table says. */
  amount: number | string | null;
  thumb_img?: string | null;
  org_img?: string | null;
  imageid?: number | string | null;
}

export interface AppraisalAuction {
  address: string | null;
  city: string | null;
  date: string | null;
  id: number | string | null;
  lane: string | null;
  name: string | null;
  postal_code: string | null;
  run: string | null;
  source: string | null;
  state: string | null;
  status: Auction_Status;
}

export type ServiceStatusValues = Partial<Record<ServiceStatusKey | WarrantyKey, Flag>> & {
  reasonFlunkedShop?: string;
};

export type BookId = 'bb' | 'cbb' | 'kbb' | 'mmr' | 'nada';

/** What the user last chose in one guidebook. */
export interface GuidebookChoice {
  trim?: string | number | null;
  /** The appraised trim that the book's was chosen for: with another one, it counts no longer. */
  trimGid?: string | number | null;
  /** The first entry is the saved area. */
  area?: string[];
  condition?: string | null;
  grade?: number | string | null;
}

export interface CustomQuestion {
  question: string;
  answer?: 'Yes' | 'No';
  explanation?: string;
}

/** What the appraisal knows of the person who offers the vehicle, and of the deal. */
export interface AppraisalCustomerFields extends Pick<
  OfferOutcome,
  'appraisal_status' | 'is_acquired' | 'purchase_price' | 'status_reason'
> {
  firstname?: string | null;
  lastname?: string | null;
  phone?: string | number | null;
  email?: string | null;
  address1?: string | null;
  city?: string | null;
  state?: string | null;
  zip?: string | null;
  customNotes?: string | null;
  appraisal_disposition?: APPRAISAL_DISPOSITION | null;
  appraisal_origin?: AppraisalOrigin | null;
  lost?: unknown;
  lostReasons?: unknown[];
  isinterestednewvehicle?: string | number | null;
  replVehicleStatus?: string | null;
  ryear?: string | null;
  rmake?: string | null;
  rmodel?: string | null;
  rstyle?: string | null;
  /** The panel also offers 2 and 10, which no other code names. */
  expect_transact_months?: PurchaseHorizon | 2 | 10;
  best_time_to_contact?: TimeOfDay;
  makingpaymenttype?: string | null;
  makingPaymentTypeValue?: unknown;
  makingPaymentLoanAmountRemaining?: number | string | null;
  makingPaymentLeaseMonthlyPayment?: number | string | null;
  makingPaymentLeaseMonthsRemaining?: number | string | null;
  makingPaymentLoanPayoffAmount?: number | null;
  customQuestions?: CustomQuestion[];
  priceReviewVote?: Flag | null;
  priceReviewReason?: DeclineReason | null;
  priceReviewFeedback?: string | null;
  priceReviewFeedbackPrice?: string | null;
  priceReviewFeedbackDate?: string | null;
  lease_loan_id?: string | null;
  lease_end_date?: string | null;
  redemptionCode?: string | null;
  service_date?: string | null;
  service_order_number?: string | null;
  service_reason?: string | null;
}

/**
 * The appraisal as the vehicle-data back end stores it. The record is open: fields that are not
 * named here are carried along and sent back unchanged.
 */
export interface Appraisal extends AppraisalCustomerFields, OfferOutcome {
  // Identity and kind
  /** Null or absent until the back end has created the appraisal. */
  id?: number | null;
  report_id?: number | string | null;
  type?: AppraisalType | null;
  /** 1 for an appraisal, 0 for a prospect. */
  isStartedAppraisal?: Flag | null;
  /** Mostly an `AttributionSource`, compared exactly. */
  attribution_source?: string | null;
  source?: string | null;
  serviceLane?: Flag;
  priorAppraisalId?: number | null;
  isClone?: Flag;
  isReadOnly?: boolean;
  archived?: Flag;
  isUserArchived?: LooseFlag;
  appraisaldate?: string | null;
  updated?: string | null;
  leaddate?: string | null;

  // Vehicle
  vin?: string | null;
  generatedVin?: TrimVin | null;
  /** A number from the vehicle, a text after a trim change: compare with `sameGid`. */
  gid?: number | string | null;
  guid?: number | string | null;
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  option_list?: string | null;
  kbbVehicleId?: unknown;
  odometer?: number | null;
  is_miles?: Flag | null;
  odometer_adj?: number | null;
  lowMileage?: Flag;
  keyfobb?: 0 | 1 | 2 | '3+' | null;
  color?: VehicleColor | null;
  intColor?: VehicleColor | null;
  grade?: number | null;
  gradeAdj?: number | null;
  isDetailedCondition?: Flag | null;
  vehicle_images?: Photo[];
  guidebookChoices?: Partial<Record<BookId, GuidebookChoice>>;

  // People and dealer
  user_id?: number | null;
  sales_person?: number | null;
  sales_person_name?: string | null;
  salesPersonImgUrl?: string | null;
  contact_name?: string | null;
  contact_phone?: string | null;
  contact_email?: string | null;
  contact_cellphone_verified?: LooseFlag;
  dealer?: string | null;
  dealerId?: number | null;
  dealeruuid?: string | null;
  dealer_address?: string | null;
  dealer_email?: string | null;
  dealer_contact_phone?: number | null;
  dealerInfo?: {
    image?: string | null;
    image_thumb?: string | null;
    profile_picture_id?: number | string | null;
  };
  dealerNote?: string | null;
  dealerNoteEnabled?: LooseFlag;
  consumer?: { firstName?: string | null; lastName?: string | null };

  // Prices and offers
  vehicleBasePrice?: number | null;
  vehicleMarketBasePrice?: number | null;
  trade?: number | null;
  market?: number | null;
  originalOffer?: number | null;
  targetRetail?: number | null;
  tradeDeskVehicleBasePrice?: number | null;
  uploadedPhotoIncentive?: number | null;
  hasUploadedPhotoIncentive?: LooseFlag;
  /** By how much the dealer raised the offer over the instant offer. */
  advanceBid?: number | null;
  advancedBidExpireDate?: string | null;
  user_offer_price?: number | null;
  user_offer_price_enabled?: LooseFlag;
  suppressConsumerPrice?: LooseFlag;
  pricingType?: 'gp' | 'ranged' | null;
  low_offer?: number | null;
  high_offer?: number | null;
  originOfferCode?: string | null;
  expireDate?: string | null;
  oemName?: string | null;
  oemGtpPrice?: number | null;
  oemExpiration?: string | null;
  initial_offer_price?: number | null;
  consumerReportUrl?: string | null;
  hasManualDisclosureAdjustment?: Flag;

  // Condition
  hasMechanicalIssues2?: DisclosureMap[] | null;
  hasLightsAdjustment2?: DisclosureMap[] | null;
  hasAfterMarketAdj2?: DisclosureMap[] | null;
  hasDisclosuresAdj2?: DisclosureMap[] | null;
  defect_list?: DefectRecord[];
  damagePanels?: PanelRecord[] | null;
  repairedPanels?: PanelRecord[] | null;
  damagedPanelSliderValue?: number | null;
  repairedPanelSliderValue?: number | null;
  /** Tread left on each tire: 2, 1 or 0, null when it was not stated. */
  frontLeftAxleTire?: number | null;
  frontRightAxleTire?: number | null;
  rearLeftAxleTire?: number | null;
  rearRightAxleTire?: number | null;
  hasBadVhr?: Flag | null;
  vhrClaimDamage?: number | null;
  vhrAdjustment?: number | null;
  carfax_icon?: string | null;
  autocheck_status?: number | string | null;
  carproofUrl?: string | null;
  carproofReportType?: number | null;
  service_status?: ServiceStatusValues | null;
  obd2?: ObdScanRecord | null;
  obd?: { scan_id?: number | string | null } | null;
  lastScanDate?: string | null;
  location?: {
    lat?: number | null;
    lon?: number | null;
    fromScanner?: Flag;
    city?: string | null;
    state?: string | null;
  } | null;

  // Notes and links
  inventory_item_id?: number | string | null;
  driveway_appraisal_id?: number | string | null;
  comments?: string | null;
  private_note?: string | null;
  recon_note?: string | null;
  tags?: { name: string; [field: string]: unknown }[];
  auction?: AppraisalAuction | null;
}

/** Told by the data service when the open appraisal gets another trim. */
export interface TrimChange {
  gid: string | null;
  appraisalId: number | null;
  webmodel: string | null;
  generatedVin: TrimVin | null;
  style: string | null;
  /** The user picked the trim. */
  userChange: boolean;
}
