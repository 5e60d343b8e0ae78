/*
 * Holds the vehicle catalogue as one table of rows and answers questions about models, years,
 * trims and extras from it. Rows become models once, when the module loads. Trims aren't stored:
 * trimsOf makes them for a model and a year on request. The gid ties the two together, a number
 * that packs model, year and trim so that findTrim can rebuild a trim from it alone. Since the
 * model's part is its position in the table, the order of the rows is part of the data.
 */
import { range } from '../core/numbers.ts';

/** The body codes of the damage drawings: "A" cars, "H" hatchbacks, "0" sport utilities, "T" trucks. */
export type Book = 'A' | 'F' | 'H' | 'N' | '0' | 'T';

export type Body = 'sedan' | 'coupe' | 'convertible' | 'hatchback' | 'suv' | 'van' | 'truck';

export interface Model {
  /** Part of the ids of its trims. */
  id: number;
  make: string;
  model: string;
  body: Body;
  /**
   * Both the first and the last year count as sold; trimsOf gives nothing outside them.
   */
  firstYear: number;
  lastYear: number;
  /** New, in the first trim, in today's money. */
  price: number;
  trims: string[];
  hasThirdRow: boolean;
  /**
   * Everyday appraisals are rolled from 'current' models only, while the auctions leave out just
   * those with 'none'.
   */
  prices: 'current' | 'projected' | 'none';
}

/**
 * Made anew on each call of trimsOf, so compare trims by gid and not by identity. The model inside
 * is the shared one.
 */
export interface Trim {
  gid: number;
  year: number;
  style: string;
  /** 0 for the plainest one. */
  level: number;
  model: Model;
}

/** What a vehicle is called in the records about it. */
export interface VehicleName {
  year: number;
  make: string;
  model: string;
  style: string;
}

export const vehicleName = ({ year, style, model: { make, model } }: Trim): VehicleName => ({
  year,
  make,
  model,
  style,
});

/**
 * Coupes and convertibles share a book. The Record type makes the compiler ask for an entry here
 * when a body is added.
 */
const BOOKS: Record<Body, Book> = {
  sedan: 'A',
  coupe: 'F',
  convertible: 'F',
  hatchback: 'H',
  suv: '0',
  van: 'N',
  truck: 'T',
};

export const bookOf = ({ body }: Model): Book => BOOKS[body];

/**
 * The gid counts years from 1980, so this one has 1 as its year part.
 */
const FIRST_YEAR = 1981;
/**
 * The catalogue runs one model year ahead of the calendar. Code that wants the current year has to
 * subtract one.
 */
export const lastYear = (): number => new Date().getFullYear() + 1;

/**
 * The two numbers after the body are the first and the last year, where null means still sold. The
 * optional object at the end overrides the defaults that MODELS sets.
 */
type Row = [string, string, Body, number, number | null, number, string[], Partial<Model>?];

/**
 * The position of a row gives the model its id and so its gids. A row put in the middle renumbers
 * all models after it, and a gid noted elsewhere then leads to another vehicle, so new rows belong
 * at the end.
 */
