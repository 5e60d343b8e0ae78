import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';
import {
  getAdjustmentFromGrade,
  getGradeFromAdjustment,
  getResetState,
} from '../pricing/condition/grade';

/** One grade, or its amount, in place of the single items. The editor saves. */
@Injectable({ providedIn: 'root' })
export class ConditionEstimateStateService extends DisclosureCategoryServiceBase<'grade'> {
  constructor() {
    super('grade');
  }

  getAppraisal(): Appraisal {
    return this.appraisalStore.getAppraisal();
  }

  setAdjustments(appraisal: Appraisal, table: Record<string, number> | null | undefined): void {
    this.setState(getResetState(appraisal, table));
  }

  setGrade(grade: number): void {
    this.set(grade, getAdjustmentFromGrade(grade, this.getState().gradeAdjustments));
  }

  setGradeAdjustment(amount: number): void {
    this.set(getGradeFromAdjustment(this.getState().gradeAdjustments, amount), amount);
  }

  private set(grade: number, gradeAdjustment: number): void {
    this.appraisalStore.inOneStep(() => {
      this.appraisalStore.setPartialAppraisal({ grade, gradeAdj: gradeAdjustment });
      this.setState({ grade, gradeAdjustment });
    });
  }
}
