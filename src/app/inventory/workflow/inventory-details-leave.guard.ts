import { Injectable, inject } from '@angular/core';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { LeaveGuard, UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { combineLatest, debounceTime, filter, firstValueFrom, map, race, timer } from 'rxjs';
import { OverviewDraft } from '../overview/overview-draft';
import { InventoryVdpStore } from '../vdp/inventory-vdp.store';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

const PATIENCE = 5_000;

@Injectable()
export class InventoryDetailsUnsavedWork extends UnsavedWork {
  private readonly workflow = inject(InventoryWorkflowStateService);
  private readonly details = inject(OverviewDraft);
  private readonly websitePage = inject(InventoryVdpStore);
  private readonly unsentEntries = inject(UnsentEntriesService);

  isPending(): boolean {
    return [
      this.details.hasChanges(),
      this.websitePage.isPending(),
      this.unsentEntries.isPending(),
    ].some(Boolean);
  }

  forget(): void {
    this.details.discard();
    this.workflow.setVehicleDetailsReadOnly(true);
    this.websitePage.forget();
    this.unsentEntries.forget();
  }
}

@Injectable()
export class InventoryDetailsLeaveGuard extends LeaveGuard {
  private readonly items = inject(InventoryItemApi);
  private readonly descriptions = inject(InventoryVdpStore);

  /** The text being written is still there after a look at its templates. */
  override async canDeactivate(
    _page?: unknown,
    _route?: ActivatedRouteSnapshot,
    _from?: RouterStateSnapshot,
    to?: RouterStateSnapshot,
  ): Promise<boolean> {
    if (to?.url.startsWith('/template-builder/')) return true;
    if (this.work.isPending()) await this.saved();
    return super.canDeactivate();
  }

  /** Who has just pressed "Update" isn't asked about it, unless the save fails or hangs. */
  private saved(): Promise<unknown> {
    const isSaved$ = combineLatest([this.items.isSaving$, this.descriptions.state$]).pipe(
      map(([isSaving, { isSavingInventoryItem }]) => isSaving || isSavingInventoryItem),
      debounceTime(0),
      filter((isSaving) => !isSaving),
    );
    return firstValueFrom(race(isSaved$, timer(PATIENCE)));
  }
}
