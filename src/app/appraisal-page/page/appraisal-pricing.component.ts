import { Component } from '@angular/core';
import { DockAdjustmentsComponent } from '@app/appraisal-panels/dock/dock-adjustments.component';

/** How the price comes about: beside the page where there is room, else below it. */
@Component({
  selector: 'appraisal-pricing',
  imports: [DockAdjustmentsComponent],
  template: `<dock-adjustments />`,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      border-top: 1px solid var(--color-iron);
      background: var(--color-alabaster);
    }

    @media (min-width: 1024px) {
      :host {
        flex: none;
        width: 280px;
        border-top: 0;
        border-left: 1px solid var(--color-iron);
      }
    }
  `,
})
export class AppraisalPricingComponent {}
