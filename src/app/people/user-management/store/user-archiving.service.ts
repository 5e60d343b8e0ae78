/*
 * Archives and unarchives users, either the selected one or all who are checked. Both ways first
 * ask through a dialog and then meet in takeOut, which sends the request, drops those who moved
 * from the list and returns the first failure. The list, the checks and the selection live in
 * UserManagementService; this service holds no state of its own. What happens after takeOut
 * differs: a single move switches the tab, a bulk move renews the selection.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import {
  type Outcome,
  type Refused,
  type Unknown,
  textOfFailure,
} from '@app/core/session/http/outcome';
import { omitKeys } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import { UserManagementListType } from '@app/people/users/model/codes';
import { failureText } from '@app/people/users/model/failure-text';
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

  /**
   * The device check runs under the same 'archiveUser' key as the question that follows it.
   */
  async archiveSelectedUser(): Promise<void> {
    const { selectedUser } = this.users.getState();
    if (selectedUser) await this.dialogs.openOnce('archiveUser', () => this.archive(selectedUser));
  }

  /** The owner of a scanner has to pass it on first. */
  private async archive(user: UserManagementUser): Promise<void> {
    const { id, account } = user;
    // A failed check ends up as undefined, which is kept apart from false: not knowing about a
    // device must not pass for having none.
    const hasDevice = await this.checkIfUserHasKestrinDevice(id).catch(logError);
    if (hasDevice === undefined) {
      this.notificationService.showError('userManagement.alert.userUpdated.error');
      return;
    }
    // The check took time, and the person may have gone on to another user. Asking now would be
    // about somebody no longer on the screen.
    if (!this.users.isShown(user)) return;
    if (hasDevice) {
      // This branch ends without archiving, whatever the answer; a yes only leads to the devices.
      const isAskedFor = await answerOf(this.modals.showKestrinModuleOwnerAlertModal());
      if (isAskedFor) this.modals.openKestrinDevicesModal();
    } else if (await answerOf(this.modals.confirmArchiveUser(account.verified))) {
      await this.moveUser(id, Archived, () => this.api.archiveUser(id));
    }
  }

  async unarchiveSelectedUser(): Promise<void> {
    const { selectedUser } = this.users.getState();
    if (!selectedUser) return;
    const { id, account } = selectedUser;
    if (!(await answerOf(this.modals.confirmUnarchiveUser(account.verified)))) return;
    await this.moveUser(id, Active, async () => {
      // Only `unarchived` decides whether the user has moved. An invitation that went wrong is
      // reported separately and doesn't keep the user in the archive list.
      const { unarchived, invited } = await this.api.unarchiveUserAndResendInvite(id);
      if (invited && invited.kind !== 'taken') this.users.tellInvitation(invited);
      return unarchived;
    });
  }

  /**
   * A missing flag counts as no device. A failed request rejects, and the caller has to deal with
   * it.
   */
  async checkIfUserHasKestrinDevice(id: number): Promise<boolean> {
    return !!(await this.api.getUser(id)).has_obd_device;
  }

  private async moveUser(
    id: number,
    tab: UserManagementListType,
    request: () => Promise<Outcome<unknown>>,
  ): Promise<void> {
    // Set up before the request, to compare the selection then with the one after it.
    const isSameSelection = sameStill(() => this.users.getState().selectedUser?.id);
    this.users.setIsEditing(false);
    // takeOut matches ids and outcomes by position, so the single outcome is wrapped in an array.
    const failure = await this.takeOut([id], async () => [await request()]);
    if (failure) {
      const text = failureText(failure, 'userManagement.alert.userUpdated.error');
      this.notificationService.showError(text);
    }
    // Whoever has gone on to another user stays there.
    else if (isSameSelection()) await this.users.setSelectedTabAndSearch(tab);
  }

  archiveCheckedUsers(): void {
    // The ids are fixed before the question: the number asked about and the users sent are the
    // same even if checks change meanwhile.
    const ids = this.users.checkedIds();
    if (!ids.length) return;
    // The emitted value isn't looked at; an emission starts the move, so declining has to complete
    // without one.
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
    request: () => Promise<Outcome<unknown>[]>,
  ): Promise<void> {
    const text = `userManagement.alert.${name}`;
    // The selection is renewed even after a failure, since part of the users may have moved. One
    // refusal among many is enough for the error message.
    const failure = await this.takeOut(ids, request);
    this.users.selectListedUser(null);
    if (failure) this.notificationService.showError(textOfFailure(failure, `${text}.error`));
    else this.notificationService.showSuccess(`${text}.success`);
  }

  /** Who has moved leaves the list that shows them; the others stay checked. Answers a failure. */
  private async takeOut(
    ids: number[],
    request: () => Promise<Outcome<unknown>[]>,
  ): Promise<Refused | Unknown | undefined> {
    this.users.setState({ isLoading: true });
    const outcomes = await request();
    // Outcomes must come in the order of the ids. For ids [1, 2] with the outcomes taken and
    // refused, `moved` is [1]: user 1 leaves, user 2 stays listed and checked.
    const moved = ids.filter((_, index) => outcomes[index]?.kind === 'taken');
    // Read after the request, so checks set while it ran aren't lost.
    const checkedUsers = omitKeys(this.users.getState().checkedUsers, moved);
    this.users.setState({ users: this.users.withoutUsers(moved), checkedUsers, isLoading: false });
    return outcomes.find((outcome) => outcome.kind !== 'taken');
  }
}

/**
 * A dialog closed without an answer counts as no; without the default, firstValueFrom would reject
 * on an empty stream.
 */
function answerOf(answer$: Observable<boolean | undefined>): Promise<boolean | undefined> {
  return firstValueFrom(answer$, { defaultValue: false });
}
