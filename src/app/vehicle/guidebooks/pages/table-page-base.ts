import { Directive, computed, inject, signal } from '@angular/core';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BOOKS } from '../model/books';
import type { TableGuidebook } from '../model/guidebook';
import type { OptionRecord, OptionsChange, VehicleInfo } from '../model/packaged-valuation';
import { BookPageBase } from './book-page-base';

/** The page of a book whose values depend on a condition and on options. */
@Directive()
export abstract class TablePageBase extends BookPageBase<VehicleInfo> {
  protected abstract override readonly book: TableGuidebook;
  protected readonly editOptions = signal(false);
  private readonly isEstimated = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => !appraisal?.isDetailedCondition,
  );
  protected readonly asksForGrade = computed(
    () => this.isEstimated() && !!BOOKS[this.book.name].asksForGrade,
  );

  protected readonly selectedCondition = computed(() => {
    this.packagedValues();
    return this.book.getStartingCondition();
  });
  protected readonly adjustedValues = computed(() => {
    const value = this.selectedCondition();
    const condition = this.book.conditions.find((each) => each.value === value);
    return this.info()?.allConditionAdjustedValues[condition?.abbreviation ?? ''];
  });
  protected readonly optionalEquipment = computed(() =>
    (this.info()?.availableAndSelectedOptions ?? [])
      .filter(({ isSelected }) => isSelected)
      .map(({ name }) => name)
      .join(', '),
  );
  protected readonly standardEquipment = computed(() => {
    const equipment = this.info()?.standardEquipment;
    return typeof equipment === 'string' ? equipment : equipment?.join(', ');
  });

  protected readonly lines = computed(() => {
    const values = this.info()?.additionalValues ?? {};
    return BOOKS[this.book.name].lines.map(({ label, money, numbers }) => ({
      label,
      money: money && values[money],
      numbers: numbers?.map((key) => values[key]),
    }));
  });

  protected toggleOptions(): void {
    if (!this.book.isAppraisalReadOnly) this.editOptions.update((isOpen) => !isOpen);
  }

  protected changeCondition(condition: string): void {
    this.book.saveCondition(condition);
  }

  protected handleOptionsChange(change: OptionsChange | readonly OptionRecord[]): void {
    if (!('lastChange' in change)) return;
    this.isReloadingValues.set(true);
    void this.book.updatePackagedViewOptionsChange(change);
  }
}
