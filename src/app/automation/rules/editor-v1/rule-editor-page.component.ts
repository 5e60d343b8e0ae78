/*
 * Assembles the page on which one rule is edited and tells its template whether the window is
 * mobile or desktop, which mobile view is current and whether the popout of the vehicle set is
 * open. The window's state comes from its service, the rest from the rules store, which is
 * inherited from the page base like the navigation service. The methods lead back to the list, log
 * the store's state or open the same rule in the v2 editor.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { isLocalDevelopmentHost } from '@app/core/platform/device-tests';
import { WindowService } from '@app/core/state/window.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { ContactBrowserContainerComponent } from '@app/ui/records/contact-browser-container.component';
import { BackToRulesListButtonComponent } from '../editor/back-to-rules-list-button.component';
import { RuleBasicInfoFormComponent } from '../editor/rule-basic-info-form.component';
import { RuleEditorPageBase } from '../editor/rule-editor-page.base';
import { RuleNotLoadedComponent } from '../editor/rule-not-loaded.component';
import { RuleEditorTabId } from '../model/codes';
import { RuleEditorPageDetailContentComponent } from './rule-editor-page-detail-content.component';
import { RuleVehicleSetDesktopHeaderComponent } from './rule-vehicle-set-desktop-header.component';
import { RuleVehicleSetMobileContainerComponent } from './rule-vehicle-set-mobile-container.component';
import { RuleVehicleSetMobileHeaderComponent } from './rule-vehicle-set-mobile-header.component';
import { RuleVehicleSetComponent } from './rule-vehicle-set.component';

/** Edits a rule: its name and vehicles are listed beside its criteria, changes or purchases. */
@Component({
  selector: 'rule-editor-page',
  imports: [
    AccountPageShellComponent,
    BackToRulesListButtonComponent,
    ContactBrowserContainerComponent,
    NgTemplateOutlet,
    RuleBasicInfoFormComponent,
    RuleEditorPageDetailContentComponent,
    RuleNotLoadedComponent,
    RuleVehicleSetComponent,
    RuleVehicleSetDesktopHeaderComponent,
    RuleVehicleSetMobileContainerComponent,
    RuleVehicleSetMobileHeaderComponent,
    TextButtonComponent,
  ],
  templateUrl: './rule-editor-page.component.html',
  styleUrl: './rule-editor-page.component.scss',
})
export class RuleEditorPageComponent extends RuleEditorPageBase {
  protected readonly pageContainerId = 'ruleEditorPage';
  protected readonly BACK = HeaderButtonType.BACK;
  /** The rows that scroll below the bar don't show under it again. */
  protected readonly barStyle = { 'box-shadow': '0 20px 0 10px var(--color-white)' };
  /**
   * Worked out once per page instance, which is enough because a change of host loads the
   * application anew.
   */
  protected readonly isDevelopment = isLocalDevelopmentHost();
  protected readonly window = inject(WindowService).selectSignal(({ isMobile, isDesktop }) => ({
    isMobile,
    isDesktop,
  }));
  /**
   * The inherited store can be used in an initialiser because the base class is fully constructed
   * before the fields of this class are set.
   */
  protected readonly state = this.rulesStore.selectSignal((state) => ({
    currentMobileView: state.currentMobileView,
    isPopoutOpen: state.vehicleSetPopoutOpen,
  }));

  constructor() {
    // The fields above get their values only after this call returns, so the base constructor
    // can't rely on them.
    super(ComponentName.RuleEditorPageComponent, false);
  }

  protected goBackToList(): void {
    void this.navService.goToRulesList();
  }

  protected logState(): void {
    this.rulesStore.logState('rulesState');
  }

  protected goToV2View(): void {
    // Reads the id at the moment of the call, not as a signal. Without a selected rule there is
    // nothing to open, and the page stays as it is.
    const { selectedRuleId } = this.rulesStore.getState();
    if (!selectedRuleId) return;
    // The result is not awaited, as nothing here depends on whether the navigation succeeds; the
    // tabs of the sub-navigation, by contrast, wait for it. The rule opens on its configuration,
    // whichever tab is selected now.
    void this.navService.goToRuleEditor(selectedRuleId, RuleEditorTabId.CONFIGURATION, 'v2');
  }
}
