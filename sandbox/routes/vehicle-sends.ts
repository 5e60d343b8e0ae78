/*
 * Marks appraisals as sent to outside services, orders transport for them and handles trade desk
 * offers. The plain sends share send, which finds the appraisal, checks for a price, sets the mark
 * and only then builds the answer. Routes whose refusal has another shape call hasPrice
 * themselves. Transport orders and requests for a trade desk code go through without looking at
 * the price, but accepting an offer needs one. The marks stay on the stored appraisal, where later
 * calls find them.
 */
import type { Appraisal } from '../../src/app/vehicle/record/model/appraisal.ts';
import { APPRAISAL_STATUSES } from '../../src/app/vehicle/record/model/codes.ts';
import { done, reply, undone } from '../core/answers.ts';
import { appraisalOf } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { daysFromNow, stamp } from '../core/dates.ts';
import { search } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';

/**
 * Tolvan: vehicles that go on to outside services and to the trade desk. Each send leaves its mark on
 * the appraisal. A vehicle without a price is refused everywhere but at the trade desk, which finds one.
 */

const REFUSAL = 'This vehicle has no price.';

export default routes({
  'GET /tolvan/getDataAsADFFormat/:id': (call) =>
    send(call, call.params.id, { pushedToCrm: 1 }, () => done()),

  'POST /tolvan/sims/:id': (call) => {
    const appraisal = appraisalOf(call, call.params.id);
    // A missing price is answered here with a 500, unlike the other routes, and no mark is set on
    // success.
    return hasPrice(appraisal) ? done() : reply(500, undone(REFUSAL));
  },

  'POST /tolvan/ias/:id': (call) => {
    const appraisal = appraisalOf(call, call.params.id);
    // The call itself counts as done even when the vehicle is refused; the caller must read
    // amStatus to see the failure.
    if (!hasPrice(appraisal)) return done({ amStatus: 'Failed', amMessage: REFUSAL });
    appraisal.pushedToIas = 1;
    return done({ amStatus: 'Success', amMessage: '' });
  },
  'DELETE /tolvan/ias/:id': (call) => {
    // Taking a vehicle back needs no price, so it still works after the price has gone.
    appraisalOf(call, call.params.id).pushedToIas = 0;
    return done({ amStatus: 'Success', amMessage: '' });
  },

  'POST /tolvan/vauto/create/appraisal': (call) =>
    send(call, call.record()['appraisalId'], { pushedToVauto: 1 }, () => done('Created')),

  'POST /tolvan/diamarket/:id': (call) =>
    send(call, call.params.id, { pushedToDiaMarket: 1 }, () => done('Listed')),
  'DELETE /tolvan/diamarket/:id': (call) => {
    appraisalOf(call, call.params.id).pushedToDiaMarket = 0;
    return done('Removed');
  },

  'POST /tolvan/pushtohvms/:id': (call) => {
    const hvms_report_url = `${call.url.origin}/outside/hvms-report/${call.params.id}`;
    const answer = send(call, call.params.id, { hvms_report_url }, () => done());
    return 'data' in answer ? { ...answer, message: 'Sent' } : answer;
  },

  'POST /tolvan/logistics/order': (call) => {
    const { appraisalId } = call.record<{ appraisalId: number }>();
    const appraisal = appraisalOf(call, appraisalId);
    const links = {
      logistics_order_url: `${call.url.origin}/outside/transport-order`,
      logistics_widget_url: `${call.url.origin}/outside/transport-widget`,
    };
    // The links are kept on the appraisal and also returned; the status is only stored.
    Object.assign(appraisal, links, { logistic_status: 10 });
    return done(links);
  },

  'POST /tolvan/logistics/locations': (call) =>
    done(search(LOCATIONS, call.record<{ filter: string }>().filter ?? null, ['name', 'city'])),

  'GET /tolvan/dropofflocations': () =>
    LOCATIONS.slice(0, 3).map(({ id, name, address1, city, state }) => ({
      id,
      name,
      address: `${address1}, ${city}, ${state.name}`,
    })),

  // Only an offer that is asked for closes the record: a conversation just needs the code.
  'GET /tolvan/tradedesk/vehicle/:id': (call) => {
    const appraisal = appraisalOf(call, call.params.id);
    const offerType = call.query.get('offerType');
    // The code is made once and then kept, so asking again gives the same one. Appraisal 42 gets
    // Q200042.
    appraisal.offerCode ??= `Q${200_000 + appraisal.id}`;
    if (offerType) {
      // Asking again with an offer type starts a new three-day term and replaces the earlier type.
      Object.assign(appraisal, {
        status: APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
        offerType,
        expireDate: stamp(call.world, daysFromNow(3)),
        updated: stamp(call.world),
      });
    }
    return done({ code: appraisal.offerCode });
  },
  'PUT /tolvan/tradedesk/vehicle/:id': (call) => {
    // This never makes a code. The GET route above must have run for the appraisal first, or the
    // answer has status 1.
    const { offerCode } = appraisalOf(call, call.params.id);
    return offerCode
      ? done({ code: offerCode })
      : { status: 1, data: 'This vehicle has no offer.' };
  },

  'POST /tolvan/tradedesk/acceptoffer': (call) => {
    const { apprid, offer } = call.record<{ apprid: number; offer: number }>();
    const appraisal = appraisalOf(call, apprid);
    if (!hasPrice(appraisal)) return { status: 1, data: REFUSAL };
    // An offer left out falls back to the appraisal's own trade value, so a trade of 12500 becomes
    // the initial price. An offer of 0 is kept, since only null and undefined fall through.
    Object.assign(appraisal, {
      status: APPRAISAL_STATUSES.ACCEPTED,
      offer_accepted: 1,
      dealerAccepted: 1,
      initial_offer_price: offer ?? appraisal.trade,
      updated: stamp(call.world),
    });
    return done('Accepted');
  },
});

/**
 * A missing trade value counts as 0, and 0 is no price.
 */
const hasPrice = ({ trade }: Appraisal): boolean => (trade ?? 0) > 0;

/**
 * The answer is passed as a function so that it is built only after the mark is set. A refusal
 * changes nothing on the appraisal and carries its text in both data and message.
 */
function send(
  call: Call,
  id: unknown,
  mark: Partial<StoredAppraisal>,
  answer: () => { status: number; data: unknown },
) {
  const appraisal = appraisalOf(call, id);
  if (!hasPrice(appraisal)) return { status: 1, data: REFUSAL, message: REFUSAL };
  Object.assign(appraisal, mark);
  return answer();
}

/**
 * The state is fixed, so a location elsewhere would need it as a parameter. The id also goes into
 * the contact address and should stay unique.
 */
const place = (
  id: number,
  name: string,
  address1: string,
  city: string,
  postal_code: string,
  phone: string,
) => ({
  id,
  name,
  address1,
  city,
  state: { id: 36, name: 'Ohio' },
  postal_code,
  contact_email: `gate-${id}@transport.test`,
  phone,
});

const LOCATIONS = [
  place(1, 'Columbus Vehicle Center', '3905 Jackson Pike', 'Grove City', '43123', '6145550301'),
  place(2, 'Dayton Yard', '1200 Stanley Ave', 'Dayton', '45404', '9375550302'),
  place(3, 'Cincinnati Reception', '4969 Muhlhauser Rd', 'Hamilton', '45011', '5135550303'),
  place(4, 'Cleveland East Lot', '7700 First Pl', 'Bedford', '44146', '4405550304'),
];
