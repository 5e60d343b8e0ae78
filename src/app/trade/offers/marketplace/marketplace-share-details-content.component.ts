/*
 * Shows the seller's side of a marketplace listing below a link back to the default view. It keeps
 * nothing itself: the template hands the whole marketplace state to the profile, so a change in
 * the store reaches the profile through one signal.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import {
  MarketplaceShareProfileComponent,
  MarketplaceShareProfileType,
} from '@app/trade/marketplace/display/marketplace-share-profile.component';
import { MarketplaceService } from '@app/trade/marketplace/store/marketplace.service';
import { CtaBackToDefaultViewLinkComponent } from '@app/ui/forms/action-blocks/cta-back-to-default-view-link.component';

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
   * A template sees only members of its class, so the enum is held here for Side.SELLER.
   */
  protected readonly Side = MarketplaceShareProfileType;
  protected readonly state = inject(MarketplaceService).selectSignal((state) => state);
}
