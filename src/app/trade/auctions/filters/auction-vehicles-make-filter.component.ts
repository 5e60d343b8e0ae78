/*
 * Offers makes as checkboxes, with choices, loading state and failures all coming from the base
 * class, and the template shared with other filters of this kind.
 */
import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseVehicleChoicesFilterDirective } from './base-vehicle-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-make-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../../ui/grid/filters/choices-filter.component.html',
})
export class AuctionVehiclesMakeFilterComponent extends BaseVehicleChoicesFilterDirective {
  protected readonly level = 'make';
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.make.missingDependencies';

  /**
   * Asked again whenever grid state comes in, so makes go back to waiting once the years are no
   * longer valid.
   */
  protected override isDependencyMet(): boolean {
    return this.grid.hasValidYearSelections();
  }
}
