import type { VexaUser } from '../../src/app/core/session/model/user.ts';
import { dealers } from '../seeds/dealers.ts';
import type { Person } from '../seeds/people.ts';
import type { World } from './world.ts';

/** The user record that the application works with: the profile carries the present dealership. */
export function userRecord(
  world: World,
  person: Person,
  sessionId: string,
): Omit<VexaUser, 'profile'> & { profile: object } {
  const {
    password: _password,
    dealer_id,
    dealer_ids: _dealerIds,
    is_archived: _isArchived,
    is_verified: _isVerified,
    profile,
    ...user
  } = person;
  return {
    ...user,
    session_id: sessionId,
    profile: { ...profile, dealer: world.use(dealers).get(dealer_id) },
  };
}
