import type {
  RecommendedSellItem,
  StatsByKind,
} from '../../src/app/dashboards/classic/store/dashboard-state.ts';
import type { PlotReply } from '../../src/app/dashboards/classic/store/inventory-plot.ts';
import { APPRAISAL_STATUSES, AppraisalOutcome } from '../../src/app/vehicle/record/model/codes.ts';
import { forbidden, refuse } from '../core/answers.ts';
import { visibleAppraisals } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { daysFromNow, stamp } from '../core/dates.ts';
import { range } from '../core/numbers.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { inventoryItems } from '../seeds/inventory-pricing.ts';
import { stock, type StockVehicle } from '../seeds/stock.ts';

/** What the older dashboard asks Tolvan and the Brontide API. */

const DAY = 86_400_000;
const WEEK = 7 * DAY;
const DAY_GROUPS = [15, 30, 45, 60, 75, 90, 105, 120];
const PRICE_GROUPS = [85, 90, 95, 100, 105, 110, 115, 120];

export default routes({
  'GET /tolvan/frontdashboard': (call) => {
    const kind = call.query.get('kind') as keyof StatsByKind;
    if (!(kind in STATS)) throw refuse(400, { message: 'Unknown kind.' });
    return STATS[kind](call);
  },

  'GET /brontide/api/nimbrel-dealer/:id/inventory/plot/days-in-inventory/': (call) => {
    const isSold = call.query.get('status') === 'sold';
    return plotByMake(lot(call, isSold), (one) => daysOnLot(one, Date.now()), DAY_GROUPS);
  },

  'GET /brontide/api/nimbrel-dealer/:id/inventory/plot/market-day-supply/': (call) => {
    const items = call.world.use(inventoryItems);
    return plotByMake(lot(call), ({ id }) => items.get(id)?.mds ?? 0, DAY_GROUPS);
  },

  'GET /brontide/api/nimbrel-dealer/:id/inventory/plot/price-to-market/': (call) => {
    const items = call.world.use(inventoryItems);
    return plotByMake(lot(call), ({ id }) => items.get(id)?.ptm ?? 100, PRICE_GROUPS);
  },

  'GET /brontide/api/nimbrel-dealer/:id/inventory/plot/days-in-inventory/trend/': (
    call,
  ): PlotReply => {
    const all = [...lot(call), ...lot(call, true)];
    const start = Date.parse(call.query.get('trend_start') ?? '');
    const stop = Date.parse(call.query.get('trend_stop') ?? '');
    return {
      plot_data: range(0, Math.floor((stop - start) / WEEK) - 1).map((week) => {
        const moment = start + week * WEEK;
        const there = all.filter(
          ({ arrived, sold }) =>
            Date.parse(arrived) <= moment && (!sold || Date.parse(sold) > moment),
        );
        const counts = countGroups(there, (one) => daysOnLot(one, moment), DAY_GROUPS);
        const weeksAgo = Math.floor((Date.now() - moment) / WEEK);
        return [
          new Date(moment).toISOString().slice(0, 10),
          ...counts.map((count, group) => count + forgotten(weeksAgo, group)),
        ];
      }),
    };
  },

  'GET /brontide/api/nimbrel-dealer/:id/inventory/recommend-sell/': (
    call,
  ): RecommendedSellItem[] => {
    const { world, query, url } = call;
    return lot(call)
      .sort((a, b) => a.arrived.localeCompare(b.arrived))
      .slice(0, Number(query.get('count')) || 10)
      .map((vehicle) => {
        const { gid, color, id } = vehicle;
        const hasPhoto = !!world.use(inventoryItems).get(id)?.image_count;
        const photo = `${url.origin}/photos/cars/${findTrim(gid)?.model.body}/${color}/side.svg`;
        return {
          photo: hasPhoto ? photo : null,
          year: vehicle.year,
          make: vehicle.make,
          model: vehicle.model,
          style: vehicle.style,
          vin: vehicle.vin,
          stock_number: vehicle.stock_number,
          appraisal_id: vehicle.appraisal_id,
        };
      });
  },
});

/** The dealership asks for itself only. */
function lot({ world, dealer, params }: Call<'id'>, isSold = false): StockVehicle[] {
  if (params.id !== String(dealer.id)) throw forbidden();
  return world
    .use(stock)
    .filter(({ dealer_id, sold }) => dealer_id === dealer.id && !!sold === isSold);
}

/** To a tenth, as the list has it: a cell must count what the list behind it shows. */
function daysOnLot({ arrived, sold }: StockVehicle, now: number): number {
  const until = sold ? Math.min(now, Date.parse(sold)) : now;
  return Math.round(((until - Date.parse(arrived)) / DAY) * 10) / 10;
}

