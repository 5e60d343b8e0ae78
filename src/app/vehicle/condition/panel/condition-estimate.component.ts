/*
 * Lets the condition be given as one grade or as an amount. Both ways lead through the estimate
 * service and end in a delayed save of the appraisal. The fields are fed from the grade record in
 * the store, which holds the grade and its adjustment together.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { flag } from '@app/ui/input-transforms';
import { SliderDirective } from '@app/ui/inputs/slider.directive';
import { ConditionEstimateStateService } from '@app/vehicle/record/condition/condition-estimate-state.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DeductionFieldComponent } from '../parts/deduction-field.component';

/** One grade for the whole vehicle, or what it takes from the price: each moves the other. */
@Component({
  selector: 'condition-estimate',
  imports: [DeductionFieldComponent, NumberDisplayPipe, SliderDirective, TranslatePipe],
  templateUrl: './condition-estimate.component.html',
  styleUrl: './condition-estimate.component.scss',
})
export class ConditionEstimateComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly estimate = inject(ConditionEstimateStateService);
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly record = inject(DisclosuresStore).selectSignal(({ grade }) => grade);

  /**
   * Whole steps of the scale. The grade itself may lie between them, such as 4.8.
   */
  protected readonly marks = [1, 2, 3, 4, 5];

  /**
   * The grade is set before the save is asked for, and the debounce lets several quick changes end
   * in one save.
   */
  protected takeGrade(grade: number): void {
    this.estimate.setGrade(grade);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /** An emptied field changes nothing. */
  protected estimateAmountSet(amount: number | null): void {
    // Null alone is turned away. An amount of 0 is a real entry and goes on to the service.
    if (amount === null) return;
    this.estimate.setGradeAdjustment(amount);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
