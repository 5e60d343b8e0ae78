/*
 * Seeds the store of appraisals with the fixed cases, a few hundred rolled ones and the vehicles
 * offered on the marketplace. For the rolled ones, a table of counts per dealer and kind drives
 * everydayDraft, which lays a source, some random extras and the fields of the kind over a basic
 * draft and prices the result last. The drafts are then sorted by age, and only after that do they
 * get numbers and photos. The draws share one Dice, so a draw added or removed shifts whatever is
 * rolled after it.
 */
import {
  APPRAISAL_DISPOSITION,
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AppraisalType,
} from '../../src/app/vehicle/record/model/codes.ts';
import type { Angle } from '../core/car-picture.ts';
import { daysFromNow, hoursFromNow, stamp } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { appraisalCases } from './appraisal-cases.ts';
import {
  draftAppraisal,
  photosOf,
  withPrices,
  type Draft,
  type StoredAppraisal,
} from './appraisal-draft.ts';
import { MODELS, lastYear, trimsOf, type Trim } from './catalogue.ts';
import { dealers, type Dealer } from './dealers.ts';
import { offeredVehicles } from './marketplace-vehicles.ts';
import { people, type Person } from './people.ts';
import { tags } from './tags.ts';

/** How many of each kind a dealership has. */
interface Stock {
  dealer: number;
  active: number;
  prospects: number;
  offers: number;
  serviceDrive: number;
  archived: number;
}

type Kind = Exclude<keyof Stock, 'dealer'>;

/**
 * The counts add up to 295, 214 of them for dealer 101, so the numbers run from 10001 to 10295 if
 * each dealer is found and has staff. A dealer without a row here gets no everyday appraisals.
 */
const STOCK: Stock[] = [
  { dealer: 101, active: 128, prospects: 20, offers: 11, serviceDrive: 6, archived: 49 },
  { dealer: 102, active: 22, prospects: 6, offers: 4, serviceDrive: 3, archived: 5 },
  { dealer: 103, active: 14, prospects: 3, offers: 2, serviceDrive: 0, archived: 2 },
  { dealer: 104, active: 10, prospects: 2, offers: 0, serviceDrive: 0, archived: 1 },
  { dealer: 106, active: 7, prospects: 0, offers: 0, serviceDrive: 0, archived: 0 },
];

/** The cases come first, under fixed numbers; see `appraisal-cases.ts`. */
export const appraisals = collection<StoredAppraisal>(
  'appraisals',
  (world) => [...appraisalCases(world), ...everydayAppraisals(world), ...offeredVehicles(world)],
  { isCopied: true },
);

function everydayAppraisals(world: World): StoredAppraisal[] {
  const dice = new Dice(20_26);
  const drafts = STOCK.flatMap((stock) => {
    const dealer = world.use(dealers).get(stock.dealer);
    const staff = world.use(people).filter(({ dealer_ids }) => dealer_ids.includes(stock.dealer));
    // An owner is picked from the staff later on, so a dealer with nobody is passed over just like
    // one that doesn't exist.
    if (!dealer || !staff.length) return [];
    return KINDS.flatMap((kind) =>
      range(1, stock[kind]).map(() => everydayDraft(world, dice, kind, dealer, staff)),
    );
  });
  // Numbers are given out in the order in which appraisals are made, the same at any time of day.
  drafts.sort((a, b) => b.createdHoursAgo - a.createdHoursAgo);
  return drafts.map(({ draft }, index) => {
    // The oldest draft gets 10001. chat.ts looks for its vehicles among numbers above 10000, so
    // this start can't be moved alone.
    const id = 10_001 + index;
    // The last argument leaves a hundred numbers between one appraisal and the next, 1000100 and
    // 1000200 for the first two, far more than the seven angles of the longest album.
    const photos = photosOf(world, draft, dice.pick(ALBUMS), id * 100);
    for (const photo of photos) photo.thum_img = thumbnail(world, photo.thum_img ?? '', index);
    return { ...draft, id, report_id: id + 500_000, vehicle_images: photos };
  });
}

