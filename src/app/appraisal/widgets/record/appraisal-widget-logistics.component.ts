/*
 * Embeds the carrier's page when the logistics state has an address for it, and otherwise says
 * that nothing was sent. Opening the widget shows the logistics modal.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SrcIframeComponent } from '@app/ui/display/src-iframe.component';
import { LogisticsStateService } from '@app/vehicle/record/sections/logistics-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** The vehicle's transport, on the carrier's own page. */
@Component({
  selector: 'appraisal-widget-logistics',
  imports: [SrcIframeComponent, TranslatePipe, WidgetComponent],
  template: `
    <widget title="Halvern Logistics" [allowOpen]="!!state().logistics_widget_url" (open)="open()">
      @if (state().logistics_widget_url; as address) {
        <src-iframe [src]="address" />
      } @else {
        <p>{{ 'logisticsNotSent' | translate }}</p>
      }
    </widget>
  `,
  styles: `
    src-iframe {
      height: 335px;
    }

    p {
      padding: var(--space-6) var(--space-2);
      color: var(--color-gray);
      text-align: center;
    }
  `,
})
export class AppraisalWidgetLogisticsComponent {
  private readonly modals = inject(BrontideModalsService);

  /**
   * The address decides two things together: without one, the text replaces the frame and
   * allowOpen becomes false.
   */
  protected readonly state = inject(LogisticsStateService).selectSignal((state) => state);

  /**
   * Makes no check for an address itself. That condition is given to the widget through allowOpen.
   */
  protected open(): void {
    this.modals.setOne('logistics', { visible: true });
  }
}
