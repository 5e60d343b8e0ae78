/*
 * Converts the vehicles of a rule into an editable form value keyed by guid, and that form value
 * back into what a save sends. The way back joins each edited entry with its vehicle by guid,
 * since the form holds only the id, the active flag and the selected options while the rest stays
 * on the vehicle. Existing rules send just new and changed vehicles; a new rule sends them all.
 * Helpers for sorting, removing duplicates and grouping models by make work on copies and leave
 * their input as it was.
 */
import type { ModelChoice } from '@app/core/session/tolvan/tolvan.service';
import { isEqualDeep, omitKeys } from '@app/core/utils/records';
import { FormState, emptyFormState } from '@app/ui/forms/base/form-state';
import { SortingDirection } from '@app/ui/grid/model/sorting';
import type { VehicleSetFormValue, VehicleSorting } from '../store/rules-state';
import { RuleVehicleStatus } from './codes';
import type {
  ExtendedRuleVehicle,
  RuleVehicle,
  RuleVehicleFormValue,
  RuleVehicleOption,
} from './rule-vehicle';

/** From the vehicles of a rule to what the user edits, and back to what a save sends. */
export const RuleVehicleSetUtils = {
  // A vehicle without an id hasn't been saved yet, so a set that holds one starts out as changed
  // before the user edits anything.
  createVehicleSetFormState(
    vehicles: readonly ExtendedRuleVehicle[],
  ): FormState<VehicleSetFormValue> {
    return emptyFormState({
      formValue: Object.fromEntries(vehicles.map(({ guid, _ext }) => [guid, _ext.formValue])),
      hasChanges: vehicles.some(({ id }) => !id),
    });
  },

  /** The new vehicles whole, the changed ones in short. The others may have been changed elsewhere. */
  buildPartialVehiclesToSave(
    initialFormValue: VehicleSetFormValue | null,
    formValue: VehicleSetFormValue,
    vehicles: readonly RuleVehicle[],
    ruleId: number | null,
  ): VehicleToSave[] {
    // With no initial value, or none for this guid, the entry counts as changed and is sent.
    const changed = Object.entries(formValue).filter(
      ([guid, edited]) => !edited.id || !isEqualDeep(edited, initialFormValue?.[guid]),
    );
    return joinWithVehicles(Object.fromEntries(changed), vehicles, (edited, vehicle) => {
      const fields = { ...toSavedFields(edited, vehicle), rule: ruleId };
      // The back end has no record of a new vehicle, so it needs all the fields; the edited ones
      // come last and win.
      if (!edited.id) return { ...vehicle, ...fields };
      // A vehicle that a colleague has removed doesn't come back with its options.
      const isMoved = edited.isActive !== initialFormValue?.[edited.guid]?.isActive;
      // The status goes along only if the user switched it. Changing just an option of an active
      // vehicle sends no status, so it can't overwrite one set elsewhere.
      return isMoved ? fields : omitKeys(fields, ['status']);
    });
  },

  buildVehiclesToSaveForNewRule(
    formValue: VehicleSetFormValue,
    vehicles: readonly RuleVehicle[],
  ): VehicleToSave[] {
    return joinWithVehicles(formValue, vehicles, (edited, vehicle) => {
      // The rule has no id before its first save, so the property is left out entirely and not
      // sent as null.
      const { rule: _noRuleYet, ...fields } = { ...vehicle, ...toSavedFields(edited, vehicle) };
      return fields;
    });
  },

  sortVehicles<T extends RuleVehicle>(
    vehicles: readonly T[],
    sorting: readonly VehicleSorting[],
  ): T[] {
    // Sorts a copy, as sort works in place. The first sorting that tells two vehicles apart
    // decides; if none does, 0 keeps their given order.
    return [...vehicles].sort((a, b) => {
      for (const { property, direction } of sorting) {
        const order = compare(a[property], b[property]);
        if (order) return direction === SortingDirection.Descending ? -order : order;
      }
      return 0;
    });
  },

  uniqueByGuid<T extends RuleVehicle>(vehicles: readonly T[]): T[] {
    const seen = new Set<string>();
    // The first vehicle with a guid stays. Set.add returns the set, which is truthy, so one
    // expression both records the guid and lets the vehicle pass.
    return vehicles.filter(({ guid }) => !seen.has(guid) && seen.add(guid));
  },

  getSelectedModelsKeyedByMake(
    modelIds: readonly string[] | null | undefined,
    choices: readonly ModelChoice[] | null | undefined,
  ): Record<string, string[]> {
    // Matching is by data.model, while the lists returned hold the ids of the choices.
    const selected = (choices ?? []).filter(({ data }) => modelIds?.includes(data.model));
    const byMake: Record<string, string[]> = {};
    for (const { id, data } of selected) (byMake[data.make] ??= []).push(id);
    return byMake;
  },
};

export type VehicleToSave = Partial<RuleVehicle> & Pick<RuleVehicle, 'guid'>;

/**
 * The form value decides what comes out: a vehicle without an entry in it is dropped, and an entry
 * without a vehicle reaches build with undefined.
 */
function joinWithVehicles(
  formValue: VehicleSetFormValue,
  vehicles: readonly RuleVehicle[],
  build: (edited: RuleVehicleFormValue, vehicle: RuleVehicle | undefined) => VehicleToSave,
): VehicleToSave[] {
  const byGuid = new Map(vehicles.map((vehicle) => [vehicle.guid, vehicle]));
  return Object.values(formValue).map((edited) => build(edited, byGuid.get(edited.guid)));
}

function toSavedFields(edited: RuleVehicleFormValue, vehicle: RuleVehicle | undefined) {
  const { id, guid, isActive, selectedOptions } = edited;
  // Active flags are set anew from the selection, so an option that isn't selected is sent as
  // inactive. Ids are compared as texts: option 3 is active if selectedOptions holds '3'.
  const options = (vehicle?.options ?? []).map((option): RuleVehicleOption => ({
    ...option,
    active: selectedOptions.includes(String(option.id)),
  }));
  return {
    id,
    guid,
    status: isActive ? RuleVehicleStatus.ACTIVE : RuleVehicleStatus.INACTIVE,
    options,
    year: vehicle?.year ?? null,
  };
}

/**
 * Null counts as an empty text and so comes first in ascending order. Numeric collation puts 'A2'
 * before 'A10'.
 */
function compare(a: string | number | null, b: string | number | null): number {
  if (typeof a === 'number' && typeof b === 'number') return a - b;
  return String(a ?? '').localeCompare(String(b ?? ''), undefined, { numeric: true });
}
