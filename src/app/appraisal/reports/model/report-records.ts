import type { PerformanceTotals } from './report-rows';

export const ReportSortDirection = { None: -1, Asc: 0, Desc: 1 } as const;
export type ReportSortDirection = (typeof ReportSortDirection)[keyof typeof ReportSortDirection];

export interface ReportSort {
  sort_col: string;
  sort_dir: ReportSortDirection;
}

/** What the filter bar holds, and what goes out with every request. */
export interface ReportFilterValues {
  search: string;
  timeSelect: string | null;
  archived: boolean;
  showCRM: boolean;
  /** Empty for everybody. */
  salesPersonId?: string | null;
  make?: string | null;
  date_from?: string | null;
  date_to?: string | null;
}

export interface ReportParams extends ReportSort {
  filters: Partial<ReportFilterValues>;
  page: number;
}

/** What some reports answer besides rows. */
export interface ReportExtras {
  total?: readonly PerformanceTotals[];
}

export interface ReportReply<Row> extends ReportExtras {
  data: Row[];
  recordsFiltered: number;
}

/** The user's choice about one column. The whole list is stored under the report's name. */
export interface ReportColumn {
  name: string;
  display: boolean;
  disabled?: boolean | number;
  label?: string;
}
