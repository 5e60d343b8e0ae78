/*
 * Describes everything the overlay manager shows and gives its starting values. Some fields are
 * set directly, such as the list, the search and the selection; others, such as `isEditMode` and
 * `availableActions`, follow from them and are worked out by the store at each change.
 */
import { ContactBrowserViewType } from '@app/address-book/contact-browser/contact-browser-view-type';
import type { FormState } from '@app/forms/base/form-state';
import type { GridAction } from '@app/grid/model/actions';
import { ActiveArchivedListId } from '@app/shell/common/constants';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import type { PhotoOverlay } from './photo-overlay';
import type { PhotoOverlayFormValue } from './photo-overlay-form-value';

export interface OverlayManagerState {
  currentMobileView: ContactBrowserViewType;
  mobileHeaderLeftButtonType: HeaderButtonType;
  selectedListId: ActiveArchivedListId;
  /**
   * Follows from `selectedListId`; setting it alone in the store has no effect.
   */
  isOnArchivedList: boolean;
  records: PhotoOverlay[];
  /** By id. */
  checkedRecords: Record<string, boolean>;
  checkedCount: number | null;
  availableActions: GridAction[];
  /**
   * Null until the form reports its state, and again once editing has ended.
   */
  formState: FormState<PhotoOverlayFormValue> | null;
  initialFormValue: PhotoOverlayFormValue | null;
  isEditingSelectedRecord: boolean;
  /**
   * Also true for a new overlay, where `isEditingSelectedRecord` stays false.
   */
  isEditMode: boolean;
  isLoadingRecords: boolean;
  isNew: boolean;
  isSavingRecord: boolean;
  searchTerm: string | null;
  selectedRecord: PhotoOverlay | null;
  /** As the address has it. */
  selectedId: string | null;
}

export const OverlayManagerState = {
  // Each call makes new lists and objects, so two states never share them. The partial comes last
  // and wins over the defaults.
  create: (partial: Partial<OverlayManagerState> = {}): OverlayManagerState => ({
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
    isNew: false,
    isSavingRecord: false,
    searchTerm: null,
    selectedRecord: null,
    selectedId: null,
    ...partial,
  }),
};
