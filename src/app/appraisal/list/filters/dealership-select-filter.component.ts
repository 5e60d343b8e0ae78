/*
 * Fetches the dealerships when the component is created and offers them in a select beside a
 * choice for all. One dealership leaves nothing to choose, so the select appears from two on. It
 * is also absent until the answer arrives, and after a failure, which is logged.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ReportsService } from '@app/appraisal/reports/reports.service';
import { logError } from '@app/core/session/http/errors';
import { toDealerChoices } from '@app/core/session/tolvan/endpoints';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { DEALERSHIP_FILTER_ALL_VALUE } from '../model/filters';

/** For users of a few dealerships, who need no search among them. */
@Component({
  selector: 'dealership-select-filter',
  imports: [SelectInputComponent],
  template: `
    @if (choices().length > 1) {
      <select-input
        width="100%"
        aria-label="dealership"
        [defaultOption]="placeholder"
        [options]="choices()"
        [value]="selected()"
        [disabled]="gridLoading()"
        (onValueChange)="emitChange([$event])"
      />
    }
  `,
})
export class DealershipSelectFilterComponent extends BaseGridFilterDirective {
  /**
   * Carries the value for all dealerships as its id, the same that selected falls back to.
   */
  protected readonly placeholder = {
    id: DEALERSHIP_FILTER_ALL_VALUE,
    label: 'allDealershipsSelectOption',
  };
  protected readonly choices = signal<readonly Choice[]>([]);
  /**
   * Both an empty list and [null] count as all dealerships.
   */
  protected readonly selected = computed(() => this.values()[0] ?? DEALERSHIP_FILTER_ALL_VALUE);

  constructor() {
    super();
    // Asks without a text or a group, so this call doesn't narrow the answer by either.
    this.takeUntilDestroyed(inject(ReportsService).getDealershipsByDealerGroup()).subscribe({
      next: (rows) => this.choices.set(toDealerChoices(rows)),
      error: logError,
    });
  }
}
