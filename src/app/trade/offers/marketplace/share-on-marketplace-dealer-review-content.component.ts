import { Component, inject } from '@angular/core';
import { ConfirmationContentDirective } from '@app/trade/actions/column/confirmation-content.directive';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';

/** First step of offering a vehicle: the seller stands by what the appraisal says. */
@Component({
  selector: 'share-on-marketplace-dealer-review-content',
  imports: [MultiPageSidebarFlowComponent, SimpleActionConfirmationFormComponent],
  template: `
    <multi-page-sidebar-flow
      [navTotalSteps]="marketplace.shareFlowStepCount"
      [navCurrentStepIndex]="0"
      [navPreviousAlwaysVisible]="false"
      [hasConfirmButton]="false"
      [hasCancelButton]="false"
      (onNavPrevious)="onCancel()"
    >
      <simple-action-confirmation-form
        confirmLabel="next"
        [allCheckedOnInit]="false"
        [appraisal]="appraisal()"
        [trim]="trim()"
        [odometerDisplay]="odometerDisplay()"
        [adjustmentTotals]="adjustmentTotals()"
        (onSubmit)="ctaNavService.setViewById(CtaViewId.ShareOnMarketplaceAudience)"
        (onCancel)="onCancel()"
      />
    </multi-page-sidebar-flow>
  `,
  styles: `
    simple-action-confirmation-form {
      height: 100%;
    }
  `,
})
export class ShareOnMarketplaceDealerReviewContentComponent extends ConfirmationContentDirective {
  protected readonly CtaViewId = CtaViewId;
  protected readonly marketplace = inject(MarketplaceService);
}
