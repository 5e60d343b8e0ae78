/*
 * Pairs action ids with the translation keys of their labels for the rule editor and its vehicle
 * set. SaveChanges, Create and Update share one id, so code that looks at the id alone can't tell
 * them apart.
 */
import { GridActionId } from '@app/ui/forms/base/actions';

export const RuleEditorAction = {
  DiscardChanges: { id: GridActionId.Cancel, label: 'rulesEngine.editor.actions.discardChanges' },
  SaveChanges: { id: GridActionId.Save, label: 'rulesEngine.editor.actions.saveChanges' },
  Create: { id: GridActionId.Save, label: 'rulesEngine.editor.actions.create' },
  Update: { id: GridActionId.Save, label: 'common.update' },
} as const;

export const RuleVehicleSetActionId = { RemoveMany: GridActionId.RemoveMany } as const;

/** Takes the checked vehicles out of the set. */
export const RuleVehicleSetAction = {
  RemoveMany: {
    id: RuleVehicleSetActionId.RemoveMany,
    label: 'rulesEngine.vehicleSet.removeSelected',
  },
} as const;
