/*
 * Lists the grid's active filter tags, a few at first and all of them on demand, with a button
 * that resets every filter. The tags come from the store's view, and removing one or clearing all
 * goes straight back to the store, whose next view redraws the list. Just the choice between few
 * and all is kept here, so it is lost when the component is destroyed.
 */
import { Component, computed, input, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import type { GridStore } from '../../store/grid-store';
import { GridClearButtonComponent } from './grid-clear-button.component';

/**
 * Up to this many tags are shown without a toggle.
 */
const SHOW_MORE_LIMIT = 6;

/** The active filters, each of which can be taken away. */
@Component({
  selector: 'grid-active-filter-tags',
  imports: [FilterTagComponent, GridClearButtonComponent, PillButtonComponent],
  template: `
    <div class="tags" [class.collapsed]="!allTagsVisible()">
      @for (tag of visibleTags(); track $index) {
        <filter-tag
          maxWidth="203px"
          [label]="tag.label"
          [isFixed]="grid().isDefaultTag(tag)"
          (removeClicked)="grid().clearFilterValuesByTag(tag)"
        />
      }
    </div>
    @if (hiddenCount() > 0) {
      <pill-button
        isBoxy
        flavorKey="cancel"
        height="26px"
        [iconFontSizePx]="17"
        [iconRightName]="allTagsVisible() ? 'remove_circle' : 'add_circle'"
        [label]="toggleLabel()"
        (onClick)="toggleAllTagsVisibility()"
      />
    }
    <grid-clear-button
      label="clearAll"
      [disabled]="grid().isLoading"
      (onClick)="grid().resetAllFiltersToDefaults()"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    .tags {
      display: flex;
      flex-wrap: wrap;
      margin-top: var(--space-2);
    }

    .collapsed {
      overflow-y: auto;
      max-height: 186px;
    }

    pill-button {
      display: block;
      margin-bottom: var(--space-2);
    }

    @media (pointer: coarse) {
      .tags {
        margin-top: 0;
        padding-top: 8px;
      }
    }
  `,
})
export class GridActiveFilterTagsComponent {
  readonly grid = input.required<GridStore>();

  /**
   * While false the tag box also has a limited height and scrolls, so long labels cannot push the
   * filters far down.
   */
  protected readonly allTagsVisible = signal(false);

  private readonly allTags = computed(() => this.grid().view().activeFilterTags);
  /**
   * Counts the tags beyond the limit, also while they are shown, so that the toggle stays and can
   * fold them again. Four tags give -2, hence the template's test for more than 0; nine give 3.
   */
  protected readonly hiddenCount = computed(() => this.allTags().length - SHOW_MORE_LIMIT);
  protected readonly visibleTags = computed(() =>
    this.allTagsVisible() ? this.allTags() : this.allTags().slice(0, SHOW_MORE_LIMIT),
  );
  /**
   * The count goes into the text for more tags: with nine tags it offers 3.
   */
  protected readonly toggleLabel = computed(() =>
    this.allTagsVisible()
      ? new Translatable('gridFilterTags.showFewer')
      : new Translatable('gridFilterTags.showNMore', { count: this.hiddenCount() }),
  );

  protected toggleAllTagsVisibility(): void {
    this.allTagsVisible.update((isVisible) => !isVisible);
  }
}