const ROWS: Row[] = [
  [
    'Acura',
    'MDX',
    'suv',
    2001,
    null,
    51_200,
    ['Base', 'Technology', 'A-Spec'],
    { hasThirdRow: true },
  ],
  ['Audi', 'A4', 'sedan', 1996, null, 43_300, ['Premium', 'Premium Plus', 'Prestige']],
  ['BMW', '3 Series', 'sedan', 1983, null, 46_900, ['330i', '330i xDrive', 'M340i']],
  ['Buick', 'Enclave', 'suv', 2008, null, 45_900, ['Essence', 'Avenir'], { hasThirdRow: true }],
  [
    'Cadillac',
    'Escalade',
    'suv',
    1999,
    null,
    83_900,
    ['Luxury', 'Premium Luxury', 'Sport'],
    { hasThirdRow: true },
  ],
  ['Chevrolet', 'Camaro', 'coupe', 1981, 2024, 32_500, ['1LT', '1SS', 'ZL1']],
  ['Chevrolet', 'Equinox', 'suv', 2005, null, 29_900, ['LS', 'LT', 'RS']],
  [
    'Chevrolet',
    'Silverado 1500',
    'truck',
    1999,
    null,
    38_900,
    ['Work Truck', 'LT', 'High Country'],
  ],
  ['Chevrolet', 'Tahoe', 'suv', 1995, null, 59_900, ['LS', 'LT', 'Z71'], { hasThirdRow: true }],
  [
    'Chrysler',
    'Pacifica',
    'van',
    2017,
    null,
    41_500,
    ['Touring', 'Touring L', 'Limited'],
    { hasThirdRow: true },
  ],
  [
    'Chrysler',
    'Town & Country',
    'van',
    1990,
    2016,
    33_900,
    ['Touring', 'Touring-L', 'Limited Platinum'],
    { hasThirdRow: true },
  ],
  ['Dodge', 'Grand Caravan', 'van', 1987, 2020, 29_500, ['SE', 'SXT', 'GT'], { hasThirdRow: true }],
  ['Ford', 'Escape', 'suv', 2001, null, 30_300, ['Active', 'ST-Line', 'Platinum']],
  ['Ford', 'F-150', 'truck', 1981, null, 39_900, ['XL', 'XLT', 'Lariat', 'Platinum']],
  ['Ford', 'F-250/350 Super Duty', 'truck', 1999, null, 46_900, ['XL', 'XLT', 'King Ranch']],
  ['Ford', 'Mustang', 'convertible', 1981, null, 37_900, ['EcoBoost', 'GT', 'Dark Horse']],
  ['GMC', 'Sierra 1500', 'truck', 1999, null, 40_300, ['Pro', 'SLE', 'Denali']],
  ['Honda', 'Accord', 'sedan', 1981, null, 29_300, ['LX', 'EX', 'Sport', 'Touring']],
  ['Honda', 'CR-V', 'suv', 1997, null, 31_100, ['LX', 'EX', 'EX-L']],
  ['Honda', 'Civic', 'hatchback', 1981, null, 25_900, ['Sport', 'EX-L']],
  [
    'Honda',
    'Odyssey',
    'van',
    1995,
    null,
    40_200,
    ['EX-L', 'Touring', 'Elite'],
    { hasThirdRow: true },
  ],
  ['Hyundai', 'Tucson', 'suv', 2005, null, 29_900, ['SE', 'SEL', 'Limited']],
  ['Jeep', 'Grand Cherokee', 'suv', 1993, null, 41_900, ['Laredo', 'Limited', 'Summit']],
  ['Jeep', 'Wrangler', 'suv', 1987, null, 36_900, ['Sport', 'Sahara', 'Rubicon']],
  ['Kia', 'Telluride', 'suv', 2020, null, 38_900, ['LX', 'EX', 'SX'], { hasThirdRow: true }],
  ['Land Rover', 'Discovery Sport', 'suv', 2015, null, 49_900, ['S', 'HSE'], { hasThirdRow: true }],
  ['Land Rover', 'Range Rover', 'suv', 1987, null, 109_900, ['SE', 'Autobiography']],
  ['Lexus', 'RX 350', 'suv', 2007, null, 49_900, ['Base', 'Luxury', 'F Sport']],
  ['Mazda', 'CX-5', 'suv', 2013, null, 29_900, ['Select', 'Preferred', 'Turbo']],
  ['Mercedes-Benz', 'C-Class', 'sedan', 1994, null, 48_400, ['C 300', 'C 300 4MATIC']],
  ['Nissan', 'Altima', 'sedan', 1993, null, 27_600, ['S', 'SV', 'SR']],
  ['Nissan', 'Rogue', 'suv', 2008, null, 29_900, ['S', 'SV', 'Platinum']],
  ['RAM', '1500', 'truck', 2011, null, 41_600, ['Tradesman', 'Big Horn', 'Laramie']],
  ['Subaru', 'Outback', 'suv', 1995, null, 30_300, ['Base', 'Premium', 'Touring']],
  [
    'Tesla',
    'Model 3',
    'sedan',
    2017,
    null,
    40_900,
    ['Standard Range', 'Long Range', 'Performance'],
  ],
  ['Toyota', 'Camry', 'sedan', 1983, null, 29_500, ['LE', 'SE', 'XSE']],
  ['Toyota', 'RAV4', 'suv', 1996, null, 30_900, ['LE', 'XLE', 'Limited']],
  ['Toyota', 'Tacoma', 'truck', 1995, null, 33_900, ['SR', 'SR5', 'TRD Off-Road']],
  ['Volkswagen', 'Jetta', 'sedan', 1981, null, 23_600, ['S', 'SE', 'SEL']],
  // New on the market: there are forecasts, but no sales yet.
  [
    'Volvo',
    'EX60',
    'suv',
    lastYear() - 1,
    null,
    62_900,
    ['Plus', 'Ultra'],
    { prices: 'projected' },
  ],
  // Too rare for a price.
  ['Fisker', 'Ocean', 'suv', 2023, 2024, 43_900, ['Sport', 'Extreme'], { prices: 'none' }],
  // What the data's own makers try things out with.
  ['Test', 'Test', 'sedan', 2000, null, 10_000, ['Test'], { prices: 'none' }],
];

