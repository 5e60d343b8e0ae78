import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { sum } from '@app/core/utils/numbers';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { IncreaseOfferMessageComponent } from './increase-offer-message.component';
import { IncreaseOfferService } from './increase-offer.service';

/** Second step of raising an offer. */
@Component({
  selector: 'increase-offer-message-content',
  imports: [FormErrorComponent, IncreaseOfferMessageComponent, MultiPageSidebarFlowComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="send"
      [navTotalSteps]="2"
      [navCurrentStepIndex]="1"
      [submitDisabled]="isLoading() || !!obstacle()"
      (onConfirm)="send()"
      (onNavPrevious)="ctaNav.setViewById(CtaViewId.IncreaseOfferPricing)"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      <increase-offer-message />
      <form-error [t]="obstacle()" />
    </multi-page-sidebar-flow>
  `,
})
export class IncreaseOfferMessageContentComponent extends BaseComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly increaseOfferService = inject(IncreaseOfferService);
  protected readonly obstacle = this.increaseOfferService.obstacle;
  protected readonly CtaViewId = CtaViewId;
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly isLoading = inject(CtaLoadingService).anyAreLoading;

  constructor() {
    super();
    this.increaseOfferService.outlastSession();
  }

  protected send(): void {
    const { targetTrade } = this.appraisalStore.getState().pricing;
    const { amount, pricingFormValid } = this.increaseOfferService.getState();
    // A link may lead here past the first step.
    if (!pricingFormValid) return this.ctaNav.setViewById(CtaViewId.IncreaseOfferPricing);
    void this.increaseOfferService.increaseOffer(sum([targetTrade, amount]));
  }
}
