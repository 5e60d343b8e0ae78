/*
 * Puts the customer's disposition into a widget frame; the inner component is given no inputs.
 */
import { Component, inject } from '@angular/core';
import { CustomerDispositionComponent } from '@app/people/customers/panel/customer-disposition.component';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';

@Component({
  selector: 'appraisal-widget-disposition',
  imports: [CustomerDispositionComponent, WidgetComponent],
  template: ` <widget title="disposition" (open)="open()"><customer-disposition /></widget> `,
})
export class AppraisalWidgetDispositionComponent {
  private readonly modals = inject(BrontideModalsService);

  /**
   * Uses the same key as the customer information widget, so both open the same modal.
   */
  protected open(): void {
    this.modals.setOne('customerInfo', { visible: true });
  }
}
