import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import type { DefectType } from '@app/vehicle/record/model/codes';
import type { DamageFault, InteriorFault } from '@app/vehicle/record/model/vehicle';
import { splitIssue } from '@app/vehicle/record/pricing/condition/severities';

/** An area of a drawing that was clicked. */
export interface PanelSelection {
  value: boolean;
  /** The part under which the vehicle's table lists faults. */
  objectKey: string;
  /** Of the drawing's element. */
  id: string;
  location: string;
  side: string;
}

const BETWEEN = ' - ';

/** Some tables also hold bare amounts, which name no fault. */
export const faultsOf = (
  table: Record<string, InteriorFault[]> | undefined,
  part: string | undefined,
): DamageFault[] =>
  (table?.[part ?? ''] ?? []).filter((fault): fault is DamageFault => typeof fault === 'object');

export function generateDefect(
  type: DefectType,
  area: PanelSelection,
  fault: DamageFault,
  subfault?: DamageFault,
): DefectRecord {
  return {
    amt: null,
    comment: '',
    defect: { pics: [], svgElemId: area.id, type: area.objectKey },
    refObj: { fault: fault.fault },
    issue: subfault ? fault.fault + BETWEEN + subfault.fault : fault.fault,
    location: `${area.location} ${area.side}`,
    type,
  };
}

/** Whether the fault, or one of its subfaults, is recorded on the area. */
export const hasFault = (
  damages: readonly DefectRecord[],
  area: PanelSelection,
  fault: string,
): boolean =>
  damages.some(
    (damage) => damage.defect.svgElemId === area.id && splitIssue(damage).fault === fault,
  );

export const hasSubfault = (
  damages: readonly DefectRecord[],
  area: PanelSelection,
  fault: string,
  subfault: string,
): boolean =>
  damages.some(
    ({ defect, issue }) => defect.svgElemId === area.id && issue === fault + BETWEEN + subfault,
  );
