/*
 * Looks up years, makes, models and trims in the seeded catalogue and shapes them for the
 * different pickers. The helpers at the end read the query: `yearsOf` gives the two ends of a
 * range and `list` splits values at commas. `trimsOfCombo` collects the trims of one model over
 * such a range, and `unique` reduces rows to the distinct values of one field. No route changes
 * anything.
 */
import { RULE_COLOR_NAMES } from '../../src/app/automation/rules/model/color-names.ts';
import { done, undone } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { routes } from '../core/routes.ts';
import {
  YEARS,
  extrasOf,
  findModel,
  findTrim,
  modelsOf,
  trimsOf,
  type Trim,
} from '../seeds/catalogue.ts';
import { makeVin, trimRecord } from '../seeds/vins.ts';

/** Tolvan: years, makes, models and trims. Most answers are bare lists. */

export default routes({
  // The newest first, as people look for them.
  'GET /tolvan/years': () => YEARS.map((year) => ({ year })).reverse(),

  'GET /tolvan/makes/byYear': (call) =>
    unique(modelsOf({ ...yearsOf(call, 'from', 'to'), classes: list(call, 'class') }), 'make'),

  'GET /tolvan/models': (call) =>
    modelsOf({
      ...yearsOf(call, 'from', 'to'),
      makes: list(call, 'make'),
      classes: list(call, 'class'),
    }).map(({ make, model }) => ({ make, model })),

  'GET /tolvan/stylesByYear/:make/:model': (call) =>
    newestFirst(trimsOfCombo(call, 'from', 'to')).map(({ gid, style }) => ({ gid, style })),

  'GET /tolvan/ymmt/:make/:model': (call) => {
    // Without styles, or with an empty list of them, all trims of the model in the chosen years
    // remain.
    const styles = list(call, 'trims');
    const trims = trimsOfCombo(call, 'startYear', 'endYear');
    return done(trims.filter(({ style }) => !styles?.length || styles.includes(style)).map(toYmmt));
  },

  'GET /tolvan/search/ymmt': (call) => {
    const { from, to } = yearsOf(call, 'startYear', 'endYear');
    const names = list(call, 'model');
    const models = modelsOf({
      from,
      to,
      makes: list(call, 'make'),
      classes: list(call, 'class'),
    }).filter(({ model }) => !names?.length || names.includes(model));
    // Refuses if no model fits. Models that fit but have no trims in these years give an empty
    // list instead.
    if (!models.length) return undone('No vehicles match this search.');
    const years = YEARS.filter((year) => year >= (from ?? 0) && year <= (to ?? Infinity));
    // Years are the outer loop, so the rows come year by year and, within a year, model by model.
    return done(
      years.flatMap((year) => models.flatMap((model) => trimsOf(model, year).map(toYmmt))),
    );
  },

  'GET /tolvan/makesByYear/:year': ({ params }) => {
    // The same year at both ends narrows the range to that one year.
    const year = Number(params.year);
    return unique(modelsOf({ from: year, to: year }), 'make');
  },

  'GET /tolvan/models/:year/:make': ({ params }) => {
    const year = Number(params.year);
    return unique(modelsOf({ from: year, to: year, makes: [params.make] }), 'model');
  },

  'GET /tolvan/styles/:year/:make/:model': ({ params }) => {
    const model = findModel(params.make, params.model);
    return model ? trimsOf(model, Number(params.year)).map(trimRecord) : [];
  },

  'GET /tolvan/vehicletrims/:gid': ({ params }) => {
    // One trim's number leads to all trims of its model and year, the given one among them.
    const trim = findTrim(params.gid);
    return trim ? trimsOf(trim.model, trim.year).map(trimRecord) : undone('No trims found.');
  },

  'GET /tolvan/vins/:gid': ({ params }) => {
    const trim = findTrim(params.gid);
    // Two different numbers for the same trim, told apart by the second argument.
    return trim ? [makeVin(trim, 1), makeVin(trim, 2)] : [];
  },

  'GET /tolvan/api/color/lists': () =>
    Object.entries(RULE_COLOR_NAMES).map(([hex_code, color]) => ({ hex_code, color })),
});

/**
 * Flattens a trim for both `ymmt` routes; the style goes out under the name `trim`.
 */
const toYmmt = (trim: Trim) => ({
  gid: trim.gid,
  year: trim.year,
  make: trim.model.make,
  model: trim.model.model,
  trim: trim.style,
  options: extrasOf(trim),
});

/**
 * A missing end leaves the range open on that side: a start of 2018 alone takes 2018 and all later
 * years. An unknown model gives no trims.
 */
function trimsOfCombo(call: Call<'make' | 'model'>, fromName: string, toName: string): Trim[] {
  const model = findModel(call.params.make, call.params.model);
  const { from, to } = yearsOf(call, fromName, toName);
  if (!model) return [];
  return YEARS.filter((year) => year >= (from ?? 0) && year <= (to ?? Infinity)).flatMap((year) =>
    trimsOf(model, year),
  );
}

/**
 * Sorts a copy, so the caller's array keeps its order. Trims of the same year stay as they were
 * among themselves.
 */
const newestFirst = (trims: Trim[]): Trim[] => [...trims].sort((a, b) => b.year - a.year);

/**
 * The routes name their parameters differently, so the names are passed in. A missing end, an
 * unreadable one or 0 becomes null, which stands for no limit.
 */
const yearsOf = ({ query }: Call, from: string, to: string) => ({
  from: Number(query.get(from)) || null,
  to: Number(query.get(to)) || null,
});

/**
 * Undefined if the parameter is absent, and possibly an empty array if it holds nothing but
 * commas, so callers test the length. `Ford,,Kia` gives Ford and Kia.
 */
const list = ({ query }: Call, name: string): string[] | undefined =>
  query.get(name)?.split(',').filter(Boolean);

/** One row for each value of a field, in the order of the alphabet. */
function unique<Row extends object, Name extends keyof Row>(rows: Row[], name: Name) {
  // Rows for Kia, Audi and Kia come back as two rows, Audi and then Kia, with no field but the
  // named one.
  const values = [...new Set(rows.map((row) => row[name]))].sort((a, b) =>
    String(a).localeCompare(String(b)),
  );
  return values.map((value) => ({ [name]: value }));
}
