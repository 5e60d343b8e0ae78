/*
 * Offers trims as checkboxes, building on the shared filter for year, make, model and trim. The
 * base class is told the level, the message for missing choices, and when the choices above are
 * sufficient.
 */
import { Component, computed } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseYmmtFilterDirective } from '@app/ui/grid/filters/base-ymmt-filter.directive';

/** Trims of the chosen models. */
@Component({
  selector: 'ma-wholesale-trim-filter',
  imports: [ListStateComponent, MultiSelectCheckboxesComponent, SimpleSpinnerComponent],
  templateUrl: '../../ui/grid/filters/choices-filter.component.html',
})
export class MaWholesaleTrimFilterComponent extends BaseYmmtFilterDirective {
  protected readonly level = 'trims';
  protected readonly missingDependenciesMessage = 'commonFilters.trim.message.missingDependencies';
  /**
   * Each of the three levels has to be valid: a year and a make without a valid model give false.
   * Recomputed when vehicles changes.
   */
  protected readonly dependenciesSatisfied = computed(() => {
    const { hasValidYearSelections, hasValidMakeSelections, hasValidModelSelections } =
      this.vehicles();
    return hasValidYearSelections && hasValidMakeSelections && hasValidModelSelections;
  });
}
