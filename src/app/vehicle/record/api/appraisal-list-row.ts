/*
 * Maps the flat rows of a list reply to the nested shape that lists and cards use.
 * `toAppraisalListRows` is the way in and hands each row to `toListRow`, which groups the vehicle
 * and dealership fields, renames others and fills in defaults. Nothing is fetched or kept here.
 */
import type { Flag, LooseFlag } from '../model/appraisal';
import type { AppraisalType } from '../model/codes';
import type { Photo } from '../model/photo';

/** An appraisal as lists and cards show it. */
export interface AppraisalListRow {
  id: number;
  vin: string | null;
  vehicle: {
    make?: string | null;
    model?: string | null;
    year?: number | string | null;
    style?: string | null;
  };
  mileage?: number | null;
  /** Whether the reading is in miles. */
  is_miles?: LooseFlag;
  age?: number | string | null;
  trade?: number | null;
  auction?: unknown;
  type?: AppraisalType | null;
  isStartedAppraisal?: Flag | null;
  first_name?: string | null;
  last_name?: string | null;
  salesperson?: string | null;
  dealerName?: string | null;
  dealership: { city?: string | null; state?: string | null };
  autocheckStatus?: number | string | null;
  carfax_icon?: string | null;
  isbadVhr?: LooseFlag;
  isInHVMS?: LooseFlag;
  hvmsId?: number | string | null;
  vehicle_images: Photo[];
  vehicle_images_count?: number | null;
  imagecount?: number | null;
  /** Null for none: an absent one would read as set. */
  attribution_source: string | null;
  source?: string | null;
  sourceLogo?: string | null;
  serviceLane?: Flag | null;
  appraisal_origin?: string | null;
}

/**
 * A row as it arrives: only the id is certain, and vehicle and dealership are spread over single
 * fields with names of their own.
 */
type ReplyRow = Partial<Omit<AppraisalListRow, 'id' | 'vehicle' | 'dealership'>> & {
  id: number;
  make?: string | null;
  model?: string | null;
  year?: number | string | null;
  style?: string | null;
  dealershipCity?: string | null;
  dealershipState?: string | null;
  autocheck_status?: number | string | null;
  is_bad_vhr?: LooseFlag;
  hvms_insertid?: number | string | null;
};

export interface AppraisalListReply {
  data?: ReplyRow[] | null;
}

/**
 * Looked for anywhere within `sourceLogo`, so a full path ending in this name matches as well.
 */
const PRODUCT_LOGO = 'Quorvane-logo.svg';
const TAVREN_LOGO = 'assets/images/logos/tavren-logo.png';

/**
 * A missing reply and one without data both give an empty list.
 */
export const toAppraisalListRows = (
  reply: AppraisalListReply | null | undefined,
  isTavrenUser: boolean,
): AppraisalListRow[] => (reply?.data ?? []).map((row) => toListRow(row, isTavrenUser));

function toListRow(row: ReplyRow, isTavrenUser: boolean): AppraisalListRow {
  const hasProductLogo = !!row.sourceLogo?.includes(PRODUCT_LOGO);
  // The spread has to come first, so that the fields below win over it. `imagecount`, for one,
  // takes the value of `vehicle_images_count` even if the row had its own. The flat fields stay on
  // the object, although its type doesn't show them.
  return {
    ...row,
    vin: row.vin ?? null,
    vehicle: { make: row.make, model: row.model, year: row.year, style: row.style },
    dealership: { city: row.dealershipCity, state: row.dealershipState },
    autocheckStatus: row.autocheck_status,
    isbadVhr: row.is_bad_vhr,
    hvmsId: row.hvms_insertid,
    vehicle_images: row.vehicle_images ?? [],
    imagecount: row.vehicle_images_count,
    attribution_source: row.attribution_source ?? null,
    sourceLogo: isTavrenUser && hasProductLogo ? TAVREN_LOGO : row.sourceLogo,
  };
}
