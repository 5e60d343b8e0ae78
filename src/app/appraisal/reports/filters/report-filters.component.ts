import { Component, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, type Params } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { parseDate } from '@app/core/utils/dates';
import { compact } from '@app/core/utils/lists';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MonoTypeOperatorFunction, tap } from 'rxjs';
import type { ReportColumn, ReportFilterValues } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import {
  ReportTimeRange,
  periodOf,
  showDatePickerValues,
  timeSelectOptions,
} from '../model/time-ranges';
import { ReportsService } from '../reports.service';
import { ColumnPickerComponent, type ColumnToggle } from './column-picker.component';

/** Narrows a report. Each change goes out with all values at once. */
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
  readonly archiveComplete = output();

  private readonly reportsService = inject(ReportsService);
  private readonly notificationService = inject(NotificationService);
  private readonly route = inject(ActivatedRoute);

  protected readonly timeSelectOptions = timeSelectOptions;
  protected readonly search = signal('');
  protected readonly timeSelect = signal<string | null>(ReportTimeRange.Last30Days);
  protected readonly startDate = signal<string | null>(null);
  protected readonly endDate = signal<string | null>(null);
  protected readonly archived = signal(false);
  protected readonly salesPersonId = signal<string | null>(null);
  protected readonly salesPeople = signal<{ id: string; label: string }[]>([]);
  protected readonly make = signal<string | null>(null);

  protected readonly hasStart = computed(() => showDatePickerValues.includes(this.timeSelect()));
  protected readonly hasEnd = computed(() => this.timeSelect() === ReportTimeRange.Custom);
  /** What keeps the chosen range from being one: until that is mended there are no figures for it. */
  readonly periodProblem = computed(() => {
    const [start, end] = [parseDate(this.startDate()), parseDate(this.endDate())];
    if (!this.showTimeSelect() || !this.hasStart()) return null;
    if (!start || (this.hasEnd() && !end)) return 'reports.chooseDates';
    return this.hasEnd() && end && end < start ? 'reports.datesReversed' : null;
  });
  protected readonly startPlaceholder = computed(() =>
    this.timeSelect() === ReportTimeRange.Day ? 'day' : 'startDate',
  );

  ngOnInit(): void {
    let isFirst = true;
    this.takeUntilDestroyed(this.route.queryParams).subscribe((params) => {
      const didChange = this.takeFromAddress(params);
      // The page itself asks for the first rows.
      if (didChange && !isFirst) this.refresh();
      isFirst = false;
    });
    if (this.showPeople()) this.loadSalesPeople();
  }

  getFilters(): ReportFilterValues {
    const period = this.showTimeSelect()
      ? {
          timeSelect: this.timeSelect(),
          ...periodOf(this.timeSelect(), this.startDate(), this.endDate()),
        }
      : { timeSelect: null };
    return {
      search: this.search(),
      archived: this.archived(),
      showCRM: false,
      ...period,
      ...(this.showPeople() && { salesPersonId: this.salesPersonId() }),
      ...(this.make() && { make: this.make() }),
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

  protected setArchived(archived: boolean): void {
    this.archived.set(archived);
    this.refresh();
  }

  protected setSalesPerson(id: string | null): void {
    this.salesPersonId.set(id);
    this.refresh();
  }

  protected readonly archive = () =>
    this.reportsService
      .archiveAppraisals(this.selectedIds())
      .pipe(this.tellFailure('reports.notArchived'));
  protected readonly unarchive = () =>
    this.reportsService
      .unarchiveAppraisals(this.selectedIds())
      .pipe(this.tellFailure('reports.notUnarchived'));

  protected onArchiveComplete(): void {
    this.refresh();
    this.notificationService.showSuccess('archivedAppraisal');
    this.archiveComplete.emit();
  }

  protected onUnarchiveComplete(): void {
    this.refresh();
    this.archiveComplete.emit();
  }

  private tellFailure(text: string): MonoTypeOperatorFunction<unknown> {
    return tap({ error: () => this.notificationService.showError(text) });
  }

  private selectedIds(): number[] {
    return compact(this.selected().map(({ id }) => id));
  }

  /** Other reports lead here with the person or the make, and with their own period. */
  private takeFromAddress(params: Params): boolean {
    const { salesPerson, make, dateRange, date_from, date_to } = params;
    if (!salesPerson && !make) return false;
    this.salesPersonId.set(salesPerson ?? null);
    this.make.set(make ?? null);
    this.timeSelect.set(dateRange ?? null);
    this.startDate.set(this.hasStart() ? (date_from ?? null) : null);
    this.endDate.set(this.hasEnd() ? (date_to ?? null) : null);
    return true;
  }

  private loadSalesPeople(): void {
    this.takeUntilDestroyed(this.reportsService.getSalesPeople()).subscribe({
      next: (people) =>
        this.salesPeople.set([
          { id: '', label: 'reports.everybody' },
          ...(people ?? []).map(({ id, name }) => ({ id: String(id), label: name })),
        ]),
      error: logError,
    });
  }
}
