import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { xor } from 'lodash-es';
import { ItemTagsService } from './item-tags.service';
import { OpenInventoryItem } from './open-inventory-item';
import { TagItemType } from './tag';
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
    const unchanged = await this.itemTags.save(
      { item_type: TagItemType.INVENTORY, item_id },
      before,
      names,
    );
    if (unchanged.length && this.item()?.id === item_id) {
      this.openItem.setPartialInvItem({ tags: xor(this.names(), unchanged) });
    }
  }
}
