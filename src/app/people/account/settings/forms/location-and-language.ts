/*
 * Translates between the nested user record and the flat value of the location and language form,
 * in both directions. The way back yields a partial record with the id and the changed fields.
 */
import { changesSince } from '@app/core/utils/changes-since';
import { getByPath, setByPath } from '@app/core/utils/records';
import { UserProfileField } from '@app/people/users/model/codes';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import type { LocationAndLanguageFormValue } from './location-and-language-form.component';

const { language, timezone, zipcode, dealerCountry } = UserProfileField;

/**
 * Missing fields become null, the form's own sign for unset, so that an untouched empty field
 * doesn't differ from the record.
 */
export function locationAndLanguageOf(user: UserManagementFullUser): LocationAndLanguageFormValue {
  return {
    language: getByPath(user, language) ?? null,
    timezone: getByPath(user, timezone) ?? null,
    zipcode: getByPath(user, zipcode) ?? null,
  } as LocationAndLanguageFormValue;
}

/** What was changed. The country says which kind of postal code it is, and goes along with that alone. */
export function locationAndLanguageChange(
  user: UserManagementFullUser,
  value: LocationAndLanguageFormValue,
  country: number | undefined,
): UserChange {
  // The checks below ask whether a key is present, not whether its value is truthy, so a field
  // cleared to null can still be sent.
  const changes = changesSince(locationAndLanguageOf(user), value);
  const change = { id: user.id };
  if ('language' in changes) setByPath(change, language, value.language);
  if ('timezone' in changes) setByPath(change, timezone, value.timezone);
  if (!('zipcode' in changes)) return change;
  setByPath(change, zipcode, value.zipcode);
  return setByPath(change, dealerCountry, country);
}
