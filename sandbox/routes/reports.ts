/*
 * Builds report tables from valuations, appraisals, people and dealerships, and passes them to
 * `answer`, which searches, sorts and pages them. The four reports that run over all dealerships
 * or people begin with `checkAdministrator`; the others start from `visibleAppraisals` or, through
 * `ownValuations`, from `visibleDealers`. Rows are worked out from the stored records on each
 * request, and nothing is written.
 */
import { UserType } from '../../src/app/core/common/roles.ts';
import {
  APPRAISAL_DISPOSITION,
  AppraisalOrigin,
} from '../../src/app/vehicle/record/model/codes.ts';
import { forbidden } from '../core/answers.ts';
import {
  isDateInPeriod,
  toRow,
  visibleAppraisals,
  visibleDealers,
  type AppraisalRow,
} from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { search, sort } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import { dealers, type Dealer } from '../seeds/dealers.ts';
import { people, type Person } from '../seeds/people.ts';
import { valuations, type Valuation } from '../seeds/valuations.ts';
import { disclosures } from './appraisals.ts';

/**
 * Tolvan: the reports. Each takes the fields of the filter bar, `sort_col`, `sort_dir` (1 for
 * descending) and `page`, and answers fifty rows.
 */

const PAGE_SIZE = 50;

export default routes({
  'GET /tolvan/reporting/totalapilookup': (call) => {
    checkAdministrator(call);
    const rows = call.world.use(dealers).all.map(({ id, name }) => ({
      id,
      dealername: name,
      searchCount: valuationsOf(call, ({ dealer_id }) => dealer_id === id).length,
    }));
    return answer(call, rows, ['dealername']);
  },

  'GET /tolvan/reporting/dealershipperformance': (call) => {
    checkAdministrator(call);
    // Starting from the dealerships instead of the valuations keeps those without a lookup in the
    // table, with 0 vehicles and `null` as the last lookup.
    const rows = call.world.use(dealers).all.map((dealer) => {
      const found = valuationsOf(call, ({ dealer_id }) => dealer_id === dealer.id);
      return {
        ...dealerFields(dealer),
        dealername: dealer.name,
        customerName: dealer.contact_name,
        customerPhone: dealer.contact_phone,
        vehicles_booked: found.length,
        lastLookup: latest(found),
        signupDate: '2021-03-15',
        expireDate: '2031-03-15',
      };
    });
    return answer(call, rows, ['dealername', 'customerName']);
  },

  'GET /tolvan/reporting/offerperformance': (call) => {
    checkAdministrator(call);
    const rows = call.world.use(dealers).all.map((dealer) => {
      const found = valuationsOf(call, ({ dealer_id }) => dealer_id === dealer.id);
      const appraisal = found.filter(({ is_appraised }) => is_appraised).length;
      // Just the lookups and appraisals are counted; the later stages are fixed shares of them. 20
      // appraisals give 7 offers, of which 2 are grounded, 4 accepted and 3 rejected. Rejected is
      // the remainder, so it and accepted add up to the offers despite the rounding.
      const offer = Math.round(appraisal / 3);
      return {
        ...dealerFields(dealer),
        updated: latest(found),
        dealer_name: dealer.contact_name,
        dealershipName: dealer.name,
        dealershipPhone: dealer.contact_phone,
        lookupCount: found.length,
        prospect: Math.round(found.length / 8),
        appraisal,
        grounded: Math.round(offer / 4),
        offer,
        accepted: Math.round(offer / 2),
        rejected: offer - Math.round(offer / 2),
      };
    });
    return answer(call, rows, ['dealer_name', 'dealershipName']);
  },

  'GET /tolvan/reporting/useractivity': (call) => {
    checkAdministrator(call);
    const { world } = call;
    // Everyone gets a row, including people without a valuation in the period.
    const rows = world.use(people).all.map((person) => {
      // The dealership may be missing. Its fields are spread first because `dealerFields` brings
      // an `id` of its own, which the person's id must replace.
      const dealer = world.use(dealers).get(person.dealer_id);
      const found = valuationsOf(call, ({ user_id }) => user_id === person.profile.id);
      return {
        ...(dealer && dealerFields(dealer)),
        id: person.id,
        dealername: dealer?.name,
        salesPersonName: person.profile.contact_name,
        salesRepEmail: person.email,
        salesRepPhone: person.profile.contact_cellphone,
        salesRepRole: person.profile.user_type === UserType.Super_Admin ? 'admin' : 'user',
        signUpDate: person.created,
        lastUsageDate: latest(found),
        loginActivity: found.length,
      };
    });
    return answer(call, rows, ['dealername', 'salesPersonName', 'salesRepEmail']);
  },

  'GET /tolvan/reporting/appraisals/pendingcloses': (call) => pendingCloses(call, 1),
  'GET /tolvan/reporting/prospects/pendingcloses': (call) => pendingCloses(call, 0),
  'GET /tolvan/reporting/aptopperformers': (call) => topPerformers(call, 1),
  'GET /tolvan/reporting/prospects/topperformers': (call) => topPerformers(call, 0),

  'GET /tolvan/reporting/replacementvehicles': (call) => {
    // Keeps the appraisals flagged with `voi` 1, which are then counted per year, make and model.
    const wanted = visibleAppraisals(call).filter(({ voi }) => voi === 1);
    const rows = countBy(wanted, ({ year, make, model }) => ({ year, make, model }), 'count');
    return answer(call, rows, ['year', 'make', 'model']);
  },

  'GET /tolvan/reporting/valuationhistory': (call) => {
    const { query } = call;
    // An absent or empty parameter filters nothing. The user id is compared as text, since query
    // values are strings.
    const [who, make] = [query.get('salesPersonId'), query.get('make')];
    const rows = ownValuations(call)
      .filter((one) => (!who || String(one.user_id) === who) && (!make || one.make === make))
      .map((one) => ({ ...one, salesperson: nameOf(call, one.user_id) }));
    return answer(call, rows, ['year', 'make', 'model', 'style', 'salesperson']);
  },

  'GET /tolvan/reporting/topusers': (call) => {
    const own = ownValuations(call);
    // Unlike the user activity, this list starts from the valuations, so people without one in the
    // period don't appear.
    const rows = [...new Set(own.map(({ user_id }) => user_id))].map((id) => {
      const found = own.filter(({ user_id }) => user_id === id);
      return {
        id,
        salesperson_id: id,
        salesperson: nameOf(call, id),
        total_vehicles: found.length,
        total_app: found.filter(({ is_appraised }) => is_appraised).length,
      };
    });
    return answer(call, rows, ['salesperson']);
  },

  'GET /tolvan/reporting/valuationhistorybymake': (call) =>
    answer(
      call,
      countBy(ownValuations(call), ({ make }) => ({ make }), 'searchCount'),
      ['make'],
    ),

  'GET /tolvan/reporting/mvda': (call) => {
    const { world, query } = call;
    const who = query.get('salesPersonId');
    // The parameter becomes a number because appraisals store the flag as one; an appraisal
    // without the flag counts as not archived.
    const archived = query.get('archived') === 'true' ? 1 : 0;
    const rows = visibleAppraisals(call)
      .filter(
        (one) =>
          (one.archived ?? 0) === archived &&
          isDateInPeriod(call, one.updated) &&
          (!who || String(one.user_id) === who),
      )
      .map((one) => {
        // This record decides `status`: 0 when `is_mvda_report` is 1, 1 when it holds anything
        // else, and 2 when there is no record.
        const record = world.use(disclosures).get(one.id);
        // The row takes a few named fields instead of the whole appraisal. The picture is the one
        // marked as cover, not simply the first, and `null` when none is marked.
        const { id, year, make, model, style, updated, vehicle_images } = one;
        return {
          ...{ id, year, make, model, style, updated },
          image: vehicle_images.find(({ coverImage }) => coverImage === 1)?.thum_img ?? null,
          username: nameOf(call, one.user_id),
          // Without a record nobody can tell.
          status: record ? Number(record['is_mvda_report'] !== 1) : 2,
        };
      });
    return answer(call, rows, ['id', 'year', 'make', 'model', 'username']);
  },
});

