/*
 * Offers companies as checkboxes, with choices and loading state read from the search service,
 * while a failed load is remembered here alone.
 */
import { Component, signal } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

@Component({
  selector: 'auctions-vehicles-company-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../../ui/grid/filters/choices-filter.component.html',
})
export class AuctionsVehiclesCompanyFilterComponent extends BaseChoicesFilterDirective {
  protected readonly choices = this.searchService.selectSignal(
    ({ companyChoices }) => companyChoices,
  );
  protected readonly choicesLoading = this.searchService.selectSignal(
    ({ isLoadingCompanies }) => isLoadingCompanies,
  );
  protected readonly hasFailed = signal(false);

  /**
   * The request isn't awaited, so the filter appears at once and fills when the choices reach the
   * service.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    void this.retry();
  }

  /**
   * The old failure is cleared first, so its message goes while the new request runs. Only the
   * result 'failed' counts as a failure.
   */
  protected async retry(): Promise<void> {
    this.hasFailed.set(false);
    this.hasFailed.set((await this.searchService.fetchCompanyFilterChoices()) === 'failed');
  }
}
