import { Component } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import { ListingSummaryComponent } from './listing-summary.component';

/** A live listing as it stands before those who may buy. */
@Component({
  selector: 'marketplace-buyer-start',
  imports: [ListingSummaryComponent, SidebarFlexibleStickyContainerComponent],
  template: `
    <sidebar-flexible-sticky-container>
      <listing-summary flexibleContent />
    </sidebar-flexible-sticky-container>
  `,
})
export class MarketplaceBuyerStartComponent extends CtaContentDirective {}
