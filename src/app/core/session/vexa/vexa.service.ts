import { HttpHeaders } from '@angular/common/http';
import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { routeFlag } from '@app/core/platform/active-route';
import { pageHidden$ } from '@app/core/platform/page-hidden';
import { SessionState } from '@app/core/state/session-state';
import { UserScope, UserScopeIds } from '@app/core/state/user-scope';
import { BehaviorSubject, Observable, filter } from 'rxjs';
import { RequestCacheService } from '../cache/request-cache.service';
import { outlivesUser } from '../http/caller.interceptor';
import { ChangeQueue } from '../http/change-queue';
import { ChangeSender } from '../http/change-sender';
import { processException } from '../http/errors';
import { replyOf } from '../http/outcome';
import type { LocalMarketConfig, UserConfig, VexaDealer, VexaUser } from '../model/user';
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
import {
  isCellphoneVerified,
  isCellphoneVerifiedException,
  isPendingCompletion,
  isProfileIncomplete,
  isTimezoneUpdateDelayed,
  isTimezoneUpdateDismissed,
} from './user-checks';
import { VexaCalls } from './vexa-calls';
import { VexaEndpoints } from './vexa-endpoints';
import type { Registration } from './vexa-records';

export { isProfileError } from './profile-changes';

/** The holder of the logged-in user, and the client of the back end that knows the users. */
@Injectable({ providedIn: 'root' })
export class VexaService extends VexaCalls {
  static readonly processException = processException;
  static readonly isPendingCompletion = isPendingCompletion;
  static readonly isProfileIncomplete = isProfileIncomplete;
  static readonly isCellphoneVerified = isCellphoneVerified;
  static readonly isCellphoneVerifiedException = isCellphoneVerifiedException;
  static readonly isTimezoneUpdateDismissed = isTimezoneUpdateDismissed;
  static readonly isTimezoneUpdateDelayed = isTimezoneUpdateDelayed;

  readonly user$ = new BehaviorSubject<VexaUser | null>(null);

  private readonly shownUser = signal<VexaUser | null>(null);
  /** For templates: a new record at each change, where `user` may be the same one. */
  readonly currentUser = this.shownUser.asReadonly();

  private readonly loggedInUser$ = new BehaviorSubject<VexaUser | null>(null);
  /** The user of each login or dealer switch; a late subscriber gets the present one. */
  readonly onLogin$: Observable<VexaUser> = this.loggedInUser$.pipe(
    filter((user): user is VexaUser => !!user?.profile),
  );

  /** A self-service sign-up has been completed in this page. */
  isSignupComplete = false;

  private readonly router = inject(Router);
  private readonly cache = inject(RequestCacheService);
  private readonly serializer = inject(VexaUserSerializerService);
  private readonly userScope = inject(UserScope);
  private readonly session = inject(SessionState);

