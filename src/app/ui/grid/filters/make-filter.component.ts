import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseMakeFilterDirective } from './base-make-filter.directive';

@Component({
  selector: 'make-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class MakeFilterComponent extends BaseMakeFilterDirective {}
