/*
 * Seeds the buying rules of three dealerships together with their vehicles, change log, purchases
 * and the settings that hold for all rules. Short plans are the source: allPlans numbers them, and
 * both rules and ruleVehicles go through it, so a vehicle's rule number fits the rule's id. A rule
 * is a blank one with the plan's fields laid over it. The log and the purchases then draw from the
 * seeded vehicles, which is why the order of the plans reaches into all of these collections.
 */
import {
  RuleAdjustmentType,
  RuleAudienceTarget,
  RuleAudienceType,
  RuleDrivetrain,
  RuleFuelType,
  RuleGuidebook,
  RuleLogEntryType,
  RulePriceType,
  RulePricingCondition,
  RuleStatus,
  RuleTransmission,
  RuleVehicleStatus,
} from '../../src/app/automation/rules/model/codes.ts';
import type { GlobalRulesSettings } from '../../src/app/automation/rules/model/global-rules.ts';
import type { RawRulePurchase, RuleLogEntry } from '../../src/app/automation/rules/model/log.ts';
import type { RuleVehicle } from '../../src/app/automation/rules/model/rule-vehicle.ts';
import type { Rule } from '../../src/app/automation/rules/model/rule.ts';
import { CONSUMER_PURCHASE_RADIUS } from '../../src/app/automation/rules/model/settings.ts';
import { day, daysFromNow } from '../core/dates.ts';
import { Dice, range } from '../core/numbers.ts';
import { collection, type World } from '../core/world.ts';
import { extrasOf, findModel, lastYear, trimsOf, vehicleName, type Trim } from './catalogue.ts';
import { dealers, type Dealer } from './dealers.ts';
import { people } from './people.ts';

/** The vehicles stand in a collection of their own; what can be counted is counted for each answer. */
export type SeededRule = Omit<
  Rule,
  'id' | 'vehicles' | 'vehicle_count' | 'vehicle_model_count' | 'purchase_count'
> & { id: number; dealer_id: number };
/**
 * The rule field holds the id of the SeededRule that the vehicle belongs to.
 */
export type SeededVehicle = RuleVehicle & { id: number; rule: number };
export type SeededLogEntry = RuleLogEntry & {
  created: string;
  dealer_id: number;
  /** Null for a change of the settings that hold for all rules. */
  rule: number | null;
};
export type SeededPurchase = RawRulePurchase & { rule: number };
export type SeededGlobalRules = GlobalRulesSettings & { dealer_id: number };

/**
 * The short form of a rule, from which both the rule and its vehicles are made.
 */
interface Plan {
  title: string;
  /** Make and model, divided by ":". */
  models: string[];
  /** The model years, counted back from today's. */
  years?: [number, number];
  /**
   * Laid over the blank rule. Start and end dates are written as "today" and a number of days,
   * which dayOf turns into real days.
   */
  fields?: Partial<SeededRule>;
}

/** The rules that stand for one case each, by their ids. */
export const RULE_CASES = {
  /** For dealers, with each section set; has a long history. */
  full: 1,
  /** Holds all trims of a dozen models. */
  big: 2,
  empty: 3,
  electric: 4,
  /** Its adjustment lies outside of the usual. */
  generous: 5,
  startOnly: 6,
  archived: 56,
} as const;

const HARBOR_POINT = 101;
const TORONTO = 102;
/** Its product allows 25 models; the rules for consumers hold 21. */
const NORTHFIELD_TRUCKS = 103;

/**
 * Needed because blankRule makes a rule for consumers; a plan without these fields stays one.
 */
const forDealers: Partial<SeededRule> = {
  audience_target: RuleAudienceTarget.DEALER,
  audience_type: null,
};

/**
 * The position here decides the id. These six come first in the first dealership's list and so get
 * 1 to 6, the numbers that RULE_CASES names. Append new plans elsewhere, and mind that each plan
 * added before the archived ones also moves those away from 56.
 */
