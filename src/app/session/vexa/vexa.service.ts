/*
 * Sends requests to the back end with the token of the session and publishes the logged-in user to
 * the app. Requests go through one private method that adds the base address and the headers.
 * Login, logout, saves and patches all end in setUser, which feeds a signal and a subject. Whether
 * there is a session is kept apart from the user, as a user can be shown without one. Overlapping
 * logins are told apart by the pending promise, overlapping saves by counters.
 */
import { HttpClient, HttpHeaders } from '@angular/common/http';
import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { routeFlag } from '@app/shell/navigation/active-route';
import { environment } from '@app/shell/platform/environment';
import { UserScope, UserScopeIds } from '@app/shell/state/user-scope';
import { BehaviorSubject, Observable, filter, lastValueFrom } from 'rxjs';
import { RequestCacheService } from '../cache/request-cache.service';
import { processException } from '../http/errors';
import type {
  LocalMarketConfig,
  ProspectProfile,
  UserConfig,
  VexaDealer,
  VexaUser,
} from '../model/user';
import { VexaUserSerializerService } from '../model/user-serializer';
import {
  ProfileFields,
  ProfileResult,
  UserChanges,
  failureOf,
  isUnreachableAccount,
  mergeProfile,
  toWire,
} from './profile-changes';
import type { Invitation } from '../model/registration';
import type {
  DeviceRegistration,
  NewPassword,
  PasswordChange,
  PasswordRule,
  RegisteredAccount,
  Registration,
  UserNotification,
} from './vexa-records';
import {
  isCellphoneVerified,
  isCellphoneVerifiedException,
  isPendingCompletion,
  isProfileIncomplete,
  isTimezoneUpdateDelayed,
  isTimezoneUpdateDismissed,
} from './user-checks';
import { UserFacts } from './user-facts';
import { VexaEndpoints } from './vexa-endpoints';

export { isProfileError } from './profile-changes';

type Query = Record<string, string | number | boolean>;

/** The client of the Vexa back end, and the holder of the logged-in user. */
@Injectable({ providedIn: 'root' })
export class VexaService extends UserFacts {
  /**
   * The functions are attached unchanged, for callers that have the class but no instance.
   */
  static readonly processException = processException;
  static readonly isPendingCompletion = isPendingCompletion;
  static readonly isProfileIncomplete = isProfileIncomplete;
  static readonly isCellphoneVerified = isCellphoneVerified;
  static readonly isCellphoneVerifiedException = isCellphoneVerifiedException;
  static readonly isTimezoneUpdateDismissed = isTimezoneUpdateDismissed;
  static readonly isTimezoneUpdateDelayed = isTimezoneUpdateDelayed;

  readonly baseUrl = environment.vexa.baseUrl;
  readonly user$ = new BehaviorSubject<VexaUser | null>(null);

  private readonly shownUser = signal<VexaUser | null>(null);
  /** For templates: a new record at each change, where `user` may be the same one. */
  readonly currentUser = this.shownUser.asReadonly();

  /**
   * Null at the start and after a logout; the filter below keeps that from subscribers, who hear
   * of users with a profile only.
   */
  private readonly loggedInUser$ = new BehaviorSubject<VexaUser | null>(null);
  /** The user of each login or dealer switch; a late subscriber gets the present one. */
  readonly onLogin$: Observable<VexaUser> = this.loggedInUser$.pipe(
    filter((user): user is VexaUser => !!user?.profile),
  );

