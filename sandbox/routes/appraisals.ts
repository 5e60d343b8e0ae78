/*
 * Creates, reads and saves single appraisals, and keeps the disclosure records that are filed
 * under an appraisal's number. Creation goes through `addAppraisal`, which joins defaults, the
 * body and the data of vehicle, dealer and user into one record. PUT and PATCH both end in `save`,
 * which merges a partial body into the stored record. The disclosure routes first look up the
 * appraisal with `appraisalOf` and use its number as the key. A few plain answers for the rest of
 * the application are here too.
 */
import type { Appraisal } from '../../src/app/vehicle/record/model/appraisal.ts';
import { APPRAISAL_STATUSES, AppraisalType } from '../../src/app/vehicle/record/model/codes.ts';
import { done, undone } from '../core/answers.ts';
import { appraisalOf, readAppraisal, visibleDealers } from '../core/appraisal-lists.ts';
import type { Call } from '../core/call.ts';
import { day, daysFromNow, stamp } from '../core/dates.ts';
import { open, routes } from '../core/routes.ts';
import { collection } from '../core/world.ts';
import { CASES } from '../seeds/appraisal-cases.ts';
import {
  dealerFields,
  ownerFields,
  vehicleFields,
  type Draft,
  type StoredAppraisal,
} from '../seeds/appraisal-draft.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { dealers } from '../seeds/dealers.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { generatedVin } from '../seeds/vins.ts';

/** Tolvan: the appraisal itself. */

/** What remains writable while the record is closed to the user. */
const SAFE_FIELDS = [
  'carfax_icon',
  'autocheck_status',
  'trade',
  'originalOffer',
  'market',
  'hasMechanicalIssues2',
  'hasLightsAdjustment2',
  'firstname',
  'lastname',
  'phone',
  'user_offer_price',
] as const satisfies (keyof Appraisal)[];

/** Only the back end says these. */
const OWN_FIELDS = ['id', 'report_id', 'dealeruuid', 'updated'] as const;

/**
 * The seeded record answers these with 0. The questions that it answers with 1 are written out
 * beside their details in the seed, so a name belongs in one of the two places.
 */
const UNTRUE_DISCLOSURES = [
  'require_repairs',
  'badge_changes',
  'odometer_damage_status',
  'fire_damage',
  'flood_damage',
  'structural_damage',
  'panels_repaired',
  'two_panels_replaced',
  'latest_repainted',
  'warranty_cancelled',
  'declared_total_loss',
  'highway_traffic_act_classified',
  'reported_stolen',
  'malfunctional_ALB',
  'airbag_missing',
  'different_vehicle_material',
];

interface Disclosures {
  /** The appraisal's number. */
  id: number;
  /**
   * Apart from the number, the fields of the body are stored as they come, without a check of
   * their names.
   */
  [field: string]: unknown;
}

/**
 * Holds at most one record for an appraisal, under the appraisal's own number. It starts with a
 * single record, in which a status of 1 goes with its detail: `damage_cost_status` with a cost of
 * 3500, for example.
 */
export const disclosures = collection<Disclosures>('provincial-disclosures', () => [
  {
    id: CASES.canadianWithDisclosures,
    ...Object.fromEntries(UNTRUE_DISCLOSURES.map((field) => [field, 0])),
    is_mvda_report: 1,
    accidental_damage: 1,
    damage_cost_status: 1,
    damage_cost: 3500,
    vehicle_use_type_status: 1,
    vehicle_use_type: 'Daily Rental',
    other_state_registration_status: 1,
    other_state_registration: 'Alberta',
  },
]);

