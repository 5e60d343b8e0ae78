/** What the back end answers for each row of the reports. */

export interface ReportRow {
  /**
   * Optional, since not every kind of row has one. When such a row is opened, the page keeps null
   * as the opened id.
   */
  readonly id?: number;
}

/** The vehicle of a row; counts of several vehicles have some of it. */
export interface VehicleFields {
  /**
   * Each part may be missing by itself. The texts made of them skip the gaps: a year of 2019
   * without a make reads '2019'.
   */
  readonly year?: number | null;
  readonly make?: string | null;
  readonly model?: string | null;
  readonly style?: string | null;
}

/** Where a row of the administrators' reports comes from. */
export interface OriginFields {
  readonly sourceLogo?: string | null;
  /**
   * City and state may be missing separately. The location column joins what is there with a comma
   * and shows a dash when there is neither.
   */
  readonly dealership?: { readonly city?: string | null; readonly state?: string | null };
}

/**
 * Has neither vehicle nor origin fields, so the shared columns for those don't fit this row.
 */
export interface DealerApiUsageRow extends ReportRow {
  readonly dealername: string;
  readonly searchCount: number;
}

/**
 * Through OriginFields it can use the shared columns for the source logo and the dealer's
 * location.
 */
export interface DealershipPerformanceRow extends ReportRow, OriginFields {
  readonly dealername: string;
  readonly customerName: string | null;
  readonly customerPhone: string | null;
  readonly vehicles_booked: number;
  readonly lastLookup: string | null;
  readonly signupDate: string | null;
  readonly expireDate: string | null;
}

/**
 * The names are more than labels: column() takes a field's name as its sort key too, so renaming
 * one here also changes what the server is asked to sort by.
 */
export interface OfferPerformanceRow extends ReportRow, OriginFields {
  readonly updated: string | null;
  readonly dealer_name: string | null;
  readonly dealershipName: string;
  readonly dealershipPhone: string | null;
  readonly lookupCount: number;
  readonly prospect: number;
  readonly appraisal: number;
  readonly grounded: number;
  readonly offer: number;
  readonly accepted: number;
  readonly rejected: number;
}

/**
 * Most texts may be null, which text() passes on as an empty cell instead of writing the word.
 */
export interface UserActivityRow extends ReportRow, OriginFields {
  readonly dealername?: string;
  readonly salesPersonName: string | null;
  readonly salesRepEmail: string | null;
  readonly salesRepPhone: string | null;
  readonly salesRepRole: string | null;
  readonly signUpDate: string | null;
  readonly lastUsageDate: string | null;
  readonly loginActivity: number;
}

/**
 * Carries the vehicle's fields directly on the row, as the shared valuation columns expect. The
 * date is required here, while other rows allow null.
 */
export interface ValuationRow extends ReportRow, VehicleFields {
  readonly updated: string;
  readonly salesperson?: string | null;
}

export interface MvdaRow extends ReportRow, VehicleFields {
  readonly image: string | null;
  readonly updated: string | null;
  readonly username?: string | null;
  /** Whether the vehicle's disclosure record is free of entries: no, yes, not known yet. */
  readonly status: number;
}

export interface TopUserRow extends ReportRow {
  /**
   * Separate from the optional id of the row, which the page uses to find the opened one.
   */
  readonly salesperson_id: number;
  readonly salesperson?: string | null;
  readonly total_vehicles: number;
  readonly total_app: number;
}

export interface ValuationsOfMakeRow extends ReportRow {
  readonly make: string;
  readonly searchCount: number;
}

/**
 * Serves twice: as the totals that a reply may bring besides its rows, and as the figures of a
 * single top performer.
 */
export interface PerformanceTotals {
  readonly open: number;
  readonly won: number;
  readonly lost: number;
  readonly total: number;
  /** In percent. */
  readonly won_per: number | string;
}

/**
 * As it has the same figures as the totals, a row and the summary above the table can be read by
 * the same field names.
 */
export interface TopPerformerRow extends ReportRow, PerformanceTotals {
  readonly salesperson?: string | null;
}

export interface ReplacementVehicleRow extends ReportRow, VehicleFields {
  readonly count: number;
}

/**
 * Here the vehicle is an object of its own. The shared vehicle columns read year and make from the
 * row itself, so they need row.vehicle passed to their functions instead.
 */
export interface PendingCloseRow extends ReportRow {
  /**
   * Required, unlike in the base row, so an opened row can be named in the address.
   */
  readonly id: number;
  readonly image: string | null;
  readonly vehicle: VehicleFields;
  readonly vin: string | null;
  readonly mileage: number | null;
  /** An `AppraisalOutcome`. */
  readonly status: number;
  /**
   * A number, as is isOptin, while the fields from isLowMIleage to pushedToVauto are booleans; a
   * strict comparison with true fits only the latter.
   */
  readonly suppressConsumerInfo: number;
  readonly voi: number;
  readonly isOptin: number;
  readonly isLowMIleage: boolean;
  readonly isInHVMS: boolean;
  readonly pushedToIas: boolean;
  readonly pushedToVauto: boolean;
  readonly updated: string;
  /**
   * Both the whole object and each part of it can be missing, so a reader has to allow for either.
   */
  readonly consumer?: {
    readonly firstName: string | null;
    readonly lastName: string | null;
    readonly phone: string | null;
  };
  readonly salesPerson?: { readonly name?: string };
  readonly dealership?: { readonly name?: string; readonly state?: string };
}
