/*
 * Answers the requests that show and change a user's settings, a dealership's profile and their
 * pictures. The handlers first find the record through userOf() or ownDealer(), which also refuse
 * strangers, and then change the shared record in place, so that other holders see the new values.
 * Changes to a user end with a touch of the user's profile path in the realtime database, which
 * tells listeners that something is new. Uploaded pictures are stored first, and the record then
 * receives their address.
 */
import { UserRoles, isManagerRole } from '../../src/app/core/common/roles.ts';
import type { UserProfile } from '../../src/app/core/session/model/user.ts';
import { forbidden, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import { userPath } from '../core/session.ts';
import type { World } from '../core/world.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import { fullName, people, type Person } from '../seeds/people.ts';
import { scannerDevices } from '../seeds/scans.ts';
import { uploads } from './vehicle-photos.ts';

/** Vexa: one user with all settings, the dealership's own profile, and the pictures of both. */

interface UserChange {
  /**
   * Names and cellphone may arrive in more than one place; the handler and changeProfile() decide
   * which one wins.
   */
  account: { contact_cellphone: string; user: Partial<Person> };
  user: Partial<Person> & { language: UserProfile['language'] };
  user_role: UserRoles;
  job_title: UserProfile['job_title'];
  profile: Partial<Omit<UserProfile, 'dealer'>> & { dealer?: Partial<Dealer> };
}

/**
 * Checked against the caller's role before a dealership's profile is changed.
 */
const DEALER_EDITORS: UserRoles[] = [
  UserRoles.SUPERADMIN,
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.BASIC_ADMIN,
];

/** Settings of the whole dealership that come with those of a user. */
const SHARED_SETTINGS = [
  'is_marketplace_automation_buying_active',
  'dealer_inventory_min_photos',
  'require_obd_scan_in_appraisals',
] as const;

/** What a profile carries and nobody changes through it. */
const GIVEN = ['id', 'uuid', 'user_role', 'user_type', 'is_admin', 'tolvan_key', 'config'];

/**
 * Fields outside this list are ignored in a change, apart from guaranteed_program_admin, which has
 * its own step. The satisfies clause makes a name that Dealer lacks a compile error.
 */
const PROFILE_FIELDS = [
  'name',
  'contact_email',
  'contact_phone',
  'contact_address',
  'contact_city',
  'contact_province',
  'contact_postal',
  'profile_url',
  'dealer_din',
  'auction_access_id',
  ...SHARED_SETTINGS,
] as const satisfies (keyof Dealer)[];

export default routes({
  'GET /vexa/api/user-management/:id/': (call) => userDetail(call.world, userOf(call)),

  'PATCH /vexa/api/user-management/:id/': (call) => {
    const { world } = call;
    const person = userOf(call);
    const change = call.record<UserChange>();
    // Both this check and the role change can refuse, so they come before the names and settings
    // are written. A refused request leaves those as they were.
    checkCredentials(change.profile ?? {});
    changeRole(call, person, change.user_role);
    // A name in user wins over the same name in account.user.
    const names = { ...change.account?.user, ...change.user };
    for (const name of ['first_name', 'last_name'] as const) {
      // A name that was not sent stays; one sent as null becomes blank.
      if (name in names) person[name] = names[name] ?? '';
    }
    // Has to follow the names, because it builds contact_name from the person.
    changeProfile(person, change);
    // For a caller who is no manager these settings are skipped without an error, and the rest of
    // the change still counts.
    if (change.profile?.dealer && isManagerRole(call.user.profile.user_role)) {
      changeFields(dealerOf(world, person), change.profile.dealer, SHARED_SETTINGS);
    }
    world.realtime.touch(`${userPath(world, person)}/profile`);
    return userDetail(world, person);
  },

  'GET /vexa/api/dealer-profile/:id/': (call) => ownDealer(call),

  'GET /vexa/api/dealer-profile/:id/picture': (call) => ({
    urls: { small: ownDealer(call).profile_picture_url },
  }),

  'PATCH /vexa/api/dealer-profile/:id/': (call) => {
    const dealer = ownDealer(call);
    if (!DEALER_EDITORS.includes(call.user.profile.user_role)) throw forbidden();
    const change = call.record<Dealer>();
    // Only a blank name is refused; a change without a name passes.
    if (change.name === '') throw refuse(400, { name: ['This field may not be blank.'] });
    changeFields(dealer, change, PROFILE_FIELDS);
    const admin = change.guaranteed_program_admin;
    // A form with three blank fields creates no administrator where none exists, but it does clear
    // one that is there.
    if (admin && (dealer.guaranteed_program_admin || admin.name || admin.phone || admin.email)) {
      const { name, phone, email } = admin;
      dealer.guaranteed_program_admin = { ...dealer.guaranteed_program_admin, name, phone, email };
    }
    return dealer;
  },

  'PUT /vexa/api/auth/update_profile_picture/': async (call) => {
    // A refused upload throws here, before the old picture is replaced.
    const url = await storePicture(call);
    setPicture(call.world, call.user, url);
    return { urls: { small: url, large: url } };
  },

  'POST /vexa/api/auth/destroy_profile_picture/': (call) => {
    setPicture(call.world, call.user, '');
    return {};
  },

  'PUT /vexa/api/dealer-profile/update_profile_picture/': async (call) => {
    const url = await storePicture(call);
    // The address has no id: the dealership is the one that the call belongs to.
    call.dealer.profile_picture_url = url;
    return { urls: { small: url, large: url } };
  },

  'POST /vexa/api/dealer-profile/destroy_profile_picture/': (call) => {
    call.dealer.profile_picture_url = '';
    return {};
  },
});

/** Everybody may see and change the own record; managers those of their people, too. */
export function userOf(call: Call<'id'>): Person {
  const { world, user, dealer, params } = call;
  // The id in the address is the managed account's, not the person's own id.
  const person = world
    .use(people)
    .find((one) => one.profile.active_managed_account_id === Number(params.id));
  // Somebody from another dealership looks the same as an unknown id: both are not found. The
  // question of rights comes after that.
  if (!person?.dealer_ids.includes(dealer.id)) throw notFound();
  if (person !== user && !isManagerRole(user.profile.user_role)) throw forbidden();
  return person;
}

function userDetail(world: World, person: Person) {
  const { profile, first_name, last_name, email } = person;
  // Gives a list of one or none, so that flatMap leaves out ids without a dealership: with 1 and 9
  // stored, [1, 5, 9] yields two entries.
  const named = (id: number) => {
    const shared = world.use(dealers).get(id);
    return shared ? [{ id, name: shared.name }] : [];
  };
  return {
    id: profile.active_managed_account_id,
    user_role: profile.user_role,
    job_title: profile.job_title,
    shared_group_dealers: person.dealer_ids.flatMap(named),
    has_obd_device: !!world.use(scannerDevices).find(({ person_id }) => person_id === person.id),
    user: { first_name, last_name, email, language: profile.language },
    profile: { ...profile, dealer: dealerOf(world, person) },
  };
}

/**
 * Looks up the person's present dealership, which may differ from others in dealer_ids.
 */
function dealerOf(world: World, person: Person): Dealer {
  const dealer = world.use(dealers).get(person.dealer_id);
  if (!dealer) throw notFound();
  return dealer;
}

function ownDealer({ dealer, params }: Call<'id'>): Dealer {
  // An id that is no number turns into NaN, which equals nothing, so it is not found either.
  if (dealer.id !== Number(params.id)) throw notFound();
  return dealer;
}

function changeRole({ user }: Call, person: Person, role: UserRoles | null | undefined): void {
  // Comes before the refusal below, so users may send their own role back unchanged along with
  // other settings.
  if (!role || role === person.profile.user_role) return;
  if (person === user) throw forbidden('You can not change your own role.');
  person.profile.user_role = role;
}

function changeProfile(person: Person, change: Partial<UserChange>): void {
  // The dealership's part is taken out, or it would be laid over the person's profile as a plain
  // member.
  const { dealer: _dealer, ...profile } = change.profile ?? {};
  const cellphone = profile.contact_cellphone ?? change.account?.contact_cellphone;
  // A new number has to be verified again; sending the same number keeps its verified mark.
  if (cellphone !== undefined && cellphone !== person.profile.contact_cellphone) {
    Object.assign(person.profile, {
      contact_cellphone: cellphone,
      contact_cellphone_verified: false,
    });
  }
  const settings = Object.entries(profile).filter(([name]) => !GIVEN.includes(name));
  // contact_name stands last, so the computed name wins over one that was sent.
  Object.assign(person.profile, Object.fromEntries(settings), { contact_name: fullName(person) });
  // These two run after the general settings, so a job title or language outside of profile wins
  // over one inside.
  if (change.job_title !== undefined) person.profile.job_title = change.job_title;
  if (change.user?.language !== undefined) person.profile.language = change.user.language;
  // Keeps the two flags equal whenever the account setting is sent.
  if (profile.enable_account_send_to_vauto !== undefined) {
    person.profile.send_to_vauto = profile.enable_account_send_to_vauto;
  }
}

/** The providers know every login but those that begin with "unknown". */
function checkCredentials(profile: Partial<Omit<UserProfile, 'dealer'>>): void {
  for (const field of [
    'autocheck_userid',
    'carfax_userid',
    'monroney_userid',
    'carproof_key',
  ] as const) {
    // Text such as "unknown7" is refused; a missing or null login counts as blank and passes. The
    // first match ends the check, so the answer names one field.
    if (String(profile[field] ?? '').startsWith('unknown')) {
      throw refuse(400, { profile: { [field]: ['This account is not known.'] } });
    }
  }
}

function changeFields<Field extends keyof Dealer>(
  dealer: Dealer,
  change: Partial<Dealer>,
  fields: readonly Field[],
): void {
  for (const field of fields) {
    const value = change[field];
    // Undefined means not sent. Null, false, 0 and blank text are written.
    if (value !== undefined) dealer[field] = value as Dealer[Field];
  }
}

export async function storePicture({ files, world, url }: Call): Promise<string> {
  const sent = files.find(({ field }) => field === 'image')?.file;
  // Covers both a missing file and one whose declared type is no image.
  if (!sent?.type.startsWith('image/')) throw refuse(400, { image: ['Upload a picture.'] });
  const content = new Uint8Array(await sent.arrayBuffer());
  // The new record's id ends the address, under the origin that the call came in on.
  return `${url.origin}/photos/uploads/${world.use(uploads).add({ type: sent.type, content }).id}`;
}

export function setPicture(world: World, user: Person, url: string): void {
  // Both fields carry the same address, so they have to change together, before listeners are
  // told.
  Object.assign(user.profile, { profile_picture_url: url, image_thumb: url });
  world.realtime.touch(`${userPath(world, user)}/profile`);
}
