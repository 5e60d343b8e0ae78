import { Directive, Signal, signal } from '@angular/core';
import type { FilterValue } from '@app/ui/grid/model/search';
import type { TextChoice } from '../api/auctions-api.service';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

/** Base of the filters that tick any number of choices. */
@Directive()
export abstract class BaseChoicesFilterDirective extends BaseAuctionGridFilterDirective {
  protected abstract readonly choices: Signal<TextChoice[]>;
  protected abstract readonly choicesLoading: Signal<boolean>;
  protected readonly hasFailed: Signal<boolean> = signal(false);
  protected readonly missingDependenciesMessage: string | null = null;
  protected readonly dependenciesSatisfied = signal(true);

  override ngOnInit(): void {
    super.ngOnInit();
    this.subscribeToGridState();
  }

  protected override onGridStateReceived(): void {
    this.dependenciesSatisfied.set(this.isDependencyMet());
  }

  protected isDependencyMet(): boolean {
    return true;
  }

  protected retry(): void {}

  protected setValues(values: FilterValue[]): void {
    this.emitChange(values);
  }
}
