import { Component, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, type Params } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { parseDate } from '@app/core/utils/dates';
import { isEqualDeep } from '@app/core/utils/records';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { DateRangeChoices } from '@app/ui/grid/model/date-range';
import { flag, flagOr } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { from, skip } from 'rxjs';
import { ArchiveService } from '../archive.service';
import type { ReportColumn, ReportFilterValues } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import { ReportTimeRange, periodOf, showDatePickerValues } from '../model/time-ranges';
import { ReportsService } from '../reports.service';
import { type ColumnToggle, ColumnPickerComponent } from './column-picker.component';

/** The bar over a report; some can be narrowed to a salesperson or a make, too. */
@Component({
  selector: 'report-filters',
  imports: [
    CheckboxComponent,
    ColumnPickerComponent,
    DateInputComponent,
    FormsModule,
    IconButtonComponent,
    IconObservableButtonComponent,
    LabelPipe,
    ListStateComponent,
    SearchInputComponent,
    SelectInputComponent,
  ],
  templateUrl: './report-filters.component.html',
  styleUrl: './report-filters.component.scss',
})
export class ReportFiltersComponent extends BaseComponent implements OnInit {
  readonly selected = input<readonly ReportRow[]>([]);
  readonly columns = input.required<readonly ReportColumn[]>();
  readonly showFilters = input(false, { transform: flag });
  readonly allowArchive = input(false, { transform: flag });
  readonly showTimeSelect = input(true, { transform: flagOr(true) });
  readonly showPeople = input(false, { transform: flag });

  readonly filterUpdate = output<ReportFilterValues>();
  readonly columnToggle = output<ColumnToggle>();

  private readonly reportsService = inject(ReportsService);
  private readonly archiveService = inject(ArchiveService);
  private readonly notificationService = inject(NotificationService);
  private readonly route = inject(ActivatedRoute);

  protected readonly timeSelectOptions = DateRangeChoices.ALL;
  protected readonly search = signal('');
  protected readonly timeSelect = signal<string | null>(ReportTimeRange.LAST_30_DAYS);
  protected readonly startDate = signal<string | null>(null);
  protected readonly endDate = signal<string | null>(null);
  protected readonly archived = signal(false);
  protected readonly salesPersonId = signal<string | null>(null);
  protected readonly salesPeople = signal<{ id: string; label: string }[]>([]);
  protected readonly didPeopleFail = signal(false);
  protected readonly make = signal<string | null>(null);

  protected readonly hasStart = computed(() => showDatePickerValues.includes(this.timeSelect()));
  protected readonly hasEnd = computed(() => this.timeSelect() === ReportTimeRange.CUSTOM);
  /** What keeps the chosen range from being one: until that is mended there are no figures for it. */
  readonly periodProblem = computed(() => {
    const [start, end] = [parseDate(this.startDate()), parseDate(this.endDate())];
    if (!this.showTimeSelect() || !this.hasStart()) return null;
    if (!start || (this.hasEnd() && !end)) return 'reports.chooseDates';
    return this.hasEnd() && end && end < start ? 'reports.datesReversed' : null;
  });
  protected readonly startPlaceholder = computed(() =>
    this.timeSelect() === ReportTimeRange.DAY ? 'day' : 'startDate',
  );

  ngOnInit(): void {
    // The page itself asks for the first rows.
    this.takeFromAddress(this.route.snapshot.queryParams);
    this.takeUntilDestroyed(this.route.queryParams.pipe(skip(1))).subscribe((params) => {
      if (this.takeFromAddress(params)) this.refresh();
    });
    if (this.showPeople()) this.loadSalesPeople();
  }

  /** What narrows the report: each change goes out with all values at once. */
  getFilters(): ReportFilterValues {
    const timeSelect = this.showTimeSelect() ? this.timeSelect() : null;
    return {
      search: this.search(),
      archived: this.archived(),
      showCRM: false,
      timeSelect,
      ...periodOf(timeSelect, this.startDate(), this.endDate()),
      ...(this.showPeople() && { salesPersonId: this.salesPersonId() }),
      ...(this.make() && { make: this.make() }),
    };
  }

  toAddress(): Params {
    const { search, archived, timeSelect, salesPersonId, ...rest } = this.getFilters();
    const { make, date_from, date_to } = rest;
    return {
      search: search || null,
      archived: archived || null,
      salesPerson: salesPersonId,
      make,
      dateRange: timeSelect,
      date_from,
      date_to,
    };
  }

  refresh(): void {
    this.filterUpdate.emit(this.getFilters());
  }

  protected setSearch(text: string): void {
    this.search.set(text);
    this.refresh();
  }

  /** A range with dates waits for them. */
  protected setTimeRange(range: string | null): void {
    this.timeSelect.set(range);
    this.startDate.set(null);
    this.endDate.set(null);
    if (!this.hasStart()) this.refresh();
  }

  protected setDate(which: 'startDate' | 'endDate', date: string | null): void {
    this[which].set(date);
    if (!this.periodProblem()) this.refresh();
  }

  protected setArchived(isOn: boolean): void {
    this.archived.set(isOn);
    this.refresh();
  }

  protected setSalesPerson(id: string | null): void {
    this.salesPersonId.set(id);
    this.refresh();
  }

  protected readonly archive = () => from(this.move(true));
  protected readonly unarchive = () => from(this.move(false));

  /** The user may turn to the other list, or leave the report, before the answer comes. */
  private async move(archived: boolean): Promise<void> {
    const rows = this.selected().flatMap(({ id }) => (id ? [{ id }] : []));
    const outcome = await this.archiveService.move(rows, archived);
    if (outcome.kind !== 'taken') {
      const refused = archived ? 'reports.notArchived' : 'reports.notUnarchived';
      this.notificationService.showError(textOfFailure(outcome, refused));
    } else if (outcome.reply.length) {
      if (archived) this.notificationService.showSuccess('archivedAppraisal');
      if (!this.destroyed$.closed) this.refresh();
    }
  }

  /** Other reports lead here with the person or the make and their own period, the way back with all. */
  private takeFromAddress(params: Params): boolean {
    const { search, archived, salesPerson, make, dateRange, date_from, date_to } = params;
    if (!search && !archived && !salesPerson && !make && !dateRange) return false;
    const before = this.getFilters();
    this.search.set(search ?? '');
    this.archived.set(archived === 'true');
    this.salesPersonId.set(salesPerson ?? null);
    this.make.set(make ?? null);
    this.timeSelect.set(dateRange ?? null);
    this.startDate.set(this.hasStart() ? (date_from ?? null) : null);
    this.endDate.set(this.hasEnd() ? (date_to ?? null) : null);
    return !isEqualDeep(this.getFilters(), before);
  }

  protected loadSalesPeople(): void {
    this.didPeopleFail.set(false);
    this.takeUntilDestroyed(this.reportsService.getSalesPeople()).subscribe({
      next: (people) =>
        this.salesPeople.set([
          { id: '', label: 'reports.everybody' },
          ...(people ?? []).map(({ id, name }) => ({ id: String(id), label: name })),
        ]),
      error: (error: unknown) => {
        logError(error);
        this.didPeopleFail.set(true);
      },
    });
  }
}
