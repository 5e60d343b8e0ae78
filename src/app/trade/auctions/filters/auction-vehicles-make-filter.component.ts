import { Component, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { AuctionVehicleChoicesService } from '../store/auction-vehicle-choices.service';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auction-vehicles-make-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class AuctionVehiclesMakeFilterComponent extends BaseChoicesFilterDirective {
  private readonly offered = inject(AuctionVehicleChoicesService);
  protected readonly choices = this.offered.selectSignal(({ makeChoices }) => makeChoices);
  protected readonly choicesLoading = this.offered.selectSignal(
    ({ isLoadingMakes }) => isLoadingMakes,
  );
  protected override readonly hasFailed = this.offered.selectSignal(({ failed }) =>
    failed.includes('make'),
  );
  protected override readonly missingDependenciesMessage =
    'auctions.vehicleFilters.make.missingDependencies';

  protected override retry(): void {
    this.offered.retry();
  }

  protected override isDependencyMet(): boolean {
    return this.grid.hasValidYearSelections();
  }
}
