/*
 * Serves two levels with one class: the base derives the level from filterId, so the same
 * component offers makes or models.
 */
import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseVehicleChoicesFilterDirective } from './base-vehicle-choices-filter.directive';

/** Makes wait for years, models for makes. */
@Component({
  selector: 'auction-vehicles-make-model-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../../ui/grid/filters/choices-filter.component.html',
})
export class AuctionVehiclesMakeModelFilterComponent extends BaseVehicleChoicesFilterDirective {
  /**
   * Every level other than 'make' takes the second branch, so a new level would wait for makes
   * unless it gets a case here.
   */
  protected override isDependencyMet(): boolean {
    return this.level === 'make'
      ? this.grid.hasValidYearSelections()
      : this.grid.hasMakeSelections();
  }
}
