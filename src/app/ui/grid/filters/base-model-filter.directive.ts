import { Directive, computed } from '@angular/core';
import { BaseYmmtFilterDirective } from './base-ymmt-filter.directive';

/** Base of the filters that choose models; these depend on years and makes. */
@Directive()
export abstract class BaseModelFilterDirective extends BaseYmmtFilterDirective {
  protected readonly level = 'models';
  protected readonly missingDependenciesMessage = 'commonFilters.model.message.missingDependencies';
  protected readonly dependenciesSatisfied = computed(
    () => this.vehicles().hasValidYearSelections && this.vehicles().hasValidMakeSelections,
  );

  protected logState(): void {
    this.ymmtStore.logState('Appraisal YMMT State');
  }
}
