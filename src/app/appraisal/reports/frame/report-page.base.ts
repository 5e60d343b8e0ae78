import {
  AfterViewInit,
  Directive,
  OnDestroy,
  Signal,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { mediaSignal } from '@app/ui/media';
import type { UiText } from '@app/ui/ui-text';
import { skip } from 'rxjs';
import type { ColumnToggle } from '../filters/column-picker.component';
import { ReportFiltersComponent } from '../filters/report-filters.component';
import type { ReportColumn, ReportFilterValues, ReportSort } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import type { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';
import { ReportSectionHeaderComponent } from './report-section-header.component';
import type { ReportSection } from './report-sections';
import { type PageEvent, ReportTableComponent } from './report-table.component';
import { ReportTotalComponent } from './report-total.component';
import { ReportTotalsComponent } from './report-totals.component';
import type { TableColumn } from './table-column';

/** What the template that all pages share is made of. */
export const reportPageImports = [
  ListStateComponent,
  LoaderComponent,
  ReportFiltersComponent,
  ReportSectionHeaderComponent,
  ReportTableComponent,
  ReportTotalComponent,
  ReportTotalsComponent,
  TextButtonComponent,
  TranslationComponent,
];

export interface ReportTotal {
  cssClass: string;
  label: UiText;
  value: number | string | null;
}

/** A page is a definition: where it stands, what it loads, and its columns. */
@Directive()
export abstract class ReportPageBase<Row extends ReportRow>
  extends BasePageComponent
  implements AfterViewInit, OnDestroy
{
  protected abstract readonly section: ReportSection;
  protected abstract readonly report: ServerPagedReport<Row>;
  protected abstract readonly tableColumns: readonly TableColumn<Row>[];

  protected readonly reportsService = inject(ReportsService);

  /** The route of the report that it belongs to, where it has no tab of its own. */
  protected readonly tab: string | null = null;
  /** Columns that stand first in the table, where it has another order than the picker. */
  protected readonly tableOrder: readonly string[] = [];
  protected readonly showTimeSelect: boolean = true;
  protected readonly showPeople: boolean = false;
  protected readonly allowArchive: boolean = false;
  protected readonly hasRowAction: boolean = false;
  protected readonly hasFigures = computed(
    () => !this.report.isLoading() && !this.report.didFail(),
  );
  protected readonly totals: Signal<readonly ReportTotal[]> = signal([]);

  protected readonly selectedRows = signal<readonly Row[]>([]);
  /** The row that was opened last and the first one in sight then, by which the user finds his place. */
  protected readonly openedId = signal<number | null>(null);
  protected firstRow = 0;
  protected readonly showFilters = signal(false);
  protected readonly isMobile = mediaSignal('(max-width: 767px)');
  protected readonly filters = viewChild.required(ReportFiltersComponent);

  protected readonly columns = signal<readonly ReportColumn[]>([]);
  private readonly columnsOfLayout = computed(() => {
    const otherLayout = this.isMobile() ? 'desktop' : 'phone';
    return this.tableColumns.filter(({ on }) => on !== otherLayout);
  });
  protected readonly shownColumns = computed(() => {
    const shown = this.columnsOfLayout().filter(
      ({ name, on }) => on === 'phone' || this.displayColumn(name),
    );
    const first = this.tableOrder.flatMap((name) => shown.find((one) => one.name === name) ?? []);
    return [...first, ...shown.filter((column) => !first.includes(column))];
  });
  /** Those that the picker can show and hide in this layout. */
  protected readonly pickableColumns = computed(() =>
    this.columns().filter(({ name }) => this.columnsOfLayout().some((one) => one.name === name)),
  );

  /** The layouts show different columns. */
  private readonly layoutChanges = toObservable(this.isMobile)
    .pipe(skip(1))
    .subscribe(() => this.refresh());

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.columns.set(this.loadColumns());
    const { search, sort_col, sort_dir, row, opened } = this.route.snapshot.queryParams;
    this.firstRow = Number(row) || 0;
    this.openedId.set(Number(opened) || null);
    if (sort_col) Object.assign(this.report.params, { sort_col, sort_dir: Number(sort_dir) });
    if (search) this.showFilters.set(true);
    this.report.setFilters(this.filters().getFilters());
    this.report.getServerData();
  }

  override ngOnDestroy(): void {
    this.report.close();
    super.ngOnDestroy();
  }

  protected onActivate(_row: Row): void {}

  protected async open(row: Row): Promise<void> {
    this.openedId.set(row.id ?? null);
    await this.keepInAddress();
    this.onActivate(row);
  }

  protected fetchPage({ window, offset }: PageEvent): void {
    this.firstRow = window.first;
    this.report.fetchPage(window, { offset });
  }

  /** For the way back, and for whoever reloads the page. */
  private keepInAddress(): Promise<boolean> {
    const queryParams = {
      ...this.filters().toAddress(),
      ...this.report.getSortData(),
      row: this.firstRow || null,
      opened: this.openedId(),
    };
    return this.navService.navigateToCurrentRouteWithModifiedQueryParams(queryParams, true);
  }

  protected refresh(): void {
    this.filters().refresh();
  }

  protected filterUpdate(filters: ReportFilterValues): void {
    this.selectedRows.set([]);
    this.firstRow = 0;
    this.report.filterUpdate(filters);
    void this.keepInAddress();
  }

  protected sortBy(sort: ReportSort): void {
    this.selectedRows.set([]);
    this.firstRow = 0;
    this.report.sortBy(sort);
    void this.keepInAddress();
  }

  protected toggleColumn({ column, value }: ColumnToggle): void {
    this.columns.update((columns) =>
      columns.map((one) => (one.name === column ? { ...one, display: value } : one)),
    );
    this.report.saveColumns(this.columns());
  }

  /** The period of this report, for the one that a row leads to. */
  protected periodParams(): Record<string, string | null | undefined> {
    const { timeSelect, date_from, date_to } = this.filters().getFilters();
    return { dateRange: timeSelect, date_from, date_to };
  }

  private displayColumn(name: string): boolean {
    const column = this.columns().find((one) => one.name === name);
    return !!column?.display && !column.disabled;
  }

  /** A stored choice counts only for the columns that there are today. */
  private loadColumns(): ReportColumn[] {
    const defaults = this.tableColumns
      .filter(({ on }) => on !== 'phone')
      .map(({ name, label, isOptional }) => ({ name, label, display: !isOptional }));
    const saved = this.report.getSavedColumns() as ReportColumn[] | null;
    if (!saved) return defaults;
    const fits =
      Array.isArray(saved) &&
      saved.length === defaults.length &&
      defaults.every(({ name }, index) => saved[index]?.name === name);
    if (fits)
      return defaults.map((column, index) => ({
        ...saved[index],
        ...column,
        display: !!saved[index]?.display,
      }));
    this.report.clearColumnCache();
    return defaults;
  }
}
