/*
 * Switches between the vehicle set and the options of a rule, and points to errors on the half
 * that is out of sight. The chosen tab lives in the rules store and not here: a click writes it
 * there, and the signals read it back for the tab bar and the error line. Other components that
 * read the same state therefore switch along with it.
 */
import { Component, inject } from '@angular/core';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { RuleEditPageTabId } from '../model/codes';
import { RulesStore } from '../store/rules.store';

/** The two halves of the editor, where a screen has room for one. */
@Component({
  selector: 'rule-edit-page-view-select-tabs',
  imports: [ErrorDisplayComponent, SimpleHorizontalTabsComponent],
  template: `
    <simple-horizontal-tabs
      fontSize="14px"
      [tabs]="tabs"
      [selectedTab]="selectedTab()"
      (tabSelected)="select($event)"
    />
    <error-display [text]="hiddenError()" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RuleEditPageViewSelectTabsComponent {
  private readonly rulesStore = inject(RulesStore);

  protected readonly tabs = [
    { id: RuleEditPageTabId.VEHICLE_SET, label: 'rulesEngine.editor.tabs.vehicleSet.label' },
    { id: RuleEditPageTabId.OPTIONS, label: 'rulesEngine.editor.tabs.options.label' },
  ];
  protected readonly selectedTab = this.rulesStore.selectSignal(
    (state) => state.selectedEditorTabV2,
  );

  protected readonly hiddenError = this.rulesStore.selectSignal((state) => {
    // One section with an entry is enough: lists of lengths 0, 0 and 2 count as errors, while 0, 0
    // and 0 do not.
    const hasErrors = Object.values(state.sectionErrorsDisplays).some((errors) => errors.length);
    // The errors belong to the options, so the line disappears once that tab is open.
    const isHidden = state.selectedEditorTabV2 === RuleEditPageTabId.VEHICLE_SET;
    return hasErrors && isHidden ? 'rulesEngine.editor.tabs.options.error' : null;
  });

  /**
   * The tab bar's event is untyped here and the cast checks nothing at run time, so the ids in
   * tabs must stay members of RuleEditPageTabId.
   */
  protected select(id: unknown): void {
    this.rulesStore.setPartialState({ selectedEditorTabV2: id as RuleEditPageTabId });
  }
}
