import { Signal, inject } from '@angular/core';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';
import { InventoryContexts } from '@app/shell/common/list-ids';

/** The seller acts on an automated offer; its buyer only follows it. */
export function injectIsSelling(): Signal<boolean> {
  return inject(InventoryWorkflowStateService).selectSignal(
    ({ context }) => context === InventoryContexts.MARKETPLACE_AUTOMATION_SELLING,
  );
}
