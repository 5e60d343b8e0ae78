/*
 * Takes people from an invitation or an open registration to an account, and later through
 * changing a password and proving a cell phone. Registration either completes a person who is
 * already stored or adds a new one, opening a dealership first if the invitation names none.
 * Password resets and phone codes work alike: a random secret is stored with the person's id, sent
 * through the outbox, looked up when it comes back and removed once it has served. Handlers
 * validate through the helpers at the end, which throw a refusal.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { Country } from '../../src/app/core/common/country.ts';
import { UserRoles, UserType } from '../../src/app/core/common/roles.ts';
import { StateProvinceChoices } from '../../src/app/core/common/state-province-choices.ts';
import type { Registration } from '../../src/app/core/session/vexa/vexa-records.ts';
import { refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { userRecord } from '../core/session-user.ts';
import { userPath } from '../core/session.ts';
import { collection, type World } from '../core/world.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import { formerAccounts, invitations } from '../seeds/invitations.ts';
import { fullName, people, type Person } from '../seeds/people.ts';

/** Vexa: how people get an account, a password and a verified cell phone. */

const RULES = [
  { name: 'length', length: 8, test: (text: string) => text.length >= 8 },
  { name: 'digit', length: 1, test: (text: string) => /\d/.test(text) },
];

/**
 * Keyed by the number that clients send and receive. Object.entries yields the keys as text, so
 * the job titles route turns them back into numbers.
 */
const JOB_TITLES: Record<number, string> = {
  40: 'dealer principal',
  60: 'finance manager',
  70: 'general manager',
  80: 'general sales manager',
  150: 'used car manager',
  170: 'sales manager',
  180: 'bdc manager',
  210: 'owner',
};

/**
 * The id is the secret itself, so looking up what the user sends back also finds whom it was made
 * for.
 */
interface Secret {
  id: string;
  person_id: number;
}

const resets = collection<Secret>('password-resets', () => []);
const codes = collection<Secret>('cellphone-codes', () => []);

/**
 * The three handlers that are not wrapped in open are the ones that read the user of the call. The
 * wrapped ones have to find their person through an invitation, an address or a token.
 */
