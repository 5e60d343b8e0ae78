/*
 * Holds the state of the user management and works out the fields that depend on others, such as
 * counts, messages, actions and tabs. Setters write the source fields; fieldsThatFollow supplies
 * the derived ones. The trickiest path is a saved change, which putChange merges into three copies
 * of a user: the list entry, `selectedUser` and `selectedUserFull`. As lists and single records
 * are shaped differently, the change is first brought into list form and then converted for the
 * full record.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { checkedKeys, toNumbers } from '@app/core/utils/lists';
import { mergeDefaults } from '@app/core/utils/records';
import { DealerSwitchLock } from '@app/people/account/dealer-select/dealer-switch-lock';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import {
  UserDetailView,
  UserDetailViewTab,
  UserManagementActions,
  UserManagementListType,
} from '@app/people/users/model/codes';
import { UserManagementState } from '@app/people/users/model/user-management-state';
import {
  type ManagedUserRecord,
  type UserChange,
  UserManagementFullUser,
  UserManagementUser,
} from '@app/people/users/model/user-records';
import { type GridAction, GridActions } from '@app/ui/forms/base/actions';
import { getMobileButtonType } from '@app/ui/records/contact-browser-view-type';
import { UserPhotoService } from './user-photo.service';

const { AccountDetails, AddOns, ProductSettings, LocationAndLanguage } = UserDetailViewTab;

/**
 * Everything an edit leaves behind is reset together, so no old form value or validity carries
 * over to the next edit.
 */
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
    // Switching the dealer is locked while a user is being edited.
    inject(DealerSwitchLock).lockWhile(this.selectSignal((state) => state.isEditingSelectedUser));
  }

  protected override fieldsThatFollow(state: UserManagementState): Partial<UserManagementState> {
    const { selectedUserFull } = state;
    const isArchive = state.selectedListTab === UserManagementListType.Archived;
    const hasUsers = state.users.length > 0;
    // The add-ons lookup needs a full user. Without one, the spread adds nothing and the field
    // isn't part of the result.
    return {
      hasUsers,
      noUsersDisplayVisible: !hasUsers && !state.isLoading,
      noUsersMessage: `userManagement.alert.${isArchive ? 'noArchivedUsers' : 'noUsers'}`,
      numCheckedUsers: this.checkedIds().length,
      availableActions: this.actionsOf(state),
      availableDetailTabs: isArchive
        ? [AccountDetails]
        : [AccountDetails, AddOns, ProductSettings, LocationAndLanguage],
      mobileHeaderLeftButtonType: getMobileButtonType(false, state.currentMobileView),
      ...(selectedUserFull && {
        selectedUserAddOnsStatusTextLookup: this.addOns.getStatusTextLookup(
          selectedUserFull.profile,
          this.vexaService.isCarfaxConnected,
        ),
      }),
    };
  }

  /**
   * Starting sets the flag alone; the form delivers its values later through handleFormEvent.
   * Ending clears them all.
   */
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

  /**
   * Unchecking keeps the key with false instead of removing it, so count through checkedIds and
   * not by the keys of `checkedUsers`.
   */
  setChecked(userId: number, isChecked: boolean): void {
    this.setState({ checkedUsers: { ...this.state.checkedUsers, [userId]: isChecked } });
  }

  clearCheckedUsers(): void {
    this.setState({ checkedUsers: {} });
  }

  /**
   * The price bar has no tab of its own: while it is open, the product settings tab stays marked.
   */
  setSelectedDetailView(view: UserDetailView): void {
    const isPricebar = view === UserDetailView.Pricebar;
    this.setState({
      selectedDetailView: view,
      selectedDetailViewTab: isPricebar ? UserDetailView.ProductSettings : view,
    });
  }

  /**
   * A late answer about another user is dropped: while user 1 is held, a record with id 2 changes
   * nothing. To show somebody else, the held record must be cleared first.
   */
  setFullUser(user: UserManagementFullUser): void {
    const { selectedUserFull } = this.state;
    if (selectedUserFull && selectedUserFull.id !== user.id) return;
    this.setState({ selectedUserFull: this.withPhotoTest(user) });
  }

  /**
   * Object keys are strings, so { 2: true } comes back as the number 2.
   */
  checkedIds(): number[] {
    return toNumbers(checkedKeys(this.state.checkedUsers));
  }

  /**
   * Only returns the shortened list; the caller has to put it into the state.
   */
  withoutUsers(ids: readonly number[]): UserManagementUser[] {
    return this.state.users.filter(({ id }) => !ids.includes(id));
  }

  protected withPhotoTest(user: UserManagementFullUser): UserManagementFullUser {
    const hasValidPhoto = this.photos.hasValidImage(user.profile.profile_picture_url);
    return { ...user, _ext: { ...user._ext, hasValidPhoto } };
  }

  /**
   * Shows what was saved of a user wherever the record is held: in the list, beside it. Who that is
   * by now stands in the answer; colleagues may have changed it, too.
   */
  protected putChange(ownChange: UserChange, answer: Partial<ManagedUserRecord> | null): void {
    // Without an answer all four are undefined, and the change consists of what was sent.
    const { user: name, profile, job_title, user_role } = answer ?? {};
    // Brings the answer into list form: `user` and the phone number from `profile` both belong
    // under `account`.
    const account = { user: name, contact_cellphone: profile?.contact_cellphone };
    // Later arguments win, so a field the person just changed outranks the answer, while the
    // answer adds what others changed. The id is that of the own change.
    const change = mergeDefaults(
      { id: ownChange.id },
      { account, job_title, user_role },
      ownChange,
    );
    const { users, selectedUser, selectedUserFull: full } = this.state;
    const email = this.vexaService.user?.email;
    // `_ext` holds texts derived from the record, such as the full name, so it is built again
    // after the merge. Other users keep their object.
    const put = (user: UserManagementUser) =>
      user.id === change.id
        ? UserManagementUser.toExtended(
            mergeDefaults({} as UserManagementUser, user, change),
            email,
          )
        : user;
    // The selection may have moved on since the request, so the full record is changed only if its
    // id matches.
    this.setState({
      users: users.map(put),
      selectedUser: selectedUser && put(selectedUser),
      selectedUserFull: full?.id === change.id ? this.withChange(full, change) : full,
    });
  }

  /** The record of one user has in `user` and `profile` what the lists have in `account`. */
  private withChange(
    full: UserManagementFullUser,
    { account: { user, ...profile } = {}, ...fields }: UserChange,
  ): UserManagementFullUser {
    // A change { id: 2, account: { user: { first_name: 'Ann' }, contact_cellphone: '6145550100' }
    // } becomes { id: 2, user: { first_name: 'Ann' }, profile: { contact_cellphone: '6145550100' }
    // }.
    const changes = mergeDefaults({}, fields, { user, profile });
    const changed = mergeDefaults({} as UserManagementFullUser, full, changes);
    // The photo test comes last, because it writes into the `_ext` that toExtended returns.
    return this.withPhotoTest(
      UserManagementFullUser.toExtended(changed, this.vexaService.user?.email),
    );
  }

  /**
   * Editing goes before checked users: while it lasts, only cancel and save are offered.
   */
  private actionsOf(state: UserManagementState): GridAction[] {
    const { CancelSelectedUserChanges, SaveSelectedUserChanges } = UserManagementActions;
    if (state.isEditingSelectedUser) return [CancelSelectedUserChanges, SaveSelectedUserChanges];
    const isArchive = state.selectedListTab === UserManagementListType.Archived;
    return [GridActions.ClearSelected, isArchive ? GridActions.Unarchive : GridActions.Archive];
  }
}
