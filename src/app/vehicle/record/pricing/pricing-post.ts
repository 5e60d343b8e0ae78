/*
 * Builds the body in which an appraisal's prices are posted, with field names in snake case. The
 * prices are passed in ready-made and go through unchanged; the identifying fields are read from
 * the appraisal and the profile.
 */
import type { UserProfile } from '@app/core/session/model/user';
import type { Appraisal } from '../model/appraisal';
import {
  type ConditionDefect,
  createAppraisalPricingConditionDefectObject,
} from '../model/rules/condition-defects';

export interface PricingPost {
  appraisal_id: number | null;
  dealer_id: number | null;
  region: number | null;
  vin: string | null;
  gid: string | null;
  odometer: number | null;
  is_miles: 0 | 1 | null;
  is_ineligible_for_offer: boolean;
  target_trade: number;
  target_auction: number;
  target_retail: number | null;
  trade_desk_adjustment: number;
  instant_offer: number | null;
  /**
   * The instant offer as it would be without manual condition amounts, next to the one that
   * includes them.
   */
  instant_offer_without_manual_disclosure_adjustments: number | null;
  condition_defects: ConditionDefect[];
}

export function createAppraisalPricingObject(props: {
  appraisal: Appraisal;
  profile: UserProfile | null | undefined;
  isIneligibleForOffer: boolean;
  targetTrade: number;
  targetAuction: number;
  targetRetail: number | null;
  tradeDeskAdjustment: number;
  instantOffer: number | null;
  instantOfferWithoutManualDisclosureAdjustments: number | null;
}): PricingPost {
  const { appraisal, profile } = props;
  // Missing values are sent as null, not left out. An empty vin becomes null as well, whereas an
  // odometer of 0 stays 0. A gid is sent as text, whatever type the record holds.
  return {
    appraisal_id: appraisal.id ?? null,
    dealer_id: profile?.dealer.id ?? null,
    region: profile?.region ?? null,
    vin: appraisal.vin || null,
    gid: appraisal.gid ? String(appraisal.gid) : null,
    odometer: appraisal.odometer ?? null,
    is_miles: appraisal.is_miles ?? null,
    is_ineligible_for_offer: props.isIneligibleForOffer,
    target_trade: props.targetTrade,
    target_auction: props.targetAuction,
    target_retail: props.targetRetail,
    trade_desk_adjustment: props.tradeDeskAdjustment,
    instant_offer: props.instantOffer,
    instant_offer_without_manual_disclosure_adjustments:
      props.instantOfferWithoutManualDisclosureAdjustments,
    condition_defects: createAppraisalPricingConditionDefectObject(appraisal),
  };
}
