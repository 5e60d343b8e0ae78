/*
 * Shows the selected user's account, either as a header with actions and details or as an editable
 * form with a photo upload. Two records feed it: the list entry draws the header straight away,
 * while the full user, loaded separately, is needed for the details and for editing. Editing,
 * saving, inviting and cloning go through the management store, archiving through its own service,
 * and the resulting flags return through the state signal.
 */
import { Component, computed, inject } from '@angular/core';
import { UserRoles, isManagerRole } from '@app/core/common/roles';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { focusWhileEditing } from '@app/people/users/focus-while-editing';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { ContactDetailHeaderTitleRowComponent } from '@app/ui/records/contact-detail-header-title-row.component';
import { UserArchivingService } from '../store/user-archiving.service';
import { UserManagementService } from '../store/user-management.service';
import { UserManagementFormComponent } from './user-management-form.component';
import { UserManagementUserDisplayComponent } from './user-management-user-display.component';
import { UserPhotoUploadComponent } from './user-photo-upload.component';

/**
 * The type admits undefined so that includes() can be asked before the full user is loaded; the
 * answer is then false.
 */
const CLONEABLE_ROLES: (UserRoles | undefined)[] = [
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.ACQUISITION_USER,
  UserRoles.SALES_MANAGER,
  UserRoles.BDC_MANAGER,
  UserRoles.BASIC_USER,
];

/** Who a user is, and what can be done with the account. */
@Component({
  selector: 'user-account-details-view',
  imports: [
    ContactDetailHeaderTitleRowComponent,
    UserManagementFormComponent,
    UserManagementUserDisplayComponent,
    UserPhotoUploadComponent,
  ],
  template: `
    @if (state().selectedUser; as listed) {
      @if (state().isEditing && user(); as person) {
        <user-photo-upload />
        <user-management-form
          [inert]="state().isSaving"
          [isVexaUser]="person._ext.isVexaUser"
          [initialFormValue]="person._ext.initialFormValue"
          (onChange)="users.handleFormEvent($event)"
        />
      } @else {
        <contact-detail-header-title-row
          linkText="common.resendInvite"
          [avatarName]="listed._ext.fullNameOrEmail"
          [avatarColorSeed]="listed.account.user.email"
          [avatarImageUrl]="listed.account.profile_picture_url"
          [titleText]="listed._ext.fullNameOrEmail"
          [descriptionText]="listed._ext.jobTitleDisplay"
          [showInvited]="!listed.account.verified"
          [hasEditButton]="!!user()"
          [hasDeleteButton]="hasArchiveButton()"
          [deleteLoading]="dialogs.isBusy('archiveUser')"
          [hasCloneButton]="hasCloneButton()"
          [deleteText]="listed.is_active ? 'common.archive' : 'common.unarchive'"
          [linkVisible]="!listed.account.verified && !listed.archived"
          [linkDisabled]="state().isResendingInvite"
          [linkLoading]="state().isResendingInvite"
          [isEditing]="state().isEditing"
          (editClicked)="users.setIsEditing(true)"
          (deleteClicked)="toggleArchived(listed.is_active)"
          (linkClicked)="users.resendInviteToSelectedUser()"
          (cloneClicked)="users.openCreateUserModal(true)"
        />
        @if (user(); as person) {
          <user-management-user-display [user]="person" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 24px;
    }
  `,
})
export class UserAccountDetailsViewComponent {
  protected readonly users = inject(UserManagementService);
  private readonly archiving = inject(UserArchivingService);
  protected readonly dialogs = inject(DialogService);
  private readonly vexaService = inject(VexaService);

  protected readonly state = this.users.selectSignal((state) => ({
    selectedUser: state.selectedUser,
    isEditing: state.isEditingSelectedUser,
    isSaving: state.isSavingSelectedUser,
    isResendingInvite: state.isResendingInvite,
  }));
  /**
   * Read on its own because it may still belong to the user selected before; the computed below
   * decides whether it can be used.
   */
  private readonly fullUser = this.users.selectSignal((state) => state.selectedUserFull);

  /** Until its own details are there, a user can't be edited. */
  protected readonly user = computed(() => {
    const user = this.fullUser();
    // When the selection moves from user 7 to user 8, the details of 7 can still be in the store.
    // They are withheld until the ids match, which keeps the edit button and the form from showing
    // the wrong person.
    return user && user.id === this.state().selectedUser?.id ? user : null;
  });
  /**
   * Hidden for users with an OBD device and for Vexa users. With nobody selected this is true, but
   * the template draws no header then.
   */
  protected readonly hasArchiveButton = computed(() => {
    const { selectedUser } = this.state();
    return !selectedUser?.account.has_obd_device && !selectedUser?._ext.isVexaUser;
  });
  /**
   * Two people are checked here: the shown user must have one of the listed roles, and the one
   * signed in must be a manager. It stays false until the full details are there.
   */
  protected readonly hasCloneButton = computed(
    () =>
      CLONEABLE_ROLES.includes(this.user()?.user_role) &&
      isManagerRole(this.vexaService.user?.profile.user_role),
  );

  constructor() {
    // The form exists only in editing mode, so when it has unsent input the view opens in that
    // mode at once.
    if (isFormUnsent('user-management-form')) this.users.setIsEditing(true);
    // Passes on just the editing flag, so that other changes of the state, such as saving, don't
    // count as a change of mode.
    focusWhileEditing(computed(() => this.state().isEditing));
  }

  /**
   * Takes any truthy or falsy flag. The button's text depends on the same is_active, so the label
   * and the action agree.
   */
  protected toggleArchived(isActive: unknown): void {
    if (isActive) void this.archiving.archiveSelectedUser();
    else void this.archiving.unarchiveSelectedUser();
  }
}
