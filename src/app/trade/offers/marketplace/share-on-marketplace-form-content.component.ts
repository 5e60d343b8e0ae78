/*
 * Hosts the marketplace form as a step of the share flow and lets the seller go on while the store
 * calls the form valid. The values entered don't pass through here; the template reads only
 * formValid and the step count. Back and cancel both lead to the audience step.
 */
import { Component, OnInit } from '@angular/core';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { ShareOnMarketplaceFormComponent } from '@app/trade/marketplace/share/share-on-marketplace-form.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { ShareStepDirective } from './share-step.directive';

/** Third step: the price, and the terms of the sale. */
@Component({
  selector: 'share-on-marketplace-form-content',
  imports: [MultiPageSidebarFlowComponent, ShareOnMarketplaceFormComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="next"
      [navTotalSteps]="state().shareFormStepCount"
      [navCurrentStepIndex]="2"
      [submitDisabled]="!state().formValid"
      (onConfirm)="goTo(CtaViewId.ShareOnMarketplaceAgreement)"
      (onNavPrevious)="goTo(CtaViewId.ShareOnMarketplaceAudience)"
      (onCancel)="goTo(CtaViewId.ShareOnMarketplaceAudience)"
    >
      <share-on-marketplace-form />
    </multi-page-sidebar-flow>
  `,
})
export class ShareOnMarketplaceFormContentComponent extends ShareStepDirective implements OnInit {
  protected readonly CtaViewId = CtaViewId;

  ngOnInit(): void {
    // Not awaited, so the form appears at once and the options follow. They are asked for each
    // time the step is opened.
    void this.marketplace.fetchFacilitatorOptions();
  }
}
