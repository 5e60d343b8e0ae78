/*
 * Shows the terms of a marketplace purchase and starts the purchase once the buyer has ticked
 * agreement. Nothing is rendered until the vehicle is in the appraisal store; then the terms and
 * the buttons appear together. The tick sets a local signal that enables the confirm button, and
 * confirming hands over to the marketplace service. Cancelling returns to the buyer's start view.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { CtaContentDirective } from '@app/actions/column/cta-content.directive';
import { CtaNavService } from '@app/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/actions/engine/cta-view-id';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { MarketplaceService } from '@app/marketplace/service/marketplace.service';
import {
  type AgreementParagraphs,
  VehicleTermsAndConditionsComponent,
} from '@app/marketplace/terms/vehicle-terms-and-conditions.component';
import { VexaService } from '@app/session/vexa/vexa.service';
import { Translatable } from '@app/shell/common/translatable';
import { dollarDisplay } from '@app/shell/utils/numbers';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';

/** What the buyer agrees to before the vehicle is theirs. */
@Component({
  selector: 'marketplace-purchase-confirmation-content',
  imports: [ConfirmCancelButtonsComponent, VehicleTermsAndConditionsComponent],
  template: `
    @if (terms(); as shown) {
      <vehicle-terms-and-conditions
        [paragraphsConfig]="shown.paragraphs"
        [price]="price"
        [vehicle]="shown.vehicle"
        [vin]="shown.vin"
        (onChange)="didAgree.set($event)"
      />
      <confirm-cancel-buttons
        confirmLabel="marketplace.purchaseConfirmation.submitLabel"
        isBoxy
        [disabled]="!didAgree()"
        (onConfirm)="marketplace.purchaseListing()"
        (onCancel)="ctaNav.setViewById(CtaViewId.MarketplaceBuyerStart)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      min-height: 100%;
      padding: 0 10px;
    }

    vehicle-terms-and-conditions {
      flex: 1;
    }
  `,
})
export class MarketplacePurchaseConfirmationContentComponent
  extends CtaContentDirective
  implements OnInit
{
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly marketplace = inject(MarketplaceService);

  /**
   * Templates see only members of the class, so the imported constant is repeated here for the
   * cancel handler.
   */
  protected readonly CtaViewId = CtaViewId;
  /**
   * Read once at creation. The same figure goes to the price input and into the first paragraph,
   * so the two agree.
   */
  protected readonly price = this.marketplace.listingPrice;
  /**
   * Starts as false, so each new instance of this view asks for agreement again.
   */
  protected readonly didAgree = signal(false);

  private readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);
  /** A link can lead here before the vehicle is loaded. */
  protected readonly terms = computed(() => {
    // While there is no vehicle the result is falsy and the template's condition hides both the
    // terms and the buttons.
    const vehicle = this.vehicle();
    const { vin } = this.appraisalStore.getAppraisal();
    return vehicle && { vehicle, vin, paragraphs: this.paragraphs(vin) };
  });

  /**
   * The purchase needs a listing, so without a listing id the view is left at once.
   */
  ngOnInit(): void {
    if (!this.marketplace.listingId) this.ctaNav.goToDefaultView();
  }

  /**
   * Only the first paragraph takes the params: the buyer's name, the VIN, the vehicle and the
   * formatted price. The second paragraph and the link text are fixed wording.
   */
  private paragraphs(vin: string | null | undefined): AgreementParagraphs {
    const params = {
      fullName: this.vexaService.userFirstLastName,
      vin,
      ymmt: this.appraisalStore.ymmt,
      price: dollarDisplay(this.price),
    };
    return {
      paragraphs: [
        new Translatable('marketplace.purchaseConfirmation.p1', params),
        new Translatable('marketplace.purchaseConfirmation.p2'),
      ],
      agreementLinkText: new Translatable('marketplace.purchaseConfirmation.agreementUrlText'),
    };
  }
}