/** Now and then a picture is gone, or has a name that somebody typed. */
function thumbnail(world: World, address: string, index: number): string {
  // Positions 7, 47, 87 and so on point to the missing picture, and 19, 59, 99 get an address with
  // unescaped blanks and brackets. It goes by position after sorting, so no draw is used up.
  if (index % 40 === 7) return `${world.origin}/photos/missing.svg`;
  if (index % 40 === 19) return `${address}?name=left side (1)`;
  return address;
}

/**
 * This is also the order of the draws. The compiler demands an entry in KIND_FIELDS for a new kind
 * but not one here, and a kind left out here is never made.
 */
const KINDS: Kind[] = ['active', 'prospects', 'offers', 'serviceDrive', 'archived'];

const ALBUMS: Angle[][] = [
  ['three-quarter', 'side', 'front', 'rear', 'interior', 'dashboard', 'wheel'],
  ['three-quarter', 'rear-quarter', 'interior'],
  ['front', 'side', 'rear', 'dashboard'],
  ['three-quarter'],
  [],
];

function everydayDraft(
  world: World,
  dice: Dice,
  kind: Kind,
  dealer: Dealer,
  staff: Person[],
): { draft: Draft; createdHoursAgo: number } {
  // Most of the work is of the last weeks, the rest goes back two years.
  const age = dice.chance(65) ? dice.next() ** 2 * 30 : 30 + dice.next() ** 2 * 700;
  // Age is in days. Squaring the roll crowds appraisals towards the recent end: 0.5 gives 7.5 days
  // in the recent group and 205 in the other. Archived ones are at least 40 days old, and the
  // others at least half an hour.
  const createdHoursAgo = kind === 'archived' ? 24 * (40 + age) : 24 * age + 0.5;
  // Scaling the age by a roll puts the last change somewhere between the creation and now.
  const draft = draftAppraisal(world, dice, {
    dealer,
    owner: dice.pick(staff),
    trim: usualTrim(dice),
    createdHoursAgo,
    updatedHoursAgo: createdHoursAgo * dice.next(),
  });
  const mine = world.use(tags).filter((tag) => tag.dealer_id === dealer.id);
  // Later spreads win. The fields of the kind go last, so a service drive appraisal has the source
  // 'serviceLane' whatever was picked from SOURCES. A chance that fails spreads false, which adds
  // nothing.
  const fields: Draft = {
    ...draft,
    ...dice.pick(SOURCES)(world),
    tags:
      dice.chance(25) && mine.length ? [dice.pick(mine)].map(({ id, name }) => ({ id, name })) : [],
    logistic_status: dice.chance(8) ? dice.pick([10, 15, 20, 30, 40, 50, 60, 70, 80]) : null,
    ...(dice.chance(8) && { is_acquired: 1, purchase_price: draft.trade ?? 0 }),
    ...(dice.chance(5) && { vin: null, carfax_icon: null, autocheck_status: null }),
    ...KIND_FIELDS[kind](world, dice, createdHoursAgo),
  };
  return { draft: withPrices(fields, dealer), createdHoursAgo };
}

/** Vehicles of the last fifteen years. Of one of them nobody brought any. */
function usualTrim(dice: Dice): Trim {
  // Starts over with a new model and year until they go together; trimsOf gives an empty list when
  // the model wasn't sold in that year.
  for (;;) {
    const model = dice.pick(MODELS);
    // lastYear() is next year, so this reaches from the current year back to fourteen years ago
    // and favours recent ones. A roll of 0.5 gives 0.38 times 15, cut to 5, so five years ago.
    const year = lastYear() - 1 - Math.floor(dice.next() ** 1.4 * 15);
    const trims = trimsOf(model, year);
    // The year that nobody brought is thirteen years before the current one.
    const isUsual = model.prices === 'current' && year !== lastYear() - 14;
    if (trims.length && isUsual) return dice.pick(trims);
  }
}

const KIND_FIELDS: Record<
  Kind,
  (world: World, dice: Dice, createdHoursAgo: number) => Partial<Draft>
