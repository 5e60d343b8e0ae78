/*
 * Loads, saves and keeps up to date the logged-in user's account and dealership. Saves go to the
 * back end first; once taken, the change is laid over the held user by changeUser and holdUser, or
 * over the held dealership, and several paths then publish it to the session. In the other
 * direction, init subscribes to the route, to logins and to the session's user. The counter
 * reloads ties these together: a reset or a completed save raises it, so an older reload can't
 * overwrite newer state.
 */
import { Injectable, inject } from '@angular/core';
import { DiffService } from '@app/core/base/diff.service';
import type { UserRoles } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { AuthService } from '@app/core/session/auth/auth.service';
import { afterReading } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import type { Outcome, Refused, Unknown } from '@app/core/session/http/outcome';
import type { VexaUser } from '@app/core/session/model/user';
import type { JobTitle } from '@app/core/session/model/user-codes';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { UserScope } from '@app/core/state/user-scope';
import { LocaleService } from '@app/core/translation/locale.service';
import { compact } from '@app/core/utils/lists';
import { deepClone, isEqualDeep, setByPath } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { type DealerProfileRecord, ExtendedDealer } from '@app/people/users/model/dealer-records';
import { failureText } from '@app/people/users/model/failure-text';
import { fieldPath, publishOwnProfile } from '@app/people/users/model/own-profile';
import { type UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { distinctUntilChanged, filter, firstValueFrom, map } from 'rxjs';
import { DealerProfileFormValue } from './dealer-profile-form-value';
import { MyAccountStateStore, dealerPartOf } from './my-account-state.store';

/**
 * Compared with the form value kept in user._ext.initialFormValue, so that only differences are
 * saved.
 */
export interface AccountFormValue {
  firstName: string | null;
  lastName: string | null;
  jobTitle: JobTitle | null;
  email?: string | null;
  phone: string | null;
  role: UserRoles | null;
}

/** The logged-in user's own account and dealership, and what can be done with them. */
@Injectable({ providedIn: 'root' })
export class MyAccountStore extends MyAccountStateStore {
  private readonly vexaApi = inject(VexaApiService);
  private readonly authService = inject(AuthService);
  private readonly api = inject(UserManagementApiService);
  private readonly diff = inject(DiffService);
  private readonly locale = inject(LocaleService);
  private readonly userScope = inject(UserScope);

  /**
   * Number of the latest reload. A reply is used only if its own number is still the current one.
   */
  private reloads = 0;

  readonly user$ = this.select$(({ user }) => user);
  readonly vexaUserPhoto$ = this.vexaService.user$.pipe(
    map((user) => user?.profile?.profile_picture_url),
    distinctUntilChanged((a, b) => (a ?? '') === (b ?? '')),
  );

  constructor() {
    super();
    // When the user's scope ends, nothing of that user may stay in the store.
    this.userScope.onEnd(() => this.resetForNewUser());
  }

  override init(): void {
    // A second call would subscribe to everything twice.
    if (this.didInit) return;
    super.init();
    this.takeUntilDestroyed(this.navService.routeParams$).subscribe(() => this.followRoute());
    // A login brings no account data of its own for this store, so the user and the choice of
    // dealerships are fetched here.
    this.takeUntilDestroyed(this.vexaService.onLogin$).subscribe(() => {
      void this.reloadUser();
      void this.fetchDealerChoices();
    });
    this.subscribeToVexaUserProfile();
    this.subscribeToVexaUserPhotoChanges();
  }

  override resetForNewUser(): void {
    super.resetForNewUser();
    // Makes replies to the former user's reloads stale.
    this.reloads++;
    // The route needn't change along with the user, so its fields are read again instead of
    // waiting for an emission.
    this.followRoute();
  }

  // The user

  async reloadUser(): Promise<void> {
    const id = this.managedAccountId;
    // Without a managed account there is nothing to load, and the loading flag stays as it was.
    if (!id) return;
    const reload = ++this.reloads;
    this.setState({ isLoadingUser: true });
    try {
      const user = await this.api.getUser(id);
      // If this is reload 5 and another made it 6 meanwhile, this reply is dropped. The loading
      // flag is left alone too, as it now belongs to whoever raised the counter.
      if (reload !== this.reloads) return;
      this.setState({ user, isLoadingUser: false, didLoadingFail: false });
    } catch (error) {
      // A stale failure is neither logged nor shown.
      if (reload !== this.reloads) return;
      logError(error);
      this.setState({ isLoadingUser: false, didLoadingFail: true });
    }
  }

  /** Takes over a user whose outside account was connected in a dialog. */
  setUser(user: UserManagementFullUser): void {
    this.setState({ user });
    publishOwnProfile(this.vexaService, user.profile);
  }

  /**
   * Changes the held user only; nothing is sent or published from here.
   */
  setUserCellPhone(contact_cellphone: string | null | undefined): void {
    this.changeUser({ profile: { contact_cellphone } });
  }

  /** Resolves with null after a failure. */
  async saveUser(partial: UserChange): Promise<UserManagementFullUser | null> {
    // Kept from before the save, to tell afterwards whether the phone number changed.
    const { user } = this.state;
    this.setState({ isLoadingUser: true });
    // Both saves run side by side. The second gives null when the dealership needs no save, and
    // compact drops that before the outcomes are judged.
    const outcomes = await Promise.all([this.api.saveUser(partial), this.saveDealerPart(partial)]);
    const failure = compact(outcomes).find((outcome) => outcome.kind !== 'taken');
    if (!failure) {
      this.notifySuccess('userManagement.alert.userUpdated.success');
      return this.takeOverSavedUser(user, partial);
    }
    this.setState({ isLoadingUser: false });
    this.notifyFailure(failure, 'userManagement.alert.userUpdated.error');
    // If one of the two was taken, the held user no longer matches the back end. If neither was,
    // there is nothing to read anew.
    if (outcomes.some((outcome) => outcome?.kind === 'taken')) await this.reloadUser();
    return null;
  }

  async setFieldAndSave(id: number, path: string, value: unknown): Promise<void> {
    const outcome = await this.api.setFieldAndSave(id, path, value);
    if (outcome.kind !== 'taken') {
      this.notifyFailure(outcome, 'userManagement.alert.userUpdated.error');
      return;
    }
    // Turns the path into a nested change that holds just this value, in the same form as any
    // other change to the held user.
    const user = this.changeUser(setByPath({}, fieldPath(path), value));
    if (user) publishOwnProfile(this.vexaService, user.profile);
  }

  async handleFormSubmit(value: AccountFormValue | null | undefined): Promise<void> {
    const { user, hasFormChanges, isSavingUser } = this.state;
    const id = this.managedAccountId;
    // isSavingUser keeps a second press of the button from sending the same changes again.
    if (!value || !user || !id || !hasFormChanges || isSavingUser) return;
    this.setState({ isSavingUser: true });
    const changes = this.api.changesOf(user._ext.initialFormValue, value);
    const saved = await this.saveUser({ id, ...changes });
    this.setState({ isSavingUser: false });
    // After a refusal the form stays, with what was typed.
    if (!saved) return;
    this.setIsEditingUser(false);
    // Fetches the account as the back end now holds it, after the change was already shown
    // locally.
    await this.reloadUser();
  }

  // The dealership

  async fetchDealerWhenUserLoaded(): Promise<void> {
    // Remembers the present scope, because the wait below can last until another user has logged
    // in.
    const isSameUser = sameStill(() => this.userScope.current);
    // Waits for the first user that is held. Should the store be destroyed before, the default
    // gives null where firstValueFrom would otherwise reject.
    const user = await firstValueFrom(
      this.takeUntilDestroyed(this.user$).pipe(filter((held) => !!held)),
      { defaultValue: null },
    );
    const id = user?.profile.dealer?.id;
    if (!id || !isSameUser()) return;
    try {
      const dealer = await this.api.fetchDealer(id);
      this.setState({ dealer, didLoadingFail: false });
    } catch (error) {
      logError(error);
      this.setState({ didLoadingFail: true });
    }
  }

  async handleDealerFormSubmit(value: DealerProfileFormValue | null | undefined): Promise<void> {
    const { dealer, hasDealerFormChanges, isLoadingDealer } = this.state;
    if (!value || !dealer || !hasDealerFormChanges || isLoadingDealer) return;
    const { id } = dealer.dealer;
    // Declared out here because the callback fills it and the success branch below needs it.
    let changes: Partial<DealerProfileRecord> = {};
    this.setState({ isLoadingDealer: true });
    // The dealership is read again just before the save, so changesOf can set the user's entries
    // against its latest state.
    const outcome = await afterReading(this.api.fetchDealer(id), (latest) => {
      changes = DealerProfileFormValue.changesOf(dealer.dealer, value, latest.dealer);
      return this.api.saveDealer({ id, ...changes });
    });
    if (outcome.kind === 'taken') {
      // Where the reply and the sent changes name the same field, the reply wins.
      this.takeOverSavedDealer({ ...changes, ...outcome.reply });
      return;
    }
    this.notifyFailure(outcome, 'userManagement.alert.dealerUpdated.error');
    // isEditingDealer is left as it is, so after a failure the form stays open.
    this.setState({ isLoadingDealer: false });
  }

  /** With the next user this store loads afresh, like every other one. */
  async switchDealer(dealerId: number): Promise<void> {
    this.setState({ isLoadingUser: true });
    const outcome = await this.authService.switchDealer(dealerId);
    // The loading flag stays on here, since the data still held belongs to the former dealership.
    if (outcome?.kind === 'taken') return;
    this.setState({ isLoadingUser: false });
    // Only a refusal gets a message; any other outcome just ends the loading state.
    if (outcome?.kind === 'refused') this.notifyError('dealerSwitchFailed');
  }

  // Photos

  async uploadPhoto(formData: FormData): Promise<Outcome<unknown>> {
    this.setState({ isSavingPhoto: true });
    const outcome = await this.photos.uploadUserPhoto(formData);
    this.setState({ isSavingPhoto: false });
    if (outcome.kind === 'taken') {
      // The reply is the address of the new picture, which goes into the held profile without a
      // reload.
      this.changeUser({ profile: { profile_picture_url: outcome.reply } });
    }
    return outcome;
  }

  async uploadDealerPhoto(formData: FormData): Promise<Outcome<unknown>> {
    this.setState({ isSavingDealerPhoto: true });
    const outcome = await this.photos.uploadDealerPhoto(formData);
    this.setState({ isSavingDealerPhoto: false });
    if (outcome.kind === 'taken') {
      const picture = { profile_picture_url: outcome.reply };
      this.setState({ dealer: ExtendedDealer.updateFromPartial(this.state.dealer, picture) });
    }
    return outcome;
  }

  // Following

  private subscribeToVexaUserProfile(): void {
    // Compared by content, so a new session object with equal name, email and profile causes no
    // update.
    const user$ = this.vexaService.user$.pipe(
      distinctUntilChanged((a, b) => isEqualDeep(ownFieldsOf(a), ownFieldsOf(b))),
    );
    this.takeUntilDestroyed(user$).subscribe((own) => {
      const { user } = this.state;
      // Without a held user there is nothing to update; a reload brings the whole account.
      if (!user || !own?.profile) return;
      const { first_name, last_name, email, profile } = own;
      this.holdUser({
        ...user,
        user_role: profile.user_role,
        user: { ...user.user, first_name, last_name, email },
        profile: { ...profile },
      });
    });
  }

  private subscribeToVexaUserPhotoChanges(): void {
    this.takeUntilDestroyed(this.vexaUserPhoto$).subscribe((profile_picture_url) => {
      const held = this.userProfile;
      // Skips a picture the held user already has; null and undefined count as the same.
      if (held && (held.profile_picture_url ?? '') !== (profile_picture_url ?? '')) {
        this.changeUser({ profile: { profile_picture_url } });
      }
    });
  }

  private async fetchDealerChoices(): Promise<void> {
    this.setState({ isLoadingDealerChoices: true });
    // A failure ends in an empty list, so dealerChoices is null only while no fetch has finished.
    const dealerChoices = await this.vexaApi.fetchDealershipChoices().catch((error) => {
      logError(error);
      return [];
    });
    this.setState({ dealerChoices, isLoadingDealerChoices: false });
  }

  // Saving

  private async saveDealerPart(partial: UserChange): Promise<Outcome<unknown> | null> {
    const { user } = this.state;
    const id = user?.profile.dealer?.id;
    const mayChange = !!id && UserPermissions.canAccessDealerProfile(user.user_role);
    // Null means that no save was needed: no dealership, no permission, or no value that differs
    // from the held one.
    if (!mayChange || !this.dealerChanged(partial)) return null;
    // The id comes last, so the held dealership's id wins over one in the change.
    return this.api.saveDealer({ ...dealerPartOf(partial), id });
  }

  private takeOverSavedUser(
    former: UserManagementFullUser | null,
    partial: UserChange,
  ): UserManagementFullUser | null {
    // A reload that is still on its way would bring back what was before.
    this.reloads++;
    const user = this.changeUser(partial);
    // The reload made stale above will no longer clear this flag, so it is done here.
    this.setState({ isLoadingUser: false });
    // Null if the user was reset during the save; language, session and navigation must then stay
    // untouched.
    if (!user) return null;
    this.locale.setLanguageById(user.user.language);
    publishOwnProfile(this.vexaService, user.profile);
    // Going from 6145550100 to 6145550188 leads to the verification; a save that leaves the number
    // alone doesn't.
    if (user.profile.contact_cellphone !== former?.profile.contact_cellphone) {
      // Before the navigation, or the guard of the page would ask about unsaved changes.
      this.setIsEditingUser(false);
      void this.navService.goToVerifyCellPhone();
    }
    return user;
  }

  private notifyFailure(outcome: Refused | Unknown, otherwise: string): void {
    this.notifyError(failureText(outcome, otherwise));
  }

  private takeOverSavedDealer(partial: Partial<DealerProfileRecord>): void {
    this.notifySuccess('userManagement.alert.dealerUpdated.success');
    const dealer = ExtendedDealer.updateFromPartial(this.state.dealer, partial);
    this.setState({ isEditingDealer: false, isLoadingDealer: false, dealer });
    // Other parts of the application read the dealership from the session, which gets the merged
    // record.
    if (dealer) this.vexaService.patchDealer(dealer.dealer);
    // The held user's profile contains a dealership too, and the reload brings it up to date.
    void this.reloadUser();
  }

  /** Lays a change over a copy of the held user. */
  private changeUser(change: object): UserManagementFullUser | null {
    const { user } = this.state;
    // The copy keeps the former user intact, whose phone number takeOverSavedUser still has to
    // compare.
    return user && this.holdUser(this.diff.updateOriginalFromChangeRecord(deepClone(user), change));
  }

  /**
   * toExtended renews the derived texts in _ext: first name 'Danae' gives the full name 'Danae
   * Whitfield'. Changed users should pass through here, or those texts would go stale.
   */
  private holdUser(changed: UserManagementFullUser): UserManagementFullUser {
    const user = UserManagementFullUser.toExtended(changed, this.vexaService.user?.email);
    this.setState({ user });
    return user;
  }
}

function ownFieldsOf(user: VexaUser | null) {
  // The parts of the session's user that this store copies. A null user stays null, so logging out
  // counts as a change.
  return user && [user.first_name, user.last_name, user.email, user.profile];
}
