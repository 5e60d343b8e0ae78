import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { checkedKeys, toNumbers } from '@app/core/utils/lists';
import { DealerSwitchLock } from '@app/people/account/dealer-select/dealer-switch-lock';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import {
  UserDetailView,
  UserDetailViewTab,
  UserManagementActions,
  UserManagementListType,
} from '@app/people/users/model/codes';
import { UserManagementState } from '@app/people/users/model/user-management-state';
import { UserManagementFullUser, UserManagementUser } from '@app/people/users/model/user-records';
import { type GridAction, GridActions } from '@app/ui/forms/base/actions';
import { getMobileButtonType } from '@app/ui/records/contact-browser-view-type';
import { UserPhotoService } from './user-photo.service';

const { AccountDetails, AddOns, ProductSettings, LocationAndLanguage } = UserDetailViewTab;

const notEditing: Partial<UserManagementState> = {
  isEditingSelectedUser: false,
  formHasChanges: false,
  selectedUserFormValue: null,
  selectedUserFormValid: false,
};

/** The users of the dealership as the pages show them, with everything derived up to date. */
export abstract class UserManagementStateStore extends BaseStore<UserManagementState> {
  protected readonly vexaService = inject(VexaService);
  protected readonly photos = inject(UserPhotoService);
  protected readonly userScope = inject(UserScope);
  private readonly addOns = inject(AddOnsService);

  constructor() {
    super(UserManagementState.create());
    this.userScope.onEnd(() => this.resetForNewUser());
    inject(DealerSwitchLock).lockWhile(this.selectSignal((state) => state.isEditingSelectedUser));
  }

  override setState(partial: Partial<UserManagementState>): UserManagementState | undefined {
    const { selectedUserFull } = partial;
    const statusTexts = selectedUserFull && {
      selectedUserAddOnsStatusTextLookup: this.addOns.getStatusTextLookup(
        selectedUserFull.profile,
        this.vexaService.isCarfaxConnected,
      ),
    };
    return super.setState({ ...statusTexts, ...partial });
  }

  override emitState(): UserManagementState {
    const { state } = this;
    const isArchive = state.selectedListTab === UserManagementListType.Archived;
    const hasUsers = state.users.length > 0;
    Object.assign(state, {
      hasUsers,
      noUsersDisplayVisible: !hasUsers && !state.isLoading,
      noUsersMessage: `userManagement.alert.${isArchive ? 'noArchivedUsers' : 'noUsers'}`,
      numCheckedUsers: this.checkedIds().length,
      availableActions: this.actionsOf(state),
      availableDetailTabs: isArchive
        ? [AccountDetails]
        : [AccountDetails, AddOns, ProductSettings, LocationAndLanguage],
      mobileHeaderLeftButtonType: getMobileButtonType(false, state.currentMobileView),
    } satisfies Partial<UserManagementState>);
    return super.emitState();
  }

  setIsEditing(isEditing: boolean): void {
    this.setState(isEditing ? { isEditingSelectedUser: true } : notEditing);
  }

  handleFormEvent(form: {
    formValue: UserManagementState['selectedUserFormValue'];
    hasChanges: boolean;
    isValid: boolean;
  }): void {
    this.setState({
      selectedUserFormValue: form.formValue,
      formHasChanges: form.hasChanges,
      selectedUserFormValid: form.isValid,
    });
  }

  setChecked(userId: number, isChecked: boolean): void {
    this.setState({ checkedUsers: { ...this.state.checkedUsers, [userId]: isChecked } });
  }

  clearCheckedUsers(): void {
    this.setState({ checkedUsers: {} });
  }

  setSelectedDetailView(view: UserDetailView): void {
    const isPricebar = view === UserDetailView.Pricebar;
    this.setState({
      selectedDetailView: view,
      selectedDetailViewTab: isPricebar ? UserDetailView.ProductSettings : view,
    });
  }

  setFullUser(user: UserManagementFullUser): void {
    const { selectedUserFull } = this.state;
    if (selectedUserFull && selectedUserFull.id !== user.id) return;
    this.setState({ selectedUserFull: this.withPhotoTest(user) });
  }

  checkedIds(): number[] {
    return toNumbers(checkedKeys(this.state.checkedUsers));
  }

  withoutUsers(ids: readonly number[]): UserManagementUser[] {
    return this.state.users.filter(({ id }) => !ids.includes(id));
  }

  protected withPhotoTest(user: UserManagementFullUser): UserManagementFullUser {
    const hasValidPhoto = this.photos.hasValidImage(user.profile.profile_picture_url);
    return { ...user, _ext: { ...user._ext, hasValidPhoto } };
  }

  /** Shows a changed user wherever the record is held: in the list, its selection, the details. */
  protected putUser(changed: UserManagementUser): void {
    const { users, selectedUser, selectedUserFull } = this.state;
    const user = UserManagementUser.toExtended(changed, this.vexaService.user?.email);
    this.setState({
      users: users.map((one) => (one.id === user.id ? user : one)),
      selectedUser: selectedUser?.id === user.id ? user : selectedUser,
      selectedUserFull:
        selectedUserFull?.id === user.id
          ? this.mergeIntoFullUser(selectedUserFull, user)
          : selectedUserFull,
    });
  }

  private mergeIntoFullUser(
    full: UserManagementFullUser,
    { account, user_role, job_title, shared_group_dealers }: UserManagementUser,
  ): UserManagementFullUser {
    const { contact_cellphone, profile_picture_url } = account;
    const merged = {
      ...full,
      user_role,
      job_title,
      shared_group_dealers,
      user: { ...full.user, ...account.user },
      profile: { ...full.profile, contact_cellphone, profile_picture_url },
    } as UserManagementFullUser;
    return this.withPhotoTest(
      UserManagementFullUser.toExtended(merged, this.vexaService.user?.email),
    );
  }

  private actionsOf(state: UserManagementState): GridAction[] {
    const { CancelSelectedUserChanges, SaveSelectedUserChanges } = UserManagementActions;
    if (state.isEditingSelectedUser) return [CancelSelectedUserChanges, SaveSelectedUserChanges];
    const isArchive = state.selectedListTab === UserManagementListType.Archived;
    return [GridActions.ClearSelected, isArchive ? GridActions.Unarchive : GridActions.Archive];
  }
}