const CASES: Plan[] = [
  {
    title: 'Family SUVs from nearby dealers',
    models: ['Honda:CR-V', 'Toyota:RAV4', 'Mazda:CX-5'],
    fields: {
      ...forDealers,
      enabled: true,
      start_date: 'today -60',
      end_date: 'today 120',
      pricing_guidebook: RuleGuidebook.BLACK_BOOK,
      pricing_type: RulePriceType.WHOLESALE,
      pricing_condition: RulePricingCondition.CLEAN,
      pricing_adjustment_value: -750,
      pricing_max_price: 38_000,
      pricing_retail_guard_enabled: true,
      purchase_radius_limit: 75,
      mileage_yearly_max_enabled: true,
      mileage_yearly_max: 15_000,
      mileage_total_min_enabled: true,
      mileage_total_min: 5_000,
      mileage_total_max_enabled: true,
      mileage_total_max: 80_000,
      condition_accidents: false,
      condition_prior_rental: false,
      vehicle_detail_navigation: true,
      vehicle_detail_excluded_colors: ['#252627', '#E32F43'],
      mechanical_transmission: RuleTransmission.AUTOMATIC,
      mechanical_drivetrain: [RuleDrivetrain.AWD, RuleDrivetrain.FOUR_WD],
      inventory_days_min_enabled: true,
      inventory_days_min: 30,
      triggered_sum_7d: 24,
      triggered_won_7d: 6,
      triggered_won_rate_7d: 0.25,
    },
  },
  {
    title: 'Anything that sells in Columbus',
    models: [
      'Ford:F-150',
      'Chevrolet:Silverado 1500',
      'RAM:1500',
      'Toyota:Camry',
      'Honda:Accord',
      'Honda:Civic',
      'Toyota:Tacoma',
      'Jeep:Grand Cherokee',
      'Jeep:Wrangler',
      'Nissan:Rogue',
      'Subaru:Outback',
      'GMC:Sierra 1500',
    ],
    years: [40, 0],
    fields: {
      ...forDealers,
      triggered_sum_7d: 40,
      triggered_won_7d: 2,
      triggered_won_rate_7d: 0.05,
    },
  },
  { title: 'Convertibles for the spring', models: [], fields: { ...forDealers } },
  {
    title: 'Electric and four-cylinder commuters',
    models: ['Tesla:Model 3', 'Honda:Civic'],
    fields: {
      enabled: true,
      audience_type: RuleAudienceType.WEBSITE,
      mechanical_engine_cylinders: [0, 4],
      mechanical_fuel_type: [RuleFuelType.ELECTRIC, RuleFuelType.HYBRID],
    },
  },
  {
    title: 'Wranglers at any price',
    models: ['Jeep:Wrangler'],
    fields: {
      enabled: true,
      pricing_adjustment_type: RuleAdjustmentType.PERCENT,
      pricing_adjustment_value: 14,
    },
  },
  {
    title: 'Service customers with a Camry',
    models: ['Toyota:Camry'],
    fields: {
      enabled: true,
      audience_type: RuleAudienceType.SERVICE_DRIVE,
      start_date: 'today -10',
    },
  },
];

const MORE_MODELS = [
  'Acura:MDX',
  'Audi:A4',
  'BMW:3 Series',
  'Buick:Enclave',
  'Cadillac:Escalade',
  'Chevrolet:Equinox',
  'Chevrolet:Tahoe',
  'Chrysler:Pacifica',
  'Ford:Escape',
  'Ford:Mustang',
  'Honda:Odyssey',
  'Hyundai:Tucson',
  'Kia:Telluride',
  'Lexus:RX 350',
  'Mercedes-Benz:C-Class',
  'Nissan:Altima',
  'Volkswagen:Jetta',
];

/**
 * Turns "Honda:CR-V" into "Honda CR-V".
 */
const nameOf = (model: string): string => model.replace(':', ' ');

