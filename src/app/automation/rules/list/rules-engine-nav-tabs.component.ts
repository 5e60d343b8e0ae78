/*
 * Shows the tabs above the rules list and turns a choice into navigation. The selected tab is read
 * from the rules store, but choosing one doesn't write to the store here: the route changes, and
 * the list page copies the list id from the route into the store. The highlighted tab therefore
 * follows the route.
 */
import { Component, inject } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { RulesNavTabChoices } from '../model/choices';
import { RulesStore } from '../store/rules.store';

/** Leads between the rules in use, the archived ones and what holds for all. */
@Component({
  selector: 'rules-engine-nav-tabs',
  imports: [ToggleButtonsComponent],
  template: `
    <toggle-buttons
      fontSize="12px"
      [options]="choices"
      [value]="selectedId()"
      [config]="config"
      (onValueChange)="handleSelection($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RulesEngineNavTabsComponent {
  private readonly navService = inject(NavService);

  protected readonly choices = RulesNavTabChoices;
  protected readonly config = ToggleButtonsConfig.BlackAndWhiteWithGreyBorder;
  protected readonly selectedId = inject(RulesStore).selectSignal((state) => state.selectedListId);

  /**
   * Global rules have a page of their own, while the other two tabs open the same list with a
   * different id. Null or an unknown id matches neither branch and leads nowhere.
   */
  protected handleSelection(id: ChoiceId | null): void {
    if (id === RulesNavTabId.GLOBAL_RULES) void this.navService.goToGlobalRulesSettings();
    else if (id === RulesNavTabId.ACTIVE || id === RulesNavTabId.ARCHIVED) {
      void this.navService.goToRulesList(id);
    }
  }
}
