import { assertRequired } from '@app/core/utils/values';
import type { Appraisal } from '../../model/appraisal';

type GradeTable = Record<string, number>;

export interface GradeState {
  grade: number;
  gradeAdjustment: number;
  gradeAdjustments: GradeTable;
}

/** The grade for an amount that lies outside the table stands here, counted from the best. */
const FALLBACK_INDEX = 31;

export const createGradeState = (): GradeState => ({
  grade: 0,
  gradeAdjustment: 0,
  gradeAdjustments: {},
});

/**
 * The table runs from the best grade down, in the order in which it was received: an amount between
 * two grades means the lower one.
 */
export function getGradeFromAdjustment(table: GradeTable, amount: number): number {
  const rows = Object.entries(table);
  for (const [index, [grade, ownAmount]] of rows.slice(0, -1).entries()) {
    const [nextGrade = '', nextAmount = 0] = rows[index + 1] ?? [];
    if (amount < ownAmount && amount >= nextAmount) return Number(nextGrade);
    if (amount === ownAmount) return Number(grade);
  }
  const [fallback] = rows[FALLBACK_INDEX] ?? rows.at(-1) ?? [];
  return Number(fallback ?? 0);
}

export function getAdjustmentFromGrade(
  grade: number | null | undefined,
  table: GradeTable,
): number {
  const amounts = new Map(
    Object.entries(table)
      .map(([key, amount]) => [Number(key), amount] as const)
      .filter(([key]) => key > 0)
      .map(([key, amount]) => [key.toFixed(1), amount] as const),
  );
  const lowestGrade = Math.min(...[...amounts.keys()].map(Number));
  const wanted = Number(grade ?? 0);
  if (wanted < lowestGrade && amounts.size > 0) return Math.min(...amounts.values());
  return amounts.get(wanted.toFixed(1)) ?? 0;
}

export function getResetState(
  appraisal: Appraisal | null | undefined,
  table: GradeTable | null | undefined,
): GradeState {
  assertRequired(appraisal, 'appraisal is required.');
  const gradeAdjustments = table ?? {};
  const { grade, gradeAdj } = appraisal;
  return {
    gradeAdjustments,
    grade: grade || getGradeFromAdjustment(gradeAdjustments, gradeAdj ?? 0),
    gradeAdjustment: gradeAdj || getAdjustmentFromGrade(grade, gradeAdjustments),
  };
}