/** Those for dealers are mostly on and find something; the one in five that is off waits. */
const fromDealers = (model: string, index: number, fields: Partial<SeededRule> = {}) => ({
  ...forDealers,
  enabled: index % 5 > 0,
  start_date: index % 3 ? null : `today ${-90 + index * 3}`,
  end_date: index % 3 ? null : `today ${60 + index * 5}`,
  triggered_sum_7d: model.length,
  triggered_won_7d: index % 5,
  triggered_won_rate_7d: (index % 5) / model.length,
  ...fields,
});

/**
 * Gives 17, 17 and 15 plans, which take the ids 7 to 55. The first group sets no fields, so its
 * rules stay switched off and for consumers. The last group shifts the index by 2, so that the
 * same model gets another mix of state and dates than in the second.
 */
const OTHERS: Plan[] = [
  ...MORE_MODELS.map((model) => ({ title: `${nameOf(model)} off lease`, models: [model] })),
  ...MORE_MODELS.map((model, index) => ({
    title: `${nameOf(model)} from the group`,
    models: [model],
    fields: fromDealers(model, index),
  })),
  ...MORE_MODELS.slice(0, 15).map((model, index) => ({
    title: `${nameOf(model)} with low mileage`,
    models: [model],
    fields: fromDealers(model, index + 2, {
      mileage_total_max_enabled: true,
      mileage_total_max: 45_000,
    }),
  })),
];

/**
 * Titles and models are paired by position; the third has no models. They follow 6 cases and 49
 * others, so the first gets id 56, the one RULE_CASES calls archived.
 */
const ARCHIVED: Plan[] = ['Trucks before the winter', 'Minivans 2024', 'Test rule'].map(
  (title, index) => ({
    title,
    models: [['Ford:F-150'], ['Honda:Odyssey'], []][index] ?? [],
    fields: { status: RuleStatus.INACTIVE },
  }),
);

/**
 * Makes a plan that is switched on and, as it sets no audience, is for consumers. The models may
 * be of several makes.
 */
const ofOneMake = (title: string, models: string[]): Plan => ({
  title,
  models,
  fields: { enabled: true },
});

/**
 * The keys are dealer ids. JavaScript walks such number keys in ascending order, wherever they
 * stand in the literal, so the ids of the rules follow the dealer ids: 1 to 58, then 59 and 60,
 * then 61 to 64. The enabled plans of the last dealership hold 6, 8 and 7 models, together the 21
 * mentioned above; its fourth plan is not switched on.
 */
const PLANS: Record<number, Plan[]> = {
  [HARBOR_POINT]: [...CASES, ...OTHERS, ...ARCHIVED],
  [TORONTO]: [
    ofOneMake('Winter-ready crossovers', ['Subaru:Outback', 'Honda:CR-V', 'Toyota:RAV4']),
    { title: 'Pickups from Ontario', models: ['Ford:F-150', 'RAM:1500'], fields: forDealers },
  ],
  [NORTHFIELD_TRUCKS]: [
    ofOneMake('Pickups from owners', [
      'Ford:F-150',
      'Ford:F-250/350 Super Duty',
      'Chevrolet:Silverado 1500',
      'GMC:Sierra 1500',
      'RAM:1500',
      'Toyota:Tacoma',
    ]),
    ofOneMake('SUVs from owners', [
      ...['Chevrolet:Tahoe', 'Cadillac:Escalade', 'Ford:Escape', 'Jeep:Grand Cherokee'],
      ...['Jeep:Wrangler', 'Kia:Telluride', 'Nissan:Rogue', 'Subaru:Outback'],
    ]),
    ofOneMake('Cars from owners', [
      ...['Toyota:Camry', 'Honda:Accord', 'Honda:Civic', 'Nissan:Altima'],
      ...['Volkswagen:Jetta', 'Audi:A4', 'BMW:3 Series'],
    ]),
    { title: 'Next: luxury SUVs', models: ['Lexus:RX 350', 'Acura:MDX', 'Land Rover:Range Rover'] },
  ],
};

/**
 * Numbers the plans across all dealerships, not within each. It builds the list anew on each call,
 * so callers agree on the ids only because PLANS does not change.
 */
