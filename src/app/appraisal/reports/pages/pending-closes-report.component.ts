/*
 * Shows the pending closes of either appraisals or leads, depending on the route's data. That
 * choice is made once, while the component is created, and decides the section, the request, the
 * report's name and where a click on a row leads. The columns are the same for both.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { phoneDisplay } from '@app/core/utils/texts';
import { readingIn } from '@app/vehicle/rows/record-display';
import { ReportPageBase, reportPageImports } from '../frame/report-page.base';
import {
  type TableColumn,
  column,
  date,
  joined,
  modelAndStyle,
  photo,
  yearAndMake,
} from '../frame/table-column';
import { sectionTypeOfRoute } from '../model/section-type';
import type { PendingCloseRow } from '../model/report-rows';
import { ServerPagedReport } from '../model/server-paged-report';
import { dispositionsOf } from './dispositions';

@Component({
  selector: 'pending-closes-report',
  imports: reportPageImports,
  templateUrl: '../frame/report-page.html',
  styleUrl: '../frame/report-page.scss',
})
export class PendingClosesReportComponent extends ReportPageBase<PendingCloseRow> {
  private readonly userUnits = inject(VexaService).odometerUnits;
  /**
   * Must stay above section and report, since fields are set in the order they are written and
   * both read it. sectionTypeOfRoute calls inject, which works here because the component is being
   * created. It throws for route data other than 'appraisals' or 'prospects'.
   */
  private readonly isForLeads = sectionTypeOfRoute() === 'prospects';

  protected readonly section = this.isForLeads ? 'leads' : 'appraisals';
  protected override readonly showTimeSelect = false;
  protected override readonly hasRowAction = true;
  /**
   * Two names keep the saved columns of leads and appraisals apart. Both sort by updated,
   * descending by default.
   */
  protected readonly report = this.isForLeads
    ? new ServerPagedReport(
        (params) => this.reportsService.getProspectsPendingCloses(params),
        'prospectsPendingClosesReport',
        'updated',
      )
    : new ServerPagedReport(
        (params) => this.reportsService.getAppraisalsPendingCloses(params),
        'appraisalsPendingClosesReport',
        'updated',
      );
  /**
   * Phones get one wide vehicle cell, desktops separate columns for year and make, model and
   * style.
   */
  protected readonly tableColumns: TableColumn<PendingCloseRow>[] = [
    { ...photo, name: 'phonePhoto', on: 'phone' },
    {
      name: 'vehicle',
      label: 'reports.vehicle',
      on: 'phone',
      width: 'wide',
      // An array gives the cell several lines: year and make, model and style, then VIN and
      // odometer reading in the user's units.
      read: (row) => [
        yearAndMake(row.vehicle),
        modelAndStyle(row.vehicle),
        joined(row.vin, readingIn(this.userUnits, row)),
      ],
    },
    { ...photo, name: 'photo', on: 'desktop' },
    {
      name: 'year',
      label: 'yearMake',
      sortKey: 'year',
      on: 'desktop',
      read: ({ vehicle }) => yearAndMake(vehicle),
    },
    {
      name: 'model',
      label: 'modelStyle',
      sortKey: 'model',
      on: 'desktop',
      read: ({ vehicle }) => modelAndStyle(vehicle),
    },
    {
      name: 'customer',
      label: 'customer',
      isOptional: true,
      on: 'desktop',
      // Rows can come without a consumer, so both names may be undefined here.
      read: ({ consumer }) => joined(consumer?.firstName, consumer?.lastName),
    },
    {
      name: 'phone',
      label: 'phone',
      isOptional: true,
      on: 'desktop',
      read: ({ consumer }) => phoneDisplay(consumer?.phone),
    },
    {
      name: 'salesRep',
      label: 'salesRep',
      sortKey: 'salesPersonName',
      on: 'desktop',
      read: ({ salesPerson }) => salesPerson?.name,
    },
    {
      name: 'dealership',
      label: 'dealership',
      sortKey: 'dealership',
      on: 'desktop',
      read: ({ dealership }) => dealership?.name,
    },
    column('updated', 'updated', { on: 'desktop', read: date('updated') }),
    column('status', 'disposition', {
      on: 'desktop',
      width: 'wide',
      kind: 'badges',
      read: dispositionsOf,
    }),
  ];

  constructor() {
    super(ComponentName.PendingClosesReportComponent);
  }

  /**
   * Leads have no helper for the way back, so their back link is passed as query params; a lead
   * with id 7 opens /report/prospects/7. For appraisals the service sets the back URL itself. Both
   * promises are dropped on purpose with void.
   */
  protected override onActivate({ id }: PendingCloseRow): void {
    if (this.isForLeads) {
      const queryParams = this.navService.currentBackUrlEncodedQueryParam;
      void this.router.navigate(['/report/prospects', id], { queryParams });
    } else {
      void this.navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(id);
    }
  }
}
