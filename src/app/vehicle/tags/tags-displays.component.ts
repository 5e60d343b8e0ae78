/*
 * Joins the caller's custom tags with those of the dealership's tags whose names were passed in,
 * and draws a chip for each. A name that the dealership's list lacks shows nothing. The list is
 * read through a signal, so the chips appear once it has loaded.
 */
import { Component, computed, input } from '@angular/core';
import { or } from '@app/ui/input-transforms';
import { injectTags } from './inject-tags';
import type { Tag } from './tag';
import { TagDisplayComponent } from './tag-display.component';

/** Tags in the order of the dealership's list, behind those that the caller adds. */
@Component({
  selector: 'tags-displays',
  imports: [TagDisplayComponent],
  template: `
    @for (tag of shownTags(); track tag.name) {
      <tag-display [tag]="tag" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px;
    }
  `,
  // The dealership's list may come later.
  host: { '[style.min-height.px]': 'tagNames().length && 15' },
})
export class TagsDisplaysComponent {
  readonly tagNames = input([], { transform: or<readonly string[]>([]) });
  readonly customTags = input([], { transform: or<readonly Tag[]>([]) });

  private readonly tags = injectTags();

  protected readonly shownTags = computed(() => {
    const names = this.tagNames();
    // Filtering the list, not the names, is what keeps the list's order.
    const named = this.tags().tags.filter(({ name }) => name !== null && names.includes(name));
    return [...this.customTags(), ...named];
  });
}
