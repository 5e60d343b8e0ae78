import { Component, OnInit, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, type Params } from '@angular/router';
import { logError } from '@app/core/session/http/errors';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { isEqualDeep } from '@app/core/utils/records';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { skip } from 'rxjs';
import type { ReportFilterValues } from '../model/report-records';
import { ColumnPickerComponent } from './column-picker.component';
import { ReportFiltersBase } from './report-filters.base';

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
export class ReportFiltersComponent extends ReportFiltersBase implements OnInit {
  readonly showPeople = input(false, { transform: flag });

  private readonly route = inject(ActivatedRoute);

  protected readonly salesPersonId = signal<string | null>(null);
  protected readonly salesPeople = signal<{ id: string; label: string }[]>([]);
  protected readonly didPeopleFail = signal(false);
  protected readonly make = signal<string | null>(null);

  ngOnInit(): void {
    // The page itself asks for the first rows.
    this.takeFromAddress(this.route.snapshot.queryParams);
    this.takeUntilDestroyed(this.route.queryParams.pipe(skip(1))).subscribe((params) => {
      if (this.takeFromAddress(params)) this.refresh();
    });
    if (this.showPeople()) this.loadSalesPeople();
  }

  override getFilters(): ReportFilterValues {
    return {
      ...super.getFilters(),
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

  protected setSalesPerson(id: string | null): void {
    this.salesPersonId.set(id);
    this.refresh();
  }

  /** Other reports lead here with the person or the make and their own period, the way back with all. */
  private takeFromAddress(params: Params): boolean {
    const { search, archived, salesPerson, make, dateRange, date_from, date_to } = params;
    if (!search && !archived && !salesPerson && !make && !dateRange) return false;
    const before = this.getFilters();
    this.salesPersonId.set(salesPerson ?? null);
    this.make.set(make ?? null);
    const period = { timeSelect: dateRange, date_from, date_to };
    this.setFilters({ ...before, search, archived: archived === 'true', ...period });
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
