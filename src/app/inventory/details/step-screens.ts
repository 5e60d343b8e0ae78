/*
 * Maps steps of the inventory workflow to functions that load their screens. The dynamic imports
 * keep a screen's code out of the first download until its function is called. Each function
 * resolves to the component class itself, ready to be rendered, and not to the module around it.
 */
import type { Type } from '@angular/core';
import { InventoryWorkflowSteps } from '../workflow/inventory-workflow-state';

/** What a step shows. A step without a screen has no tab. */
export const STEP_SCREENS: Partial<Record<InventoryWorkflowSteps, () => Promise<Type<unknown>>>> = {
  [InventoryWorkflowSteps.OVERVIEW]: () =>
    import('../overview/inventory-overview.component').then(
      (file) => file.InventoryOverviewComponent,
    ),
  [InventoryWorkflowSteps.PHOTOS]: () =>
    import('../photos/inventory-workflow-photos.component').then(
      (file) => file.InventoryWorkflowPhotosComponent,
    ),
  [InventoryWorkflowSteps.VDP]: () =>
    import('../vdp/inventory-workflow-vdp-details.component').then(
      (file) => file.InventoryWorkflowVdpDetailsComponent,
    ),
  [InventoryWorkflowSteps.PRICING]: () =>
    import('@app/inventory/pricing/view/inventory-workflow-pricing.component').then(
      (file) => file.InventoryWorkflowPricingComponent,
    ),
};
