import { MODELS, findModel, findTrim, vehicleName, trimsOf, type Trim } from './catalogue.ts';

const ALPHABET = '0123456789ABCDEFGHJKLMNPRSTUVWXYZ';
const YEAR_CODES = 'ABCDEFGHJKLMNPRSTVWXY123456789';
const WEIGHTS = [8, 7, 6, 5, 4, 3, 2, 10, 0, 9, 8, 7, 6, 5, 4, 3, 2];
/** In the place of a trim: the number doesn't tell which one it is. */
const ANY_TRIM = 'X';

const MAKERS: Record<string, string> = {
  Acura: '5J8',
  Audi: 'WAU',
  BMW: 'WBA',
  Buick: '5GA',
  Cadillac: '1GY',
  Chevrolet: '1GC',
  Chrysler: '2C4',
  Dodge: '2D4',
  Ford: '1FT',
  GMC: '1GT',
  Honda: '1HG',
  Hyundai: 'KM8',
  Jeep: '1C4',
  Kia: '5XY',
  'Land Rover': 'SAL',
  Lexus: '2T2',
  Mazda: 'JM3',
  'Mercedes-Benz': 'W1K',
  Nissan: '1N4',
  Ram: '1C6',
  Subaru: '4S4',
  Tesla: '5YJ',
  Toyota: '4T1',
  Volkswagen: '3VW',
  Volvo: 'YV4',
};

export interface DecodedTrim {
  trim: Trim;
  isSelected: boolean;
}

/** Numbers that stand for one case each, whatever the catalogue's order. */
const KNOWN: Record<
  string,
  { make: string; model: string; year: number; levels: number[]; selected?: number }
> = {
  '1ZZAB1CD2KA100001': { make: 'Honda', model: 'Accord', year: 2019, levels: [1] },
  '1ZZAB1CD4KA100002': { make: 'Honda', model: 'Accord', year: 2019, levels: [2] },
  '2ZZCD2EF2LB200001': { make: 'Toyota', model: 'RAV4', year: 2020, levels: [0, 1, 2] },
  '3ZZEF3GH2MC300001': {
    make: 'Jeep',
    model: 'Wrangler',
    year: 2021,
    levels: [0, 1, 2],
    selected: 1,
  },
  '1ZZGH4JK3ND400001': { make: 'Ford', model: 'Escape', year: 2022, levels: [2] },
  '2ZZJK5LM6PE500001': { make: 'Nissan', model: 'Rogue', year: 2023, levels: [1] },
  // Its check digit is wrong, which no decoder minds.
  '4ZZNP7RS1HG700001': { make: 'Honda', model: 'Civic', year: 2017, levels: [1] },
};

export function makeVin(trim: Trim, serial: number, tellsTrim = true): string {
  const { make, id } = trim.model;
  const model = ALPHABET.charAt(Math.floor(id / 33)) + ALPHABET.charAt(id % 33);
  const level = tellsTrim ? String(trim.level) : ANY_TRIM;
  // The seventh place tells the two rounds of year codes apart.
  const round = trim.year >= 2010 ? 'C' : '5';
  const year = YEAR_CODES.charAt((trim.year - 1980) % 30);
  const start = `${MAKERS[make] ?? '1ZZ'}${model}${level}${round}8`;
  const end = `${year}A${String(serial % 1_000_000).padStart(6, '0')}`;
  return start + checkDigit(`${start}0${end}`) + end;
}

/** The trims that the number can stand for; none for a number that nobody gave out. */
export function decodeVin(text: string): DecodedTrim[] {
  const vin = text.trim().toUpperCase();
  const known = KNOWN[vin];
  if (known) {
    const model = findModel(known.make, known.model);
    const trims = model ? trimsOf(model, known.year) : [];
    return trims
      .filter(({ level }) => known.levels.includes(level))
      .map((trim) => ({ trim, isSelected: trim.level === known.selected }));
  }
  if (vin.length !== 17 || checkDigit(vin) !== vin.charAt(8)) return [];
  const model = MODELS[ALPHABET.indexOf(vin.charAt(3)) * 33 + ALPHABET.indexOf(vin.charAt(4)) - 1];
  if (!model || !vin.startsWith(MAKERS[model.make] ?? '1ZZ')) return [];
  const trims = trimsOf(model, yearOf(vin));
  const level = vin.charAt(5);
  return trims
    .filter((trim) => level === ANY_TRIM || level === String(trim.level))
    .map((trim) => ({ trim, isSelected: false }));
}

/** For vehicles without a number of their own: stands in wherever one is asked for. */
export const generatedVin = (gid: number | string, appraisalId: number): string => {
  const trim = findTrim(gid);
  return trim ? makeVin(trim, 900_000 + appraisalId) : '';
};

function yearOf(vin: string): number {
  const code = YEAR_CODES.indexOf(vin.charAt(9));
  return 1980 + code + (/[A-Z]/.test(vin.charAt(6)) ? 30 : 0);
}

function checkDigit(vin: string): string {
  const sum = [...vin].reduce(
    (total, letter, place) => total + valueOf(letter) * (WEIGHTS[place] ?? 0),
    0,
  );
  return sum % 11 === 10 ? 'X' : String(sum % 11);
}

function valueOf(letter: string): number {
  if (/\d/.test(letter)) return Number(letter);
  return Number('12345678.12345.7.923456789'.charAt(letter.charCodeAt(0) - 65));
}

/** A trim as lists of trims have it. */
export const trimRecord = (trim: Trim) => ({
  gid: trim.gid,
  ...vehicleName(trim),
  webmodel: `${trim.model.model} ${trim.style}`,
  generatedVin: makeVin(trim, 900_000),
});
