import type { Params, Router } from '@angular/router';
import type { ComponentName } from '@app/core/common/component-name';
import type { NavService } from '@app/core/navigation/nav.service';
import type { UiText } from '@app/ui/ui-text';
import type { Observable } from 'rxjs';
import type { ReportSection } from '../frame/report-sections';
import type { TableColumn } from '../frame/table-column';
import type { ReportsService } from '../reports.service';
import type { ReportParams, ReportReply, ReportSortDirection } from './report-records';
import type { PerformanceTotals, ReportRow } from './report-rows';

export interface ReportTotal {
  cssClass: string;
  label: UiText;
  value: number | string | null;
}

/** What a row needs to lead elsewhere. */
export interface WayOut {
  readonly router: Router;
  readonly navService: NavService;
  /** That of this report, for the one that the row leads to. */
  readonly period: Params;
}

/** A report: where it stands, what it loads, and its columns. */
export interface ReportDefinition<Row extends ReportRow> {
  readonly page: ComponentName;
  readonly section: ReportSection;
  /** The route of the report that it belongs to, where it has no tab of its own. */
  readonly tab?: string;
  /** The user's choice of columns is kept under it. */
  readonly name: string;
  load(reports: ReportsService, params: ReportParams): Observable<ReportReply<Row>>;
  readonly sortBy: string;
  readonly sortDirection?: ReportSortDirection;
  /** Asked while the page is made: it may inject. */
  columns(): readonly TableColumn<Row>[];
  /** Columns that stand first in the table, where it has another order than the picker. */
  readonly tableOrder?: readonly string[];
  readonly hasNoPeriod?: true;
  readonly showPeople?: true;
  readonly allowArchive?: true;
  totals?(totals: PerformanceTotals): ReportTotal[];
  /** Without it, rows are only read. */
  open?(row: Row, wayOut: WayOut): void;
}
