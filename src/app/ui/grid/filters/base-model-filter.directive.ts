import { Directive, computed, inject } from '@angular/core';
import type { FilterValue } from '../model/search';
import { BaseGridConnectedYmmtStore } from '../store/grid-connected-ymmt-store';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

/** Base of the filters that choose models; these depend on years and makes. */
@Directive()
export abstract class BaseModelFilterDirective extends BaseGridFilterDirective {
  protected readonly ymmtStore = inject(BaseGridConnectedYmmtStore);
  protected readonly missingDependenciesMessage = 'commonFilters.model.message.missingDependencies';

  private readonly vehicles = this.ymmtStore.selectSignal((state) => state);
  protected readonly choices = computed(() => this.vehicles().models);
  protected readonly hasFailed = computed(() => this.vehicles().failedLevel === 'models');
  protected readonly selections = computed(() => this.vehicles().selections);
  protected readonly choicesLoading = computed(() => {
    const { modelsLoading, makesLoading, yearsLoading } = this.vehicles();
    return modelsLoading || makesLoading || yearsLoading;
  });
  protected readonly dependenciesSatisfied = computed(
    () => this.vehicles().hasValidYearSelections && this.vehicles().hasValidMakeSelections,
  );

  protected setValues(models: FilterValue[]): void {
    this.emitChange(models);
  }

  protected logState(): void {
    this.ymmtStore.logState('Appraisal YMMT State');
  }
}
