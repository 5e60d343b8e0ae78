import { Injectable, inject } from '@angular/core';
import { DiffService } from '@app/core/base/diff.service';
import type { UserRoles } from '@app/core/common/roles';
import { UserPermissions } from '@app/core/common/user-permissions';
import { AuthService } from '@app/core/session/auth/auth.service';
import { logError } from '@app/core/session/http/errors';
import type { VexaUser } from '@app/core/session/model/user';
import type { JobTitle } from '@app/core/session/model/user-codes';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { UserScope } from '@app/core/state/user-scope';
import { LocaleService } from '@app/core/translation/locale.service';
import { deepClone, isEqualDeep, setByPath } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import { type DealerProfileRecord, ExtendedDealer } from '@app/people/users/model/dealer-records';
import { failureText } from '@app/people/users/model/failure-text';
import { publishOwnProfile } from '@app/people/users/model/own-profile';
import { type UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { distinctUntilChanged, filter, firstValueFrom, map } from 'rxjs';
import { DealerProfileFormValue } from './dealer-profile-form-value';
import { MyAccountStateStore, dealerPartOf } from './my-account-state.store';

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

  private reloads = 0;

  readonly user$ = this.select$(({ user }) => user);
  readonly vexaUserPhoto$ = this.vexaService.user$.pipe(
    map((user) => user?.profile?.profile_picture_url),
    distinctUntilChanged((a, b) => (a ?? '') === (b ?? '')),
  );

  constructor() {
    super();
    this.userScope.onEnd(() => this.resetForNewUser());
  }

  override init(): void {
    if (this.didInit) return;
    super.init();
    this.takeUntilDestroyed(this.navService.routeParams$).subscribe(() => this.followRoute());
    this.takeUntilDestroyed(this.vexaService.onLogin$).subscribe(() => {
      void this.reloadUser();
      void this.fetchDealerChoices();
    });
    this.subscribeToVexaUserProfile();
    this.subscribeToVexaUserPhotoChanges();
  }

  override resetForNewUser(): void {
    super.resetForNewUser();
    this.reloads++;
    this.followRoute();
  }

  // The user

  async reloadUser(): Promise<void> {
    const id = this.managedAccountId;
    if (!id) return;
    const reload = ++this.reloads;
    this.setState({ isLoadingUser: true });
    try {
      const user = await this.api.getUser(id);
      if (reload !== this.reloads) return;
      this.setState({ user, isLoadingUser: false, didLoadingFail: false });
    } catch (error) {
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

  setUserCellPhone(contact_cellphone: string | null | undefined): void {
    this.changeUser({ profile: { contact_cellphone } });
  }

  /** Resolves with null after a refusal; the held user then stays as it was. */
  async saveUser(partial: UserChange): Promise<UserManagementFullUser | null> {
    const { user } = this.state;
    this.setState({ isLoadingUser: true });
    try {
      await Promise.all([this.api.saveUser(partial), this.saveDealerPart(partial)]);
    } catch (error) {
      logError(error);
      this.setState({ isLoadingUser: false });
      this.notifyError(failureText(error, 'userManagement.alert.userUpdated.error'));
      return null;
    }
    this.notifySuccess('userManagement.alert.userUpdated.success');
    return this.takeOverSavedUser(user, partial);
  }

  async setFieldAndSave(id: number, path: string, value: unknown): Promise<void> {
    try {
      await this.api.setFieldAndSave(id, path, value);
      // A bare name is a field of the profile, which the back end also takes outside of it.
      const user = this.changeUser(
        setByPath({}, path.includes('.') ? path : `profile.${path}`, value),
      );
      if (user) publishOwnProfile(this.vexaService, user.profile);
    } catch (error) {
      logError(error);
      this.notifyError('userManagement.alert.userUpdated.error');
    }
  }

  async handleFormSubmit(value: AccountFormValue | null | undefined): Promise<void> {
    const id = this.managedAccountId;
    if (!value || !id || !this.state.hasFormChanges || this.state.isSavingUser) return;
    const { firstName, lastName, phone, jobTitle, role } = value;
    const partial = {
      id,
      account: {
        contact_cellphone: phone,
        user: { first_name: firstName, last_name: lastName },
      },
      job_title: jobTitle,
      user_role: role,
    };
    this.setState({ isSavingUser: true });
    const saved = await this.saveUser(this.api.setArtificialApiProps(partial, value));
    this.setState({ isSavingUser: false });
    // After a refusal the form stays, with what was typed.
    if (!saved) return;
    this.setIsEditingUser(false);
    await this.reloadUser();
  }

  // The dealership

  async fetchDealerWhenUserLoaded(): Promise<void> {
    const isSameUser = sameStill(() => this.userScope.current);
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
    const held = this.userProfile?.dealer;
    if (!value || !held || !this.state.hasDealerFormChanges || this.state.isLoadingDealer) return;
    const { id, country } = held;
    const partial = { id, country, ...DealerProfileFormValue.toDealerFields(value) };
    this.setState({ isLoadingDealer: true });
    try {
      await this.api.saveDealer(partial);
      this.takeOverSavedDealer(partial);
    } catch (error) {
      console.error('Error updating dealer');
      logError(error);
      this.notifyError(failureText(error, 'userManagement.alert.dealerUpdated.error'));
      this.setState({ isLoadingDealer: false });
    }
  }

  /**
   * The page of the switch must be open first: it waits for the next user. With that user this store
   * loads afresh, like every other one.
   */
  async switchDealer(dealerId: number): Promise<void> {
    const formerUrl = this.navService.url;
    this.setState({ isLoadingUser: true });
    // Unsaved work may keep the user on the page.
    if (!(await this.navService.goToDealerProfileSwitch())) {
      this.setState({ isLoadingUser: false });
      return;
    }
    try {
      await this.vexaService.switchDealer(dealerId);
      await this.authService.reauthenticate();
    } catch (error) {
      console.error('Error switching dealer');
      logError(error);
      this.setState({ isLoadingUser: false });
      await this.navService.navigateByUrl(formerUrl);
      this.notifyError('dealerSwitchFailed');
    }
  }

  // Photos

  async uploadPhoto(formData: FormData): Promise<void> {
    this.setState({ isSavingPhoto: true });
    try {
      const profile_picture_url = await this.photos.uploadUserPhoto(formData);
      this.changeUser({ profile: { profile_picture_url } });
    } finally {
      this.setState({ isSavingPhoto: false });
    }
  }

  async uploadDealerPhoto(formData: FormData): Promise<void> {
    this.setState({ isSavingDealerPhoto: true });
    try {
      const profile_picture_url = await this.photos.uploadDealerPhoto(formData);
      const dealer = ExtendedDealer.updateFromPartial(this.state.dealer, { profile_picture_url });
      this.setState({ dealer });
    } finally {
      this.setState({ isSavingDealerPhoto: false });
    }
  }

  // Following

  private subscribeToVexaUserProfile(): void {
    const user$ = this.vexaService.user$.pipe(
      distinctUntilChanged((a, b) => isEqualDeep(ownFieldsOf(a), ownFieldsOf(b))),
    );
    this.takeUntilDestroyed(user$).subscribe((own) => {
      const { user } = this.state;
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
      if (held && (held.profile_picture_url ?? '') !== (profile_picture_url ?? '')) {
        this.changeUser({ profile: { profile_picture_url } });
      }
    });
  }

  private async fetchDealerChoices(): Promise<void> {
    this.setState({ isLoadingDealerChoices: true });
    const dealerChoices = await this.vexaApi.fetchDealershipChoices().catch((error) => {
      logError(error);
      return [];
    });
    this.setState({ dealerChoices, isLoadingDealerChoices: false });
  }

  // Saving

  private async saveDealerPart(partial: UserChange): Promise<void> {
    const { user } = this.state;
    const id = user?.profile.dealer?.id;
    if (!id || !UserPermissions.canAccessDealerProfile(user.user_role)) return;
    if (this.dealerChanged(partial)) await this.api.saveDealer({ ...dealerPartOf(partial), id });
  }

  private takeOverSavedUser(
    former: UserManagementFullUser | null,
    partial: UserChange,
  ): UserManagementFullUser | null {
    // A reload that is still on its way would bring back what was before.
    this.reloads++;
    const user = this.changeUser(partial);
    this.setState({ isLoadingUser: false });
    if (!user) return null;
    this.locale.setLanguageById(user.user.language);
    publishOwnProfile(this.vexaService, user.profile);
    if (user.profile.contact_cellphone !== former?.profile.contact_cellphone) {
      // Before the navigation, or the guard of the page would ask about unsaved changes.
      this.setIsEditingUser(false);
      void this.navService.goToVerifyCellPhone();
    }
    return user;
  }

  private takeOverSavedDealer(partial: Partial<DealerProfileRecord>): void {
    this.notifySuccess('userManagement.alert.dealerUpdated.success');
    const dealer = ExtendedDealer.updateFromPartial(this.state.dealer, partial);
    this.setState({ isEditingDealer: false, isLoadingDealer: false, dealer });
    if (dealer) this.vexaService.patchDealer(dealer.dealer);
    void this.reloadUser();
  }

  /** Lays a change over a copy of the held user. */
  private changeUser(change: object): UserManagementFullUser | null {
    const { user } = this.state;
    return user && this.holdUser(this.diff.updateOriginalFromChangeRecord(deepClone(user), change));
  }

  private holdUser(changed: UserManagementFullUser): UserManagementFullUser {
    const user = UserManagementFullUser.toExtended(changed, this.vexaService.user?.email);
    this.setState({ user });
    return user;
  }
}

function ownFieldsOf(user: VexaUser | null) {
  return user && [user.first_name, user.last_name, user.email, user.profile];
}
