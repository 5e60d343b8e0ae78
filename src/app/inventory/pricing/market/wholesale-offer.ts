import { raiseOf } from '@app/vehicle/record/model/rules/kind';
import type { AppraisalState } from '@app/vehicle/record/store/appraisal.store';

/** What the vehicle brings when the instant offer is taken. A raise is paid by the dealership, not to it. */
export const wholesaleOffer = ({ appraisal, pricing }: AppraisalState): number =>
  pricing.targetTrade - raiseOf(appraisal);
