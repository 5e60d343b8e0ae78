import { Directive, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

interface ChecklistService {
  setManualAdjustment(adjustment: ManualAdjustment): void;
}

/** An editor of ticked items: each change is priced by the category's service and saved from here. */
@Directive()
export abstract class ChecklistEditorBase {
  readonly readOnly = input(false, { transform: flag });

  protected readonly appraisalStore = inject(AppraisalStore);
  protected abstract readonly category: ChecklistService;

  protected abstract toggle(key: string): void;

  toggleAdjustment(key: string): void {
    this.toggle(key);
    this.appraisalStore.saveAppraisalDebounced();
  }

  valueChanged(adjustment: ManualAdjustment): void {
    this.category.setManualAdjustment(adjustment);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
