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
  template: `
    <multi-page-sidebar-flow
      [navTotalSteps]="3"
      [navCurrentStepIndex]="0"
      [navPreviousAlwaysVisible]="false"
      [hasConfirmButton]="false"
      [hasCancelButton]="false"
      (onNavPrevious)="onCancel()"
    >
      @if (appraisal(); as appraisal) {
        <simple-action-confirmation-form
          confirmLabel="next"
          [allCheckedOnInit]="false"
          [appraisal]="appraisal"
          [trim]="trim()"
          [odometerDisplay]="odometerDisplay()"
          [adjustmentTotals]="adjustmentTotals()"
          (onSubmit)="goToOrder()"
          (onCancel)="onCancel()"
        />
      }
    </multi-page-sidebar-flow>
  `,
  styles: `
    simple-action-confirmation-form {
      height: 100%;
    }
  `,
})
export class SendToLogisticsConfirmationContentComponent extends ConfirmationContentDirective {
  private readonly orders = inject(LogisticsOrderService);

  protected goToOrder(): void {
    this.ctaNavService.setViewById(CtaViewId.SendToLogisticsFormContent);
  }

  override onCancel(): void {
    this.orders.dropForm();
    super.onCancel();
  }
}
