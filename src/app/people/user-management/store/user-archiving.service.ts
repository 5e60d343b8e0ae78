import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { sameStill } from '@app/core/utils/still';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import { UserManagementListType } from '@app/people/users/model/codes';
import type { UserManagementUser } from '@app/people/users/model/user-records';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, firstValueFrom } from 'rxjs';
import { UserManagementService } from './user-management.service';

const { Active, Archived } = UserManagementListType;

/** Takes users out of use and back, one or many, after a question. */
@Injectable({ providedIn: 'root' })
export class UserArchivingService {
  private readonly users = inject(UserManagementService);
  private readonly api = inject(UserManagementApiService);
  private readonly modals = inject(UserManagementModalService);
  private readonly dialogs = inject(DialogService);
  private readonly notificationService = inject(NotificationService);

  async archiveSelectedUser(): Promise<void> {
    const { selectedUser } = this.users.getState();
    if (selectedUser) await this.dialogs.openOnce('archiveUser', () => this.archive(selectedUser));
  }

  /** The owner of a scanner has to pass it on first. */
  private async archive(user: UserManagementUser): Promise<void> {
    const { id, account } = user;
    try {
      const hasDevice = await this.checkIfUserHasKestrinDevice(id);
      if (!this.users.isShown(user)) return;
      if (hasDevice) {
        const isAskedFor = await answerOf(this.modals.showKestrinModuleOwnerAlertModal());
        if (isAskedFor) this.modals.openKestrinDevicesModal();
      } else if (await answerOf(this.modals.confirmArchiveUser(account.verified))) {
        await this.moveUser(id, Archived, () => this.api.archiveUser(id));
      }
    } catch (error) {
      this.tellFailure(error);
    }
  }

  async unarchiveSelectedUser(): Promise<void> {
    const { selectedUser } = this.users.getState();
    if (!selectedUser) return;
    const { id, account } = selectedUser;
    if (!(await answerOf(this.modals.confirmUnarchiveUser(account.verified)))) return;
    await this.moveUser(id, Active, () => this.api.unarchiveUserAndResendInvite(id));
  }

  async checkIfUserHasKestrinDevice(id: number): Promise<boolean> {
    return !!(await this.api.getUser(id)).has_obd_device;
  }

  private async moveUser(
    id: number,
    tab: UserManagementListType,
    request: () => Promise<unknown>,
  ): Promise<void> {
    const isSameSelection = sameStill(() => this.users.getState().selectedUser?.id);
    this.users.setIsEditing(false);
    if (!(await this.takeOut([id], request))) return;
    // Whoever has gone on to another user stays there.
    if (isSameSelection()) await this.users.setSelectedTabAndSearch(tab);
  }

  private tellFailure(error: unknown, text = 'userManagement.alert.userUpdated.error'): void {
    logError(error);
    this.notificationService.showError(text);
  }

  archiveCheckedUsers(): void {
    const ids = this.users.checkedIds();
    if (!ids.length) return;
    this.modals
      .confirmArchiveMany(ids.length)
      .subscribe(() => this.moveUsers(ids, 'archive', () => this.api.archiveUsers(ids)));
  }

  unarchiveCheckedUsers(): void {
    const ids = this.users.checkedIds();
    if (!ids.length) return;
    this.modals
      .confirmUnarchiveMany(ids.length)
      .subscribe(() => this.moveUsers(ids, 'unarchive', () => this.api.unarchiveUsers(ids)));
  }

  private async moveUsers(
    ids: number[],
    name: 'archive' | 'unarchive',
    request: () => Promise<unknown>,
  ): Promise<void> {
    if (!(await this.takeOut(ids, request, `userManagement.alert.${name}.error`))) return;
    this.users.selectListedUser(null);
    this.notificationService.showSuccess(`userManagement.alert.${name}.success`);
  }

  /** Out of the list that shows them. Answers whether to go on there: a next user hears of nothing. */
  private async takeOut(
    ids: number[],
    request: () => Promise<unknown>,
    failureText?: string,
  ): Promise<boolean> {
    this.users.setState({ isLoading: true });
    try {
      await request();
    } catch (error) {
      this.users.setState({ isLoading: false });
      this.tellFailure(error, failureText);
      return false;
    }
    const users = this.users.withoutUsers(ids);
    this.users.setState({ users, checkedUsers: {}, isLoading: false });
    return true;
  }
}

function answerOf(answer$: Observable<boolean | undefined>): Promise<boolean | undefined> {
  return firstValueFrom(answer$, { defaultValue: false });
}
