import { Injectable } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import { VehicleFilterId, YmmtChoice, widestYearRange } from '../model/vehicle-filters';
import { GridStore } from './grid-store';

const { YEAR, TRIM } = VehicleFilterId;

/** The store of a list whose filters go from year to make, model and trim. */
@Injectable()
export abstract class YmmtGridStore extends GridStore {
  get cascadingFiltersConfig() {
    return { hasTrimFilter: !!this.defaultSearchControls?.filters[TRIM] };
  }

  /** All years on offer are the filter at rest. Who has chosen others keeps them. */
  setYearChoices(choices: readonly YmmtChoice[]): void {
    const former = this.filterValues.valuesOf(YEAR);
    const { min, max } = widestYearRange(choices);
    this.filterValues.moveDefault(YEAR, min && max ? [min, max] : null);
    const isOther = !isEqualDeep(former, this.filterValues.valuesOf(YEAR));
    // Without years before, nothing was left out: the records stay, and with them the page.
    if (!isOther || !former.some(Boolean)) return this.changeControls();
    this.askAnew();
    this.triggerExecution();
  }

  setYearToWidestPossibleRangeOrDefault(choices: readonly YmmtChoice[]): void {
    this.setYearChoices(choices);
    if (!this.filterValues.isAtRest(YEAR)) this.resetFiltersToDefaultsByIds([YEAR]);
  }
}
