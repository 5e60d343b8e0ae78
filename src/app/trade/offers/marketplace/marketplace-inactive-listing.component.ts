import { Component } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import { ListingSummaryComponent } from './listing-summary.component';

/** A listing that is over, for those who can't offer the vehicle again. */
@Component({
  selector: 'marketplace-inactive-listing',
  imports: [ListingSummaryComponent, SidebarFlexibleStickyContainerComponent],
  template: `
    <sidebar-flexible-sticky-container>
      <listing-summary flexibleContent [showsInvitations]="false" />
    </sidebar-flexible-sticky-container>
  `,
})
export class MarketplaceInactiveListingComponent extends CtaContentDirective {}
