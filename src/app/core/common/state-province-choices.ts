/*
 * Offers the states and provinces as choices and tells which country a code belongs to. Two
 * constant tables feed everything: the states as pairs, which are shaped anew for each use, and
 * the provinces as ready choices. Codes are compared exactly, so "on" is not found where "ON" is.
 */
import type { Choice } from './choices';
import type { Country } from './country';

type StateChoice = Choice<string, string>;

export interface StateRecord {
  abbreviation: string;
  name: string;
  country: 'USA';
}

/**
 * Sorted by name and not by code, which puts DC right after DE. The choices keep this order.
 */
const STATES: [abbreviation: string, name: string][] = [
  ['AL', 'Alabama'],
  ['AK', 'Alaska'],
  ['AZ', 'Arizona'],
  ['AR', 'Arkansas'],
  ['CA', 'California'],
  ['CO', 'Colorado'],
  ['CT', 'Connecticut'],
  ['DE', 'Delaware'],
  ['DC', 'District Of Columbia'],
  ['FL', 'Florida'],
  ['GA', 'Georgia'],
  ['HI', 'Hawaii'],
  ['ID', 'Idaho'],
  ['IL', 'Illinois'],
  ['IN', 'Indiana'],
  ['IA', 'Iowa'],
  ['KS', 'Kansas'],
  ['KY', 'Kentucky'],
  ['LA', 'Louisiana'],
  ['ME', 'Maine'],
  ['MD', 'Maryland'],
  ['MA', 'Massachusetts'],
  ['MI', 'Michigan'],
  ['MN', 'Minnesota'],
  ['MS', 'Mississippi'],
  ['MO', 'Missouri'],
  ['MT', 'Montana'],
  ['NE', 'Nebraska'],
  ['NV', 'Nevada'],
  ['NH', 'New Hampshire'],
  ['NJ', 'New Jersey'],
  ['NM', 'New Mexico'],
  ['NY', 'New York'],
  ['NC', 'North Carolina'],
  ['ND', 'North Dakota'],
  ['OH', 'Ohio'],
  ['OK', 'Oklahoma'],
  ['OR', 'Oregon'],
  ['PA', 'Pennsylvania'],
  ['PR', 'Puerto Rico'],
  ['RI', 'Rhode Island'],
  ['SC', 'South Carolina'],
  ['SD', 'South Dakota'],
  ['TN', 'Tennessee'],
  ['TX', 'Texas'],
  ['UT', 'Utah'],
  ['VT', 'Vermont'],
  ['VA', 'Virginia'],
  ['WA', 'Washington'],
  ['WV', 'West Virginia'],
  ['WI', 'Wisconsin'],
  ['WY', 'Wyoming'],
];

/**
 * A code added here must not repeat one of the states: the lookup would answer the state, and
 * countryOf would say Canada.
 */
const PROVINCES: StateChoice[] = [
  { id: 'AB', label: 'Alberta' },
  { id: 'BC', label: 'British Columbia' },
  { id: 'MB', label: 'Manitoba' },
  { id: 'NB', label: 'New Brunswick' },
  { id: 'NL', label: 'Newfoundland and Labrador' },
  { id: 'NT', label: 'Northwest Territories' },
  { id: 'NS', label: 'Nova Scotia' },
  { id: 'NU', label: 'Nunavut' },
  { id: 'ON', label: 'Ontario' },
  { id: 'QC', label: 'Québec' },
  { id: 'PE', label: 'Prince Edward Island' },
  { id: 'SK', label: 'Saskatchewan' },
];

export class StateProvinceChoices {
  static allRaw(): StateRecord[] {
    // Same order as the choices, with the country added to each record.
    return STATES.map(([abbreviation, name]) => ({ abbreviation, name, country: 'USA' }));
  }

  static usaChoices(): StateChoice[] {
    return STATES.map(([id, label]) => ({ id, label }));
  }

  static canadaChoices(): StateChoice[] {
    // Copies each entry, so a caller that changes a choice doesn't change the shared table.
    return PROVINCES.map((province) => ({ ...province }));
  }

  static allChoices(): StateChoice[] {
    // States come first, then provinces; the list is not sorted as a whole.
    return [...StateProvinceChoices.usaChoices(), ...StateProvinceChoices.canadaChoices()];
  }

  static lookupByAbbreviation(code?: string | null): StateChoice | undefined {
    // Builds the joined list on each call. A missing code matches no id and gives undefined.
    return StateProvinceChoices.allChoices().find(({ id }) => id === code);
  }

  /** Knows Yukon too, which isn't offered as a choice. */
  static countryOf(code?: string | null): keyof typeof Country | null {
    // Answers the key of Country and not its number: 'ON' gives 'CANADA', not 2. 'YT' is tested by
    // itself because it has no entry in PROVINCES; an unknown or missing code falls through to
    // null.
    if (code === 'YT' || PROVINCES.some(({ id }) => id === code)) return 'CANADA';
    return STATES.some(([id]) => id === code) ? 'USA' : null;
  }
}
