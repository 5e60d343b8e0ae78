/*
 * Defines the state that a record page is drawn from and the values it starts with. Part of it is
 * written directly, such as the rows, the ticks and the form, and part is worked out from that by
 * the store's `fieldsThatFollow`, such as `isEditMode` and `availableActions`.
 */
import { ActiveArchivedListId } from '@app/core/common/constants';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import type { GridAction } from '@app/ui/forms/base/actions';
import type { FormState } from '@app/ui/forms/base/form-state';
import { ContactBrowserViewType } from './contact-browser-view-type';

/**
 * The least a record needs here: `id` to find it again, `title` for the question whether to
 * replace a colleague's change.
 */
export interface BrowserRecord {
  id: number;
  title: string;
}

/** A page that lists active or archived records beside the one that is looked at or edited. */
export interface RecordBrowserState<Item extends BrowserRecord, Value extends object> {
  currentMobileView: ContactBrowserViewType;
  mobileHeaderLeftButtonType: HeaderButtonType;
  selectedListId: ActiveArchivedListId;
  isOnArchivedList: boolean;
  records: Item[];
  /** By id. */
  checkedRecords: Record<string, boolean>;
  checkedCount: number | null;
  availableActions: GridAction[];
  formState: FormState<Value> | null;
  /**
   * What the edit started from. The store measures changes against it when saving.
   */
  initialFormValue: Value | null;
  isEditingSelectedRecord: boolean;
  isEditMode: boolean;
  isLoadingRecords: boolean;
  didLoadingFail: boolean;
  isNew: boolean;
  isSavingRecord: boolean;
  searchTerm: string | null;
  selectedRecord: Item | null;
  /** As the address has it. */
  selectedId: string | null;
}

/**
 * A function and no constant, so that each store gets arrays and objects of its own.
 */
export const createRecordBrowserState = <
  Item extends BrowserRecord,
  Value extends object,
>(): RecordBrowserState<Item, Value> => ({
  currentMobileView: ContactBrowserViewType.Browser,
  mobileHeaderLeftButtonType: HeaderButtonType.MENU,
  selectedListId: ActiveArchivedListId.ACTIVE,
  isOnArchivedList: false,
  records: [],
  checkedRecords: {},
  checkedCount: null,
  availableActions: [],
  formState: null,
  initialFormValue: null,
  isEditingSelectedRecord: false,
  isEditMode: false,
  isLoadingRecords: false,
  didLoadingFail: false,
  isNew: false,
  isSavingRecord: false,
  searchTerm: null,
  selectedRecord: null,
  selectedId: null,
});
