/*
 * Opens the credentials dialog for one provider and turns its answer into a user record with that
 * provider's profile fields updated. Each method hands the dialog a copy of the current form
 * value, then lets a shared helper drop unchanged answers and apply the provider's setter. The
 * setters build a new user and leave the one passed in as it was. Nothing is saved to the server
 * here; callers get the updated record only.
 */
import { Injectable, inject } from '@angular/core';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { UserManagementModalService } from '@app/people/users/dialogs/user-management-modal.service';
import type { CredentialsFormValue } from '@app/people/users/model/credentials';
import { UserManagementFullUser } from '@app/people/users/model/user-records';
import { Observable, filter, map } from 'rxjs';
import { AddOnsService } from './add-ons.service';

/**
 * Null or undefined stands for a dialog that closed without a value.
 */
type Answer = CredentialsFormValue | null | undefined;
type SetProps = (user: UserManagementFullUser, value: Answer) => UserManagementFullUser;

/** Lets a user be connected in a dialog, and answers with the user as the dialog left it. */
@Injectable({ providedIn: 'root' })
export class AddOnsAuthService {
  private readonly modals = inject(UserManagementModalService);
  private readonly addOns = inject(AddOnsService);
  private readonly vexaService = inject(VexaService);

  /**
   * The dialog gets a clone, so edits made there can't reach the form value kept on the user.
   */
  loginToCarfaxViaModal(user: UserManagementFullUser): Observable<UserManagementFullUser> {
    const { carfaxFormValue, isCanadaUser } = user._ext;
    const answer$ = this.modals.openCarfaxModal({
      userId: user.id,
      formValue: deepClone(carfaxFormValue),
      isCanadaUser,
      useExternalAuth: this.addOns.useExternalCarfaxAuth(),
    });
    return this.changed(user, carfaxFormValue, answer$, this.setCarfaxPropsOnUser);
  }

  editAutocheckCredsViaModal(user: UserManagementFullUser): Observable<UserManagementFullUser> {
    const { autocheckFormValue } = user._ext;
    const formValue = deepClone(autocheckFormValue);
    const answer$ = this.modals.openAutocheckModal({ userId: user.id, formValue });
    return this.changed(user, autocheckFormValue, answer$, this.setAutocheckPropsOnUser);
  }

  editMonroneyCredsViaModal(user: UserManagementFullUser): Observable<UserManagementFullUser> {
    // The dialog connects and disconnects; the consent to the terms, which the form shows, is another flag.
    const before = { ...user._ext.monroneyFormValue, isEnabled: !!user.profile.monroney_connected };
    // The value compared afterwards is the adjusted one. With the original flag, merely opening
    // and closing the dialog could look like a change.
    const answer$ = this.modals.openMonroneyModal({
      userId: user.id,
      formValue: deepClone(before),
      useExternalAuth: true,
    });
    return this.changed(user, before, answer$, this.setMonroneyPropsOnUser);
  }

  /**
   * These setters are arrow functions because they are passed on as plain values; a normal method
   * would lose its this. A Canadian user gets the key and its permission, any other user only the
   * connected flag, so a typed login is not copied to the profile. An empty answer passes through
   * as it is.
   */
  readonly setCarfaxPropsOnUser: SetProps = (user, value) =>
    this.withProfile(
      user,
      value &&
        (user._ext.isCanadaUser
          ? { carproof_key: value.userId, carproof_allowed: value.isEnabled }
          : { carfax_connected: value.isEnabled }),
    );

  readonly setAutocheckPropsOnUser: SetProps = (user, value) =>
    this.withProfile(
      user,
      value && {
        autocheck_userid: value.userId,
        autocheck_password: value.password,
        autocheck_allowed: value.isEnabled,
      },
    );

  /**
   * Writes monroney_connected and leaves monroney_allowed, the consent, untouched.
   */
  readonly setMonroneyPropsOnUser: SetProps = (user, value) =>
    this.withProfile(
      user,
      value && {
        monroney_userid: value.userId,
        monroney_password: value.password,
        monroney_connected: value.isEnabled,
      },
    );

  /**
   * Emits nothing when the answer equals the value the dialog opened with. An answer of null
   * differs from that value, so it does emit, and the setter then gives back the same user object.
   */
  private changed(
    user: UserManagementFullUser,
    before: CredentialsFormValue,
    answer$: Observable<Answer>,
    setProps: SetProps,
  ): Observable<UserManagementFullUser> {
    // Cloned at once, before the dialog can answer, so a later change to the user's form value
    // doesn't distort the comparison.
    const opened = deepClone(before);
    return answer$.pipe(
      filter((value) => !isEqualDeep(value, opened)),
      map((value) => setProps(user, value)),
    );
  }

  private withProfile(
    user: UserManagementFullUser,
    fields: Partial<UserProfile> | null | undefined,
  ): UserManagementFullUser {
    // Without fields the caller gets the identical object, not a copy.
    if (!fields) return user;
    // Cloning first keeps the caller's record intact, as Object.assign writes into the profile it
    // is given.
    const copy = deepClone(user);
    Object.assign(copy.profile, fields);
    return UserManagementFullUser.toExtended(copy, this.vexaService.user?.email);
  }
}
