/*
 * Gives the pricing view a selector of its own, adding no inputs, state or logic.
 */
import { Component } from '@angular/core';
import { VehiclePricingViewComponent } from './vehicle-pricing-view.component';

@Component({
  selector: 'inventory-workflow-pricing',
  imports: [VehiclePricingViewComponent],
  template: `<vehicle-pricing-view />`,
})
export class InventoryWorkflowPricingComponent {}
