import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';
import { getAdjustmentFromGrade, getGradeFromAdjustment } from '../pricing/condition/grade';

/** One grade, or its amount, in place of the single items. The editor saves. */
@Injectable({ providedIn: 'root' })
export class ConditionEstimateStateService extends DisclosureCategoryServiceBase<'grade'> {
  constructor() {
    super('grade');
  }

  getAppraisal(): Appraisal {
    return this.appraisalStore.getAppraisal();
  }

  setGrade(grade: number): void {
    this.set({ grade, gradeAdj: null });
  }

  /** An amount that is a grade's own means that grade. */
  setGradeAdjustment(amount: number): void {
    const { gradeAdjustments } = this.getState();
    const grade = getGradeFromAdjustment(gradeAdjustments, amount);
    const isOfGrade = !amount || amount === getAdjustmentFromGrade(grade, gradeAdjustments);
    this.set(isOfGrade ? { grade, gradeAdj: null } : { grade: null, gradeAdj: amount });
  }

  /** Of the two, the one that wasn't chosen is null: it follows from the vehicle's table. */
  private set(choice: Pick<Appraisal, 'grade' | 'gradeAdj'>): void {
    this.appraisalStore.setPartialAppraisal(choice);
  }
}
