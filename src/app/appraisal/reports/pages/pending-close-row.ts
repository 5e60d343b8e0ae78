/*
 * Defines the row of a pending close and derives its badge labels from the row's flags and status.
 */
import { compact } from '@app/core/utils/lists';
import { AppraisalOutcome } from '@app/vehicle/record/model/codes';
import type { ReportRow } from '../model/report-records';

export interface PendingCloseRow extends ReportRow {
  id: number;
  image: string | null;
  vehicle: { year: number; make: string; model: string; style: string };
  vin: string | null;
  mileage: number | null;
  status: number;
  suppressConsumerInfo: number;
  voi: number;
  isOptin: number;
  isLowMIleage: boolean;
  isInHVMS: boolean;
  pushedToIas: boolean;
  pushedToVauto: boolean;
  updated: string;
  /**
   * Consumer, salesPerson and dealership may be absent, and so may the names inside the last two.
   * Readers need optional chaining here, but not for vehicle.
   */
  consumer?: { firstName: string | null; lastName: string | null; phone: string | null };
  salesPerson?: { name?: string };
  dealership?: { name?: string };
}

const outcomes: Record<number, string> = {
  [AppraisalOutcome.OPEN]: 'open',
  [AppraisalOutcome.WON]: 'won',
  [AppraisalOutcome.LOST]: 'lost',
};

/** What has become of the vehicle, and of the customer's wishes. */
export function dispositionsOf(row: PendingCloseRow): string[] {
  // The numeric flags are compared exactly: suppressConsumerInfo earns its badge at 0, voi and
  // isOptin at 1. A status without an entry in outcomes yields undefined, which compact has to
  // drop as it does null.
  return compact([
    row.suppressConsumerInfo === 0 ? 'reports.badges.consumer' : null,
    row.voi === 1 ? 'reports.badges.voi' : null,
    row.isOptin === 1 ? 'reports.badges.optIn' : null,
    row.isLowMIleage ? 'reports.badges.lowMileage' : null,
    row.isInHVMS ? 'reports.badges.hvms' : outcomes[row.status],
    row.pushedToIas ? 'reports.badges.ias' : null,
    row.pushedToVauto ? 'reports.badges.vauto' : null,
  ]);
}
