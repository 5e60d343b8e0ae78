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

export function allFieldsOf(appraisal: Appraisal, before: Appraisal): Partial<Appraisal> {
  // That an offer is over is worked out by each page for itself. The back end may know better by now.
  const isOver = appraisal.status === APPRAISAL_STATUSES.EXPIRED;
  // Photos are changed by calls of their own, which an older list would undo. Only a new appraisal
  // takes over those of a former one.
  const hasPhotos = !!before.vehicle_images?.length;
  return omit(appraisal, [...(isOver ? ['status'] : []), ...(hasPhotos ? ['vehicle_images'] : [])]);
}
