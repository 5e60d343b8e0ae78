/*
 * Holds the sample data and state for a demo page of tabs, breadcrumbs and dotted navigation. The
 * template reads the choices, and two signals keep the selected tab and the current step apart.
 */
import { Component, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { DottedNavigationControlsComponent } from '@app/ui/display/dotted-navigation-controls.component';
import { ProgressBarBreadcrumbsComponent } from '@app/ui/display/progress-bar-breadcrumbs.component';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { SimpleVerticalTabsComponent } from '@app/ui/display/simple-vertical-tabs.component';
import { TabComponent } from '@app/ui/display/tab.component';
import { TabsComponent } from '@app/ui/display/tabs.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    DottedNavigationControlsComponent,
    ProgressBarBreadcrumbsComponent,
    SimpleHorizontalTabsComponent,
    SimpleVerticalTabsComponent,
    TabComponent,
    TabsComponent,
  ],
  templateUrl: './tabs-page.component.html',
})
export default class TabsPageComponent {
  /**
   * The labels are dotted keys and not finished wording, so a new entry needs a key too.
   */
  protected readonly choices = [
    { id: 1, label: 'demo.label' },
    { id: 2, label: 'common.confirm' },
    { id: 3, label: 'ui.report' },
  ];
  /**
   * A ChoiceId can be text as well as a number: this starts as '2', while the ids above are
   * numbers.
   */
  protected readonly selected = signal<ChoiceId>('2');
  protected readonly step = signal(1);
}
