import { omit, pick } from 'lodash-es';
import type { Appraisal } from '../model/appraisal';
import { APPRAISAL_STATUSES } from '../model/codes';

/** What may still change on an appraisal that is read-only. */
export const SAFE_PROPS = [
  'carfax_icon',
  'autocheck_status',
  'trade',
  'originalOffer',
  'market',
  'hasMechanicalIssues2',
  'hasLightsAdjustment2',
  'firstname',
  'lastname',
  'phone',
  'user_offer_price',
] as const satisfies readonly (keyof Appraisal)[];

export const safeFieldsOf = (appraisal: Appraisal): Partial<Appraisal> =>
  pick(appraisal, SAFE_PROPS);

/** That an offer is over is worked out by each page for itself. The back end may know better by now. */
export const allFieldsOf = (appraisal: Appraisal): Partial<Appraisal> =>
  omit(appraisal, appraisal.status === APPRAISAL_STATUSES.EXPIRED ? ['status'] : []);
