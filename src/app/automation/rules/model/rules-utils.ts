import { UserPermissions } from '@app/core/common/user-permissions';
import type { UserProfile } from '@app/core/session/model/user';
import type { RawYmmt } from '@app/core/session/tolvan/endpoints';
import { isRecord } from '@app/core/utils/records';
import type { YmmtState } from '@app/ui/grid/model/vehicle-filters';
import { isEmpty } from 'lodash-es';
import type { RulesState } from '../store/rules-state';
import { RuleGuidebookChoices } from './choices';
import { RuleApiErrorCode, RuleAudienceTarget, RuleGuidebook, RuleStatus } from './codes';
import { RULE_COLOR_NAMES } from './color-names';
import type { Rule } from './rule';
import { unsavedChanges } from './rule-changes';
import { RuleVehicle } from './rule-vehicle';
import { CONSUMER_PURCHASE_RADIUS_MAX, DEALER_PURCHASE_RADIUS_MAX } from './settings';

export type YesNoAny = 'yes' | 'no' | 'any';

export interface RuleVehicleDisabledFields {
  year: boolean;
  make: boolean;
  model: boolean;
  trim: boolean;
  classes: boolean;
}

/** The small rules of the pages that edit buying rules. */
export const RulesUtils = {
  lookupColorLabelByHex: (hexCode: string): string => RULE_COLOR_NAMES[hexCode] ?? hexCode,

  joinedColorLabelsByHexCodes(
    hexCodes: readonly string[] | null | undefined,
    separator = ', ',
    translate = (label: string) => label,
  ): string | undefined {
    return hexCodes
      ?.map((code) => translate(RulesUtils.lookupColorLabelByHex(code)))
      .join(separator);
  },

  getRuleGuidebookChoices(profile: UserProfile | null | undefined) {
    const all = RuleGuidebookChoices.getAll();
    const isCanadian = UserPermissions.isCanadaUser(profile);
    return isCanadian ? all.filter(({ id }) => id === RuleGuidebook.QUORVANE) : all;
  },

  /** Archiving switches a rule off as well; restoring leaves it off. */
  getPropsToModifyOnStatusChange(id: number, status: RuleStatus): Partial<Rule> {
    return status === RuleStatus.INACTIVE ? { id, status, enabled: false } : { id, status };
  },

  /* eslint-disable eqeqeq -- the back ends send a flag as a number, as a text or as a boolean */
  booleanToYesNoAny(value: unknown): YesNoAny {
    if (value == 1) return 'yes';
    return value != null && value == 0 ? 'no' : 'any';
  },
  /* eslint-enable eqeqeq */

  yesNoAnyToBoolean(value: unknown): boolean | null {
    if (value === 'yes') return true;
    return value === 'no' ? false : null;
  },

  /** The highlighting of unusual values stays off. */
  warningFieldsVisible: (_value?: unknown): boolean => false,

  ruleVehicleCalcDisabledFields(state: YmmtState, isLoading: boolean): RuleVehicleDisabledFields {
    const { hasValidYearSelections, hasValidMakeSelections, hasValidModelSelections } = state;
    const hasMake = hasValidYearSelections && hasValidMakeSelections;
    return {
      year: isLoading || state.yearsLoading,
      make: isLoading || state.makesLoading || !hasValidYearSelections,
      model: isLoading || state.modelsLoading || !hasMake,
      trim: isLoading || state.trimsLoading || !hasMake || !hasValidModelSelections,
      classes: isLoading,
    };
  },

  ruleVehicleCalcTrimSelectVisible({ selections }: YmmtState): boolean {
    const { yearRange, makes, models } = selections;
    return !!yearRange.min && !!yearRange.max && !!makes[0] && !!models[0];
  },

  convertYmmtsToRuleVehicles(
    trims: readonly RawYmmt[] | null | undefined,
    ruleId: number | null,
  ): RuleVehicle[] {
    return (trims ?? []).flatMap((trim) => RuleVehicle.fromYmmt(trim, ruleId) ?? []);
  },

  allFormsValid(state: RulesState): boolean {
    return !!state.basicInfoFormState?.isValid && RulesUtils.createRuleTriggerButtonEnabled(state);
  },

  /** The name of a new rule is asked for after the press of the button. */
  createRuleTriggerButtonEnabled(state: RulesState): boolean {
    const isSetValid = state.isV2 || !!state.isNewRule || !!state.vehicleSetFormState?.isValid;
    return !!state.configurationFormState?.isValid && isSetValid;
  },

  anyFormHasChanges(state: RulesState): boolean {
    const { fields, vehicles } = unsavedChanges(state);
    return vehicles.length > 0 || !isEmpty(fields);
  },

  getPurchaseRadiusMinMaxByAudienceTarget(target: string | null | undefined) {
    const isConsumer = target === RuleAudienceTarget.CONSUMER;
    return { min: 0, max: isConsumer ? CONSUMER_PURCHASE_RADIUS_MAX : DEALER_PURCHASE_RADIUS_MAX };
  },

  /** Whether a save was refused because the rules for consumers hold too many models. */
  isAggrModelMaxLengthError(error: unknown): boolean {
    const body = isRecord(error) ? error['error'] : null;
    return isRecord(body) && body['available_vehicle_rules'] === RuleApiErrorCode.MAX_LENGTH;
  },

  /** Short, for the summary of a folded section. */
  lookupFieldLabel: (key: string): string => `rulesEngine.fieldLabel.${key}`,

  /** For errors and the log of changes. The text of a switch says what `enabledOrDisabled` became. */
  lookupFieldDisplay: (key: string): string => `rulesEngine.fieldDisplay.${key}`,
};
