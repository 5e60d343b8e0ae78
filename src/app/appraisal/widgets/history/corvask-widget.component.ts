import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** What the vehicle's last scan found. */
@Component({
  selector: 'corvask-widget',
  imports: [HtmlIframeComponent, TranslatePipe, WidgetComponent],
  template: `
    <widget title="corvaskTitle" [allowOpen]="!!state().hasReport" (open)="service.showReport()">
      @if (state().hasReport) {
        <html-iframe [html]="state().response?.data?.html ?? ''" />
      } @else {
        <p class="message">{{ 'noKestrinForVin' | translate }}</p>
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
}