const allPlans = (): { plan: Plan; dealerId: number; id: number }[] =>
  Object.entries(PLANS)
    .flatMap(([dealerId, plans]) => plans.map((plan) => ({ plan, dealerId: Number(dealerId) })))
    .map((entry, index) => ({ ...entry, id: index + 1 }));

export const rules = collection<SeededRule>('rules', (world) =>
  allPlans().map(({ plan, dealerId, id }) => {
    const dealer = world.use(dealers).get(dealerId);
    if (!dealer) throw new Error(`There is no dealership ${dealerId}.`);
    // A higher id means a younger rule: rule 1 was created 395 days ago, rule 64 only 80.
    const created = daysFromNow(-400 + id * 5).toISOString();
    const dates = {
      start_date: dayOf(world, plan.fields?.start_date),
      end_date: dayOf(world, plan.fields?.end_date),
    };
    const texts = { title: plan.title, description: describe(plan) };
    // The order of the spreads matters. The plan's fields override the blank rule, and the
    // computed dates must come after them, or a text such as "today -60" would remain in the rule.
    // The creation day likewise replaces the present time that blankRule sets.
    return { ...blankRule(dealer), ...plan.fields, ...dates, ...texts, id, created };
  }),
);

function describe({ models, fields }: Plan): string {
  const isForDealers = fields?.audience_target === RuleAudienceTarget.DEALER;
  // Joining no names gives an empty string, not null, so this needs || to reach the fallback.
  const vehicles = models.map(nameOf).join(', ') || 'still to be chosen';
  return `From ${isForDealers ? 'dealers' : 'consumers'}: ${vehicles}`;
}

/**
 * Makes one vehicle for each trim of each model in each year of a plan. Ids are given after all
 * plans are flattened, so they are unique across rules, but a plan or model added early moves the
 * ids of the vehicles behind it.
 */
export const ruleVehicles = collection<SeededVehicle>('rule-vehicles', () =>
  allPlans()
    .flatMap(({ plan, id }) => {
      // The larger number stands first because it is the earlier year. With lastYear() at 2026,
      // the usual [4, 2] asks for the range from 2021 to 2023.
      const [from, to] = plan.years ?? [4, 2];
      const years = range(lastYear() - 1 - from, lastYear() - 1 - to);
      const trims = plan.models.flatMap((name) => {
        const [make = '', model = ''] = name.split(':');
        const found = findModel(make, model);
        // A model that the catalogue does not know adds no vehicles and raises no error, so a
        // misspelt name shows only as a rule with too few of them.
        return found ? years.flatMap((year) => trimsOf(found, year)) : [];
      });
      return trims.map((trim) => ruleVehicle(trim, id));
    })
    .map((vehicle, index) => ({ ...vehicle, id: 10_001 + index })),
);

/**
 * Writes the history of the rule called full, going back about three days with each index. The ids
 * therefore rise as these entries get older: index 1 is the latest and has id 1.
 */
export const ruleLog = collection<SeededLogEntry>('rule-log', (world) => {
  const dice = new Dice(23);
  const author = authorsOf(world);
  const entries = range(1, 60).map((index): Omit<SeededLogEntry, 'id' | 'modified'> => {
    const created = daysFromNow(-index * 3 - dice.next()).toISOString();
    // Drawn for each entry, though only those of the type VEHICLE keep it. This needs rule 1 to
    // have vehicles.
    const vehicle = dice.pick(world.use(ruleVehicles).filter(({ rule }) => rule === 1));
    const kind = LOG_KINDS[index % LOG_KINDS.length];
    const base = { created, dealer_id: HARBOR_POINT, rule: RULE_CASES.full, author: author(index) };
    if (!kind) throw new Error('There is no kind of change.');
    return {
      ...base,
      type: kind.type,
      changes: kind.changes(index),
      vehicle: kind.type === RuleLogEntryType.VEHICLE ? vehicle : null,
    };
  });
  // The change behind the cap that globalRules holds for the same dealership; keep the 200 equal
  // in both. Its rule is null because it concerns no single rule.
  const caps = {
    type: RuleLogEntryType.RULE,
    changes: { maximum_monthly_offers: { old_value: null, new_value: 200 } },
    vehicle: null,
    created: daysFromNow(-90).toISOString(),
    dealer_id: HARBOR_POINT,
    rule: null,
    author: author(0),
  };
  return [...entries, caps].map((entry, index) => ({
    ...entry,
    id: index + 1,
    modified: entry.created,
  }));
});

