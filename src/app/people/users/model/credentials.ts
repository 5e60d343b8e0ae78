import type { Flag, UserProfile } from '@app/core/session/model/user';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { ManagedUserRecord } from './user-records';

/** What the user types to connect an outside account, and with what its dialog closes. */
export interface CredentialsFormValue {
  userId: string | null;
  password: string | null;
  /** The terms are agreed to; where the login is on the provider's side: the account is connected. */
  isEnabled: Flag;
  firstLastName: string | null;
}

interface UserWithCredentials {
  first_name?: string | null;
  last_name?: string | null;
  profile?: Partial<UserProfile> | null;
}

type CredentialsReader = (user: UserWithCredentials) => CredentialsFormValue;

const read =
  (pick: (profile: Partial<UserProfile>) => unknown[]): CredentialsReader =>
  ({ first_name, last_name, profile }) => {
    const [userId, password, isEnabled] = pick(profile ?? {});
    return {
      userId: (userId as string) ?? null,
      password: (password as string) ?? null,
      isEnabled: (isEnabled as Flag) ?? false,
      firstLastName: joinNonEmpty([first_name, last_name], ' '),
    };
  };

export const UserCredentials = {
  carfaxUnitedStatesCredentialsFromUser: read((profile) => [
    profile.carfax_userid,
    profile.carfax_password,
    profile.carfax_allowed,
  ]),
  carfaxCanadaCredentialsFromUser: read((profile) => [
    profile.carproof_key,
    null,
    profile.carproof_allowed,
  ]),
  autocheckCredentialsFromUser: read((profile) => [
    profile.autocheck_userid,
    profile.autocheck_password,
    profile.autocheck_allowed,
  ]),
  monroneyCredentialsFromUser: read((profile) => [
    profile.monroney_userid,
    profile.monroney_password,
    profile.monroney_allowed,
  ]),
};

export interface CredentialsFieldErrors {
  userId?: unknown;
  password?: unknown;
  isEnabled?: unknown;
}

export const UserCredentialsErrors = {
  /** The back end names the fields of each provider; the form has one set for all. */
  toCredentialsFormErrors(
    reply?: { profile?: Record<string, unknown> | null } | null,
  ): CredentialsFieldErrors | null {
    const errors = reply?.profile;
    if (!errors) return null;
    const first = (field: string) =>
      ['carfax', 'autocheck', 'monroney'].map((name) => errors[`${name}_${field}`]).find(Boolean);
    return { userId: first('userid'), password: first('password'), isEnabled: first('allowed') };
  },
};

/** How the save of a user's credentials ended. */
export interface UserSaveResult {
  user: ManagedUserRecord | null;
  isValid: boolean | null;
  errors: unknown[] | null;
}
