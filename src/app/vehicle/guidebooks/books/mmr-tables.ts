/*
 * Fixed lists for the auction report: colours, regions, grades and the periods of its history.
 * Colours are looked up by the appraisal's name, and several shades share one auction colour.
 * Grades run from 0 to 50 in tenths, so 35 is shown as 3.5.
 */
import { numberDisplay } from '@app/core/utils/numbers';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import { range } from 'lodash-es';

/** Our names of colours, in those of the auctions. */
export const AUCTION_COLORS: Readonly<Record<string, string>> = {
  Unknown: '',
  Beige: 'Beige',
  Black: 'Black',
  Blue: 'Blue',
  'Bright Blue': 'Blue',
  'Dark Blue': 'Blue',
  'Light Blue': 'Blue',
  Brown: 'Brown',
  Burgundy: 'Burgundy',
  Charcoal: 'Charcoal',
  'Charcoal Grey': 'Charcoal',
  Gold: 'Gold',
  Gray: 'Gray',
  Grey: 'Gray',
  Green: 'Green',
  'Bright Green': 'Green',
  'Dark Green': 'Green',
  'Light Green': 'Green',
  'Pearl White': 'Off-white',
  Orange: 'Orange',
  Purple: 'Purple',
  Red: 'Red',
  Silver: 'Silver',
  White: 'White',
  Yellow: 'Yellow',
};

/**
 * The labels are translation keys. The national region must stay first in both lists, because the
 * service falls back on the first entry for a code it doesn't find.
 */
export const MMR_REGIONS = {
  unitedStates: [
    { value: 'NA', label: 'mmrRegion.national' },
    { value: 'SE', label: 'mmrRegion.southeast' },
    { value: 'NE', label: 'mmrRegion.northeast' },
    { value: 'MW', label: 'mmrRegion.midwest' },
    { value: 'SW', label: 'mmrRegion.southwest' },
    { value: 'WC', label: 'mmrRegion.westCoast' },
  ],
  canada: [
    { value: 'NA', label: 'mmrRegion.national' },
    { value: 'ON', label: 'mmrRegion.ontario' },
    { value: 'QU', label: 'mmrRegion.quebec' },
    { value: 'AT', label: 'mmrRegion.atlantic' },
    { value: 'WE', label: 'mmrRegion.western' },
  ],
};

/** In tenths. */
export const mmrGrades = (): MaskedSelectOption[] =>
  range(51).map((value) => ({ value, label: numberDisplay(value / 10, 1) }));

/**
 * The order here is the order of the history shown. Each `abbreviation` must equal the name of the
 * period in the reply, as it is used to read the averages.
 */
export const HISTORY_PERIODS = [
  { short: 'past30d', abbreviation: 'last30Days' },
  { short: '6moAgo', abbreviation: 'lastSixMonths' },
  { short: 'lastYr', abbreviation: 'lastYear' },
] as const;
