/*
 * Carries an invitation from an appraisal through the address of the form page to the body that is
 * saved, and decides when one may be offered. `toDrivewayFormValue` fills it from the appraisal,
 * `toQueryParams` flattens it into the address, and `getInitialFormValueFromQueryParams` reads it
 * back there. Outside production, test contacts replace the customer's own on the way, and `_data`
 * keeps both pairs. `getFormValueToSave` needs them at the end to tell an untouched test contact
 * from one that was typed in.
 */
import { ValidationPatterns, isValidPhone } from '@app/core/common/patterns';
import { UserRoles } from '@app/core/common/roles';
import { environment } from '@app/core/platform/environment';
import type { UserProfile } from '@app/core/session/model/user';
import { omitKeys, withoutNilValues } from '@app/core/utils/records';
import { digitsOnly, isValidEmail, safeTrim } from '@app/core/utils/texts';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalType } from '@app/vehicle/record/model/codes';
import { userCanModify } from '@app/vehicle/record/model/rules/access';
import { isExpired } from '@app/vehicle/record/model/rules/kind';
import { DrivewayQueryParam } from './driveway-codes';
import { DrivewayInvite } from './driveway-invite';

type Query = Readonly<Record<string, string | undefined>>;

/**
 * Shared by the form's validators and `isValidFormValue`, so that both draw the line at the same
 * length.
 */
export const MAX_NAME_LENGTH = 100;
/**
 * Compared exactly: an environment with a name that isn't listed gets test contacts.
 */
const PRODUCTION_ENVIRONMENTS = ['prod'];
const TEST_EMAIL_DOMAIN = 'mail.test';

/** Elsewhere than in production no customer hears of an invitation that somebody tries out. */
export const fakeContactsEnabled = (): boolean =>
  !PRODUCTION_ENVIRONMENTS.includes(environment.envName);

