/*
 * Holds a fixed list of North American towns and answers two questions about it: which town a
 * typed text means, and which one lies closest to a point. The list is parsed once from a text
 * table when the module loads. Its order matters, since a search that fits several towns takes the
 * first.
 */
import { Country } from '../../src/app/core/common/country.ts';

/** Where dealerships stand and customers live. */
export interface Place {
  city: string;
  /** The two letters of a state or province. */
  state: string;
  postal: string;
  latitude: number;
  longitude: number;
  areaCode: string;
  country: Country;
}

/**
 * One town a line: city, state, postal code, latitude, longitude and area code. Put a new town
 * below those that should win over it when only the first digits of a code agree.
 */
const TOWNS = `Columbus|OH|43215|39.96|-83.00|614
Dublin|OH|43017|40.10|-83.11|614
Westerville|OH|43081|40.13|-82.93|614
Newark|OH|43055|40.06|-82.40|740
Dayton|OH|45402|39.76|-84.19|937
Cincinnati|OH|45202|39.10|-84.51|513
Toledo|OH|43604|41.65|-83.54|419
Cleveland|OH|44113|41.50|-81.69|216
Akron|OH|44308|41.08|-81.52|330
Lima|OH|45801|40.74|-84.11|419
Indianapolis|IN|46204|39.77|-86.16|317
Fort Wayne|IN|46802|41.08|-85.14|260
Louisville|KY|40202|38.25|-85.76|502
Lexington|KY|40507|38.05|-84.50|859
Pittsburgh|PA|15222|40.44|-79.99|412
Philadelphia|PA|19102|39.95|-75.17|215
Detroit|MI|48226|42.33|-83.05|313
Grand Rapids|MI|49503|42.96|-85.67|616
Chicago|IL|60606|41.88|-87.64|312
St. Louis|MO|63102|38.63|-90.19|314
Charleston|WV|25301|38.35|-81.63|304
Nashville|TN|37201|36.17|-86.78|615
Memphis|TN|38103|35.15|-90.05|901
Atlanta|GA|30303|33.75|-84.39|404
Charlotte|NC|28202|35.23|-80.84|704
Buffalo|NY|14202|42.89|-78.88|716
Boston|MA|02108|42.36|-71.06|617
Dallas|TX|75202|32.78|-96.80|214
Denver|CO|80204|39.74|-105.00|303
Phoenix|AZ|85004|33.45|-112.07|602
Los Angeles|CA|90012|34.06|-118.24|213
Seattle|WA|98104|47.60|-122.33|206
Toronto|ON|M5V 3K8|43.64|-79.39|416
Mississauga|ON|L5B 2C9|43.59|-79.64|905
Hamilton|ON|L8P 1A1|43.26|-79.87|905
Ottawa|ON|K1P 5G3|45.42|-75.70|613
Windsor|ON|N9A 5K3|42.32|-83.04|519
Montréal|QC|H3G 1K4|45.50|-73.58|514
Winnipeg|MB|R3C 0B9|49.90|-97.14|204
Calgary|AB|T2P 1J9|51.05|-114.07|403
Vancouver|BC|V6B 1A1|49.28|-123.11|604`;

export const PLACES: readonly Place[] = TOWNS.split('\n').map((line) => {
  const [city = '', state = '', postal = '', latitude, longitude, areaCode = ''] = line.split('|');
  // Canadian codes begin with a letter and those of the USA with a digit, so the code alone
  // decides.
  const country = /^[A-Z]/.test(postal) ? Country.CANADA : Country.USA;
  return {
    city,
    state,
    postal,
    latitude: Number(latitude),
    longitude: Number(longitude),
    areaCode,
    country,
  };
});

/**
 * NFD splits an accented letter into the letter and its mark, and the mark then falls out with the
 * punctuation: "Montréal" becomes "montreal", "St. Louis" becomes "st louis".
 */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[^\w ]/g, '')
    .trim()
    .toLowerCase();

/** Finds a place by postal code or by the beginning of its name; the nearest code stands in for one that is missing. */
export function findPlace(text: string | null | undefined): Place | undefined {
  const wanted = plain(text ?? '');
  // An empty text would otherwise match the first town, as each name starts with "".
  if (!wanted) return undefined;
  // Works in both directions: "Columbus, OH" starts with a town's name, and "tor" is the start of
  // Toronto.
  const byName = PLACES.find(
    ({ city }) => wanted.startsWith(plain(city)) || plain(city).startsWith(wanted),
  );
  if (byName) return byName;
  const isCode = /^\d{5}$|^[a-z]\d[a-z] ?\d[a-z]\d$/.test(wanted);
  if (!isCode) return undefined;
  // Tries ever shorter beginnings and keeps the longest that fits. For 90210, "90210" and "902"
  // find nothing, but "90" finds Los Angeles with 90012. A code whose first digit no town shares
  // gives undefined.
  return [5, 3, 2, 1]
    .map((length) => PLACES.find(({ postal }) => plain(postal).startsWith(wanted.slice(0, length))))
    .find(Boolean);
}

type Spot = Pick<Place, 'latitude' | 'longitude'>;

/** In miles, along the earth. */
export function distance(from: Spot, to: Spot): number {
  // The haversine formula, which works in radians.
  const rad = (degrees: number) => (degrees * Math.PI) / 180;
  const [up, across] = [rad(to.latitude - from.latitude), rad(to.longitude - from.longitude)];
  const part =
    Math.sin(up / 2) ** 2 +
    Math.cos(rad(from.latitude)) * Math.cos(rad(to.latitude)) * Math.sin(across / 2) ** 2;
  return 2 * 3958.8 * Math.asin(Math.sqrt(part));
}

/**
 * Sorts a copy, because sort works in place and findPlace relies on the order of PLACES. There is
 * no limit to the distance, so a far-off spot still gets a town.
 */
export const nearestPlace = (spot: Spot): Place | undefined =>
  [...PLACES].sort((left, right) => distance(spot, left) - distance(spot, right))[0];
