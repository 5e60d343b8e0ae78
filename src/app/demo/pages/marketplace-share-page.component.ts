/*
 * Walks through the steps that offer a vehicle on the marketplace: audience, form and terms. The
 * constructor resets the form fields in the marketplace state, then starts loading the facilitator
 * options and a sample appraisal. The template reads that state for the validity line, the price
 * and the agreement, and writes the agreement back through the service. The simple terms at the
 * end stand apart and use a local signal.
 */
import { Component, inject, signal } from '@angular/core';
import { ShareOnMarketplaceAudienceComponent } from '@app/trade/marketplace/share/share-on-marketplace-audience.component';
import { ShareOnMarketplaceFormComponent } from '@app/trade/marketplace/share/share-on-marketplace-form.component';
import { MarketplaceShareFormService } from '@app/trade/marketplace/store/marketplace-share-form.service';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { VehicleTermsAndConditionsSimpleComponent } from '@app/trade/marketplace/terms/vehicle-terms-and-conditions-simple.component';
import { VehicleTermsAndConditionsComponent } from '@app/trade/marketplace/terms/vehicle-terms-and-conditions.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { SampleAppraisal } from './sample-appraisal';

/**
 * The full terms need a vehicle, so their case waits for the appraisal; until then the sample's
 * message takes its place. Their price comes from the form value in the state, so a price changed
 * there shows up in the terms too. The audience and form steps receive no inputs here.
 */
@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    ShareOnMarketplaceAudienceComponent,
    ShareOnMarketplaceFormComponent,
    VehicleTermsAndConditionsComponent,
    VehicleTermsAndConditionsSimpleComponent,
  ],
  template: `
    <p aria-live="polite" data-qa="log">
      audience {{ state().formAudienceValid ? 'valid' : 'invalid' }}, form
      {{ state().formValid ? 'valid' : 'invalid' }}
    </p>
    <demo-group name="the steps that offer a vehicle">
      <demo-case of="share-on-marketplace-audience" width="320px">
        <share-on-marketplace-audience />
      </demo-case>
      <demo-case of="share-on-marketplace-form" width="320px">
        <share-on-marketplace-form />
      </demo-case>
      @if (appraisal(); as car) {
        <demo-case of="vehicle-terms-and-conditions" width="320px">
          <vehicle-terms-and-conditions
            headingHasBottomBorder
            priceLabel="marketplace.shareForm.price.label"
            [vin]="car.vin"
            [vehicle]="car"
            [price]="state().formValue.price"
            [isChecked]="state().didAgreeToTerms"
            (onChange)="marketplace.setAgreeToTerms($event)"
          />
        </demo-case>
      } @else {
        <p>{{ sample.message() }}</p>
      }
    </demo-group>
    <demo-group name="vehicle-terms-and-conditions-simple">
      <demo-case width="320px">
        <vehicle-terms-and-conditions-simple
          [isChecked]="isOfferAccepted()"
          (onChange)="isOfferAccepted.set($event)"
        />
      </demo-case>
    </demo-group>
  `,
})
export default class MarketplaceSharePageComponent {
  /**
   * Protected instead of private because the template calls setAgreeToTerms on it.
   */
  protected readonly marketplace = inject(MarketplaceService);

  protected readonly state = this.marketplace.selectSignal((state) => state);
  /**
   * Kept apart from didAgreeToTerms in the state, so ticking the simple terms does not agree to
   * the full ones.
   */
  protected readonly isOfferAccepted = signal(false);
  /**
   * Has to be set before appraisal below, which takes its signal from it.
   */
  protected readonly sample = inject(SampleAppraisal);
  protected readonly appraisal = this.sample.appraisal;

  constructor() {
    // As when an appraisal opens.
    this.marketplace.setState(inject(MarketplaceShareFormService).resetFormProps());
    // Neither this nor the opening of the sample is awaited, since a constructor cannot wait. They
    // run side by side and may finish in either order, so neither may count on the other's result.
    // The reset above comes first, which keeps it from wiping out what they load.
    void this.marketplace.fetchFacilitatorOptions();
    void this.sample.open();
  }
}
