/*
 * Adds test marks to the tab strip that it inherits from its base class.
 */
import { Component } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import { TabBase } from '@app/ui/display/tab.base';
import { TabsBase } from '@app/ui/display/tabs.base';
import { NewAppraisalTabComponent } from './new-appraisal-tab.component';

/** The strip stays in sight while what the tabs hold scrolls below it. */
@Component({
  selector: 'new-appraisal-tabs',
  imports: [BrontIconComponent, TabListDirective],
  templateUrl: './new-appraisal-tabs.component.html',
  styleUrl: './new-appraisal-tabs.component.scss',
})
export class NewAppraisalTabsComponent extends TabsBase {
  protected override readonly followsSelectedIndex = true;

  protected qaOf(tab: TabBase): string | undefined {
    // The base class deals in `TabBase`, which need not have a mark. The `instanceof` check
    // narrows the type so that `qa` can be read; other tabs give undefined.
    return tab instanceof NewAppraisalTabComponent ? tab.qa() : undefined;
  }
}