export default routes({
  'GET /vexa/partner/prospect_profile': open(({ url }) => {
    // Brand and country both come from the host name alone. A host without "tavren" gets the
    // Quorvane answer, and one without ".ca" gets country 1.
    const isTavren = url.hostname.includes('tavren');
    return {
      identifier: isTavren ? 'Tavren' : 'Quorvane',
      organization: isTavren ? 'Tavren' : 'Quorvane',
      contact_phone: '(614) 555-0142',
      country: url.hostname.includes('.ca') ? 2 : 1,
    };
  }),

  'GET /vexa/api/signup/profile/': open(({ world, query }) => {
    const { record } = invitationOf(world, query.get('user_id'), query.get('invitation'));
    return record;
  }),

  'POST /vexa/api/signup/': open((call) => {
    const { world } = call;
    const registration = call.record<Registration>() as Registration;
    const { user } = registration;
    // An invitation is optional. Without one the registration goes on to open a dealership of its
    // own.
    const invitation = user?.invitation
      ? invitationOf(world, user.id ?? null, user.invitation)
      : undefined;
    // Runs before anything is stored, so a refused form leaves the invitation unused and can be
    // sent again. The invited person's id is passed along because their own address is already in
    // the list.
    checkRegistration(world, registration, invitation?.person_id);
    if (invitation?.person_id) {
      invitation.is_used = true;
      return { id: completePerson(world, registration, invitation.person_id).id };
    }
    // An invitation with a dealer_id joins that dealership. Otherwise a new one is opened, which
    // can still refuse the form, so the invitation is marked as used only after the person has
    // been added.
    const dealer = invitation?.dealer_id ?? openDealership(world, registration).id;
    const person = addPerson(world, registration, dealer);
    if (invitation) invitation.is_used = true;
    return { id: person.id };
  }),

  'POST /vexa/api/signup/request/': open((call) => {
    const request = call.record<{ email: string; phone: string }>();
    // Exactly ten digits and nothing else: 6145550142 passes, while (614) 555-0142 is refused
    // because punctuation isn't stripped here.
    if (!/^\d{10}$/.test(request.phone ?? '')) {
      throw refuse(400, { phone: ['Enter a phone number with ten digits.'] });
    }
    call.world.outbox.send({
      kind: 'email',
      to: 'sales@quorvane.test',
      subject: 'New dealership',
      body: JSON.stringify(request),
    });
    return {};
  }),

  'POST /vexa/api/signup/register_tavren/': open((call) => {
    const { user_id, password, account_number } = call.record<Record<string, string>>();
    const account = call.world.use(formerAccounts).get(user_id);
    // String() turns a missing number into the text "undefined", so an unknown user fails the
    // second comparison even when no password was sent. Both failures are answered as a plain list
    // of messages, not as a refusal.
    if (account?.password !== password || account?.account !== String(account_number)) {
      return ['This account is not known.'];
    }
    const invitation = call.world.use(invitations).get(account.invitation);
    // A used invitation stops only inactive accounts. An active one still gets its path, with
    // active telling the client which case it is.
    if (!account.active && invitation?.is_used) return ['This account has been moved already.'];
    return {
      path: '/auth/signup/tavren',
      active: account.active,
      user_id: invitation?.user_id,
      token: invitation?.id,
    };
  }),

  'GET /tolvan/legacy/validate/user': open(({ world, query }) => {
    const account = world.use(formerAccounts).get(query.get('username'));
    // A missing parameter is null and an unknown account gives undefined. The strict comparison
    // keeps these two apart, so a request without any values isn't valid.
    const valid =
      account?.password === query.get('password') && account?.account === query.get('acctNo');
    return valid ? { valid } : { valid, message: 'User ID, password and account do not match.' };
  }),

  'GET /vexa/api/helper/countries/': open(() => [
    { id: Country.USA, name: 'United States' },
    { id: Country.CANADA, name: 'Canada' },
  ]),

  'GET /vexa/api/helper/states/': open(({ query }) =>
    (Number(query.get('country')) === Country.CANADA
      ? StateProvinceChoices.canadaChoices()
      : StateProvinceChoices.usaChoices()
    ).map(({ id, label }) => ({ id, name: label })),
  ),

  'GET /vexa/api/console/dealer/job_titles/': open(() =>
    Object.entries(JOB_TITLES).map(([id, name]) => ({ id: Number(id), name })),
  ),

  'GET /vexa/api/password/complexity/': open(() =>
    RULES.map(({ name, length }) => ({ name, length })),
  ),

  'POST /vexa/api/password/validate/': open((call) =>
    brokenRules(call.record<{ password: string }>().password),
  ),

  'POST /vexa/api/password/reset/': open((call) => {
    const { world } = call;
    // Trimmed and put in lower case, since the lookup below compares it with stored addresses in
    // lower case too.
    const email = call.record<{ email: string }>().email?.trim().toLowerCase() ?? '';
    if (!/^\S+@\S+\.\S+$/.test(email)) {
      throw refuse(400, { email: ['Enter a valid email address.'] });
    }
    // The answer doesn't say whether somebody has this address.
    const person = world.use(people).find((one) => one.email.toLowerCase() === email);
    if (person) {
      // Sixteen random bytes become 32 hex digits. The link carries them together with the
      // person's id, and renewing asks for both again.
      const { id } = world
        .use(resets)
        .put({ id: randomBytes(16).toString('hex'), person_id: person.id });
      world.outbox.send({
        kind: 'email',
        to: person.email,
        subject: 'Your new password',
        body: 'Open the link to choose a new password.',
        link: `${world.origin}/auth/renew-password/${person.id}/${id}`,
      });
    }
    return {};
  }),

  'POST /vexa/api/password/renew/': open((call) => {
    const { world } = call;
    const body = call.record<Record<string, string>>();
    const reset = world.use(resets).get(body['token']);
    const person = world.use(people).get(reset?.person_id);
    // The token has to exist, its person has to exist, and the user_id sent has to be that
    // person's. Comparing as text accepts the id as a number or a string.
    if (!reset || !person || String(person.id) !== String(body['user_id'])) {
      throw refuse(400, { token: ['This link has expired. Please ask for a new one.'] });
    }
    // Checked before the token is removed, so somebody who picks a weak password can try again
    // with the same link.
    checkPasswords(body['password'], body['confirm_password']);
    person.password = body['password'] ?? '';
    world.use(resets).remove(reset.id);
    return userRecord(world, person, '');
  }),

  'POST /vexa/api/password/update/': (call) => {
    const body = call.record<Record<string, string>>();
    // Being signed in isn't enough: the present password has to be repeated before a new one is
    // even looked at.
    if (body['current_password'] !== call.user.password) {
      throw refuse(400, { current_password: ['The current password is wrong.'] });
    }
    checkPasswords(body['password'], body['confirm_password']);
    call.user.password = body['password'] ?? '';
    return {};
  },

  'POST /vexa/api/auth/cellphone/send_code/': ({ world, user }) => {
    // Punctuation is dropped before counting, so 614-555-0142 has ten digits and passes. Longer
    // numbers, such as those with a country code, pass as well.
    const number = user.profile.contact_cellphone?.replace(/\D/g, '') ?? '';
    if (number.length < 10) throw refuse(400, { contact_cellphone: ['Not a phone number.'] });
    // Three random bytes give six hex digits, sent in capitals.
    const code = randomBytes(3).toString('hex').toUpperCase();
    world.use(codes).put({ id: code, person_id: user.id });
    world.outbox.send({ kind: 'text', to: number, subject: '', body: `Your code: ${code}`, code });
    return {};
  },

  'POST /vexa/api/auth/cellphone/verify/': (call: Call) => {
    const { world, user } = call;
    const code = world.use(codes).get(call.record<{ code: string }>().code);
    // An unknown code gives undefined here, so it fails in the same way as a code made for
    // somebody else. Either way the answer is false, not an error, and the stored code stays.
    if (code?.person_id !== user.id) return false;
    world.use(codes).remove(code.id);
    user.profile.contact_cellphone_verified = true;
    world.realtime.touch(`${userPath(world, user)}/profile`);
    return true;
  },
});

