import { Directive, computed } from '@angular/core';
import { BaseYmmtFilterDirective } from './base-ymmt-filter.directive';

/** Base of the filters that choose makes; these depend on the years. */
@Directive()
export abstract class BaseMakeFilterDirective extends BaseYmmtFilterDirective {
  protected readonly level = 'makes';
  protected readonly missingDependenciesMessage = 'commonFilters.make.message.missingDependencies';
  protected readonly dependenciesSatisfied = computed(() => this.vehicles().hasValidYearSelections);
}
