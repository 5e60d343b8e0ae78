/*
 * Binds the state inherited from its base directive to a checkbox multi-select: values and choices
 * go down, and a changed selection comes back through setValues. The control is locked while the
 * grid or the choices load.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/forms/inputs/multi-select-checkboxes.component';
import { BaseMakeFilterDirective } from './base-make-filter.directive';

@Component({
  selector: 'make-filter',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      maxHeight="250px"
      [value]="values()"
      [choices]="choices()"
      [choicesLoading]="choicesLoading()"
      [dependenciesSatisfied]="dependenciesSatisfied()"
      [missingDependenciesMessage]="missingDependenciesMessage"
      [disabled]="gridLoading() || choicesLoading()"
      (onChange)="setValues($event)"
    />
  `,
})
export class MakeFilterComponent extends BaseMakeFilterDirective {}
