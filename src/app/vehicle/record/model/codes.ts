/** Codes that the back ends store. This file imports nothing, so that the local back ends can read it. */

export const APPRAISAL_STATUSES = {
  NONE: 0,
  REJECTED: 5,
  EXPIRED: 10,
  VEHICLE_VERIFIED: 11,
  GROUNDED: 12,
  TRADE_DESK_REVIEW: 13,
  DEALER_REVIEW: 14,
  ACCEPTED: 15,
} as const;
/**
 * Shares its name with the constant above: in a value position the name is the table, in a type
 * position it is the union 0 | 5 | 10 | 11 | 12 | 13 | 14 | 15.
 */
export type APPRAISAL_STATUSES = (typeof APPRAISAL_STATUSES)[keyof typeof APPRAISAL_STATUSES];

/**
 * Compares strictly, so the numbers 13 and 14 pass while the text "13" doesn't. A caller that
 * holds the status as text has to convert it first.
 */
export const isOfferReviewStatus = (status: unknown): boolean =>
  status === APPRAISAL_STATUSES.TRADE_DESK_REVIEW || status === APPRAISAL_STATUSES.DEALER_REVIEW;

/**
 * Compares as text, so both 12 and "12" count as grounded. Null and undefined become "null" and
 * "undefined" and give false.
 */
export const isGroundedStatus = (status: unknown): boolean =>
  String(status) === String(APPRAISAL_STATUSES.GROUNDED);

/**
 * Counts from 1, so a set type is truthy, unlike the tables here whose first member is 0.
 */
export const AppraisalType = { LEAD: 1, APPRAISAL: 2, PROSPECT: 3, SERVICE_DRIVE: 4 } as const;
export type AppraisalType = (typeof AppraisalType)[keyof typeof AppraisalType];

/**
 * OPEN is 0 and therefore falsy: a plain truthiness test can't tell an open appraisal from one
 * without an outcome.
 */
export const AppraisalOutcome = { OPEN: 0, WON: 1, LOST: 2, PENDING: 3 } as const;
export type AppraisalOutcome = (typeof AppraisalOutcome)[keyof typeof AppraisalOutcome];

/**
 * The values, not the capitalised member names, are the ids of the choices and part of their label
 * keys, so a changed value needs a changed text key too.
 */
export const APPRAISAL_DISPOSITION = {
  Prospect: 'prospect',
  Disposal: 'disposal',
  Acquisition: 'acquisition',
} as const;
export type APPRAISAL_DISPOSITION =
  (typeof APPRAISAL_DISPOSITION)[keyof typeof APPRAISAL_DISPOSITION];
/**
 * A second name for the same union, so the two can be assigned to each other freely.
 */
export type AppraisalDisposition = APPRAISAL_DISPOSITION;

/**
 * The member name can't be derived from the value by changing case: START_APPRAISAL stands for
 * 'startAppraisal', for instance. Go through the table.
 */
export const AppraisalOrigin = {
  AUCTIONS: 'auctions',
  IMPORT: 'import',
  INVENTORY: 'inventory',
  MARKETPLACE_AUTOMATION: 'marketplaceAutomation',
  QUILLON: 'quillon',
  REFRESH: 'refresh',
  START_APPRAISAL: 'startAppraisal',
  START_CONSUMER_APPRAISAL: 'startConsumerAppraisal',
  SERVICE_LANE: 'serviceLane',
  LUMBRA: 'lumbra',
} as const;
export type AppraisalOrigin = (typeof AppraisalOrigin)[keyof typeof AppraisalOrigin];

/** Compared exactly as stored, capitals and blanks included. */
export const AttributionSource = {
  AAA: 'AAA',
  QUORVANE_APPRAISER: 'Quorvane Appraiser',
  ACV: 'acv',
  ADESA: 'adesa',
  AFG: 'AFG',
  ALGOL: 'ALGol',
  AUCTION: 'auction',
  AUCTION_SOURCE: 'auction_source',
  AUCTION_EDGE: 'auctionedge',
  AUTO_REMARKETERS: 'autoremarketers',
  AUTOOMBRIN: 'autoombrin',
  BACKLOTCARS: 'backlotcars',
  CARGURUS: 'cargurus',
  CARMAX: 'carmax',
  CAROFFER: 'caroffer',
  DEALER_WEBSITE: 'Dealer Website',
  DEALER_CENTER: 'dealercenter',
  EBAY: 'ebay',
  EBLOCK: 'eblock',
  EDGE_PIPELINE: 'edgepipeline',
  FACEBOOK: 'facebook',
  FLEX_CAFE: 'flexCafe',
  IAS: 'ias',
  MANHEIM: 'manheim',
  MARKETPLACE_AUTOMATION: 'marketplaceAutomation',
  OVE: 'ove',
  PRIVATE_SELLER: 'Private Seller',
  SERVICE: 'service',
  SERVICE_LANE: 'serviceLane',
  SERVICE_DRIVE: 'service drive',
  TOLVAN_APPRAISAL: 'tolvan appraisal',
  SHOWROOM: 'showroom',
  SMART_AUCTION: 'smartauction',
  OMBRIN_API: 'ombrin_api',
  OMBRIN_CA: 'ombrin.ca',
  OMBRIN_REV: 'ombrinev',
  OMBRINR_REV: 'ombrinrev',
  PALVERO: 'palvero',
  PALVERO_DOT_COM: 'palvero.com',
  VAN: 'van',
  VAUTO: 'vauto',
  VELOCICAST: 'velocicast',
} as const;
/**
 * A union of the exact spellings, so the compiler rejects 'Carmax' where 'carmax' is meant.
 * 'service', 'serviceLane' and 'service drive' are three separate sources.
 */
