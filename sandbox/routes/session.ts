/*
 * Logs people in by an ID token, reports whether a session exists and lets users change their own
 * record, their dealership's contact data and the dealership they work in. Login turns the token's
 * subject into a person and starts a session, whose token `websiteSession` can later match.
 * Changes are written straight onto the `user` and `dealer` of the call, after `ownChanges` and
 * `writable` have dropped fields the sender may not set. Where a profile path is touched, that
 * comes after the write.
 */
import type { UserProfile, VexaUser } from '../../src/app/core/session/model/user.ts';
import { forbidden, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { userRecord } from '../core/session-user.ts';
import { sessionOf, sessions, startSession, userPath } from '../core/session.ts';
import { readClaims, signToken } from '../core/tokens.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import { fullName, people } from '../seeds/people.ts';

/** Vexa: who is logged in, and what a user changes on the own record. */

export default routes({
  'POST /vexa/api/auth/login': open((call) => {
    const { world } = call;
    const given = call.record<{ id_token: string }>().id_token ?? '';
    const idToken = given.replace(/^Bearer /, '');
    const claims = readClaims(idToken);
    // A subject of `auth0|17` gives person 17. Without a subject the text is `undefined`, which
    // becomes NaN.
    const person = world.use(people).get(Number(String(claims?.['sub']).replace('auth0|', '')));
    // An archived person gets the same refusal as an unknown one.
    if (!person || person.is_archived) throw refuse(401, { detail: 'Invalid or expired token.' });
    return userRecord(world, person, startSession(world, person, idToken).id);
  }),

  'GET /vexa/api/auth/session_status/': open((call) => !!sessionOf(call) || !!websiteSession(call)),

  'GET /vexa/api/auth/firebase_token/': async ({ user }) => {
    // Token expiry counts in seconds, not milliseconds, hence the division; the token lasts an
    // hour.
    const exp = Math.floor(Date.now() / 1000) + 3600;
    return { token: await signToken({ uid: user.profile.uuid, sub: user.profile.uuid, exp }) };
  },

  'PATCH /vexa/api/auth/update_profile/': (call) => {
    const { world, user } = call;
    const { profile, ...fields } = call.record<VexaUser>();
    // `dealer` and `config` are taken out of the profile because they go elsewhere: the one to the
    // dealership, the other in as text.
    const { dealer, config, ...sent } = (profile ?? {}) as Partial<UserProfile>;
    const changes = ownChanges(sent);
    // Checked before the first write, so a refused address leaves the whole record as it was.
    if ('email' in fields && !/^\S+@\S+\.\S+$/.test(fields.email ?? '')) {
      throw refuse(400, { email: ['Enter a valid email address.'] });
    }
    for (const name of ['first_name', 'last_name', 'email'] as const) {
      if (typeof fields[name] === 'string') user[name] = fields[name];
    }
    // Has to follow the loop above, so that it is built from the new names. It also replaces any
    // `contact_name` that was sent.
    changes.contact_name = fullName(user);
    const cellphone = changes.contact_cellphone;
    // Compares with the stored number, so it must run before `Object.assign` below. A new number
    // loses its verified mark; sending the same number again keeps it.
    if (cellphone !== undefined && cellphone !== user.profile.contact_cellphone) {
      changes.contact_cellphone_verified = false;
    }
    if (changes.enable_account_send_to_vauto !== undefined) {
      changes.send_to_vauto = changes.enable_account_send_to_vauto;
    }
    // A missing `config` adds no key at all, which keeps the stored one.
    Object.assign(user.profile, changes, config === undefined ? {} : { config: asText(config) });
    if (dealer) Object.assign(call.dealer, writable(dealer));
    world.realtime.touch(`${userPath(world, user)}/profile`);
    return userRecord(world, user, sessionOf(call)?.id ?? '');
  },

  'POST /vexa/api/auth/update_timezone/:profileId/': (call) => {
    const person = call.world
      .use(people)
      .find((one) => one.profile.id === Number(call.params.profileId));
    // Also covers a profile number that nobody has: `person` is then undefined and not the caller.
    if (person !== call.user) throw forbidden();
    const { timezone } = call.record<{ timezone: string }>();
    if (!timezone || !TIMEZONES.includes(timezone))
      throw refuse(400, { timezone: ['Unknown time zone.'] });
    person.profile.timezone = timezone;
    call.world.realtime.touch(`${userPath(call.world, person)}/profile`);
    return { timezone };
  },

  'GET /vexa/api/helper/timezones/': open(() => TIMEZONES),

  'POST /vexa/api/auth/switch_dealer/': (call) => {
    const { world, user } = call;
    const id = Number(call.record()['dealer_id']);
    if (!user.dealer_ids.includes(id)) throw forbidden('You do not work for this dealership.');
    // Read before `dealer_id` changes, since the touch below is meant for the path under the
    // former dealership.
    const formerPath = userPath(world, user);
    user.dealer_id = id;
    const session = sessionOf(call);
    if (session) startSession(world, user, session.id_token);
    // The user's other tabs and devices still listen there.
    world.realtime.touch(`${formerPath}/profile`);
    return userRecord(world, user, session?.id ?? '');
  },

  'PATCH /vexa/api/auth/update_dealer_profile/': (call) => {
    Object.assign(call.dealer, writable(call.record<Dealer>()));
    const { contact_name, contact_cellphone, contact_address, contact_city, contact_postal } =
      call.dealer;
    const complete = [
      contact_name,
      contact_cellphone,
      contact_address,
      contact_city,
      contact_postal,
    ].every(Boolean);
    // The flag is only ever cleared here. Emptying a contact field later does not set it again.
    if (complete) call.dealer.pending_completion = false;
    return call.dealer;
  },

  'POST /vexa/api/auth/disconnect_carfax/': ({ user }) => {
    user.profile.carfax_connected = false;
    return { status: 'success' };
  },
  'POST /vexa/api/auth/disconnect_monroney/': ({ user }) => {
    user.profile.monroney_connected = false;
    return { status: 'success' };
  },

  'GET /vexa/api/auth/dealerships/': ({ world, user }) =>
    user.dealer_ids.flatMap((id) => {
      // An id without a stored dealership is left out of the list instead of failing the request.
      const dealer = world.use(dealers).get(id);
      return dealer ? [{ id: dealer.id, name: dealer.name, source_type: dealer.branding }] : [];
    }),

  'GET /vexa/api/auth/subscribed_guidebooks/:dealerId/': ({ world, params }) => {
    const staff = world
      .use(people)
      .filter((person) => person.dealer_ids.includes(Number(params.dealerId)));
    const books = [
      'show_blackbook_valuation',
      'show_kbb_valuation',
      'show_mmr_valuation',
      'enable_nada',
      'enable_canadian_blackbook',
      'enable_tavren_market_report',
      'market_view',
    ] as const;
    // Each book gets the number of staff whose profile has it switched on: three people with
    // `market_view` make `market_view: 3`.
    return {
      ...Object.fromEntries(
        books.map((book) => [book, staff.filter((one) => one.profile[book]).length]),
      ),
      show_exotic: 0,
    };
  },
});

/**
 * The runtime's own list may lack UTC, so it is added; the set keeps it from appearing twice.
 */
const TIMEZONES = [...new Set([...Intl.supportedValuesOf('timeZone'), 'UTC'])];

/** The public website holds the ID token alone. */
function websiteSession({ headers, world }: Call) {
  const token = /^Bearer (\S+)$/.exec(headers.authorization ?? '')?.[1];
  return world.use(sessions).find((session) => session.id_token === token);
}

/** Who somebody is and may do is not theirs to say; whole profiles carry it, so it is passed over. */
const GIVEN = [
  'id',
  'uuid',
  'user_role',
  'user_type',
  'is_admin',
  'tolvan_key',
  'contact_cellphone_verified',
];

/**
 * Withheld fields are dropped without an error, so a client can send back a whole profile it has
 * read.
 */
const ownChanges = (fields: Partial<UserProfile>): Partial<UserProfile> =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => !GIVEN.includes(name)));

/**
 * Text stays as it is, since a second `JSON.stringify` would wrap it in quotes; `{ a: 1 }` becomes
 * `{"a":1}`.
 */
const asText = (config: unknown) => (typeof config === 'string' ? config : JSON.stringify(config));

/** What a dealership may change itself; its identity and its products are not among it. */
function writable(fields: Partial<Dealer>): Partial<Dealer> {
  // `contact_` is a prefix, while the other two names must match to the end: `contact_city`
  // passes, `corvask_apikey_old` does not.
  return Object.fromEntries(
    Object.entries(fields).filter(([name]) =>
      /^(contact_|corvask_apikey$|profile_picture_url$)/.test(name),
    ),
  );
}
