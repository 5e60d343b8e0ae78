import { Injectable, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { Country } from '@app/core/common/country';
import { EXTERNAL_CARFAX_AUTH } from '@app/core/common/switches';
import { Translatable } from '@app/core/common/translatable';
import { UserPermissions } from '@app/core/common/user-permissions';
import { type DisplayErrors, processException } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import type { Flag, UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { allTrue } from '@app/core/utils/values';
import { UserManagementApiService } from '@app/people/users/api/user-management-api.service';
import type { CredentialsFormValue, UserSaveResult } from '@app/people/users/model/credentials';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AddOnId } from './add-on-id';

type ConnectableId = 'Carfax' | 'CarfaxCanada' | 'Autocheck' | 'Monroney';
export type AddOnsStatusTextLookup = Partial<Record<AddOnId, Translatable | null>>;

interface Texts {
  enabled: string;
  disabled: string;
  failed: string;
}

/** Shown as a toast, and again in the form that was refused. */
export const AUTOCHECK_COULD_NOT_SAVE = 'autocheckCouldNotSave';
export const CARFAX_COULD_NOT_SAVE = 'carfaxCouldNotSave';
export const CARFAX_CANADA_COULD_NOT_SAVE = 'carfaxCanadaCouldNotSave';
export const MONRONEY_COULD_NOT_SAVE = 'monroneyCouldNotSave';

const texts: Record<ConnectableId, Texts> = {
  Carfax: {
    enabled: 'carfaxConnected',
    disabled: 'carfaxDisconnected',
    failed: CARFAX_COULD_NOT_SAVE,
  },
  CarfaxCanada: {
    enabled: 'carfaxCanadaConnected',
    disabled: 'carfaxCanadaDisconnected',
    failed: CARFAX_CANADA_COULD_NOT_SAVE,
  },
  Autocheck: {
    enabled: 'autocheckConnected',
    disabled: 'autocheckDisconnected',
    failed: AUTOCHECK_COULD_NOT_SAVE,
  },
  Monroney: {
    enabled: 'monroneyConnected',
    disabled: 'monroneyDisconnected',
    failed: MONRONEY_COULD_NOT_SAVE,
  },
};

/** Connects users to the providers of history reports and window stickers. */
@Injectable({ providedIn: 'root' })
export class AddOnsService {
  private readonly api = inject(UserManagementApiService);
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);

  /** Carfax is connected by a login on the provider's side, not by stored credentials. */
  useExternalCarfaxAuth(): boolean {
    return EXTERNAL_CARFAX_AUTH && this.vexaService.user?.profile?.dealer?.country === Country.USA;
  }

  updateCarfaxPropsOnUser(
    value: CredentialsFormValue,
    userId: number,
    isCanada: boolean,
  ): Promise<UserSaveResult> {
    const { userId: login, password, isEnabled } = value;
    return isCanada
      ? this.save(AddOnId.CarfaxCanada, userId, isEnabled, {
          carproof_key: login,
          carproof_allowed: isEnabled,
        })
      : this.save(AddOnId.Carfax, userId, isEnabled, {
          carfax_allowed: isEnabled,
          carfax_userid: login,
          carfax_password: password,
        });
  }

  updateAutocheckPropsOnUser(
    { userId: login, password, isEnabled }: CredentialsFormValue,
    userId: number,
  ): Promise<UserSaveResult> {
    return this.save(AddOnId.Autocheck, userId, isEnabled, {
      autocheck_allowed: isEnabled,
      autocheck_userid: isEnabled ? login : '',
      autocheck_password: isEnabled ? password : '',
    });
  }

  updateMonroneyPropsOnUser(
    { userId: login, password, isEnabled }: CredentialsFormValue,
    userId: number,
  ): Promise<UserSaveResult> {
    return this.save(AddOnId.Monroney, userId, isEnabled, {
      monroney_allowed: isEnabled,
      monroney_userid: isEnabled ? login : '',
      monroney_password: isEnabled ? password : '',
    });
  }

  /** "Connected", or nothing, for each provider. */
  getStatusTextLookup(
    profile: UserProfile | null | undefined,
    isCarfaxConnected: boolean,
  ): Record<ConnectableId, Translatable | null> {
    const textIf = (isConnected: unknown) =>
      isConnected ? new Translatable('common.connected', {}, { color: BrontideColor.Green }) : null;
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

  private async save(
    provider: ConnectableId,
    id: number,
    isEnabled: Flag,
    profile: Partial<UserProfile>,
  ): Promise<UserSaveResult> {
    const { enabled, disabled, failed } = texts[provider];
    const outcome = await this.api.saveUser({ id, profile });
    if (outcome.kind === 'taken') {
      // The features that need the account follow the logged-in user.
      const isOwn = id === this.vexaService.user?.profile.active_managed_account_id;
      if (isOwn) this.vexaService.patchProfile(profile);
      this.notificationService.showSuccess(isEnabled ? enabled : disabled);
      return { user: outcome.reply, isValid: true, errors: null };
    }
    const text = textOfFailure(outcome, failed);
    this.notificationService.showError(text);
    const errors = outcome.kind === 'refused' ? this.processException(outcome.error) : null;
    return { user: null, isValid: false, errors };
  }
}

function hasCarfaxCredentials(profile: UserProfile | null | undefined): boolean {
  return (
    !UserPermissions.isCanadaUser(profile) &&
    allTrue([profile?.carfax_userid, profile?.carfax_password, profile?.carfax_allowed])
  );
}
