import { Directive, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { type Outcome, textOfFailure } from '@app/core/session/http/outcome';
import { parseDate } from '@app/core/utils/dates';
import { DateRangeChoices } from '@app/ui/grid/model/date-range';
import { flag, flagOr } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, from } from 'rxjs';
import type { ReportColumn, ReportFilterValues } from '../model/report-records';
import type { ReportRow } from '../model/report-rows';
import { ReportTimeRange, periodOf, showDatePickerValues } from '../model/time-ranges';
import { ArchiveService } from '../archive.service';
import { ReportsService } from '../reports.service';
import type { ColumnToggle } from './column-picker.component';

/** What narrows any report. Each change goes out with all values at once. */
@Directive()
export abstract class ReportFiltersBase extends BaseComponent {
  readonly selected = input<readonly ReportRow[]>([]);
  readonly columns = input.required<readonly ReportColumn[]>();
  readonly showFilters = input(false, { transform: flag });
  readonly allowArchive = input(false, { transform: flag });
  readonly showTimeSelect = input(true, { transform: flagOr(true) });
  readonly showSearch = input(true, { transform: flagOr(true) });
  readonly allowShowCRM = input(false, { transform: flag });

  readonly filterUpdate = output<ReportFilterValues>();
  readonly columnToggle = output<ColumnToggle>();
  readonly archiveComplete = output();
  readonly unarchiveComplete = output();

  protected readonly reportsService = inject(ReportsService);
  private readonly archiveService = inject(ArchiveService);
  private readonly notificationService = inject(NotificationService);

  protected readonly timeSelectOptions = DateRangeChoices.ALL;
  protected readonly search = signal('');
  protected readonly timeSelect = signal<string | null>(ReportTimeRange.LAST_30_DAYS);
  protected readonly startDate = signal<string | null>(null);
  protected readonly endDate = signal<string | null>(null);
  protected readonly archived = signal(false);
  protected readonly showCRM = signal(false);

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
      showCRM: this.showCRM(),
      ...period,
    };
  }

  /** Takes over values without reporting them. */
  setFilters(filters: Partial<ReportFilterValues>): void {
    const { search, timeSelect, archived, showCRM, date_from, date_to } = filters;
    this.search.set(search ?? '');
    this.archived.set(!!archived);
    this.showCRM.set(!!showCRM);
    this.timeSelect.set(timeSelect ?? null);
    this.startDate.set(this.hasStart() ? (date_from ?? null) : null);
    this.endDate.set(this.hasEnd() ? (date_to ?? null) : null);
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

  protected setSwitch(which: 'archived' | 'showCRM', isOn: boolean): void {
    this[which].set(isOn);
    this.refresh();
  }

  protected readonly archive = () =>
    this.tell(
      this.archiveService.move(this.selectedRows(), true),
      () => this.onArchiveComplete(),
      'reports.notArchived',
    );
  protected readonly unarchive = () =>
    this.tell(
      this.archiveService.move(this.selectedRows(), false),
      () => this.onUnarchiveComplete(),
      'reports.notUnarchived',
    );

  protected onArchiveComplete(): void {
    this.notificationService.showSuccess('archivedAppraisal');
    if (this.destroyed$.closed) return;
    this.refresh();
    this.archiveComplete.emit();
  }

  protected onUnarchiveComplete(): void {
    if (this.destroyed$.closed) return;
    this.refresh();
    this.unarchiveComplete.emit();
  }

  /** The user may turn to the other list, or leave the report, before the answer comes. */
  private tell(
    sent: Promise<Outcome<number[]>>,
    onDone: () => void,
    refused: string,
  ): Observable<void> {
    const told = sent.then((outcome) => {
      if (outcome.kind === 'taken') {
        if (outcome.reply.length) onDone();
        return;
      }
      this.notificationService.showError(textOfFailure(outcome, refused));
    });
    return from(told);
  }

  private selectedRows(): { id: number }[] {
    return this.selected().flatMap(({ id }) => (id ? [{ id }] : []));
  }
}
