/*
 * Turns the back end's user records into what the screens show: the record itself plus an `_ext`
 * with names, phone texts and the form's first value. Users come in two shapes, a short one in
 * lists and a full one for a single id. The full one is first brought into the list's shape, so
 * that `extensionOf` works out the common part for both; credentials and dealer texts are then
 * added for the full one only. The results are new objects, and the records passed in stay as they
 * were.
 */
import type { UserRoles } from '@app/core/common/roles';
import { Country, toAddressDisplay } from '@app/core/session/model/codes';
import type { Flag, FullUserModel, UserListModel, UserProfile } from '@app/core/session/model/user';
import { type JobTitle, type LanguageId, jobTitleLabel } from '@app/core/session/model/user-codes';
import { joinNonEmpty, lowerCase, phoneDisplay, safeTrim } from '@app/core/utils/texts';
import { UserRoleChoice } from '@app/ui/forms/inputs/selects/user-role-choices';
import { ContactFormValue } from '@app/ui/records/contact-form-value';
import { type CredentialsFormValue, type CredentialsService, credentialsOf } from './credentials';

export interface PersonName {
  first_name: string | null;
  last_name: string | null;
  email: string;
}

interface NamedRecord {
  id: number;
  name: string;
}

/** A user as the lists of the dealership's users hold one. The id is that of the managed account. */
export interface ListedUserRecord {
  id: number;
  archived: Flag;
  is_active: Flag;
  user_role: UserRoles;
  job_title: JobTitle | null;
  shared_group_dealers: NamedRecord[];
  account: {
    /** The id of the user's profile. */
    id: number;
    /** The invitation was accepted. */
    verified: Flag | null;
    is_archived?: Flag;
    has_obd_device?: Flag;
    profile_picture_url?: string | null;
    contact_cellphone?: string | null;
    contact_phone?: string | null;
    user: PersonName;
  };
  /**
   * Both parts may be absent in a list, which is why `extensionOf` reads them with optional
   * chaining.
   */
  profile: Partial<Pick<UserProfile, 'regions_with_membership'>> & {
    dealer?: Partial<UserProfile['dealer']> | null;
  };
}

/** A user with all settings, as the back end answers for one id. */
export interface ManagedUserRecord {
  id: number;
  user_role: UserRoles;
  job_title: JobTitle | null;
  shared_group_dealers: NamedRecord[];
  has_obd_device?: Flag;
  user: PersonName & { language: LanguageId };
  profile: UserProfile;
}

interface UserExtension {
  firstLastName: string;
  jobTitleDisplay: string | null;
  cellPhoneDisplay: string | null;
  fullNameOrEmail: string;
  /**
   * What the form starts from, with ids as strings and absent lists as null.
   */
  initialFormValue: ContactFormValue;
  /** It is the logged-in user. */
  isVexaUser: boolean;
  roleLabel: string | null;
  hasValidPhoto: boolean;
}

/**
 * Needs the full profile with its dealer, so users of a list don't have these fields.
 */
interface FullUserExtension extends UserExtension {
  autocheckFormValue: CredentialsFormValue;
  carfaxFormValue: CredentialsFormValue;
  monroneyFormValue: CredentialsFormValue;
  dealerNameOrEmail: string | null;
  dealerPhoneDisplay: string | null;
  dealerAddressDisplay: string;
  isCanadaUser: boolean;
}

export interface UserManagementUser extends ListedUserRecord, UserListModel {
  _ext: UserExtension;
}

export interface UserManagementFullUser extends ManagedUserRecord, FullUserModel {
  _ext: FullUserExtension;
}

/** A part of a record that is to be saved; the back end merges it into what it has. */
export interface UserChange {
  id: number;
  /** As the lists hold these fields. */
  account?: { user?: object; [field: string]: unknown };
  [field: string]: unknown;
}

type Email = string | null | undefined;

export const UserManagementUser = {
  // `ownEmail` is that of the logged-in user; it is only compared, to set `isVexaUser`.
  toExtended: (record: ListedUserRecord, ownEmail: Email): UserManagementUser => ({
    ...record,
    _ext: extensionOf(record, ownEmail),
  }),
};

