/*
 * Puts together the rule editor in which vehicle set and criteria share one page. Loading the
 * rule, following the address and running actions come from the base class; what is added here is
 * the state for the layout and the two dialogs that the page opens. The selected tab is the one
 * that the tab component writes to the store, so both stay in step without talking to each other.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { isLocalDevelopmentHost } from '@app/core/platform/device-tests';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { RuleVehicleSetBuilderComponent } from '../builder/rule-vehicle-set-builder.component';
import { RuleConfigurationViewComponent } from '../configuration/rule-configuration-view.component';
import { CreateRuleButtonComponent } from '../list/create-rule-button.component';
import { RuleEditPageTabId } from '../model/codes';
import { RulesUtils } from '../model/rules-utils';
import { RuleVehicleSetTableComponent } from '../vehicle-set/rule-vehicle-set-table.component';
import { ContentCollapserComponent } from './content-collapser.component';
import { BackToRulesListButtonComponent } from './back-to-rules-list-button.component';
import { RuleBasicInfoFormComponent } from './rule-basic-info-form.component';
import { RuleEditPageHeaderRowMobileComponent } from './rule-edit-page-header-row-mobile.component';
import { RuleEditPageHeaderRowComponent } from './rule-edit-page-header-row.component';
import { RuleEditPageNotificationsComponent } from './rule-edit-page-notifications.component';
import { RuleEditPageViewSelectTabsComponent } from './rule-edit-page-view-select-tabs.component';
import { RuleEditorPageBase } from './rule-editor-page.base';
import { RuleNotLoadedComponent } from './rule-not-loaded.component';
import { RulesModalService } from './rules-modal.service';

/** Edits a rule: its vehicles are generated on one side, its criteria stand on the other. */
@Component({
  selector: 'rule-edit-page',
  imports: [
    BackToRulesListButtonComponent,
    ContentCollapserComponent,
    CreateRuleButtonComponent,
    FloatingActionsBarComponent,
    NgTemplateOutlet,
    RuleBasicInfoFormComponent,
    RuleConfigurationViewComponent,
    RuleEditPageHeaderRowComponent,
    RuleEditPageHeaderRowMobileComponent,
    RuleEditPageNotificationsComponent,
    RuleEditPageViewSelectTabsComponent,
    RuleNotLoadedComponent,
    RuleVehicleSetBuilderComponent,
    RuleVehicleSetTableComponent,
    TextButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-edit-page.component.html',
  styleUrl: './rule-edit-page.component.scss',
})
export class RuleEditPageComponent extends RuleEditorPageBase {
  private readonly rulesModalService = inject(RulesModalService);

  /**
   * Angular templates reach only members of their component, so the enum is handed on as one.
   */
  protected readonly TabId = RuleEditPageTabId;
  protected readonly isDevelopment = isLocalDevelopmentHost();
  /**
   * The limit is included: 854 pixels give the phone layout, 855 the wide one. A width that is not
   * known yet counts as 0 and so as a phone.
   */
  protected readonly isPhone = inject(WindowService).selectSignal(
    ({ width }) => (width ?? 0) <= 854,
  );
  protected readonly state = this.rulesStore.selectSignal((state) => ({
    isNewRule: state.isNewRule,
    selectedTab: state.selectedEditorTabV2,
    anyAreLoading: state.anyAreLoading,
    canCreate: RulesUtils.createRuleTriggerButtonEnabled(state),
  }));
  /**
   * Built on the base class's actions signal, which exists by now because base fields are set
   * before those of a subclass.
   */
  protected readonly hasActions = computed(() => this.actions().available.length > 0);

  /**
   * The flag reaches the store's onEditorPageLanding by way of the base class. That constructor
   * already starts the store and subscribes to the route before the fields above are assigned, so
   * nothing it calls may rely on them.
   */
  constructor() {
    super(ComponentName.RuleEditPageComponent, true);
  }

  /**
   * The returned observable is dropped on purpose: the modal service calls the dialog service at
   * once, without waiting for a subscriber, and the page has no use for the answer.
   */
  protected handleCreateClick(): void {
    this.rulesModalService.openCreateRuleModal();
  }

  protected openVehicleSetBuilderModal(): void {
    this.rulesModalService.openRuleVehicleSetBuilderModal();
  }
}
