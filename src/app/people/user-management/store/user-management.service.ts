import { Injectable, inject } from '@angular/core';
import { DiffService } from '@app/core/base/diff.service';
import { NavQueryParam } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { changesSince } from '@app/core/utils/changes-since';
import { compact } from '@app/core/utils/lists';
import { deepClone, mergeDefaults, setByPath } from '@app/core/utils/records';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import {
  UserDetailView,
  UserManagementActionId,
  UserManagementListType,
  UserManagementRouteParam,
} from '@app/people/users/model/codes';
import { failureText } from '@app/people/users/model/failure-text';
import { publishOwnProfile } from '@app/people/users/model/own-profile';
import type { UserFormValue } from '@app/people/users/model/user-management-state';
import {
  type UserChange,
  UserManagementFullUser,
  UserManagementUser,
} from '@app/people/users/model/user-records';
import { GridActionId } from '@app/ui/forms/base/actions';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { firstValueFrom } from 'rxjs';
import { UserManagementStateStore } from './user-management-state.store';

const { Archived } = UserManagementListType;
const { AccountDetails } = UserDetailView;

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

  private readonly loads = { list: 0, fullUser: 0 };

  readonly selectedUserProfileId$ = this.select$((state) => state.selectedUserFull?.profile.id);

  override init(): void {
    if (this.didInit) return;
    super.init();
    this.takeUntilDestroyed(this.navService.state$).subscribe(() => this.followRoute());
  }

  override resetForNewUser(): void {
    this.loads.list++;
    this.loads.fullUser++;
    super.resetForNewUser();
  }

  routeUserId(): number {
    return Number(this.navService.routeParams[UserManagementRouteParam.userId] ?? NaN);
  }

  /** For questions that come a while after the press: they would mean whoever is shown by then. */
  isShown({ id }: UserManagementUser): boolean {
    return isOnPages(this.navService.url) && this.routeUserId() === id;
  }

  userDealerCountry(): number | undefined {
    return (
      this.state.selectedUserFull?.profile.dealer?.country ?? this.vexaService.userDealerCountry
    );
  }

  onNavigateAwayFromUserManagement(): void {
    this.setIsEditing(false);
    this.setState({ currentUserGroupDealerships: null, checkedUsers: {} });
  }

  // The list

  /** The newest search wins: the reply to an earlier one changes nothing. */
  async fetchUsers(searchTerm: string | null = null): Promise<void> {
    const isNewest = this.startLoad('list');
    this.setState({ isLoading: true, searchTerm: searchTerm || null });
    try {
      const isArchive = this.state.selectedListTab === Archived;
      const users = await this.api.fetchUsers(isArchive, searchTerm);
      if (!isNewest()) return;
      this.setState({ users, isLoading: false, didLoadingFail: false });
      this.selectListedUser(this.state.selectedUser);
    } catch (error) {
      if (!isNewest()) return;
      console.error('Error fetching users');
      logError(error);
      this.setState({ isLoading: false, didLoadingFail: true });
    }
  }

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
    if (this.state.numCheckedUsers || !(await this.leaving.mayLeaveForms())) return;
    this.setState({ selectedUser });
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
    if (isViewMissing && this.routeUserId() && !(await this.navigateToView(AccountDetails))) return;
    this.setState({ selectedListTab, users: [], selectedUser: null });
    await this.fetchUsers(this.state.searchTerm);
  }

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
    if (!result?.didSendInvites) return;
    this.notificationService.showSuccess('userManagement.alert.userCreated.success');
    void this.fetchUsers();
  }

  async resendInviteToSelectedUser(): Promise<void> {
    const id = this.state.selectedUser?.id;
    if (!id) return;
    this.setState({ isResendingInvite: true });
    try {
      await this.api.resendInvite(id);
      this.notificationService.showSuccess('userManagement.alert.resendInvite.success');
    } catch (error) {
      logError(error);
      this.notificationService.showError('userManagement.alert.resendInvite.error');
    }
    this.setState({ isResendingInvite: false });
  }

  // One user

  /** Loads the user of the route; the newest route wins. */
  async fetchFullUser(): Promise<void> {
    const isNewest = this.startLoad('fullUser');
    const id = this.routeUserId();
    // Not every way to a user leads through the list. One that still loads does it itself.
    const { users, selectedUser, isLoading } = this.state;
    if (selectedUser?.id !== id && users.length && !isLoading) this.selectListedUser(null);
    // Nothing of one user may stand, or be edited, under the name of another.
    if (this.state.selectedUserFull?.id !== id) this.setState({ selectedUserFull: null });
    this.setState({ isLoadingFullUser: !!id });
    if (!id) return;
    try {
      const user = await this.api.getUser(id);
      if (!isNewest()) return;
      this.setState({ selectedUserFull: this.withPhotoTest(user), isLoadingFullUser: false });
    } catch (error) {
      if (!isNewest()) return;
      logError(error);
      this.setState({ isLoadingFullUser: false });
    }
  }

  async saveUser(partial: UserChange): Promise<void> {
    this.setState({ isLoadingFullUser: true });
    try {
      await this.api.saveUser(partial);
    } catch (error) {
      this.setState({ isLoadingFullUser: false });
      this.showFailure(error);
      return;
    }
    this.notificationService.showSuccess('settingsUpdated');
    this.publishOwnChange(partial);
    await this.fetchFullUser();
  }

  async setFieldAndSave(id: number, key: string, value: unknown): Promise<unknown> {
    this.setState({ isLoadingFullUser: true, isLoading: true });
    try {
      const reply = await this.api.setFieldAndSave(id, key, value);
      this.notificationService.showSuccess('userManagement.alert.userUpdated.success');
      const { selectedUserFull } = this.state;
      if (selectedUserFull?.id === id) {
        this.setState({ selectedUserFull: withField(selectedUserFull, key, value) });
      }
      return reply;
    } catch (error) {
      logError(error);
      this.notificationService.showError('userManagement.alert.userUpdated.error');
      return null;
    } finally {
      this.setState({ isLoadingFullUser: false, isLoading: false });
    }
  }

  async patchSelectedUser(changes: object): Promise<void> {
    const { selectedUser } = this.state;
    if (!selectedUser) return;
    this.setState({ isSavingSelectedUser: true });
    const isSaved = await this.patchUser(selectedUser, changes);
    this.setState({ isSavingSelectedUser: false });
    // By now another one may be edited.
    if (isSaved && this.state.selectedUser?.id === selectedUser.id) this.setIsEditing(false);
  }

  /** The form next to the photo stays open, with what was typed. */
  async patchPhotoUrl({ id }: UserManagementUser, url: string): Promise<void> {
    const { selectedUser } = this.state;
    if (selectedUser?.id !== id) return;
    await this.patchUser(selectedUser, { account: { profile_picture_url: url } });
  }

  async uploadPhoto(formData: FormData): Promise<void> {
    const { selectedUser } = this.state;
    if (!selectedUser) return;
    this.setState({ isSavingPhoto: true });
    try {
      const url = await this.photos.uploadUserPhoto(formData, selectedUser.id);
      await this.patchPhotoUrl(selectedUser, url ?? '');
    } finally {
      this.setState({ isSavingPhoto: false });
    }
  }

  private async submitContactChanges(): Promise<void> {
    const { selectedUser, selectedUserFull, selectedUserFormValue: form, isLoading } = this.state;
    if (!selectedUser || !selectedUserFull || !form || isLoading) return;
    const fieldsOf = (value: UserFormValue) =>
      this.api.setArtificialApiProps(
        {
          account: {
            contact_cellphone: value.phone,
            user: { first_name: value.firstName, last_name: value.lastName },
          },
          user_role: value.role,
          job_title: value.jobTitle,
          shared_group_dealers: this.dealershipsOf(selectedUser, value),
        },
        value,
      );
    const opened = fieldsOf(selectedUserFull._ext.initialFormValue);
    await this.patchSelectedUser(changesSince(opened, fieldsOf(form)));
  }

  /** Undefined, and so not sent, while the dealerships of the group aren't known. */
  private dealershipsOf({ shared_group_dealers }: UserManagementUser, form: UserFormValue) {
    const choices = this.state.currentUserGroupDealerships;
    if (!choices) return undefined;
    // One outside of the group must not get lost.
    return compact(
      form.dealershipIds?.map((id) => {
        const choice = choices.find((one) => one.id === id);
        return choice
          ? { id: Number(id), name: choice.label }
          : shared_group_dealers.find((dealer) => String(dealer.id) === id);
      }),
    );
  }

  /** Answers whether the user is as wanted now. */
  private async patchUser(user: UserManagementUser, changes: object): Promise<boolean> {
    if (Object.keys(changes).length === 0) return false;
    this.setState({ isLoading: true });
    try {
      await this.api.saveUser({ ...changes, id: user.id });
    } catch (error) {
      this.setState({ isLoading: false });
      this.showFailure(error);
      return false;
    }
    this.setState({ isLoading: false });
    this.putUser(mergeDefaults({} as UserManagementUser, user, changes));
    this.notificationService.showSuccess('accountUpdated');
    return true;
  }

  /** Marks the user of the route, else the given one, else the first, and opens that one. */
  selectListedUser(otherwise: UserManagementUser | null): void {
    const { users, selectedDetailView, currentMobileView } = this.state;
    const routeId = this.routeUserId();
    const listed = users.find(({ id }) => id === routeId);
    const selectedUser = listed ?? otherwise ?? users[0] ?? null;
    this.setState({ selectedUser });
    // The list may have come after the page was left.
    if (!isOnPages(this.navService.url) || (selectedUser?.id ?? NaN) === routeId) return;
    const queryParams = { [NavQueryParam.currentMobileView]: currentMobileView };
    if (selectedUser) {
      const view = selectedDetailView ?? AccountDetails;
      void this.navService.goToUserManagementView(selectedUser.id, view, queryParams, true);
    } else if (routeId) {
      void this.navService.goToUserManagementLanding(queryParams, true);
    }
  }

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
    if (view && view !== this.state.currentMobileView) this.setState({ currentMobileView: view });
    const viewId = this.navService.routeParams[UserManagementRouteParam.viewId];
    if (this.state.isEditingSelectedUser && viewId !== AccountDetails) this.setIsEditing(false);
  }

  /** Answers whether no later load of the same kind has begun. */
  private startLoad(kind: keyof UserManagementService['loads']): () => boolean {
    const load = ++this.loads[kind];
    return () => load === this.loads[kind];
  }

  /** The rest of the application follows at once when administrators change themselves. */
  private publishOwnChange(partial: UserChange): void {
    const { user } = this.vexaService;
    if (!user || partial.id !== user.profile.active_managed_account_id) return;
    const { profile } = this.diff.updateOriginalFromChangeRecord(deepClone(user), partial);
    publishOwnProfile(this.vexaService, profile);
  }

  private showFailure(error: unknown): void {
    logError(error);
    this.notificationService.showError(
      failureText(error, 'userManagement.errors.failedToUpdateUser'),
    );
  }
}

function isOnPages(url: string): boolean {
  return url.includes('user-management/users');
}

function withField(
  user: UserManagementFullUser,
  key: string,
  value: unknown,
): UserManagementFullUser {
  return key.includes('.')
    ? setByPath(deepClone(user), key, value)
    : UserManagementFullUser.setProfileField(user, key, value);
}
