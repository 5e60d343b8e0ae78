import type { Appraisal, DefectRecord } from '../appraisal';

export interface ConditionDefect {
  /** The damaged part, then the fault and its sub-fault. */
  defect: (string | null)[];
  location: string;
  adjustment: number;
}

/** The damage in the form that the pricing post takes. */
export const createAppraisalPricingConditionDefectObject = (
  appraisal: Appraisal | null | undefined,
): ConditionDefect[] =>
  (appraisal?.defect_list ?? []).map((defect) => ({
    defect: [damagedPart(defect), ...(defect.issue ? defect.issue.split(' - ') : [])],
    location: (defect.location ?? '').trim(),
    adjustment: defect.amt ?? 0,
  }));

function damagedPart({ defect, location }: DefectRecord): string | null {
  if (defect?.type) return defect.type;
  return location?.toLowerCase().includes('wheel') ? 'wheel' : null;
}
