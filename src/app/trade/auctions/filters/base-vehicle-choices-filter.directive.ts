import { Directive, computed, inject } from '@angular/core';
import {
  AuctionVehicleChoicesService,
  LOADING,
  type Level,
} from '../store/auction-vehicle-choices.service';
import { BaseChoicesFilterDirective } from './base-choices-filter.directive';

/** Base of the filters by year, make and model: each offers what the other filters leave. */
@Directive()
export abstract class BaseVehicleChoicesFilterDirective extends BaseChoicesFilterDirective {
  protected abstract readonly level: Level;

  private readonly offered = inject(AuctionVehicleChoicesService);
  private readonly state = this.offered.selectSignal((state) => state);
  protected readonly choices = computed(() => this.state()[`${this.level}Choices`]);
  /** Also while the years are on their way, on which the others depend. */
  protected readonly choicesLoading = computed(
    () =>
      this.state()[LOADING[this.level]] || (!this.choices().length && this.state().isLoadingYears),
  );
  protected readonly hasFailed = computed(() => this.state().failed.includes(this.level));

  protected retry(): void {
    this.offered.retry();
  }
}
