/*
 * Searches vehicles by free text and offers the matches as choices. The term held at the start and
 * typed terms take the same path through type, which stores the term and then starts the fetch.
 * Unlike the VIN search it has no stream of its own; its delay is given as termDebounceTime.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { AuctionsApiService, TextChoice } from '../api/auctions-api.service';
import { BaseSimilarVehiclesSearchDirective } from './base-similar-vehicles-search.directive';

/** The vehicles that a few words describe. */
@Component({
  selector: 'similar-vehicles-ymmt-search',
  imports: [MultiSelectCheckboxesComponent, SearchInputComponent, SimpleSpinnerComponent],
  templateUrl: './similar-vehicles-search.component.html',
})
export class SimilarVehiclesYmmtSearchComponent
  extends BaseSimilarVehiclesSearchDirective
  implements OnInit
{
  readonly searchTerm = input<string | null>();
  protected readonly heldTerm = this.searchTerm;

  protected readonly elementId = 'similar-vehicles-ymmt';
  protected readonly placeholder = 'auctions.vehicleFilters.similarVehicles.ymmtSearch.placeholder';
  protected readonly termDebounceTime = 1000;
  protected readonly failureMessage = 'Error fetching similar vehicle choices';
  /**
   * Nothing in this class sets it to true, since free text has no form that a term could break.
   */
  protected readonly hasError = signal(false);

  private readonly api = inject(AuctionsApiService);

  /**
   * A missing held term becomes an empty one, which canSearchFor refuses.
   */
  ngOnInit(): void {
    this.type(this.searchTerm() ?? '');
  }

  protected type(term: string): void {
    this.term.set(term);
    void this.fetchChoices(term);
  }

  /**
   * A single character is enough to search.
   */
  protected canSearchFor(term: string): boolean {
    return !!term;
  }

  protected search(term: string): Promise<TextChoice[]> {
    return this.api.searchYmmt(term);
  }
}
