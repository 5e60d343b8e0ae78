/*
 * Seeds the marketplace listings, a set of fixed cases followed by everyday ones, and offers the
 * helpers that tell a listing's state and describe its people. Both kinds go through one function
 * that fills in a complete open listing and lets the given fields replace parts of it. That
 * function also writes the listing's status onto its appraisal, so the appraisals must exist first
 * and are changed on the way. Expiry isn't stored as a status: it follows from the end date and
 * the clock.
 */
import {
  ListingVisibility,
  MarketplaceListingDisposition,
} from '../../src/app/trade/marketplace/model/codes.ts';
import type { Facilitator, ListingPerson } from '../../src/app/trade/marketplace/model/listing.ts';
import { MarketplaceTitleStatus } from '../../src/app/ui/forms/inputs/selects/title-status-choices.ts';
import { MarketplaceListingStatus } from '../../src/app/vehicle/record/model/codes.ts';
import { hoursFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { CASES } from './appraisal-cases.ts';
import type { StoredAppraisal } from './appraisal-draft.ts';
import { appraisals } from './appraisals.ts';
import { makeCustomer } from './customers.ts';
import { dealers } from './dealers.ts';
import { OFFERED, sellerOf } from './marketplace-vehicles.ts';
import { people, type Person } from './people.ts';

/** Somebody invited to a private listing. Whether there is an account shows when it is asked for. */
export interface InvitedDealer {
  /**
   * Kept as it was typed if nobody has an account with it.
   */
  email: string;
  first_name: string | null;
  last_name: string | null;
  contact_cellphone: string | null;
  dealer_name: string | null;
  view_count: number;
}

export interface StoredListing {
  id: number;
  appraisal_id: number;
  /**
   * Stays ACTIVE after the end has passed, so use statusOf to learn whether the listing has
   * expired.
   */
  status: MarketplaceListingStatus;
  disposition: MarketplaceListingDisposition;
  offer_price: number;
  overprice_reason: string | null;
  visibility: ListingVisibility;
  title_status: MarketplaceTitleStatus;
  facilitator_id: number;
  created: string;
  modified: string;
  /**
   * The planned end. A sold listing keeps it, even when it was bought long before.
   */
  expired: string;
  /**
   * Set together with the buyer when a listing is sold, otherwise null.
   */
  purchased: string | null;
  view_count: number;
  seller: ListingPerson;
  seller_dealer: number;
  buyer: ListingPerson | null;
  buyer_dealer: number | null;
  /**
   * Filled for the private listings, empty for the rest of the seeds.
   */
  members: InvitedDealer[];
}

/** How long a listing runs. */
export const LISTING_HOURS = 72;

/** Listings that stand for one case each, by number. Those of others are open to everybody. */
export const LISTINGS = {
  /** Offered by the manager of Harbor Point Motors, at 101. */
  own: 801,
  ownSold: 802,
  /** 48 dealers are invited; two of them have come. */
  ownPrivate: 803,
  ownExpired: 804,
  ownRemoved: 805,
  /** Northfield Trucks offers it within the group. */
  ofGroup: 806,
  onSale: 811,
  /** Only the manager and the buyer of Harbor Point Motors are invited. */
  invited: 812,
  /** Ends 150 seconds after the start of the server. */
  almostOver: 813,
  /** Dearer than the target auction value, and the seller says why. */
  aboveTarget: 814,
  expired: 815,
  removed: 816,
  /** Somebody else had it within four minutes. */
  soldAtOnce: 817,
  /** The manager of Harbor Point Motors bought it. */
  bought: 818,
} as const;

export const facilitators: readonly Facilitator[] = [
  {
    id: 1,
    name: 'Dealer to dealer',
    buyer_fee: 100,
    seller_fee: 250,
    description: 'Both dealerships settle the payment and the title between themselves.',
  },
  {
    id: 2,
    name: 'Diredad Auto',
    buyer_fee: 275,
    seller_fee: 195,
    description: 'Diredad Auto holds the payment until the title has arrived.',
  },
  {
    id: 3,
    name: 'Keystone Title & Escrow',
    buyer_fee: 325,
    seller_fee: 325,
    description: 'An escrow account, with an inspection on delivery.',
  },
];

/**
 * The first ten offered appraisals are held back for the cases, so everyday listings run from
 * appraisal 7011 to 7084 with numbers 901 to 974.
 */
export const listings = collection<StoredListing>('marketplace-listings', (world) => [
  ...casesOf(world),
  ...range(OFFERED.first + 10, OFFERED.first + OFFERED.count - 1).map((appraisalId, index) =>
    everydayListing(world, appraisalId, 901 + index),
  ),
]);

/**
 * Numbers of people, not of their profiles. They must match the seeds of the people, or personOf
 * throws.
 */
const [MANAGER, BUYER, SINGLE] = [1, 5, 60];

function casesOf(world: World): StoredListing[] {
  // Counts from the start of the offered appraisals: offered(3) is 7004. Indexes from 10 on
  // already belong to everyday listings.
  const offered = (index: number) => OFFERED.first + index;
  const make = (
    name: keyof typeof LISTINGS,
    appraisalId: number,
    fields?: Partial<StoredListing>,
  ) => listing(world, LISTINGS[name], appraisalId, fields);
  // Short times are fractions of an hour: 150 / 3600 is 150 seconds and 4 / 60 is four minutes.
  // Invited people start at no views, so a view_count set after the spread marks those who have
  // come.
  return [
    make('own', CASES.onMarketplace, { view_count: 31 }),
    make('ownSold', CASES.soldOnMarketplace, sold(world, SINGLE, 90, 20)),
    make('ownPrivate', CASES.privatelyOnMarketplace, {
      visibility: ListingVisibility.PRIVATE,
      members: [
        { ...invite(personOf(world, SINGLE), world), view_count: 4 },
        { ...invite(personOf(world, 30), world), view_count: 1 },
        ...strangers(46),
      ],
    }),
    make('ownExpired', CASES.expiredOnMarketplace, endedHoursAgo(30)),
    make('ownRemoved', CASES.removedFromMarketplace, {
      status: MarketplaceListingStatus.REMOVED,
    }),
    make('ofGroup', CASES.sisterDealership, { visibility: ListingVisibility.GROUP }),
    make('onSale', offered(0), { facilitator_id: 2 }),
    make('invited', offered(1), {
      visibility: ListingVisibility.PRIVATE,
      members: [
        { ...invite(personOf(world, MANAGER), world), view_count: 2 },
        invite(personOf(world, BUYER), world),
        ...strangers(3),
      ],
    }),
    make('almostOver', offered(2), { expired: hoursFromNow(150 / 3600).toISOString() }),
    make('aboveTarget', offered(3), {
      offer_price: roundPrice(vehicleOf(world, offered(3)), 1.09),
      overprice_reason: 'New tires and brakes, and the timing belt was done in March.',
    }),
    make('expired', offered(4), endedHoursAgo(5)),
    make('removed', offered(5), { status: MarketplaceListingStatus.REMOVED }),
    make('soldAtOnce', offered(6), sold(world, SINGLE, 26, 4 / 60)),
    make('bought', offered(7), sold(world, MANAGER, 50, 3)),
  ];
}

/** Most are on sale; some have ended one way or the other. */
function everydayListing(world: World, appraisalId: number, id: number): StoredListing {
  // Started from the listing's own number, so a listing added or removed doesn't change the
  // others.
  const dice = new Dice(id);
  // Two in nine have ended: 903 % 9 is 3, so 903 has expired, and 906 % 9 is 6, so 906 is sold.
  const kind = id % 9;
  if (kind === 3) return listing(world, id, appraisalId, endedHoursAgo(dice.between(1, 200)));
  if (kind === 6) {
    // 0.07 hours is about four minutes. The longest wait of 70 hours stays below the 72 that a
    // listing runs, and a start at least 80 hours ago puts the purchase in the past.
    const hoursUp = dice.chance(40) ? 0.07 : dice.between(1, 70);
    return listing(world, id, appraisalId, sold(world, SINGLE, dice.between(80, 400), hoursUp));
  }
  return listing(world, id, appraisalId);
}

function listing(
  world: World,
  id: number,
  appraisalId: number,
  fields: Partial<StoredListing> = {},
): StoredListing {
  // A different start from the dice of everydayListing, so the two don't repeat each other's
  // draws.
  const dice = new Dice(id * 7);
  const appraisal = vehicleOf(world, appraisalId);
  // The whole hours stop at 69, three short of a full run, so a listing with these default dates
  // is still open when it is made.
  const created = hoursFromNow(-dice.between(1, LISTING_HOURS - 3) - dice.next());
  // The given fields come last and win. The end is worked out from the default start, so whoever
  // passes another created must pass expired as well, as endedHoursAgo and sold do. The repeated 1
  // makes the first facilitator twice as likely as either of the others.
  const made: StoredListing = {
    id,
    appraisal_id: appraisalId,
    status: MarketplaceListingStatus.ACTIVE,
    disposition: MarketplaceListingDisposition.OPEN,
    offer_price: roundPrice(appraisal, 0.88 + dice.next() * 0.12),
    overprice_reason: null,
    visibility: ListingVisibility.PUBLIC,
    title_status: dice.pick(Object.values(MarketplaceTitleStatus)),
    facilitator_id: dice.pick([1, 1, 2, 3]),
    created: created.toISOString(),
    modified: created.toISOString(),
    expired: new Date(created.getTime() + LISTING_HOURS * 3_600_000).toISOString(),
    purchased: null,
    view_count: dice.between(0, 40),
    seller: sellerOfAppraisal(world, appraisal),
    seller_dealer: appraisal.dealerId,
    buyer: null,
    buyer_dealer: null,
    members: [],
    ...fields,
  };
  // Written after the fields are merged, so that a past end already reads as expired. It holds the
  // state at this moment and doesn't follow the clock.
  appraisal.marketplace_status = statusOf(made);
  return made;
}

/** A listing that has run out keeps its own status: only its end tells. */
export const hasRunOut = ({ status, expired }: StoredListing): boolean =>
  status === MarketplaceListingStatus.ACTIVE && Date.parse(expired) <= Date.now();

/** What the appraisal says of it. */
export const statusOf = (one: StoredListing): MarketplaceListingStatus =>
  hasRunOut(one) ? MarketplaceListingStatus.EXPIRED : one.status;

/**
 * The id is that of the profile, not of the person: person 1 appears here as 1001.
 */
export const marketPerson = ({ email, first_name, last_name, profile }: Person): ListingPerson => ({
  id: profile.id,
  first_name,
  last_name,
  email,
  contact_phone: profile.contact_phone ?? null,
  photo: profile.profile_picture_url ?? null,
});

/** A dealer as invited: by the address alone, unless somebody has an account with it. */
export function invitation(world: World, email: string): InvitedDealer {
  // Only the typed address is lower-cased, so stored addresses must be in lower case to be found.
  const person = world.use(people).find((one) => one.email === email.toLowerCase());
  if (person) return invite(person, world);
  return {
    email,
    first_name: null,
    last_name: null,
    contact_cellphone: null,
    dealer_name: null,
    view_count: 0,
  };
}

/**
 * Takes the name of the dealership where the person works now, or null if that isn't known.
 */
function invite({ email, first_name, last_name, dealer_id, profile }: Person, world: World) {
  return {
    email,
    first_name,
    last_name,
    contact_cellphone: profile.contact_cellphone ?? null,
    dealer_name: world.use(dealers).get(dealer_id)?.name ?? null,
    view_count: 0,
  };
}

function strangers(count: number): InvitedDealer[] {
  // A new dice for each call, so a shorter list repeats the start of a longer one. The index in
  // the address keeps two strangers of the same name apart.
  const dice = new Dice(48);
  return range(1, count).map((index) => {
    const { firstname, lastname, phone } = makeCustomer(dice, false);
    return {
      email: `${firstname}.${lastname}.${index}@lots.test`.toLowerCase(),
      first_name: firstname,
      last_name: lastname,
      contact_cellphone: phone,
      dealer_name: `${lastname} Auto Sales`,
      view_count: 0,
    };
  });
}

/**
 * Moves the whole run into the past: 30 hours gives a start 102 hours ago and an end 30 hours ago.
 * The status is left ACTIVE, since hasRunOut tells the rest.
 */
function endedHoursAgo(hours: number): Partial<StoredListing> {
  return {
    created: hoursFromNow(-hours - LISTING_HOURS).toISOString(),
    expired: hoursFromNow(-hours).toISOString(),
  };
}

/**
 * The hours up count from the start, not from now: created 90 hours ago and 20 hours up means
 * bought 70 hours ago, with the planned end 18 hours ago. Keep hoursUp within both the age and
 * LISTING_HOURS.
 */
function sold(
  world: World,
  buyerId: number,
  createdHoursAgo: number,
  hoursUp: number,
): Partial<StoredListing> {
  // Throws for an unknown buyer, so a sold listing can't end up without one.
  const buyer = personOf(world, buyerId);
  return {
    status: MarketplaceListingStatus.SOLD,
    disposition: MarketplaceListingDisposition.WON,
    created: hoursFromNow(-createdHoursAgo).toISOString(),
    expired: hoursFromNow(LISTING_HOURS - createdHoursAgo).toISOString(),
    purchased: hoursFromNow(hoursUp - createdHoursAgo).toISOString(),
    buyer: marketPerson(buyer),
    buyer_dealer: buyer.dealer_id,
  };
}

function sellerOfAppraisal(world: World, { user_id, dealerId }: StoredAppraisal): ListingPerson {
  // An appraisal names its user by the profile's number, so comparing with the person's own id
  // would find nobody or the wrong one.
  const owner = world.use(people).find(({ profile }) => profile.id === user_id);
  const dealer = world.use(dealers).get(dealerId);
  if (!owner && !dealer) throw new Error('A listing belongs to nobody.');
  // The check above leaves a dealership whenever there is no owner, which the compiler can't work
  // out, hence the cast.
  return marketPerson(owner ?? sellerOf(world, dealer as NonNullable<typeof dealer>));
}

/**
 * Hands out the stored appraisal itself, on which listing then sets the status. A missing one
 * stops the seeding with its number in the message.
 */
function vehicleOf(world: World, appraisalId: number): StoredAppraisal {
  const appraisal = world.use(appraisals).get(appraisalId);
  if (!appraisal) throw new Error(`There is no appraisal ${appraisalId}.`);
  return appraisal;
}

function personOf(world: World, id: number): Person {
  const person = world.use(people).get(id);
  if (!person) throw new Error(`There is no person ${id}.`);
  return person;
}

/**
 * Rounds to 50 and stays at 500 or more: a market value of 18,430 at a share of 1.09 gives
 * 20,088.70, so 20,100. Without a market value the result is 500.
 */
const roundPrice = ({ market }: StoredAppraisal, share: number): number =>
  Math.max(500, Math.round(((market ?? 0) * share) / 50) * 50);
