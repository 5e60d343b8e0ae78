/*
 * Shows the first of three steps of a transport order and leads on to the form. Going on leaves
 * the order service's form alone, whereas cancelling drops it.
 */
import { Component, inject } from '@angular/core';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';
import { CtaViewId } from '../engine/cta-view-id';
import { LogisticsOrderService } from './logistics-order.service';

/** Step 1 of a transport order. */
@Component({
  selector: 'send-to-logistics-confirmation-content',
  imports: [MultiPageSidebarFlowComponent, SimpleActionConfirmationFormComponent],
  templateUrl: '../column/confirmation-step.html',
})
export class SendToLogisticsConfirmationContentComponent extends ConfirmationContentDirective {
  private readonly orders = inject(LogisticsOrderService);
  protected readonly stepCount = 3;

  protected goOn(): void {
    this.ctaNavService.setViewById(CtaViewId.SendToLogisticsFormContent);
  }

  override onCancel(): void {
    // Without this, openForm would hand the old entries back the next time the same appraisal is
    // sent to logistics.
    this.orders.dropForm();
    super.onCancel();
  }
}
