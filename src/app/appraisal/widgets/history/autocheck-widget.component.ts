import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';

@Component({
  selector: 'autocheck-widget',
  imports: [HtmlIframeComponent, TranslatePipe, WidgetComponent],
  template: `
    <widget title="autocheck" [allowOpen]="state().hasVin" (open)="open()">
      @if (state().hasVin) {
        <html-iframe [html]="report()" />
      } @else {
        <p class="message">{{ 'vehicleHasNoVin' | translate }}</p>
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

  protected readonly state = inject(AutocheckStateService).selectSignal((state) => state);
  protected readonly report = computed(() => this.state().data?.data?.message ?? '');

  protected open(): void {
    this.modals.setOne('autocheckModal', { visible: true, html: this.report() });
  }
}