function checkAdministrator({ user }: Call): void {
  // Either the ADMIN role or the super admin type is enough; a user without a list of roles is
  // judged by type alone.
  const isAdmin = user.roles?.some(({ name }) => name === 'ADMIN');
  if (!isAdmin && user.profile.user_type !== UserType.Super_Admin) throw forbidden();
}

/**
 * `searched` names the columns that the search text is looked up in. `extras` adds fields beside
 * the rows, such as the totals of the top performers.
 */
function answer(call: Call, rows: object[], searched: string[], extras = {}) {
  const { query } = call;
  // `||` also covers an empty `sort_col`, so such requests fall back to the id.
  const column = query.get('sort_col') || 'id';
  // The direction travels as a prefix of the column: `sort_col=make` with `sort_dir=1` becomes
  // "-make".
  const found = sort(
    search(rows, query.get('search'), searched),
    `${query.get('sort_dir') === '1' ? '-' : ''}${column}`,
  );
  // Pages count from 0: page 2 starts at row 100 and ends with row 149. Slicing comes after search
  // and sort, so pages follow the order of the whole result.
  const start = (Number(query.get('page')) || 0) * PAGE_SIZE;
  return {
    data: found.slice(start, start + PAGE_SIZE),
    draw: 0,
    recordsFiltered: found.length,
    recordsTotal: rows.length,
    ...extras,
  };
}

/**
 * The period of the filter bar is applied here, so reports built on valuations needn't check it
 * themselves.
 */
function valuationsOf(call: Call, test: (valuation: Valuation) => boolean): Valuation[] {
  return call.world.use(valuations).filter((one) => test(one) && isDateInPeriod(call, one.updated));
}

function ownValuations(call: Call): Valuation[] {
  // The list is fetched once, ahead of the loop over the valuations.
  const visible = visibleDealers(call);
  return valuationsOf(call, ({ dealer_id }) => visible.includes(dealer_id));
}

/**
 * The stamps are sorted as text, which finds the latest as long as they share a format that runs
 * from year to second. No valuations give `null`.
 */
