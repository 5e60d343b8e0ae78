/*
 * Splits the vehicle's options into fitted and not fitted and sums the amounts of the fitted ones.
 * The choice itself is kept in the appraisal as one text, `option_list`, so a click rewrites that
 * text and the lists, lookup and price are derived from it again. A VIN can replace the options on
 * offer.
 */
import { Injectable } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { difference, pick } from 'lodash-es';
import type { VehicleOption } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { ownOptions, selectedOptions, toOptionList, withOption } from '../model/rules/option-list';
import { SectionStore } from './section-store';

export interface OptionsState {
  allOptions: VehicleOption[];
  /** Fitted as the vehicle was built. */
  defaultSelectedOptions: VehicleOption[];
  /** Standard equipment, without a price. */
  includedOptions: string[];
  selectedOptions: VehicleOption[];
  unselectedOptions: VehicleOption[];
  /**
   * Keyed by `desc`, so two options with the same text count as one here.
   */
  selectedOptionsLookup: Record<string, true>;
  price: number;
  /**
   * 1 when the selected options add to the price or the vehicle's list is known to be empty; -1
   * otherwise, also when there is no list at all.
   */
  scorecard_fit: 1 | -1 | null;
}

const createOptionsState = (): OptionsState => ({
  allOptions: [],
  defaultSelectedOptions: [],
  includedOptions: [],
  selectedOptions: [],
  unselectedOptions: [],
  selectedOptionsLookup: {},
  price: 0,
  scorecard_fit: null,
});

@Injectable({ providedIn: 'root' })
export class OptionsStateService extends SectionStore<OptionsState> {
  constructor() {
    super(createOptionsState(), (appraisal, vehicle) => {
      const allOptions = vehicle.vacs ?? [];
      const selected = selectedOptions(appraisal, vehicle);
      const price = addDollars(...selected.map(({ amt }) => amt));
      return {
        allOptions,
        selectedOptions: selected,
        unselectedOptions: difference(allOptions, selected),
        selectedOptionsLookup: Object.fromEntries(selected.map(({ desc }) => [desc, true])),
        defaultSelectedOptions: allOptions.filter(({ inc }) => inc),
        includedOptions: vehicle.includes ? vehicle.includes.split(', ') : [],
        price,
        scorecard_fit: vehicle.vacs?.length === 0 || price > 0 ? 1 : -1,
      };
    });
  }

  setOptionValue(option: VehicleOption, isSelected: boolean): void {
    const appraisal = this.appraisalStore.getAppraisal();
    const vehicle = this.appraisalStore.getVehicle();
    // The text can't be built without the vehicle's options.
    if (!vehicle) return;
    // The option is taken out first in either case, so selecting it twice doesn't list it twice.
    const own = ownOptions(appraisal, vehicle).filter(({ desc }) => desc !== option.desc);
    // `withOption` also drops what the new option excludes: adding Leather, which rules out Cloth,
    // to Cloth and Tow Package leaves Tow Package and Leather.
    const option_list = toOptionList(isSelected ? withOption(own, option) : own);
    this.save({ option_list });
  }

  isOptionSet({ desc }: Pick<VehicleOption, 'desc'>): boolean {
    return !!this.state.selectedOptionsLookup[desc];
  }

  /** A VIN tells which options the vehicle was built with. */
  async vinSet(): Promise<void> {
    const { gid, vin } = this.appraisalStore.getAppraisal();
    // Taken before the request, so that a reply for an appraisal the user has left meanwhile is
    // dropped.
    const isWanted = this.appraisalStore.sameVisit();
    try {
      const vehicle = await this.appraisalStore.api.fetchVehicle(gid ?? '', vin);
      if (!isWanted()) return;
      // Takes over just the options and the standard equipment; the rest of the reply is left
      // aside.
      this.appraisalStore.setPartialVehicle(pick(vehicle, ['vacs', 'includes']));
      this.appraisalStore.saveAppraisalDebounced();
    } catch (error) {
      // After a failure the record keeps the options it had.
      logError(error);
    }
  }
}
