/**
 * Judges which providers' data in a vehicle history report is usable and whether the history is
 * bad.
 */
export interface HistoryReport {
  data?: { carfax_valid?: number; autocheck_valid?: number; [field: string]: unknown } | null;
  vhrStatus?: number | null;
}

type Report = HistoryReport | null | undefined;

/**
 * Only an explicit 0 invalidates: a missing carfax_valid passes, missing data doesn't.
 */
export const hasValidCarfax = (report: Report): boolean =>
  !!report?.data && report.data.carfax_valid !== 0;

export const hasValidAutocheck = (report: Report): boolean =>
  !!report?.data && report.data.autocheck_valid !== 0;

/** The report marks the vehicle's history as bad. */
export const hasValidCarfaxReport = (report: Report): boolean =>
  hasValidCarfax(report) && isBadHistory(report);

/** The report marks the vehicle's history as bad. */
export const hasValidAutocheckReport = (report: Report): boolean =>
  hasValidAutocheck(report) && isBadHistory(report);

/**
 * Statuses 1 and 2 count as bad; a missing one doesn't.
 */
const isBadHistory = (report: Report): boolean =>
  report?.vhrStatus === 1 || report?.vhrStatus === 2;
