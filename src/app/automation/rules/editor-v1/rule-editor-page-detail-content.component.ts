/*
 * Puts the navigation between a rule's views above the one view that is selected. The selected tab
 * is kept in the rules store, so the switch needs no binding to the navigation: when the stored
 * value changes, the old view is destroyed and the new one created. An id outside the three cases
 * leaves the area empty.
 */
import { Component, inject } from '@angular/core';
import { RuleConfigurationViewComponent } from '../configuration/rule-configuration-view.component';
import { RuleAuditLogViewComponent } from '../editor/history/rule-audit-log-view.component';
import { RulePurchasesViewComponent } from '../editor/history/rule-purchases-view.component';
import { RuleEditorTabId } from '../model/codes';
import { RulesStore } from '../store/rules.store';
import { RuleSubNavigationComponent } from './rule-sub-navigation.component';

/**
 * The min-height of 0 lets the view become smaller than its content, so that tall content doesn't
 * stretch it beyond the column.
 */
@Component({
  selector: 'rule-editor-page-detail-content',
  imports: [
    RuleAuditLogViewComponent,
    RuleConfigurationViewComponent,
    RulePurchasesViewComponent,
    RuleSubNavigationComponent,
  ],
  template: `
    <rule-sub-navigation />
    <div class="view">
      @switch (selectedTab()) {
        @case (TabId.CONFIGURATION) {
          <rule-configuration-view />
        }
        @case (TabId.AUDIT_LOG) {
          <rule-audit-log-view />
        }
        @case (TabId.PURCHASES) {
          <rule-purchases-view />
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding: var(--space-4) var(--space-5) 0;
    }

    rule-sub-navigation {
      flex: none;
    }

    .view {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class RuleEditorPageDetailContentComponent {
  /**
   * A template sees only members of its class, hence this reference to the enum.
   */
  protected readonly TabId = RuleEditorTabId;
  protected readonly selectedTab = inject(RulesStore).selectSignal(
    (state) => state.selectedEditorTab,
  );
}
