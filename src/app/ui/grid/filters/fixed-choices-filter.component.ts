import { Component, input } from '@angular/core';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

/** Ticks any number of the choices that the list's configuration names. */
@Component({
  selector: 'fixed-choices-filter',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      maxHeight="250px"
      [value]="values()"
      [choices]="choices()"
      [disabled]="gridLoading()"
      (onChange)="emitChange($event)"
    />
  `,
})
export class FixedChoicesFilterComponent extends BaseGridFilterDirective {
  readonly choices = input.required<readonly Choice[]>();
}
