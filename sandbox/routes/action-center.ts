/*
 * Fills a dashboard by asking the lists that exist elsewhere and counting or grouping what they
 * return. A request is narrowed to the dealership in its dealerIds, then turned by asked into a
 * derived call that carries the query of the wanted list. Most charts start from recent, the
 * visible appraisals that the default list filters let through, and split them by source,
 * appraiser or stage. Whether an appraisal was acquired is decided by its id being in the
 * acquisitions list.
 */
import { MaOfferStates } from '../../src/app/trade/automated-offers/model/codes.ts';
import {
  APPRAISAL_DISPOSITION,
  AppraisalOrigin,
  AppraisalOutcome,
} from '../../src/app/vehicle/record/model/codes.ts';
import { forbidden } from '../core/answers.ts';
import { findRows, visibleAppraisals, visibleDealers } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import type { Page } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { dealers } from '../seeds/dealers.ts';
import { customerInvitations } from '../seeds/driveway.ts';
import { people } from '../seeds/people.ts';
import inventory from './inventory-pricing.ts';
import automation from './marketplace-automation.ts';

/** Tolvan: what is left to do at a dealership, and how it did in the last 30 days. */

export default routes({
  /** Each count is what the list behind it shows. */
  'GET /tolvan/quorprice/todolist/all': (call) => {
    const { user } = call;
    // Later filters win over the defaults, so an entry can replace the time span or any other
    // default.
    const list = (listType: string, filters: Query = {}) =>
      findRows(asked(call, { listType, ...LIST_DEFAULTS, ...filters })).length;
    const lot = (filters: Query) =>
      count(call, inventory, '/inventory/items/', { status: 'current', ...filters });
    const offers = (state: string) =>
      count(call, automation, '/marketplace/automation/selling/', { state });
    const prospect = APPRAISAL_DISPOSITION.Prospect;
    // Shared by three of the counts below, which differ in the list they ask or in the sales
    // person they add.
    const open = { appraisalDisposition: prospect, appraisalStatus: AppraisalOutcome.OPEN };

    return {
      needs_assignment: list('prospects', open),
      assigned_to_me: list('active', { ...open, salesPersonId: user.profile.id }),
      service_drive: list('serviceDrive'),
      pending: list('active', {
        appraisalDisposition: prospect,
        appraisalStatus: AppraisalOutcome.PENDING,
      }),
      open: list('active', open),
      acquired_last_30: acquisitions(call).length,
      driveway_appraisal: sentInvitations(call),
      needs_photos: lot({ image_status: 1 }),
      doi_45: lot({ dom: '60,75,90,105,120,135' }),
      trending: lot({ mds: '15,30,45' }),
      pending_new_offer: list('offers'),
      accept_offers: offers(MaOfferStates.PENDING),
      inspect: offers(MaOfferStates.ACCEPTED),
      manual_bid_overbid: count(call, automation, '/marketplace/automation/direct/'),
    };
  },

  'GET /tolvan/quorprice/chart/funnel/lead': (call) => {
    // Leads are the recent appraisals that nobody has started yet.
    const leads = recent(call).filter(({ isStartedAppraisal }) => !isStartedAppraisal);
    const isFollowedUp = ({ appraisal_status }: StoredAppraisal) => !!appraisal_status;
    return funnel(leads, LEAD_TYPES, {
      leadSent: () => true,
      followedUp: isFollowedUp,
      acquired: acquiredTest(call),
    });
  },

  'GET /tolvan/quorprice/chart/funnel/appraisal': (call) =>
    funnel(recent(call), APPRAISAL_TYPES, {
      appraisalStarted: () => true,
      acquired: acquiredTest(call),
    }),

  'GET /tolvan/quorprice/chart/funnel/obd': (call) => {
    // Takes scoped and not recent, because a chart of twelve months can't be drawn from the
    // default time span.
    const scans = scoped(call).filter(isScanned);
    // Characters 5 and 6 of the date are its month: "03" becomes 3 and matches index 2. The year
    // isn't looked at, so the same month of different years adds up.
    const ofMonth = (month: number) =>
      scans.filter(({ appraisaldate }) => Number(appraisaldate?.slice(5, 7)) === month + 1).length;
    const series = (valueOf: (month: number) => number) =>
      Object.fromEntries(MONTHS.map((name, month) => [name, { value: valueOf(month) }]));
    return {
      series: {
        avgUnits: series((month) => Math.round(ofMonth(month) * 0.7) + 4),
        avgSavings: series((month) => (Math.round(ofMonth(month) * 0.7) + 4) * SAVED_BY_SCAN),
        yourUnits: series(ofMonth),
        yourSavings: series((month) => ofMonth(month) * SAVED_BY_SCAN),
      },
    };
  },

  'GET /tolvan/quorprice/chart/appraisals/bysource': (call) => {
    // Made once per request, since making the test runs the whole acquisitions list. Calling
    // acquiredTest inside the loop would repeat that for each group.
    const isAcquired = acquiredTest(call);
    const winRate = (type: string, group: StoredAppraisal[]) => {
      const acquired = group.filter(isAcquired).length;
      return { type, appraisals: group.length, acquired, winRate: percent(acquired, group.length) };
    };
    // Two levels: the three source groups first, then the single sources within each. The showroom
    // has no second level.
    return grouped(recent(call), sourceGroup).map(([type, group]) => ({
      ...winRate(type, group),
      details:
        type === 'showroom'
          ? []
          : grouped(group, sourceOf).map(([name, one]) => winRate(name, one)),
    }));
  },

  'GET /tolvan/quorprice/chart/obdscans/bysource': (call) =>
    grouped(recent(call), sourceGroup).map(([type, group]) => {
      const obdScans = group.filter(isScanned).length;
      return {
        type,
        appraisals: group.length,
        obdScans,
        efficiency: percent(obdScans, group.length),
        savings: obdScans * SAVED_BY_SCAN,
      };
    }),

  'GET /tolvan/quorprice/chart/appraisals/bysalesperson': (call) => {
    const isAcquired = acquiredTest(call);
    // Groups by user_id, which is the id of a profile and not of a person, as the lookup below
    // shows. If no person matches, the row stays and has no appraiser name.
    return grouped(recent(call), ({ user_id }) => String(user_id)).map(([id, group]) => {
      // A share of this appraiser's own appraisals, not of the dealership's. The test may return
      // any value, and what counts is whether it is truthy.
      const share = (test: (one: StoredAppraisal) => unknown) =>
        percent(group.filter(test).length, group.length);
      const person = call.world.use(people).find(({ profile }) => String(profile.id) === id);
      return {
        appraiser: person?.profile.contact_name,
        appraisals: group.length,
        percentOfTotalAppraisals: share(isAcquired),
        obdScanned: share(isScanned),
        colorSelected: share(({ color }) => color),
        '11OrMorePhotos': share(({ vehicle_images }) => vehicle_images.length >= 11),
        treadDepth: share(({ isDetailedCondition }) => isDetailedCondition),
        vhrEnabled: !!person?.profile.carfax_connected,
      };
    });
  },
});

