/*
 * Looks up the trims of a VIN and offers them as choices. Typed text runs through a stream that
 * drops repeats, stores the term at once and fetches after a pause; the VIN held at the start
 * skips the stream and is fetched right away. The rules for a searchable term and the request
 * itself are supplied here for the base directive.
 */
import { Component, OnInit, computed, inject, input } from '@angular/core';
import { VIN_LENGTH, isValidVin } from '@app/core/platform/vin';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { Subject, debounceTime, distinctUntilChanged, firstValueFrom, tap } from 'rxjs';
import type { TextChoice } from '../api/auctions-api.service';
import { BaseSimilarVehiclesSearchDirective } from './base-similar-vehicles-search.directive';

const TYPING_PAUSE = 1000;

/** The trims that a VIN can stand for. */
@Component({
  selector: 'similar-vehicles-vin-search',
  imports: [MultiSelectCheckboxesComponent, SearchInputComponent, SimpleSpinnerComponent],
  templateUrl: './similar-vehicles-search.component.html',
})
export class SimilarVehiclesVinSearchComponent
  extends BaseSimilarVehiclesSearchDirective
  implements OnInit
{
  readonly vin = input<string | null>();
  protected readonly heldTerm = this.vin;

  protected readonly elementId = 'similar-vehicles-vin';
  protected readonly placeholder = 'vin';
  protected readonly termDebounceTime = 0;
  protected readonly failureMessage = 'Error fetching trims';
  /**
   * An empty field is no error, but a half-typed VIN is one until its last character is in.
   */
  protected readonly hasError = computed(() => !!this.term() && !this.canSearchFor(this.term()));

  private readonly vehicleService = inject(VehicleService);
  private readonly terms$ = new Subject<string>();

  ngOnInit(): void {
    const vin = this.vin() ?? '';
    // The order matters: tap stands before the pause, so the term and hasError follow the typing
    // while the fetch waits. Repeats are compared with the last typed text, not with the last
    // fetched one.
    this.takeUntilDestroyed(this.terms$)
      .pipe(
        distinctUntilChanged(),
        tap((term) => this.term.set(term)),
        debounceTime(TYPING_PAUSE),
      )
      .subscribe((term) => void this.fetchChoices(term));
    this.term.set(vin);
    void this.fetchChoices(vin);
  }

  protected type(term: string): void {
    this.terms$.next(term);
  }

  /**
   * Lower case is refused, even if the VIN would otherwise be valid.
   */
  protected canSearchFor(term: string): boolean {
    return term.length === VIN_LENGTH && term === term.toUpperCase() && isValidVin(term);
  }

  protected async search(vin: string): Promise<TextChoice[]> {
    const trims = await firstValueFrom(this.vehicleService.getVehiclesByVin(vin));
    // The gid becomes text because a choice has a string id.
    return trims.map(({ gid, style }) => ({ id: String(gid), label: style }));
  }
}
