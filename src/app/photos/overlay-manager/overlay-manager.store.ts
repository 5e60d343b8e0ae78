/*
 * Runs the overlay manager, with the address deciding which overlay is selected. A change of route
 * goes to `select`, the list comes through `fetchRecords`, and `findSelected` joins the two
 * whichever arrives first. Each change passes `setState`, which works out the dependent fields
 * anew. Saving and moving update the list in place instead of loading it again. Since answers may
 * arrive late, each step after a wait checks whether the list or the selection is still the one it
 * began with.
 */
import { Injectable, inject } from '@angular/core';
import {
  ContactBrowserViewType,
  getMobileButtonType,
} from '@app/address-book/contact-browser/contact-browser-view-type';
import type { FormState } from '@app/forms/base/form-state';
import { type GridAction, GridActionId, GridActions } from '@app/grid/model/actions';
import { logError } from '@app/session/http/errors';
import { BaseStore } from '@app/shell/base/base-store';
import { ActiveArchivedListId, NEW_RECORD_ID } from '@app/shell/common/constants';
import { NavService } from '@app/shell/navigation/nav.service';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { UserScope } from '@app/shell/state/user-scope';
import { checkedKeys } from '@app/shell/utils/lists';
import { sameStill } from '@app/shell/utils/still';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { OverlayManagerState } from './overlay-manager-state';
import { PHOTO_OVERLAYS_PATH, type PhotoOverlay } from './photo-overlay';
import { PhotoOverlayFormValue } from './photo-overlay-form-value';
import { PhotoOverlaysApi } from './photo-overlays.api';

const OVERLAY_ID = 'overlayId';

/** The dealership's photo overlays: the list shown, and the one that is looked at or edited. */
@Injectable({ providedIn: 'root' })
export class OverlayManagerStore extends BaseStore<OverlayManagerState> {
  private readonly api = inject(PhotoOverlaysApi);
  private readonly navService = inject(NavService);
  private readonly notifications = inject(NotificationService);

  /** A new one for each list that is asked for, and for each user. */
  private latestList = {};

  constructor() {
    super(OverlayManagerState.create());
    // The store outlives the user's session, so one user's overlays have to be cleared before the
    // next one comes.
    inject(UserScope).onEnd(() => this.reset());
  }

  override init(): void {
    // A second call would subscribe to the route twice.
    if (this.didInit) return;
    // Addresses of other pages are left out; without the filter, leaving the page would count as
    // choosing no overlay.
    const overlayId$ = this.navService.state$.pipe(
      filter(({ url }) => !!url?.includes(PHOTO_OVERLAYS_PATH)),
      map(({ routeParams }) => routeParams[OVERLAY_ID] ?? null),
      distinctUntilChanged(),
    );
    this.takeUntilDestroyed(overlayId$).subscribe((id) => this.select(id));
    super.init();
  }

  /**
   * The derived fields are spread last and so win over the partial. They are worked out from the
   * state as it will be, not as it was.
   */
  override setState(partial: Partial<OverlayManagerState>): OverlayManagerState | undefined {
    return super.setState({ ...partial, ...derive({ ...this.state, ...partial }) });
  }

  onLanding(): void {
    this.init();
    // The subscription passes over an id that hasn't changed, so coming back to the same overlay,
    // or coming after a reset, needs this call.
    this.select(this.navService.routeParams[OVERLAY_ID] ?? null);
    void this.fetchRecords();
  }

  async fetchRecords(searchTerm: string | null = null, activeOnly = false): Promise<void> {
    // Has to come before `isOnArchivedList` is read below, which follows from this field.
    if (activeOnly) this.setState({ selectedListId: ActiveArchivedListId.ACTIVE });
    // A new object differs from each earlier one, so requests still under way become outdated.
    this.latestList = {};
    const isLatest = sameStill(() => this.latestList);
    this.setState({ isLoadingRecords: true, searchTerm });
    try {
      const archived = this.state.isOnArchivedList;
      const records = await this.api.fetchMany({ archived, search: searchTerm || null });
      // An outdated answer leaves the loading flag alone too, as that belongs to the newer
      // request.
      if (!isLatest()) return;
      this.setState({ records, isLoadingRecords: false });
      this.findSelected();
    } catch (error) {
      if (!isLatest()) return;
      this.setState({ isLoadingRecords: false });
      this.fail(error, 'overlayManager.notLoaded');
    }
  }

  executeSearch(text: string): void {
    void this.fetchRecords(text);
  }