/** An appraisal of the user who asks; nothing for a vehicle that the catalogue doesn't have. */
export function addAppraisal(call: Call, given: Partial<Appraisal>): StoredAppraisal | undefined {
  const { world, user, dealer } = call;
  // `guid` is looked up before `gid`. The undefined result for an unknown vehicle is what the POST
  // route turns into its refusal, before anything is stored.
  const trim = findTrim(given.guid ?? given.gid);
  if (!trim) return undefined;

  const isServiceDrive = given.serviceLane === 1;
  // The order of the spreads decides who wins. The body replaces the defaults, the fields of
  // vehicle, dealer and owner replace the body, and the type, dates and empty photo list below
  // replace them all. A body can't choose its own expiry, which is seven days ahead.
  const fields: Draft = {
    ...NEW_FIELDS,
    ...withoutNil(given),
    ...vehicleFields(trim),
    ...dealerFields(dealer),
    ...ownerFields(user),
    type: isServiceDrive ? AppraisalType.SERVICE_DRIVE : AppraisalType.APPRAISAL,
    appraisaldate: day(world),
    leaddate: day(world),
    updated: stamp(world),
    expireDate: stamp(world, daysFromNow(7)),
    vehicle_images: [],
  };
  // The number is known only once the record is added, so what derives from it is set afterwards.
  // Number 1200 gives the report number 501200.
  const created = world.use(appraisals).add(fields);
  created.report_id = created.id + 500_000;
  // A vehicle without a VIN gets a made one in a field of its own, and `vin` stays empty.
  if (!created.vin) created.generatedVin = generatedVin(trim.gid, created.id);
  return created;
}

export default routes({
  'POST /tolvan/quorprice/appraisal': (call) => {
    const given = call.record<Appraisal>();
    const created = addAppraisal(call, given);
    if (!created) return undone('Choose a vehicle of the catalogue.');
    const { id, report_id, appraisaldate, updated, expireDate } = created;
    return {
      status: 0,
      id,
      report_id,
      appraisaldate,
      updated,
      expireDate,
      generatedVin: created.generatedVin ?? null,
      origin_offer_code: created.originOfferCode ?? null,
    };
  },

  'GET /tolvan/quorprice/appraisal/:id': (call) => done(readAppraisal(call, call.params.id)),

  'PUT /tolvan/quorprice/appraisal/:id': (call) => {
    const stored = appraisalOf(call, call.params.id);
    // A copy, since the `delete` below would otherwise change the body itself.
    const given = { ...call.record<Appraisal>() };
    // A record that was read before a scan doesn't take the scan away.
    if (!given.obd2) delete given.obd2;
    // Any value other than the exact text `true` leaves the whole body writable. With it, photos
    // and the dealer are dropped as well, because neither is among the fields that `pickSafe` lets
    // through.
    const onlySafe = call.query.get('forceSafeProps') === 'true';
    return save(call, stored, onlySafe ? pickSafe(given) : given);
  },

  'PATCH /tolvan/quorprice/appraisal/:id': (call) =>
    save(call, appraisalOf(call, call.params.id), call.record<Appraisal>()),

  'GET /tolvan/mvda/:id': (call) => {
    const record = call.world.use(disclosures).get(appraisalOf(call, call.params.id).id);
    return record ? done(record) : undone('There is no disclosure record.');
  },
  'POST /tolvan/mvda/:id': (call) => {
    const { id } = appraisalOf(call, call.params.id);
    const records = call.world.use(disclosures);
    if (records.get(id)) return undone('There is a disclosure record already.');
    // `id` stands after the spread, so a number in the body can't file the record under another
    // appraisal. The PUT below keeps the same order for the same reason.
    return done(records.put({ ...call.record<Disclosures>(), id }));
  },
  'PUT /tolvan/mvda/:id': (call) => {
    const { id } = appraisalOf(call, call.params.id);
    const changed = call.world.use(disclosures).change(id, { ...call.record<Disclosures>(), id });
    return changed ? done(changed) : undone('There is no disclosure record.');
  },

  'POST /tolvan/event/logger': () => done(),

  'GET /tolvan/allowedtocreatenewappraisal': () => done({ allowed: true }),

  'POST /tolvan/sendfeedback/value': () => done(),

  'GET /tolvan/quillonurl': ({ url, dealer }) =>
    done({ quillonUrl: `${url.origin}/outside/customer-experience?dealer=${dealer.uuid}` }),

  'GET /tolvan/getCategoryOption/:list/:language': open(({ params }) => {
    // Both `fr` and `fr-CA` count as French; every other language gets the English text. An
    // unknown list gives an empty answer.
    const isFrench = params.language.startsWith('fr');
    return (CATEGORY_OPTIONS[params.list] ?? []).map(([english, french], index) => ({
      id: index + 1,
      dt: isFrench ? french : english,
    }));
  }),
});

/**
 * The place in a list makes the `id`: "Kept the vehicle" is third in list 1 and so has 3. New
 * options belong at the end, or the numbers of those behind them shift. The constant may stand
 * below the routes because a handler reads it only when a request comes.
 */
