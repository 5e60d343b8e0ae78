import { Injectable, inject } from '@angular/core';
import { LeaveGuard, UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

@Injectable()
export class InventoryDetailsUnsavedWork extends UnsavedWork {
  private readonly workflow = inject(InventoryWorkflowStateService);

  isPending(): boolean {
    return !this.workflow.getState().vehicleDetailsReadOnly;
  }

  forget(): void {
    this.workflow.setVehicleDetailsReadOnly(true);
  }
}

@Injectable()
export class InventoryDetailsLeaveGuard extends LeaveGuard {}
