/*
 * Holds the handlers that checklist editors share: each changes the category's service first and
 * then asks the appraisal store for a debounced save. A subclass supplies the service and the way
 * to toggle an item, and binds the handlers to its checklist's events.
 */
import { Directive, inject } from '@angular/core';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import { ConditionCategoryBase } from '../parts/condition-category.base';
import type { ItemComment } from '../parts/condition-disclosure-details.component';
import { ConditionDisclosuresService } from '../parts/condition-disclosures.service';

/**
 * The part of a category's service that the handlers here need. Toggling isn't in it; subclasses
 * do that in `toggle`.
 */
interface ChecklistService {
  setComment(key: string, comment: string): void;
  setManualAdjustment(adjustment: ManualAdjustment): void;
}

/** An editor of ticked items: each change is priced by the category's service and saved from here. */
@Directive()
export abstract class ChecklistEditorBase extends ConditionCategoryBase {
  private readonly questions = inject(ConditionDisclosuresService);
  protected abstract readonly category: ChecklistService;

  /**
   * Should change the state and leave the saving to `toggleAdjustment`.
   */
  protected abstract toggle(key: string): void;

  toggleAdjustment(key: string): void {
    this.toggle(key);
    this.appraisalStore.saveAppraisalDebounced();
  }

  valueChanged(adjustment: ManualAdjustment): void {
    // Setting the amount and saving it wait for `overridePrice` to run the callback, so a save
    // can't go ahead without the change.
    this.questions.overridePrice(() => {
      this.category.setManualAdjustment(adjustment);
      this.appraisalStore.saveAppraisalDebounced();
    });
  }

  describe({ key, comment }: ItemComment): void {
    this.category.setComment(key, comment);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
