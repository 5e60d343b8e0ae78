import { deepClone } from '@app/core/utils/records';
import { FRAME_DAMAGE, ORIGINAL_OWNER } from '../model/disclosure-keys';
import type { Appraisal, Flag, ServiceStatusValues, VehicleColor } from '../model/appraisal';
import { ServiceStatusKey, WarrantyKey } from '../model/codes';
import { disclosuresOf } from '../model/disclosures';
import { sameId } from '../model/loose';
import type {
  ConditionAdjustments,
  OriginalOwnerAmounts,
  VehicleValuation,
} from '../model/vehicle';
import { createVehicleColor } from '../model/rules/builders';
import { calculateVhrAdjustment } from './dealer-value';
import { addDollars } from './money';

/** What each choice on an appraisal adds to its price, by the tables of its vehicle. */

type Maybe<T> = T | null | undefined;
export type ColorTables = Pick<
  ConditionAdjustments,
  'colors' | 'int_colors' | 'pairedColorsAdjustment'
>;

/** Some exterior colours are worth more, or less, beside a certain interior. */
export function pricedColors(
  exterior: VehicleColor,
  interior: VehicleColor,
  { colors, int_colors, pairedColorsAdjustment }: ColorTables,
): { color: VehicleColor; intColor: VehicleColor } {
  const pair = pairedColorsAdjustment?.find(
    ({ hexcode_ext, hexcode_int }) =>
      hexcode_ext === exterior.hexcode && hexcode_int === interior.hexcode,
  );
  return {
    color: {
      ...deepClone(exterior),
      id: exterior.id ?? 1,
      adj: pair?.adj ?? colorPrice(exterior, colors),
    },
    intColor: { ...deepClone(interior), adj: colorPrice(interior, int_colors) },
  };
}

/** The colours of an appraisal with their amounts; one without a name counts as unknown. */
export const colorsOf = ({ color, intColor }: Appraisal, tables: Maybe<ColorTables>) =>
  pricedColors(
    color?.color ? color : createVehicleColor(),
    intColor?.color && intColor.id !== null ? intColor : createVehicleColor(),
    tables ?? {},
  );

export const keysPrice = (
  count: Maybe<Appraisal['keyfobb']>,
  amounts: Maybe<Record<string, number>>,
): number => (count == null ? 0 : (amounts?.[count] ?? 0));

export function ownerPrice(
  isFirstOwner: Maybe<Flag>,
  amounts: Maybe<OriginalOwnerAmounts>,
): number {
  if (isFirstOwner === 1) return amounts?.isOriginalOwner ?? 0;
  return isFirstOwner === 0 ? (amounts?.isNotOriginalOwner ?? 0) : 0;
}

export function servicePrice(
  values: ServiceStatusValues,
  amounts: Maybe<ConditionAdjustments>,
): number {
  const table = (amounts ?? {}) as Record<string, unknown>;
  const keys = [...Object.values(ServiceStatusKey), ...Object.values(WarrantyKey)];
  return addDollars(
    ...keys.map((key) => (values[key] === 1 && typeof table[key] === 'number' ? table[key] : 0)),
  );
}

/** Does the vehicle's amount for a bad history belong to the claim that the appraisal names? */
export const isClaimPriced = ({ vhrClaimDamage }: Appraisal, vehicle: VehicleValuation): boolean =>
  !vhrClaimDamage ||
  (!!vehicle.vhr_adjustments && Number(vehicle.vhr_claim ?? 0) === Number(vhrClaimDamage));

/** What a bad history takes away. A claim without its amount is left out. */
export const badHistoryPrice = (appraisal: Appraisal, vehicle: VehicleValuation): number =>
  calculateVhrAdjustment(
    isClaimPriced(appraisal, vehicle) ? appraisal.vhrClaimDamage : null,
    vehicle.vhr_adjustments?.adjustment,
    vehicle,
  );

export function historyPrice(appraisal: Appraisal, vehicle: VehicleValuation): number {
  const hasFrameDamage = disclosuresOf(appraisal, 'hasDisclosuresAdj2')[FRAME_DAMAGE]?.value;
  return addDollars(
    appraisal.hasBadVhr ? badHistoryPrice(appraisal, vehicle) : 0,
    hasFrameDamage ? vehicle.conditionadj?.frame : 0,
  );
}

export const isFirstOwner = (appraisal: Appraisal): Maybe<Flag> =>
  disclosuresOf(appraisal, 'hasDisclosuresAdj2')[ORIGINAL_OWNER]?.value;

const colorPrice = (color: VehicleColor, colors: Maybe<readonly VehicleColor[]>): number =>
  colors?.find(({ id }) => sameId(id, color.id))?.adj ?? 0;
