/*
 * Shows the share profile for the seller's side of a marketplace deal, under a link back to the
 * default view. The marketplace state is passed down whole.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/actions/column/cta-content.directive';
import { CtaBackToDefaultViewLinkComponent } from '@app/forms/action-blocks/cta-back-to-default-view-link.component';
import {
  MarketplaceShareProfileComponent,
  MarketplaceShareProfileType,
} from '@app/marketplace/display/marketplace-share-profile.component';
import { MarketplaceService } from '@app/marketplace/service/marketplace.service';

@Component({
  selector: 'marketplace-share-details-content',
  imports: [CtaBackToDefaultViewLinkComponent, MarketplaceShareProfileComponent],
  template: `
    <cta-back-to-default-view-link />
    <marketplace-share-profile [type]="Side.SELLER" [state]="state()" />
  `,
})
export class MarketplaceShareDetailsContentComponent extends CtaContentDirective {
  /**
   * Makes the enum reachable from the template, which uses it to pick the seller's side.
   */
  protected readonly Side = MarketplaceShareProfileType;
  protected readonly state = inject(MarketplaceService).selectSignal((state) => state);
}
