import { UserRoles } from '@app/core/common/roles';
import type { UserProfile } from '@app/core/session/model/user';
import { BOOK_NAMES } from '../model/books';

const ALL = [...BOOK_NAMES, 'retail', 'target-auction', 'target-trade', 'tavren-market-report'];

/** The values of the price bar that a condition report shows. Basic users don't choose: all of them. */
export function chosenForReport(
  profile: UserProfile | undefined,
): Readonly<Record<string, boolean>> {
  return profile?.user_role === UserRoles.BASIC_USER
    ? Object.fromEntries(ALL.map((name) => [name, true]))
    : (profile?.config.cr.pricebar ?? {});
}