export type AttributionSource = (typeof AttributionSource)[keyof typeof AttributionSource];

/** Lead sources offered when an appraisal is started. */
export const AppraisalAttribution = {
  ServiceLane: 'serviceLane',
  AUCTION: 'auction',
  Acquisition: 'acquisition',
  SERVICE_DRIVE: 'service',
  SHOWROOM: 'showroom',
  CUSTOM: 'custom',
  TRADE: 'trade',
  LEASE_RETURN: 'leaseReturn',
  VEHICLE_VALUATION: 'vehicleValuation',
  PURCHASE: 'purchase',
} as const;
/**
 * Not interchangeable with AttributionSource, even where member names agree: SERVICE_DRIVE is
 * 'service' here but 'service drive' there.
 */
export type AppraisalAttribution = (typeof AppraisalAttribution)[keyof typeof AppraisalAttribution];

/**
 * APPRAISAL is 2 here as it is in AppraisalType, but AUCTION shares 1 with LEAD there. A bare
 * number means nothing without its table.
 */
export const Auction_Status = { NONE: 0, AUCTION: 1, APPRAISAL: 2 } as const;
export type Auction_Status = (typeof Auction_Status)[keyof typeof Auction_Status];

/**
 * The text form of the choice that ConditionDisclosuresMode expresses as 0 and 1.
 */
export const ConditionType = { DETAIL: 'detail', ESTIMATE: 'estimate' } as const;
export type ConditionType = (typeof ConditionType)[keyof typeof ConditionType];

/**
 * Returns the member name, not its value: 1 gives 'DETAIL', and ConditionType['DETAIL'] then gives
 * 'detail'. The test is strict, so null, undefined and 0 give 'ESTIMATE'.
 */
export const getConditionTypeName = (isDetailedCondition: unknown): keyof typeof ConditionType =>
  isDetailedCondition === 1 ? 'DETAIL' : 'ESTIMATE';

/**
 * DETAILED is the same 1 that getConditionTypeName looks for, so a mode can be passed to it
 * directly: 1 gives 'DETAIL' and 0 gives 'ESTIMATE'.
 */
export const ConditionDisclosuresMode = { ESTIMATE: 0, DETAILED: 1 } as const;
export type ConditionDisclosuresMode =
  (typeof ConditionDisclosuresMode)[keyof typeof ConditionDisclosuresMode];

export const InventoryProvider = { Homenet: 'homenet' } as const;
export type InventoryProvider = (typeof InventoryProvider)[keyof typeof InventoryProvider];

/**
 * CURRENT is 0, so compare with the member instead of testing for truthiness.
 */
export const InventoryTypes = { CURRENT: 0, SOLD: 1 } as const;
export type InventoryTypes = (typeof InventoryTypes)[keyof typeof InventoryTypes];

/**
 * Texts, whereas APPRAISAL_STATUSES has numbers under the same member names: REJECTED is
 * 'rejected' here and 5 there.
 */
export const TradeDeskStatus = {
  REJECTED: 'rejected',
  ACCEPTED: 'accepted',
  PURCHASED: 'purchased',
} as const;
export type TradeDeskStatus = (typeof TradeDeskStatus)[keyof typeof TradeDeskStatus];

/**
 * The numbers overlap with those of APPRAISAL_STATUSES: 10 is SOLD here and EXPIRED there.
 * NO_LISTING is 0, hence falsy.
 */
export const MarketplaceListingStatus = {
  NO_LISTING: 0,
  ACTIVE: 1,
  SOLD: 10,
  REMOVED: 20,
  EXPIRED: 30,
} as const;
export type MarketplaceListingStatus =
  (typeof MarketplaceListingStatus)[keyof typeof MarketplaceListingStatus];