  private authentication: Promise<VexaUser> | null = null;
  /** The held user is only shown, as the sender of a report. */
  private isDisplayUser = false;
  private startedSaves = 0;
  private publishedSave = 0;
  private readonly changes = inject(ChangeSender);
  /** One after another, as each sends all of it: an older one must not arrive last. */
  private readonly configSaves = new ChangeQueue(pageHidden$);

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
    const options = { body, ...outlivesUser() };
    const request = this.send<VexaUser>('POST', VexaEndpoints.Login, options);
    this.authentication = request;
    try {
      const user = await request;
      if (this.authentication === request) this.logIn(user);
      else await this.authentication;
      return this.user;
    } finally {
      if (this.authentication === request) this.authentication = null;
    }
  }

  isAuthenticated(): boolean {
    return this.session.isOpen() && !!this.user && !this.isDisplayUser;
  }

  logout(): void {
    this.authentication = null;
    this.userScope.end();
    this.loggedInUser$.next(null);
    this.setUser(null);
  }

  /** Shows a page as this user would see it, without a session: nothing is sent in the user's name. */
  setDisplayUser(user: VexaUser): void {
    this.isDisplayUser = true;
    this.setUser({ ...user, profile: this.serializer.deserializeProfile({ ...user.profile }) });
  }

  getToken(): string {
    return this.isAuthenticated() ? `Token ${this.user?.session_id}` : '';
  }

  get authHeadersDict(): Record<string, string> {
    return this.isAuthenticated() ? { Authorization: this.getToken() } : {};
  }

  get authOptions(): { headers: HttpHeaders } {
    return { headers: new HttpHeaders(this.authHeadersDict) };
  }

  /** Signs a browser frame in to the back end's own pages. */
  get authParams(): string {
    return new URLSearchParams({
      session_id: (this.isAuthenticated() && this.user?.session_id) || '',
    }).toString();
  }

  // Changes of the user, the profile and the dealership

  /** Never rejects: ask `isProfileError` of the result. */
  async updateProfile(changes: UserChanges, publish = true): Promise<ProfileResult> {
    if (!this.isAuthenticated() || routeFlag(this.router, 'isPrintedReport')) return undefined;
    const save = ++this.startedSaves;
    const isConfig = !!changes.profile?.config;
    const patch = () => {
      const options = { body: toWire(changes), keepalive: true };
      return this.send<VexaUser>('PATCH', VexaEndpoints.UpdateProfile, options);
    };
    const send = () => (isConfig ? this.configSaves.send(patch) : patch());
    // To set the same once more does no harm, and a configuration goes out as it is by then.
    const sendAgain = () => (isConfig || save === this.startedSaves ? send() : [null]);
    try {
      const user = replyOf(await this.changes.send({ send, readBack: sendAgain }));
      if (publish) this.publishSaved(user, save);
    } catch (error) {
      if (isUnreachableAccount(error)) return { kind: 'refused', error: 'Could not connnect' };
      this.cache.invalidate({ name: 'credentials' });
      return { kind: 'refused', error: failureOf(error) };
    }
    this.cache.invalidate({ name: 'credentials' });
    return this.user ?? undefined;
  }

  setUser(user: VexaUser | null): void {
    this.shownUser.set(user && { ...user });
    this.user$.next(user);
  }

  /** Takes over fields that the caller has saved elsewhere. */
  patchProfile(fields: ProfileFields): void {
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
    const save = ++this.startedSaves;
    const options = { body: dealer };
    const send = () => this.send<VexaDealer>('PATCH', VexaEndpoints.UpdateDealerProfile, options);
    const sendAgain = () => (save === this.startedSaves ? send() : [null]);
    const saved = replyOf(await this.changes.send({ send, readBack: sendAgain }));
    this.patchDealer({ ...dealer, ...saved });
  }

  saveUserWidgets(widgets: number[]): Promise<ProfileResult> {
    return this.saveConfig({ widgets });
  }

  /** Sends what condition reports show, as the held configuration has it. */
  saveReportSettings(): Promise<ProfileResult> {
    return this.saveConfig({});
  }

  updateUserFromControls(localMarket: LocalMarketConfig): Promise<ProfileResult> {
    return this.saveConfig({ localMarket });
  }

  /** The caller re-authenticates afterwards, which brings the user of the new dealership. */
  switchDealer(dealerId: number): Promise<unknown> {
    // What still waits belongs to the dealership that is left.
    this.userScope.leave();
    const options = { body: { dealer_id: dealerId }, ...outlivesUser() };
    return this.send('POST', VexaEndpoints.SwitchDealer, options);
  }

  // Sign-up

  async signup(registration: Registration): Promise<unknown> {
    const answer = await this.send('POST', VexaEndpoints.Signup, { body: registration });
    this.isSignupComplete = true;
    return answer;
  }

  resetIsSignupComplete(): void {
    this.isSignupComplete = false;
  }

  private logIn(user: VexaUser): void {
    this.deserialize(user);
    this.isDisplayUser = false;
    this.isSignupComplete = false;
    const former = this.userScope.current;
    // The stores forget the former user before anybody hears of the new one.
    if (user.profile) this.userScope.begin(scopeOf(user));
    this.setUser(user);
    if (this.userScope.current !== former) this.loggedInUser$.next(user);
  }

  private publishSaved(user: VexaUser, save: number): void {
    if (save < this.publishedSave) return;
    this.publishedSave = save;
    this.deserialize(user);
    this.setUser(user);
  }

  /** While a changed configuration is on its way, the back end still answers with the one before. */
  private deserialize(user: VexaUser): void {
    const unsaved = this.configSaves.isBusy$.value ? this.user?.profile.config : undefined;
    this.serializer.deserializeProfile(user.profile);
    if (unsaved && user.id === this.user?.id) user.profile.config = unsaved;
  }

  private async saveConfig(changes: Partial<UserConfig>): Promise<ProfileResult> {
    const config = this.user?.profile.config;
    if (!config) return undefined;
    return this.updateProfile({ profile: { config: Object.assign(config, changes) } }, false);
  }
}

function scopeOf({ id, profile }: VexaUser): UserScopeIds {
  return { userId: id, profileId: profile.id, dealerId: profile.dealer?.id };
}
