/*
 * Wraps the back end's calls for session status, sign-up, passwords, cell phone and notifications
 * in typed promises. Each method picks a path from VexaEndpoints and passes its body or parameters
 * to `send`, which adds the authorization and the base address. The class stores no replies.
 * VexaService extends it, supplies the user and the headers, and uses the same `send` for the
 * calls that do change the held user.
 */
import { HttpClient, HttpContext, HttpHeaders } from '@angular/common/http';
import { inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { lastValueFrom } from 'rxjs';
import { outlivesUser } from '../http/caller.interceptor';
import type { Invitation } from '../model/registration';
import type { ProspectProfile, VexaUser } from '../model/user';
import { UserFacts } from './user-facts';
import { VexaEndpoints } from './vexa-endpoints';
import type {
  DeviceRegistration,
  NewPassword,
  PasswordChange,
  PasswordRule,
  RegisteredAccount,
  UserNotification,
} from './vexa-records';

type Query = Record<string, string | number | boolean>;

/** The calls of the Vexa back end that leave the held user as it is. */
export abstract class VexaCalls extends UserFacts {
  readonly baseUrl = environment.vexa.baseUrl;

  private readonly http = inject(HttpClient);

  /**
   * Read by `send` for each request. VexaService builds it from the held user, so before login the
   * calls go out with empty headers, which sign-up and password resets rely on.
   */
  abstract get authOptions(): { headers: HttpHeaders };

  getSessionStatus(): Promise<boolean> {
    return this.send('GET', VexaEndpoints.SessionStatus, outlivesUser());
  }

  async getFirebaseToken(): Promise<string> {
    // The request starts here and is awaited below; a failure rejects before the token is read.
    const reply = this.send<{ token: string }>('GET', VexaEndpoints.FirebaseToken, outlivesUser());
    return (await reply).token;
  }

  logoutCarfax(): Promise<{ status: string }> {
    return this.send('POST', VexaEndpoints.DisconnectCarfax, { body: {} });
  }

  logoutMonroney(): Promise<{ status: string }> {
    return this.send('POST', VexaEndpoints.DisconnectMonroney, { body: {} });
  }

  // Sign-up

  getProspectProfile(): Promise<ProspectProfile> {
    return this.send('GET', VexaEndpoints.ProspectProfile, outlivesUser());
  }

  /**
   * The two parameters go into the address as a query, whereas signupRequest and
   * registerTavrenAccount send a body.
   */
  getSignupProfile(params: { user_id: string; invitation: string }): Promise<Invitation> {
    return this.send('GET', VexaEndpoints.SignupProfile, { params });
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
    return this.send('GET', VexaEndpoints.Countries, outlivesUser());
  }

  getStates(countryId: number): Promise<{ id: string; name: string }[]> {
    const params = { country: countryId };
    // The country and the request context are merged into one options object, as `send` takes a
    // single one.
    return this.send('GET', VexaEndpoints.States, { params, ...outlivesUser() });
  }

  // Passwords and the cell phone

  requestPasswordReset(email: string): Promise<unknown> {
    return this.send('POST', VexaEndpoints.RequestPasswordReset, { body: { email } });
  }

  renewPassword(userId: string, record: NewPassword & { token: string }): Promise<VexaUser> {
    // The id joins the token and both passwords in one flat body. The user in the reply is handed
    // to the caller and not taken over as the held one.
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
    return this.send('GET', VexaEndpoints.PasswordComplexity, outlivesUser());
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
    // Without an argument no parameters are sent, so the list is not narrowed by modification
    // time.
    return this.send('GET', VexaEndpoints.Notifications, { params: { ...query } });
  }

  readNotifications(notifications: UserNotification[]): Promise<unknown> {
    // The records stay here and their ids alone are sent. An empty list still makes a request,
    // with an empty `ids`.
    const ids = notifications.map(({ id }) => id);
    return this.send('POST', VexaEndpoints.ReadNotifications, { body: { ids } });
  }

  /**
   * T is the caller's claim about the reply; nothing checks it at run time. A method whose reply
   * may take two shapes has to say so in its own type, as registerTavrenAccount does.
   */
  protected send<T>(
    method: string,
    endpoint: string,
    options: { body?: unknown; params?: Query; keepalive?: boolean; context?: HttpContext } = {},
  ): Promise<T> {
    // The path is simply appended, which is why the endpoints begin with a slash. The options are
    // spread last, but their type has no headers, so they do not displace the authorization.
    const request = this.http.request<T>(method, this.baseUrl + endpoint, {
      ...this.authOptions,
      ...options,
    });
    // Sending starts with this subscription, since HttpClient's observables are cold. A failed
    // request rejects the promise with its error.
    return lastValueFrom(request);
  }
}
