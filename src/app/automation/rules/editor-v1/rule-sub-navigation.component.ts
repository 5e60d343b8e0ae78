/*
 * Switches between a rule's views, with a select on mobile and with tabs otherwise. Both call
 * goTo, which navigates first and writes the tab to the store only when the navigation reports
 * success. Until then the select shows the tab that was asked for, while the tabs keep to the
 * stored one.
 */
import { Component, inject, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { NavService } from '@app/core/navigation/nav.service';
import { WindowService } from '@app/core/state/window.service';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { RuleEditorTabId } from '../model/codes';
import { RulesStore } from '../store/rules.store';

/** Leads between a rule's criteria, its changes and its purchases. */
@Component({
  selector: 'rule-sub-navigation',
  imports: [SelectInputComponent, SimpleHorizontalTabsComponent],
  template: `
    @if (isMobile()) {
      <select-input
        width="100%"
        aria-label="rulesEngine.editor.views"
        [options]="state().tabs"
        [value]="chosen() ?? state().selected"
        (onChange)="goTo($event)"
      />
    } @else {
      <simple-horizontal-tabs
        fontSize="14px"
        [tabs]="state().tabs"
        [selectedTab]="state().selected"
        (tabSelected)="goTo($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RuleSubNavigationComponent {
  private readonly navService = inject(NavService);
  private readonly rulesStore = inject(RulesStore);

  protected readonly isMobile = inject(WindowService).isMobile;
  protected readonly state = this.rulesStore.selectSignal((state) => ({
    tabs: state.editorTabs,
    selected: state.selectedEditorTab,
  }));

  /** While the user is asked whether to go there: the list shows it already, and has to come back. */
  protected readonly chosen = signal<ChoiceId | null>(null);

  protected async goTo(id: ChoiceId | null): Promise<void> {
    const { selectedRuleId } = this.rulesStore.getState();
    const tabId = id as RuleEditorTabId | null;
    // The select may report null, and a rule may not be selected; in both cases nothing is
    // navigated or stored.
    if (!tabId || !selectedRuleId) return;
    // Makes the bound value change to the new tab and back. If a move from A to B is refused, a
    // binding that stayed at A throughout would not be written again, and the select could go on
    // showing B.
    this.chosen.set(id);
    if (await this.navService.goToRuleEditor(selectedRuleId, tabId, 'v1')) {
      this.rulesStore.setSelectedEditorTab(tabId);
    }
    // Cleared last: after a success the store already holds the new tab, so the select doesn't
    // jump back to the old one in between.
    this.chosen.set(null);
  }
}
