import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import type { Appraisal, Flag } from '../model/appraisal';

/** A `status` of 0 says that the appraisal exists; with any other nothing was created. */
export interface CreateReply extends TolvanReply {
  id?: number;
  report_id?: number | string;
  appraisaldate?: string;
  updated?: string;
  generatedVin?: string | null;
  origin_offer_code?: string | null;
  expireDate?: string | null;
}

export interface SavedAppraisal {
  /** As the back end has it after the save. */
  appraisal: Appraisal;
  /** The back end's answer; null when nothing could be sent. */
  status: number | null;
  /** What was sent. */
  fields: readonly string[];
}

/** Saved with a new stamp, or saved without one. */
export const isSavedStatus = (status: number | null): boolean => status === 0 || status === 2;

export interface RelatedAppraisal {
  id: number;
  appraisalDate: string;
  expire_date?: string | null;
  isStartedAppraisal?: Flag | null;
  consumer?: { firstName?: string | null; lastName?: string | null } | null;
}

export interface RecentObdScan {
  scan_id: number | string;
  created: string;
  dealer_name?: string | null;
  gid: number | string;
  vin: string;
  year?: number | string;
  make?: string;
  model?: string;
  style?: string;
  base_miles?: number | null;
}

export interface DashboardCounters {
  prospects: number;
  serviceDrive: number;
  active: number;
  offers: number;
  archived: number;
}

export type IasReply = TolvanReply<{ amStatus?: string; amMessage?: string }>;

/** A refusal has its reason in `data`. */
export type RefusableReply = TolvanReply<string>;

export type TradeDeskReply = TolvanReply<{ code?: string } | string>;

export interface VautoVehicle {
  appraisalId: number;
  pdfUrl: string;
  price: number;
  notes: string;
}

export interface DiaMarketVehicle {
  id: number;
  commonProblems: unknown;
  conditionReport: string;
  dailyDepreciation: number | null;
  location: unknown;
  retail: number | null;
  targetTradePrice: number;
  originalOwner: unknown;
}

export interface LogisticsLinks {
  logistics_order_url: string;
  logistics_widget_url: string;
}

export interface PickupLocation {
  id: number;
  name: string;
  address1?: string;
  city?: string;
  state?: { id: number; name: string };
  postal_code?: string;
  contact_email?: string;
  phone?: string;
}
