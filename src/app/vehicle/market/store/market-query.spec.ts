/*
 * Checks how the filters, the place and the page of a list become the parameters of a market
 * search. A helper builds a complete question with default ranges, and the tests override the part
 * they are about, so a changed parameter can be traced to its cause. One test compares the whole
 * query; the others look at single parameters, at kilometers, at a search without a place and at
 * the query for the plot.
 */
import { SearchControls, type FilterValue } from '@app/ui/grid/model/search';
import {
  DEFAULT_DOM_RANGE,
  DEFAULT_MILEAGE_RANGE,
  DEFAULT_PRICE_RANGE,
} from '../grid/local-market-ids';
import { type MarketQuestion, buildMarketQuery, toPlotQuery } from './market-query';

/**
 * Keyed by filter id. A price at its default range sends no `price_range`, which the first test
 * relies on.
 */
const defaults: Record<string, FilterValue[]> = {
  dom: DEFAULT_DOM_RANGE,
  mileage: DEFAULT_MILEAGE_RANGE,
  price: DEFAULT_PRICE_RANGE,
};

/**
 * Filters replace the defaults id by id, whereas `others` replaces whole fields of the question.
 * Passing `controls` in `others` therefore discards whatever was given in `filters`.
 */
const question = (
  filters: Record<string, FilterValue[]> = {},
  others: Partial<MarketQuestion> = {},
): MarketQuestion => ({
  vins: '1HGCM82633A004352',
  vin: null,
  year: 2020,
  place: { location: { latitude: 40, longitude: -83, name: '' }, radius: 100, country: 'US' },
  controls: SearchControls.create({
    filters: Object.fromEntries(
      Object.entries({ ...defaults, ...filters }).map(([id, values]) => [
        id,
        { id, type: 'string[]', values, preselectedValues: null },
      ]),
    ),
  }),
  isMetric: false,
  ...others,
});

it('asks for used vehicles of the same year around the place, the nearest first', () => {
  // The whole object is compared, so a parameter that doesn't apply, such as `miles_range`, has to
  // be left out: sending it as null would fail here.
  expect(buildMarketQuery(question())).toEqual({
    vins: '1HGCM82633A004352',
    match: 'make,model,trim',
    latitude: 40,
    longitude: -83,
    radius: 100,
    country: 'US',
    car_type: 'used',
    sort_by: 'dist',
    sort_order: 'asc',
    start: 0,
    rows: 50,
    year: '2020',
    trim: '',
    base_exterior_color: '',
    dom_active_range: '0-5000',
    facets: 'drivetrain,transmission,cylinders,body_type,body_subtype,doors,engine,powertrain_type',
    range_facets: '',
    stats: 'price,miles,dom_active',
  });
});

// Each row lists just the parameters it is about, and undefined stands for one that must be absent
// from the query.
it.each<[Record<string, FilterValue[]>, object]>([
  [{ years: ['2021'] }, { year: '2020,2021' }],
  [{ new_vehicle: [true] }, { car_type: undefined }],
  [{ mileage: [0, 60_000] }, { miles_range: '0-60000' }],
  [{ mileage: [20_000, null] }, { miles_range: '20000-' }],
  [{ price: [15_000, 15_000] }, { price_range: '15000' }],
  [{ price: [15_000, 30_000] }, { price_range: '15000-30000' }],
  [{ exclude_unpriced_vehicles: [true] }, { price_range: '0-9000000' }],
  [{ dom: ['30', null] }, { dom_active_range: '30-5000' }],
  [{ clean_title: [true], one_owner: [false] }, { carfax_clean_title: 'true' }],
  [
    { options: ['drivetrain|AWD', 'doors|4', 'drivetrain|4WD'] },
    { drivetrain: 'AWD,4WD', doors: '4' },
  ],
])('the filters %j ask for %j', (filters, expected) => {
  const query = buildMarketQuery(question(filters));
  for (const [name, value] of Object.entries(expected)) expect(query[name]).toBe(value);
});

it('turns a Canadian’s kilometers into miles', () => {
  // 100,000 km are about 62,137.1 miles, rounded to 62137. The lower end of 0 stays 0.
  const query = buildMarketQuery(question({ mileage: [0, 100_000] }, { isMetric: true }));
  expect(query['miles_range']).toBe('0-62137');
});

it('leaves the place out where any will do', () => {
  // A radius of 5000 stands for all locations, so the coordinates and the radius drop out while
  // the country still limits the search.
  const place = { ...question().place, radius: 5000 };
  const query = buildMarketQuery(question({}, { place }));
  expect([query['latitude'], query['radius'], query['country']]).toEqual([
    undefined,
    undefined,
    'US',
  ]);
});

it('plots everything, whatever page the list shows', () => {
  const { controls } = question();
  const pagination = { ...controls.pagination, pageIndex: 2 };
  const query = buildMarketQuery(question({}, { controls: { ...controls, pagination } }));
  // Page index 2 with 50 rows to a page starts at 2 × 50 = 100.
  expect(query['start']).toBe(100);
  expect(toPlotQuery(query)).toMatchObject({ start: 0, rows: 1000, plot: true });
  expect(toPlotQuery(query)).not.toHaveProperty('facets');
});