/**
 * Makes up past purchases from the vehicles of each rule. All calls of buy share one Dice, so
 * their order affects what each of them draws.
 */
export const rulePurchases = collection<SeededPurchase>('rule-purchases', (world) => {
  const dice = new Dice(52);
  const sellers = world.use(dealers).filter(({ id }) => id > 200);
  const all = world.use(ruleVehicles).all;
  const buy = (rule: number, count: number) => {
    const vehicles = all.filter((vehicle) => vehicle.rule === rule);
    // A rule without vehicles gets no purchases, since there would be nothing to pick from.
    return range(1, vehicles.length ? count : 0).map((index) => {
      const { year, make, model, style } = dice.pick(vehicles);
      const offer_verified_time = daysFromNow(-index * 4 - dice.next()).toISOString();
      const seller_dealer__name = dice.pick(sellers).name;
      return { rule, offer_verified_time, year, make, model, style, seller_dealer__name };
    });
  };
  return [
    ...buy(RULE_CASES.full, 60),
    ...buy(RULE_CASES.big, 12),
    ...range(4, 20).flatMap((rule) => buy(rule, rule % 4)),
  ].map((purchase, index) => ({ ...purchase, id: index + 1 }));
});

/**
 * One record for each dealership. Only the first has a cap on its monthly offers; for the others
 * the switch is off and the value null.
 */
export const globalRules = collection<SeededGlobalRules>('global-rules', (world) =>
  world.use(dealers).all.map(({ id }) => ({
    id: 900 + id,
    dealer_id: id,
    maximum_monthly_offers_enabled: id === HARBOR_POINT,
    maximum_monthly_offers: id === HARBOR_POINT ? 200 : null,
    maximum_monthly_spend_enabled: false,
    maximum_monthly_spend: null,
    dsa_match_ma_rules_only: false,
  })),
);

/**
 * Makes a vehicle without an id, which the caller has to add, as ruleVehicles does by position.
 * The options come from the trim's extras and all start inactive.
 */
export function ruleVehicle(trim: Trim, rule: number): Omit<SeededVehicle, 'id'> {
  const now = new Date().toISOString();
  return {
    rule,
    status: RuleVehicleStatus.ACTIVE,
    guid: String(trim.gid),
    ...vehicleName(trim),
    options: extrasOf(trim).map(({ id, desc, mutex }) => ({
      id,
      description: desc,
      active: false,
      mutex,
    })),
    created: now,
    modified: now,
    activate_date: now,
    deactivate_date: null,
  };
}

