/*
 * Lets the user search for a dealership and writes the picked one to the grid. The search service
 * narrows the search to the group in the grid's filters and publishes the results on choices$. It
 * also signals when another group was written, and the typed text is then cleared.
 */
import { Component, OnInit, inject } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { BaseTypeaheadFilterDirective } from '@app/ui/grid/filters/base-typeahead-filter.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { AppraisalListFilter, DEALERSHIP_FILTER_ALL_VALUE } from '../model/filters';
import { DealershipSearchService } from './dealership-search.service';

@Component({
  selector: 'dealership-typeahead-filter',
  imports: [BrontIconComponent, BrontTooltipComponent, TypeaheadComponent],
  templateUrl: '../../../ui/grid/filters/typeahead-filter.component.html',
  styleUrl: '../../../ui/grid/filters/typeahead-filter.component.scss',
})
export class DealershipTypeaheadFilterComponent
  extends BaseTypeaheadFilterDirective
  implements OnInit
{
  private readonly searchService = inject(DealershipSearchService);

  protected readonly placeholder = 'dealership';
  protected readonly inputId = 'dealership-typeahead-filter-input';
  protected readonly dataQa = 'dealership-filter-input';
  protected readonly tooltip = 'dealershipFilter.tooltip';
  protected readonly choices$ = this.searchService.dealershipChoices$;

  override ngOnInit(): void {
    super.ngOnInit();
    // Raised by the group filter after it has reset the dealership, so only the text is left to
    // clear. The typeahead may not be there yet.
    this.takeUntilDestroyed(this.searchService.currentOptionsClearSignal$).subscribe(() =>
      this.typeahead()?.clear(),
    );
    // With a dealership already selected no first search is made, and the choices stay as the
    // service holds them.
    if (!this.selectedOption()) this.searchFor('');
  }

  protected searchFor(text: string): void {
    this.searchService.fetchDealershipOptions(text);
  }

  protected write(id: ChoiceId | null): void {
    // No choice is written as the value for all dealerships, not as null.
    const values = [id ?? DEALERSHIP_FILTER_ALL_VALUE];
    const change = { id: AppraisalListFilter.DEALERSHIP, values };
    this.grid.handleGenericFilterChange([change], true, true);
  }
}
