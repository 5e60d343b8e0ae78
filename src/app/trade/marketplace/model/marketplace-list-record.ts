/*
 * Extends a row of the paged marketplace list with an ext object of texts and flags for display.
 * toExtended keeps the row's own fields and merges three partial results: pricesAndPlaces for
 * texts, statusOf for expiry and remaining time, saleOf for how fast the vehicle sold. Whether a
 * row has expired is read from time_remaining as it was sent and not from the clock, so a row that
 * is kept doesn't change by itself. The viewer matters twice: the wanted units steer the odometer
 * conversion, and the profile id decides userIsSeller.
 */
import { StateProvinceChoices } from '@app/core/common/state-province-choices';
import type { Translatable } from '@app/core/common/translatable';
import { dateDisplay, durationDisplay, secondsBetween } from '@app/core/utils/dates';
import {
  dollarDisplay,
  kilometersToMiles,
  milesToKilometers,
  odometerDisplay,
  round,
} from '@app/core/utils/numbers';
import { joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { TimeRemaining } from '@app/core/utils/time-remaining';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { MarketplaceListingStatusChoices, MarketplaceVisibilityChoices } from './choices';
import { ListingStatusDisplay, SoldTimerClass, type ListingVisibility } from './codes';
import type { CountdownInput } from './countdown';
import type { ListingDealerContacts, ListingPerson } from './listing';
import { viewCountText } from './view-count';

/** Sold within this many seconds, a vehicle was much wanted. */
const HOT_ITEM_SECONDS = 300;

export interface ListedVehicle {
  odometer: number | null;
  year: number | string | null;
  make: string | null;
  model: string | null;
  style: string | null;
  vin: string | null;
  photo: string | null;
}

export interface ListedHistory {
  carfax_icon: string | null;
  autocheck_status: number | string | null;
  has_bad_vhr: boolean | null;
  kestrin_status: number | null;
}

/** A listing as the paged list sends it. */
export interface MarketplaceListRow extends ListingDealerContacts {
  id: number;
  status: MarketplaceListingStatus;
  visibility: ListingVisibility;
  offer_price: number | null;
  created: string | null;
  purchased: string | null;
  expired: string | null;
  view_count: number | null;
  seller: ListingPerson | null;
  appraisal: { id: number; market_price: number | null } | null;
  vehicle: ListedVehicle | null;
  history?: ListedHistory | null;
  /** "2 03:15:20"; nothing once the listing has run out. */
  time_remaining?: string | null;
}

export interface MarketplaceListRecordDisplay {
  odometerDisplay: string | null;
  targetAuctionPriceDisplay: string | null;
  buyNowPriceDisplay: string | null;
  sellerDealerLocationDisplay: string;
  sellerSalespersonNameDisplay: string;
  sellerSalespersonPhoneDisplay: string | null;
  /**
   * False when the row has no seller or when no profile id is known.
   */
  userIsSeller: boolean;
  isExpired: boolean;
  isRemoved: boolean;
  isSold: boolean;
  isInactive: boolean;
  /** A key. */
  statusDisplay: string | null;
  timeRemainingDisplay: string | null;
  /** The time that remains, or the key of the status. */
  timeRemainingStatusDisplay: string | null;
  /** A key. */
  visibilityDisplay: string | null;
  yearMake: string | null;
  yearMakeModel: string | null;
  createdDateDisplay: string | null;
  viewCountDisplay: Translatable | null;
  /**
   * Null unless both created and purchased are there.
   */
  numSecondsBeforeSold: number | null;
  /** Says something of sold listings only. */
  isHotItem: boolean;
  soldTimeDisplay: string | null;
  /**
   * Empty unless the listing is sold; then 'sold-timer' followed by 'sold-timer-hot-item' or
   * 'sold-timer-standard'.
   */
  soldTimeClasses: string;
  soldTimeIcon: 'local_fire_department' | 'schedule' | null;
}

export interface MarketplaceListRecord extends MarketplaceListRow {
  ext: MarketplaceListRecordDisplay;
}

export const MarketplaceListRecord = {
  // Copies the row one level deep, so vehicle, seller and appraisal stay the same objects as in
  // the row. The derived values sit under ext, where they can't clash with the row's fields.
  toExtended: (
    row: MarketplaceListRow,
    odometerUnits: 'mi' | 'km',
    profileId: number | null | undefined,
  ): MarketplaceListRecord => ({
    ...row,
    ext: {
      ...pricesAndPlaces(row, odometerUnits),
      ...statusOf(row),
      ...saleOf(row),
      userIsSeller: !!row.seller && row.seller.id === profileId,
    },
  }),

  appraisalId: (record: MarketplaceListRecord | null): number | null =>
    record?.appraisal?.id ?? null,

  // The row's expired field is the end date and not a flag, so it is passed on as expirationDate;
  // isExpired comes from ext.
  statusProps({ ext, expired, status }: MarketplaceListRecord): CountdownInput {
    const { isExpired, isInactive, isRemoved, isSold } = ext;
    return { isExpired, isInactive, expirationDate: expired, isRemoved, isSold, status };
  },
};

/**
 * The units matter twice for the odometer: odometerIn converts the number, and the flag for km
 * tells odometerDisplay how to show it. The texts yearMake and yearMakeModel are null when the row
 * has no vehicle.
 */
function pricesAndPlaces(row: MarketplaceListRow, units: 'mi' | 'km') {
  const { vehicle, seller } = row;
  const place = [row.seller_dealer_contact_city, row.seller_dealer_contact_province];
  return {
    odometerDisplay: odometerDisplay(odometerIn(units, row), units === 'km'),
    targetAuctionPriceDisplay: dollarDisplay(row.appraisal?.market_price, 0),
    buyNowPriceDisplay: dollarDisplay(row.offer_price, 0),
    sellerDealerLocationDisplay: joinNonEmpty(place, ', '),
    sellerSalespersonNameDisplay: joinNonEmpty([seller?.first_name, seller?.last_name], ' '),
    sellerSalespersonPhoneDisplay: phoneDisplay(seller?.contact_phone),
    visibilityDisplay: MarketplaceVisibilityChoices.getLabelById(row.visibility),
    yearMake: vehicle && joinNonEmpty([vehicle.year, vehicle.make], ' '),
    yearMakeModel: vehicle && joinNonEmpty([vehicle.year, vehicle.make, vehicle.model], ' '),
    createdDateDisplay: dateDisplay(row.created),
    viewCountDisplay: viewCountText('marketplace.manageListing.invites.viewCount', row.view_count),
  };
}

/** The reading is in the units of the seller's country. */
function odometerIn(units: 'mi' | 'km', row: MarketplaceListRow): number | null {
  const odometer = row.vehicle?.odometer ?? null;
  // The country is derived from the dealership's province, as the row has no field for the units
  // of the reading.
  const country = StateProvinceChoices.countryOf(row.seller_dealer_contact_province);
  // Converts just when the wanted units differ from those of the country: a reading of 100 from
  // the USA shown in km becomes about 161. A reading from an unknown country falls through both
  // tests and is returned unchanged.
  if (units === 'km' && country === 'USA') return round(milesToKilometers(odometer));
  if (units === 'mi' && country === 'CANADA') return round(kilometersToMiles(odometer));
  return odometer;
}

/**
 * Works out the flags first, since the texts depend on them. An ACTIVE row shows its remaining
 * time as long as it has one; otherwise timeRemainingStatusDisplay falls back to the status key.
 */
function statusOf({ status, time_remaining }: MarketplaceListRow) {
  const isActive = status === MarketplaceListingStatus.ACTIVE;
  // An ACTIVE row with no time left is what counts as expired here. Sold and removed rows don't,
  // even if they have no remaining time either.
  const isExpired = isActive && !time_remaining;
  const isRemoved = status === MarketplaceListingStatus.REMOVED;
  const isSold = status === MarketplaceListingStatus.SOLD;
  // An expired row still has the status ACTIVE, so its own word must be chosen before the label of
  // the status is looked up.
  const statusDisplay = isExpired
    ? ListingStatusDisplay.EXPIRED
    : MarketplaceListingStatusChoices.getLabelById(status);
  // "2 03:15:20" becomes "2d 3h: 15m". A leading zero day is cut, so "0d 3h 15m" would end as "3h:
  // 15m"; the pattern takes j as well as d for the day.
  const timeRemainingDisplay = isActive ? countdownText(time_remaining) : null;
  return {
    isExpired,
    isRemoved,
    isSold,
    isInactive: isSold || isExpired || isRemoved,
    statusDisplay,
    timeRemainingDisplay,
    timeRemainingStatusDisplay: isActive && time_remaining ? timeRemainingDisplay : statusDisplay,
  };
}

/** "2d 3h: 15m", and without the days on the last day. */
const countdownText = (duration: string | null | undefined): string | null =>
  durationDisplay(duration)
    ?.replace(/^0\s?[dj] /, '')
    .replace(/(\d)h/, '$1h:') ?? null;

/**
 * Measures the time from creation to purchase and picks the look of the sold timer from it.
 */
function saleOf({ status, created, purchased }: MarketplaceListRow) {
  const isSold = status === MarketplaceListingStatus.SOLD;
  // Created at 10:00:00 and purchased at 10:04:00 gives 240 seconds, which is within the limit for
  // a hot item.
  const numSecondsBeforeSold = created && purchased ? secondsBetween(purchased, created) : null;
  // Exactly 300 seconds is still hot, 301 is not. An unknown time also gives true, so read this
  // flag together with isSold.
  const isHotItem = !(numSecondsBeforeSold !== null && numSecondsBeforeSold > HOT_ITEM_SECONDS);
  const flavor = isHotItem
    ? SoldTimerClass.SOLD_TIMER_HOT_ITEM
    : SoldTimerClass.SOLD_TIMER_STANDARD;
  // Classes and icon depend on isSold, while the seconds and their text depend just on the two
  // dates.
  return {
    numSecondsBeforeSold,
    isHotItem,
    soldTimeDisplay:
      numSecondsBeforeSold === null
        ? null
        : TimeRemaining.getTwoFieldDisplayFromTotalSeconds(numSecondsBeforeSold),
    soldTimeClasses: isSold ? `${SoldTimerClass.SOLD_TIMER} ${flavor}` : '',
    soldTimeIcon: isSold ? soldTimeIcon(isHotItem) : null,
  };
}

const soldTimeIcon = (isHotItem: boolean) =>
  isHotItem ? ('local_fire_department' as const) : ('schedule' as const);
