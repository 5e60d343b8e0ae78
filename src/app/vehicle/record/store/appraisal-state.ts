/*
 * Describes all that the record store holds about the open appraisal and builds its starting
 * values. createAppraisalState lays a partial over a full set of defaults, and two of those
 * defaults come from the helpers below it, called with null. The helpers only read their argument,
 * so they can be called again whenever the appraisal or its scan items change.
 */
import type { RelatedAppraisal } from '../api/replies';
import type { Appraisal } from '../model/appraisal';
import { APPRAISAL_STATUSES, AppraisalErrorCause } from '../model/codes';
import type { ObdScanItem } from '../model/obd-scan';
import type { VehicleTrim, VehicleValuation } from '../model/vehicle';
import {
  type AppraisalAdjustments,
  type AppraisalPricingState,
  createAdjustments,
  createPricingState,
} from '../pricing/pricing-state';
import { isAppraisal, isOffer, isProspect, isRaised } from '../model/rules/kind';

export interface AppraisalStatusInfo {
  status: APPRAISAL_STATUSES;
  isAppraisal: boolean;
  isProspect: boolean;
  isOffer: boolean;
  /** The dealer raised the offer. */
  hasIncreasedOffer: boolean;
}

/** The condition items that a scan of the vehicle found: they can't be taken back by hand. */
export interface ObdAdjustmentsLookup {
  lights: Record<string, true>;
  mechanical: Record<string, true>;
}

export interface AdjustmentEvent {
  appraisalId: number | null | undefined;
  adjustmentsGrandTotal: number;
  advanceBid?: number | null;
}

export interface AppraisalState {
  appraisal: Appraisal | null;
  vehicle: VehicleValuation | null;
  isLoading: boolean;
  /**
   * Counts only saves of the open appraisal. The saving store works it out anew by id when another
   * appraisal is opened.
   */
  isSaving: boolean;
  _isLoadingOrSaving: boolean;
  /** A save has failed. It is tried again by itself. */
  isNotSavedYet: boolean;
  hasError: boolean;
  errorCause: AppraisalErrorCause | null;
  hasLoaded: boolean;
  pricing: AppraisalPricingState;
  adjustments: AppraisalAdjustments;
  obdAdjustmentsLookup: ObdAdjustmentsLookup;
  isIneligibleForOffer: boolean;
  fullVhrAdjustment: number | null;
  status: AppraisalStatusInfo;
  vehicleHasPricing: boolean | null;
  lastAdjustmentEvent: AdjustmentEvent | null;
  trims: VehicleTrim[] | null;
  disclosuresTotalBeforeManualAdjustments: number | null;
  /** Of the same VIN, newest first. Absent until they were asked for, null if that failed. */
  relatedAppraisals?: RelatedAppraisal[] | null;
}

/**
 * The partial is spread last, so a key that is present with the value undefined also replaces its
 * default.
 */
export const createAppraisalState = (partial: Partial<AppraisalState> = {}): AppraisalState => ({
  appraisal: null,
  vehicle: null,
  isLoading: false,
  isSaving: false,
  _isLoadingOrSaving: false,
  isNotSavedYet: false,
  hasError: false,
  errorCause: null,
  hasLoaded: false,
  pricing: createPricingState(),
  adjustments: createAdjustments(),
  obdAdjustmentsLookup: createObdAdjustmentsLookup(null),
  isIneligibleForOffer: false,
  fullVhrAdjustment: null,
  status: createStatusInfo(null),
  vehicleHasPricing: null,
  lastAdjustmentEvent: null,
  trims: null,
  disclosuresTotalBeforeManualAdjustments: null,
  ...partial,
});

/**
 * Without an appraisal the status is NONE. A status of 0 is kept, because only null and undefined
 * fall back.
 */
export const createStatusInfo = (appraisal: Appraisal | null): AppraisalStatusInfo => ({
  status: appraisal?.status ?? APPRAISAL_STATUSES.NONE,
  isAppraisal: isAppraisal(appraisal),
  isProspect: isProspect(appraisal),
  isOffer: isOffer(appraisal),
  hasIncreasedOffer: isRaised(appraisal),
});

export function createObdAdjustmentsLookup(
  items: readonly ObdScanItem[] | null | undefined,
): ObdAdjustmentsLookup {
  // Items of the same section are joined, a key found twice gives one entry, and an empty key is
  // dropped. A 'lights' item with the keys 'tpms' and '' gives { tpms: true }; without items the
  // lookup is empty.
  const found = (section: string): Record<string, true> =>
    Object.fromEntries(
      (items ?? [])
        .filter(({ key }) => key === section)
        .flatMap(({ value }) => value ?? [])
        .flatMap(({ key }) => (key ? [[key, true] as const] : [])),
    );
  return { lights: found('lights'), mechanical: found('mechanical') };
}