/**
 * Unknown, used and wrongly addressed invitations get the same 404. The user id is compared as
 * text because it comes from a query or a body and may be null.
 */
function invitationOf(world: World, userId: string | null, token: string | null) {
  const invitation = world.use(invitations).get(token);
  if (!invitation || invitation.is_used || invitation.user_id !== String(userId)) {
    throw refuse(404, { status_code: 404, detail: 'This invitation has expired.' });
  }
  return invitation;
}

/**
 * Returns the names of the rules that fail, so an empty list means the password is good. "abc1"
 * gives only length, "abcdefg1" gives nothing, and a missing password counts as empty and breaks
 * both.
 */
function brokenRules(password = '') {
  return RULES.filter(({ test }) => !test(password)).map(({ name }) => ({ name }));
}

/**
 * Weakness is reported before a mismatch, so a missing password is called too weak even if the
 * confirmation is missing too.
 */
function checkPasswords(password = '', confirmation = ''): void {
  if (brokenRules(password).length) throw refuse(400, { password: ['The password is too weak.'] });
  if (password !== confirmation) {
    throw refuse(400, { confirm_password: ['The passwords are not the same.'] });
  }
}

/**
 * Gathers the errors of all fields and refuses once, so the form can show them together. An
 * address in use replaces the message about its format, unless its owner is personId, the one
 * completing an invitation.
 */
function checkRegistration(world: World, { user }: Registration, personId?: number): void {
  const errors: Record<string, string[]> = {};
  const email = user?.email ?? '';
  if (!user?.first_name) errors['first_name'] = ['This field is required.'];
  if (!user?.last_name) errors['last_name'] = ['This field is required.'];
  if (!/^\S+@\S+\.\S+$/.test(email)) errors['email'] = ['Enter a valid email address.'];
  const owner = world.use(people).find((one) => one.email.toLowerCase() === email.toLowerCase());
  if (owner && owner.id !== personId) {
    errors['email'] = ['There is an account with this email address already.'];
  }
  if (brokenRules(user?.password ?? '').length) errors['password'] = ['The password is too weak.'];
  if (Object.keys(errors).length) throw refuse(400, { user: errors });
}

function openDealership(world: World, { dealer }: Registration): Dealer {
  const model = world.use(dealers).get(103);
  if (!model || !dealer?.name) throw refuse(400, { dealer: { name: ['This field is required.'] } });
  // Order matters: the submitted fields win over those of the model dealership, and the last three
  // win over both. The clone keeps nested values from being shared with the model.
  return world.use(dealers).add({
    ...structuredClone(model),
    ...dealer,
    uuid: randomUUID(),
    group: null,
    pending_completion: false,
  } as Dealer);
}

/** Who was invited by a colleague stands in the list of users already. */
function completePerson(world: World, { user, contact_cellphone }: Registration, id: number) {
  const person = world.use(people).get(id);
  if (!person || person.is_archived) throw refuse(404, { detail: 'This invitation has expired.' });
  // The number beside the user wins over the one inside it, and only digits are kept.
  const cellphone = (contact_cellphone ?? user.contact_cellphone ?? '').replace(/\D/g, '');
  Object.assign(person, {
    first_name: user.first_name,
    last_name: user.last_name,
    password: user.password,
    is_verified: true,
  });
  // Comes after the names are assigned, because fullName reads them from the person.
  Object.assign(person.profile, {
    contact_name: fullName(person),
    contact_phone: cellphone,
    contact_cellphone: cellphone,
  });
  return person;
}

/**
 * Builds a person from a stored model: number 2 for somebody who registers a dealership, number 3
 * for the rest. The clone matters because the profile is changed afterwards, which would otherwise
 * change the model's profile too.
 */
function addPerson(world: World, registration: Registration, dealerId: number): Person {
  const { user, contact_cellphone } = registration;
  const model = world.use(people).get(registration.dealer ? 2 : 3);
  if (!model) throw new Error('The people that new ones are modelled on are missing.');
  const cellphone = (contact_cellphone ?? user.contact_cellphone ?? '').replace(/\D/g, '');
  const person = world.use(people).add({
    ...structuredClone(model),
    username: user.email ?? '',
    email: user.email ?? '',
    first_name: user.first_name ?? '',
    last_name: user.last_name ?? '',
    password: user.password ?? '',
    dealer_id: dealerId,
    dealer_ids: [dealerId],
  });
  // These values derive from person.id, so the person is added first. Id 12 gives profile id 1012,
  // managed account 5012 and key-12.
  Object.assign(person.profile, {
    id: 1000 + person.id,
    uuid: randomUUID(),
    active_managed_account_id: 5000 + person.id,
    user_role: registration.dealer ? UserRoles.ACQUISITION_MANAGER : UserRoles.BASIC_USER,
    user_type: UserType.Dealer_User,
    tolvan_key: `key-${person.id}`,
    contact_name: fullName(person),
    contact_phone: cellphone,
    contact_cellphone: cellphone,
    rooftops: [{ dealer_id: dealerId, user_role: UserRoles.BASIC_USER }],
  });
  return person;
}