/** A rule as the back end makes one from nothing but a title. */
export function blankRule(dealer: Dealer): Omit<SeededRule, 'id'> {
  // Taken once, so that created, modified and activate_date are exactly equal.
  const now = new Date().toISOString();
  return {
    dealer_id: dealer.id,
    title: null,
    description: null,
    status: RuleStatus.ACTIVE,
    activate_date: now,
    deactivate_date: null,
    start_date: null,
    end_date: null,
    enabled: false,
    vehicle_certified_only: null,
    mileage_yearly_max_enabled: false,
    mileage_yearly_max: null,
    mileage_total_max_enabled: false,
    mileage_total_max: null,
    mileage_total_min_enabled: null,
    mileage_total_min: null,
    condition_accidents: null,
    condition_prior_rental: null,
    condition_prior_canadian: null,
    vehicle_detail_navigation: null,
    vehicle_detail_sunroof: null,
    vehicle_detail_leather: null,
    vehicle_detail_excluded_colors: [],
    mechanical_transmission: null,
    mechanical_drivetrain: [],
    mechanical_engine_cylinders: [],
    mechanical_fuel_type: [],
    pricing_guidebook: RuleGuidebook.QUORVANE,
    pricing_type: RulePriceType.TARGET_TRADE,
    pricing_adjustment_type: RuleAdjustmentType.AMOUNT,
    pricing_adjustment_value: 0,
    pricing_retail_guard_enabled: false,
    pricing_condition: null,
    pricing_max_price: 0,
    created: now,
    modified: now,
    purchase_radius_limit: CONSUMER_PURCHASE_RADIUS,
    purchase_radius_limit_enabled: true,
    purchase_radius_postal_code: dealer.contact_postal ?? null,
    audience_target: RuleAudienceTarget.CONSUMER,
    audience_type: null,
    inventory_days_min_enabled: false,
    inventory_days_min: null,
    inventory_days_max_enabled: false,
    inventory_days_max: null,
    triggered_sum_7d: 0,
    triggered_won_7d: 0,
    triggered_won_rate_7d: null,
  };
}

const extra = (id: number, description: string) => ({ id, description, active: true, mutex: [] });

/**
 * Being a const, this can be read by ruleLog above only after the module has loaded. The changes
 * are functions because some depend on the index or on the present time.
 */
const LOG_KINDS: { type: RuleLogEntryType; changes: (index: number) => RuleLogEntry['changes'] }[] =
  [
    {
      type: RuleLogEntryType.RULE,
      // Index 7 gives a step from -175 to -140, index 14 one from -350 to -280.
      changes: (index) => ({
        pricing_adjustment_value: { old_value: -index * 25, new_value: -index * 20 },
        pricing_max_price: { old_value: 36_000, new_value: 38_000 },
      }),
    },
    {
      type: RuleLogEntryType.RULE,
      // This kind comes up at the indexes 1, 8, 15 and so on. As there are seven kinds, an odd
      // number, the direction alternates: index 8, the older entry, switches the rule on and index
      // 1 switches it off again.
      changes: (index) => ({ enabled: { old_value: index % 2 > 0, new_value: index % 2 === 0 } }),
    },
    {
      type: RuleLogEntryType.RULE,
      changes: () => ({
        vehicle_detail_excluded_colors: {
          old_value: ['#252627'],
          new_value: ['#252627', '#E32F43'],
        },
        condition_accidents: { old_value: null, new_value: false },
      }),
    },
    {
      type: RuleLogEntryType.RULE,
      changes: () => ({ status: { old_value: RuleStatus.INACTIVE, new_value: RuleStatus.ACTIVE } }),
    },
    {
      type: RuleLogEntryType.VEHICLE,
      changes: () => ({ created: { old_value: null, new_value: new Date().toISOString() } }),
    },
    {
      type: RuleLogEntryType.VEHICLE,
      changes: () => ({
        status: { old_value: RuleVehicleStatus.ACTIVE, new_value: RuleVehicleStatus.INACTIVE },
      }),
    },
    {
      type: RuleLogEntryType.VEHICLE,
      changes: () => ({
        options: {
          old_value: [],
          new_value: [extra(3, 'Navigation System'), extra(4, 'Premium Audio')],
        },
      }),
    },
  ];

/**
 * Reads the names once and returns a function that takes turns among them. With nobody to choose
 * from, the remainder is NaN, the lookup finds nothing and the author is null.
 */
function authorsOf(world: World) {
  const names = world
    .use(people)
    .filter(({ id }) => id <= 2)
    .map(({ first_name, last_name }) => ({ first_name, last_name }));
  return (index: number) => names[index % names.length] ?? null;
}

/** "today 30" is the day in thirty days. */
function dayOf(world: World, text: string | null | undefined): string | null {
  // Only the number after the blank is read, so "today -60" means 60 days ago. A missing or empty
  // text gives null, a rule without that limit.
  return text ? day(world, daysFromNow(Number(text.split(' ')[1]))) : null;
}
