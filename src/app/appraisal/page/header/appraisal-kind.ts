/*
 * Reduces an appraisal's status to one of four kinds, each with its icon.
 */
import type { IconName } from '@app/ui/icons/icon-names';
import { APPRAISAL_STATUSES, isOfferReviewStatus } from '@app/vehicle/record/model/codes';
import type { AppraisalStatusInfo } from '@app/vehicle/record/store/appraisal-state';

/** Also the key of its text. */
export type AppraisalKind = 'appraisal' | 'prospect' | 'grounded' | 'offer';

export const KIND_ICONS: Readonly<Record<AppraisalKind, IconName>> = {
  appraisal: 'assignment',
  prospect: 'person_add',
  grounded: 'directions_car',
  offer: 'local_offer',
};

/**
 * The order decides: a prospect stays one even when its status is GROUNDED. A status that fits
 * none of the checks counts as a plain appraisal.
 */
export function appraisalKind({ status, isProspect }: AppraisalStatusInfo): AppraisalKind {
  if (isProspect) return 'prospect';
  if (status === APPRAISAL_STATUSES.GROUNDED) return 'grounded';
  return isOfferReviewStatus(status) ? 'offer' : 'appraisal';
}
