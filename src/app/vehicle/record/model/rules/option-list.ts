import type { Appraisal } from '../appraisal';
import type { VehicleOption, VehicleValuation } from '../vehicle';

const DESELECTED = '__setToFalse';

/** The names in an appraisal's `option_list`, with or without the "__1" behind each. */
export const getOptionNames = (optionList: string | null | undefined): string[] =>
  (optionList ?? '').split(/__\d;|;|__\d/).filter((name) => name && !name.includes(DESELECTED));

export const toOptionList = (options: readonly Pick<VehicleOption, 'desc'>[]): string =>
  options.map(({ desc }) => `${desc}__1`).join(';');

/** Those of the appraisal's options that this vehicle can have. */
export const selectedOptions = (
  { option_list }: Appraisal,
  { vacs }: VehicleValuation,
): VehicleOption[] =>
  getOptionNames(option_list).flatMap((name) => vacs?.find(({ desc }) => desc === name) ?? []);

/** A new appraisal starts with the options that the vehicle was built with. */
export function setOptionListFromVehicle(
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
): Appraisal {
  const fitted = (vehicle?.vacs ?? []).filter(({ inc }) => inc);
  appraisal.option_list = fitted.map(({ desc }) => desc).join(';');
  return appraisal;
}
