/*
 * Lays out a selling offer as one framed section, the appraisal first and the inventory overview
 * below it. The appraisal component is always in the template and decides for itself whether to be
 * seen, whereas the overview is created and destroyed as showInventory changes.
 */
import { Component } from '@angular/core';
import { InventoryOverviewComponent } from '../overview/inventory-overview.component';
import { injectSellingView } from './inject-selling-view';
import { InventoryAppraisalComponent } from './inventory-appraisal.component';

/** A vehicle that another dealership's rule wants to buy. */
@Component({
  selector: 'inventory-details-ma-offer-selling',
  imports: [InventoryAppraisalComponent, InventoryOverviewComponent],
  template: `
    <section>
      <inventory-appraisal />
      @if (view.showInventory()) {
        <inventory-overview />
      }
    </section>
  `,
  styles: `
    section {
      margin: var(--space-4);
      border: 1px solid var(--color-iron);
      border-radius: 6px;
    }

    @media (max-width: 767px) {
      section {
        margin: 0;
        border-width: 0 0 1px;
        border-radius: 0;
      }
    }
  `,
})
export class InventoryDetailsMaOfferSellingComponent {
  /**
   * The appraisal component makes a view of its own; both stay in step because they read the same
   * services.
   */
  protected readonly view = injectSellingView();
}
