import { getByPath, setByPath } from '@app/core/utils/records';
import { UserProfileField } from '@app/people/users/model/codes';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import type { LocationAndLanguageFormValue } from './location-and-language-form.component';

const { language, timezone, zipcode, dealerCountry } = UserProfileField;

export function locationAndLanguageOf(user: UserManagementFullUser): LocationAndLanguageFormValue {
  return {
    language: getByPath(user, language) ?? null,
    timezone: getByPath(user, timezone) ?? null,
    zipcode: getByPath(user, zipcode) ?? null,
  } as LocationAndLanguageFormValue;
}

/** The country says which kind of postal code it is. */
export function locationAndLanguageChange(
  id: number,
  value: LocationAndLanguageFormValue,
  country: number | undefined,
): UserChange {
  const change = { id };
  setByPath(change, language, value.language);
  setByPath(change, timezone, value.timezone);
  setByPath(change, zipcode, value.zipcode);
  return setByPath(change, dealerCountry, country);
}
