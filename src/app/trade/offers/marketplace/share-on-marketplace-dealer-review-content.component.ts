/*
 * Has the seller confirm the appraisal before the share flow moves on to the audience step.
 * Template and base class are shared with other confirmations, so only the step count and the next
 * view are set here.
 */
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
  templateUrl: '../../actions/column/confirmation-step.html',
})
export class ShareOnMarketplaceDealerReviewContentComponent extends ConfirmationContentDirective {
  /**
   * This step doesn't extend ShareStepDirective, so it takes the count from the service, where the
   * others read shareFormStepCount from the state.
   */
  protected readonly stepCount = inject(MarketplaceService).shareFlowStepCount;

  protected goOn(): void {
    this.ctaNavService.setViewById(CtaViewId.ShareOnMarketplaceAudience);
  }
}
