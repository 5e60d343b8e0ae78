/*
 * Decides which appraisals a user may see, puts each into a list such as prospects or offers, and
 * filters, sorts and shapes them for display. visibleDealers yields the dealership ids on which
 * access rests, both for the whole set and for a single appraisal. findRows takes the visible
 * appraisals through selectAppraisals and toRow and sorts the result. Reading also writes: offers
 * whose time is up are marked as expired on the way, so lists and counts go by the new status.
 */
import { LanguageId } from '../../src/app/core/session/model/user-codes.ts';
import {
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  AppraisalType,
  GROUNDED_DURATION,
} from '../../src/app/vehicle/record/model/codes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { dealers } from '../seeds/dealers.ts';
import { manualBids } from '../seeds/marketplace-automation.ts';
import { statusOf } from '../seeds/marketplace.ts';
import { people } from '../seeds/people.ts';
import { stock } from '../seeds/stock.ts';
import { KILOMETRES, marketOf } from '../seeds/vehicles.ts';
import { notFound } from './answers.ts';
import type { Call } from './call.ts';
import { daysFromNow, stamp } from './dates.ts';
import { among, between, sort, valueAt } from './lists.ts';
import { maySeeListing, newestListingOf } from './market-access.ts';
import type { World } from './world.ts';

/** Which appraisals a user sees, in which list each stands, and how a list shows it. */

export type ListType = 'all' | 'prospects' | 'active' | 'offers' | 'archived' | 'serviceDrive';

/**
 * Typed as unknown so that includes accepts any status; one that isn't named here falls to the
 * active list.
 */
const OFFER_STATUSES: unknown[] = [
  APPRAISAL_STATUSES.EXPIRED,
  APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
  APPRAISAL_STATUSES.DEALER_REVIEW,
  APPRAISAL_STATUSES.ACCEPTED,
];

/** The list of an appraisal, leaving aside whether it is archived. */
function listOf({ type, isStartedAppraisal, status }: StoredAppraisal): ListType {
  // The order decides: a service drive appraisal stays in its list even when its status is
  // ACCEPTED, and a prospect stays one whatever its status.
  if (type === AppraisalType.SERVICE_DRIVE) return 'serviceDrive';
  if (isStartedAppraisal === 0) return 'prospects';
  return OFFER_STATUSES.includes(status) ? 'offers' : 'active';
}

/** The dealerships whose appraisals the user sees: the own one, and the group's with the right to it. */
export function visibleDealers({ world, user, dealer }: Call): number[] {
  // Stays undefined without the right. The filter below tests for that, or dealerships without a
  // group would match each other.
  const group = user.profile.allow_group_appraisals ? dealer.group?.id : undefined;
  const sisters = world
    .use(dealers)
    .filter((one) => group !== undefined && one.group?.id === group);
  const rooftops = (user.profile.rooftops ?? []).map(({ dealer_id }) => dealer_id);
  // Rooftops count even without the right to the group. The set drops ids that come from more than
  // one source.
  return [...new Set([dealer.id, ...sisters.map(({ id }) => id), ...rooftops])];
}

export function visibleAppraisals(call: Call): StoredAppraisal[] {
  // Its seeds have appraisals of their own, which would turn up later in the middle of a list.
  call.world.use(manualBids);
  const ids = new Set(visibleDealers(call));
  const mine = call.world.use(appraisals).filter(({ dealerId }) => ids.has(dealerId));
  // Expiry comes before the return, because callers choose the list by status.
  for (const appraisal of mine) letOfferExpire(call.world, appraisal);
  return mine;
}

/** One that the user may see; another one doesn't exist for this user. */
export function appraisalOf(call: Call, id: unknown): StoredAppraisal {
  // Its seeds mark the appraisals whose vehicles have come to the lot.
  call.world.use(stock);
  const appraisal = call.world.use(appraisals).get(Number(id));
  if (!appraisal) throw notFound('No such appraisal.');
  const listing = newestListingOf(call.world, appraisal.id);
  // The marketplace status is derived from the newest listing on each access, before anything is
  // decided about the user.
  if (listing) appraisal.marketplace_status = statusOf(listing);
  // Whoever sees a listing may read about its vehicle, and no more.
  const isOffered = isReading(call) && !!listing && maySeeListing(call, listing);
  // A visible listing opens the appraisal for reading only: a PATCH with fields from outside the
  // visible dealerships ends here, with the same answer as an unknown id.
  if (!isOffered && !visibleDealers(call).includes(appraisal.dealerId)) {
    throw notFound('No such appraisal.');
  }
  letOfferExpire(call.world, appraisal);
  return appraisal;
}

