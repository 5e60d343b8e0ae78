/*
 * Answers the requests around lists of appraisals: the rows and their count, lookups by vehicle,
 * changes to many appraisals at once, and the users, dealers, groups and years that filters offer.
 * Rows and count both come from `findRows`, so they agree for the same query. The other reads
 * start from `visibleAppraisals` or `visibleDealers` and then narrow and reshape what these
 * return. Archiving, unarchiving and expiring share `changeAll`, which writes to the appraisals
 * themselves.
 */
import { APPRAISAL_STATUSES } from '../../src/app/vehicle/record/model/codes.ts';
import { done } from '../core/answers.ts';
import {
  ageOf,
  appraisalOf,
  countLists,
  findRows,
  visibleAppraisals,
  visibleDealers,
} from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { stamp } from '../core/dates.ts';
import { search } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { dealers } from '../seeds/dealers.ts';
import { people, type Person } from '../seeds/people.ts';

/**
 * Tolvan: lists of appraisals, and whom and what their filters offer. Rows and count take the same
 * query: each field of the list's filter record under its own name, lists with commas, and
 * `listType`, `sort_col` (a path into the row), `sort_dir`, `start` and `length`.
 */

export default routes({
  'GET /tolvan/api/brontide/reporting/appraisals': (call) => {
    // A missing or unreadable number falls back to the default, and so does a `length` of 0, which
    // becomes 50. With `start=100&length=25` the slice runs from row 100 up to, but not including,
    // row 125.
    const start = Number(call.query.get('start')) || 0;
    const length = Number(call.query.get('length')) || 50;
    return { data: findRows(call).slice(start, start + length) };
  },

  'GET /tolvan/api/brontide/count/appraisals': (call) => ({
    recordsFiltered: findRows(call).length,
  }),

  'GET /tolvan/dashboard': countLists,

  'GET /tolvan/api/brontide/reporting/appraisals/related/:vin': (call) => ({
    data: ofVehicle(call, call.params.vin).map((one) => ({
      id: one.id,
      appraisalDate: one.appraisaldate,
      expire_date: one.expireDate,
      isStartedAppraisal: one.isStartedAppraisal,
      consumer: { firstName: one.firstname, lastName: one.lastname },
    })),
  }),

  'GET /tolvan/api/brontide/reporting/appraisals/search/:text': (call) => ({
    data: ofVehicle(call, call.params.text).map((one) => toCard(call, one)),
  }),

  'GET /tolvan/scanDataByVin/:text': (call) => ({
    data: ofVehicle(call, call.params.text).map((one) => toCard(call, one)),
  }),

  'POST /tolvan/reporting/appraisals/archive': (call) => changeAll(call, { archived: 1 }),
  'POST /tolvan/reporting/appraisals/unarchive': (call) => changeAll(call, { archived: 0 }),
  'POST /tolvan/reporting/appraisals/expire': (call) => {
    // With a date, say 2024-05-01, the appraisals get `2024-05-01 00:00:00` as their expiry and
    // keep their status. Without one they are expired at once by status and flag, and `expireDate`
    // stays as it was.
    const date = call.record<{ date: string | null }>().date;
    return changeAll(
      call,
      date
        ? { expireDate: `${date} 00:00:00` }
        : { status: APPRAISAL_STATUSES.EXPIRED, offerExpired: 1 },
    );
  },

  'GET /tolvan/appraisal/list/years': (call) =>
    [...new Set(visibleAppraisals(call).map(({ year }) => Number(year)))]
      .sort((a, b) => a - b)
      .map((year) => ({ year })),

  // Names as people typed them, and one entry that is none.
  'GET /tolvan/api/appraisal/search/lists': (call) => [
    ...new Set(visibleAppraisals(call).flatMap(({ source }) => source ?? [])),
    null,
  ],

  'GET /tolvan/getUsers': (call) =>
    staffOf(call, Number(call.query.get('dealer_id'))).map(({ profile }) => ({
      id: profile.id,
      name: profile.contact_name,
    })),

  'GET /tolvan/getUsers/appraisal/:id': (call) => {
    // The dealer comes from the appraisal and not from the query. `staffOf` still checks it
    // against the dealers that the user sees.
    const { dealerId } = appraisalOf(call, call.params.id);
    const dealer = call.world.use(dealers).get(dealerId);
    return staffOf(call, dealerId).map(({ email, last_name, profile }) => ({
      id: profile.id,
      // Whoever never completed a profile has no name here.
      name: last_name ? profile.contact_name : '',
      contact_email: email,
      contact_cellphone: profile.contact_cellphone,
      imageUrl: profile.profile_picture_url,
      imageThumb: profile.image_thumb,
      dealer_name: dealer?.name,
      dealer_contact_name: dealer?.contact_name,
      dealer_contact_phone: dealer?.contact_phone,
    }));
  },

  'GET /tolvan/dealers/bydealergroup': (call) => {
    const { world, query } = call;
    // A missing `group_id` becomes 0, which the filter below takes as no wish for a group.
    const groupId = Number(query.get('group_id'));
    const visible = visibleDealers(call);
    const found = world
      .use(dealers)
      .filter(({ id, group }) => visible.includes(id) && (!groupId || group?.id === groupId));
    return search(found, query.get('search'), ['name']).map(({ id, name }) => ({
      dealer_id: id,
      dealer_name: name,
    }));
  },

  'GET /tolvan/dealers/groups': (call) => {
    const visible = visibleDealers(call);
    const groups = call.world
      .use(dealers)
      .filter(({ id }) => visible.includes(id))
      .flatMap(({ group }) => group ?? []);
    // Several dealers share a group, so the map keyed by number leaves one entry for each group,
    // in the order in which the groups first appear.
    const unique = [...new Map(groups.map((group) => [group.id, group])).values()];
    return search(unique, call.query.get('search'), ['name']).map(({ id, name }) => ({
      group_id: id,
      group_name: name,
    }));
  },
});

