/*
 * Shows the open vehicle's tags in the multiselect and writes a new choice to the open item at
 * once. The service then sends the differences, and its answer is merged into the item.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ItemTagsService } from './item-tags.service';
import { OpenInventoryItem } from './open-inventory-item';
import { TagItemType } from './tag';
import { TagUtils } from './tag-utils';
import { TagsMultiselectComponent } from './tags-multiselect.component';

/** Tags the open inventory vehicle. */
@Component({
  selector: 'inventory-tags-select',
  imports: [TagsMultiselectComponent],
  template: `
    <tags-multiselect [selectedTagNames]="names()" (onChange)="handleTagsChange($event)" />
  `,
})
export class InventoryTagsSelectComponent {
  private readonly openItem = inject(OpenInventoryItem);
  private readonly itemTags = inject(ItemTagsService);

  private readonly item = toSignal(this.openItem.inventoryItem$);
  protected readonly names = computed(() => this.item()?.tags ?? []);

  protected async handleTagsChange(names: string[]): Promise<void> {
    const item_id = this.item()?.id ?? 0;
    const before = this.names();
    this.openItem.setPartialInvItem({ tags: names });
    const item = { item_type: TagItemType.INVENTORY, item_id };
    const settled = await this.itemTags.save(item, before, names);
    // Another vehicle may be open by now, with a page of its own.
    const open = this.openItem.getInventoryItem();
    if (open?.id === item_id) {
      // Starts from the tags the item has now, which may have been replaced during the save. With
      // ['own'] there and { Favorite: true, own: false } settled, the union is ['own', 'Favorite']
      // and the result ['Favorite'].
      this.openItem.setPartialInvItem({ tags: TagUtils.withSettled(open.tags ?? [], settled) });
    }
  }
}