  handleBrowserTabChange(selectedListId: ActiveArchivedListId): void {
    // The old list is emptied at once, so its overlays don't stand under the other tab while
    // loading. The request that follows has no search text, which clears the search.
    this.setState({ selectedListId, checkedRecords: {}, records: [] });
    void this.fetchRecords();
  }

  setChecked(id: number, isChecked: boolean): void {
    // Unchecking leaves the key with false instead of removing it.
    this.setState({ checkedRecords: { ...this.state.checkedRecords, [id]: isChecked } });
  }

  handleFormStateChange(formState: FormState<PhotoOverlayFormValue>): void {
    this.setState({ formState });
  }

  hasUnsavedChanges(): boolean {
    // A form that only shows an overlay doesn't count, whatever it reports.
    return this.state.isEditMode && !!this.state.formState?.hasChanges;
  }

  endEditing(): void {
    // Without a form state `hasUnsavedChanges` is false, so a navigation after this isn't held up.
    // A new overlay stays in edit mode until the address changes, because `isNew` is kept.
    this.setState({ isEditingSelectedRecord: false, formState: null });
  }

  handleAction(actionId: string): void {
    const { selectedRecord } = this.state;
    switch (actionId) {
      case GridActionId.Edit:
        this.edit(selectedRecord);
        break;
      case GridActionId.Archive:
      case GridActionId.Unarchive:
        if (selectedRecord) void this.move([selectedRecord.id]);
        break;
      case GridActionId.ArchiveMany:
      case GridActionId.UnarchiveMany:
        // Keys of an object are strings, while the api takes numbers: '12' becomes 12.
        void this.move(checkedKeys(this.state.checkedRecords).map(Number));
        break;
      case GridActionId.Save:
        void this.save();
        break;
      case GridActionId.Cancel:
        this.cancel();
        break;
      case GridActionId.ClearSelected:
        this.setState({ checkedRecords: {} });
    }
  }

  private reset(): void {
    // Makes a request of the previous user outdated, so that its answer can't fill the cleared
    // list.
    this.latestList = {};
    this.setState(OverlayManagerState.create());
  }

  private select(selectedId: string | null): void {
    // The same address again only looks the record up and keeps an edit going. For a new overlay
    // it goes on instead and starts with an empty form.
    if (selectedId === this.state.selectedId && selectedId !== NEW_RECORD_ID) {
      this.findSelected();
      return;
    }
    const isNew = selectedId === NEW_RECORD_ID;
    // Null while the list is still loading; `findSelected` fills it in later.
    const selectedRecord = this.recordOf(selectedId);
    this.setState({
      selectedId,
      isNew,
      selectedRecord,
      isEditingSelectedRecord: false,
      formState: null,
      initialFormValue: isNew ? PhotoOverlayFormValue.create() : formValueOf(selectedRecord),
      ...(isNew && { currentMobileView: ContactBrowserViewType.Detail }),
      ...(!selectedId && { currentMobileView: ContactBrowserViewType.Browser }),
    });
  }

  /** The list may have come later than the address. What is being edited stays. */
  private findSelected(): void {
    // Also stops for a new overlay, whose empty first value would otherwise be replaced by null.
    if (this.state.isEditMode) return;
    const selectedRecord = this.recordOf(this.state.selectedId);
    this.setState({ selectedRecord, initialFormValue: formValueOf(selectedRecord) });
  }

  private recordOf(id: string | null): PhotoOverlay | null {
    // The address has the id as text, the record as a number, so they are compared as text.
    return this.state.records.find((record) => String(record.id) === id) ?? null;
  }

  private edit(record: PhotoOverlay | null): void {
    if (!record) return;
    // The form starts from the record again, without what an earlier, cancelled edit had in it.
    this.setState({ isEditingSelectedRecord: true, initialFormValue: formValueOf(record) });
  }

  private cancel(): void {
    const { isNew } = this.state;
    this.endEditing();
    // The address of a new overlay has no record to go back to, whereas an existing one just stays
    // open.
    if (isNew) this.goToList();
  }

