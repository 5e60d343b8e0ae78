import { Signal, inject } from '@angular/core';
import { InventoryContexts } from '@app/core/common/list-ids';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';

/** The seller acts on an automated offer; its buyer only follows it. */
export function injectIsSelling(): Signal<boolean> {
  return inject(InventoryWorkflowStateService).selectSignal(
    ({ context }) => context === InventoryContexts.MARKETPLACE_AUTOMATION_SELLING,
  );
}
