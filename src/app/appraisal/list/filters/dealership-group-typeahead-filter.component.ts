/*
 * Lets the user search for a dealership group and writes the picked one to the grid. Searches go
 * through DealershipSearchService, which publishes what it finds on choices$. A new group also
 * resets the dealership, fetches the dealerships of that group and clears what was typed for the
 * former one.
 */
import { Component, OnInit, inject } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { BaseTypeaheadFilterDirective } from '@app/ui/grid/filters/base-typeahead-filter.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { AppraisalListFilter, DEALERSHIP_GROUP_FILTER_NONE_VALUE } from '../model/filters';
import { DealershipSearchService } from './dealership-search.service';

/** Another group also brings other dealerships to choose from. */
@Component({
  selector: 'dealership-group-typeahead-filter',
  imports: [BrontIconComponent, BrontTooltipComponent, TypeaheadComponent],
  templateUrl: '../../../ui/grid/filters/typeahead-filter.component.html',
  styleUrl: '../../../ui/grid/filters/typeahead-filter.component.scss',
})
export class DealershipGroupTypeaheadFilterComponent
  extends BaseTypeaheadFilterDirective
  implements OnInit
{
  private readonly searchService = inject(DealershipSearchService);

  protected readonly placeholder = 'dealerGroup';
  protected readonly inputId = 'dealership-group-typeahead-filter-input';
  protected readonly dataQa = 'dealership-group-filter-input';
  protected readonly tooltip = null;
  protected readonly choices$ = this.searchService.dealershipGroupChoices$;

  override ngOnInit(): void {
    super.ngOnInit();
    // A search without text offers the groups kept from before at once, if there are any, and
    // fetches them anew.
    this.searchFor('');
  }

  protected searchFor(text: string): void {
    this.searchService.fetchDealershipGroupOptions(text);
  }

  protected write(id: ChoiceId | null): void {
    const { DEALERSHIP, DEALERSHIP_GROUP } = AppraisalListFilter;
    // Both changes go in one call, so that a dealership of the former group isn't kept beside the
    // new one.
    const changes = [
      { id: DEALERSHIP_GROUP, values: [id ?? DEALERSHIP_GROUP_FILTER_NONE_VALUE] },
      { id: DEALERSHIP, values: [null] },
    ];
    this.grid.handleGenericFilterChange(changes, true, true);
    // Comes after the filter change, because the search reads the group from the grid's controls.
    // Earlier it would look among the former group's dealerships.
    this.searchService.fetchDealershipOptions('');
    this.searchService.clearDealershipChoices();
  }
}
