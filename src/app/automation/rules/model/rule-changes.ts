import { changesSince, hasTaken, isSameFieldValue } from '@app/core/utils/changes-since';
import { toApiDate } from '@app/core/utils/dates';
import { omitKeys } from '@app/core/utils/records';
import type { FormState } from '@app/ui/forms/base/form-state';
import type { RulesState } from '../store/rules-state';
import { RuleBasicInfoFormValue } from './basic-info-form-value';
import { RuleVehicleStatus } from './codes';
import { RuleConfigurationFormValue } from './configuration-form-value';
import { RuleFieldKey as Key } from './field-keys';
import type { Rule } from './rule';
import { RuleVehicle } from './rule-vehicle';
import { RuleVehicleSetUtils, type VehicleToSave } from './vehicle-set-utils';

/** A part of a rule: the back end keeps what is left out, in the vehicles too. */
export type PartialRule = Omit<Partial<Rule>, 'vehicles'> & { vehicles?: VehicleToSave[] };

/** These say something only together: -5 is another offer in dollars than in percent. */
const UNITS: readonly string[][] = [
  [Key.START_DATE, Key.END_DATE],
  [Key.AUDIENCE_TARGET, Key.AUDIENCE_TYPE],
  [Key.PRICING_GUIDEBOOK, Key.PRICING_TYPE, Key.PRICING_CONDITION],
  [Key.PRICING_ADJUSTMENT_TYPE, Key.PRICING_ADJUSTMENT_VALUE],
  [Key.PURCHASE_RADIUS_LIMIT_ENABLED, Key.PURCHASE_RADIUS_LIMIT, Key.PURCHASE_RADIUS_POSTAL_CODE],
  [Key.MILEAGE_YEARLY_MAX_ENABLED, Key.MILEAGE_YEARLY_MAX],
  [
    Key.MILEAGE_TOTAL_MIN_ENABLED,
    Key.MILEAGE_TOTAL_MIN,
    Key.MILEAGE_TOTAL_MAX_ENABLED,
    Key.MILEAGE_TOTAL_MAX,
  ],
  [
    Key.INVENTORY_DAYS_MIN_ENABLED,
    Key.INVENTORY_DAYS_MIN,
    Key.INVENTORY_DAYS_MAX_ENABLED,
    Key.INVENTORY_DAYS_MAX,
  ],
];

export interface EnteredValues {
  basicInfo: RuleBasicInfoFormValue | null;
  configuration: RuleConfigurationFormValue | null;
}

/** What the forms hold, as the back end keeps it. */
export function fieldsOf({ basicInfo, configuration }: EnteredValues): Partial<Rule> {
  return {
    ...(configuration && RuleConfigurationFormValue.toPartialRule(configuration)),
    ...(basicInfo && {
      ...basicInfo,
      start_date: toApiDate(basicInfo.start_date),
      end_date: toApiDate(basicInfo.end_date),
    }),
  };
}

/**
 * What a save of the open rule sends, and what counts as not saved. The switch of a rule that exists
 * saves itself.
 */
export function unsavedChanges(state: RulesState) {
  const before = fieldsOf({
    basicInfo: state.basicInfoFormInitialValue,
    configuration: state.configurationFormInitialValue,
  });
  const after = fieldsOf({
    basicInfo: editedValueOf(state.basicInfoFormState),
    configuration: editedValueOf(state.configurationFormState),
  });
  const { vehicles, inMemoryRemovedExistingVehicles, selectedRule } = state;
  return {
    fields: changesSince(before, state.isNewRule ? after : omitKeys(after, ['enabled']), UNITS),
    vehicles: RuleVehicleSetUtils.buildPartialVehiclesToSave(
      state.vehicleSetInitialFormValue,
      state.vehicleSetFormState?.formValue ?? {},
      [...vehicles, ...inMemoryRemovedExistingVehicles],
      selectedRule?.id ?? null,
    ),
  };
}

/** Whether a rule has what a save sent: asked when the answer was lost. */
export function isCarriedOut({ vehicles = [], ...fields }: PartialRule, now: Rule): boolean {
  const optionsOf = (vehicle: VehicleToSave) =>
    RuleVehicle.toFormValue(RuleVehicle.create(vehicle)).selectedOptions;
  return (
    hasTaken(now, fields) &&
    vehicles.every((sent) => {
      const kept = now.vehicles.find(({ guid }) => guid === sent.guid);
      if (sent.status === RuleVehicleStatus.INACTIVE) return !kept;
      return !!kept && isSameFieldValue(optionsOf(kept), optionsOf(sent));
    })
  );
}

/** What a rule that was just made lacks of what has been entered since. */
export function missingIn(made: Rule, entered: PartialRule): PartialRule {
  const { vehicles = [], ...rule } = entered;
  const values = (one: Partial<Rule>) =>
    fieldsOf({
      basicInfo: RuleBasicInfoFormValue.fromRule(one as Rule),
      configuration: RuleConfigurationFormValue.fromRule(one),
    });
  const idOf = ({ guid }: VehicleToSave) => made.vehicles.find((one) => one.guid === guid)?.id;
  const removed = made.vehicles.filter(({ guid }) => !vehicles.some((one) => one.guid === guid));
  return {
    id: made.id,
    ...changesSince(values(made), values(rule), UNITS),
    vehicles: [
      ...vehicles.map((vehicle) => ({ ...vehicle, id: idOf(vehicle) ?? null, rule: made.id })),
      ...removed.map(({ id, guid }) => ({ id, guid, status: RuleVehicleStatus.INACTIVE })),
    ],
  };
}

/** What stands in a form that nobody has changed is the record's, however the form writes it. */
function editedValueOf<Value extends object>(form: FormState<Value> | null): Value | null {
  return form?.hasChanges ? form.formValue : null;
}
