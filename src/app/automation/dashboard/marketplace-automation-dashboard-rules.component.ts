/*
 * Shows the state of automatic buying beside three ways onward: the settings, the list of rules
 * and the form for a new rule. The state itself is displayed by the embedded status component, so
 * this class keeps none and only navigates. The texts take the free width next to the buttons, and
 * at 767 pixels or less the two are stacked.
 */
import { Component, inject } from '@angular/core';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MaBuyingConfigStatusComponent } from '@app/people/account/settings/automation/ma-buying-config-status.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';

/** Whether vehicles are bought automatically, and the ways to the rules. */
@Component({
  selector: 'marketplace-automation-dashboard-rules',
  imports: [MaBuyingConfigStatusComponent, PillButtonComponent, TextButtonComponent, TranslatePipe],
  template: `
    <div class="texts">
      <div class="heading">
        <h2>{{ 'marketplaceAutomation.dashboard.rules.title' | translate }}</h2>
        <ma-buying-config-status />
        <text-button label="change" fontSize="13px" (onClick)="goToRules()" />
      </div>
      <div class="description">{{ 'marketplaceAutomation.dashboard.description' | translate }}</div>
    </div>
    <div class="buttons">
      <pill-button
        isBoxy
        label="marketplaceAutomation.dashboard.rules.viewAllRules"
        flavorKey="lightBlueBorderBlackText"
        height="34px"
        (onClick)="handleViewRules()"
      />
      <pill-button
        isBoxy
        label="marketplaceAutomation.dashboard.rules.addANewRule"
        flavorKey="lightBlueBg"
        height="34px"
        (onClick)="navService.goToNewRule()"
      />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      padding: 12px 16px;
      border: 1px solid var(--color-athens-gray);
      border-radius: 8px;
      background: var(--color-white);
    }

    .texts {
      flex: 1;
      min-width: 0;
    }

    .heading {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-3);
      align-items: center;
    }

    h2 {
      font: 16px / 24px var(--font-medium);
    }

    .description {
      color: var(--color-dark-grey);
      font-size: 13px;
      line-height: 20px;
    }

    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    @media (max-width: 767px) {
      :host {
        flex-direction: column;
        gap: var(--space-3);
        align-items: stretch;
      }
    }
  `,
})
export class MarketplaceAutomationDashboardRulesComponent {
  /**
   * Protected and not private, because the template calls `goToNewRule` on it directly.
   */
  protected readonly navService = inject(NavService);

  /**
   * Despite its name this opens the product settings, where the link beside the buying state
   * leads; the rules themselves are reached through `handleViewRules`.
   */
  protected goToRules(): void {
    // `void` discards the result: nothing here waits for the navigation to finish.
    void this.navService.goToMarketplaceAutomationProductSettings();
  }

  protected handleViewRules(): void {
    // Opens the list on its active tab, although the button's label speaks of all rules.
    void this.navService.goToRulesList(RulesNavTabId.ACTIVE);
  }
}
