import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseModelFilterDirective } from './base-model-filter.directive';

@Component({
  selector: 'model-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: './choices-filter.component.html',
})
export class ModelFilterComponent extends BaseModelFilterDirective {}
