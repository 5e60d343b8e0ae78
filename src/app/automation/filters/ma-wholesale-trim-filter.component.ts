import { Component, computed, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { FilterValue } from '@app/ui/grid/model/search';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';

/** Trims of the chosen models. */
@Component({
  selector: 'ma-wholesale-trim-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../ui/grid/filters/choices-filter.component.html',
})
export class MaWholesaleTrimFilterComponent extends BaseGridFilterDirective {
  protected readonly missingDependenciesMessage = 'commonFilters.trim.message.missingDependencies';

  protected readonly ymmtStore = inject(BaseGridConnectedYmmtStore);
  private readonly vehicles = this.ymmtStore.selectSignal((state) => state);
  protected readonly choices = computed(() => this.vehicles().trims);
  protected readonly hasFailed = computed(() => this.vehicles().failedLevel === 'trims');
  protected readonly choicesLoading = computed(() => {
    const { yearsLoading, makesLoading, modelsLoading, trimsLoading } = this.vehicles();
    return yearsLoading || makesLoading || modelsLoading || trimsLoading;
  });
  protected readonly dependenciesSatisfied = computed(() => {
    const { hasValidYearSelections, hasValidMakeSelections, hasValidModelSelections } =
      this.vehicles();
    return hasValidYearSelections && hasValidMakeSelections && hasValidModelSelections;
  });

  protected setValues(trims: FilterValue[]): void {
    this.emitChange(trims);
  }
}
