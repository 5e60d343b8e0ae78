/*
 * Lists, invites, archives and pictures the people of a dealership. Apart from the list of group
 * dealerships, every route passes `checkManager`, either directly or through `managedUser`, before
 * it changes or lists anybody. Inviting and cloning share `invite`, which copies a source person
 * into a new account and sends an invitation; resending uses that last step alone. The routes that
 * show people, or answer with one after archiving, build the answer with `listRecord`.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { UserRoles, isManagerRole } from '../../src/app/core/common/roles.ts';
import { forbidden, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { sort, valueAt } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import { userPath } from '../core/session.ts';
import type { World } from '../core/world.ts';
import { dealers } from '../seeds/dealers.ts';
import { invitations } from '../seeds/invitations.ts';
import { people, type Person } from '../seeds/people.ts';
import { scannerDevices } from '../seeds/scans.ts';
import { setPicture, storePicture, userOf } from './account.ts';

/** Vexa: the people of a dealership, for everybody who has to choose or manage one. */

interface ListQuery {
  filters: { value: string; field: string }[];
}

interface InvitationBody {
  emails: string[];
  dealers: string[];
  regions: string[];
  role: UserRoles;
  include_product_settings: boolean;
}

export default routes({
  'GET /vexa/api/user-management/unarchived/': (call) => listUsers(call, false),
  'GET /vexa/api/user-management/archived/': (call) => listUsers(call, true),

  'GET /vexa/api/user-management/get_group_dealers/': ({ world, dealer }) =>
    world
      .use(dealers)
      .filter(
        (one) => one.id === dealer.id || (!!dealer.group && one.group?.id === dealer.group.id),
      )
      .map((one) => ({ ...one, profile_picture_thumb_url: one.profile_picture_url })),

  'POST /vexa/api/user-management/invite/': (call) => invite(call, call.user, false),

  'POST /vexa/api/user-management/:id/clone/': (call) =>
    invite(call, userOf(call), !!call.record<InvitationBody>().include_product_settings),

  'POST /vexa/api/user-management/:id/archive/': (call) => {
    const person = managedUser(call);
    // Managers can not lock themselves out this way. The check compares the objects, not their
    // ids.
    if (person === call.user) throw forbidden('You can not archive yourself.');
    person.is_archived = true;
    // Lets whoever listens to this person's profile notice the change, so it comes after the flag
    // is set.
    call.world.realtime.touch(`${userPath(call.world, person)}/profile`);
    return listRecord(call.world, person);
  },

  'POST /vexa/api/user-management/:id/unarchive/': (call) => {
    const person = managedUser(call);
    person.is_archived = false;
    return listRecord(call.world, person);
  },

  'POST /vexa/api/user-management/:id/resend_invitation/': (call) => {
    sendInvitation(call, managedUser(call));
    return {};
  },

  'PUT /vexa/api/user-management/update_profile_picture/:id/': async (call) => {
    const person = managedUser(call);
    // The picture is stored only after the role check and the lookup have passed. Both sizes in
    // the answer are the same file.
    const url = await storePicture(call);
    setPicture(call.world, person, url);
    return { urls: { small: url, large: url } };
  },

  'POST /vexa/api/user-management/destroy_profile_picture/:id/': (call) => {
    setPicture(call.world, managedUser(call), '');
    return {};
  },
});

/**
 * The role is checked before the lookup, so somebody who is not a manager gets the same refusal
 * whether or not the person exists.
 */
function managedUser(call: Call<'id'>): Person {
  checkManager(call);
  return userOf(call);
}

function checkManager({ user }: Call): void {
  if (!isManagerRole(user.profile.user_role)) throw forbidden();
}

