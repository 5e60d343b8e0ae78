import { randomBytes } from 'node:crypto';
import { refuse } from './answers.ts';
import type { Call } from './call.ts';
import { collection, type World } from './world.ts';
import { dealers } from '../seeds/dealers.ts';
import { people, type Person } from '../seeds/people.ts';

export interface Session {
  /** The user record's `session_id`. */
  id: string;
  person_id: number;
  id_token: string;
}

export const sessions = collection<Session>('sessions', () => []);

/** Where the realtime database keeps what concerns one user. */
export function userPath(world: World, person: Person): string {
  const dealer = world.use(dealers).get(person.dealer_id);
  return `dealers/${dealer?.uuid}/users/${person.profile.uuid}`;
}

/** One session for each ID token, since the application exchanges the same token at every refresh. */
export function startSession(world: World, person: Person, idToken: string): Session {
  const live = world.use(sessions);
  const known = live.find(
    (session) => session.id_token === idToken && session.person_id === person.id,
  );
  const session =
    known ??
    live.put({ id: randomBytes(16).toString('hex'), person_id: person.id, id_token: idToken });
  if (!known && world.use(dealers).get(person.dealer_id)?.single_session) {
    for (const other of live.filter((one) => one.person_id === person.id && one !== session)) {
      endSession(world, other);
    }
  }
  // The application ends a session whose node is empty, so the node stands before the login is answered.
  world.realtime.set(`${userPath(world, person)}/${session.id}`, true);
  return session;
}

function endSession(world: World, session: Session): void {
  world.use(sessions).remove(session.id);
  const person = world.use(people).get(session.person_id);
  if (person) world.realtime.set(`${userPath(world, person)}/${session.id}`, null);
}

/** The live session whose token the call carries. */
export function sessionOf(call: Call): Session | undefined {
  return call.world.use(sessions).get(tokenOf(call));
}

export function personOfCall(call: Call): Person | null {
  if (call.url.pathname.startsWith('/tolvan/')) return personOfTolvan(call);
  if (!tokenOf(call)) return null;
  const session = sessionOf(call);
  // This code makes the application log out, so only a session that has ended may be answered with it.
  if (!session) throw refuse(401, { code: 'token_expired', detail: 'Signature has expired.' });
  return call.world.use(people).get(session.person_id) ?? null;
}

function tokenOf({ headers, url }: Call): string | null {
  const token = /^Token (\S+)$/.exec(headers.authorization ?? '')?.[1];
  return token ?? url.searchParams.get('session_id');
}

/** Tolvan knows users by name and personal key. */
function personOfTolvan({ world, url }: Call): Person | null {
  const [name, key] = [url.searchParams.get('u'), url.searchParams.get('p')];
  if (!name || name === '0') return null;
  const person = world.use(people).find((one) => one.username === name);
  if (!person || person.profile.tolvan_key !== key) {
    throw refuse(401, { status: 1, message: 'Unknown user name or key.' });
  }
  return person;
}
