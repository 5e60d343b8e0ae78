import { Component, computed, inject } from '@angular/core';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { CarfaxStateService } from '@app/vehicle/history/reports/carfax-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';
import { MissingReportComponent } from './missing-report.component';

/** The summary of the Carfax report. It opens the whole one. */
@Component({
  selector: 'carfax-widget',
  imports: [HtmlIframeComponent, MissingReportComponent, WidgetComponent],
  template: `
    <widget title="carfax" [allowOpen]="!!snapshot()" (open)="open()">
      @if (snapshot(); as html) {
        <html-iframe [html]="html" />
      } @else {
        <missing-report emptyText="noCfForVin" [reports]="reports" />
      }
    </widget>
  `,
  styleUrl: './report-widget.scss',
  styles: `
    html-iframe {
      height: 475px;
    }
  `,
})
export class CarfaxWidgetComponent {
  private readonly modals = inject(BrontideModalsService);

  protected readonly reports = inject(CarfaxStateService);
  protected readonly state = this.reports.selectSignal((state) => state);
  protected readonly snapshot = computed(
    () => this.state().hasVin && this.state().data?.data?.carfax_snapshot,
  );

  protected open(): void {
    const html = this.state().data?.data?.carfax_html;
    this.modals.setOne('carfaxModal', { visible: true, html });
  }
}