type Query = Record<string, string | number>;
/**
 * Borrowed from the inventory routes. The automation routes are passed to count as well, so they
 * have to fit this type.
 */
type Routes = typeof inventory;

/** What the appraisal lists filter by unless the user changes it. */
const LIST_DEFAULTS = { timeSelect: 'LAST_30_DAYS', lumbra: 'true' };
/** In the currency of whoever asks, also of scans in the other country. */
const SAVED_BY_SCAN = 185;
/**
 * The position is the month's number less one, which the scan chart relies on. This and the other
 * constants down here get their values after the route table is built, so only code that runs
 * later, such as a handler, may read them.
 */
const MONTHS = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');

/** The dealership that the dashboards are narrowed to. */
function chosenDealer(call: Call): number | null {
  // A missing value gives 0 and text gives NaN. Both count as no choice and end as null, while a
  // dealership outside the user's view is refused.
  const id = Number(call.query.get('dealerIds'));
  if (id && !visibleDealers(call).includes(id)) throw forbidden();
  return id || null;
}

/** The same call with another query, as somebody at the chosen dealership would send it. */
function asked(call: Call, query: Query): Call {
  // Read from the original call. The derived one has no dealerIds, so handing it to chosenDealer
  // again would lose the choice.
  const dealerId = chosenDealer(call);
  const entries = Object.entries(dealerId ? { ...query, dealer_id: dealerId } : query);
  // The new object inherits from the call, so world, user and the rest are read through it, and
  // only query and dealer are replaced. The original stays as it was for the next count.
  return Object.create(call, {
    query: { value: new URLSearchParams(entries.map(([name, value]) => [name, String(value)])) },
    dealer: { value: call.world.use(dealers).get(dealerId) ?? call.dealer },
  }) as Call;
}

/** Nothing where the dealership doesn't have the area: then there is no such to-do. */
function count(call: Call, area: Routes, path: string, query: Query = {}): number | null {
  try {
    // A path that isn't in the table gives undefined, and reading count from it throws, which also
    // ends as null. The catch would swallow a forbidden dealership too, but in the to-do answer a
    // list count comes first and refuses it there.
    return (area[`GET /brontide/api${path}`]?.(asked(call, query)) as Page<unknown>).count;
  } catch {
    return null;
  }
}

