import { Component, OnDestroy, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';
import { ConditionEstimateStateService } from '@app/vehicle/record/condition/condition-estimate-state.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { toDeduction } from '../parts/deduction';

/** The slider rests this long before its grade counts. */
const SLIDER_PAUSE = 250;

/** One grade for the whole vehicle, or what it takes from the price: each moves the other. */
@Component({
  selector: 'condition-estimate',
  imports: [NumbersOnlyDirective, TranslatePipe],
  templateUrl: './condition-estimate.component.html',
  styleUrl: './condition-estimate.component.scss',
})
export class ConditionEstimateComponent implements OnDestroy {
  readonly readOnly = input(false, { transform: flag });

  private readonly estimate = inject(ConditionEstimateStateService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly record = inject(DisclosuresStore).selectSignal(({ grade }) => grade);

  protected readonly marks = [1, 2, 3, 4, 5];
  /** Follows the thumb at once; the record follows when it rests. */
  protected readonly gradeSlider = linkedSignal(() => this.record().grade);
  protected readonly gradeText = computed(() => this.gradeSlider().toFixed(1));
  /** Null while the field is being edited and still empty. */
  protected readonly gradeAdjustment = linkedSignal<string | null>(() =>
    String(this.record().gradeAdjustment),
  );

  private amountBefore: string | null = null;
  private pause?: ReturnType<typeof setTimeout>;
  private moved: { appraisalId: number | null | undefined; grade: number } | null = null;

  ngOnDestroy(): void {
    this.takeGrade();
  }

  protected move(grade: number): void {
    this.gradeSlider.set(grade);
    this.moved = { appraisalId: this.appraisalStore.getAppraisal().id, grade };
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.takeGrade(), SLIDER_PAUSE);
  }

  protected estimateAmountSet(field: HTMLInputElement): void {
    const text = field.value;
    // A sign alone is the beginning of an amount.
    if (text === '' || Number.isNaN(parseInt(text, 10))) return;
    const amount = toDeduction(text);
    this.gradeAdjustment.set(String(amount));
    field.value = String(amount);
    this.estimate.setGradeAdjustment(amount);
    this.appraisalStore.saveAppraisalDebounced();
  }

  protected clearEstimate(): void {
    this.amountBefore = this.gradeAdjustment();
    this.gradeAdjustment.set(null);
  }

  protected restoreEstimate(field: HTMLInputElement): void {
    const isUntouched = Number.isNaN(parseInt(field.value, 10));
    const text = isUntouched ? this.amountBefore : field.value;
    this.gradeAdjustment.set(text);
    field.value = text ?? '';
  }

  private takeGrade(): void {
    clearTimeout(this.pause);
    const moved = this.moved;
    this.moved = null;
    if (!moved || !this.appraisalStore.isOpen(moved.appraisalId)) return;
    this.estimate.setGrade(moved.grade);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
