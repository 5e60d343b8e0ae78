/*
 * Offers models as checkboxes, with choices, loading state and failures all coming from the base
 * class, and the template shared with other filters of this kind.
 */
import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseVehicleChoicesFilterDirective } from './base-vehicle-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-model-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../../ui/grid/filters/choices-filter.component.html',
})
export class AuctionVehiclesModelFilterComponent extends BaseVehicleChoicesFilterDirective {
  protected readonly level = 'model';
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.model.missingDependencies';

  /**
   * Asked again whenever grid state comes in, so models go back to waiting once the last make is
   * given up.
   */
  protected override isDependencyMet(): boolean {
    return this.grid.hasMakeSelections();
  }
}
