import type { Call } from '../core/call.ts';
import { sort, valueAt } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import type { World } from '../core/world.ts';
import { dealers } from '../seeds/dealers.ts';
import { people, type Person } from '../seeds/people.ts';
import { scannerDevices } from '../seeds/scans.ts';

/** Vexa: the people of a dealership, for everybody who has to choose or manage one. */

interface ListQuery {
  filters: { value: string; field: string }[];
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
});

function listUsers({ world, dealer, query }: Call, isArchived: boolean) {
  const { filters = [] } = JSON.parse(query.get('query') ?? '{}') as Partial<ListQuery>;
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
  return {
    id: profile.active_managed_account_id,
    archived: is_archived,
    is_active: !is_archived,
    user_role: profile.user_role,
    job_title: profile.job_title,
    shared_group_dealers: person.dealer_ids.flatMap((id) => {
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
