/*
 * Turns sale records of the back end into the form that pages show, with the display texts worked
 * out once under _ext. transformOne handles one record and keeps its raw fields; transformMany
 * runs it over a list and drops the nulls. The sale date is settled first, because the weekday and
 * date texts are derived from it.
 */
import {
  dateAndWeekdayDisplay,
  longDateDisplay,
  nextDateOfWeekday,
  toApiDate,
  weekdayAbbreviation,
  weekdayName,
} from '@app/core/utils/dates';
import type { DistanceUnit } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { distanceDisplays } from '@app/vehicle/record/model/distance';

/** A sale as the back end sends it. */
export interface RawAuctionSale {
  id?: number;
  location_code?: string | null;
  location_name?: string | null;
  sale_date?: string | null;
  weekday?: string | null;
  city?: string | null;
  state_province_region?: string | null;
  address1?: string | null;
  postal_code?: string | null;
  auction_distance?: number | null;
  auction_distance_units?: string | null;
}

/** An auction house on one day. */
export interface AuctionSale extends RawAuctionSale {
  auction_id: string | null;
  _ext: {
    dayOfWeekLabel: string | null;
    dayOfWeekAbbrev: string | null;
    prettyDate: string | null;
    dateAndDayOfWeek: string | null;
    distanceDisplay: string | null;
    distanceDisplayWithUnits: string | null;
    nameDisplay: string | null;
    cityState: string | null;
    cityStateDistance: string | null;
  };
}

/**
 * Gives null instead of an empty text when no part is filled, so callers can fall back with ??.
 */
const joined = (parts: readonly unknown[], separator: string) =>
  joinNonEmpty(parts, separator) || null;

export const AuctionSale = {
  /** `unit` is that of whoever looks at the sale. */
  transformOne(raw?: RawAuctionSale | null, unit: DistanceUnit = 'mi'): AuctionSale | null {
    if (!raw) return null;
    const { weekday } = raw;
    // A given date wins. Failing that, a weekday becomes its next date: on a Wednesday, 'Tuesday'
    // gives the day six days ahead. With neither, the date is null.
    const sale_date = raw.sale_date ?? (weekday ? toApiDate(nextDateOfWeekday(weekday)) : null);
    // For a viewer with 'km', 12.6 mi becomes '20 km'. A record without units still gets the bare
    // number '13', but no text with units.
    const distance = distanceDisplays(raw, unit);
    const cityState = joined([raw.city, raw.state_province_region], ', ');
    return {
      ...raw,
      sale_date,
      auction_id: raw.location_code ?? null,
      _ext: {
        ...distance,
        dayOfWeekLabel: weekdayName(sale_date) ?? weekday ?? null,
        dayOfWeekAbbrev: weekdayAbbreviation(sale_date),
        prettyDate: longDateDisplay(sale_date),
        dateAndDayOfWeek: dateAndWeekdayDisplay(sale_date),
        nameDisplay: raw.location_name ?? null,
        cityState,
        cityStateDistance: joined([cityState, distance.distanceDisplayWithUnits], ' - '),
      },
    };
  },

  // An undefined unit passed on here makes transformOne use its default, 'mi'.
  transformMany(list?: readonly RawAuctionSale[] | null, unit?: DistanceUnit): AuctionSale[] {
    return (list ?? [])
      .map((raw) => AuctionSale.transformOne(raw, unit))
      .filter((sale) => sale !== null);
  },
};
