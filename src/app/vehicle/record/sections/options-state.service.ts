import { Injectable } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { Appraisal } from '../model/appraisal';
import type { VehicleOption, VehicleValuation } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { selectedOptions, toOptionList } from '../model/rules/option-list';
import { SectionStore } from './section-store';

export interface OptionsState {
  allOptions: VehicleOption[];
  /** Fitted as the vehicle was built. */
  defaultSelectedOptions: VehicleOption[];
  /** Standard equipment, without a price. */
  includedOptions: string[];
  selectedOptions: VehicleOption[];
  unselectedOptions: VehicleOption[];
  selectedOptionsLookup: Record<string, true>;
  price: number;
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
    super(createOptionsState());
  }

  override init(): void {
    if (!this.didInit) super.init();
  }

  /** The appraisal keeps the chosen options as a text, which follows every choice. */
  override setState(partial: Partial<OptionsState>): OptionsState | undefined {
    const { selectedOptions } = partial;
    if (!selectedOptions) return super.setState(partial);
    this.writeOptionList(toOptionList(selectedOptions));
    const lookup = Object.fromEntries(selectedOptions.map(({ desc }) => [desc, true as const]));
    return super.setState({ selectedOptionsLookup: lookup, ...partial });
  }

  resetForAppraisalChange(appraisal: Appraisal, vehicle: VehicleValuation): void {
    const all = vehicle.vacs ?? [];
    const selected = selectedOptions(appraisal, vehicle);
    appraisal.option_list = toOptionList(selected);
    this.setState({
      ...this.selectionState(all, selected),
      defaultSelectedOptions: all.filter(({ inc }) => inc),
      includedOptions: splitEquipment(vehicle.includes),
      scorecard_fit: fitOf(vehicle, selected),
    });
  }

  setOptionValue(option: VehicleOption, isSelected: boolean): void {
    const { allOptions, selectedOptions } = this.state;
    const selected = isSelected
      ? withOption(selectedOptions, option)
      : selectedOptions.filter(({ desc }) => desc !== option.desc);
    const state = this.selectionState(allOptions, selected);
    this.setState({
      ...state,
      scorecard_fit: fitOf(this.appraisalStore.getVehicle(), selected),
    });
    this.appraisalStore.onAnyAdjustmentAction({ options: state.price });
    this.appraisalStore.saveAppraisalDebounced();
  }

  isOptionSet({ desc }: Pick<VehicleOption, 'desc'>): boolean {
    return !!this.state.selectedOptionsLookup[desc];
  }

  /** A VIN tells which options the vehicle was built with. */
  async vinSet(): Promise<void> {
    const { gid, vin } = this.appraisalStore.getAppraisal();
    const isWanted = this.appraisalStore.sameVisit();
    try {
      const vehicle = await this.appraisalStore.api.fetchVehicle(gid ?? '', vin);
      if (isWanted()) this.addFittedOptions(vehicle);
    } catch (error) {
      logError(error);
    }
  }

  private addFittedOptions(vehicle: VehicleValuation): void {
    const all = vehicle.vacs ?? [];
    const selected = all.filter(({ inc }) => inc).reduce(withOption, this.state.selectedOptions);
    const state = this.selectionState(all, selected);
    this.setState({ ...state, includedOptions: splitEquipment(vehicle.includes) });
    this.appraisalStore.onAnyAdjustmentAction({ options: state.price });
  }

  private selectionState(allOptions: VehicleOption[], selectedOptions: VehicleOption[]) {
    const names = new Set(selectedOptions.map(({ desc }) => desc));
    return {
      allOptions,
      selectedOptions,
      unselectedOptions: allOptions.filter(({ desc }) => !names.has(desc)),
      price: addDollars(...selectedOptions.map(({ amt }) => amt)),
    };
  }

  private writeOptionList(option_list: string): void {
    const { appraisal } = this.appraisalStore.getState();
    if (appraisal && (appraisal.option_list ?? '') !== option_list) {
      this.appraisalStore.setPartialAppraisal({ option_list });
    }
  }
}

function withOption(selected: VehicleOption[], option: VehicleOption): VehicleOption[] {
  const isSet = selected.some(({ desc }) => desc === option.desc);
  const excluded = (option.mutex ?? []).map(String);
  return (isSet ? selected : [...selected, option]).filter(
    ({ id }) => !excluded.includes(String(id)),
  );
}

const splitEquipment = (text: string | null | undefined): string[] =>
  text ? text.split(', ') : [];

function fitOf(vehicle: VehicleValuation | null, selected: VehicleOption[]): 1 | -1 {
  if (vehicle?.vacs?.length === 0) return 1;
  return addDollars(...selected.map(({ amt }) => amt)) > 0 ? 1 : -1;
}
