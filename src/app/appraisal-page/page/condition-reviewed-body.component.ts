import { Component } from '@angular/core';
import { AppraisalAdjustmentsPanelsComponent } from '@app/appraisal-panels/summary/appraisal-adjustments-panels.component';

/** The condition for those who only read it. */
@Component({
  selector: 'condition-reviewed-body',
  imports: [AppraisalAdjustmentsPanelsComponent],
  template: `<appraisal-adjustments-panels />`,
  styles: `
    :host {
      display: block;
      padding: 0 var(--space-4);
    }

    @media (min-width: 1024px) and (max-width: 1599px) {
      appraisal-adjustments-panels {
        column-count: 2;
      }
    }

    @media (min-width: 1600px) and (max-width: 1919px) {
      appraisal-adjustments-panels {
        column-count: 3;
      }
    }

    @media (min-width: 1920px) and (max-width: 2559px) {
      appraisal-adjustments-panels {
        column-count: 4;
      }
    }
  `,
})
export class ConditionReviewedBodyComponent {}
