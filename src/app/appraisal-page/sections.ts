import { OdometerPanelComponent } from '@app/appraisal-panels/odometer/odometer-panel.component';
import { ConditionDisclosuresPanelComponent } from '@app/condition/panel/condition-disclosures-panel.component';
import { MvdaFormButtonComponent } from '@app/condition/provincial/mvda-form-button.component';
import { ObdStatusBarComponent } from '@app/new-appraisal/obd/display/obd-status-bar.component';
import { Country } from '@app/shell/common/country';
import type { Section } from './section';

/** What stands on the pages of an appraisal, by place and in order. A new piece is a new line. */
export const sections: readonly Section[] = [
  {
    place: 'tools',
    component: MvdaFormButtonComponent,
    isShown: ({ profile }) => profile()?.dealer?.country === Country.CANADA,
  },
  { place: 'status', component: ObdStatusBarComponent },
  { place: 'left', component: OdometerPanelComponent },
  { place: 'below', component: ConditionDisclosuresPanelComponent },
];
