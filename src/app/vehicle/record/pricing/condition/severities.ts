import { pick } from 'lodash-es';
import type { DefectRecord } from '../../model/appraisal';
import type { DamageFault } from '../../model/vehicle';

export const SEVERE = 0;
const DAMAGED = 1;

/** How a part of the drawing is coloured: not at all, damaged, or damaged badly. */
export type Severity = typeof SEVERE | typeof DAMAGED | null;
export type Severities = Record<string, Severity>;

/** What is damaged of body, glass or interior. */
export interface DamageState {
  count: number;
  damages: DefectRecord[];
  price: number;
  /** By element of the drawing, or by glass part. */
  severities: Severities;
}

export const createDamageState = (): DamageState => ({
  count: 0,
  damages: [],
  price: 0,
  severities: {},
});

export function severityOf(
  damages: readonly DefectRecord[],
  isSevere: (damage: DefectRecord) => boolean,
): Severity {
  if (damages.length === 0) return null;
  return damages.some(isSevere) ? SEVERE : DAMAGED;
}

export const severityByElement = (
  elementIds: readonly string[],
  damages: readonly DefectRecord[],
  isSevere: (damage: DefectRecord) => boolean,
): Severities =>
  Object.fromEntries(
    elementIds.map((id) => [
      id,
      severityOf(
        damages.filter(({ defect }) => defect.svgElemId === id),
        isSevere,
      ),
    ]),
  );

export const pickParts = <T>(
  table: Record<string, T>,
  parts: readonly string[],
): Record<string, T> => pick(table, parts);

/** An issue is the fault, or the fault, " - " and the sub-fault. */
export function splitIssue({ issue, refObj }: DefectRecord): { fault: string; subFault?: string } {
  const fault = refObj?.fault ?? issue.split(' - ')[0] ?? '';
  const rest = issue.slice(fault.length).replace(/^ - /, '');
  return rest ? { fault, subFault: rest } : { fault };
}

/** The vehicle's own amount for a damage, whatever the dealer has typed over it, if it has one. */
export function tableAmountOf(
  damage: DefectRecord,
  faults: readonly (DamageFault | number)[] | undefined,
): number | undefined {
  const { fault, subFault } = splitIssue(damage);
  const known = findFault(faults, fault);
  return (findFault(known?.desc, subFault) ?? known)?.amount;
}

/** Some tables hold bare amounts, which belong to no fault. */
const findFault = (
  faults: readonly (DamageFault | number)[] | undefined,
  name: string | undefined,
): DamageFault | undefined =>
  faults?.find((entry): entry is DamageFault => typeof entry === 'object' && entry.fault === name);