/** As its page reads it: buyers learn of the vehicle, and nothing of who offered it to the seller. */
export function readAppraisal(call: Call, id: unknown): StoredAppraisal {
  const appraisal = appraisalOf(call, id);
  // appraisalOf has let the user in already; this second check tells the seller's side from
  // buyers. Buyers get a new object without the customer's fields, so the stored record keeps
  // them.
  if (visibleDealers(call).includes(appraisal.dealerId)) return appraisal;
  return Object.fromEntries(
    Object.entries(appraisal).filter(([name]) => !OF_CUSTOMER.has(name)),
  ) as unknown as StoredAppraisal;
}

/**
 * A new field about the customer or the seller's notes has to be added here, or buyers will
 * receive it. The satisfies clause makes the compiler refuse names that an appraisal doesn't have.
 */
const OF_CUSTOMER: ReadonlySet<string> = new Set([
  'firstname',
  'lastname',
  'phone',
  'email',
  'address1',
  'city',
  'state',
  'zip',
  'consumer',
  'consumerReportUrl',
  'customNotes',
  'customQuestions',
  'comments',
  'private_note',
  'recon_note',
  'dealerNote',
  'lost',
  'lostReasons',
  'status_reason',
  'isinterestednewvehicle',
  'replVehicleStatus',
  'ryear',
  'rmake',
  'rmodel',
  'rstyle',
  'expect_transact_months',
  'best_time_to_contact',
  'makingpaymenttype',
  'makingPaymentTypeValue',
  'makingPaymentLoanAmountRemaining',
  'makingPaymentLeaseMonthlyPayment',
  'makingPaymentLeaseMonthsRemaining',
  'makingPaymentLoanPayoffAmount',
  'priceReviewVote',
  'priceReviewReason',
  'priceReviewFeedback',
  'priceReviewFeedbackPrice',
  'priceReviewFeedbackDate',
  'lease_loan_id',
  'lease_end_date',
  'redemptionCode',
] satisfies (keyof StoredAppraisal)[]);

/** A change without fields only asks for the stamp of the record. */
const isReading = (call: Call): boolean =>
  call.method === 'GET' || (call.method === 'PATCH' && !Object.keys(call.record()).length);

/**
 * Marks an offer as expired in two cases: it waits for review past its expiry date, or its vehicle
 * has been grounded for longer than allowed. Once the status is EXPIRED neither case applies, so
 * calling this again changes nothing.
 */
function letOfferExpire(world: World, appraisal: StoredAppraisal): void {
  const { status, expireDate, vehicle_grounded } = appraisal;
  const waits =
    status === APPRAISAL_STATUSES.TRADE_DESK_REVIEW || status === APPRAISAL_STATUSES.DEALER_REVIEW;
  // Both sides are texts that sort by time, so no parsing is needed. An appraisal without an
  // expiry date doesn't run out this way.
  const isOver = waits && !!expireDate && expireDate < stamp(world);
  // In seconds. Without a grounding date this is NaN, and the comparison below is then false.
  const groundedFor = (Date.now() - Date.parse(vehicle_grounded ?? '')) / 1_000;
  const isOverOnLot = status === APPRAISAL_STATUSES.GROUNDED && groundedFor > GROUNDED_DURATION;
  if (isOver || isOverOnLot) {
    Object.assign(appraisal, { status: APPRAISAL_STATUSES.EXPIRED, offerExpired: 1 });
  }
}

export function countLists(call: Call): Record<Exclude<ListType, 'all'>, number> {
  const counts = { prospects: 0, serviceDrive: 0, active: 0, offers: 0, archived: 0 };
  for (const appraisal of visibleAppraisals(call)) {
    // An archived appraisal counts as archived alone, so each one is counted once.
    const list = appraisal.archived === 1 ? 'archived' : listOf(appraisal);
    // listOf doesn't return `all`, but its type allows it; the check lets the compiler accept the
    // index.
    if (list !== 'all') counts[list] += 1;
  }
  return counts;
}

export type AppraisalRow = ReturnType<typeof toRow>;

