import { Component } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auctions-vehicles-company-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent],
  templateUrl: './choices-filter.component.html',
})
export class AuctionsVehiclesCompanyFilterComponent extends BaseChoicesFilterDirective {
  protected readonly choices = this.searchService.selectSignal(
    ({ companyChoices }) => companyChoices,
  );
  protected readonly choicesLoading = this.searchService.selectSignal(
    ({ isLoadingCompanies }) => isLoadingCompanies,
  );

  override ngOnInit(): void {
    super.ngOnInit();
    void this.searchService.fetchCompanyFilterChoices();
  }
}
