import { OdometerPanelComponent } from '@app/appraisal-panels/odometer/odometer-panel.component';
import { ObdStatusBarComponent } from '@app/new-appraisal/obd/display/obd-status-bar.component';
import type { Section } from './section';

/** What stands on the pages of an appraisal, by place and in order. A new piece is a new line. */
export const sections: readonly Section[] = [
  { place: 'status', component: ObdStatusBarComponent },
  { place: 'left', component: OdometerPanelComponent },
];
