/*
 * Seeds an address book with groups, contacts and requests between users. A contact is built in
 * layers: newContact gives a full record with nulls, then personal and dealership data are spread
 * over it, so a later layer wins. The seeds and the exported contactOf share these layers, which
 * gives a contact created later the same shape as a seeded one.
 */
import { AddressBookRequestState } from '../../src/app/people/address-book/model/codes.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { makeCustomer } from './customers.ts';
import { dealers, type Dealer } from './dealers.ts';
import { people, type Person } from './people.ts';

/** The back end refuses to make a group larger. */
export const MAX_GROUP_MEMBERS = 25;

export interface Contact {
  id: number;
  /** Whose address book it stands in. */
  user_id: number;
  status: 0 | 1;
  email: string;
  first_name: string | null;
  last_name: string | null;
  /**
   * Null means that the contact has no account. An account without a picture is an object whose
   * photo is null.
   */
  account: { photo: string | null } | null;
  photo: string | null;
  invited: boolean;
  notes: string | null;
  /**
   * Ids of ContactGroup records; empty for a contact in no group.
   */
  groups: number[];
  job_title: string | null;
  contact_cellphone: string | null;
  dealer_name: string | null;
  dealer_contact_address: string | null;
  dealer_contact_city: string | null;
  dealer_contact_province: string | null;
  dealer_contact_postal: string | null;
  dealer_country: number | null;
}

export interface ContactGroup {
  id: number;
  user_id: number;
  status: 0 | 1;
  title: string;
}

export interface ContactRequest {
  id: number;
  /** Who is asked, and who asks. */
  user_id: number;
  sender_id: number;
  message: string | null;
  state: AddressBookRequestState;
  created: string;
  modified: string;
}

const [MANAGER, OMBRIN] = [1, 71];
const TITLES = ['Used Car Manager', 'Buyer', 'General Manager', 'Wholesale Manager', null];
const NOTES = 'Buys trucks under 60,000 miles.\nCalls back before noon.';

export const contactGroups = collection<ContactGroup>('address-book-groups', () =>
  ['Ohio buyers', 'Trucks and vans', 'Weekend auction', 'Canada'].map((title, index) => ({
    id: index + 1,
    user_id: MANAGER,
    status: 1,
    title,
  })),
);

/** Some contacts have an account of their own, one is known by the address alone. */
export const contacts = collection<Contact>('address-book-contacts', (world) => {
  const dice = new Dice(29);
  // Dealership 101 is left out here and among the accounts below, so both kinds of contact work
  // elsewhere.
  const others = world.use(dealers).filter(({ id }) => id !== 101);
  // Ids 1 to 25 fill the first group exactly up to MAX_GROUP_MEMBERS, 26 to 28 go into the second,
  // and the rest into none. The id within the email keeps two people of the same name apart.
  const strangers = range(1, 52).map((id): Contact => {
    const dealer = dice.pick(others);
    const { firstname, lastname, phone } = makeCustomer(dice, dealer.country === 2);
    return {
      ...newContact(id, MANAGER, `${firstname}.${lastname}.${id}@dealers.test`.toLowerCase()),
      first_name: firstname,
      last_name: lastname,
      job_title: dice.pick(TITLES),
      contact_cellphone: phone,
      notes: dice.chance(20) ? NOTES : null,
      groups: id <= MAX_GROUP_MEMBERS ? [1] : id <= 28 ? [2] : [],
      ...dealershipOf(dealer),
    };
  });
  // Numbered from 53, after the strangers. Contacts 90 and 91 have fixed ids, so at most 37
  // accounts fit in between.
  const accounts = world
    .use(people)
    .filter(({ dealer_id, is_archived }) => dealer_id !== 101 && !is_archived)
    .map((person, index) => contactOf(world, 53 + index, MANAGER, person.email));
  return [
    ...strangers,
    ...accounts,
    newContact(90, MANAGER, 'wholesale@lot-nine.test'),
    // The application leaves the user's own address out.
    contactOf(world, 91, MANAGER, 'manager@quorvane.test'),
  ];
});

/**
 * The two answered requests are addressed to the manager, the two open ones to user 71.
 */
export const contactRequests = collection<ContactRequest>('address-book-requests', () =>
  [
    { user_id: MANAGER, sender_id: 60, state: AddressBookRequestState.Rejected },
    { user_id: MANAGER, sender_id: 20, state: AddressBookRequestState.Accepted },
    { user_id: OMBRIN, sender_id: 1, state: AddressBookRequestState.Pending },
    { user_id: OMBRIN, sender_id: 30, state: AddressBookRequestState.Pending },
  ].map((request, index) => ({
    id: index + 1,
    message: 'Let’s trade vehicles.',
    created: '2026-05-04T14:00:00Z',
    modified: '2026-05-04T14:00:00Z',
    ...request,
  })),
);

/** A contact as it is created: with an account come the person's own data. */
export function contactOf(world: World, id: number, userId: number, email: string): Contact {
  const contact = newContact(id, userId, email);
  // Only the address asked for is put in lower case, so a person is found only if stored with a
  // lower-case email. The contact keeps the spelling it was given.
  const person = world.use(people).find((one) => one.email === email.toLowerCase());
  const dealer = person && world.use(dealers).get(person.dealer_id);
  // Without a matching person both spreads add nothing, and the bare contact remains with a null
  // account.
  return { ...contact, ...(person && personOf(person)), ...(dealer && dealershipOf(dealer)) };
}

function personOf({ first_name, last_name, profile }: Person): Partial<Contact> {
  return {
    first_name,
    last_name,
    contact_cellphone: profile.contact_cellphone ?? null,
    account: { photo: profile.profile_picture_url ?? null },
  };
}

/**
 * Each call makes a new groups array, so changing the groups of one contact leaves the others
 * alone.
 */
function newContact(id: number, user_id: number, email: string): Contact {
  return {
    id,
    user_id,
    status: 1,
    email,
    first_name: null,
    last_name: null,
    account: null,
    photo: null,
    invited: false,
    notes: null,
    groups: [],
    job_title: null,
    contact_cellphone: null,
    dealer_name: null,
    dealer_contact_address: null,
    dealer_contact_city: null,
    dealer_contact_province: null,
    dealer_contact_postal: null,
    dealer_country: null,
  };
}

/**
 * Missing details become null, because a key with an undefined value would replace the null from
 * newContact when it is spread over it.
 */
function dealershipOf(dealer: Dealer): Partial<Contact> {
  return {
    dealer_name: dealer.name,
    dealer_contact_address: dealer.contact_address ?? null,
    dealer_contact_city: dealer.contact_city ?? null,
    dealer_contact_province: dealer.contact_province ?? null,
    dealer_contact_postal: dealer.contact_postal ?? null,
    dealer_country: dealer.country,
  };
}
