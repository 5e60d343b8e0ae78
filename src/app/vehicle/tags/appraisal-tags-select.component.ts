/*
 * Feeds the open appraisal's tag names to the multiselect and saves a new choice in two steps. The
 * choice goes into the appraisal store at once, so it shows without waiting, while the service
 * sends the differences. What the service settled is then merged into the store, provided the same
 * appraisal is still open.
 */
import { Component, computed, inject } from '@angular/core';
import { compact } from '@app/core/utils/lists';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ItemTagsService } from './item-tags.service';
import { TagItemType } from './tag';
import { TagUtils } from './tag-utils';
import { TagsMultiselectComponent } from './tags-multiselect.component';

/** Tags the open appraisal. The appraisal itself isn't saved for it. */
@Component({
  selector: 'appraisal-tags-select',
  imports: [TagsMultiselectComponent],
  template: `
    <tags-multiselect [selectedTagNames]="names()" (onChange)="handleTagsChange($event)" />
  `,
})
export class AppraisalTagsSelectComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly itemTags = inject(ItemTagsService);

  private readonly tags = this.appraisalStore.selectSignal(({ appraisal }) => appraisal?.tags);
  protected readonly names = computed(() => compact((this.tags() ?? []).map(({ name }) => name)));

  protected async handleTagsChange(names: string[]): Promise<void> {
    const item_id = this.appraisalStore.getAppraisal().id ?? 0;
    // Read before show() changes the store: names() follows the store, so a later read would give
    // the new choice and leave no difference to send.
    const before = this.names();
    this.show(names);
    const item = { item_type: TagItemType.APPRAISAL, item_id };
    const settled = await this.itemTags.save(item, before, names);
    if (this.appraisalStore.isOpen(item_id)) {
      this.show(TagUtils.withSettled(this.names(), settled));
    }
  }

  private show(names: readonly string[]): void {
    this.appraisalStore.setPartialAppraisal({ tags: TagUtils.toTolvanTags(names) });
  }
}
