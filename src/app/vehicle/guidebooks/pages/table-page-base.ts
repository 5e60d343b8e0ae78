import { Directive, computed, signal } from '@angular/core';
import type { OptionBookBase } from '../books/option-book-base';
import type { OptionsChange } from '../controls/guidebook-options-edit.component';
import type { OptionRecord, VehicleInfo } from '../model/packaged-valuation';
import { BookPageBase } from './book-page-base';

export interface AdditionalLine {
  label: string;
  money?: number | undefined;
  numbers?: (number | undefined)[];
}

/** The page of a book whose values depend on a condition and on options. */
@Directive()
export abstract class TablePageBase<
  Vehicle extends object,
  Option extends OptionRecord,
> extends BookPageBase<VehicleInfo<Vehicle, Option>> {
  protected abstract override readonly book: OptionBookBase<Vehicle, Option>;
  protected readonly editOptions = signal(false);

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

  protected abstract readonly additionalLines: () => AdditionalLine[];

  protected toggleOptions(): void {
    if (!this.book.isAppraisalReadOnly) this.editOptions.update((isOpen) => !isOpen);
  }

  protected changeCondition(condition: string): void {
    this.book.saveCondition(condition);
  }

  protected handleOptionsChange(change: OptionsChange | readonly OptionRecord[]): void {
    if (!('lastChange' in change)) return;
    this.isReloadingValues.set(true);
    void this.book.updatePackagedViewOptionsChange(change.lastChange);
  }
}
