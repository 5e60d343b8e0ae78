import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { IncreaseOfferPricingComponent } from './increase-offer-pricing.component';
import { IncreaseOfferService } from './increase-offer.service';

/** First step of raising an offer. */
@Component({
  selector: 'increase-offer-pricing-content',
  imports: [FormErrorComponent, IncreaseOfferPricingComponent, MultiPageSidebarFlowComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="next"
      [navTotalSteps]="2"
      [navCurrentStepIndex]="0"
      [submitDisabled]="!isValid() || !!obstacle()"
      (onConfirm)="ctaNav.setViewById(CtaViewId.IncreaseOfferMessage)"
      (onNavPrevious)="ctaNav.goToDefaultView()"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      <increase-offer-pricing />
      <form-error [t]="obstacle()" />
    </multi-page-sidebar-flow>
  `,
})
export class IncreaseOfferPricingContentComponent extends BaseComponent {
  protected readonly CtaViewId = CtaViewId;
  protected readonly ctaNav = inject(CtaNavService);
  private readonly increaseOfferService = inject(IncreaseOfferService);
  protected readonly obstacle = this.increaseOfferService.obstacle;
  protected readonly isValid = this.increaseOfferService.selectSignal(
    ({ pricingFormValid }) => pricingFormValid,
  );

  constructor() {
    super();
    this.increaseOfferService.outlastSession();
  }
}