/** The rows that the query asks for, in its order, before paging. */
export function findRows(call: Call): (AppraisalRow & { age: string })[] {
  const { world, query } = call;
  const { language } = call.user.profile;
  const all = visibleAppraisals(call);
  const countOfVin = new Map<unknown, number>();
  // Counts VINs over all visible appraisals, before the filters. A row is therefore marked as
  // known even when the other appraisal of that vehicle is filtered out.
  for (const { vin } of all) countOfVin.set(vin, (countOfVin.get(vin) ?? 0) + 1);

  const rows = selectAppraisals(call, all).map((appraisal) => ({
    ...toRow(world, appraisal, !!appraisal.vin && (countOfVin.get(appraisal.vin) ?? 0) > 1),
    age: ageOf(world, appraisal, language),
  }));
  const column = SORT_KEYS[query.get('sort_col') ?? ''] ?? (query.get('sort_col') || 'id');
  const isDescending = query.get('sort_dir') === '1';
  // A leading minus asks for descending order: sort_col=mileage with sort_dir=1 becomes `-miles`.
  return sort(rows, `${isDescending ? '-' : ''}${column}`);
}

/** Columns whose text doesn't sort as it reads. */
const SORT_KEYS: Record<string, string> = {
  age: 'age_in_days',
  mileage: 'miles',
  valueDisplay: 'trade_offer_price',
};

/** Lead sources that are stored under several names. */
const ALIKE: Record<string, string> = {
  traderev: 'ombrinev',
  traderrev: 'ombrinrev',
  autotrader: 'autoombrin',
};

/**
 * Applies the query's filters one after another, and an appraisal has to pass them all. The cheap
 * tests on single fields come first and the text search last.
 */
function selectAppraisals(call: Call, all: StoredAppraisal[]): StoredAppraisal[] {
  const { query } = call;
  const isOn = (name: string) => query.get(name) === 'true';
  const listType = (query.get('listType') || 'all') as ListType;
  // A missing parameter gives 0, which the filter below reads as no restriction.
  const dealerId = Number(query.get('dealer_id'));
  const dealersOfGroup = groupMembers(call, Number(query.get('group_id')));
  // Asks for each source under its stored alias too: `traderev` also finds `ombrinev`. Names
  // without an alias add undefined, which matches nothing because the comparison turns missing
  // names into empty text.
  const sources = query
    .get('attributionSource')
    ?.split(',')
    .flatMap((one) => [one, ALIKE[one]]);

  let found = all.filter(
    (one) =>
      isInList(one, listType, isOn('archived')) &&
      (!dealerId || one.dealerId === dealerId) &&
      (!dealersOfGroup || dealersOfGroup.includes(one.dealerId)) &&
      (!isOn('serviceLane') || one.serviceLane === 1) &&
      (!isOn('lumbra') || one.appraisal_origin !== AppraisalOrigin.LUMBRA) &&
      (!isOn('showCRM') || one.pushedToCrm === 1) &&
      (!sources ||
        [one.source, one.attribution_source].some((name) => sources.includes(name ?? ''))) &&
      hasTags(one, query.get('tags')) &&
      isInPeriod(call, one),
  );
  found = among(found, 'user_id', query.get('salesPersonId'));
  found = among(found, 'appraisal_origin', query.get('origin'));
  found = among(found, 'appraisal_disposition', query.get('appraisalDisposition'));
  found = among(found, 'appraisal_status', query.get('appraisalStatus'));
  found = among(found, 'make', query.get('make'));
  found = among(found, 'model', query.get('model'));
  found = between(found, 'year', query.get('yearMin'), query.get('yearMax'));
  found = found.filter((one) => isWithinReadings(call, one));
  return searchText(found, query.get('search'));
}

/**
 * Only is_miles 0 means kilometres; a missing flag counts as miles. A missing reading stays null
 * instead of becoming 0.
 */
const milesOf = ({ odometer, is_miles }: StoredAppraisal): number | null =>
  odometer == null || is_miles !== 0 ? (odometer ?? null) : odometer / KILOMETRES;

/** The query speaks the unit of the dealership that asks. */
function isWithinReadings({ dealer, query }: Call, appraisal: StoredAppraisal): boolean {
  const unit = marketOf(dealer).isCanadian ? KILOMETRES : 1;
  // Brings the bounds to miles, the unit of milesOf, so readings in either unit can be compared.
  // Missing bounds become 0.
  const [min, max] = ['odometerMin', 'odometerMax'].map((key) => Number(query.get(key)) / unit);
  const miles = milesOf(appraisal);
  // Without bounds everything passes, even an appraisal without a reading; with a bound, those
  // without one drop out. A maximum of 0 sets no limit.
  return (!min && !max) || (miles !== null && miles >= (min ?? 0) && (!max || miles <= max));
}

