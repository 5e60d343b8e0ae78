import { daysFromNow, stamp } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection } from '../core/world.ts';
import { MODELS, lastYear, vehicleName, trimsOf, type VehicleName } from './catalogue.ts';
import { dealers } from './dealers.ts';
import { people } from './people.ts';

/** One vehicle that somebody has looked up. */
export interface Valuation extends VehicleName {
  id: number;
  dealer_id: number;
  /** The profile of who did. */
  user_id: number;
  /** Whether an appraisal came of it. */
  is_appraised: boolean;
  updated: string;
}

const COUNTS: Record<number, number> = { 101: 1234, 102: 120, 103: 50, 104: 30, 106: 12 };

export const valuations = collection<Valuation>('valuations', (world) => {
  const dice = new Dice(14_31);
  const trims = MODELS.flatMap((model) =>
    range(lastYear() - 9, lastYear() - 1).flatMap((year) => trimsOf(model, year)),
  );
  let id = 0;
  return world.use(dealers).all.flatMap((dealer) => {
    const staff = world.use(people).filter(({ dealer_id }) => dealer_id === dealer.id);
    if (!staff.length) return [];
    return range(1, COUNTS[dealer.id] ?? 0).map((): Valuation => ({
      ...vehicleName(dice.pick(trims)),
      id: ++id,
      dealer_id: dealer.id,
      user_id: dice.pick(staff).profile.id,
      is_appraised: dice.chance(40),
      // Half of them are of the last month, the rest goes back two years.
      updated: stamp(world, daysFromNow(-(dice.chance(50) ? 30 : 700) * dice.next())),
    }));
  });
});
