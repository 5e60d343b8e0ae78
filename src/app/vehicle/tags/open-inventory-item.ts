import type { Observable } from 'rxjs';

export interface TaggedInventoryItem {
  id?: string | number | null;
  tags?: string[] | null;
}

/** The inventory vehicle whose page is open. The inventory area provides the store that holds it. */
export abstract class OpenInventoryItem {
  abstract readonly inventoryItem$: Observable<TaggedInventoryItem | null | undefined>;
  abstract getInventoryItem(): TaggedInventoryItem | null;
  abstract setPartialInvItem(partial: Pick<TaggedInventoryItem, 'tags'>): void;
}
