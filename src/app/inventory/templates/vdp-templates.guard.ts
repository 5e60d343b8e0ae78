/*
 * Decides who may enter the template pages and whether they may be left. Leaving takes two steps:
 * the inherited check, then one for unfinished work at the vehicle from which the user may have
 * come.
 */
import { Injectable, inject } from '@angular/core';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { UserPermissions } from '@app/core/common/user-permissions';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { RecordBrowserGuard } from '@app/ui/records/record-browser.guard';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryDetailsUnsavedWork } from '../workflow/inventory-details-leave.guard';

@Injectable()
export class VdpTemplatesGuard extends RecordBrowserGuard {
  private readonly items = inject(InventoryItemService);
  private readonly leavingService = inject(LeavingService);
  private readonly vehicleWork = inject(InventoryDetailsUnsavedWork);

  protected readonly isAllowed = UserPermissions.vdpAllowed;

  /** What was begun at the vehicle, such as the text that led here, is found there only. */
  override async canDeactivate(
    _page?: unknown,
    _route?: ActivatedRouteSnapshot,
    _from?: RouterStateSnapshot,
    to?: RouterStateSnapshot,
  ): Promise<boolean> {
    // Comes first, so that a refusal here ends the matter without a second question about the
    // vehicle.
    if (!(await super.canDeactivate())) return false;
    const vin = this.items.getInventoryItem()?.vin;
    // Going back to the vehicle keeps its work within reach, so nothing is asked. Without a VIN or
    // a target the question is left to the leaving service.
    if (vin && to?.url.includes(`/${vin}`)) return true;
    return this.leavingService.mayLeave(this.vehicleWork);
  }
}
