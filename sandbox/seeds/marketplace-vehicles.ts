/*
 * Builds the appraisals of used vehicles that other dealerships put on the marketplace, and finds
 * a person to speak for a dealership. The appraisals are returned with fixed numbers and not added
 * to a collection here. One dice runs through the whole list, so their order and the number of
 * draws decide the contents.
 */
import { AppraisalType } from '../../src/app/vehicle/record/model/codes.ts';
import type { Angle } from '../core/car-picture.ts';
import { Dice, range } from '../core/numbers.ts';
import type { World } from '../core/world.ts';
import { draftAppraisal, photosOf, type StoredAppraisal } from './appraisal-draft.ts';
import { MODELS, lastYear, trimsOf, type Trim } from './catalogue.ts';
import { dealers, type Dealer } from './dealers.ts';
import { people, type Person } from './people.ts';

/** The appraisals behind what other dealerships offer on the marketplace. */
export const OFFERED = { first: 7001, count: 84 } as const;

/** They have users who can log in and see to their listings. */
const WITH_USERS = [104, 106];
const ANGLES: Angle[] = ['three-quarter', 'side', 'front', 'rear', 'interior', 'dashboard'];

export function offeredVehicles(world: World): StoredAppraisal[] {
  const dice = new Dice(21);
  // These take the places that WITH_USERS leaves open.
  const sellers = world.use(dealers).filter(({ id, country }) => id > 200 && country === 1);
  return range(OFFERED.first, OFFERED.first + OFFERED.count - 1).map((id, index) => {
    // Of every eight vehicles the first goes to 104 and the second to 106. For the other six the
    // lookup finds nothing and the remaining sellers take turns.
    const dealer = world.use(dealers).get(WITH_USERS[index % 8]) ?? sellers[index % sellers.length];
    if (!dealer) throw new Error('Nobody offers anything on the marketplace.');
    const createdHoursAgo = dice.between(4, 24 * 12);
    const draft = draftAppraisal(world, dice, {
      dealer,
      owner: sellerOf(world, dealer),
      trim: usedTrim(dice),
      createdHoursAgo,
      updatedHoursAgo: createdHoursAgo / 2,
    });
    // The own fields come last so that they replace those of the draft. Vehicle 7001 has report
    // 507001 and photos from 700100.
    return {
      ...draft,
      type: AppraisalType.APPRAISAL,
      id,
      report_id: id + 500_000,
      vehicle_images: photosOf(world, draft, ANGLES, id * 100),
    };
  });
}

/** Dealerships without users have a sales desk. */
export function sellerOf(world: World, dealer: Dealer): Person {
  // The first person in the list who works there now speaks for the dealership.
  const [user] = world.use(people).filter(({ dealer_id }) => dealer_id === dealer.id);
  if (user) return user;
  const model = world.use(people).get(1);
  if (!model) throw new Error('There is nobody to take after.');
  const [first_name = '', last_name = ''] = (dealer.contact_name ?? 'Sales Desk').split(' ');
  // A copy of person 1 under numbers of its own: dealership 207 gives person 9207 with profile
  // 10207. It isn't added to the people, so a search there won't find it.
  return {
    ...model,
    id: 9000 + dealer.id,
    email: `sales@dealer-${dealer.id}.test`,
    first_name,
    last_name,
    dealer_id: dealer.id,
    profile: {
      ...model.profile,
      id: 10_000 + dealer.id,
      contact_name: `${first_name} ${last_name}`,
      contact_phone: dealer.contact_phone ?? null,
      contact_cellphone: dealer.contact_phone ?? null,
      profile_picture_url: `${world.origin}/photos/people/${dealer.id % 2 ? 'm' : 'w'}${dealer.id}.svg`,
    },
  };
}

/**
 * Draws again until a model with current prices has trims for a year 3 to 10 years before the last
 * one. The catalogue must hold such a model, or the loop doesn't end.
 */
function usedTrim(dice: Dice): Trim {
  for (;;) {
    const model = dice.pick(MODELS);
    const trims = trimsOf(model, lastYear() - dice.between(3, 10));
    if (model.prices === 'current' && trims.length) return dice.pick(trims);
  }
}
