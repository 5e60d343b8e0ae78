/*
 * Serves buying rules with their vehicles, purchases, change log, global settings and import from
 * a file. Requests for a dealership's data pass through `dealerOf`, which checks access, and reach
 * rules through `rulesOf` or `ownRule`, so that one dealership never touches the rules of another.
 * Rules, vehicles and log entries live in separate collections tied together by the rule's id.
 * Saving a rule stores its vehicles first and then checks the limit on models, because the count
 * is taken from the stored records; a rule above the limit is rolled back.
 */
import {
  RuleApiErrorCode,
  RuleAudienceTarget,
  RuleGuidebook,
  RuleLogEntryType,
  RuleStatus,
  RuleVehicleStatus,
} from '../../src/app/automation/rules/model/codes.ts';
import type { RuleVehicle } from '../../src/app/automation/rules/model/rule-vehicle.ts';
import type { Rule } from '../../src/app/automation/rules/model/rule.ts';
import {
  DEFAULT_VEHICLE_RULE_LIMIT,
  MAX_IMPORT_ROW_COUNT,
} from '../../src/app/automation/rules/model/settings.ts';
import { DealerBranding } from '../../src/app/core/common/branding.ts';
import { MarketplaceAutomationAccess as Access } from '../../src/app/core/common/marketplace-access.ts';
import { isManagerRole } from '../../src/app/core/common/roles.ts';
import { forbidden, notFound, refuse, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { among, paginate, search, sort } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import { MODELS, findModel, findTrim, trimsOf } from '../seeds/catalogue.ts';
import type { Dealer } from '../seeds/dealers.ts';
import {
  blankRule,
  globalRules,
  ruleLog,
  rulePurchases,
  ruleVehicle,
  ruleVehicles,
  rules,
  type SeededRule,
  type SeededVehicle,
} from '../seeds/rules.ts';

/** Brontide API: the rules by which dealerships buy vehicles, and the vehicles of each. */

type Body = Partial<Omit<Rule, 'vehicles'>> & { vehicles?: Partial<RuleVehicle>[] };
/**
 * Keyed by the name of the changed field; an entry for something new uses the key `created` with
 * `null` as the old value.
 */
type Changes = Record<string, { old_value: unknown; new_value: unknown }>;

/**
 * Typed as `unknown[]` so that `includes` accepts whatever level a dealership holds, without a
 * cast.
 */
const BUYING_LEVELS: unknown[] = [
  Access.ConsumerBuyOnly,
  Access.ConsumerBuyDealerBuy,
  Access.ConsumerBuyDealerBuyAndSell,
  Access.DealerBuyOnly,
  Access.DealerBuyAndSell,
];

/** Kept by the back end: a save brings them along, but changes nothing. */
const OWN_FIELDS = [
  ...['id', 'dealer_id', 'vehicles', 'created', 'modified', 'activate_date', 'deactivate_date'],
  ...['vehicle_count', 'vehicle_model_count', 'purchase_count'],
  ...['triggered_sum_7d', 'triggered_won_7d', 'triggered_won_rate_7d'],
];

export default routes({
  'GET /brontide/api/marketplace/rule/': (call) => {
    // Rules are turned into rows before sorting, so the list can also be ordered by computed
    // counts such as `vehicle_count`.
    const mine = rulesOf(call).map((rule) => toRow(call, rule));
    const found = among(
      search(mine, call.query.get('search'), ['title', 'description']),
      'status',
      call.query.get('status'),
    );
    return paginate(sort(found, call.query.get('ordering')), call.url);
  },

  'POST /brontide/api/marketplace/rule/': (call) => {
    const body = call.record<Body>();
    // The body is laid over a blank rule, so fields it leaves out have their defaults by the time
    // `checkRule` runs.
    const fields = { ...blankRule(dealerOf(call)), ...ownFieldsLeftOut(body) };
    checkRule(call, fields);
    const kept = call.world.use(rules).add(fields);
    for (const vehicle of body.vehicles ?? []) addVehicle(call, kept.id, vehicle);
    // The vehicles have to be stored by now, as the limit counts stored ones. `forgetRule` also
    // removes the log entries that `addVehicle` wrote.
    if (isAboveLimit(call, kept)) {
      forgetRule(call, kept.id);
      throw aboveLimit();
    }
    // Logged after the limit has been passed, so the rule's entry follows those of its vehicles.
    log(call, kept.id, { created: { old_value: null, new_value: kept.created } });
    return reply(201, toRecord(call, kept));
  },

  'GET /brontide/api/marketplace/rule/:id/': (call) => toRecord(call, ruleOf(call)),

  'PATCH /brontide/api/marketplace/rule/:id/': (call) => {
    const rule = ruleOf(call);
    const body = call.record<Body>();
    const fields = ownFieldsLeftOut(body);
    // A copy, because `rule` is the stored object and is changed in place below. It serves the
    // rollback as well as the comparison for the log.
    const before = { ...rule };
    const vehicles = call.world.use(ruleVehicles);
    // `saveVehicle` changes vehicles in place too, so the objects themselves are copied, not just
    // the list.
    const vehiclesBefore = vehiclesOf(call, rule.id).map((vehicle) => ({ ...vehicle }));
    // Checks the merged result instead of the sent fields: a new end date alone is still held
    // against the stored start date.
    checkRule(call, { ...rule, ...fields });

    // Remembers where the log ends, so a rollback can tell the entries written by this save from
    // older ones.
    const logged = call.world.use(ruleLog).all.length;
    Object.assign(rule, fields, { modified: new Date().toISOString() });
    for (const vehicle of body.vehicles ?? []) saveVehicle(call, rule.id, vehicle);
    if (isAboveLimit(call, rule)) {
      // Undoes the save in three steps: the rule's fields, then its vehicles, then the log. All
      // present vehicles are removed before the copies go back, so vehicles added by this save
      // vanish as well.
      Object.assign(rule, before);
      for (const { id } of vehiclesOf(call, rule.id)) vehicles.remove(id);
      for (const vehicle of vehiclesBefore) vehicles.put(vehicle);
      for (const { id } of call.world.use(ruleLog).all.slice(logged)) {
        call.world.use(ruleLog).remove(id);
      }
      throw aboveLimit();
    }
    // Compares just the fields that were sent, so the new `modified` stamp isn't logged. Vehicles
    // have logged their own changes by now.
    log(call, rule.id, changesBetween(before, rule, Object.keys(fields)));
    return toRecord(call, rule);
  },

  'DELETE /brontide/api/marketplace/rule/:id/': (call) => {
    forgetRule(call, ruleOf(call).id);
    return reply(204, '');
  },

  'GET /brontide/api/marketplace/rule/:id/purchases/': (call) => {
    const { id } = ruleOf(call);
    const bought = call.world.use(rulePurchases).filter(({ rule }) => rule === id);
    return paginate(sort(bought, call.query.get('ordering')), call.url);
  },

  /** Without a page size all come: nobody asks for a second page. */
  'GET /brontide/api/marketplace/rule/vehicles/': (call) => {
    const rule = rulesOf(call).find(({ id }) => String(id) === call.query.get('rule'));
    if (!rule) throw refuse(400, { rule: ['This rule does not exist.'] });
    const found = among(vehiclesOf(call, rule.id), 'status', call.query.get('status'));
    // `Math.max` keeps the default page size at 1 or more when no vehicle is found.
    return paginate(found, call.url, Math.max(found.length, 1));
  },

  'POST /brontide/api/marketplace/rule/vehicles/bulk_create/': (call) =>
    vehicleList(call).map((vehicle) => {
      // Looked up for each vehicle, so one list may fill several rules, and each of them has to
      // belong to the caller's dealership.
      const rule = ownRule(call, vehicle.rule);
      return addVehicle(call, rule.id, vehicle);
    }),

  'PATCH /brontide/api/marketplace/rule/vehicles/bulk_update/': (call) =>
    vehicleList(call).map((vehicle) => {
      const rule = ownRule(call, vehicle.rule);
      return saveVehicle(call, rule.id, vehicle);
    }),

  'GET /brontide/api/marketplace/rule/vehicles/active_count/': (call) => consumedModels(call),

  'GET /brontide/api/marketplace/rule/changelog/': (call) => {
    const isGlobal = call.query.get('global_rule') === '1';
    // Entries about the global settings are stored with `null` as their rule.
    const rule = isGlobal ? null : ownRule(call, Number(call.query.get('rule'))).id;
    // Needed beside the rule, because global entries of all dealerships share that `null`.
    const { id: dealerId } = dealerOf(call);
    const entries = call.world
      .use(ruleLog)
      .filter((entry) => entry.dealer_id === dealerId && entry.rule === rule);
    return paginate(sort(entries, call.query.get('ordering') ?? '-created'), call.url);
  },

  'GET /brontide/api/marketplace/rule/global/': (call) => globalOf(call),

  'PATCH /brontide/api/marketplace/rule/global/': (call) => {
    const settings = globalOf(call);
    // The id is taken out of the body, and the line below sets `dealer_id` last, so a request
    // can't move the settings to another record or dealership.
    const { id: _id, ...fields } = call.record<typeof settings>();
    const next = { ...settings, ...fields, dealer_id: settings.dealer_id };
    checkCap(next.maximum_monthly_offers_enabled, next.maximum_monthly_offers, 'offers', 9_999);
    checkCap(next.maximum_monthly_spend_enabled, next.maximum_monthly_spend, 'spend', 99_999_999);
    // Must come before the assignment: once `settings` holds the new values, there would be no
    // difference left to log.
    const changes = changesBetween(settings, next, Object.keys(fields));
    Object.assign(settings, next);
    log(call, null, changes);
    return settings;
  },

  /** Rows name a rule and a trim. A rule that doesn't exist yet is made, switched off. */
  'POST /brontide/api/marketplace/rule/import_csv/': async (call) => {
    const dealer = dealerOf(call);
    const upload = call.files.find(({ field }) => field === 'file')?.file;
    if (!upload) throw refuse(400, { file: ['No file was submitted.'] });
    const rows = rowsOf(await upload.text());
    // The heading and blank rows don't count. The check precedes the import, so a file that is too
    // long changes nothing.
    if (rows.length > MAX_IMPORT_ROW_COUNT) {
      throw refuse(400, { file_size: `The file has more than ${MAX_IMPORT_ROW_COUNT} rows.` });
    }
    importRows(call, dealer, rows);
    return { rows: rows.length };
  },

  'GET /brontide/api/vehicles/class_options/': () =>
    [...new Set(MODELS.map(({ body }) => body))].map((body) => ({
      class_code: body,
      description: CLASS_NAMES[body],
    })),
});

const CLASS_NAMES = {
  sedan: 'Sedan',
  coupe: 'Coupe',
  convertible: 'Convertible',
  hatchback: 'Hatchback',
  suv: 'SUV',
  van: 'Van',
  truck: 'Truck',
};

// Who may ask for what

function dealerOf(call: Call): Dealer {
  const { dealer, user } = call;
  // Two things are required: a dealership whose access level includes buying, and a user with a
  // manager's role.
  const mayBuy = BUYING_LEVELS.includes(dealer.enable_dealer_marketplace_automation);
  if (!mayBuy || !isManagerRole(user.profile.user_role)) throw forbidden();
  return dealer;
}

function rulesOf(call: Call): SeededRule[] {
  const { id } = dealerOf(call);
  return call.world.use(rules).filter(({ dealer_id }) => dealer_id === id);
}

/**
 * A rule of another dealership is answered like one that doesn't exist. Ids are compared strictly,
 * so callers with text from the address or query convert it first.
 */
function ownRule(call: Call, id: number | null | undefined): SeededRule {
  const rule = rulesOf(call).find((one) => one.id === id);
  if (!rule) throw notFound();
  return rule;
}

const ruleOf = (call: Call<'id'>): SeededRule => ownRule(call, Number(call.params.id));

function globalOf(call: Call) {
  const { id } = dealerOf(call);
  const settings = call.world.use(globalRules).find(({ dealer_id }) => dealer_id === id);
  if (!settings) throw notFound();
  return settings;
}

// Rules

function toRow(call: Call, { dealer_id: _dealer, ...rule }: SeededRule) {
  // The counts are worked out on each read and replace any that the rule carries. Paused or
  // otherwise inactive vehicles are left out: three active vehicles of two models give a
  // `vehicle_count` of 3 and a `vehicle_model_count` of 2.
  const vehicles = activeVehicles(call, rule.id);
  return {
    ...rule,
    vehicle_count: vehicles.length,
    vehicle_model_count: modelsIn(vehicles),
    purchase_count: call.world.use(rulePurchases).filter((one) => one.rule === rule.id).length,
  };
}

const toRecord = (call: Call, rule: SeededRule) => ({
  ...toRow(call, rule),
  vehicles: activeVehicles(call, rule.id),
});

function ownFieldsLeftOut(body: Body): Partial<SeededRule> {
  // Takes fields out by name, so a field missing from `OWN_FIELDS` is accepted from the body as it
  // comes.
  return Object.fromEntries(
    Object.entries(body).filter(([name]) => !OWN_FIELDS.includes(name)),
  ) as Partial<SeededRule>;
}

function checkRule(call: Call, rule: Omit<SeededRule, 'id'>): void {
  if (!rule.title?.trim()) throw refuse(400, { title: ['This field is required.'] });
  if (rule.title.length > 255) {
    throw refuse(400, { title: ['Ensure this field has no more than 255 characters.'] });
  }
  // Dates are compared as text, which works for the year-month-day form. A rule may start and end
  // on the same day, and a missing date leaves that side open.
  if (rule.start_date && rule.end_date && rule.start_date > rule.end_date) {
    throw refuse(400, { end_date: ['The rule ends before it starts.'] });
  }
  const isTavrenDealer = call.dealer.branding === DealerBranding.Tavren;
  // This guidebook is tied to the branding of the dealership. The error is a bare code, not a list
  // of sentences as for the other fields.
  if (rule.pricing_guidebook === RuleGuidebook.TAVREN && !isTavrenDealer) {
    throw refuse(400, { pricing_guidebook: 'not_subscribed' });
  }
}

function forgetRule(call: Call, id: number): void {
  // The records that point to the rule go first, then the rule, so none is left with an id that
  // leads nowhere. A new collection with a `rule` field belongs in this list.
  for (const records of [ruleVehicles, ruleLog, rulePurchases]) {
    const kept = call.world.use<{ id: number; rule: number | null }>(records);
    for (const one of kept.filter(({ rule }) => rule === id)) kept.remove(one.id);
  }
  call.world.use(rules).remove(id);
}

// The limit on models in rules for consumers

const buysFromConsumers = (rule: SeededRule): boolean =>
  rule.enabled &&
  rule.status === RuleStatus.ACTIVE &&
  rule.audience_target === RuleAudienceTarget.CONSUMER;

/**
 * Models are counted per rule and then added up, so a model that appears in two rules counts
 * twice.
 */
const consumedModels = (call: Call): number =>
  rulesOf(call)
    .filter(buysFromConsumers)
    .reduce((sum, { id }) => sum + modelsIn(activeVehicles(call, id)), 0);

function isAboveLimit(call: Call, rule: SeededRule): boolean {
  // `||` makes a limit of 0 fall back to the default, just like a missing one.
  const limit = call.dealer.product?.vehicle_rule_limit || DEFAULT_VEHICLE_RULE_LIMIT;
  // Rules that are off, inactive or aimed at another audience pass at any size. For the others the
  // total over all consumer rules counts, and reaching the limit exactly is allowed.
  return buysFromConsumers(rule) && consumedModels(call) > limit;
}

const aboveLimit = () => refuse(400, { available_vehicle_rules: RuleApiErrorCode.MAX_LENGTH });

/**
 * Trims and years don't matter: two trims of the same model count once.
 */
const modelsIn = (vehicles: SeededVehicle[]): number =>
  new Set(vehicles.map(({ make, model }) => `${make}:${model}`)).size;

// Vehicles

const vehiclesOf = (call: Call, ruleId: number): SeededVehicle[] =>
  call.world.use(ruleVehicles).filter(({ rule }) => rule === ruleId);

const activeVehicles = (call: Call, ruleId: number): SeededVehicle[] =>
  vehiclesOf(call, ruleId).filter(({ status }) => status === RuleVehicleStatus.ACTIVE);

function vehicleList(call: Call): Partial<RuleVehicle>[] {
  if (!Array.isArray(call.body)) throw refuse(400, { detail: 'Expected a list of items.' });
  return call.body as Partial<RuleVehicle>[];
}

/** A vehicle without an id is a new one, unless the rule had it before. */
function saveVehicle(call: Call, ruleId: number, fields: Partial<RuleVehicle>): SeededVehicle {
  // An id decides alone when there is one; the `guid` is tried just for vehicles without an id.
  // That lets a repeated import find the vehicles of the first one instead of doubling them.
  const known = vehiclesOf(call, ruleId).find(({ id, guid }) =>
    fields.id ? id === fields.id : guid === fields.guid,
  );
  if (!known) return addVehicle(call, ruleId, fields);
  // Status and options are all that can change on a known vehicle. A field left out keeps its
  // stored value.
  const { status = known.status, options = known.options } = fields;
  const changes: Changes = {};
  if (status !== known.status) {
    changes['status'] = { old_value: known.status, new_value: status };
  }
  // Just the active options are compared, so edits to inactive ones are stored without a log
  // entry.
  const [former, next] = [known.options, options].map((list) => list.filter((one) => one.active));
  if (JSON.stringify(former) !== JSON.stringify(next)) {
    changes['options'] = { old_value: former, new_value: next };
  }
  Object.assign(known, { status, options });
  // When nothing differed, `changes` is empty and `log` writes no entry.
  log(call, ruleId, changes, known);
  return known;
}

function addVehicle(call: Call, ruleId: number, fields: Partial<RuleVehicle>): SeededVehicle {
  // Vehicles come from the catalogue: the trim supplies the details, and the request adds no more
  // than status and options.
  const trim = findTrim(fields.guid);
  if (!trim) throw refuse(400, { vehicles: [`The vehicle ${fields.guid} does not exist.`] });
  const { status = RuleVehicleStatus.ACTIVE, options } = fields;
  const vehicle = ruleVehicle(trim, ruleId);
  // Without options in the request, those prepared by `ruleVehicle` are used.
  const added = call.world
    .use(ruleVehicles)
    .add({ ...vehicle, status, options: options ?? vehicle.options });
  log(call, ruleId, { created: { old_value: null, new_value: added.created } }, added);
  return added;
}

// The log

function changesBetween(before: object, after: object, names: string[]): Changes {
  // Callers must pass a `before` that is a separate object from `after`; the stored record changed
  // in place would compare equal to itself.
  const [old, next] = [before, after] as Record<string, unknown>[];
  // Values are compared as JSON text, so lists and objects count as changed by content, not by
  // identity.
  return Object.fromEntries(
    names
      .filter((name) => JSON.stringify(old?.[name]) !== JSON.stringify(next?.[name]))
      .map((name) => [name, { old_value: old?.[name], new_value: next?.[name] }]),
  );
}

function log(call: Call, rule: number | null, changes: Changes, vehicle?: SeededVehicle): void {
  // Lets callers pass their changes on without checking whether there are any.
  if (!Object.keys(changes).length) return;
  const now = new Date().toISOString();
  const { first_name, last_name } = call.user;
  // A given vehicle makes this a vehicle entry, otherwise it is about the rule or the global
  // settings. The author's name is copied, so later changes to the user don't alter old entries.
  call.world.use(ruleLog).add({
    type: vehicle ? RuleLogEntryType.VEHICLE : RuleLogEntryType.RULE,
    changes,
    vehicle: vehicle ?? null,
    author: { first_name, last_name },
    created: now,
    modified: now,
    dealer_id: call.dealer.id,
    rule,
  });
}

// Settings for all rules

function checkCap(isOn: boolean, cap: number | null, name: string, max: number): void {
  // "offers" becomes `maximum_monthly_offers`, so the error appears under the field that was sent.
  const field = `maximum_monthly_${name}`;
  if (isOn && cap === null) throw refuse(400, { [field]: ['This field is required.'] });
  // The range holds for a cap that is switched off too. 0 is a valid cap, while `null` means that
  // none is set.
  if (cap !== null && (cap < 0 || cap > max)) {
    throw refuse(400, { [field]: [`Ensure this value is from 0 to ${max}.`] });
  }
}

// The import

/** Rule, Year, Make, Model and Trim; the first row names the columns. */
const rowsOf = (text: string): string[][] =>
  text
    .split(/\r?\n/)
    .slice(1)
    .filter((row) => row.trim())
    .map((row) => row.split(',').map((value) => value.trim()));

function importRows(call: Call, dealer: Dealer, rows: string[][]): void {
  // Columns are taken by position, and the defaults cover rows that end early.
  for (const [title = '', year, make = '', model = '', style] of rows) {
    const found = findModel(make, model);
    // An unknown model gives no trims, so the row adds no vehicle, though its rule is still found
    // or made.
    const trims = found ? trimsOf(found, Number(year)) : [];
    // The rules are read again for each row, so a rule made by one row is found by the next with
    // the same title. Titles must match exactly, including case.
    const rule =
      rulesOf(call).find((one) => one.title === title) ??
      call.world.use(rules).add({ ...blankRule(dealer), title });
    // A row without a trim takes in all trims of that model and year.
    for (const trim of trims.filter((one) => !style || one.style === style)) {
      // Goes through `saveVehicle`, so a vehicle the rule already has is set to active again and
      // keeps its options. The `guid` is text, hence the conversion.
      saveVehicle(call, rule.id, { guid: String(trim.gid), status: RuleVehicleStatus.ACTIVE });
    }
  }
}