/**
 * The extra fields are spread last so that they win over hasThirdRow and prices. An open last year
 * is filled in once, at load, and a process that runs past New Year keeps the old value.
 */
export const MODELS: readonly Model[] = ROWS.map(
  ([make, model, body, firstYear, last, price, trims, fields], index) => ({
    id: index + 1,
    make,
    model,
    body,
    firstYear,
    lastYear: last ?? lastYear(),
    price,
    trims,
    hasThirdRow: false,
    prices: 'current',
    ...fields,
  }),
);

export const YEARS: readonly number[] = range(FIRST_YEAR, lastYear());

export function modelsOf(filter: {
  from?: number | null;
  to?: number | null;
  makes?: readonly string[] | null;
  classes?: readonly string[] | null;
}): Model[] {
  // One bound alone means that single year: from 2015 without an upper bound gives 2015 to 2015.
  // With neither, the whole range counts. Zero is taken for missing, like null.
  const from = filter.from || filter.to || FIRST_YEAR;
  const to = filter.to || filter.from || lastYear();
  // A model fits if its years overlap the wanted ones at all. A missing or empty list of makes or
  // classes lets everything through.
  return MODELS.filter(
    ({ make, body, firstYear, lastYear: end }) =>
      firstYear <= to &&
      end >= from &&
      (!filter.makes?.length || hasText(filter.makes, make)) &&
      (!filter.classes?.length || hasText(filter.classes, body)),
  );
}

export function findModel(make: string, model: string): Model | undefined {
  // The caller's text goes in as the list because hasText trims only that side. Blanks around a
  // make or model therefore don't matter.
  return MODELS.find((one) => hasText([make], one.make) && hasText([model], one.model));
}

/** The number says it all: model, year and trim. */
const gidOf = (model: Model, year: number, level: number): number =>
  (100 + model.id) * 1_000 + (year - 1980) * 10 + level;

/**
 * The same trims count for each year in which the model was sold, and the position in the list is
 * the level. Any other year gives an empty list.
 */
export function trimsOf(model: Model, year: number): Trim[] {
  if (year < model.firstYear || year > model.lastYear) return [];
  return model.trims.map((style, level) => ({
    gid: gidOf(model, year, level),
    year,
    style,
    level,
    model,
  }));
}

export function findTrim(gid: number | string | null | undefined): Trim | undefined {
  // Undoes gidOf. In 101401 the model part 101 leads to index 0, and the remaining 401 splits into
  // year part 40, so 2020, and level 1, the second trim. This holds for up to ten trims a model
  // and for years before 2080.
  const number = Number(gid);
  const model = MODELS[Math.floor(number / 1_000) - 101];
  const year = 1980 + Math.floor((number % 1_000) / 10);
  // Null becomes 0 and unreadable text NaN, and neither leads to a model, so the answer is
  // undefined. A year or level that the model lacks ends the same way.
  return model && trimsOf(model, year)[number % 10];
}

interface Extra {
  id: number;
  desc: string;
  /** Can't be had together with these. */
  mutex: number[];
}

const EXTRAS: Extra[] = [
  { id: 3, desc: 'Navigation System', mutex: [] },
  { id: 4, desc: 'Premium Audio', mutex: [] },
];
/**
 * Cabs and roofs both use the ids 1 and 2, which works because extrasOf gives out one list or the
 * other. The shared extras start at 3 to keep clear of both. An exclusion is written down on both
 * sides.
 */
const CABS: Extra[] = [
  { id: 1, desc: 'Crew Cab', mutex: [2] },
  { id: 2, desc: 'Extended Cab', mutex: [1] },
];
const ROOFS: Extra[] = [
  { id: 1, desc: 'Sunroof', mutex: [2] },
  { id: 2, desc: 'Panoramic Roof', mutex: [1] },
];

/** What a trim can be ordered with. The best vans come with everything. */
export function extrasOf({ model, level }: Trim): Extra[] {
  // The best trim is the last of the list, so level 2 for a van with three trims.
  if (model.body === 'van' && level === model.trims.length - 1) return [];
  return [...(model.body === 'truck' ? CABS : ROOFS), ...EXTRAS];
}

/**
 * Compares whole texts, not parts of them, and ignores case. Blanks are trimmed from the entries
 * of the list but not from the text.
 */
const hasText = (list: readonly string[], text: string): boolean =>
  list.some((one) => one.trim().toLowerCase() === text.toLowerCase());
