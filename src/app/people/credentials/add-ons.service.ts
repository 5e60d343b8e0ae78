/*
 * Saves a user's provider credentials and reports which providers are connected. The three update
 * methods only pick the service's name; save does the work for them all: it maps the form to
 * profile fields, calls the API, updates the session if the account is the logged-in user's, and
 * notifies. A refused or failed save comes back as a result with isValid false, so callers should
 * look at the result and not wait for an exception.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { Country } from '@app/core/common/country';
import { EXTERNAL_CARFAX_AUTH } from '@app/core/common/switches';
import { Translatable } from '@app/core/common/translatable';
import { UserPermissions } from '@app/core/common/user-permissions';
import { type DisplayErrors, processException } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { allTrue } from '@app/core/utils/values';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import {
  type CredentialsFormValue,
  type CredentialsService,
  type UserSaveResult,
  profileFieldsOf,
} from '@app/people/users/model/credentials';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { AddOnId } from './add-on-id';

/**
 * Looser than the result of getStatusTextLookup: it is keyed by add-on id, and providers may be
 * left out.
 */
export type AddOnsStatusTextLookup = Partial<Record<AddOnId, Translatable | null>>;

/** Connects users to the providers of history reports and window stickers. */
@Injectable({ providedIn: 'root' })
export class AddOnsService {
  private readonly api = inject(UserManagementApiService);
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);

  /** Carfax is connected by a login on the provider's side, not by stored credentials. */
  useExternalCarfaxAuth(): boolean {
    // Needs both the switch and a dealer in the USA. With no user or dealer loaded the country is
    // undefined, so the answer is false.
    return EXTERNAL_CARFAX_AUTH && this.vexaService.user?.profile?.dealer?.country === Country.USA;
  }

  updateCarfaxPropsOnUser(
    value: CredentialsFormValue,
    userId: number,
    isCanada: boolean,
  ): Promise<UserSaveResult> {
    // The two countries are separate services, with their own profile fields and texts.
    return this.save(isCanada ? 'CarfaxCanada' : 'Carfax', value, userId);
  }

  updateAutocheckPropsOnUser(value: CredentialsFormValue, userId: number): Promise<UserSaveResult> {
    return this.save('Autocheck', value, userId);
  }

  updateMonroneyPropsOnUser(value: CredentialsFormValue, userId: number): Promise<UserSaveResult> {
    return this.save('Monroney', value, userId);
  }

  /** "Connected", or nothing, for each provider. */
  getStatusTextLookup(
    profile: UserProfile | null | undefined,
    isCarfaxConnected: boolean,
  ): Record<CredentialsService, Translatable | null> {
    // Takes any value and tests its truthiness, as the profile holds flags like 1 and 0 next to
    // strings.
    const textIf = (isConnected: unknown) =>
      isConnected ? new Translatable('common.connected', {}, { color: BrontideColor.Green }) : null;
    // The caller's isCarfaxConnected counts only under external login; otherwise the stored
    // credentials decide. Stored logins count only together with their permission flag, while
    // Monroney goes by its connected flag alone.
    return {
      Carfax: textIf(
        this.useExternalCarfaxAuth() ? isCarfaxConnected : hasCarfaxCredentials(profile),
      ),
      CarfaxCanada: textIf(allTrue([profile?.carproof_allowed, profile?.carproof_key])),
      Autocheck: textIf(
        allTrue([
          profile?.autocheck_userid,
          profile?.autocheck_password,
          profile?.autocheck_allowed,
        ]),
      ),
      Monroney: textIf(profile?.monroney_connected),
    };
  }

  processException(error: unknown): DisplayErrors {
    return processException(error);
  }

  /**
   * The id is the managed account to change, which may belong to someone other than the logged-in
   * user.
   */
  async save(
    service: CredentialsService,
    value: CredentialsFormValue,
    id: number,
  ): Promise<UserSaveResult> {
    // The same fields serve the request and the session patch below, so the two can't drift apart.
    const profile = profileFieldsOf(service, value);
    const outcome = await this.api.saveUser({ id, profile });
    if (outcome.kind === 'taken') {
      // The features that need the account follow the logged-in user.
      const isOwn = id === this.vexaService.user?.profile.active_managed_account_id;
      // Runs only after the server accepted the change, so a failed save leaves the session's
      // profile as it was.
      if (isOwn) this.vexaService.patchProfile(profile);
      this.notificationService.showSuccess(
        textAbout(service, value.isEnabled ? 'Connected' : 'Disconnected'),
      );
      return { user: outcome.reply, isValid: true, errors: null };
    }
    // The second argument is the service's own text, such as 'autocheckCouldNotSave', for failures
    // that bring no better one.
    const text = textOfFailure(outcome, textAbout(service, 'CouldNotSave'));
    this.notificationService.showError(text);
    // Only a refusal carries an error to show in the form; after any other failure errors is null
    // and the notification is the only sign.
    const errors = outcome.kind === 'refused' ? this.processException(outcome.error) : null;
    return { user: null, isValid: false, errors };
  }
}

/**
 * Canadian users never count here, even with a full login stored, because they connect by the
 * dealer key.
 */
function hasCarfaxCredentials(profile: UserProfile | null | undefined): boolean {
  return (
    !UserPermissions.isCanadaUser(profile) &&
    allTrue([profile?.carfax_userid, profile?.carfax_password, profile?.carfax_allowed])
  );
}

/** The texts about a service begin with its name. */
export function textAbout(service: CredentialsService, end: string): string {
  // Only the first letter is lowered: 'CarfaxCanada' with 'Connected' gives
  // 'carfaxCanadaConnected'. A new ending needs a translation for every service it is used with.
  return service[0]?.toLowerCase() + service.slice(1) + end;
}
