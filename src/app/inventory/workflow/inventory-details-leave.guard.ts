/*
 * Decides whether the pages of an inventory vehicle may be left. One class pools the unsaved work
 * of several stores and can throw it away; the other lets some routes through and leaves the rest
 * to the guard it extends. Asking and forgetting cover the same three sources, so a source added
 * to one belongs in the other too.
 */
import { Injectable, inject } from '@angular/core';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { LeaveGuard, UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { OverviewDraft } from '../overview/overview-draft';
import { InventoryVdpStore } from '../vdp/inventory-vdp.store';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

@Injectable()
export class InventoryDetailsUnsavedWork extends UnsavedWork {
  private readonly workflow = inject(InventoryWorkflowStateService);
  private readonly details = inject(OverviewDraft);
  private readonly websitePage = inject(InventoryVdpStore);
  private readonly unsentEntries = inject(UnsentEntriesService);
  private readonly items = inject(InventoryItemApi);

  isPending(): boolean {
    // The list is built before some looks at it, so all three sources are asked even if the first
    // says yes.
    return [
      this.details.hasChanges(),
      this.websitePage.isPending(),
      this.unsentEntries.isPending(),
    ].some(Boolean);
  }

  override isSaving(): boolean {
    return this.items.isSaving$.value || this.websitePage.getState().isSavingInventoryItem;
  }

  forget(): void {
    this.details.discard();
    // Ends the editing along with the draft; until then goToStep ignores a change of step.
    this.workflow.setVehicleDetailsReadOnly(true);
    this.websitePage.forget();
    this.unsentEntries.forget();
  }
}

@Injectable()
export class InventoryDetailsLeaveGuard extends LeaveGuard {
  /** The text being written is still there after a look at its templates. */
  override async canDeactivate(
    _page?: unknown,
    _route?: ActivatedRouteSnapshot,
    _from?: RouterStateSnapshot,
    to?: RouterStateSnapshot,
  ): Promise<boolean> {
    // The target is optional: without one, the inherited check decides.
    return !!to?.url.startsWith('/template-builder/') || super.canDeactivate();
  }
}
