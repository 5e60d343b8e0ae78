import { Component, computed, effect, inject, untracked } from '@angular/core';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** What the vehicle's last scan found. */
@Component({
  selector: 'corvask-widget',
  imports: [HtmlIframeComponent, ListStateComponent, WidgetComponent],
  template: `
    <widget title="corvaskTitle" [allowOpen]="!!state().hasReport" (open)="service.showReport()">
      @if (state().hasReport) {
        <html-iframe [html]="state().response?.data?.html ?? ''" />
      } @else {
        <list-state
          emptyText="noKestrinForVin"
          failedText="widgets.reportNotLoaded"
          [isLoading]="isAwaited()"
          [hasFailed]="!!state().hasFailed"
          (retried)="service.fetchKestrinReport()"
        />
      }
    </widget>
  `,
  styleUrl: './report-widget.scss',
  styles: `
    html-iframe {
      height: 550px;
    }
  `,
})
export class CorvaskWidgetComponent {
  protected readonly service = inject(CorvaskStateService);
  protected readonly state = this.service.selectSignal((state) => state);
  private readonly appraisal = inject(AppraisalPageState).appraisal;
  private readonly openVehicle = inject(OpenVehicleService);
  protected readonly isAwaited = computed(() => {
    const { id, vin, obd2 } = this.appraisal() ?? {};
    const { hasReport, hasFailed } = this.state();
    return hasReport === null && !hasFailed && !!id && !!(vin || obd2?.kestrin_report_id);
  });

  constructor() {
    effect(() => {
      // Above a vehicle in stock no badge asks for it.
      if (this.isAwaited() && this.openVehicle.isInventoryContext()) {
        untracked(() => this.service.fetchKestrinReport());
      }
    });
  }
}