  /** A self-service sign-up has been completed in this page. */
  isSignupComplete = false;

  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);
  private readonly cache = inject(RequestCacheService);
  private readonly serializer = inject(VexaUserSerializerService);
  private readonly userScope = inject(UserScope);

  /**
   * The newest login under way, by which a call recognises whether it has been overtaken.
   */
  private authentication: Promise<VexaUser> | null = null;
  /**
   * A display user is present without a session and must not yield a token.
   */
  private hasSession = false;
  /**
   * Numbers the saves in the order in which they start, whatever the order of their answers.
   */
  private startedSaves = 0;
  /**
   * The highest number whose answer has been published.
   */
  private publishedSave = 0;
  /**
   * Configuration saves under way. Above 0, the local configuration takes precedence over the one
   * in an answer.
   */
  private configSaves = 0;

  constructor() {
    super();
    Object.assign(window, { vexaService: this });
  }

  get user(): VexaUser | null {
    return this.user$.value;
  }

  // Session

  get authenticating(): boolean {
    return this.authentication !== null;
  }

  /**
   * Exchanges the identity provider's tokens for the user. When calls overlap the newest wins, and
   * the older ones resolve with its user; with nothing when a logout came in between.
   */
  async authenticate(
    accessToken: string | null,
    idToken: string | null,
    expiresIn: number | string | null,
  ): Promise<VexaUser | null> {
    // The tokens go into the body: a reply is kept under its address and body, not its headers.
    const body = { access_token: accessToken, id_token: idToken, expires_in: expiresIn };
    const request = this.send<VexaUser>('POST', VexaEndpoints.Login, { body });
    // Stored before the wait, so that a newer login or a logout can replace it.
    this.authentication = request;
    try {
      const user = await request;
      // If login A is overtaken by B, the reply to A finds B's promise here and waits for it. B
      // has been waiting longer on that promise and so logs in first, and both calls return B's
      // user. After a logout there is nothing to wait for, and the result is null.
      if (this.authentication === request) this.logIn(user);
      else await this.authentication;
      return this.user;
    } finally {
      // An overtaken call must leave the newer one's entry alone.
      if (this.authentication === request) this.authentication = null;
    }
  }

  isAuthenticated(): boolean {
    return this.hasSession && !!this.user;
  }

  logout(): void {
    // A login still under way no longer finds its own promise, so its late reply can't bring the
    // user back.
    this.authentication = null;
    this.hasSession = false;
    // The scope ends before the user is published as null, so subscribers already find it closed.
    this.userScope.end();
    this.loggedInUser$.next(null);
    this.setUser(null);
  }

  /** Shows a page as this user would see it, without a session: nothing is sent in the user's name. */
  setDisplayUser(user: VexaUser): void {
    // Falls before the user is published, so a subscriber that sends a request at once sends no
    // token.
    this.hasSession = false;
    this.setUser(user);
  }

  getToken(): string {
    return this.isAuthenticated() ? `Token ${this.user?.session_id}` : '';
  }

  /**
   * Without a session the header is left out altogether, not sent empty.
   */
  get authHeadersDict(): Record<string, string> {
    return this.isAuthenticated() ? { Authorization: this.getToken() } : {};
  }

  /**
   * Built at each read, so it follows logins and logouts.
   */
  get authOptions(): { headers: HttpHeaders } {
    return { headers: new HttpHeaders(this.authHeadersDict) };
  }

  /** Signs a browser frame in to the back end's own pages. */
  get authParams(): string {
    // The id is encoded for use in an address. Without a session the parameter stays, with an
    // empty value.
    return new URLSearchParams({
      session_id: (this.isAuthenticated() && this.user?.session_id) || '',
    }).toString();
  }

  getSessionStatus(): Promise<boolean> {
    return this.send('GET', VexaEndpoints.SessionStatus);
  }

  async getFirebaseToken(): Promise<string> {
    const { token } = await this.send<{ token: string }>('GET', VexaEndpoints.FirebaseToken);
    return token;
  }

  // Changes of the user, the profile and the dealership

  /** Never rejects: ask `isProfileError` of the result. */
  async updateProfile(changes: UserChanges, publish = true): Promise<ProfileResult> {
    // Without a session, or on the route of a printed report, nothing is sent. The result is then
    // undefined and not an error.
    if (!this.isAuthenticated() || routeFlag(this.router, 'isPrintedReport')) return undefined;
    // Session and number are noted before the wait. Afterwards they show whether the same session
    // still holds and whether a newer save has been published.
    const session = this.user?.session_id;
    const save = ++this.startedSaves;
    try {
      // Inside the try, so that a failed conversion also becomes a result instead of a rejection.
      const body = toWire(changes);
      const user = await this.send<VexaUser>('PATCH', VexaEndpoints.UpdateProfile, { body });
      // An answer that arrives after a logout or for a former session is not published.
      if (publish && session === this.user?.session_id) this.publishSaved(user, save);
    } catch (error) {
      // Of the outcomes after sending, only this one leaves the cached credentials in place.
      if (isUnreachableAccount(error)) return { error: 'Could not connnect' };
      this.cache.invalidate({ name: 'credentials' });
      return { error: failureOf(error) };
    }
    this.cache.invalidate({ name: 'credentials' });
    // The present user, which isn't the answer itself when that was not published.
    return this.user ?? undefined;
  }

  setUser(user: VexaUser | null): void {
    // The signal gets a shallow copy, because it ignores a value identical to the one it holds and
    // would miss a user changed in place. It is set first, so subscribers of the subject find it
    // up to date.
    this.shownUser.set(user && { ...user });
    this.user$.next(user);
  }

  /** Takes over fields that the caller has saved elsewhere. */
  patchProfile(fields: ProfileFields): void {
    // A patch that arrives after a logout is dropped.
    if (!this.user) return;
    const profile = mergeProfile(this.user.profile, fields);
    if (typeof fields.config === 'string') this.serializer.deserializeProfile(profile);
    this.setUser({ ...this.user, profile });
  }

  patchDealer(dealer: Partial<VexaDealer>): void {
    this.patchProfile({ dealer });
  }

  setDealerPhotoUrl(url: string): void {
    this.patchDealer({ profile_picture_url: url });
  }

  async updateDealerProfile(dealer: Partial<VexaDealer>): Promise<void> {
    const options = { body: dealer };
    const saved = await this.send<VexaDealer>('PATCH', VexaEndpoints.UpdateDealerProfile, options);
    // The answer wins where both have a field, and what was sent fills the gaps. If name A and
    // city B are sent and only name C comes back, the patch holds name C and city B. A failed
    // request rejects before this, and nothing is patched.
    this.patchDealer({ ...dealer, ...saved });
  }

  /**
   * Replaces the widgets as a whole; the other entries of the configuration stay.
   */
  saveUserWidgets(widgets: string[]): Promise<ProfileResult> {
    return this.saveConfig({ widgets });
  }

  updateUserFromControls(localMarket: LocalMarketConfig): Promise<ProfileResult> {
    return this.saveConfig({ localMarket });
  }

  /** The caller re-authenticates afterwards, which brings the user of the new dealership. */
  switchDealer(dealerId: number): Promise<unknown> {
    return this.send('POST', VexaEndpoints.SwitchDealer, { body: { dealer_id: dealerId } });
  }

  logoutCarfax(): Promise<{ status: string }> {
    return this.send('POST', VexaEndpoints.DisconnectCarfax, { body: {} });
  }

  logoutMonroney(): Promise<{ status: string }> {
    return this.send('POST', VexaEndpoints.DisconnectMonroney, { body: {} });
  }

  // Sign-up

  getProspectProfile(): Promise<ProspectProfile> {
    return this.send('GET', VexaEndpoints.ProspectProfile);
  }

  getSignupProfile(params: { user_id: string; invitation: string }): Promise<Invitation> {
    return this.send('GET', VexaEndpoints.SignupProfile, { params });
  }

  async signup(registration: Registration): Promise<unknown> {
    const answer = await this.send('POST', VexaEndpoints.Signup, { body: registration });
    // Reached only when the request succeeded. The next login clears it again.
    this.isSignupComplete = true;
    return answer;
  }

  resetIsSignupComplete(): void {
    this.isSignupComplete = false;
  }

  signupRequest(request: object): Promise<unknown> {
    return this.send('POST', VexaEndpoints.SignupRequest, { body: request });
  }

  /** Resolves with the refusal's texts when the old account is not accepted. */
  registerTavrenAccount(
    userId: string,
    password: string,
    accountNumber: string,
  ): Promise<RegisteredAccount | string[]> {
    const body = { user_id: userId, password, account_number: accountNumber };
    return this.send('POST', VexaEndpoints.RegisterTavrenAccount, { body });
  }

  getCountries(): Promise<{ id: number; name: string }[]> {
    return this.send('GET', VexaEndpoints.Countries);
  }

  getStates(countryId: number): Promise<{ id: string; name: string }[]> {
    return this.send('GET', VexaEndpoints.States, { params: { country: countryId } });
  }

  // Passwords and the cell phone

  requestPasswordReset(email: string): Promise<unknown> {
    return this.send('POST', VexaEndpoints.RequestPasswordReset, { body: { email } });
  }

  renewPassword(userId: string, record: NewPassword & { token: string }): Promise<VexaUser> {
    return this.send('POST', VexaEndpoints.RenewPassword, { body: { user_id: userId, ...record } });
  }

  updatePassword(record: PasswordChange): Promise<unknown> {
    return this.send('POST', VexaEndpoints.UpdatePassword, { body: record });
  }

  /** The complexity rules that the password breaks. */
  validatPassword(password: string): Promise<PasswordRule[]> {
    return this.send('POST', VexaEndpoints.ValidatePassword, { body: { password } });
  }

  getPasswordComplexityTemplate(): Promise<PasswordRule[]> {
    return this.send('GET', VexaEndpoints.PasswordComplexity);
  }

  sendCellphoneVerification(): Promise<unknown> {
    return this.send('POST', VexaEndpoints.SendCellphoneCode, { body: {} });
  }

  verifyCellphone(code: string): Promise<boolean> {
    return this.send('POST', VexaEndpoints.VerifyCellphone, { body: { code } });
  }

  // Notifications

  registerDevice(device: DeviceRegistration): Promise<unknown> {
    return this.send('POST', VexaEndpoints.RegisterDevice, { body: device });
  }

  getNotifications(query: { modified__gt?: string } = {}): Promise<UserNotification[]> {
    return this.send('GET', VexaEndpoints.Notifications, { params: { ...query } });
  }

  /**
   * Only the ids are sent, and the given records are left as they are. An empty list still makes a
   * request.
   */
  readNotifications(notifications: UserNotification[]): Promise<unknown> {
    const ids = notifications.map(({ id }) => id);
    return this.send('POST', VexaEndpoints.ReadNotifications, { body: { ids } });
  }

  private logIn(user: VexaUser): void {
    // Has to run while the former user is still in place, as that user's unsaved configuration may
    // be carried over.
    this.deserialize(user);
    // Set before the user is published, so a subscriber that sends a request at once has the
    // token.
    this.hasSession = true;
    this.isSignupComplete = false;
    const former = this.userScope.current;
    // The stores forget the former user before anybody hears of the new one.
    if (user.profile) this.userScope.begin(scopeOf(user));
    this.setUser(user);
    // Logins that leave the scope as it was reach the user signal and subject only. That includes
    // a user without a profile, for whom no scope begins. The user is published first, so
    // subscribers to the login find it in place.
    if (this.userScope.current !== former) this.loggedInUser$.next(user);
  }

  private publishSaved(user: VexaUser, save: number): void {
    // Drops an answer that is older than one already shown. If saves 1 and 2 overlap and 2 answers
    // first, the answer to 1 is ignored; if 1 answers first, both are published in turn.
    if (save < this.publishedSave) return;
    this.publishedSave = save;
    this.deserialize(user);
    this.setUser(user);
  }

  /** While a changed configuration is on its way, the back end still answers with the one before. */
  private deserialize(user: VexaUser): void {
    const unsaved = this.configSaves > 0 ? this.user?.profile.config : undefined;
    this.serializer.deserializeProfile(user.profile);
    // Only for the same user; anybody else keeps the configuration that came with the answer.
    if (unsaved && user.id === this.user?.id) user.profile.config = unsaved;
  }

  private async saveConfig(changes: Partial<UserConfig>): Promise<ProfileResult> {
    const config = this.user?.profile.config;
    // Without a configuration there is nothing to merge into, and nothing is sent.
    if (!config) return undefined;
    // Changes the present user's configuration in place, so readers see the change before the back
    // end has answered.
    Object.assign(config, changes);
    // A count and not a flag: when the first of two overlapping saves ends, 1 remains and the
    // local configuration still takes precedence.
    this.configSaves++;
    try {
      // The await matters: without it the count would fall at once instead of after the answer.
      // The whole configuration is sent, and the answer isn't published because the local record
      // already has the change.
      return await this.updateProfile({ profile: { config } }, false);
    } finally {
      this.configSaves--;
    }
  }

  private send<T>(
    method: string,
    endpoint: string,
    options: { body?: unknown; params?: Query } = {},
  ): Promise<T> {
    // The headers are read now, so the request keeps the token of the session in which it was
    // started.
    const request = this.http.request<T>(method, this.baseUrl + endpoint, {
      ...this.authOptions,
      ...options,
    });
    // Subscribes and thereby sends the request; until then the observable does nothing. A failed
    // request rejects the promise.
    return lastValueFrom(request);
  }
}

/**
 * Needs a profile, which the caller checks. A user without a dealership gives an undefined dealer
 * id.
 */
function scopeOf({ id, profile }: VexaUser): UserScopeIds {
  return { userId: id, profileId: profile.id, dealerId: profile.dealer?.id };
}
