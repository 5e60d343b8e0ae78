import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-make-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class AuctionVehiclesMakeFilterComponent extends BaseChoicesFilterDirective {
  protected readonly choices = this.searchService.selectSignal(({ makeChoices }) => makeChoices);
  protected readonly choicesLoading = this.searchService.selectSignal(
    ({ isLoadingMakes }) => isLoadingMakes,
  );
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.make.missingDependencies';

  protected override isDependencyMet(): boolean {
    return this.grid.hasValidYearSelections();
  }

  protected override onValuesSet(makes: FilterValue[]): void {
    this.searchService.onMakeSelected(makes);
  }
}
