import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseMakeFilterDirective } from './base-make-filter.directive';

@Component({
  selector: 'make-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: './choices-filter.component.html',
})
export class MakeFilterComponent extends BaseMakeFilterDirective {}
