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

interface CredentialsFields {
  userId: keyof UserProfile;
  /** In Canada the dealership's key stands for login and password. */
  password?: keyof UserProfile;
  isEnabled: keyof UserProfile;
  /** What was typed outlasts the consent. */
  isKept?: boolean;
}

/** Where the profile has the login at each service. */
const FIELDS = {
  Autocheck: {
    userId: 'autocheck_userid',
    password: 'autocheck_password',
    isEnabled: 'autocheck_allowed',
  },
  Carfax: {
    userId: 'carfax_userid',
    password: 'carfax_password',
    isEnabled: 'carfax_allowed',
    isKept: true,
  },
  CarfaxCanada: { userId: 'carproof_key', isEnabled: 'carproof_allowed', isKept: true },
  Monroney: {
    userId: 'monroney_userid',
    password: 'monroney_password',
    isEnabled: 'monroney_allowed',
  },
} as const satisfies Record<string, CredentialsFields>;

export type CredentialsService = keyof typeof FIELDS;

interface Named {
  first_name: string | null;
  last_name: string | null;
  profile: UserProfile;
}

export function credentialsOf(
  service: CredentialsService,
  { first_name, last_name, profile }: Named,
): CredentialsFormValue {
  const { userId, password, isEnabled }: CredentialsFields = FIELDS[service];
  const read = (field?: keyof UserProfile) => (field && profile[field]) ?? null;
  return {
    userId: read(userId) as string | null,
    password: read(password) as string | null,
    isEnabled: (read(isEnabled) as Flag | null) ?? false,
    firstLastName: joinNonEmpty([first_name, last_name], ' '),
  };
}

/** The fields of the profile that a save of these credentials sends. */
export function profileFieldsOf(
  service: CredentialsService,
  { userId, password, isEnabled }: CredentialsFormValue,
): Partial<UserProfile> {
  const fields: CredentialsFields = FIELDS[service];
  const typed = (text: string | null) => (isEnabled || fields.isKept ? text : '');
  return {
    [fields.isEnabled]: isEnabled,
    [fields.userId]: typed(userId),
    ...(fields.password && { [fields.password]: typed(password) }),
  };
}

export const UserCredentials = {
  autocheckCredentialsFromUser: (user: Named) => credentialsOf('Autocheck', user),
  carfaxUnitedStatesCredentialsFromUser: (user: Named) => credentialsOf('Carfax', user),
  carfaxCanadaCredentialsFromUser: (user: Named) => credentialsOf('CarfaxCanada', user),
  monroneyCredentialsFromUser: (user: Named) => credentialsOf('Monroney', user),
};

export const UserCredentialsErrors = {
  /** The back end names the fields of each provider. */
  toCredentialsFormErrors(reply?: { profile?: Record<string, unknown> | null } | null) {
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
