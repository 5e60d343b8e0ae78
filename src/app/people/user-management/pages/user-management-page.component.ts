/*
 * Connects the list of users, its search, tabs and bulk actions to UserManagementService. Creating
 * the page initialises that store and starts two loads, users and dealerships; from then on the
 * template reads signals selected from the state. Actions go back the other way: archiving of
 * checked users to UserArchivingService, the rest to the store. Coming back to the browser page
 * reloads the list, unless a user is being edited.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import type { ChoiceId } from '@app/core/common/choices';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NavQueryParam } from '@app/core/navigation/nav-state';
import { pageReturned$ } from '@app/core/platform/page-hidden';
import { chunk } from '@app/core/utils/lists';
import {
  UserManagementActionId,
  UserManagementListTabs,
  UserManagementListType,
} from '@app/people/users/model/codes';
import { GridActionId } from '@app/ui/forms/base/actions';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ContactBrowserContainerComponent } from '@app/ui/records/contact-browser-container.component';
import { ContactBrowserRowComponent } from '@app/ui/records/contact-browser-row.component';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { UserArchivingService } from '../store/user-archiving.service';
import { UserManagementService } from '../store/user-management.service';

/**
 * Size of one part of the list: 120 users make parts of 50, 50 and 20.
 */
const ROWS_AT_ONCE = 50;

/** The dealership's users: the list, and the chosen one beside it. */
@Component({
  selector: 'user-management-page',
  imports: [
    AccountPageShellComponent,
    BrontIconComponent,
    ContactBrowserContainerComponent,
    ContactBrowserRowComponent,
    ListStateComponent,
    NoContentDisplayComponent,
    NoRecordsDisplayComponent,
    PillButtonComponent,
    RouterOutlet,
  ],
  templateUrl: './user-management-page.component.html',
  styleUrl: './user-management-page.component.scss',
})
export class UserManagementPageComponent extends BasePageComponent {
  protected readonly users = inject(UserManagementService);
  private readonly archiving = inject(UserArchivingService);
  protected readonly dialogs = inject(DialogService);

  protected readonly tabs = UserManagementListTabs;
  /** Typing in the form changes the state, too, but nothing of what the page shows. */
  protected readonly state = this.users.selectSignal((state) => ({
    /** Search and button keep their place while users are looked for: the list stays where it is. */
    hasSearch: state.hasUsers || state.isLoading || !!state.searchTerm,
    isLoading: state.isLoading,
    isLoadingDealerships: !state.currentUserGroupDealerships,
    didLoadingFail: state.didLoadingFail,
    searchTerm: state.searchTerm,
    selectedListTab: state.selectedListTab,
    selectedId: state.selectedUser?.id,
    checkedUsers: state.checkedUsers,
    numCheckedUsers: state.numCheckedUsers,
    noUsersDisplayVisible: state.noUsersDisplayVisible,
    noUsersMessage: state.noUsersMessage,
    availableActions: state.availableActions,
    /** "Update" has its place from the start: what appears under the pointer gets pressed. */
    disabledActions: {
      [UserManagementActionId.SaveSelectedUserChanges]:
        !state.formHasChanges || !state.selectedUserFormValid || state.isLoading,
    },
    isEditingSelectedUser: state.isEditingSelectedUser,
    currentMobileView: state.currentMobileView,
    mobileHeaderLeftButtonType: state.mobileHeaderLeftButtonType,
  }));
  /**
   * Selected apart from `state` as the array itself. While only other fields change, the reference
   * stays the same and the list isn't cut into parts again.
   */
  private readonly rows = this.users.selectSignal((state) => state.users);
  /** A dealership can have thousands: they are drawn as they come into view. */
  protected readonly parts = computed(() => chunk(this.rows(), ROWS_AT_ONCE));

  constructor() {
    super(ComponentName.UserManagementPageComponent);
    // Handed over as a function, so the answer reflects the editing state at the moment of
    // closing, not the one at construction.
    warnsBeforeClosing(() => this.users.getState().isEditingSelectedUser);
    this.users.init();
    // Neither load waits for the other. The dealerships count as loading until their field in the
    // state is filled, whatever the list is doing by then.
    void this.users.fetchUsers();
    void this.users.fetchGroupDealers();
    // A colleague may have archived somebody meanwhile.
    this.takeUntilDestroyed(pageReturned$).subscribe(() => {
      // Both values are read at the moment of return. A reload can open another user when the
      // selected one is no longer listed, which would pull the form away from somebody editing.
      // Passing the search term on keeps the list narrowed as it was.
      const { isEditingSelectedUser, searchTerm } = this.users.getState();
      if (!isEditingSelectedUser) void this.users.fetchUsers(searchTerm);
    });
  }

  /**
   * The cast checks nothing at run time, so the ids of the tabs have to be values of
   * UserManagementListType.
   */
  protected setSelectedTab(tab: ChoiceId | null): void {
    void this.users.setSelectedTabAndSearch(tab as UserManagementListType);
  }

  /**
   * Archive and Unarchive concern the checked users. Other ids, such as those for saving and
   * cancelling an edit, belong to the store, which takes them as strings.
   */
  protected handleAction(id: ChoiceId): void {
    if (id === GridActionId.Archive) this.archiving.archiveCheckedUsers();
    else if (id === GridActionId.Unarchive) this.archiving.unarchiveCheckedUsers();
    else this.users.handleAction(String(id));
  }

  /**
   * The mobile view is kept in the query parameters, so going back to the list is a navigation on
   * the same route and not a write to the state.
   */
  protected setMobileViewToBrowser(): void {
    void this.navService.navigateToCurrentRouteWithModifiedQueryParams({
      [NavQueryParam.currentMobileView]: ContactBrowserViewType.Browser,
    });
  }
}
