/*
 * Stateless checks of a user, profile or dealer record that tell what is still to be completed or
 * confirmed; a missing record gives false. Both postponements go through isWithin, which measures
 * a stored date against the present time.
 */
import { UserRoles } from '@app/core/common/roles';
import { digitsOnly } from '@app/core/utils/texts';
import type { UserProfile, VexaDealer, VexaUser } from '../model/user';

const DAY = 24 * 60 * 60 * 1000;
const POSTPONED_VERIFICATION = DAY;
const POSTPONED_TIMEZONE = 30 * DAY;
const PHONE_DIGITS = 10;

/** The dealership's contact data still waits for its administrator. */
export function isPendingCompletion(dealer?: VexaDealer | null): boolean {
  return !!dealer?.pending_completion;
}

export function isProfileIncomplete(user?: VexaUser | null): boolean {
  if (!user) return false;
  // Formatting is dropped before counting: "(614) 555-0199" leaves ten digits and passes, "614555"
  // leaves six and makes the profile incomplete.
  const phone = digitsOnly(user.profile.contact_cellphone ?? '');
  return !user.first_name || !user.last_name || phone.length < PHONE_DIGITS;
}

/** Also true for a day after "remind me later", or each postponement would ask again at once. */
export function isCellphoneVerified(profile?: UserProfile | null): boolean {
  if (!profile) return false;
  return (
    !!profile.contact_cellphone_verified ||
    isWithin(POSTPONED_VERIFICATION, profile.contact_cellphone_verification_dismissed)
  );
}

/** Programs have no phone. */
export function isCellphoneVerifiedException(user?: VexaUser | null): boolean {
  return user?.profile.user_role === UserRoles.API;
}

export function isTimezoneUpdateDismissed(profile?: UserProfile | null): boolean {
  return !!profile?.timezone_verification_dismissed;
}

export function isTimezoneUpdateDelayed(profile?: UserProfile | null): boolean {
  return isWithin(POSTPONED_TIMEZONE, profile?.timezone_verification_reminder);
}

function isWithin(period: number, date?: string | null): boolean {
  // A text that Date.parse cannot read gives NaN, whose comparison is false, so it counts as no
  // postponement. A date in the future counts as within the period.
  return !!date && Date.now() - Date.parse(date) < period;
}
