/*
 * Ends the share flow: shows the vehicle with its price and terms, takes the seller's agreement
 * and asks the marketplace to create the listing. Price and agreement live in the marketplace
 * state that the base class exposes. Ticking the box therefore goes to the store and comes back as
 * didAgreeToTerms, which frees the submit button. Going back leads to the form step, while
 * cancelling leaves the flow for the default view.
 */
import { Component, inject } from '@angular/core';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { VehicleTermsAndConditionsComponent } from '@app/trade/marketplace/terms/vehicle-terms-and-conditions.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ShareStepDirective } from './share-step.directive';

/** Last step: the seller agrees, and the vehicle goes on the marketplace. */
@Component({
  selector: 'share-on-marketplace-agreement-content',
  imports: [ErrorsListComponent, MultiPageSidebarFlowComponent, VehicleTermsAndConditionsComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="submit"
      [navTotalSteps]="state().shareFormStepCount"
      [navCurrentStepIndex]="3"
      [submitDisabled]="!state().didAgreeToTerms"
      (onConfirm)="marketplace.createListing()"
      (onNavPrevious)="goTo(CtaViewId.ShareOnMarketplaceForm)"
      (onCancel)="ctaNav.goToDefaultView()"
    >
      @if (vehicle(); as shown) {
        <vehicle-terms-and-conditions
          headingHasBottomBorder
          priceLabel="marketplace.shareAgreement.priceLabel"
          priceDescription="marketplace.shareAgreement.priceDescription"
          [price]="state().formValue.price"
          [vehicle]="shown"
          [vin]="appraisal()?.vin"
          [isChecked]="state().didAgreeToTerms"
          (onChange)="marketplace.setAgreeToTerms($event)"
        />
      }
      <errors-list flavorKey="pinkBgRedNoBullet" [errors]="state().createValidationErrors" />
    </multi-page-sidebar-flow>
  `,
})
export class ShareOnMarketplaceAgreementContentComponent extends ShareStepDirective {
  protected readonly CtaViewId = CtaViewId;
  /**
   * While the store has no vehicle, the template leaves the terms out, and with them the box that
   * sets didAgreeToTerms. The errors list stands outside that condition and shows either way.
   */
  protected readonly vehicle = inject(AppraisalStore).selectSignal(({ vehicle }) => vehicle);
}
