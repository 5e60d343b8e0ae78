/*
 * Supplies only a template; values, choices and setValues come from the base directive. A changed
 * selection is handed to setValues, and the checkboxes are locked during a grid search as well as
 * while the choices load.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/forms/inputs/multi-select-checkboxes.component';
import { BaseModelFilterDirective } from './base-model-filter.directive';

@Component({
  selector: 'model-filter',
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
export class ModelFilterComponent extends BaseModelFilterDirective {}