const latest = (found: Valuation[]): string | null =>
  found
    .map(({ updated }) => updated)
    .sort()
    .at(-1) ?? null;

function nameOf({ world }: Call, profileId: unknown): string | undefined {
  // Matches the id of the profile, which is not the id of the person's own record.
  const person: Person | undefined = world
    .use(people)
    .find(({ profile }) => profile.id === profileId);
  return person?.profile.contact_name ?? undefined;
}

function dealerFields({ id, contact_city, contact_province, profile_picture_url }: Dealer) {
  return {
    id,
    sourceLogo: profile_picture_url,
    dealership: { city: contact_city, state: contact_province },
  };
}

/**
 * Groups rows by the object that `keyOf` returns and counts each group under the property called
 * `name`. Makes A, B, A counted as "searchCount" give A with id 0 and count 2, then B with id 1
 * and count 1.
 */
function countBy<T, Key extends object>(rows: T[], keyOf: (row: T) => Key, name: string) {
  const counts = new Map<string, { key: Key; count: number }>();
  for (const row of rows) {
    const key = keyOf(row);
    // Objects can't be compared as map keys by content, so their JSON text is the key. `keyOf`
    // must therefore build its properties in the same order for all rows.
    const text = JSON.stringify(key);
    const entry = counts.get(text) ?? { key, count: 0 };
    counts.set(text, { ...entry, count: entry.count + 1 });
  }
  // A map keeps the order of first insertion, also when an entry is set again, so the ids follow
  // the first appearance of each group. They are row numbers and belong to no stored record.
  return [...counts.values()].map(({ key, count }, index) => ({
    id: index,
    ...key,
    [name]: count,
  }));
}

/**
 * `isStartedAppraisal` is 1 for appraisals and 0 for prospects. Just an explicit 0 makes a
 * prospect: a record without the field counts as an appraisal. Archived records stay in, because
 * the top performers count them as lost.
 */
function salesOf(call: Call, isStartedAppraisal: number): AppraisalRow[] {
  return visibleAppraisals(call)
    .filter(
      (one) =>
        (one.isStartedAppraisal === 0 ? 0 : 1) === isStartedAppraisal &&
        one.appraisal_origin !== AppraisalOrigin.LUMBRA &&
        isDateInPeriod(call, one.updated),
    )
    .map((one) => toRow(call.world, one, false));
}

/** The rows of the appraisal lists, under the names of this report's columns. */
function pendingCloses(call: Call, isStartedAppraisal: number) {
  // Archived rows are dropped before `outcomeOf` runs, so `status` is 0 or 1 here and never 2.
  // Vehicle and salesperson fields are lifted to the top level, where `answer` can search and sort
  // by them.
  const rows = salesOf(call, isStartedAppraisal)
    .filter(({ archived }) => archived !== 1)
    .map((row) => ({
      ...row,
      ...{ year: row.vehicle.year, make: row.vehicle.make, model: row.vehicle.model },
      salesPersonName: row.salesPerson.name,
      suppressConsumerInfo: row.consumer.phone ? 0 : 1,
      status: outcomeOf(row),
      isLowMIleage: !!row.isLowMIleage,
      isInHVMS: !!row.isInHVMS,
      pushedToIas: !!row.pushedToIas,
      pushedToVauto: !!row.pushedToVauto,
    }));
  return answer(call, rows, ['id', 'vin', 'year', 'make', 'model', 'salesPersonName']);
}

function topPerformers(call: Call, isStartedAppraisal: number) {
  const all = salesOf(call, isStartedAppraisal);
  // Serves the rows of one salesperson as well as the line for everybody, so both are counted by
  // the same rules.
  const totalsOf = (rows: AppraisalRow[]) => {
    const count = (outcome: number) => rows.filter((row) => outcomeOf(row) === outcome).length;
    const won = count(1);
    // The share is a percentage with one decimal: 1 won of 3 gives 333.3, rounded to 333, and so
    // 33.3. Without rows it is 0 instead of a division by zero.
    const won_per = rows.length ? Math.round((won / rows.length) * 1000) / 10 : 0;
    return { open: count(0), won, lost: count(2), total: rows.length, won_per };
  };
  // Grouping goes by name, so two people with the same name share one row. The ids below are
  // positions in this list, not ids of people.
  const names = [...new Set(all.map(({ salesPerson }) => salesPerson.name))];
  const rows = names.map((salesperson, id) => ({
    id,
    salesperson,
    ...totalsOf(all.filter((row) => row.salesPerson.name === salesperson)),
  }));
  // The total covers all salespeople, regardless of search and page, and is sent as a list with
  // one entry.
  return answer(call, rows, ['salesperson'], { total: [totalsOf(all)] });
}

/** Open, won or lost: won is what the action center counts as acquired. */
function outcomeOf({ appraisal_disposition, archived }: AppraisalRow): number {
  // This test comes first, so an archived acquisition counts as lost, not won.
  if (archived === 1) return 2;
  return appraisal_disposition === APPRAISAL_DISPOSITION.Acquisition ? 1 : 0;
}
