/*
 * Reads and saves the price bar of one profile and tells which values it may show. The three
 * routes pass through `owner`, which finds the person and decides whether the caller may act for
 * them. A save is checked position by position with `problemsOf` against the person's own choices,
 * not the caller's, and is stored whole or not at all.
 */
import { isManagerRole } from '../../src/app/core/common/roles.ts';
import { forbidden, notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import { people, type Person } from '../seeds/people.ts';
import { pricebarChoices, pricebars, SLOTS, type PricebarItem } from '../seeds/pricebars.ts';

/** Vexa: which values a user sees in the price bar. */

export default routes({
  'GET /vexa/api/auth/pricebar/:profileId/': (call) => {
    const { id } = owner(call).profile;
    // A person who never saved a price bar gets an empty list.
    return call.world.use(pricebars).get(id)?.items ?? [];
  },

  'GET /vexa/api/auth/pricebar_metadata/:profileId/': (call) => pricebarChoices(owner(call)),

  'POST /vexa/api/auth/update_pricebar/:profileId/': (call) => {
    const person = owner(call);
    const items = Array.isArray(call.body) ? (call.body as PricebarItem[]) : [];
    if (items.length !== SLOTS) throw refuse(400, { detail: `There are ${SLOTS} positions.` });
    // One entry per position, `{}` where nothing is wrong, so the index of an error tells its
    // position.
    const errors = items.map((item) => problemsOf(item, person));
    if (errors.some((error) => Object.keys(error).length)) throw refuse(400, errors);
    return call.world.use(pricebars).put({ id: person.profile.id, items }).items;
  },
});

/** One's own, or a colleague's for managers. */
function owner(call: Call<'profileId'>): Person {
  const { world, user, params } = call;
  const person = world.use(people).find(({ profile }) => profile.id === Number(params.profileId));
  if (!person) throw notFound();
  const isColleague = person.dealer_ids.some((id) => user.dealer_ids.includes(id));
  // This compares objects, not ids: `user` has to be the very record held in `people`. For anyone
  // else a shared dealership and a manager's role are both needed.
  if (person !== user && !(isColleague && isManagerRole(user.profile.user_role))) throw forbidden();
  return person;
}

function problemsOf({ name, market, condition }: PricebarItem, person: Person) {
  // An item without a name is an empty position and is valid.
  if (!name) return {};
  const choice = pricebarChoices(person)[name];
  if (!choice) return { name: ['This value is not part of the subscription.'] };
  // A value without markets needs no further choice, so `market` and `condition` aren't looked at.
  if (!choice.markets) return {};
  const found = choice.markets.find((one) => one.name === market);
  if (!found) return { market: ['Choose a value set.'] };
  // A market that lists no conditions accepts any; otherwise the condition must be one of the
  // listed ones.
  const isKnown = !found.conditions.length || found.conditions.includes(condition ?? '');
  return isKnown ? {} : { condition: ['Choose a condition.'] };
}
