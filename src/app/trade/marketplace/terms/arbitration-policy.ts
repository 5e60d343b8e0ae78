import { environment } from '@app/core/platform/environment';

const PATH =
  '/Policy/Policy_PDFs/2017_ArbitrationPolicy_Effective_4_17_17/NAAA_Arbitration_Policy_April_17_2017_FINAL.pdf';

/** The rules by which dealers settle what they disagree on. */
export const arbitrationPolicyUrl = environment.links.arbitrationPolicies + PATH;
