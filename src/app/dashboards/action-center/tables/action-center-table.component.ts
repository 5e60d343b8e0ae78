import { Component, input } from '@angular/core';
import { or } from '@app/ui/input-transforms';
import { ActionCenterTableLayout, ColumnMap, TableRow } from '../data/action-center-chart';
import { AcquisitionWinRateComponent } from './acquisition-win-rate.component';
import { AppraisalEfficiencyComponent } from './appraisal-efficiency.component';
import { ObdUtilizationComponent } from './obd-utilization.component';

@Component({
  selector: 'action-center-table',
  imports: [AcquisitionWinRateComponent, AppraisalEfficiencyComponent, ObdUtilizationComponent],
  template: `
    @switch (layoutType()) {
      @case (layouts.LAYOUT_4_COLUMNS) {
        <acquisition-win-rate
          [labelledBy]="labelledBy()"
          [columnMap]="columnMap()"
          [rows]="rows()"
        />
      }
      @case (layouts.LAYOUT_5_COLUMNS) {
        <obd-utilization [labelledBy]="labelledBy()" [columnMap]="columnMap()" [rows]="rows()" />
      }
      @case (layouts.LAYOUT_8_COLUMNS) {
        <appraisal-efficiency
          [labelledBy]="labelledBy()"
          [columnMap]="columnMap()"
          [rows]="rows()"
        />
      }
    }
  `,
})
export class ActionCenterTableComponent {
  /** The id of its heading. */
  readonly labelledBy = input<string>();
  readonly layoutType = input<ActionCenterTableLayout>();
  readonly columnMap = input({}, { transform: or<ColumnMap>({}) });
  readonly rows = input([], { transform: or<readonly TableRow[]>([]) });

  protected readonly layouts = ActionCenterTableLayout;
}
