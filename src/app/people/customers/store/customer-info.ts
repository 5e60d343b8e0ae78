/*
 * Defines the customer record that is read from an appraisal, its default values and the choices
 * offered for its fields. The defaults do double duty: their keys decide which fields are picked
 * from an appraisal, and their values fill in what it lacks. The choice lists pair a stored id
 * with a translation key, and the store looks up its display texts in the same lists.
 */
import type { Choice } from '@app/ui/forms/inputs/choice';
import type { Appraisal, AppraisalCustomerFields } from '@app/vehicle/record/model/appraisal';
import { AppraisalOutcome, DeclineReason, TimeOfDay } from '@app/vehicle/record/model/codes';
import { pick } from 'lodash-es';

/** Finished texts of what the customer chose. */
export interface CustomerInfoDisplays {
  /**
   * These texts are derived from the fields below and null where there is nothing to show. They
   * aren't part of what is sent back to the appraisal.
   */
  appraisal_origin_translation: string | null;
  isinterestednewvehicle_display: string | null;
  expect_transact_months_display: string | null;
  best_time_to_contact_display: string | null;
  makingpaymenttype_display: string | null;
}

/** The person who offers the vehicle, and the deal, as the open appraisal holds them. */
export interface CustomerInfo extends Required<AppraisalCustomerFields>, CustomerInfoDisplays {}

/**
 * Both the default and the id of the 'unknown' choice, so a customer without a timeframe still
 * finds a label.
 */
const UNKNOWN_TIMEFRAME = 100;

/**
 * A key left out here would never be copied from an appraisal; the type demands one for each
 * required field. Its arrays are shared by all records made from it, so replace them and don't
 * change them in place.
 */
const EMPTY: CustomerInfo = {
  firstname: '',
  lastname: '',
  email: '',
  phone: '',
  address1: '',
  city: '',
  state: '',
  zip: null,
  customNotes: null,
  appraisal_disposition: null,
  appraisal_status: AppraisalOutcome.OPEN,
  appraisal_origin: null,
  appraisal_origin_translation: null,
  lost: null,
  lostReasons: [],
  status_reason: null,
  isinterestednewvehicle: null,
  isinterestednewvehicle_display: null,
  replVehicleStatus: null,
  ryear: null,
  rmake: null,
  rmodel: null,
  rstyle: null,
  expect_transact_months: UNKNOWN_TIMEFRAME,
  expect_transact_months_display: null,
  best_time_to_contact: TimeOfDay.UNKNOWN,
  best_time_to_contact_display: null,
  makingpaymenttype: null,
  makingPaymentTypeValue: null,
  makingpaymenttype_display: null,
  makingPaymentLoanAmountRemaining: null,
  makingPaymentLeaseMonthlyPayment: null,
  makingPaymentLeaseMonthsRemaining: null,
  makingPaymentLoanPayoffAmount: null,
  customQuestions: [],
  priceReviewVote: null,
  priceReviewReason: null,
  priceReviewFeedback: null,
  priceReviewFeedbackPrice: null,
  priceReviewFeedbackDate: null,
  lease_loan_id: null,
  lease_end_date: null,
  is_acquired: 0,
  purchase_price: null,
  redemptionCode: null,
  service_date: null,
  service_order_number: null,
  service_reason: null,
};

export const CustomerInfo = {
  // Only absent keys keep their default: a null or undefined that is present in partial replaces
  // it. A null partial gives the plain defaults.
  create: (partial: Partial<CustomerInfo> | null = {}): CustomerInfo => ({ ...EMPTY, ...partial }),

  // Fields of the appraisal that aren't keys of EMPTY are left behind. With no appraisal open, the
  // result is the defaults alone.
  fromAppraisal: (appraisal: Appraisal | null): CustomerInfo =>
    CustomerInfo.create(pick(appraisal ?? {}, Object.keys(EMPTY)) as Partial<CustomerInfo>),
};

export const PaymentType = { LOAN: 'loan', LEASE: 'lease', NONE: 'none' } as const;
export type PaymentType = (typeof PaymentType)[keyof typeof PaymentType];

export const contactTimes: Choice[] = [
  { id: TimeOfDay.UNKNOWN, label: 'unknown' },
  { id: TimeOfDay.MORNING, label: 'morning' },
  { id: TimeOfDay.AFTERNOON, label: 'afternoon' },
  { id: TimeOfDay.EVENING, label: 'evening' },
];

/** "Ready now" is 10 here, and 2 stands for two to six months. */
export const timeframes: Choice[] = [
  { id: UNKNOWN_TIMEFRAME, label: 'unknown' },
  { id: 10, label: 'readyNow' },
  { id: 1, label: '1month' },
  { id: 2, label: '2To6Months' },
  { id: 3, label: '3months' },
  { id: 6, label: '6months' },
  { id: 12, label: '12months' },
];

/**
 * The label is built from the value: 'loan' becomes customerInfo.choices.paymentType.loan. A
 * further payment type therefore needs a translation under its own value.
 */
export const paymentTypes: Choice[] = Object.values(PaymentType).map((id) => ({
  id,
  label: `customerInfo.choices.paymentType.${id}`,
}));

/** What a user may choose; the consumer's own answer may hold other reasons. */
export const priceReviewReasons: Choice[] = [
  {
    id: DeclineReason.PRICE_LOWER_THAN_EXPECTED,
    label: 'customerInfo.choices.priceReviewReason.priceLowerThanExpected',
  },
  {
    id: DeclineReason.STILL_CONSIDERING,
    label: 'customerInfo.choices.priceReviewReason.stillConsidering',
  },
  {
    id: DeclineReason.NOT_READY_TO_SELL,
    label: 'customerInfo.choices.priceReviewReason.notReadyToSell',
  },
];

/**
 * The ids are strings, so a strict comparison with the number 1 or 0 doesn't match them.
 */
export const yesNoChoices: Choice[] = [
  { id: '1', label: 'common.yes' },
  { id: '0', label: 'common.no' },
];