const CATEGORY_OPTIONS: Record<string, [english: string, french: string][]> = {
  '1': [
    ['Price too low', 'Prix trop bas'],
    ['Bought elsewhere', 'Acheté ailleurs'],
    ['Kept the vehicle', 'A gardé le véhicule'],
    ['Financing refused', 'Financement refusé'],
    ['No answer', 'Sans réponse'],
  ],
  // Of dealers, in the vehicle management system.
  '6': [
    ['Franchise', 'Franchisé'],
    ['Independent', 'Indépendant'],
    ['Wholesaler', 'Grossiste'],
    ['Auction', 'Encan'],
  ],
  '7': ['Indiana', 'Kentucky', 'Michigan', 'Ohio', 'Ontario', 'Pennsylvania', 'West Virginia'].map(
    (name) => [name, name],
  ),
};

/**
 * What a new appraisal has where the body gives no value of its own.
 */
const NEW_FIELDS = {
  status: APPRAISAL_STATUSES.NONE,
  isStartedAppraisal: 1,
  archived: 0,
  appraisal_status: 0,
  pushedToCrm: 0,
  voi: 0,
  isOptin: 0,
  isConquested: 0,
  logistic_status: null,
  kestrin_status: null,
  sourceLogo: null,
} as const satisfies Partial<Draft>;

/**
 * Drops null and undefined but keeps 0, false and empty text. Without this, a null in the body
 * would wipe out a default from `NEW_FIELDS` when the two are spread.
 */
const withoutNil = (given: Partial<Appraisal>): Partial<Appraisal> =>
  Object.fromEntries(Object.entries(given).filter(([, value]) => value != null));

/**
 * Tests whether the name is present and not whether it has a value, so a null in the body still
 * clears a stored field.
 */
function pickSafe(given: Partial<Appraisal>): Partial<Appraisal> {
  return Object.fromEntries(
    SAFE_FIELDS.flatMap((name) => (name in given ? [[name, given[name]]] : [])),
  );
}

/** The record keeps what the body doesn't name. A body without fields only renews the stamp. */
function save(call: Call, stored: StoredAppraisal, given: Partial<Appraisal>) {
  const { world } = call;
  // Photos and dealer are taken out here because a plain merge would replace the photo list and
  // accept any dealer. Both have their own steps below.
  const { vehicle_images, dealerId, ...fields } = given;
  for (const name of OWN_FIELDS) delete fields[name];
  // A dealer that the user doesn't see, or none at all, leaves the stored dealer as it is, while
  // the other fields are still saved.
  const dealer =
    visibleDealers(call).includes(Number(dealerId)) && world.use(dealers).get(dealerId);
  // Number and uuid change together. The body's own `dealeruuid` was removed above, so the pair
  // can't come apart.
  if (dealer) Object.assign(stored, { dealerId: dealer.id, dealeruuid: dealer.uuid });
  Object.assign(stored, fields, { updated: stamp(world) });
  // Both names hold the same vehicle number, and `gid` wins if the body has both. A body with
  // neither leaves them alone.
  if (fields.gid ?? fields.guid) stored.guid = stored.gid = fields.gid ?? fields.guid;
  // A new appraisal takes over those of the one before. Later they come and go by calls of their own: an
  // older copy of the list must not undo them.
  const former = world.use(appraisals).get(stored.priorAppraisalId)?.vehicle_images ?? [];
  // Happens only while the appraisal has no photos of its own. If the earlier one has photos 11,
  // 12 and 13 and the body names 12, only 12 is taken over. The clone keeps later changes to it
  // away from the earlier appraisal.
  if (!stored.vehicle_images.length && former.length) {
    const ids = vehicle_images?.map(({ imageid }) => imageid) ?? [];
    stored.vehicle_images = structuredClone(former.filter(({ imageid }) => ids.includes(imageid)));
  }
  // Updates the descriptions of photos that are held already. An unknown photo in the body is not
  // added, and a held one that the body leaves out is not removed.
  for (const photo of vehicle_images ?? []) {
    const held = stored.vehicle_images.find(({ imageid }) => imageid === photo.imageid);
    // The two image fields are left out of the merge, so the stored images stay whatever the body
    // says of them.
    const { org_img: _full, thum_img: _small, ...described } = photo;
    if (held) Object.assign(held, described);
  }
  return { status: 0, updated: stored.updated };
}
