/*
 * Shows the disposition as a single select, although the filter holds a list of values. An id may
 * consist of two values joined by a dot, so selectedId joins what is stored and choose takes the
 * picked id apart again.
 */
import { Component, computed } from '@angular/core';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { dispositionChoices, toDispositionId } from './disposition-choices';

@Component({
  selector: 'appraisal-disposition-filter',
  imports: [SelectInputComponent],
  template: `
    <select-input
      width="100%"
      aria-label="selectDisposition"
      [defaultOption]="placeholder"
      [options]="choices"
      [value]="selectedId()"
      [disabled]="gridLoading()"
      (onChange)="choose($event)"
    />
  `,
})
export class AppraisalDispositionFilterComponent extends BaseGridFilterDirective {
  protected readonly choices = dispositionChoices;
  protected readonly placeholder = { id: null, label: 'selectDisposition' };
  protected readonly selectedId = computed(() => toDispositionId(this.values()));

  protected choose(id: string | null): void {
    // "prospect.1" becomes ["prospect", "1"]. Null becomes [], because the one empty piece that
    // split leaves is dropped.
    this.emitChange((id ?? '').split('.').filter(Boolean));
  }
}
