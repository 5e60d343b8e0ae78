/*
 * Turns an appraisal into headed lists of labelled texts, ready to display. Each list is first
 * written out in full with its possibly empty values; known then drops the empty ones, and a last
 * filter drops headings that have nothing left.
 */
import type { Appraisal } from '@app/appraisal/record/appraisal';
import { AppraisalType } from '@app/appraisal/record/codes';
import { dateDisplay } from '@app/shell/utils/dates';

export interface CustomerFact {
  label: string;
  value: string;
}

export interface CustomerFacts {
  title: string;
  facts: CustomerFact[];
}

/**
 * A fact before filtering, where the value may still be missing; CustomerFact is the form after
 * it, always with a text.
 */
type Fact = [label: string, value: string | number | null | undefined];

/** What the appraisal knows of its customer, by heading; headings without a fact are left out. */
export function customerFactsOf(appraisal: Appraisal | null | undefined): CustomerFacts[] {
  if (!appraisal) return [];
  const { firstname, lastname, address1, city, state, zip } = appraisal;
  const customer: Fact[] = [
    ['customer.leaseId', appraisal.lease_loan_id],
    ['customer.leaseEnd', dateDisplay(appraisal.lease_end_date)],
    ['customer.name', join(' ', firstname, lastname)],
    ['customer.phone', appraisal.phone],
    ['customer.email', appraisal.email],
    ['customer.address', join(', ', address1, city, join(' ', state, zip))],
    ['customer.wants', join(' ', appraisal.ryear, appraisal.rmake, appraisal.rmodel)],
    ['customer.notes', appraisal.customNotes],
  ];
  const service: Fact[] = [
    ['customer.serviceDate', dateDisplay(appraisal.service_date)],
    ['customer.serviceOrder', appraisal.service_order_number],
    ['customer.serviceReason', appraisal.service_reason],
  ];
  // Service details of other appraisal types are withheld even if the record has them.
  const isServiceDrive = appraisal.type === AppraisalType.SERVICE_DRIVE;
  return [
    { title: 'customerInformation', facts: known(customer) },
    { title: 'serviceDetails', facts: isServiceDrive ? known(service) : [] },
  ].filter(({ facts }) => facts.length > 0);
}

/**
 * Skips empty parts, so no stray separators appear: city 'Salem', state 'OH' and no street or zip
 * give 'Salem, OH'.
 */
const join = (separator: string, ...parts: (string | null | undefined)[]): string =>
  parts.filter(Boolean).join(separator);

/**
 * Drops falsy values, so 0 and an empty text count as unknown just like null.
 */
const known = (facts: Fact[]): CustomerFact[] =>
  facts.flatMap(([label, value]) => (value ? [{ label, value: String(value) }] : []));
