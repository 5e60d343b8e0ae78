import { UserRoles } from '@app/core/common/roles';
import type { UserProfile } from '@app/core/session/model/user';
import { BOOK_NAMES } from '../model/books';

const ALL = [...BOOK_NAMES, 'retail', 'target-auction', 'target-trade', 'tavren-market-report'];

/**
 * The values of the price bar that a condition report shows. Basic users don't choose: all of them.
 * A buyer's report doesn't pass on what the seller offers for the vehicle.
 */
export function chosenForReport(
  profile: UserProfile | undefined,
  isBuyer = false,
): Readonly<Record<string, boolean>> {
  const chosen =
    profile?.user_role === UserRoles.BASIC_USER
      ? Object.fromEntries(ALL.map((name) => [name, true]))
      : (profile?.config.cr.pricebar ?? {});
  return isBuyer ? { ...chosen, 'target-trade': false } : chosen;
}