export const UserManagementFullUser = {
  toExtended(record: ManagedUserRecord, ownEmail: Email): UserManagementFullUser {
    const { profile } = record;
    const { dealer } = profile;
    // Names and phone must read the same in list and detail, so both go through `extensionOf`.
    const common = extensionOf(asListed(record), ownEmail);
    // Names and language lie beside the profile in the record; they are put together into one
    // object for `credentialsOf`.
    const credentials = (service: CredentialsService) =>
      credentialsOf(service, { ...record.user, profile });
    // Decides the Carfax form: for Canada it is filled from the 'CarfaxCanada' credentials,
    // elsewhere it has no user id or password and only tells whether `carfax_connected` is set. A
    // profile without a dealer counts as outside Canada.
    const isCanadaUser = dealer?.country === Country.CANADA;
    return {
      ...record,
      _ext: {
        ...common,
        autocheckFormValue: credentials('Autocheck'),
        carfaxFormValue: isCanadaUser
          ? credentials('CarfaxCanada')
          : {
              userId: null,
              password: null,
              isEnabled: profile.carfax_connected ?? false,
              firstLastName: common.firstLastName,
            },
        monroneyFormValue: credentials('Monroney'),
        dealerNameOrEmail: dealer?.name ?? null,
        dealerPhoneDisplay: phoneDisplay(dealer?.contact_phone),
        dealerAddressDisplay: toAddressDisplay(dealer ?? {}),
        isCanadaUser,
      },
    };
  },

  // Changes one field of the profile in a copy, so that the user passed in stays as it was. Null
  // and undefined come back unchanged. The key is taken as one property name: 'a.b' would set a
  // field called 'a.b', not a nested one. `_ext` is carried over as it is, and `toExtended` is
  // what works it out anew.
  setProfileField<T extends UserManagementFullUser | null | undefined>(
    user: T,
    key: string,
    value: unknown,
  ): T {
    return user && { ...user, profile: { ...user.profile, [key]: value } };
  },
};

/**
 * Moves the fields to where the lists have them: phones and photo go from the profile into
 * `account`. Two ids must not be mixed up: the outer one stays that of the managed account, while
 * `account.id` is that of the profile. `verified` is null because the full record doesn't tell it.
 */
function asListed(record: ManagedUserRecord): Omit<ListedUserRecord, 'archived' | 'is_active'> {
  const { user, profile, has_obd_device } = record;
  const { id, profile_picture_url, contact_phone, contact_cellphone } = profile;
  return {
    ...record,
    account: {
      id,
      verified: null,
      has_obd_device,
      profile_picture_url,
      contact_phone,
      contact_cellphone,
      user,
    },
  };
}

/**
 * Works out what both shapes of a user have in common. An empty e-mail never makes `isVexaUser`
 * true, not even if `ownEmail` is empty too; otherwise the two are compared regardless of case.
 */
function extensionOf(
  record: Omit<ListedUserRecord, 'archived' | 'is_active'>,
  ownEmail: Email,
): UserExtension {
  const { account, profile, job_title, user_role, shared_group_dealers } = record;
  const { first_name, last_name, email } = account.user;
  // Turns undefined into null, since the form takes null for a name that isn't there.
  const [firstName, lastName] = [safeTrim(first_name) ?? null, safeTrim(last_name) ?? null];
  // If this comes out empty, `fullNameOrEmail` shows the e-mail instead.
  const firstLastName = joinNonEmpty([firstName, lastName], ' ');
  const regions = profile?.regions_with_membership ?? null;
  const dealer = profile?.dealer;
  return {
    firstLastName,
    jobTitleDisplay: jobTitleLabel(job_title),
    cellPhoneDisplay: phoneDisplay(account.contact_cellphone),
    fullNameOrEmail: firstLastName || email,
    initialFormValue: ContactFormValue.create({
      firstName,
      lastName,
      jobTitle: job_title,
      email,
      phone: account.contact_cellphone ?? null,
      role: user_role,
      regions,
      regionIds: idsOf(regions),
      dealerships: shared_group_dealers,
      dealershipIds: idsOf(shared_group_dealers),
      dealer: {
        id: dealer?.id,
        is_marketplace_automation_buying_active: dealer?.is_marketplace_automation_buying_active,
        dealer_inventory_min_photos: dealer?.dealer_inventory_min_photos ?? 0,
      },
    }),
    isVexaUser: !!email && lowerCase(email) === lowerCase(ownEmail),
    roleLabel: UserRoleChoice.createChoice(user_role).label ?? null,
    hasValidPhoto: false,
  } as UserExtension;
}

/**
 * The form holds ids as strings: records with the ids 7 and 12 give ['7', '12']. Null stays apart
 * from an empty list, which gives [].
 */
function idsOf(records: NamedRecord[] | null | undefined): string[] | null {
  return records?.map(({ id }) => String(id)) ?? null;
}
