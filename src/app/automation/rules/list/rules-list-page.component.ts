/*
 * Puts together the rules page: the create button in both header slots, the tabs with the buying
 * status beneath the title, and the list. The route decides which rules are listed. Its list id is
 * written to the rules store, and both the tabs and the list read the selection from there, so the
 * two stay in agreement.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationPageContainerComponent } from '@app/automation/frame/marketplace-automation-page-container.component';
import { ComponentName } from '@app/core/common/component-name';
import type { RulesNavTabId } from '@app/core/common/list-ids';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { MaBuyingConfigStatusComponent } from '@app/people/account/settings/automation/ma-buying-config-status.component';
import { RuleRouteParam } from '../model/codes';
import { RulesStore } from '../store/rules.store';
import { CreateRuleButtonComponent } from './create-rule-button.component';
import { RulesEngineNavTabsComponent } from './rules-engine-nav-tabs.component';
import { RulesListComponent } from './rules-list.component';

@Component({
  selector: 'rules-list-page',
  imports: [
    CreateRuleButtonComponent,
    MaBuyingConfigStatusComponent,
    MarketplaceAutomationPageContainerComponent,
    RulesEngineNavTabsComponent,
    RulesListComponent,
  ],
  template: `
    <marketplace-automation-page-container title="marketplaceAutomation.header.rules">
      <create-rule-button headerRightContent showAsIconOnMobile (onClick)="goToEditor()" />
      <create-rule-button mobileHeaderRightContent showAsIconOnMobile (onClick)="goToEditor()" />
      <div underTitleContent class="under-title">
        <rules-engine-nav-tabs />
        <ma-buying-config-status />
      </div>
      <rules-list mainContent [listId]="listId()" />
    </marketplace-automation-page-container>
  `,
  styleUrl: './rules-page.scss',
})
export class RulesListPageComponent extends BasePageComponent {
  private readonly rulesStore = inject(RulesStore);

  /**
   * Follows the store and not the route directly, so the list changes only once the id has been
   * stored.
   */
  protected readonly listId = this.rulesStore.selectSignal((state) => state.selectedListId);

  constructor() {
    super(ComponentName.RulesListPageComponent);
    // Comes before the subscription, so the landing step has run by the time a list id from the
    // route is stored.
    this.rulesStore.onListPageLanding();
    // Subscribed rather than read once, so that a later change of the parameter, as when a tab is
    // chosen, also reaches the store. Without an id the selection stays as it was.
    this.routeParamByKey$(RuleRouteParam.LIST_ID).subscribe((id) => {
      if (id) this.rulesStore.setSelectedListTabId(id as RulesNavTabId);
    });
  }

  /**
   * Both header buttons lead here, the one for desktop and the one for mobile.
   */
  protected goToEditor(): void {
    void this.navService.goToNewRule();
  }
}
