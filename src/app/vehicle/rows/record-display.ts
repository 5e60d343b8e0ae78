/*
 * Turns the raw fields of an appraisal row into the text that lists show. The functions keep no
 * state and accept a missing row, so columns can hand them to the grid as `getValue` without a
 * check of their own. Names and places go through `join`, prices through `priceDisplay`, and
 * readings that must be comparable through `readingIn`, which asks `unitsOf` for the unit of
 * origin.
 */
import { StateProvinceChoices } from '@app/core/common/state-province-choices';
import {
  type DistanceUnit,
  convertReading,
  dollarDisplay,
  numberWithUnits,
} from '@app/core/utils/numbers';
import { joinNonEmpty, phoneDisplay, toDisplayCase } from '@app/core/utils/texts';
import { APPRAISAL_STATUSES, AppraisalType } from '@app/vehicle/record/model/codes';
import type { AppraisalRow } from './row';

type MaybeRow = Partial<AppraisalRow> | null | undefined;

const NO_VALUE = 'N/A';
/** Prices up to here are placeholders of the back end. */
const LEAST_PRICE = 100;

/**
 * Typed as unknown so that `includes` accepts any status, also a missing one.
 */
const offerStatuses: readonly unknown[] = [
  APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
  APPRAISAL_STATUSES.DEALER_REVIEW,
  APPRAISAL_STATUSES.ACCEPTED,
  APPRAISAL_STATUSES.EXPIRED,
];

const typeLabels: Record<number, string> = {
  [AppraisalType.APPRAISAL]: 'appraisal',
  [AppraisalType.PROSPECT]: 'prospect',
  [AppraisalType.SERVICE_DRIVE]: 'serviceDrive',
};

/**
 * Turns a result without any parts into null, so that callers have one sign for "nothing there".
 */
const join = (parts: readonly unknown[], separator: string): string | null =>
  joinNonEmpty(parts, separator) || null;

type Reading = Pick<AppraisalRow, 'dealership' | 'is_miles' | 'mileage'>;

/** The unit in which a reading was entered: that of where the appraisal is, unless the row says so. */
export function unitsOf({ dealership, is_miles }: Reading): DistanceUnit | null {
  // Compares with null first, because 0 and false are real answers meaning kilometres and mustn't
  // fall through to the state.
  if (is_miles != null) return is_miles ? 'mi' : 'km';
  if (!dealership?.state) return null;
  return StateProvinceChoices.countryOf(dealership.state) === 'CANADA' ? 'km' : 'mi';
}

/** A list shows all readings in one unit, so that they can be compared. */
export function readingIn(unit: DistanceUnit, row: Reading): string | null {
  // A check for truth would also drop a reading of 0, which is a valid one.
  if (typeof row.mileage !== 'number') return null;
  // A reading of 100 entered in km is converted before it appears with ' mi'. Where the unit of
  // origin is unknown, the wanted one is assumed and the number stays as it is.
  return numberWithUnits(convertReading(row.mileage, unitsOf(row) ?? unit, unit), ` ${unit}`);
}

/** What has no price says so, in all columns alike. */
export function priceDisplay(price: number | null | undefined): string {
  // The limit itself doesn't count: 100 gives 'N/A', 101 gives '$101'. Null and 0 stop at the
  // first test.
  return (price && price > LEAST_PRICE && dollarDisplay(price, 0)) || NO_VALUE;
}

/** How a row reads. Whatever is missing gives null. */
export const AppraisalListRecordDisplay = {
  _year: (row: MaybeRow) => row?.vehicle?.year ?? null,
  _make: (row: MaybeRow) => row?.vehicle?.make ?? null,
  _model: (row: MaybeRow) => row?.vehicle?.model ?? null,
  _style: (row: MaybeRow) => row?.vehicle?.style ?? null,

  _yearMakeModel: (row: MaybeRow) =>
    join([row?.vehicle?.year, row?.vehicle?.make, row?.vehicle?.model], ' '),

  // Calls its neighbour by the object's name, since `this` would be lost when the function is
  // passed as a column's `getValue`.
  _yearMakeModelStyle: (row: MaybeRow) =>
    join([AppraisalListRecordDisplay._yearMakeModel(row), row?.vehicle?.style], ' '),

  _userOfferPriceDisplay: (row: MaybeRow) => dollarDisplay(row?.userOfferPrice, 0),

  _milesDisplay: (row: MaybeRow, suffix = '') =>
    typeof row?.mileage === 'number' ? numberWithUnits(row.mileage, suffix) : null,

  _customerFirstLastName: (row: MaybeRow) =>
    join([row?.consumer?.firstName, row?.consumer?.lastName], ' '),
  _customerEmail: (row: MaybeRow) => row?.consumer?.email ?? null,
  _customerPhoneDisplay: (row: MaybeRow) => phoneDisplay(row?.consumer?.phone),

  _salesRepName: (row: MaybeRow) => row?.salesPerson?.name ?? null,
  _salesRepEmail: (row: MaybeRow) => row?.salesPerson?.contactEmail ?? null,
  _salesRepPhoneDisplay: (row: MaybeRow) => phoneDisplay(row?.salesPerson?.contactPhone),
  _salesRepRole: (row: MaybeRow) => toDisplayCase(row?.salesPerson?.role) ?? null,

  _dealershipName: (row: MaybeRow) => row?.dealership?.name ?? null,
  _dealershipCityState: (row: MaybeRow) =>
    join([row?.dealership?.city, row?.dealership?.state], ', '),
  _vehicleCityState: (row: MaybeRow) => join([row?.location?.city, row?.location?.state], ', '),

  _ageDisplay: <T>(age: T): T => age,

  /** Leads have none. */
  _appraisalTypeLabel(row: MaybeRow): string | null {
    // The order of the tests is the order of precedence. An archived offer is 'oneArchived', and
    // the type counts only when the status has decided nothing.
    if (row?.archived) return 'oneArchived';
    if (offerStatuses.includes(row?.status)) return 'offer';
    if (row?.status === APPRAISAL_STATUSES.GROUNDED) return 'grounded';
    return typeLabels[row?.type ?? 0] ?? null;
  },

  _getPropertiesLabels(row: MaybeRow): string[] {
    if (!row) return [];
    // The order here is the order of the marks. The strict comparison with 0 matters for 'crm': a
    // row that lacks `suppressConsumerInfo` doesn't earn the mark by that.
    const labels: [string, unknown][] = [
      ['crm', row.suppressConsumerInfo === 0 || row.pushedToCrm === 1],
      ['voi', row.voi === 1],
      ['optIn', row.isOptin],
      ['lowMi', row.isLowMIleage],
      ['hvms', row.isInHVMS],
      ['ias', row.pushedToIas],
      ['vauto', row.pushedToVauto],
    ];
    return labels.filter(([, isSet]) => isSet).map(([label]) => label);
  },

  // Unlike its neighbours it never gives null: a missing row or price reads 'N/A'.
  _valueDisplay: (row: MaybeRow) => priceDisplay(row?.trade_offer_price),
};
