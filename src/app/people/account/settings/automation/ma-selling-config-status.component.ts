/*
 * Shows a tag that is always in its active state, or nothing at all, depending on the automation
 * setting of the current user's dealership. There is no separate switch for selling, so no
 * inactive label is needed.
 */
import { Component, computed, inject } from '@angular/core';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { MaConfigStatusTagComponent } from '@app/ui/display/ma-config-status-tag.component';

/** Stands wherever the dealership may sell through the automation. */
@Component({
  selector: 'ma-selling-config-status',
  imports: [MaConfigStatusTagComponent],
  template: `
    @if (canSell()) {
      <ma-config-status-tag
        isActive
        activeLabel="marketplaceAutomation.configStatus.selling.active"
      />
    }
  `,
})
export class MaSellingConfigStatusComponent {
  private readonly user = inject(VexaService).currentUser;

  /**
   * With no user, profile or dealer the rule is asked with undefined.
   */
  protected readonly canSell = computed(() =>
    MarketplaceAutomationAccessRules.hasSellAccess(
      this.user()?.profile?.dealer?.enable_dealer_marketplace_automation,
    ),
  );
}