export const DrivewayInviteHelper = {
  /** Each contact that is given must be valid, and one must be given. */
  isValidFormValue(invite: Partial<DrivewayInvite> | null | undefined): boolean {
    if (!invite) return false;
    const { first_name, cell_phone, email } = invite;
    const isPhoneValid = !cell_phone || isValidPhone(cell_phone);
    const isEmailValid = !email || isValidEmail(email);
    return isValidFirstName(first_name) && isPhoneValid && isEmailValid && !!(cell_phone || email);
  },

  /** Whether the message has a word of his name. */
  namesCustomer({ first_name, last_name, message }: DrivewayInvite): boolean {
    // Whole words are compared: "Ann" is found in "Hi Ann" but not in "annual". Accents and case
    // don't matter, so "José" is found in "hi jose". When this is true, the store doesn't keep the
    // message for the next invitation.
    const said = wordsOf(message);
    return [...wordsOf(first_name), ...wordsOf(last_name)].some((name) => said.includes(name));
  },

  toDrivewayFormValue(appraisal: Appraisal | null): DrivewayInvite | null {
    if (!appraisal) return null;
    const fakeEnabled = fakeContactsEnabled();
    const email = appraisal.email || null;
    const phone = appraisal.phone ? String(appraisal.phone) : null;
    const initialEmail = fakeEnabled ? testEmailOf(email) : email;
    const initialPhone = fakeEnabled ? testPhoneOf(phone) : phone;
    // Missing contacts are noted as empty texts, because `getFormValueToSave` reads an empty field
    // as one too. A contact that was missing and stays so then counts as untouched.
    return DrivewayInvite.create({
      first_name: appraisal.firstname ?? null,
      last_name: appraisal.lastname ?? null,
      cell_phone: initialPhone,
      email: initialEmail,
      appraisal: appraisal.id ?? null,
      _data: {
        fakeEnabled,
        initialEmail: initialEmail ?? '',
        initialPhone: initialPhone ?? '',
        customerEmail: email ?? '',
        customerPhone: phone ?? '',
      },
    });
  },

  /** Test contacts that the user left alone give way to the customer's own. */
  getFormValueToSave(invite: DrivewayInvite): Omit<DrivewayInvite, '_data'> {
    // With the customer's phone "1234567890", the form starts with "1235557890". Left like that,
    // it is saved as "1234567890"; changed to another number, it is saved as typed. Email and
    // phone are decided separately.
    const { fakeEnabled, initialEmail, initialPhone, customerEmail, customerPhone } = invite._data;
    const body = omitKeys(invite, ['_data']);
    if (!fakeEnabled) return body;
    return {
      ...body,
      email: (invite.email ?? '') === initialEmail ? customerEmail : invite.email,
      cell_phone: (invite.cell_phone ?? '') === initialPhone ? customerPhone : invite.cell_phone,
    };
  },

  toQueryParams({ _data, ...invite }: DrivewayInvite, postCreateUrl: string) {
    // `fakeEnabled` stays out because the page that reads the address determines it anew. The
    // return address is encoded since it may have a query of its own, which would otherwise mix
    // with this one.
    return withoutNilValues({
      ...invite,
      ...omitKeys(_data, ['fakeEnabled']),
      [DrivewayQueryParam.IS_FROM_PROSPECT]: true,
      [DrivewayQueryParam.POST_CREATE_URL]: encodeURIComponent(postCreateUrl),
      [DrivewayQueryParam.APPRAISAL_ID]: invite.appraisal,
    });
  },

  getInitialFormValueFromQueryParams(query: Query): DrivewayInvite {
    const { first_name, last_name, cell_phone, email, appraisalId } = query;
    const given = { first_name, last_name, cell_phone, email };
    return DrivewayInvite.create({
      ...withoutNilValues(given),
      ...(appraisalId && { appraisal: Number.parseInt(appraisalId, 10) }),
      _data: {
        fakeEnabled: fakeContactsEnabled(),
        initialEmail: query['initialEmail'] ?? null,
        initialPhone: query['initialPhone'] ?? null,
        customerEmail: query['customerEmail'] ?? null,
        customerPhone: query['customerPhone'] ?? null,
      },
    });
  },

  isFromProspect: (query: Query): boolean => query[DrivewayQueryParam.IS_FROM_PROSPECT] === 'true',

  // Asked again by `DrivewayApi` with a freshly fetched appraisal before a first sending, so a
  // change here also changes which invitations are refused.
  prospectSendDrivewayAppraisalVisible(
    appraisal: Appraisal | null,
    profile: UserProfile | null | undefined,
  ): boolean {
    const isAllowed =
      userCanModify(appraisal, profile) || profile?.user_role === UserRoles.BASIC_USER;
    // An appraisal has room for one invitation: once it names one, no other is offered. Without an
    // appraisal the comparison of the type fails, so the result is false.
    return (
      isAllowed &&
      !isExpired(appraisal) &&
      !appraisal?.driveway_appraisal_id &&
      appraisal?.type === AppraisalType.SERVICE_DRIVE &&
      !!profile?.dealer?.enable_driveway_appraisals
    );
  },

  // Takes over where the offer ends: it needs the invitation that the offer excludes, so the two
  // are never true for the same appraisal. Rights and expiry play no part.
  prospectDrivewayLinkVisible: (appraisal: Appraisal | null): boolean =>
    !!appraisal?.driveway_appraisal_id && appraisal.type === AppraisalType.SERVICE_DRIVE,
};

/**
 * In small letters without accents, which few type in a hurry. A letter alone is an initial only where it
 * is large, unlike those of "a" and "we’d".
 */
const wordsOf = (text: string | null): string[] =>
  text
    ?.normalize('NFD')
    .replace(/\p{M}/gu, '')
    .match(/\p{L}{2,}|\p{Lu}/gu)
    ?.map((word) => word.toLowerCase()) ?? [];

/**
 * Mirrors the form's rules for this field. Blanks alone fail, but the length counts them: 100
 * characters pass and 101 don't.
 */
function isValidFirstName(name: string | null | undefined): boolean {
  return (
    !!safeTrim(name) &&
    new RegExp(ValidationPatterns.NoNumbers).test(name ?? '') &&
    (name ?? '').length <= MAX_NAME_LENGTH
  );
}

function testPhoneOf(phone: string | null): string | null {
  const digits = digitsOnly(phone);
  // Replaces the fourth to sixth digits: "123-456-7890" becomes "1235557890". The result has
  // digits only, like the form's starting value, which lets `getFormValueToSave` recognise it as
  // untouched. Null stays null.
  return phone && `${digits.slice(0, 3)}555${digits.slice(6)}`;
}

function testEmailOf(email: string | null): string | null {
  // Keeps what stands before the "@", so "ann" becomes "fake_ann" at the test domain and testers
  // can still tell customers apart.
  return email && `fake_${email.split('@')[0]}@${TEST_EMAIL_DOMAIN}`;
}
