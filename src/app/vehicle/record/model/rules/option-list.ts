import type { Appraisal } from '../appraisal';
import type { VehicleOption, VehicleValuation } from '../vehicle';

const DESELECTED = '__setToFalse';

/** The names in an appraisal's `option_list`, with or without the "__1" behind each. */
export const getOptionNames = (optionList: string | null | undefined): string[] =>
  (optionList ?? '').split(/__\d;|;|__\d/).filter((name) => name && !name.includes(DESELECTED));

export const toOptionList = (options: readonly Pick<VehicleOption, 'desc'>[]): string =>
  options.map(({ desc }) => `${desc}__1`).join(';');

/** Those that somebody chose and that this vehicle can have, besides the equipment of its trim. */
export const ownOptions = (
  { option_list }: Appraisal,
  { vacs }: VehicleValuation,
): VehicleOption[] =>
  getOptionNames(option_list)
    .flatMap((name) => vacs?.find(({ desc, inc }) => desc === name && !inc) ?? [])
    .reduce<VehicleOption[]>((own, option) => withOption(own, option), []);

/** Takes the place of those that it excludes. */
export function withOption(own: VehicleOption[], option: VehicleOption): VehicleOption[] {
  const excluded = (option.mutex ?? []).map(String);
  return [...own.filter(({ id }) => !excluded.includes(String(id))), option];
}

/** The equipment of the trim is there unless a chosen option takes its place. */
export function selectedOptions(appraisal: Appraisal, vehicle: VehicleValuation): VehicleOption[] {
  const own = ownOptions(appraisal, vehicle);
  const replaced = new Set(own.flatMap(({ mutex }) => mutex ?? []).map(String));
  const fitted = (vehicle.vacs ?? []).filter(({ inc, id }) => inc && !replaced.has(String(id)));
  return [...fitted, ...own];
}

/** A new appraisal starts with the options that the vehicle was built with. */
export function setOptionListFromVehicle(
  appraisal: Appraisal,
  vehicle: VehicleValuation | null | undefined,
): Appraisal {
  const fitted = (vehicle?.vacs ?? []).filter(({ inc }) => inc);
  appraisal.option_list = fitted.map(({ desc }) => desc).join(';');
  return appraisal;
}
