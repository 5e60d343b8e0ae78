/*
 * Passes the tag names on to tags-displays and, for a purchased vehicle, adds a purchased tag made
 * on the spot as a custom tag, which is drawn ahead of the named ones.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { TagUtils } from './tag-utils';
import { TagsDisplaysComponent } from './tags-displays.component';

/** The tags of a vehicle, with a mark on one that was bought. */
@Component({
  selector: 'record-tags-displays',
  imports: [TagsDisplaysComponent],
  template: `<tags-displays [tagNames]="tagNames()" [customTags]="customTags()" />`,
})
export class RecordTagsDisplaysComponent {
  readonly tagNames = input<readonly string[] | null>();
  readonly isPurchased = input(false, { transform: flag });

  protected readonly customTags = computed(() =>
    this.isPurchased() ? [TagUtils.createPurchasedTag()] : [],
  );
}
