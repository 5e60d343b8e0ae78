import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { RelistVehicleButtonComponent } from '@app/trade/marketplace/display/relist-vehicle-button.component';
import { RemoveListingButtonComponent } from '@app/trade/marketplace/display/remove-listing-button.component';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import { ListingSummaryComponent } from './listing-summary.component';

/** The seller's view of the open listing. */
@Component({
  selector: 'manage-marketplace-listing',
  imports: [
    ListingSummaryComponent,
    RelistVehicleButtonComponent,
    RemoveListingButtonComponent,
    SidebarFlexibleStickyContainerComponent,
  ],
  template: `
    <sidebar-flexible-sticky-container>
      <listing-summary flexibleContent />
      <ng-container ngProjectAs="[stuckToBottomContent]">
        @if (mayRemove()) {
          <remove-listing-button />
        }
        @if (mayRelist()) {
          <relist-vehicle-button />
        }
      </ng-container>
    </sidebar-flexible-sticky-container>
  `,
  styles: `
    remove-listing-button,
    relist-vehicle-button {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class ManageMarketplaceListingComponent extends CtaContentDirective {
  private readonly actions = inject(AvailableActionsService);

  protected readonly mayRemove = this.actions.allows(CtaActionValue.RemoveFromMarketplace);
  protected readonly mayRelist = this.actions.allows(PageAction.Relist);
}
