/*
 * Asks for confirmation and then removes the open listing. The appraisal store supplies the
 * vehicle's name for the question, and the marketplace service does the removing. No listing is
 * passed along, so the service itself has to know which one is meant.
 */
import { Component, inject } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceDialogs } from '../model/marketplace-dialogs';
import { MarketplaceService } from '../store/marketplace.service';

@Component({
  selector: 'remove-listing-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      label="marketplace.manageListing.removeButton"
      width="100%"
      flavorKey="cancelRed"
      isBoxy
      (onClick)="confirmAndRemove()"
    />
  `,
})
export class RemoveListingButtonComponent {
  private readonly marketplace = inject(MarketplaceService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly confirmService = inject(ConfirmService);

  protected confirmAndRemove(): void {
    // A vehicle without a name gives an empty text, and the question still opens.
    const vehicle = this.appraisalStore.vehicleYearMakeModel ?? '';
    const data = MarketplaceDialogs.ConfirmRemoveListing(vehicle);
    // Any falsy answer, false as well as undefined, leaves the listing up.
    this.confirmService
      .confirmViaModal({ disableClose: false, data })
      .subscribe((isConfirmed) => isConfirmed && this.marketplace.removeListing());
  }
}
