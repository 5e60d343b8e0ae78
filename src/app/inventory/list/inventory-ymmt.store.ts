import { Injectable, inject } from '@angular/core';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { InventoryGridStateService } from './inventory-grid-state.service';

/** The years, makes and models that the inventory list can be narrowed to. */
@Injectable({ providedIn: 'root' })
export class InventoryYmmtStore extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(InventoryGridStateService);
}
