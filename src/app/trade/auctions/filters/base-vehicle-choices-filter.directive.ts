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
  protected readonly choicesLoading = computed(() => this.state()[LOADING[this.level]]);
  protected readonly hasFailed = computed(() => this.state().failed.includes(this.level));

  protected retry(): void {
    this.offered.retry();
  }
}
