/*
 * Answers questions about a single vehicle: which trims fit its number, what it is worth, and what
 * the report providers know of it. Prices start from a trim, found by trimOf, and a market, taken
 * from a dealer or, for factory data, from the whole country. The report routes instead start from
 * historyOf and shape the same history to suit each provider. Nothing here changes stored data.
 */
import { done, notFound, undone } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { findTrim, type Trim } from '../seeds/catalogue.ts';
import { tradeDeskNotes } from '../seeds/chat.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import { autocheckStatus, carfaxIcon, historyOf, isBad, reportPage } from '../seeds/histories.ts';
import {
  UNITED_STATES,
  claimAdjustment,
  marketOf,
  odometerAdjustment,
  tradeValue,
  valuationOf,
} from '../seeds/vehicles.ts';
import { decodeVin, trimRecord } from '../seeds/vins.ts';

/** Tolvan: one vehicle, what it is worth and what the report providers say of it. */

export default routes({
  'GET /tolvan/vehicleByVIN/:vin': ({ params }) => {
    const trims = decodeVin(params.vin);
    // A number can fit several trims, and the answer lists them all; an empty list becomes a not
    // found answer.
    if (!trims.length) throw notFound(`No vehicle has the number ${params.vin}.`);
    return trims.map(({ trim, isSelected }) => ({ ...trimRecord(trim), isSelected }));
  },

  'GET /tolvan/vehicle/:gid': (call) => valuation(call, null),
  'GET /tolvan/vehicle/:gid/:vin': (call) => valuation(call, call.params.vin),

  'GET /tolvan/vehicle/:gid/mileage/:reading': (call) =>
    odometerAdjustment(trimOf(call), marketOf(call.dealer), Number(call.params.reading)),

  'GET /tolvan/vehicle/:gid/condition/vhr/:claim': (call) => ({
    adjustment: claimAdjustment(trimOf(call), marketOf(call.dealer), Number(call.params.claim)),
  }),

  // Its worth over the last two years, month by month.
  'GET /tolvan/vehicleHistory/:gid': (call) => {
    const worth = tradeValue(trimOf(call), marketOf(call.dealer));
    const now = new Date();
    return {
      vehicle: Array.from({ length: 24 }, (_, index) => {
        // Month numbers below zero roll back into earlier years. Using day 1 avoids skipping a
        // short month when today is the 31st.
        const month = new Date(now.getFullYear(), now.getMonth() - 23 + index, 1);
        // The oldest month comes first, and each step back adds 1.1 percent of today's worth. With
        // a worth of 10000 the list starts at 12530 and ends at 10000.
        return [month.getTime(), Math.round(worth * (1 + (23 - index) * 0.011))];
      }),
    };
  },

  'GET /tolvan/chromedata/:vin': ({ params }) => {
    // Only the first trim that fits is used here, even when the number fits several.
    const decoded = decodeVin(params.vin)[0];
    if (!decoded) return undone('No factory data for this vehicle.');
    const { vacs, includes } = valuationOf(decoded.trim, UNITED_STATES);
    const fitted = (vacs ?? []).filter(({ inc }) => inc).map(({ desc }) => ({ description: desc }));
    const standard = (includes ?? '').split(', ').map((description) => ({ description }));
    return done({
      VehicleDescription: {
        // A single option comes without its list.
        factoryOption: fitted.length === 1 ? fitted[0] : fitted,
        standard,
      },
    });
  },

  'GET /tolvan/carfax/:vin': ({ params, user }) => {
    const history = historyOf(params.vin);
    // A user without a connected account gets the grey icon and no report data. The connected flag
    // is set by the account page in vexa-pages.ts.
    if (!user.profile.carfax_connected) {
      return { status: 0, carfaxIcon: 'CF_GRAY', description: 'CF_DESCR_LOGIN', vhrStatus: null };
    }
    const page = reportPage('CARFAX', params.vin, history);
    return {
      status: 0,
      carfaxIcon: carfaxIcon(history),
      description: history.isKnown ? 'CF_DESCR_REPORT' : 'CF_DESCR_NONE',
      vhrStatus: history.isKnown ? (isBad(history) ? 2 : 0) : null,
      data: {
        carfax_html: page,
        carfax_snapshot: page,
        carfax_valid: history.isKnown ? 1 : 0,
      },
    };
  },

  'GET /tolvan/autocheck/:vin': ({ params }) => {
    const history = historyOf(params.vin);
    return {
      status: 0,
      vhrStatus: autocheckStatus(history),
      isBuyBackChecked: history.wasBoughtBack ? 1 : 0,
      origOwner: history.isKnown ? (history.owners === 1 ? 1 : 0) : null,
      data: {
        message: reportPage('AutoCheck', params.vin, history),
        autocheck_valid: history.isKnown ? 1 : 0,
        mileage: history.lastReading,
      },
    };
  },

  'GET /tolvan/carproofReport/:vin': ({ params, url }) => {
    const history = historyOf(params.vin);
    // Only a known history gets an address, since this answer links to the report instead of
    // containing it.
    if (!history.isKnown) return undone('No report for this vehicle.');
    return done({ url: `${url.origin}/outside/carfax-canada/${params.vin}` });
  },
});

/**
 * Throws rather than returning nothing, so callers can use the trim without a check.
 */
function trimOf(call: Call<'gid'>): Trim {
  const trim = findTrim(call.params.gid);
  if (!trim) throw notFound('Unknown vehicle.');
  return trim;
}

/** An appraisal has the prices of its own dealership, whoever reads it. */
function valuingDealer({ world, query, dealer }: Call): Dealer {
  // A missing apprid turns into 0. When no appraisal or no dealer of it is found, the caller's own
  // dealer sets the prices.
  const appraisal = world.use(appraisals).get(Number(query.get('apprid')));
  return world.use(dealers).get(appraisal?.dealerId) ?? dealer;
}

/**
 * Desk notes for this VIN are added after the valuation's own adjustments, in a new list, so the
 * list from valuationOf is left as it was. Without a VIN the comparison is with null, so notes on
 * a particular VIN stay out. A missing damage claim counts as 0.
 */
function valuation(call: Call<'gid'>, vin: string | null) {
  const trim = trimOf(call);
  const market = marketOf(valuingDealer(call));
  const claim = Number(call.query.get('vhr_damage'));
  const valued = valuationOf(trim, market, vin);
  const notes = call.world.use(tradeDeskNotes).filter((note) => note.vin === vin);
  return {
    ...valued,
    trade_desk_adjustments: [...(valued.trade_desk_adjustments ?? []), ...notes],
    vhr_adjustments: { adjustment: claimAdjustment(trim, market, claim) },
  };
}