/** Those with a link alone stay out of the list. */
function sentInvitations(call: Call): number {
  // Falls back to the caller's own dealership, whereas scoped falls back to everything visible.
  const dealerId = chosenDealer(call) ?? call.dealer.id;
  return call.world
    .use(customerInvitations)
    .filter(({ dealer_id, last_sent_at }) => dealer_id === dealerId && !!last_sent_at).length;
}

/** All that the user sees, as in the lists, unless a dealership is chosen. */
function scoped(call: Call): StoredAppraisal[] {
  const dealerId = chosenDealer(call);
  return visibleAppraisals(call).filter((one) => !dealerId || one.dealerId === dealerId);
}

/**
 * The list rows serve only for their ids. The charts need fields of the stored appraisals, so
 * those are filtered by the ids instead of using the rows.
 */
const recent = (call: Call): StoredAppraisal[] =>
  scoped(call).filter(isAmong(findRows(asked(call, { listType: 'all', ...LIST_DEFAULTS }))));

const acquisitions = (call: Call): { id: number }[] =>
  findRows(
    asked(call, {
      listType: 'active',
      ...LIST_DEFAULTS,
      appraisalDisposition: APPRAISAL_DISPOSITION.Acquisition,
    }),
  );

const acquiredTest = (call: Call): Test => isAmong(acquisitions(call));

/**
 * The set is built once and kept by the returned test, so each check is a single lookup.
 */
function isAmong(rows: { id: number }[]): Test {
  const ids = new Set(rows.map(({ id }) => id));
  return ({ id }) => ids.has(id);
}

/**
 * Null stands for an appraisal without a scan. Any other status counts, whatever it says.
 */
const isScanned = ({ kestrin_status }: StoredAppraisal) => kestrin_status !== null;
const sourceOf = ({ attribution_source, source }: StoredAppraisal) =>
  attribution_source ?? source ?? 'other';

/**
 * The order decides: an appraisal from the service lane counts as service_drive even if it was
 * started in the showroom. What fits neither test is an online lead.
 */
function sourceGroup(appraisal: StoredAppraisal): string {
  if (appraisal.serviceLane) return 'service_drive';
  if (appraisal.appraisal_origin === AppraisalOrigin.START_APPRAISAL) return 'showroom';
  return 'online_leads';
}

/** By the size of the groups. */
function grouped(rows: StoredAppraisal[], nameOf: (row: StoredAppraisal) => string) {
  // Groups of equal size stay in the order in which their names first appear, because the sort is
  // stable.
  return [...new Set(rows.map(nameOf))]
    .map((name) => [name, rows.filter((row) => nameOf(row) === name)] as const)
    .sort(([, a], [, b]) => b.length - a.length);
}

/**
 * Rounds to two decimals: 1 of 3 becomes 3333 and then 33.33. An empty whole gives 0 instead of
 * NaN.
 */
const percent = (part: number, whole: number): number =>
  whole ? Math.round((part / whole) * 10_000) / 100 : 0;

type Test = (appraisal: StoredAppraisal) => boolean;

/**
 * Translates the source groups into the names this chart uses. sourceGroup returns one value per
 * appraisal, so a lead lands in exactly one type and the types add up to the stage.
 */
const LEAD_TYPES: Record<string, Test> = {
  thirdParty: (one) => sourceGroup(one) === 'online_leads',
  dealerWebsite: (one) => sourceGroup(one) === 'showroom',
  serviceDrive: (one) => sourceGroup(one) === 'service_drive',
};
/**
 * The same three groups under other names, here with the service drive shown as auction.
 */
const APPRAISAL_TYPES: Record<string, Test> = {
  auction: (one) => sourceGroup(one) === 'service_drive',
  drivewayAppraisal: (one) => sourceGroup(one) === 'online_leads',
  showroom: (one) => sourceGroup(one) === 'showroom',
};

/**
 * Each stage tests all rows by itself and doesn't build on the stage before, so a lead acquired
 * without a status counts as acquired but not as followed up. The series split each stage by type,
 * and the kpis give its units and total.
 */
function funnel(
  rows: StoredAppraisal[],
  types: Record<string, Test>,
  stages: Record<string, Test>,
) {
  // A trade value that is missing or not a number adds 0, so one bad row can't turn the total into
  // NaN.
  const sum = (group: StoredAppraisal[]) =>
    group.reduce((total, { trade }) => total + (Number(trade) || 0), 0);
  const each = <T>(valueOf: (stage: Test) => T) =>
    Object.fromEntries(Object.entries(stages).map(([name, stage]) => [name, valueOf(stage)]));
  return {
    series: each((stage) =>
      Object.fromEntries(
        Object.entries(types).map(([name, type]) => [
          name,
          { value: rows.filter((row) => stage(row) && type(row)).length },
        ]),
      ),
    ),
    kpis: each((stage) => {
      const group = rows.filter(stage);
      return { units: group.length, total: sum(group) };
    }),
  };
}
