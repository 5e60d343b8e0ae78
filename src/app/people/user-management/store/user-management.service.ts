/*
 * Keeps the route, the list of users and the one opened user in step, and carries an
 * administrator's changes to the API. State lives in the inherited store: a load or a save raises
 * a flag there, waits for the API and writes the result back. The user id in the route leads, for
 * once a list arrives selectListedUser marks that user, or picks another and navigates there.
 * Saves answer with an outcome, and just the kind 'taken' is put into the state, while others end
 * as an error notification. Replies may overtake each other, so loads are numbered and an outdated
 * one is dropped.
 */
import { Injectable, inject } from '@angular/core';
import { DiffService } from '@app/core/base/diff.service';
import { NavQueryParam } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import {
  type Outcome,
  type Refused,
  type Unknown,
  textOfFailure,
} from '@app/core/session/http/outcome';
import { deepClone, setByPath } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import type { AccountPhotoBox } from '@app/people/account/photo/photo-box.base';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import {
  UserDetailView,
  UserManagementActionId,
  UserManagementListType,
  UserManagementRouteParam,
} from '@app/people/users/model/codes';
import { failureText } from '@app/people/users/model/failure-text';
import { fieldPath, publishOwnProfile } from '@app/people/users/model/own-profile';
import type { UserChange, UserManagementUser } from '@app/people/users/model/user-records';
import { GridActionId } from '@app/ui/forms/base/actions';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { dropSecondPress } from '@app/ui/hold-press';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { firstValueFrom } from 'rxjs';
import { UserManagementStateStore } from './user-management-state.store';

const { Archived } = UserManagementListType;
const { AccountDetails } = UserDetailView;

/**
 * A single method is asked for, so that a box can register without the rest of its class being
 * known here.
 */
type PhotoBox = Pick<AccountPhotoBox, 'saveInMemoryPhoto'>;

