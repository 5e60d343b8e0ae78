/*
 * Takes the report definition out of the route data and runs a whole page from it: filters,
 * totals, column choice and table over one ServerPagedReport. The first request waits for
 * ngAfterViewInit, since the filters can only be read from the drawn filter bar; before it, the
 * column choice, sort and place are restored. Later changes of filter or sort drop the selection
 * and the place, go to the report and are then written to the address. Opening a row writes the
 * address too, so that coming back finds the same row.
 */
import {
  AfterViewInit,
  Component,
  OnDestroy,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { mediaSignal } from '@app/ui/media';
import { skip } from 'rxjs';
import type { ColumnToggle } from '../filters/column-picker.component';
import { ReportFiltersComponent } from '../filters/report-filters.component';
import type { ReportDefinition } from '../model/report-definition';
import type { ReportColumn, ReportFilterValues, ReportSort } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { ReportsService } from '../reports.service';
import { ReportSectionHeaderComponent } from './report-section-header.component';
import { type PageEvent, ReportTableComponent } from './report-table.component';
import { ReportTotalComponent } from './report-total.component';

/** Shows the report that its route defines. */
@Component({
  selector: 'report-page',
  imports: [
    ListStateComponent,
    LoaderComponent,
    NumberDisplayPipe,
    ReportFiltersComponent,
    ReportSectionHeaderComponent,
    ReportTableComponent,
    ReportTotalComponent,
    TextButtonComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './report-page.component.html',
  styleUrl: './report-page.component.scss',
})
export class ReportPageComponent extends BasePageComponent implements AfterViewInit, OnDestroy {
  /**
   * The base constructor has run by the time this field is set, so the route is there. The fields
   * below read the definition and must stay after it.
   */
  protected readonly definition: ReportDefinition<ReportRow> = this.route.snapshot.data['report'];
  /**
   * Asked once, in a field initialiser, where inject() still works. Called from a handler instead,
   * a definition that injects something for its columns would throw.
   */
  private readonly tableColumns = this.definition.columns();
  private readonly reportsService = inject(ReportsService);
  protected readonly report = new ServerPagedReport(
    (params) => this.definition.load(this.reportsService, params),
    this.definition.name,
    this.definition.sortBy,
    this.definition.sortDirection,
  );
  protected readonly hasFigures = computed(
    () => !this.report.isLoading() && !this.report.didFail(),
  );
  /**
   * Only the first entry of the reply's total counts. A reply without totals, or a definition
   * without a totals function, gives an empty list rather than an error.
   */
  protected readonly totals = computed(() => {
    const [totals] = this.report.extras().total ?? [];
    return (totals && this.definition.totals?.(totals)) ?? [];
  });

  protected readonly selectedRows = signal<readonly ReportRow[]>([]);
  /** The row that was opened last and the first one in sight then, by which the user finds his place. */
  protected readonly openedId = signal<number | null>(null);
  /**
   * Index of the first row in sight. Scrolling updates it here alone; it reaches the address with
   * the next call of keepInAddress, for example when a row is opened.
   */
  protected firstRow = 0;
  protected readonly showFilters = signal(false);
  protected readonly isMobile = mediaSignal('(max-width: 767px)');
  protected readonly filters = viewChild.required(ReportFiltersComponent);

  /**
   * Stays empty until ngAfterViewInit fills it. It leaves out the columns meant for phones only,
   * which are not the user's to choose.
   */
  protected readonly columns = signal<readonly ReportColumn[]>([]);
  /**
   * Drops what belongs to the other layout only. On a phone that is 'desktop', so columns marked
   * 'phone' and those without a mark remain.
   */
  private readonly columnsOfLayout = computed(() => {
    const otherLayout = this.isMobile() ? 'desktop' : 'phone';
    return this.tableColumns.filter(({ on }) => on !== otherLayout);
  });
  protected readonly shownColumns = computed(() => {
    // Phone columns skip the user's choice: they are missing from columns(), so displayColumn
    // would hide them.
    const shown = this.columnsOfLayout().filter(
      ({ name, on }) => on === 'phone' || this.displayColumn(name),
    );
    const { tableOrder = [] } = this.definition;
    // A name in tableOrder whose column is hidden falls out through the empty list. With a, b and
    // c shown and the order x, b, the table gets b, a, c.
    const first = tableOrder.flatMap((name) => shown.find((one) => one.name === name) ?? []);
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

  constructor() {
    // No field of this class is set before super returns, so the page name comes from a route
    // injected here and not from the definition.
    super(inject(ActivatedRoute).snapshot.data['report'].page);
  }

  /**
   * The order matters: sort and filters must be in the report before getServerData, or the first
   * request would go out with the defaults instead of what the address asks for.
   */
  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.columns.set(this.loadColumns());
    const { search, sort_col, sort_dir, row, opened } = this.route.snapshot.queryParams;
    // Query parameters are texts. '48' becomes 48, while a missing or unreadable value becomes 0,
    // the top of the list.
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

  /**
   * The address is written and awaited before the definition leads away, since a second navigation
   * started meanwhile would supersede the first and the place would be lost. Without an open
   * function only the address changes.
   */
  protected async open(row: ReportRow): Promise<void> {
    this.openedId.set(row.id ?? null);
    await this.keepInAddress();
    const { timeSelect, date_from, date_to } = this.filters().getFilters();
    const period = { dateRange: timeSelect, date_from, date_to };
    this.definition.open?.(row, { router: this.router, navService: this.navService, period });
  }

  protected fetchPage({ window, offset }: PageEvent): void {
    this.firstRow = window.first;
    this.report.fetchPage(window, { offset });
  }

  /** For the way back, and for whoever reloads the page. */
  private keepInAddress(): Promise<boolean> {
    // Filters come first, then the sort, then the place, so a later key wins over an equal one. At
    // the top of the list, row is null instead of 0.
    const queryParams = {
      ...this.filters().toAddress(),
      ...this.report.getSortData(),
      row: this.firstRow || null,
      opened: this.openedId(),
    };
    return this.navService.navigateToCurrentRouteWithModifiedQueryParams(queryParams, true);
  }

  /**
   * Goes through the filter bar and not straight to the report. A change between the phone and
   * desktop layouts takes this way as well.
   */
  protected refresh(): void {
    this.filters().refresh();
  }

  /**
   * Selected rows are objects of the old result and firstRow counts within it, so both are reset
   * before the report gets the new filters.
   */
  protected filterUpdate(filters: ReportFilterValues): void {
    this.selectedRows.set([]);
    this.firstRow = 0;
    this.report.filterUpdate(filters);
    void this.keepInAddress();
  }

  /**
   * A new order puts other rows at the same index, so the place and the selection are given up
   * here too.
   */
  protected sortBy(sort: ReportSort): void {
    this.selectedRows.set([]);
    this.firstRow = 0;
    this.report.sortBy(sort);
    void this.keepInAddress();
  }

  protected toggleColumn({ column, value }: ColumnToggle): void {
    // Builds a new list and a new object for the changed column; the signal would not notice a
    // change made inside the old list. The whole list is saved afterwards, not just the one
    // column.
    this.columns.update((columns) =>
      columns.map((one) => (one.name === column ? { ...one, display: value } : one)),
    );
    this.report.saveColumns(this.columns());
  }

  private displayColumn(name: string): boolean {
    const column = this.columns().find((one) => one.name === name);
    // A column missing from the list counts as hidden. Since disabled may be a number, 1 hides a
    // column just as true does, whatever display says.
    return !!column?.display && !column.disabled;
  }

  /** A stored choice counts only for the columns that there are today. */
  private loadColumns(): ReportColumn[] {
    // Optional columns start hidden, all others shown.
    const defaults = this.tableColumns
      .filter(({ on }) => on !== 'phone')
      .map(({ name, label, isOptional }) => ({ name, label, display: !isOptional }));
    const saved = this.report.getSavedColumns() as ReportColumn[] | null;
    if (!saved) return defaults;
    // The names must agree in number and in order. If a and b were saved and the report now has a
    // and c, the whole saved choice is dropped, that for a included.
    const fits =
      Array.isArray(saved) &&
      saved.length === defaults.length &&
      defaults.every(({ name }, index) => saved[index]?.name === name);
    // The spread order decides: name and label come from today's definition, display from the
    // saved entry, and a saved disabled survives because the defaults have none.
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
