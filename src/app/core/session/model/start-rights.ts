import { StartAppraisalMode } from '@app/core/common/roles';
import type { UserProfile } from './user';
import { ValuationMode } from './user-codes';

/**
 * Which appraisals the user may start. The customer's leads into the customer's view: whoever may see
 * the dealer's alone starts that one.
 */
export function startRightsOf(profile: UserProfile | null | undefined) {
  const mode = profile?.start_appraisal_mode;
  const mayStart = !!profile && mode !== StartAppraisalMode.NONE;
  const isDealer = mode === StartAppraisalMode.DEALER;
  const hasDealerViewOnly = profile?.valuation_mode === ValuationMode.Dealer;
  const dealer = mayStart && mode !== StartAppraisalMode.CONSUMER;
  return {
    dealer,
    consumer: mayStart && !isDealer && !(dealer && hasDealerViewOnly),
    serviceLane: mayStart && !!profile.enable_service_lane,
  };
}
