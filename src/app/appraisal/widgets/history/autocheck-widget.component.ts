import { Component, inject } from '@angular/core';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';
import { MissingReportComponent } from './missing-report.component';

@Component({
  selector: 'autocheck-widget',
  imports: [HtmlIframeComponent, MissingReportComponent, WidgetComponent],
  template: `
    <widget title="autocheck" [allowOpen]="!!report()" (open)="open()">
      @if (report(); as html) {
        <html-iframe [html]="html" />
      } @else {
        <missing-report emptyText="noAcForVin" [reports]="reports" />
      }
    </widget>
  `,
  styleUrl: './report-widget.scss',
  styles: `
    html-iframe {
      height: 375px;
    }
  `,
})
export class AutocheckWidgetComponent {
  private readonly modals = inject(BrontideModalsService);

  protected readonly reports = inject(AutocheckStateService);
  protected readonly report = this.reports.selectSignal(({ data }) => data?.data?.message ?? '');

  protected open(): void {
    this.modals.setOne('autocheckModal', { visible: true, html: this.report() });
  }
}
