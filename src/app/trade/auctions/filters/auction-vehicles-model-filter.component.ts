import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-model-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class AuctionVehiclesModelFilterComponent extends BaseChoicesFilterDirective {
  protected readonly choices = this.searchService.selectSignal(({ modelChoices }) => modelChoices);
  protected readonly choicesLoading = this.searchService.selectSignal(
    ({ isLoadingModels }) => isLoadingModels,
  );
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.model.missingDependencies';

  protected override isDependencyMet(): boolean {
    return this.grid.hasMakeSelections();
  }

  protected override onValuesSet(models: FilterValue[]): void {
    this.searchService.onModelSelected(models);
  }
}
