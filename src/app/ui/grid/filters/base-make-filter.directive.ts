import { Directive, computed, inject } from '@angular/core';
import type { FilterValue } from '../model/search';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

/** Base of the filters that choose makes; these depend on the years. */
@Directive()
export abstract class BaseMakeFilterDirective extends BaseGridFilterDirective {
  protected readonly ymmtStore = inject(BaseGridConnectedYmmtStore);
  protected readonly missingDependenciesMessage = 'commonFilters.make.message.missingDependencies';

  private readonly vehicles = this.ymmtStore.selectSignal((state) => state);
  protected readonly choices = computed(() => this.vehicles().makes);
  protected readonly hasFailed = computed(() => this.vehicles().failedLevel === 'makes');
  protected readonly selections = computed(() => this.vehicles().selections);
  protected readonly choicesLoading = computed(() => {
    const { makesLoading, yearsLoading } = this.vehicles();
    return makesLoading || yearsLoading;
  });
  protected readonly dependenciesSatisfied = computed(() => this.vehicles().hasValidYearSelections);

  protected setValues(makes: FilterValue[]): void {
    this.emitChange(makes);
  }
}
