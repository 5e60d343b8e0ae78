import { Component, computed, inject } from '@angular/core';
import { DockAdjustmentsComponent } from '@app/appraisal-panels/dock/dock-adjustments.component';
import { AppraisalPageState } from '../page-state';

/** How the price comes about: beside the page where there is room, else below it. */
@Component({
  selector: 'appraisal-pricing',
  imports: [DockAdjustmentsComponent],
  template: `<dock-adjustments [showBasePrice]="showBasePrice()" />`,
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
export class AppraisalPricingComponent {
  private readonly page = inject(AppraisalPageState);

  /** The dealer may keep the price from customers. */
  protected readonly showBasePrice = computed(
    () => !(this.page.appraisal()?.suppressConsumerPrice && this.page.mode().isConsumerMode),
  );
}
