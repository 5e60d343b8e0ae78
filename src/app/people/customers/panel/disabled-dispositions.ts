/*
 * Turns an appraisal's origin into the list of dispositions that can't be chosen for it. A lookup
 * gives the single disposition that remains, and every other value of the enum is returned;
 * imports are looked up by their source instead of their origin. An origin or source without an
 * entry disables nothing.
 */
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  APPRAISAL_DISPOSITION,
  AppraisalAttribution,
  AppraisalOrigin,
} from '@app/vehicle/record/model/codes';

const { Acquisition, Disposal, Prospect } = APPRAISAL_DISPOSITION;

/** Where an appraisal comes from often leaves one way to deal with the vehicle. */
const ONLY_DISPOSITION: Partial<Record<string, APPRAISAL_DISPOSITION>> = {
  [AppraisalOrigin.AUCTIONS]: Acquisition,
  [AppraisalOrigin.INVENTORY]: Disposal,
  [AppraisalOrigin.QUILLON]: Prospect,
  [AppraisalOrigin.SERVICE_LANE]: Prospect,
  [AppraisalOrigin.START_CONSUMER_APPRAISAL]: Prospect,
};
const ONLY_DISPOSITION_OF_IMPORTS: Partial<Record<string, APPRAISAL_DISPOSITION>> = {
  [AppraisalAttribution.Acquisition]: Acquisition,
  [AppraisalAttribution.SERVICE_DRIVE]: Prospect,
  [AppraisalAttribution.SHOWROOM]: Prospect,
};

export function disabledDispositions(
  appraisal: Pick<Appraisal, 'appraisal_origin' | 'source'> | null,
): APPRAISAL_DISPOSITION[] {
  const { appraisal_origin, source } = appraisal ?? {};
  // An import from the showroom leaves Prospect, so disposal and acquisition come back; for other
  // origins the source is ignored.
  const only =
    appraisal_origin === AppraisalOrigin.IMPORT
      ? ONLY_DISPOSITION_OF_IMPORTS[source ?? '']
      : ONLY_DISPOSITION[appraisal_origin ?? ''];
  return only ? Object.values(APPRAISAL_DISPOSITION).filter((one) => one !== only) : [];
}
