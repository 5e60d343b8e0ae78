/*
 * Puts the terms of purchase before the buyer and starts the purchase once they are agreed to. The
 * terms are built from the vehicle, the buyer's name and the listing's price as soon as the
 * vehicle is loaded; until then nothing is drawn, not even the buttons. Confirming hands the price
 * to the marketplace service, and cancelling goes back to the buyer's start view.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import {
  type AgreementParagraphs,
  VehicleTermsAndConditionsComponent,
} from '@app/trade/marketplace/terms/vehicle-terms-and-conditions.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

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
        (onConfirm)="marketplace.purchaseListing(price)"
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

  protected readonly CtaViewId = CtaViewId;
  /**
   * Read once, when the view is created, so the price in the terms is the same one that
   * purchaseListing receives on confirming.
   */
  protected readonly price = this.marketplace.listingPrice;
  /**
   * Starts as false, which keeps the confirm button disabled; it follows the checkbox both ways,
   * so taking consent back disables the button again.
   */
  protected readonly didAgree = signal(false);

  /**
   * A signal, so that terms is worked out anew when the vehicle arrives.
   */
  private readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);
  /** A link can lead here before the vehicle is loaded. */
  protected readonly terms = computed(() => {
    const vehicle = this.vehicle();
    const { vin } = this.appraisalStore.getAppraisal();
    // Without a vehicle this is empty, and the template's condition then hides terms and buttons
    // together, so nobody can confirm terms they can't see.
    return vehicle && { vehicle, vin, paragraphs: this.paragraphs(vin) };
  });

  ngOnInit(): void {
    // Without a listing there is nothing to buy, as when the view is opened directly. Checked
    // once, on opening.
    if (!this.marketplace.listingId) this.ctaNav.goToDefaultView();
  }

  private paragraphs(vin: string | null | undefined): AgreementParagraphs {
    // These values fill the first paragraph; the second takes none. The price is formatted for
    // reading here, while the purchase itself gets the plain value.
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
