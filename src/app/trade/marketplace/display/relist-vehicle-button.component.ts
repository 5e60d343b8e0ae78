/*
 * Draws a button that starts the relisting through the marketplace service. Two signals lock it:
 * the service's loadingListing, which can come and go, and a local one that a click sets for good.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { MarketplaceService } from '../store/marketplace.service';

/** Offers an expired or removed listing once more; one click is enough for one button. */
@Component({
  selector: 'relist-vehicle-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      label="marketplace.manageListing.relistVehicle"
      width="100%"
      flavorKey="cancelRed"
      isBoxy
      [disabled]="isDisabled()"
      (onClick)="relist()"
    />
  `,
})
export class RelistVehicleButtonComponent {
  private readonly marketplace = inject(MarketplaceService);
  /**
   * Nothing sets this back to false, so another click needs a new instance of the component.
   */
  private readonly relistDisabled = signal(false);
  private readonly loadingListing = this.marketplace.selectSignal(
    ({ loadingListing }) => loadingListing,
  );

  protected readonly isDisabled = computed(() => this.relistDisabled() || this.loadingListing());

  protected relist(): void {
    // Not awaited, so the lock below is set within the same click.
    void this.marketplace.relistVehicle();
    this.relistDisabled.set(true);
  }
}