/**
 * For `all` the switch narrows: off keeps archived and current ones, on keeps archived ones only.
 * For a named list it chooses: off gives the current ones, on the archived ones of that list.
 */
function isInList(appraisal: StoredAppraisal, list: ListType, wantsArchived: boolean): boolean {
  const isArchived = appraisal.archived === 1;
  if (list === 'all') return !wantsArchived || isArchived;
  if (list === 'archived') return isArchived;
  return isArchived === wantsArchived && listOf(appraisal) === list;
}

function groupMembers({ world }: Call, groupId: number): number[] | null {
  // Null means that no group was asked for. An unknown group gives an empty array instead, which
  // lets no appraisal through.
  if (!groupId) return null;
  return world
    .use(dealers)
    .filter(({ group }) => group?.id === groupId)
    .map(({ id }) => id);
}

/**
 * One of the named tags is enough, and the name has to match in full.
 */
const hasTags = ({ tags }: StoredAppraisal, names: string | null): boolean =>
  !names || names.split(',').some((name) => tags?.some((tag) => tag.name === name));

function isInPeriod(call: Call, appraisal: StoredAppraisal): boolean {
  // Without this choice the period applies to the last update.
  const isByCreation = call.query.get('dateColumn') === 'appraisal_date';
  return isDateInPeriod(call, isByCreation ? appraisal.appraisaldate : appraisal.updated);
}

/** Whether it lies in the period that the filters of the call name. */
export function isDateInPeriod({ world, query }: Call, value: unknown): boolean {
  const date = String(value ?? '');
  const given = (name: string) => {
    const value = query.get(name);
    // The bound is cut to the length of the value, so a day without a time compares by day:
    // against 2024-03-05, a bound in the afternoon of that day becomes 2024-03-05 and still
    // includes it.
    return value ? stamp(world, new Date(value)).slice(0, date.length) : null;
  };
  // A named period wins over the two dates, which count only when the name is missing or unknown.
  const [from, to] = periodOf(world, query.get('timeSelect')) ?? [
    given('date_from'),
    given('date_to'),
  ];
  return (!from || date >= from) && (!to || date <= to);
}

/** First and last moment of a named period, as texts that compare with stamps. */
function periodOf(world: World, name: string | null): [string, string | null] | null {
  const today = stamp(world).slice(0, 10);
  const [year, month] = [Number(today.slice(0, 4)), Number(today.slice(5, 7))];
  const monthText = (date: Date) => date.toISOString().slice(0, 7);
  // Date.UTC counts months from 0, so the month before is `month - 2`. In January that is -1,
  // which rolls back to December of the year before.
  const lastMonth = monthText(new Date(Date.UTC(year, month - 2, 1)));
  switch (name) {
    case 'LAST_30_DAYS':
      return [stamp(world, daysFromNow(-30)).slice(0, 10), null];
    case 'THIS_MONTH':
      // A prefix sorts before every longer text that starts with it, so `2024-03` lies before the
      // first of March.
      return [today.slice(0, 7), null];
    case 'LAST_MONTH':
      // No month has a day 32, so this text sorts after any moment of the 31st.
      return [lastMonth, `${lastMonth}-32`];
    case 'YEAR_TO_DATE':
      return [String(year), null];
    case 'LAST_YEAR':
      // In the same way month 13 sorts after all of December.
      return [String(year - 1), `${year - 1}-13`];
    default:
      return null;
  }
}

const SEARCHED = [
  'id',
  'vin',
  'generatedVin',
  'year',
  'make',
  'model',
  'style',
  'firstname',
  'lastname',
  'email',
  'phone',
  'offerCode',
  'originOfferCode',
];

/** Every word has to stand somewhere in the appraisal. */
function searchText(found: StoredAppraisal[], text: string | null): StoredAppraisal[] {
  // The words may stand in different fields: `sedan 2019` finds a style and a year. Missing or
  // blank text leaves the selection as it is.
  const words = text?.toLowerCase().split(/\s+/).filter(Boolean) ?? [];
  if (!words.length) return found;
  return found.filter((appraisal) => {
    const content = SEARCHED.map((name) => valueAt(appraisal, name) ?? '')
      .join(' ')
      .toLowerCase();
    return words.every((word) => content.includes(word));
  });
}

