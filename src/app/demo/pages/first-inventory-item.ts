/*
 * Fetches the current inventory list on load and keeps its first vehicle in a subject, which
 * serves both subscribers and the synchronous getter. The item is null before load has finished
 * and when the list comes back empty.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { OpenInventoryItem, type TaggedInventoryItem } from '@app/vehicle/tags/open-inventory-item';
import { BehaviorSubject, firstValueFrom } from 'rxjs';

interface ListedItem extends TaggedInventoryItem {
  year: number;
  make: string;
  model: string;
}

/** The first vehicle of the dealership's inventory, in place of one whose page is open. */
@Injectable()
export class FirstInventoryItem extends OpenInventoryItem {
  readonly inventoryItem$ = new BehaviorSubject<ListedItem | null>(null);
  private readonly api = inject(BrontideService);

  async load(): Promise<void> {
    const endpoint = BrontideEndpoints.InventoryList('current');
    const { results } = await firstValueFrom(this.api.paginatedGet<ListedItem>({ endpoint }));
    this.inventoryItem$.next(results[0] ?? null);
  }

  getInventoryItem(): ListedItem | null {
    return this.inventoryItem$.value;
  }

  setPartialInvItem(partial: Pick<TaggedInventoryItem, 'tags'>): void {
    const item = this.inventoryItem$.value;
    // Emits a copy, so that subscribers comparing references notice the new tags. With no vehicle
    // loaded there is nothing to merge into, and the tags are dropped.
    if (item) this.inventoryItem$.next({ ...item, ...partial });
  }
}