/** What an administrator does with the users of the dealership. */
@Injectable({ providedIn: 'root' })
export class UserManagementService extends UserManagementStateStore {
  private readonly api = inject(UserManagementApiService);
  private readonly modals = inject(UserManagementModalService);
  private readonly dialogs = inject(DialogService);
  private readonly leaving = inject(LeavingService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly diff = inject(DiffService);

  /**
   * Null while no box is registered; submitContactChanges then goes straight to the form.
   */
  private photoBox: PhotoBox | null = null;
  /**
   * Number of the latest load of each kind. startLoad counts up and nothing resets it, so an old
   * number can't come to look new again.
   */
  private readonly loads = { list: 0, fullUser: 0 };

  /**
   * Undefined while no full user is held, for instance after fetchFullUser has cleared the one of
   * an earlier route.
   */
  readonly selectedUserProfileId$ = this.select$((state) => state.selectedUserFull?.profile.id);

  /**
   * Once didInit is set, a further call ends before the subscription, or each route change would
   * be handled twice.
   */
  override init(): void {
    if (this.didInit) return;
    super.init();
    this.takeUntilDestroyed(this.navService.state$).subscribe(() => this.followRoute());
  }

  /**
   * NaN when the route names no user. That suits both kinds of test made with it: NaN is falsy,
   * and it equals no id, not even another NaN.
   */
  routeUserId(): number {
    return Number(this.navService.routeParams[UserManagementRouteParam.userId] ?? NaN);
  }

  /** For questions that come a while after the press: they would mean whoever is shown by then. */
  isShown({ id }: UserManagementUser): boolean {
    return isOnPages(this.navService.url) && this.routeUserId() === id;
  }

  /**
   * The dealer of the opened user goes before that of the administrator, which fills in while
   * nobody is loaded or no country is known.
   */
  userDealerCountry(): number | undefined {
    return (
      this.state.selectedUserFull?.profile.dealer?.country ?? this.vexaService.userDealerCountry
    );
  }

  /**
   * Dropping the dealerships makes the next openCreateUserModal load them afresh, since it fetches
   * them when they are null.
   */
  onNavigateAwayFromUserManagement(): void {
    this.setIsEditing(false);
    this.setState({ currentUserGroupDealerships: null, checkedUsers: {} });
  }

  // The list

  /** The newest search wins: the reply to an earlier one changes nothing. */
  async fetchUsers(searchTerm: string | null = null): Promise<void> {
    const isNewest = this.startLoad('list');
    // Has to be taken before the request, as it compares the list of this moment with the one held
    // when the reply comes.
    const isSameList = sameStill(() => this.state.users);
    this.setState({ isLoading: true, searchTerm: searchTerm || null });
    try {
      // The tab is read from the state, so whoever switches it must set it before calling.
      const isArchive = this.state.selectedListTab === Archived;
      const users = await this.api.fetchUsers(isArchive, searchTerm);
      // Comes before the test of the list: an outdated load must neither start another one nor
      // lower isLoading, which now belongs to the newer load.
      if (!isNewest()) return;
      // One from before a change would undo it on the screen.
      if (!isSameList()) return await this.fetchUsers(searchTerm);
      this.setState({ users, isLoading: false, didLoadingFail: false });
      // The new list must be in the state by now, because selectListedUser looks there. During a
      // search the selected user may be missing merely for not matching, and so is kept.
      const { selectedUser } = this.state;
      // Who is missing in the whole list was archived by somebody else.
      const isGone = !searchTerm && !users.some(({ id }) => id === selectedUser?.id);
      this.selectListedUser(isGone ? null : selectedUser);
    } catch (error) {
      // The failure of an outdated load is dropped as well. For the newest one the users held so
      // far stay in the list beside didLoadingFail.
      if (!isNewest()) return;
      console.error('Error fetching users');
      logError(error);
      this.setState({ isLoading: false, didLoadingFail: true });
    }
  }

  /**
   * Doesn't throw: after a failure the dealerships stay as they were, and openCreateUserModal
   * takes a remaining null as the sign of it.
   */
  async fetchGroupDealers(): Promise<void> {
    try {
      const choices = await this.api.fetchGroupDealerChoices();
      const currentUserGroupDealerships = choices.sort((a, b) => a.label.localeCompare(b.label));
      this.setState({ currentUserGroupDealerships });
    } catch (error) {
      console.error('Error fetching group dealers');
      logError(error);
    }
  }

  async handleUserRowClick(selectedUser: UserManagementUser): Promise<void> {
    // While users are checked a click on a row opens nobody. Leaving is settled before the mark
    // moves, so a refusal changes nothing on the screen.
    if (this.state.numCheckedUsers || !(await this.leaving.mayLeaveForms())) return;
    this.setState({ selectedUser });
    // The view that was open is kept from one user to the next.
    const view = this.state.selectedDetailView ?? AccountDetails;
    void this.navService.goToUserManagementView(selectedUser.id, view, {
      [NavQueryParam.currentMobileView]: ContactBrowserViewType.Detail,
    });
  }

  async setSelectedTabAndSearch(selectedListTab: UserManagementListType): Promise<void> {
    if (selectedListTab === this.state.selectedListTab) return;
    // Archived users have no other view.
    const isViewMissing =
      selectedListTab === Archived && this.state.selectedDetailViewTab !== AccountDetails;
    // Navigation goes first, so that a refused one leaves tab and list untouched. Without a user
    // in the route there is no view to leave.
    if (isViewMissing && this.routeUserId() && !(await this.navigateToView(AccountDetails))) return;
    // Set before fetchUsers, which reads the tab and remembers the list. The emptied list keeps
    // users of the old tab from standing under the new one, and a load still running for the old
    // tab is outdated by the new number.
    this.setState({ selectedListTab, users: [], selectedUser: null });
    await this.fetchUsers(this.state.searchTerm);
  }

  /**
   * An id without an entry is ignored. Nothing waits for the actions, so they report their own
   * failures.
   */
  handleAction(actionId: string): void {
    const actions: Record<string, () => unknown> = {
      [GridActionId.ClearSelected]: () => this.clearCheckedUsers(),
      [UserManagementActionId.SaveSelectedUserChanges]: () => this.submitContactChanges(),
      [UserManagementActionId.CancelSelectedUserChanges]: () => this.setIsEditing(false),
    };
    actions[actionId]?.();
  }

  async openCreateUserModal(isClone = false): Promise<void> {
    const result = await this.dialogs.openOnce('createUser', async () => {
      // Dealerships left from an earlier opening are used again. This load may take a while, hence
      // the tests of page and result after it.
      if (!this.state.currentUserGroupDealerships) await this.fetchGroupDealers();
      // Whoever has gone on gets no dialog there.
      if (!isOnPages(this.navService.url)) return undefined;
      // Without them nobody could say where the new users belong.
      if (!this.state.currentUserGroupDealerships) {
        this.notificationService.showError('userManagement.errors.dealershipsNotLoaded');
        return undefined;
      }
      return firstValueFrom(this.modals.createUserViaModal(this.state, isClone));
    });
    // Also ends here when no dialog was opened, as both early returns answer undefined.
    if (!result?.didSendInvites) return;
    this.notificationService.showSuccess('userManagement.alert.userCreated.success');
    // Loads without a search term, which clears the search, so that the new users aren't filtered
    // out of the list.
    void this.fetchUsers();
  }

  async resendInviteToSelectedUser(): Promise<void> {
    dropSecondPress();
    // The id is taken before the wait, so the invitation goes to the user selected at the press.
    const id = this.state.selectedUser?.id;
    if (!id) return;
    this.setState({ isResendingInvite: true });
    this.tellInvitation(await this.api.resendInvite(id));
    this.setState({ isResendingInvite: false });
  }

  /**
   * Whatever isn't 'taken' is told as an error; the general text is handed over for outcomes that
   * bring none of their own.
   */
  tellInvitation(outcome: Outcome<unknown>): void {
    const text = 'userManagement.alert.resendInvite';
    if (outcome.kind === 'taken') this.notificationService.showSuccess(`${text}.success`);
    else this.notificationService.showError(textOfFailure(outcome, `${text}.error`));
  }

  // One user

  /** Loads the user of the route; the newest route wins. */
  async fetchFullUser(): Promise<void> {
    // Counted even when the route has no user: otherwise the reply for the user just left could
    // still fill the state.
    const isNewest = this.startLoad('fullUser');
    const id = this.routeUserId();
    // Not every way to a user leads through the list. One that still loads does it itself.
    const { users, selectedUser, isLoading } = this.state;
    // While the list is loading this is left to fetchUsers, which calls selectListedUser at its
    // end; an empty list has nobody to mark.
    if (selectedUser?.id !== id && users.length && !isLoading) this.selectListedUser(null);
    // Nothing of one user may stand, or be edited, under the name of another.
    if (this.state.selectedUserFull?.id !== id) this.setState({ selectedUserFull: null });
    // Also lowers the flag on a route without a user, where the load it was raised for has just
    // been outdated.
    this.setState({ isLoadingFullUser: !!id });
    if (!id) return;
    try {
      const user = await this.api.getUser(id);
      // Going from user 7 to user 8 starts load 2; when the reply for 7 comes last, its 1 no
      // longer matches and it is dropped.
      if (!isNewest()) return;
      this.setState({ selectedUserFull: this.withPhotoTest(user), isLoadingFullUser: false });
    } catch (error) {
      if (!isNewest()) return;
      logError(error);
      this.setState({ isLoadingFullUser: false });
    }
  }

  /**
   * The flag stays up from the save through the reload, and fetchFullUser lowers it. True means
   * saved, even if the reload fails, since that handles its own errors. What is loaded again is
   * the user of the route, who need not be the saved one.
   */
  async saveUser(partial: UserChange): Promise<boolean> {
    this.setState({ isLoadingFullUser: true });
    const outcome = await this.api.saveUser(partial);
    if (outcome.kind !== 'taken') {
      this.setState({ isLoadingFullUser: false });
      this.showFailure(outcome);
      return false;
    }
    this.notificationService.showSuccess('settingsUpdated');
    this.putChange(partial, outcome.reply);
    this.publishOwnChange(partial);
    await this.fetchFullUser();
    return true;
  }

  /**
   * Answers with the reply, or null when the save wasn't taken. Unlike saveUser it neither loads
   * the user again nor publishes an own change.
   */
  async setFieldAndSave(id: number, key: string, value: unknown): Promise<unknown> {
    this.setState({ isLoadingFullUser: true });
    const outcome = await this.api.setFieldAndSave(id, key, value);
    this.setState({ isLoadingFullUser: false });
    if (outcome.kind !== 'taken') {
      this.showFailure(outcome);
      return null;
    }
    this.notificationService.showSuccess('userManagement.alert.userUpdated.success');
    // The API gets the key as it is, while the change for the state is built at the path that
    // fieldPath gives for it.
    this.putChange(setByPath({ id }, fieldPath(key), value), outcome.reply);
    return outcome.reply;
  }

  async patchSelectedUser(changes: object): Promise<void> {
    const { selectedUser } = this.state;
    // Without changes nothing is sent, and the form stays in editing.
    if (!selectedUser || !Object.keys(changes).length) return;
    this.setState({ isSavingSelectedUser: true });
    // The id stands last, so one within the changes can't redirect them to another user.
    const isSaved = await this.patchUser({ ...changes, id: selectedUser.id });
    this.setState({ isSavingSelectedUser: false });
    // By now another one may be edited.
    if (isSaved && this.state.selectedUser?.id === selectedUser.id) this.setIsEditing(false);
  }

  /** The form next to the photo stays open, with what was typed. */
  async patchPhotoUrl({ id }: UserManagementUser, profile_picture_url: string): Promise<void> {
    // Not by way of patchSelectedUser, which would end the editing.
    await this.patchUser({ id, account: { profile_picture_url } });
  }

  async uploadPhoto(formData: FormData): Promise<Outcome<unknown>> {
    // Held for the whole upload, so the new address is saved to the user it was meant for, even if
    // another gets selected meanwhile.
    const { selectedUser } = this.state;
    if (!selectedUser) throw new Error('No user is selected');
    this.setState({ isSavingPhoto: true });
    const { id, account } = selectedUser;
    const outcome = await this.photos.uploadUserPhoto(formData, id, account.profile_picture_url);
    // An upload alone doesn't change the user's record here, so the address is saved in a second
    // step. Should that fail, patchUser shows it, but the answer still tells of the upload.
    if (outcome.kind === 'taken') await this.patchPhotoUrl(selectedUser, outcome.reply ?? '');
    this.setState({ isSavingPhoto: false });
    return outcome;
  }

  /** The box beside the form, while it is shown. */
  setPhotoBox(box: PhotoBox | null): void {
    this.photoBox = box;
  }

  private async submitContactChanges(): Promise<void> {
    // The photo goes first, and one that couldn't be saved holds the form back.
    if (this.photoBox && !(await this.photoBox.saveInMemoryPhoto())) return;
    // Read after the wait for the photo, because saving it may have changed the state. A load or
    // save under way stops this one.
    const { selectedUserFull, selectedUserFormValue: form, isLoading } = this.state;
    if (!selectedUserFull || !form || isLoading) return;
    // The values the form was opened with are the base, so just the fields that differ from them
    // are sent.
    const { initialFormValue } = selectedUserFull._ext;
    await this.patchSelectedUser(this.api.changesOf(initialFormValue, form));
  }

  /** Answers whether the user is as wanted now. */
  private async patchUser(change: UserChange): Promise<boolean> {
    // The same flag as for the list: submitContactChanges refuses to start while it is up, and the
    // guards of the routes read it as saving.
    this.setState({ isLoading: true });
    const outcome = await this.api.saveUser(change);
    this.setState({ isLoading: false });
    if (outcome.kind !== 'taken') {
      this.showFailure(outcome);
      return false;
    }
    this.putChange(change, outcome.reply);
    this.notificationService.showSuccess('accountUpdated');
    return true;
  }

  /** Marks the user of the route, else the given one, else the first, and opens that one. */
  selectListedUser(otherwise: UserManagementUser | null): void {
    const { users, selectedDetailView, currentMobileView } = this.state;
    const routeId = this.routeUserId();
    const listed = users.find(({ id }) => id === routeId);
    // With users 4 and 9, route 9 marks 9. A route without a user gives NaN, which finds nobody,
    // so the given user or else 4 is marked and then opened.
    const selectedUser = listed ?? otherwise ?? users[0] ?? null;
    this.setState({ selectedUser });
    // The list may have come after the page was left.
    if (!isOnPages(this.navService.url) || (selectedUser?.id ?? NaN) === routeId) return;
    // Reached when mark and route differ. With nobody to mark, the NaN in the test above equals no
    // route, so an id left in the address is cleared below.
    const queryParams = { [NavQueryParam.currentMobileView]: currentMobileView };
    if (selectedUser) {
      const view = selectedDetailView ?? AccountDetails;
      void this.navService.goToUserManagementView(selectedUser.id, view, queryParams, true);
    } else if (routeId) {
      void this.navService.goToUserManagementLanding(queryParams, true);
    }
  }

  /**
   * Needs a user in the route, as NaN would be passed on otherwise; setSelectedTabAndSearch tests
   * for that first. The answer tells whether the navigation went through.
   */
  navigateToView(view: UserDetailView): Promise<boolean> {
    const { currentMobileView } = this.state;
    return this.navService.goToUserManagementView(this.routeUserId(), view, {
      [NavQueryParam.currentMobileView]: currentMobileView,
    });
  }

  private followRoute(): void {
    if (!isOnPages(this.navService.url)) return;
    const view = this.navService.queryParams[
      NavQueryParam.currentMobileView
    ] as ContactBrowserViewType;
    // An address without this parameter leaves the current mobile view as it is.
    if (view && view !== this.state.currentMobileView) this.setState({ currentMobileView: view });
    const viewId = this.navService.routeParams[UserManagementRouteParam.viewId];
    // Editing belongs to the account details, so it ends with any other view. Moving to another
    // user's account details doesn't end it here.
    if (this.state.isEditingSelectedUser && viewId !== AccountDetails) this.setIsEditing(false);
  }

  /** Answers whether no later load of the same kind has begun. */
  private startLoad(kind: keyof UserManagementService['loads']): () => boolean {
    // The first load gets 1, the second 2, and from then on the first one's check compares 1 with
    // 2 and answers false. Kinds are counted apart, so a list load doesn't outdate a user load.
    const load = ++this.loads[kind];
    return () => load === this.loads[kind];
  }

  /** The rest of the application follows at once when administrators change themselves. */
  private publishOwnChange(partial: UserChange): void {
    const { user } = this.vexaService;
    // Users are listed here by managed account, so the own one is told by that number and not by
    // the id of the user record.
    if (!user || partial.id !== user.profile.active_managed_account_id) return;
    // The change is worked into a copy, so the signed-in user's record isn't altered before
    // publishOwnProfile gets the result.
    const { profile } = this.diff.updateOriginalFromChangeRecord(deepClone(user), partial);
    publishOwnProfile(this.vexaService, profile);
  }

  private showFailure(outcome: Refused | Unknown): void {
    const text = failureText(outcome, 'userManagement.errors.failedToUpdateUser');
    this.notificationService.showError(text);
  }
}

/**
 * Looks for a part of the address, so pages of single users and addresses with query parameters
 * count too.
 */
function isOnPages(url: string): boolean {
  return url.includes('user-management/users');
}
