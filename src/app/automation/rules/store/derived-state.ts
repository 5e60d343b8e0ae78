/*
 * Works out the selection, the actions and the loading flags from the rest of the state. The
 * selection is settled first, because the actions on offer and the check for a full selection
 * build on it.
 */
import { countTrue } from '@app/core/utils/values';
import { GridAction, GridActionId, GridActions } from '@app/ui/forms/base/actions';
import { RuleEditorTabId } from '../model/codes';
import {
  RuleEditorAction,
  RuleVehicleSetAction,
  RuleVehicleSetActionId,
} from '../model/editor-actions';
import { RulesUtils } from '../model/rules-utils';
import { RulesState } from './rules-state';

/** What follows from the rest of the state, worked out anew at each change. */
export function deriveState(state: RulesState): Partial<RulesState> {
  // An empty vehicle list drops the whole selection, so no action on selected vehicles is left
  // over.
  const selectedVehicles = state.vehicles.length ? state.selectedVehicles : {};
  const selectedVehiclesCount = countTrue(selectedVehicles);
  const hasSelectedVehicles = selectedVehiclesCount > 0;
  // `isSavingRule` lasts only as long as `isLoadingRule`: whoever clears the loading flag ends the
  // saving state too.
  return {
    selectedVehicles,
    selectedVehiclesCount,
    hasSelectedVehicles,
    allVehiclesSelected: RulesState.hasAllVehiclesSelected({ ...state, selectedVehicles }),
    availableActions: availableActionsOf({ ...state, hasSelectedVehicles }),
    disabledActions: disabledActionsOf(state),
    isSavingRule: state.isLoadingRule && state.isSavingRule,
    anyAreLoading:
      state.isLoadingVehicles ||
      state.isLoadingRule ||
      state.isLoadingGlobalRules ||
      state.isLoadingAuditLog ||
      state.isLoadingPurchases,
  };
}

function availableActionsOf(state: RulesState): GridAction[] {
  const { isV2, isNewRule, selectedEditorTab, hasSelectedVehicles } = state;
  if (selectedEditorTab !== RuleEditorTabId.CONFIGURATION) return [];
  if (!isV2) {
    return [GridActions.Cancel, isNewRule ? RuleEditorAction.Create : RuleEditorAction.Update];
  }
  const { DiscardChanges, SaveChanges } = RuleEditorAction;
  // A new rule gets neither saving nor discarding here; with vehicles selected, removing them is
  // its one action.
  return [
    ...(isNewRule ? [] : [DiscardChanges, SaveChanges]),
    ...(hasSelectedVehicles ? [RuleVehicleSetAction.RemoveMany] : []),
  ];
}

function disabledActionsOf(state: RulesState): Record<string, boolean> {
  const hasChanges = RulesUtils.anyFormHasChanges(state);
  // Vehicles on their way belong to the rule that is saved.
  const isIncomplete = state.isLoadingRule || state.isLoadingVehicles;
  // Saving needs a fully loaded rule, valid forms and a change. Cancelling stays possible for an
  // untouched new rule, but not for an untouched existing one.
  return {
    [GridActionId.Save]: isIncomplete || !RulesUtils.allFormsValid(state) || !hasChanges,
    [GridActionId.Cancel]: state.isLoadingRule || (!state.isNewRule && !hasChanges),
    [RuleVehicleSetActionId.RemoveMany]: isIncomplete,
  };
}