/** Each address gets an account at once; it waits for its person to accept. */
function invite(call: Call, source: Person, includeSettings: boolean): Record<string, unknown> {
  checkManager(call);
  const { world, dealer } = call;
  const { emails = [], dealers: dealerIds, regions, role } = call.record<InvitationBody>();
  const isTaken = (email: string) =>
    world.use(people).find((one) => one.email.toLowerCase() === email.toLowerCase());
  // The whole list is checked before the first account is made: one taken address, in whatever
  // case it is written, refuses all of them.
  const taken = emails.filter(isTaken);
  if (taken.length) {
    throw refuse(400, { detail: `There is an account with this email: ${taken.join(', ')}` });
  }
  if (!emails.length || !role) throw refuse(400, { detail: 'Email and role are required.' });
  // Dealership ids come as text and are stored as numbers, which `includes` needs to find them
  // later. Without a list, the inviter's dealership is used; otherwise the first one becomes the
  // one the person works in.
  const dealer_ids = dealerIds?.map(Number) ?? [dealer.id];
  for (const email of emails) {
    // The copy is deep, so that the profile written to below is not shared with the source. What
    // is not replaced here or below carries over from the source.
    const person = world.use(people).add({
      ...structuredClone(source),
      email,
      username: email,
      first_name: '',
      last_name: '',
      password: randomBytes(16).toString('hex'),
      dealer_id: dealer_ids[0] ?? dealer.id,
      dealer_ids,
      is_archived: false,
      is_verified: false,
    });
    // A second step, because these values need the id that `add` has given: person 42 gets profile
    // 1042, managed account 5042 and `key-42`. Leaving it out would let the new person keep the
    // source's numbers and key.
    Object.assign(person.profile, {
      ...(!includeSettings && { show_pricebar: false, show_scorecard: false }),
      id: 1000 + person.id,
      uuid: randomUUID(),
      active_managed_account_id: 5000 + person.id,
      user_role: role,
      job_title: null,
      tolvan_key: `key-${person.id}`,
      contact_name: '',
      contact_phone: null,
      contact_cellphone: null,
      profile_picture_url: '',
      image_thumb: '',
      regions_with_membership: (source.profile.regions_with_membership ?? []).filter(
        ({ id }) => !regions || regions.includes(String(id)),
      ),
    });
    sendInvitation(call, person);
  }
  return { invited: emails.length };
}

function sendInvitation({ world, user }: Call, person: Person): void {
  const { id, email, first_name, last_name, dealer_id } = person;
  // The token is both the key of the stored invitation and the end of the link, so the two must
  // stay the same. Each call makes a new one, and earlier invitations are not touched here.
  const token = randomBytes(16).toString('hex');
  world.use(invitations).put({
    id: token,
    user_id: String(id),
    person_id: id,
    dealer_id,
    is_used: false,
    record: {
      id,
      user: { first_name, last_name, email, password: null, confirm_password: null },
      dealer: null,
      contact_cellphone: null,
    },
  });
  world.outbox.send({
    kind: 'email',
    to: email,
    subject: `${user.first_name} invites you`,
    body: 'Open the link to complete your account.',
    link: `${world.origin}/auth/signup/invitation/${id}/${token}`,
  });
}

function listUsers(call: Call, isArchived: boolean) {
  checkManager(call);
  const { world, dealer, query } = call;
  // Without a `query` there are no filters. An example is
  // `{"filters":[{"field":"account.user.last_name","value":"smi"}]}`, which finds Smith, since
  // case is ignored and a part is enough.
  const { filters = [] } = JSON.parse(query.get('query') ?? '{}') as Partial<ListQuery>;
  // Goes by all dealerships of a person, not just the current one. The records are built before
  // filtering because filter fields and sort keys are paths into the answer, not into the stored
  // person.
  const users = world
    .use(people)
    .filter((one) => one.dealer_ids.includes(dealer.id) && one.is_archived === isArchived)
    .map((person) => listRecord(world, person));
  // One filter that fits is enough, and an empty one fits everybody.
  const found = users.filter(
    (user) =>
      !filters.length ||
      filters.some(({ field, value }) =>
        String(valueAt(user, field) ?? '')
          .toLowerCase()
          .includes(value.toLowerCase()),
      ),
  );
  return sort(found, 'account.user.last_name,account.user.first_name');
}

/** Goes by the number of the managed account, which is neither the user's nor the profile's. */
function listRecord(world: World, person: Person) {
  const { profile, first_name, last_name, email, is_archived, is_verified } = person;
  const dealer = world.use(dealers).get(person.dealer_id);
  // Three numbers meet here. For an invited person 42, `id` is 5042 and `account.id` is 1042,
  // while 42 itself appears only in the search for a scanner device.
  return {
    id: profile.active_managed_account_id,
    archived: is_archived,
    is_active: !is_archived,
    user_role: profile.user_role,
    job_title: profile.job_title,
    shared_group_dealers: person.dealer_ids.flatMap((id) => {
      // Dealerships that are not in the store are left out.
      const shared = world.use(dealers).get(id);
      return shared ? [{ id, name: shared.name }] : [];
    }),
    account: {
      id: profile.id,
      verified: is_verified,
      is_archived,
      has_obd_device: !!world.use(scannerDevices).find(({ person_id }) => person_id === person.id),
      profile_picture_url: profile.profile_picture_url,
      contact_cellphone: profile.contact_cellphone,
      contact_phone: profile.contact_phone,
      user: { first_name, last_name, email },
    },
    profile: {
      regions_with_membership: profile.regions_with_membership,
      dealer: {
        id: dealer?.id,
        is_marketplace_automation_buying_active: dealer?.is_marketplace_automation_buying_active,
        dealer_inventory_min_photos: dealer?.dealer_inventory_min_photos,
      },
    },
  };
}