  private async save(): Promise<void> {
    const { formState, isNew, selectedId, isSavingRecord } = this.state;
    const formValue = formState?.formValue;
    // A second click while saving must not create the overlay twice.
    if (!formValue || isSavingRecord) return;
    // Remembers which overlay is being saved, since another may be chosen before the answer comes.
    const isStillOpen = sameStill(() => this.state.selectedId);
    this.setState({ isSavingRecord: true });
    try {
      const saving = isNew
        ? this.api.createOne(formValue)
        : this.api.patchOne(selectedId, formValue);
      const record = await saving;
      // The list is read after the wait, so changes made to it meanwhile are kept.
      this.setState({ isSavingRecord: false, records: withRecord(this.state.records, record) });
      this.notifications.showSuccess('overlayManager.saved');
      // With another overlay open by now, the list has been updated but the form there isn't
      // touched.
      if (!isStillOpen()) return;
      this.endEditing();
      this.setState({ selectedRecord: record, initialFormValue: formValueOf(record) });
      // Comes after `endEditing`, or the guard would ask about unsaved changes. The record is
      // already in the list, so `select` finds it at its new address.
      if (isNew) void this.navService.goToPhotoOverlay(record.id);
    } catch (error) {
      // The form state stays, so nothing typed is lost and saving can be tried again.
      this.setState({ isSavingRecord: false });
      this.fail(error, 'overlayManager.notSaved');
    }
  }

  /** To the other list. */
  private async move(ids: number[]): Promise<void> {
    // Kept from before the wait: it decides the direction and the message even if the tab changes
    // meanwhile.
    const { isOnArchivedList } = this.state;
    try {
      if (isOnArchivedList) await this.api.unarchiveMany(ids);
      else await this.api.archiveMany(ids);
    } catch (error) {
      this.fail(error, 'overlayManager.notMoved');
      // The checked overlays stay checked, so the action can be repeated.
      return;
    }
    this.notifications.showSuccess(
      isOnArchivedList ? 'overlayManager.unarchived' : 'overlayManager.archived',
    );
    const isSelectedGone = ids.some((id) => String(id) === this.state.selectedId);
    // Overlays are taken out only if the same list is still shown. With 3, 4 and 5 listed, moving
    // 3 and 5 leaves 4.
    this.setState({
      checkedRecords: {},
      ...(isOnArchivedList === this.state.isOnArchivedList && {
        records: this.state.records.filter(({ id }) => !ids.includes(id)),
      }),
    });
    if (!isSelectedGone) return;
    // The open overlay is no longer in this list; its edit ends first, so that leaving raises no
    // question.
    this.endEditing();
    this.goToList();
  }

  private goToList(): void {
    void this.navService.goToPhotoOverlayManager(this.navService.preservedBackUrlQueryParam());
  }

  private fail(error: unknown, text: string): void {
    logError(error);
    this.notifications.showError(text);
  }
}

const formValueOf = (record: PhotoOverlay | null): PhotoOverlayFormValue | null =>
  record && PhotoOverlayFormValue.createFromRecord(record);

/**
 * Replaces the overlay in its place or adds it at the end, in a new array either way.
 */
function withRecord(records: readonly PhotoOverlay[], record: PhotoOverlay): PhotoOverlay[] {
  const isListed = records.some(({ id }) => id === record.id);
  return isListed
    ? records.map((other) => (other.id === record.id ? record : other))
    : [...records, record];
}

/**
 * `actionsOf` gets the values just worked out here, because those in `state` are still from before
 * the change.
 */
function derive(state: OverlayManagerState): Partial<OverlayManagerState> {
  const isEditMode = state.isEditingSelectedRecord || state.isNew;
  const isOnArchivedList = state.selectedListId === ActiveArchivedListId.ARCHIVED;
  const checkedCount = checkedKeys(state.checkedRecords).length;
  return {
    isOnArchivedList,
    isEditMode,
    checkedCount,
    availableActions: actionsOf({ ...state, isOnArchivedList, isEditMode, checkedCount }),
    mobileHeaderLeftButtonType: getMobileButtonType(false, state.currentMobileView),
  };
}

function actionsOf(state: OverlayManagerState): GridAction[] {
  const { isEditMode, isOnArchivedList, checkedCount, formState, isSavingRecord } = state;
  if (isEditMode) {
    // Saving is offered only for a valid, changed form with no save under way; cancelling is
    // offered throughout editing.
    const canSave = formState?.isValid && formState.hasChanges && !isSavingRecord;
    return canSave ? [GridActions.Cancel, GridActions.Save] : [GridActions.Cancel];
  }
  // Outside of editing the actions are for checked overlays only: none checked gives none, two on
  // the active list give `ArchiveMany`.
  if (!checkedCount) return [];
  return [isOnArchivedList ? GridActions.UnarchiveMany : GridActions.ArchiveMany];
}
