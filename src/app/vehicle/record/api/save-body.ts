import { pick } from 'lodash-es';
import type { Appraisal } from '../model/appraisal';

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
