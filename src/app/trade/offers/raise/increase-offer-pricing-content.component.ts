import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { IncreaseOfferPricingComponent } from './increase-offer-pricing.component';
import { IncreaseOfferService } from './increase-offer.service';

/** First step of raising an offer. */
@Component({
  selector: 'increase-offer-pricing-content',
  imports: [IncreaseOfferPricingComponent, MultiPageSidebarFlowComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="next"
      cancelLabel="cancel"
      [navTotalSteps]="2"
      [navCurrentStepIndex]="0"
      [navHasNextButton]="false"
      [submitDisabled]="!isValid()"
      (onConfirm)="ctaNav.setViewById(CtaViewId.IncreaseOfferMessage)"
      (onNavPrevious)="ctaNav.goToDefaultView()"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      <increase-offer-pricing />
    </multi-page-sidebar-flow>
  `,
})
export class IncreaseOfferPricingContentComponent extends BaseComponent {
  protected readonly CtaViewId = CtaViewId;
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly isValid = inject(IncreaseOfferService).selectSignal(
    ({ pricingFormValid }) => pricingFormValid,
  );
}
