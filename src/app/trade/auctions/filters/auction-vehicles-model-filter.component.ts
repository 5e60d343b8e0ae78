import { Component, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { AuctionVehicleChoicesService } from '../store/auction-vehicle-choices.service';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-model-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class AuctionVehiclesModelFilterComponent extends BaseChoicesFilterDirective {
  private readonly offered = inject(AuctionVehicleChoicesService);
  protected readonly choices = this.offered.selectSignal(({ modelChoices }) => modelChoices);
  protected readonly choicesLoading = this.offered.selectSignal(
    ({ isLoadingModels }) => isLoadingModels,
  );
  protected override readonly hasFailed = this.offered.selectSignal(({ failed }) =>
    failed.includes('model'),
  );
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.model.missingDependencies';

  protected override retry(): void {
    this.offered.retry();
  }

  protected override isDependencyMet(): boolean {
    return this.grid.hasMakeSelections();
  }
}
