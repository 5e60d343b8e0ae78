/*
 * Shows a tag telling whether buying is active for the current user's dealership and, on request,
 * a settings icon that leads to the automation's product settings. Everything derives from the
 * session's current user through computed signals, so the tag follows when that user changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { NavService } from '@app/core/navigation/nav.service';
import { MarketplaceAutomationAccessRules } from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { MaConfigStatusTagComponent } from '@app/ui/display/ma-config-status-tag.component';

/** Whether automated buying is switched on, for dealerships that may buy. */
@Component({
  selector: 'ma-buying-config-status',
  imports: [BrontIconComponent, MaConfigStatusTagComponent],
  template: `
    @if (isVisible()) {
      <ma-config-status-tag
        activeLabel="marketplaceAutomation.configStatus.buying.active"
        inactiveLabel="marketplaceAutomation.configStatus.buying.inactive"
        [isActive]="dealer()?.is_marketplace_automation_buying_active"
      />
      @if (settingsIconVisible()) {
        <bront-icon
          name="settings"
          label="marketplaceAutomation.configStatus.settings"
          isClickable
          [fontSizePx]="18"
          [color]="BrontideColor.GrayChateau"
          (onClick)="navService.goToMarketplaceAutomationProductSettings()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 8px;
      align-items: center;
    }
  `,
})
export class MaBuyingConfigStatusComponent {
  /**
   * Counts only while the tag itself is visible, because the icon sits inside the same condition.
   */
  readonly settingsIconVisible = input(false, { transform: flag });

  protected readonly navService = inject(NavService);
  /**
   * Templates can reach only members of the class, so the imported constant is exposed as one.
   */
  protected readonly BrontideColor = BrontideColor;
  private readonly user = inject(VexaService).currentUser;

  /**
   * Undefined as long as the user, the profile or the dealer is missing.
   */
  protected readonly dealer = computed(() => this.user()?.profile?.dealer);
  /**
   * Depends on the dealership's automation setting and not on whether buying is active: a
   * dealership that passes this rule with buying switched off still gets the tag, with its
   * inactive label.
   */
  protected readonly isVisible = computed(() =>
    MarketplaceAutomationAccessRules.buyingConfigTagVisible(
      this.dealer()?.enable_dealer_marketplace_automation,
    ),
  );
}
