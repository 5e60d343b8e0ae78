/*
 * Fetches the sources when the component is created and offers them in a select. The filter keeps
 * its values in a list, of which the select shows the first and writes one back. While the choices
 * are empty there is no select.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { AppraisalListDataService } from '../store/appraisal-list-data.service';
import type { SourceChoice } from '../store/source-choices';

/** Where the lead came from. Not there while the sources aren't known. */
@Component({
  selector: 'appraisal-source-filter',
  imports: [SelectInputComponent],
  template: `
    @if (choices().length) {
      <select-input
        width="100%"
        aria-label="appraisalList.filters.source"
        [defaultOption]="placeholder"
        [options]="choices()"
        [value]="selected()"
        [disabled]="gridLoading()"
        (onChange)="emitChange([$event])"
      />
    }
  `,
})
export class AppraisalSourceFilterComponent extends BaseGridFilterDirective {
  protected readonly placeholder = { id: null, label: 'select' };
  protected readonly choices = signal<readonly SourceChoice[]>([]);
  /**
   * An empty list gives null, which is the placeholder's id.
   */
  protected readonly selected = computed(() => this.values()[0] ?? null);

  constructor() {
    super();
    // inject needs the constructor's injection context. A failed fetch is logged and leaves the
    // choices empty, so the select stays away.
    inject(AppraisalListDataService)
      .fetchSourceChoices()
      .then((choices) => this.choices.set(choices), logError);
  }
}
