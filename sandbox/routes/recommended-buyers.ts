/*
 * Makes up dealerships around a postal code and ranks them by recent sales. Places within the
 * radius are passed to `buyersIn`, which derives their dealerships from the city name; the route
 * then filters, ranks, sorts and cuts the list. No buyer is stored.
 */
import { Dice } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import { PLACES, distance, findPlace } from '../seeds/places.ts';

/** Brontide API: dealerships that are likely to buy a vehicle. */

const FAMILIES = ['Hartwell', 'Maple Grove', 'Castor', 'Riverbend', 'Union', 'Lakeside'];
const KINDS = ['Motors', 'Auto Group', 'Used Cars', 'Automotive'];

interface Buyer {
  rank: number;
  dealer: string;
  names: string[];
  website: string | null;
  current_inventory_count: number;
  recently_sold_count: number;
  recently_wholesaled_count: number;
}

export default routes({
  'GET /brontide/api/nimbrel-dealer/recommend-buyer/:vin/': ({ query, url }) => {
    const center = findPlace(query.get('postal_code'));
    if (!center) return [];
    // A missing, zero or unreadable radius becomes 5.
    const radius = Number(query.get('radius')) || 5;
    const near = PLACES.filter((place) => distance(center, place) <= radius);
    const isUsedOnly = query.get('is_new_car_dealer') === 'false';
    // Ranks are given after the filter and before the requested sort, so they run from 1 without
    // gaps and stay with their buyer when another column orders the list.
    const buyers = near
      .flatMap((place) => buyersIn(place.city, url.origin))
      .filter(({ isNewCarDealer }) => !isUsedOnly || !isNewCarDealer)
      .sort((a, b) => b.buyer.recently_sold_count - a.buyer.recently_sold_count)
      .map(({ buyer }, index) => ({ ...buyer, rank: index + 1 }));
    const column = (query.get('sort_col') ?? 'rank') as keyof Buyer;
    const direction = query.get('sort_dir') === '1' ? -1 : 1;
    return buyers
      .sort((a, b) => direction * compare(a[column], b[column]))
      .slice(0, Number(query.get('count')) || 50);
  },
});

function buyersIn(city: string, origin: string) {
  // The seed depends on the city name alone. For "Ab" it is 1 * 7 + 65 = 72, then 72 * 7 + 98 =
  // 602; the remainder keeps it below 100,000.
  const seed = [...city].reduce((sum, letter) => sum * 7 + letter.charCodeAt(0), 1) % 100_000;
  const dice = new Dice(seed);
  return FAMILIES.slice(0, dice.between(2, 6)).map((family, index) => {
    // Seed and index pick the kind: with seed 602 the first dealership takes index 602 % 4 = 2,
    // "Used Cars", and the next one "Automotive".
    const name = `${family} ${KINDS[(seed + index) % KINDS.length]} ${city}`;
    const buyer: Buyer = {
      rank: 0,
      dealer: name,
      names: [name],
      website: dice.chance(70) ? `${origin}/outside/buyers/${seed}-${index}` : null,
      current_inventory_count: dice.between(0, 14),
      recently_sold_count: dice.between(1, 30),
      recently_wholesaled_count: dice.between(0, 9),
    };
    // Dealerships alternate within a city, starting with one that sells new cars.
    return { buyer, isNewCarDealer: index % 2 === 0 };
  });
}

/**
 * Anything but two numbers is compared as text, so a `null` website sorts as "null". An unknown
 * column makes all rows equal, and the stable sort leaves them in rank order.
 */
const compare = (a: unknown, b: unknown): number =>
  typeof a === 'number' && typeof b === 'number' ? a - b : String(a).localeCompare(String(b));
