/*
 * Holds a period while the user puts it together and hands it to the grid once it is complete.
 * Each change goes through choose, which merges it into the selection signal and emits the values
 * if isExecutable agrees. The other way, values from the grid state replace the selection through
 * showStored. The computed signals follow the selection and tell which dates it needs and what is
 * wrong with it.
 */
import { Component, computed, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { DateRangeChoices, DateRangeType } from '@app/ui/grid/model/date-range';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ErrorsListFlavorKey } from '@app/ui/inputs/errors-list-flavors';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AgeDateType } from '../model/filters';
import { AgeSelection, isExecutable, toAgeSelection, toAgeValues } from './age-selection';

/** A period, and which date of an appraisal has to lie in it. */
@Component({
  selector: 'appraisal-age-filter',
  imports: [
    BrontIconComponent,
    DateInputComponent,
    ErrorsListComponent,
    SelectInputComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-age-filter.component.html',
  styleUrl: './appraisal-age-filter.component.scss',
})
export class AppraisalAgeFilterComponent extends BaseGridFilterDirective {
  protected readonly BrontideColor = BrontideColor;
  protected readonly errorFlavor = ErrorsListFlavorKey.pinkBgRedNoBullet;
  protected readonly ranges = DateRangeChoices.ALL;
  protected readonly dateTypes = [
    { id: 'age-date-type-updated', value: AgeDateType.UPDATED, label: 'updated' },
    { id: 'age-date-type-created', value: AgeDateType.CREATED, label: 'created' },
  ];

  /**
   * A draft: it may differ from the grid's values while a date is lacking.
   */
  protected readonly selection = signal<AgeSelection>(toAgeSelection([]));
  protected readonly placeholder = computed(() => ({
    id: null,
    label: this.selection().key ? 'date' : 'appraisalList.filters.anyDate',
  }));
  protected readonly hasStart = computed(() =>
    DateRangeType.requiresStartDateInput(this.selection().key),
  );
  protected readonly hasEnd = computed(() =>
    DateRangeType.requiresEndDateInput(this.selection().key),
  );
  protected readonly endsTooEarly = computed(() => {
    const { startDate, endDate } = this.selection();
    return !!startDate && !!endDate && startDate > endDate;
  });
  /** The list then stays as it was. */
  protected readonly problem = computed(() => {
    // Asked first, because isExecutable is false for a wrong order too. A start of 2026-11-09 with
    // an end of 2026-11-02 would otherwise be reported as a lacking date.
    if (this.endsTooEarly()) return 'appraisalList.filters.endsTooEarly';
    return isExecutable(this.selection()) ? null : 'appraisalList.filters.lacksDate';
  });

  /**
   * The grid's values win: a draft that was not emitted yet is lost here.
   */
  protected override onValueReceivedFromGridState(): void {
    this.showStored();
  }

  private showStored(): void {
    this.selection.set(toAgeSelection(this.currentValues()));
  }

  protected choose(change: Partial<AgeSelection>): void {
    // A new object is needed, as a signal set to the same reference doesn't notify its readers.
    const selection = { ...this.selection(), ...change };
    this.selection.set(selection);
    // With a key but without its dates nothing is emitted, and the draft stays for the user to
    // complete.
    if (isExecutable(selection)) this.emitChange(toAgeValues(selection));
    // The list stays in its period, and the select goes back to it once it has shown the choice.
    else if (!selection.key) setTimeout(() => this.showStored());
  }
}
