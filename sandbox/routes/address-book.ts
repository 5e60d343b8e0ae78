/*
 * Keeps each user's contacts, groups and contact requests apart. Contacts and groups are looked up
 * through ownContacts and ownGroups, which pass only live entries of the caller, so foreign and
 * archived ids are simply not found. Membership is stored on the contact, in its groups; a group
 * holds no list of members, and counts are worked out when asked. Changes to several entries look
 * all of them up first and write afterwards, so one bad id leaves everything as it was.
 */
import {
  AddressBookKnownError,
  AddressBookRequestState,
} from '../../src/app/people/address-book/model/codes.ts';
import { notFound, refuse, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { search } from '../core/lists.ts';
import { letBuy } from '../core/market-access.ts';
import { routes } from '../core/routes.ts';
import {
  MAX_GROUP_MEMBERS,
  contactGroups,
  contactOf,
  contactRequests,
  contacts,
  type Contact,
  type ContactGroup,
  type ContactRequest,
} from '../seeds/address-book.ts';
import { dealers } from '../seeds/dealers.ts';
import { people } from '../seeds/people.ts';

/** Brontide API: each user's address book. */

const SEARCHED = ['first_name', 'last_name', 'email', 'dealer_name'];
/**
 * What a PATCH may change. Other fields in the body, such as email, user_id or status, are ignored
 * without an error.
 */
const EDITABLE = [
  'first_name',
  'last_name',
  'groups',
  'notes',
  'job_title',
  'contact_cellphone',
  'dealer_name',
  'dealer_contact_address',
  'dealer_contact_city',
  'dealer_contact_province',
  'dealer_contact_postal',
  'dealer_country',
] as const;

interface Ids {
  ids: number[];
}

export default routes({
  'GET /brontide/api/address-book/contacts/': (call) => ({
    results: search(ownContacts(call), call.query.get('search'), SEARCHED).map(toAnswer),
  }),

  'POST /brontide/api/address-book/contacts/': (call) => {
    const { email, notes = null, groups = [] } = call.record<Contact>();
    if (!email?.includes('@')) throw refuse(400, { email: ['Enter a valid email address.'] });
    // Compared without regard to case, and only with live contacts, so an archived address can be
    // added again.
    if (ownContacts(call).some((one) => one.email.toLowerCase() === email.toLowerCase())) {
      const code = AddressBookKnownError.CONTACT_ALREADY_EXISTS;
      throw refuse(400, { code, email: ['This email is in the address book already.'] });
    }
    // Throws for a group that isn't the caller's, before the contact is stored.
    const ids = groups.map((id) => groupOf(call, id).id);
    const contact = contactOf(call.world, 0, call.user.id, email);
    const added = call.world.use(contacts).add({ ...contact, notes, groups: ids });
    return reply(201, toAnswer(added));
  },

  'POST /brontide/api/address-book/contacts/archive/': (call) => {
    // A missing list counts as empty and archives nothing. An id sent twice is found twice, and
    // the number in the answer includes both.
    const found = (call.record<Ids>().ids ?? []).map((id) => contactIn(call, id));
    // Archiving only sets the status. The record stays in the collection but no longer passes
    // ownContacts.
    for (const contact of found) contact.status = 0;
    return { archived: found.length };
  },

  'PATCH /brontide/api/address-book/contacts/:id/': (call) => {
    const contact = contactIn(call, call.params.id);
    const changes = call.record<Contact>();
    // Only checks that the groups are the caller's. The returned groups aren't needed.
    for (const id of changes.groups ?? []) groupOf(call, id);
    // Tests whether the name is present, not its value: a field sent as null is written, while one
    // left out keeps what it had.
    const allowed = EDITABLE.filter((name) => name in changes);
    Object.assign(contact, Object.fromEntries(allowed.map((name) => [name, changes[name]])));
    return toAnswer(contact);
  },

  'POST /brontide/api/address-book/contacts/:id/resend-invite/': (call) => {
    const { email } = contactIn(call, call.params.id);
    call.world.outbox.send({
      kind: 'email',
      to: email,
      subject: `${call.user.first_name} invites you`,
      body: 'Join to trade vehicles with each other.',
    });
    return {};
  },

  'GET /brontide/api/address-book/groups/': (call) => ({
    results: ownGroups(call).map((group) => groupAnswer(call, group)),
  }),

  'POST /brontide/api/address-book/groups/': (call) => {
    const title = freeTitle(call);
    const group = call.world.use(contactGroups).add({ user_id: call.user.id, status: 1, title });
    return reply(201, groupAnswer(call, group));
  },

  'POST /brontide/api/address-book/groups/archive/': (call) => {
    const found = (call.record<Ids>().ids ?? []).map((id) => groupOf(call, id));
    for (const group of found) {
      group.status = 0;
      // Takes the group out of its contacts too, so they don't go on naming a group that can't be
      // found any more.
      for (const contact of membersOf(call, group.id)) leave(contact, group.id);
    }
    return { archived: found.length };
  },

  'POST /brontide/api/address-book/groups/add-contacts/': (call) => {
    const body = call.record<{ contacts: number[]; groups: number[] }>();
    const chosen = (body.contacts ?? []).map((id) => contactIn(call, id));
    const groups = (body.groups ?? []).map((id) => groupOf(call, id));
    // All groups are checked before the first contact is changed. Contacts already in a group
    // don't count again: with 5 members and 3 chosen, one of them a member, the size tested is 5 +
    // 2 = 7.
    for (const { id } of groups) {
      const coming = chosen.filter((contact) => !contact.groups.includes(id));
      refuseTooMany(id, membersOf(call, id).length + coming.length);
    }
    for (const contact of chosen) {
      // The set drops repeats: a contact in groups 1 and 2 that is added to 2 and 3 ends up in 1,
      // 2 and 3.
      contact.groups = [...new Set([...contact.groups, ...groups.map(({ id }) => id)])];
    }
    return { results: chosen.map(toAnswer) };
  },

  'PATCH /brontide/api/address-book/groups/:id/': (call) => {
    const group = groupOf(call, call.params.id);
    // Passing the group's own id lets it keep its title or change only the capitals.
    group.title = freeTitle(call, group.id);
    return groupAnswer(call, group);
  },

  'GET /brontide/api/address-book/groups/:id/members/': (call) => ({
    results: membersOf(call, groupOf(call, call.params.id).id).map(toAnswer),
  }),

  'PUT /brontide/api/address-book/groups/:id/members/': (call) => {
    const { id } = groupOf(call, call.params.id);
    const body = call.record<{ contacts: number[] }>();
    const members = (body.contacts ?? []).map((one) => contactIn(call, one));
    // The list sent replaces the old one, so its length alone is the new size.
    refuseTooMany(id, members.length);
    const joining = members.filter((contact) => !contact.groups.includes(id));
    // Compares the objects themselves, which works because both lists come from ownContacts.
    const leaving = membersOf(call, id).filter((contact) => !members.includes(contact));
    for (const contact of joining) contact.groups = [...contact.groups, id];
    for (const contact of leaving) leave(contact, id);
    // Answers only with the contacts that changed. If A and B were members and B and C are sent, C
    // joins, A leaves and B isn't in the answer.
    return { results: [...joining, ...leaving].map(toAnswer) };
  },

  'GET /brontide/api/address-book/requests/': (call) => ({
    results: call.world
      .use(contactRequests)
      .filter(({ user_id }) => user_id === call.user.id)
      .map((request) => requestAnswer(call, request)),
  }),

  'PATCH /brontide/api/address-book/requests/:id/': (call) => {
    const request = call.world.use(contactRequests).get(call.params.id);
    // An unknown request gives undefined here, so it gets the same answer as one addressed to
    // somebody else.
    if (request?.user_id !== call.user.id) throw notFound();
    const { state } = call.record<ContactRequest>();
    // The state comes from the body, so it is compared with the known values before it is stored.
    if (!Object.values(AddressBookRequestState).some((one) => one === state)) {
      throw refuse(400, { state: ['This is no valid choice.'] });
    }
    Object.assign(request, { state, modified: new Date().toISOString() });
    // Applies to the user who accepts, not to the sender of the request.
    if (state === AddressBookRequestState.Accepted) letBuy(call.user);
    return requestAnswer(call, request);
  },
});

const ownContacts = ({ world, user }: Call): Contact[] =>
  world.use(contacts).filter(({ user_id, status }) => user_id === user.id && status === 1);

const ownGroups = ({ world, user }: Call): ContactGroup[] =>
  world.use(contactGroups).filter(({ user_id, status }) => user_id === user.id && status === 1);

const membersOf = (call: Call, groupId: number): Contact[] =>
  ownContacts(call).filter(({ groups }) => groups.includes(groupId));

/**
 * Ids from the path are text and those from a body are numbers, so both go through Number. Text
 * that isn't a number becomes NaN, which equals no id and ends as not found.
 */
function contactIn(call: Call, id: number | string): Contact {
  const contact = ownContacts(call).find((one) => one.id === Number(id));
  if (!contact) throw notFound();
  return contact;
}

function groupOf(call: Call, id: number | string): ContactGroup {
  const group = ownGroups(call).find((one) => one.id === Number(id));
  if (!group) throw notFound();
  return group;
}

/**
 * Assigns a new array. A contact that isn't in the group keeps the same groups.
 */
function leave(contact: Contact, groupId: number): void {
  contact.groups = contact.groups.filter((id) => id !== groupId);
}

/**
 * Reads the title from the body, trimmed, and refuses an empty one or one that another live group
 * of the user has in any capitals. Without ownId, as for a new group, no group is left out of the
 * comparison.
 */
function freeTitle(call: Call, ownId?: number): string {
  const title = call.record<ContactGroup>().title?.trim();
  if (!title) throw refuse(400, { title: ['This field is required.'] });
  const isTaken = ownGroups(call).some(
    (one) => one.id !== ownId && one.title.toLowerCase() === title.toLowerCase(),
  );
  if (isTaken) {
    const code = AddressBookKnownError.GROUP_ALREADY_EXISTS;
    throw refuse(400, { code, title: ['There is a group with this name.'] });
  }
  return title;
}

/**
 * Exactly the maximum is still allowed. The error is keyed by group id, so the client can tell
 * which of several groups is too full.
 */
function refuseTooMany(groupId: number, size: number): void {
  if (size > MAX_GROUP_MEMBERS) throw refuse(400, { groups: { [groupId]: 'max_length' } });
}

/**
 * Makes a copy without the owner's id and leaves the stored contact untouched.
 */
function toAnswer({ user_id: _owner, ...contact }: Contact) {
  return contact;
}

function groupAnswer(call: Call, { id, title }: ContactGroup) {
  return { id, title, contact_count: membersOf(call, id).length };
}

/**
 * Replaces both user ids with details of the sender. If the sender is no longer stored, the
 * request is still answered, with owner fields that are undefined.
 */
function requestAnswer(
  { world }: Call,
  { user_id: _asked, sender_id, ...request }: ContactRequest,
) {
  const sender = world.use(people).get(sender_id);
  const dealer = world.use(dealers).get(sender?.dealer_id);
  return {
    ...request,
    owner: {
      first_name: sender?.first_name,
      last_name: sender?.last_name,
      email: sender?.email,
      photo: sender?.profile.profile_picture_url,
      contact_phone: sender?.profile.contact_phone,
      dealer: dealer && {
        dealer_name: dealer.name,
        dealer_contact_city: dealer.contact_city,
        dealer_contact_province: dealer.contact_province,
        dealer_contact_postal: dealer.contact_postal,
        country: dealer.country,
      },
    },
  };
}
