/*
 * Turns vehicles of an auction run list into ones with finished display texts. `fromRaw` copies
 * the raw fields unchanged and puts all that it derives under `_ext`. The viewer's unit is worked
 * into those texts, so another unit takes another call. `photoUrls` needs only the raw vehicle.
 * `AuctionVehicle` is both the type of the result and the object that holds these functions.
 */
import { dashedDateDisplay, dateDisplay } from '@app/core/utils/dates';
import { asArray } from '@app/core/utils/lists';
import {
  type DistanceUnit,
  convertReading,
  formatOf,
  numberDisplay,
  toNumberOrNull,
} from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { APPRAISAL_STATUSES, Auction_Status } from './codes';
import { distanceDisplays } from './distance';

/** What became of the vehicle at the dealership. */
export interface AuctionRecordAppraisal {
  id?: number | null;
  archived?: boolean | null;
  status?: APPRAISAL_STATUSES | null;
  auction_status?: Auction_Status | null;
  is_acquired?: boolean | null;
}

export interface AuctionPhoto {
  smallUrl?: string | null;
  largeUrl?: string | null;
}

/** A vehicle of a run list as the back end sends it. */
export interface RawAuctionVehicle {
  id?: number;
  vin?: string | null;
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  trim?: string | null;
  /**
   * In miles, whatever unit the viewer uses.
   */
  mileage?: number | null;
  lane_number?: string | null;
  run_number?: string | null;
  /**
   * May arrive as text, so `fromRaw` turns it into a number before formatting it.
   */
  condition_grade_num_decimal?: number | string | null;
  exterior_color?: string | null;
  /** The number of its trim in the vehicle catalogue. */
  ph_guid?: string | null;
  operated_by?: string | null;
  images?: AuctionPhoto[] | null;
  sale_date?: string | null;
  auction_location?: string | null;
  auction_city_state?: string | null;
  auction_distance?: number | null;
  auction_distance_units?: string | null;
  is_acquired?: boolean | null;
  cr_url?: string | null;
  /** Its sale, in lists that go across sales. */
  location?: number | null;
  auction_start_date?: string | null;
  appraisal?: AuctionRecordAppraisal | null;
}

export interface AuctionVehicle extends RawAuctionVehicle {
  /**
   * Worked out once in `fromRaw`: later changes to the raw fields don't show up here.
   */
  _ext: {
    laneRunDisplay: string;
    odometerDisplay: string | null;
    odometerDisplayWithUnits: string | null;
    gradeDisplay: string | null;
    firstPhotoUrlSmall: string | null;
    firstPhotoUrlLarge: string | null;
    yearMake: string;
    distanceDisplay: string | null;
    distanceDisplayWithUnits: string | null;
    dateDisplayMmDdYyyyDashed: string | null;
    mobileFooterDisplay: string;
  };
}

export const AuctionVehicle = {
  /** Auctions give miles: `unit` is that of whoever looks at them. */
  fromRaw(raw: RawAuctionVehicle, unit: DistanceUnit = 'mi'): AuctionVehicle {
    // The list can be null or absent; anything that isn't an array counts as no photos.
    const photos = Array.isArray(raw.images) ? raw.images : [];
    // Each size is searched for on its own, so the two can come from different photos. If the
    // first photo has only a large address and the second only a small one, both are used. If one
    // size is missing throughout, the other takes its place below, and both are null only when no
    // photo has an address.
    const small = photos.find(({ smallUrl }) => smallUrl)?.smallUrl ?? null;
    const large = photos.find(({ largeUrl }) => largeUrl)?.largeUrl ?? null;
    // Converted first and formatted afterwards. The unit is added below only if there is a text,
    // so a missing reading doesn't show as a bare unit.
    const odometerDisplay = numberDisplay(convertReading(raw.mileage, 'mi', unit));
    // Compared with null below, so that a grade of 0 is still shown.
    const grade = toNumberOrNull(raw.condition_grade_num_decimal);
    return {
      ...raw,
      _ext: {
        ...distanceDisplays(raw, unit),
        laneRunDisplay: joinNonEmpty([raw.lane_number, raw.run_number], ' - '),
        odometerDisplay,
        odometerDisplayWithUnits: odometerDisplay && `${odometerDisplay} ${unit}`,
        gradeDisplay: grade === null ? null : formatOf(1, 2).format(grade),
        firstPhotoUrlSmall: small ?? large,
        firstPhotoUrlLarge: large ?? small,
        yearMake: joinNonEmpty([raw.year, raw.make], ' '),
        dateDisplayMmDdYyyyDashed: dashedDateDisplay(raw.sale_date),
        mobileFooterDisplay: joinNonEmpty(
          [raw.auction_location, raw.auction_city_state, dateDisplay(raw.sale_date)],
          ', ',
        ),
      },
    };
  },

  /** One address for each photo, the larger one where there are two. */
  photoUrls(vehicle: RawAuctionVehicle | null): string[] {
    // Here the smaller address stands in within the same photo, unlike in `fromRaw`. Photos
    // without any address are dropped, so positions in the result may not match those in `images`.
    return asArray(vehicle?.images)
      .map(({ largeUrl, smallUrl }) => largeUrl || smallUrl)
      .filter((url) => !!url)
      .map(String);
  },
};
