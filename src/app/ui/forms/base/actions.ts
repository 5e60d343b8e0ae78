/**
 * Names the actions that forms and grids offer, and pairs ids with translation keys for their
 * labels. The ids are what code compares: the base form looks at them to tell cancelling from
 * submitting and to mark Save as disabled. `as const` keeps the literal strings, from which the
 * type of the same name is derived.
 */
export const GridActionId = {
  Archive: 'archive',
  Unarchive: 'unarchive',
  ArchiveMany: 'archiveMany',
  UnarchiveMany: 'unarchiveMany',
  Save: 'save',
  Update: 'update',
  Cancel: 'cancel',
  Delete: 'delete',
  Edit: 'edit',
  ClearSelected: 'clearSelected',
  RemoveMany: 'removeMany',
  Export: 'export',
  Refresh: 'refresh',
} as const;
/**
 * The union of the ids above, so a new entry there widens it by itself.
 */
export type GridActionId = (typeof GridActionId)[keyof typeof GridActionId];

/**
 * The same object under a second name, so ids taken from either compare as equal.
 */
export const CommonGridActionId = GridActionId;
export type CommonGridActionId = GridActionId;

/**
 * The id is a plain string, which leaves room for actions outside the table; the base form, for
 * one, also submits on 'submit'.
 */
export interface GridAction {
  readonly id: string;
  readonly label: string;
}

/** Base of the lists' own tables of actions: each action is a static member. */
export class GridActionList {}

export class GridActions extends GridActionList {
  static readonly Archive = { id: GridActionId.Archive, label: 'common.archive' };
  static readonly Unarchive = { id: GridActionId.Unarchive, label: 'common.unarchive' };
  /**
   * Has the same label as Archive, so the two can be told apart by id alone.
   */
  static readonly ArchiveMany = { id: GridActionId.ArchiveMany, label: 'common.archive' };
  static readonly UnarchiveMany = { id: GridActionId.UnarchiveMany, label: 'common.unarchive' };
  static readonly Save = { id: GridActionId.Save, label: 'common.save' };
  static readonly Update = { id: GridActionId.Update, label: 'common.update' };
  static readonly Cancel = { id: GridActionId.Cancel, label: 'common.cancel' };
  static readonly Delete = { id: GridActionId.Delete, label: 'common.delete' };
  static readonly Edit = { id: GridActionId.Edit, label: 'common.edit' };
  static readonly ClearSelected = { id: GridActionId.ClearSelected, label: 'grid.clearSelected' };
  static readonly Export = { id: GridActionId.Export, label: 'grid.actions.export' };
  static readonly Refresh = { id: GridActionId.Refresh, label: 'grid.actions.refresh' };
}

/** An action on records of a grid. */
export interface GridActionEvent {
  gridId: string;
  actionId: string;
  recordIds: (string | number)[];
  /** The event changes rows in place. */
  cellRefresh?: boolean;
  /**
   * Unknown to the type, so a receiver has to narrow it before use.
   */
  data?: unknown;
}