/** By the vehicle's number or by an offer code, the newest first. */
function ofVehicle(call: Call, text: string): StoredAppraisal[] {
  // The match is with the whole number or code, not a part of it. Only the text asked for is put
  // in capitals, so stored values have to be in capitals to be found.
  const wanted = text.trim().toUpperCase();
  return visibleAppraisals(call)
    .filter(({ vin, generatedVin, offerCode, originOfferCode }) =>
      [vin, generatedVin, offerCode, originOfferCode].includes(wanted),
    )
    .sort((a, b) => String(b.appraisaldate).localeCompare(String(a.appraisaldate)));
}

/** The flat form that cards of appraisals are made from. */
function toCard({ world, user }: Call, one: StoredAppraisal) {
  // The stored fields are spread first, so a name added below wins over a stored one. The dealer's
  // fields are left undefined if the dealer isn't found.
  const dealer = world.use(dealers).get(one.dealerId);
  return {
    ...one,
    mileage: one.odometer,
    age: ageOf(world, one, user.profile.language),
    auction: one.market,
    first_name: one.firstname,
    last_name: one.lastname,
    salesperson: one.sales_person_name,
    dealerName: dealer?.name,
    dealershipCity: dealer?.contact_city,
    dealershipState: dealer?.contact_province,
    is_bad_vhr: one.hasBadVhr,
    isInHVMS: one.hvms_report_url ? 1 : 0,
    vehicle_images_count: one.vehicle_images.length,
  };
}

/**
 * Gives the same fields to every appraisal that the body names. Without `ids` nothing changes and
 * the count is 0; a number that is named twice counts twice.
 */
function changeAll(call: Call, fields: Partial<StoredAppraisal>) {
  const { ids = [] } = call.record<{ ids: (number | string)[] }>();
  // All or none: an unknown number refuses the call before anything changes.
  const chosen = ids.map((id) => appraisalOf(call, id));
  // Taken once before the loop, so that all appraisals of one call carry the same time of change.
  const updated = stamp(call.world);
  for (const appraisal of chosen) Object.assign(appraisal, fields, { updated });
  return done({ count: chosen.length });
}

/**
 * People who work for at least one of the wanted dealers. Somebody with several of them still
 * appears once, because people are filtered and not collected by dealer.
 */
function staffOf(call: Call, dealerId: number): Person[] {
  const visible = visibleDealers(call);
  // A `dealerId` of 0 or NaN, as an absent query parameter or an unreadable one gives, means all
  // visible dealers. A dealer outside the visible ones leaves an empty list, and so no staff.
  const wanted = dealerId ? visible.filter((id) => id === dealerId) : visible;
  return call.world
    .use(people)
    .filter(({ dealer_ids }) => dealer_ids.some((id) => wanted.includes(id)));
}
