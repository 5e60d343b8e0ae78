/*
 * Holds what the user management screens share: the list with its search and tab, the chosen user,
 * the form's progress and what is derived from these. The list's user and the fully loaded user
 * are kept apart, each with its own loading flag or record, since they come in different shapes. A
 * fresh state starts on the active list with nothing chosen.
 */
import type { Choice } from '@app/core/common/choices';
import type { AddOnsStatusTextLookup } from '@app/people/credentials/add-ons.service';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { type GridAction, GridActions } from '@app/ui/forms/base/actions';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import type { ContactFormValue } from '@app/ui/records/contact-form-value';
import { type DetailViewTab, UserDetailView, UserManagementListType } from './codes';
import type { UserManagementFullUser, UserManagementUser } from './user-records';

/** What the form edits of a user. */
export type UserFormValue = Pick<
  ContactFormValue,
  | 'firstName'
  | 'lastName'
  | 'jobTitle'
  | 'email'
  | 'phone'
  | 'role'
  | 'regionIds'
  | 'dealershipIds'
  | '_preview'
>;

export type DealershipChoice = Choice<string, string>;

export class UserManagementState {
  currentMobileView: ContactBrowserViewType = ContactBrowserViewType.Browser;
  isLoading = false;
  isLoadingFullUser = false;
  didLoadingFail = false;
  isResendingInvite = false;
  isSavingPhoto = false;

  isEditingSelectedUser = false;
  isSavingSelectedUser = false;
  formHasChanges = false;
  /**
   * Null as long as there is no form value to save; validity and changes are kept beside it, not
   * in it.
   */
  selectedUserFormValue: UserFormValue | null = null;
  selectedUserFormValid = false;

  users: readonly UserManagementUser[] = [];
  searchTerm: string | null = null;
  selectedListTab: UserManagementListType = UserManagementListType.Active;
  /**
   * An entry may be false as well as absent, so the number of keys needn't be the number of
   * checked users.
   */
  checkedUsers: Readonly<Record<number, boolean>> = {};
  /** The user marked in the list. */
  selectedUser: UserManagementUser | null = null;
  /** The user of the route, with all settings. */
  selectedUserFull: UserManagementFullUser | null = null;
  selectedUserAddOnsStatusTextLookup: AddOnsStatusTextLookup = {};
  selectedDetailView: UserDetailView | null = null;
  selectedDetailViewTab: UserDetailView | null = null;
  /** Of the dealer group, by name. */
  currentUserGroupDealerships: readonly DealershipChoice[] | null = null;

  // Derived by the store at each change.
  mobileHeaderLeftButtonType: HeaderButtonType = HeaderButtonType.MENU;
  hasUsers = false;
  noUsersDisplayVisible = false;
  noUsersMessage: string | null = null;
  numCheckedUsers = 0;
  availableActions: readonly GridAction[] = [GridActions.Archive];
  availableDetailTabs: readonly DetailViewTab[] = [];

  /**
   * Lays the partial over fresh defaults. It derives nothing: a partial with `users` alone leaves
   * `hasUsers` false. A key given as undefined replaces its default.
   */
  static create(partial: Partial<UserManagementState> = {}): UserManagementState {
    return Object.assign(new UserManagementState(), partial);
  }
}