/** One group for each upper end, and one for what lies beyond them. */
function countGroups(
  rows: StockVehicle[],
  valueOf: (row: StockVehicle) => number,
  ends: number[],
): number[] {
  const counts = Array.from<number>({ length: ends.length + 1 }).fill(0);
  for (const row of rows) {
    const found = ends.findIndex((end) => valueOf(row) <= end);
    const group = found < 0 ? ends.length : found;
    counts[group] = (counts[group] ?? 0) + 1;
  }
  return counts;
}

/** Vehicles that stood there then and were sold so long ago that the lot has no record of them. */
const forgotten = (weeksAgo: number, group: number): number =>
  Math.round((weeksAgo * (6 + ((weeksAgo * 7 + group) % 3))) / (2 + group * 2));

/** The makes with the most vehicles first. */
function plotByMake(
  rows: StockVehicle[],
  valueOf: (row: StockVehicle) => number,
  ends: number[],
): PlotReply {
  const makes = [...new Set(rows.map(({ make }) => make))];
  return {
    plot_data: makes
      .map((make) => ({ make, own: rows.filter((row) => row.make === make) }))
      .sort((a, b) => b.own.length - a.own.length || a.make.localeCompare(b.make))
      .map(({ make, own }) => [make, ...countGroups(own, valueOf, ends)]),
  };
}

// Figures of the last 30 days

type Test = (appraisal: StoredAppraisal) => unknown;

function recent(call: Call, isMeant: Test): { now: StoredAppraisal[]; percentage: number } {
  const own = visibleAppraisals(call).filter(
    (one) => one.dealerId === call.dealer.id && isMeant(one),
  );
  const since = (days: number) => stamp(call.world, daysFromNow(-days)).slice(0, 10);
  const between = (first: string, end = '9') =>
    own.filter(({ appraisaldate: date }) => !!date && date >= first && date < end);
  const now = between(since(30));
  return { now, percentage: changeOf(now.length, between(since(60), since(30)).length) };
}

/** In percent, with half a point at most. */
const changeOf = (now: number, before: number): number =>
  before ? Math.round(((now - before) / before) * 200) / 2 : 0;

const isStarted: Test = ({ isStartedAppraisal }) => isStartedAppraisal;
const isLead: Test = (one) => !isStarted(one);

const OFFERS: unknown[] = [
  APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
  APPRAISAL_STATUSES.DEALER_REVIEW,
  APPRAISAL_STATUSES.ACCEPTED,
];
const isOffer: Test = ({ status }) => OFFERS.includes(status);

const STATS: { [Kind in keyof StatsByKind]: (call: Call) => StatsByKind[Kind] } = {
  prospects: (call) => {
    const { now, percentage } = recent(call, isLead);
    const all = recent(call, () => true).now.length;
    const website = now.filter(({ serviceLane, voi }) => !serviceLane && voi).length;
    return {
      data: {
        count: now.length,
        percentage,
        lookToBook: Math.round((now.length / (all || 1)) * 100),
        dealer_website: website,
        dealer_source: now.length - website,
      },
    };
  },
  appraisals: (call) => {
    const { now, percentage } = recent(call, isStarted);
    const count = (test: Test) => now.filter(test).length;
    const offer = count(isOffer);
    const service_lane = count((one) => !isOffer(one) && one.serviceLane);
    const estimate = count((one) => !isOffer(one) && !one.serviceLane && one.user_offer_price);
    return {
      data: {
        count: now.length,
        percentage,
        won: count(({ appraisal_status }) => appraisal_status === AppraisalOutcome.WON),
        lost: count(({ appraisal_status }) => appraisal_status === AppraisalOutcome.LOST),
        offer,
        estimate,
        service_lane,
        dealer_appraisals: now.length - offer - estimate - service_lane,
      },
    };
  },
  inventory: ({ world, dealer }) => {
    const own = world.use(stock).filter(({ dealer_id }) => dealer_id === dealer.id);
    const at = (moment: number) =>
      own.filter(
        ({ arrived, sold }) =>
          Date.parse(arrived) <= moment && (!sold || Date.parse(sold) > moment),
      );
    const now = at(Date.now());
    const young = now.filter((one) => daysOnLot(one, Date.now()) < 60).length;
    return {
      count: now.length,
      change_30: changeOf(now.length, at(Date.now() - 30 * DAY).length),
      need_appraisals: now.filter(({ appraisal_id }) => !appraisal_id).length,
      dii_under_60: young,
      dii_over_60: now.length - young,
    };
  },
  offers: (call) => {
    const { now, percentage } = recent(call, isOffer);
    const sold = now.filter(({ status }) => status === APPRAISAL_STATUSES.ACCEPTED).length;
    return { data: { count: now.length, percentage, sold, pending: now.length - sold } };
  },
};
