/*
 * Ties loaded choices to the state of the grid: each time state arrives, the filter checks anew
 * whether the choices it depends on have been made.
 */
import { Directive, Signal, signal } from '@angular/core';
import type { FilterValue } from '@app/ui/grid/model/search';
import type { TextChoice } from '../api/auctions-api.service';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

/** Base of the filters whose choices are loaded. */
@Directive()
export abstract class BaseChoicesFilterDirective extends BaseAuctionGridFilterDirective {
  protected abstract readonly choices: Signal<TextChoice[]>;
  protected abstract readonly choicesLoading: Signal<boolean>;
  protected abstract readonly hasFailed: Signal<boolean>;
  protected readonly dependenciesSatisfied = signal(true);

  /**
   * A getter, because filterId is not yet bound when fields are set up. The id 'make' gives
   * 'auctions.vehicleFilters.make.missingDependencies'.
   */
  protected get missingDependenciesMessage(): string {
    return `auctions.vehicleFilters.${this.filterId()}.missingDependencies`;
  }

  protected abstract retry(): void;

  override ngOnInit(): void {
    super.ngOnInit();
    this.subscribeToGridState();
  }

  protected override onGridStateReceived(): void {
    this.dependenciesSatisfied.set(this.isDependencyMet());
  }

  /**
   * By default a filter depends on nothing; subclasses that wait for another filter override this.
   */
  protected isDependencyMet(): boolean {
    return true;
  }

  protected setValues(values: FilterValue[]): void {
    this.emitChange(values);
  }
}