> = {
  // A value listed more than once is likelier: half of these are prospects by disposition, and
  // half have status 0.
  active: (_world, dice) => ({
    appraisal_disposition: dice.pick([
      APPRAISAL_DISPOSITION.Prospect,
      APPRAISAL_DISPOSITION.Prospect,
      APPRAISAL_DISPOSITION.Acquisition,
      APPRAISAL_DISPOSITION.Disposal,
    ]),
    appraisal_status: dice.pick([0, 0, 0, 1, 2, 3]),
  }),
  prospects: (_world, dice) => ({
    type: AppraisalType.PROSPECT,
    isStartedAppraisal: 0,
    appraisal_origin: AppraisalOrigin.QUILLON,
    appraisal_status: dice.pick([0, 0, 1, 2, 3]),
    isConquested: dice.chance(20) ? 1 : 0,
    grade: 4,
  }),
  // chat.ts shows this offer code in its conversations and makes up one of the same shape for
  // appraisals that have none.
  offers: (world, dice) => ({
    status: dice.pick([
      APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
      APPRAISAL_STATUSES.DEALER_REVIEW,
      APPRAISAL_STATUSES.ACCEPTED,
      APPRAISAL_STATUSES.EXPIRED,
    ]),
    dealerAccepted: 1,
    offerCode: `Q${dice.between(100_000, 999_999)}`,
    expireDate: stamp(world, daysFromNow(dice.between(1, 6))),
  }),
  // The service date lies within three days of now on either side, so there are visits both past
  // and still to come.
  serviceDrive: (world, dice) => ({
    type: AppraisalType.SERVICE_DRIVE,
    serviceLane: 1,
    appraisal_origin: AppraisalOrigin.SERVICE_LANE,
    source: 'serviceLane',
    service_date: stamp(world, hoursFromNow(dice.between(-72, 72))),
    service_order_number: `RO-${dice.between(20_000, 49_999)}`,
    service_reason: dice.pick(['Oil change', 'Brake inspection', 'Recall', 'Tire rotation']),
  }),
  archived: (_world, dice) => ({ archived: 1, appraisal_status: dice.pick([1, 2, 2]) }),
};

const logo = (world: World, name: string): string => `${world.origin}/photos/logos/${name}.svg`;

/** Where appraisals come from: most from the showroom, the rest from everywhere. */
const SOURCES: ((world: World) => Partial<Draft>)[] = [
  () => ({ source: 'showroom' }),
  () => ({ source: 'showroom' }),
  () => ({ source: 'trade' }),
  () => ({ source: 'leaseReturn' }),
  () => ({ source: 'tolvan appraisal', sourceLogo: 'None' }),
  () => ({
    source: 'Quorvane Appraiser',
    appraisal_origin: AppraisalOrigin.START_CONSUMER_APPRAISAL,
  }),
  () => ({ source: 'Dealer Website', sourceLogo: 'None' }),
  () => ({ source: 'Private Seller' }),
  () => ({ source: 'Palvero' }),
  () => ({ source: 'Midwest Independent Remarketing Alliance' }),
  () => ({ source: 'auction', appraisal_origin: AppraisalOrigin.AUCTIONS }),
  () => ({ source: 'Import', appraisal_origin: AppraisalOrigin.IMPORT }),
  () => ({ source: 'inventory', appraisal_origin: AppraisalOrigin.INVENTORY }),
  () => ({ source: 'lumbra', appraisal_origin: AppraisalOrigin.LUMBRA }),
  () => ({ source: 'showroom', appraisal_origin: AppraisalOrigin.REFRESH }),
  (world) => ({
    source: 'manheim',
    attribution_source: 'manheim',
    sourceLogo: logo(world, 'manheim'),
    appraisal_origin: AppraisalOrigin.AUCTIONS,
  }),
  (world) => ({
    source: 'facebook',
    attribution_source: 'facebook',
    sourceLogo: logo(world, 'facebook'),
  }),
];