export const AppraisalErrorCause = {
  ACCESS_DENIED: 'access_denied',
  NOT_FOUND: 'not_found',
} as const;
export type AppraisalErrorCause = (typeof AppraisalErrorCause)[keyof typeof AppraisalErrorCause];

/**
 * The values are the parameter names as they stand in the address, so renaming one breaks links
 * that already carry it.
 */
export const NewAppraisalQueryParam = {
  IS_SERVICE_DRIVE: 'isServiceDrive',
  ATTRIBUTION: 'attribution',
} as const;
export type NewAppraisalQueryParam =
  (typeof NewAppraisalQueryParam)[keyof typeof NewAppraisalQueryParam];

/**
 * The leading slash makes the path absolute, so it doesn't depend on the page it is used from.
 */
export const NEW_APPRAISAL_ROUTE = '/appraisal/new';

export const OfferType = { LIQUIDATE: 'liquidate' } as const;
export type OfferType = (typeof OfferType)[keyof typeof OfferType];

/**
 * OTHER is 4 and not the highest number. As the numbers are stored, a further reason needs an
 * unused one, and the existing ones must keep theirs.
 */
export const DeclineReason = {
  STILL_CONSIDERING: 1,
  PRICE_LOWER_THAN_EXPECTED: 2,
  NOT_READY_TO_SELL: 3,
  OTHER: 4,
  RECEIVED_BETTER_OFFER: 5,
} as const;
export type DeclineReason = (typeof DeclineReason)[keyof typeof DeclineReason];

/**
 * UNKNOWN is 0 and falsy, so a truthiness test treats it like a missing value.
 */
export const TimeOfDay = { UNKNOWN: 0, MORNING: 1, AFTERNOON: 2, EVENING: 3 } as const;
export type TimeOfDay = (typeof TimeOfDay)[keyof typeof TimeOfDay];

/**
 * For the MONTHS members the value is the number in the name. NOW is 0, so a truthiness test would
 * lose it, and UNKNOWN is above the others, so it comes last in an ascending sort.
 */
export const PurchaseHorizon = {
  NOW: 0,
  MONTHS_1: 1,
  MONTHS_3: 3,
  MONTHS_6: 6,
  MONTHS_12: 12,
  UNKNOWN: 100,
} as const;
export type PurchaseHorizon = (typeof PurchaseHorizon)[keyof typeof PurchaseHorizon];

export const DealerConsumerMode = { DEALER: 0, CONSUMER: 1 } as const;
export type DealerConsumerMode = (typeof DealerConsumerMode)[keyof typeof DealerConsumerMode];

export const DefectType = { Int: 'Int', Ext: 'Ext', Paint: 'Paint' } as const;
export type DefectType = (typeof DefectType)[keyof typeof DefectType];

/**
 * These texts contain blanks and mixed capitals and differ from TireLocation for the same corner:
 * 'Front Wheel left' against 'frontLeft'. One can't be used to look up the other.
 */
export const WheelLocation = {
  Front_Left: 'Front Wheel left',
  Front_Right: 'Front Wheel right',
  Rear_Left: 'Rear Wheel left',
  Rear_Right: 'Rear Wheel right',
} as const;
export type WheelLocation = (typeof WheelLocation)[keyof typeof WheelLocation];

export const TireLocation = {
  FRONT_LEFT: 'frontLeft',
  FRONT_RIGHT: 'frontRight',
  REAR_LEFT: 'rearLeft',
  REAR_RIGHT: 'rearRight',
} as const;
export type TireLocation = (typeof TireLocation)[keyof typeof TireLocation];

export const ServiceStatusKey = {
  AS_TRADED: 'asTraded',
  IS_PRECERTIFIED: 'isPrecertified',
  FLUNKED_SHOP_DEDUCTION: 'flunkedShopDeduction',
  IS_SERVICED: 'isServiced',
} as const;
export type ServiceStatusKey = (typeof ServiceStatusKey)[keyof typeof ServiceStatusKey];

export const WarrantyKey = {
  EXTENDED_WARRANTY: 'extendedWarranty',
  PROTECTION_PACKAGE: 'protectionPackage',
  UNDER_WARRANTY: 'underWarranty',
} as const;
export type WarrantyKey = (typeof WarrantyKey)[keyof typeof WarrantyKey];

/** Seconds after which a grounded offer counts as expired. */
export const GROUNDED_DURATION = 172_800;

/** Dollars deducted when the consumer has the vehicle picked up. */
export const PICKUP_FEE = 350;

/** The defect part that only a vehicle with a third row can have. */
export const THIRD_ROW_SEAT = '3rd seat std';
