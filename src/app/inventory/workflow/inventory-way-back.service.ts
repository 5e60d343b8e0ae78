/*
 * Leads from a vehicle to a list: to the back URL if the address carries one, otherwise to the
 * list of the current context.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { INVENTORY_CONTEXTS } from './inventory-contexts';
import type { InventoryContexts } from './inventory-workflow-state';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

/** Where leaving a vehicle of the inventory leads. */
@Injectable({ providedIn: 'root' })
export class InventoryWayBackService {
  private readonly navService = inject(NavService);
  private readonly workflow = inject(InventoryWorkflowStateService);

  goToList(): Promise<boolean> {
    // The context is read on leaving, so this has to run before a reset puts it back to MAIN.
    return this.navService.hasBackUrlInQueryParams()
      ? this.navService.navigateToBackUrlInQueryParams()
      : this.goToListOfContext(this.workflow.getState().context);
  }

  /**
   * Passes over a back URL in the address.
   */
  goToListOfContext(context: InventoryContexts): Promise<boolean> {
    return INVENTORY_CONTEXTS[context].goToList(this.navService);
  }
}