/**
 * Builds the row of one appraisal. Whether its vehicle is known can't be seen from the record
 * alone, so the caller passes it in.
 */
export function toRow(world: World, appraisal: StoredAppraisal, isKnownVehicle: boolean) {
  const { year, make, model, style, vehicle_images } = appraisal;
  const dealer = world.use(dealers).get(appraisal.dealerId);
  // May find nobody; the salesperson's fields are then undefined, the role too, as ROLES has no
  // entry for 0.
  const owner = world.use(people).find(({ profile }) => profile.id === appraisal.user_id);
  const cover = vehicle_images.find(({ coverImage }) => coverImage === 1);
  // City and state come from the same source: the appraisal's location if it names a city,
  // otherwise the customer's address.
  const location = appraisal.location?.city ? appraisal.location : appraisal;
  return {
    ...pick(appraisal, COPIED),
    vehicle: { year, make, model, style },
    mileage: appraisal.odometer,
    miles: milesOf(appraisal),
    is_miles: appraisal.is_miles,
    consumer: {
      firstName: appraisal.firstname,
      lastName: appraisal.lastname,
      email: appraisal.email,
      phone: appraisal.phone,
    },
    salesPerson: {
      id: owner?.profile.id,
      name: owner?.profile.contact_name,
      contactEmail: owner?.email,
      contactPhone: owner?.profile.contact_cellphone,
      role: ROLES[owner?.profile.user_role ?? 0],
    },
    dealership: {
      id: dealer?.id,
      name: dealer?.name,
      city: dealer?.contact_city,
      state: dealer?.contact_province,
    },
    location: { city: location.city, state: location.state },
    partnerType: dealer?.branding,
    age_in_days: daysSince(world, appraisal.appraisaldate),
    appraisalDate: appraisal.appraisaldate,
    trade_offer_price: appraisal.trade,
    target_retail: appraisal.targetRetail,
    advancedBid: appraisal.advanceBid ?? 0,
    userOfferPrice: appraisal.user_offer_price,
    isLowMIleage: appraisal.lowMileage,
    isInHVMS: appraisal.hvms_report_url ? 1 : 0,
    badVhr: appraisal.hasBadVhr,
    cross_shop: isKnownVehicle ? 1 : 0,
    image: cover?.thum_img ?? null,
  };
}

/**
 * Copied under their own names. `as const` keeps the literal names, from which pick derives the
 * type of the row.
 */
const COPIED = [
  'id',
  'type',
  'status',
  'archived',
  'isStartedAppraisal',
  'vin',
  'generatedVin',
  'appraisal_disposition',
  'appraisal_status',
  'appraisal_origin',
  'attribution_source',
  'source',
  'sourceLogo',
  'serviceLane',
  'service_date',
  'service_order_number',
  'service_reason',
  'updated',
  'pricingType',
  'trade',
  'market',
  'is_acquired',
  'purchase_price',
  'tags',
  'carfax_icon',
  'carproofUrl',
  'autocheck_status',
  'kestrin_status',
  'pushedToCrm',
  'pushedToIas',
  'pushedToVauto',
  'voi',
  'isOptin',
  'isConquested',
  'logistic_status',
] as const satisfies (keyof StoredAppraisal)[];

const ROLES: Record<number, string> = {
  1: 'super admin',
  2: 'acquisition manager',
  3: 'acquisition user',
  4: 'sales manager',
  5: 'BDC manager',
  6: 'basic user',
  8: 'basic admin',
};

/** In the reader's language. */
export function ageOf(
  world: World,
  { appraisaldate }: StoredAppraisal,
  language: LanguageId,
): string {
  // Three days read `3d`, or `3 j` in French. A date in the future or a missing one reads as
  // today, since neither gives a number above 0.
  const days = daysSince(world, appraisaldate);
  if (language === LanguageId.FRENCH) return days > 0 ? `${days} j` : 'auj.';
  return days > 0 ? `${days}d` : 'today';
}

/** Whole days since it was created, by the users' calendar. */
function daysSince(world: World, date: string | null | undefined): number {
  const today = Date.parse(stamp(world).slice(0, 10));
  // The divisor is a day in milliseconds. A missing date gives NaN.
  return Math.round((today - Date.parse(date ?? '')) / 86_400_000);
}

const pick = <T extends object, Name extends keyof T>(row: T, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, row[name]])) as Pick<T, Name>;
